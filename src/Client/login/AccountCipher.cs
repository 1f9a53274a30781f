/*
 * Enciphers and deciphers byte arrays with AES in CBC mode, for the files of remembered accounts.
 * Encrypt and Decrypt both get a ready cipher and its vector from Open, which splits the 48 bytes
 * that ReadOrMakeKey returns. The key file is read again for each call, and it is created by the
 * first call that finds none. If the file can't be used, both directions fall back on the same
 * random bytes, which live in memory until the program ends.
 */
using System.Security.Cryptography;
using Client.Boot;
using Engine;

namespace Client.Login;

/// <summary>Enciphers remembered accounts with a key that is created once for each installation.</summary>
internal static class AccountCipher
{
    private const int KeySize = 32;
    private const int VectorSize = 16;

    /// <summary>
    /// Static, so that data enciphered with it can be deciphered later in the same run. After a
    /// restart the bytes differ, and that data is unreadable.
    /// </summary>
    private static readonly byte[] KeyOfThisRun = RandomNumberGenerator.GetBytes(KeySize + VectorSize);

    public static byte[] Encrypt(byte[] plain)
    {
        using var aes = Open(out var vector);
        return aes.EncryptCbc(plain, vector);
    }

    /// <exception cref="CryptographicException">The data is damaged, or comes from another installation.</exception>
    public static byte[] Decrypt(byte[] secret)
    {
        using var aes = Open(out var vector);
        return aes.DecryptCbc(secret, vector);
    }

    private static Aes Open(out byte[] vector)
    {
        var key = ReadOrMakeKey();
        // Bytes 0 to 31 of the file are the key, and bytes 32 to 47 are the vector. A changed
        // order or size makes existing account files unreadable.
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
                // Any other length than 48 bytes falls through to the creation of a new key, which
                // overwrites the file.
                if (known.Length == KeySize + VectorSize) return known;
                LogToFile.Log("the key for remembered accounts is damaged: a new key is created, and the accounts are forgotten");
            }
            var made = RandomNumberGenerator.GetBytes(KeySize + VectorSize);
            Directory.CreateDirectory(Host.Current.DataFolder);
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            // Only the current user may read or write the new file. The condition is needed
            // because .NET throws when this option is set on Windows.
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using var stream = new FileStream(file, options);
            stream.Write(made);
            return made;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            LogToFile.Log($"the key for remembered accounts can't be read or written, so accounts are only remembered until the game ends: {error.Message}");
            return KeyOfThisRun;
        }
    }
}
