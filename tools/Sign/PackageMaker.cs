using System.IO.Compression;
using System.Security.Cryptography;
using Client.Boot.Scripts;
using Engine;

namespace Sign;

/// <summary>Creates signed script packages that clients accept as a download.</summary>
public static class PackageMaker
{
    public static ECDsa NewKey() => ECDsa.Create(ECCurve.NamedCurves.nistP256);

    /// <summary>The public key in the format of the client's setting `scriptPublicKey`.</summary>
    public static string PublicHalf(ECDsa key) => Convert.ToBase64String(key.ExportSubjectPublicKeyInfo());

    /// <summary>Packs all scripts of a folder and signs the package.</summary>
    /// <exception cref="InvalidDataException">Clients would not run the package.</exception>
    public static void Make(string scripts, ECDsa key, string file)
    {
        var files = Directory.GetFiles(scripts, "*.lua").ToDictionary(f => Path.GetFileNameWithoutExtension(f) + ScriptPackage.Ending, ScriptPackage.Encipher);
        if (!files.ContainsKey("boot" + ScriptPackage.Ending)) throw new InvalidDataException($"\"{scripts}\" has no boot.lua, which clients start");
        var length = files.Values.Sum(static content => (long)content.Length);
        if (length > ScriptPackage.MostBytes) throw new InvalidDataException($"the scripts have {length} bytes; clients accept {ScriptPackage.MostBytes}");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using (var archive = new ZipArchive(File.Create(file), ZipArchiveMode.Create))
            foreach (var (name, content) in files) Add(archive, name, content);

        byte[] signature;
        using (var bundle = Bundle.Open(ScriptPackage.Name, file)) signature = key.SignHash(ScriptPackage.Digest(bundle));
        using (var archive = ZipFile.Open(file, ZipArchiveMode.Update)) Add(archive, ScriptPackage.SignatureFile, signature);
    }

    private static void Add(ZipArchive archive, string name, byte[] content)
    {
        using var entry = archive.CreateEntry(name).Open();
        entry.Write(content);
    }
}
