using System.Collections.Concurrent;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Pack;

/// <summary>Keeps results that took long to compute. The key is a hash of the source.</summary>
internal sealed class Cache(string folder)
{
    private readonly ConcurrentDictionary<string, bool> _used = [];

    public byte[] Get(string source, string kind, Func<byte[]> make)
    {
        var file = Path.Combine(folder, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(kind + source)))[..32]);
        _used[file] = true;
        if (File.Exists(file)) return Read(file);
        var made = make();
        Directory.CreateDirectory(folder);
        var part = $"{file}.{Environment.CurrentManagedThreadId}";
        using (var packed = new GZipStream(File.Create(part), CompressionLevel.Fastest)) packed.Write(made);
        File.Move(part, file, overwrite: true);
        return made;
    }

    private static byte[] Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        // Files of earlier versions are not compressed.
        if (bytes is not [0x1F, 0x8B, 0x08, ..]) return bytes;
        using var unpacked = new MemoryStream();
        using (var packed = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress)) packed.CopyTo(unpacked);
        return unpacked.ToArray();
    }

    /// <summary>Deletes all files that weren't used since the start.</summary>
    public void DropUnused()
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder))
            if (!_used.ContainsKey(file)) File.Delete(file);
    }
}
