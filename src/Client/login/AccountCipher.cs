using System.Security.Cryptography;
using Client.Boot;
using Engine;

namespace Client.Login;

/// <summary>Enciphers what is remembered of accounts, with a key that is made once for each installation.</summary>
internal static class AccountCipher
{
    private const int KeySize = 32;
    private const int VectorSize = 16;

    private static readonly byte[] KeyOfThisRun = RandomNumberGenerator.GetBytes(KeySize + VectorSize);

    public static byte[] Encrypt(byte[] plain)
    {
        using var aes = Open(out var vector);
        return aes.EncryptCbc(plain, vector);
    }

    /// <exception cref="CryptographicException">The bytes are damaged, or of another installation.</exception>
    public static byte[] Decrypt(byte[] secret)
    {
        using var aes = Open(out var vector);
        return aes.DecryptCbc(secret, vector);
    }

    private static Aes Open(out byte[] vector)
    {
        var key = ReadOrMakeKey();
        vector = key[KeySize..];
        var aes = Aes.Create();
        aes.Key = key[..KeySize];
        return aes;
    }

    private static byte[] ReadOrMakeKey()
    {
        var file = Path.Combine(Host.Current.DataFolder, "account.key");
        try
        {
            if (File.Exists(file))
            {
                var known = HeldFile.Read(file, File.ReadAllBytes);
                if (known.Length == KeySize + VectorSize) return known;
                LogToFile.Log("the key of remembered accounts is damaged: a new one is made, and they are forgotten");
            }
            var made = RandomNumberGenerator.GetBytes(KeySize + VectorSize);
            Directory.CreateDirectory(Host.Current.DataFolder);
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using var stream = new FileStream(file, options);
            stream.Write(made);
            return made;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            LogToFile.Log($"the key of remembered accounts cannot be used, and none is remembered beyond this run: {error.Message}");
            return KeyOfThisRun;
        }
    }
}
