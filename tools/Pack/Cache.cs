using System.Security.Cryptography;
using System.Text;

namespace Pack;

/// <summary>Keeps what took long to make, by what it was made from.</summary>
internal sealed class Cache(string folder)
{
    public byte[] Get(string source, string kind, Func<byte[]> make)
    {
        var file = Path.Combine(folder, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(kind + source)))[..32]);
        if (File.Exists(file)) return File.ReadAllBytes(file);
        var made = make();
        Directory.CreateDirectory(folder);
        var part = $"{file}.{Environment.CurrentManagedThreadId}";
        File.WriteAllBytes(part, made);
        File.Move(part, file, overwrite: true);
        return made;
    }
}
