using System.Security.Cryptography;
using Sign;

// keys KEY                  makes a pair of keys: the private half goes into the file KEY, the public half is for the settings
// package SCRIPTS KEY FILE  makes a package of a folder of scripts, signed with KEY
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
