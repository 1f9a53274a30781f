using System.Security.Cryptography;
using System.Text;
using Client.Boot;
using Engine;

namespace Client.Login;

/// <summary>The accounts that have logged on here with a password: one enciphered file for each.</summary>
public static class AccountRecord
{
    /// <summary>Bytes of a password's digest: 32 digits and a zero, in UTF-16.</summary>
    private const int PasswordSize = 66;

    private static string path => Path.Combine(Host.Current.CacheFolder, "Account");

    /// <summary>By account, the one that was here last first. A file that cannot be read is skipped, and named in the log.</summary>
    public static OrderedDictionary<string, AccountRecordItem> GetCountRecord()
    {
        var accounts = new OrderedDictionary<string, AccountRecordItem>();
        if (!Directory.Exists(path)) return accounts;
        foreach (var file in Directory.GetFiles(path).OrderByDescending(File.GetLastWriteTimeUtc))
        {
            try
            {
                using var reader = new BinaryReader(new MemoryStream(AccountCipher.Decrypt(File.ReadAllBytes(file))));
                var account = reader.ReadString();
                accounts[account] = new AccountRecordItem(account, Encoding.Unicode.GetString(reader.ReadBytes(PasswordSize)).TrimEnd('\0'));
            }
            catch (Exception error) when (error is CryptographicException or IOException or FormatException or UnauthorizedAccessException)
            {
                LogToFile.Log($"the remembered account in \"{file}\" cannot be read: {error.Message}");
            }
        }
        return accounts;
    }

    public static void AddOrUpdateAccountItem(string account, string password)
    {
        if (!IsFileName(account)) return;
        var plain = new MemoryStream();
        using (var writer = new BinaryWriter(plain))
        {
            writer.Write(account);
            var digest = Encoding.Unicode.GetBytes(password);
            Array.Resize(ref digest, PasswordSize);
            writer.Write(digest);
        }
        try
        {
            Directory.CreateDirectory(path);
            File.WriteAllBytes(Path.Combine(path, account), AccountCipher.Encrypt(plain.ToArray()));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            LogToFile.Log($"an account is not remembered: {error.Message}");
        }
    }

    public static void DeleteAccountItem(string account)
    {
        if (IsFileName(account)) File.Delete(Path.Combine(path, account));
    }

    /// <summary>Accounts come from players and servers: one that would lead out of the folder has no file.</summary>
    private static bool IsFileName(string account) =>
        account is not ("" or "." or "..") && account.IndexOfAny(['/', '\\', .. Path.GetInvalidFileNameChars()]) < 0;
}
