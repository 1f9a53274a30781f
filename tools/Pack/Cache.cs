using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Pack;

/// <summary>Keeps what took long to make, by what it was made from.</summary>
internal sealed class Cache(string folder)
{
    private readonly ConcurrentDictionary<string, bool> _used = [];

    public byte[] Get(string source, string kind, Func<byte[]> make)
    {
        var file = Path.Combine(folder, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(kind + source)))[..32]);
        _used[file] = true;
        if (File.Exists(file)) return File.ReadAllBytes(file);
        var made = make();
        Directory.CreateDirectory(folder);
        var part = $"{file}.{Environment.CurrentManagedThreadId}";
        File.WriteAllBytes(part, made);
        File.Move(part, file, overwrite: true);
        return made;
    }

    /// <summary>Deletes what nobody asked for this time.</summary>
    public void DropUnused()
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder))
            if (!_used.ContainsKey(file)) File.Delete(file);
    }
}
