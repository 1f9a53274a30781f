using System.Security.Cryptography;
using Sign;

// keys KEY                  makes a pair of keys: the private half goes into the file KEY, the public half is for the settings
// package SCRIPTS KEY FILE  makes a package of a folder of scripts, signed with KEY
switch (args)
{
    case ["keys", var file]:
        if (File.Exists(file))
        {
            Console.Error.WriteLine($"{file} is there already");
            return 1;
        }
        var owner = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) owner.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using (var pair = PackageMaker.NewKey())
        using (var writer = new StreamWriter(file, owner))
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
