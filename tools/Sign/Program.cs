using System.Security.Cryptography;
using Sign;

// keys KEY                  creates a key pair: the private key is saved as KEY, the public key is printed for the settings
// package SCRIPTS KEY FILE  packs a folder of scripts and signs it with KEY
try
{
    switch (args)
    {
        case ["keys", var file]:
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var pair = PackageMaker.NewKey())
            using (var writer = new StreamWriter(file, options))
            {
                writer.Write(pair.ExportPkcs8PrivateKeyPem());
                Console.WriteLine($"\"scriptPublicKey\": \"{PackageMaker.PublicHalf(pair)}\"");
            }
            return 0;
        case ["package", var scripts, var key, var package]:
            using (var signer = ECDsa.Create())
            {
                signer.ImportFromPem(File.ReadAllText(key));
                PackageMaker.Make(scripts, signer, package);
            }
            return 0;
        default:
            Console.Error.WriteLine("keys KEY | package SCRIPTS KEY FILE");
            return 2;
    }
}
catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException or ArgumentException or CryptographicException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
