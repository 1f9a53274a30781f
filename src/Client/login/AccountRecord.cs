using System.Security.Cryptography;
using System.Text;
using Client.Boot;
using Engine;

namespace Client.Login;

/// <summary>Accounts that have logged on with a password on this computer. Each has an enciphered file.</summary>
public static class AccountRecord
{
    /// <summary>Size of a password's MD5 digest in bytes: 32 digits and a zero, in UTF-16.</summary>
    private const int PasswordSize = 66;

    private static string path => Path.Combine(Host.Current.CacheFolder, "Account");

    /// <summary>Reads all remembered accounts, the last used one first. Files that can't be read are skipped and logged.</summary>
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
                LogToFile.Log($"the remembered account in \"{file}\" can't be read: {error.Message}");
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
            LogToFile.Log($"the account could not be saved: {error.Message}");
        }
    }

    public static void DeleteAccountItem(string account)
    {
        if (IsFileName(account)) File.Delete(Path.Combine(path, account));
    }

    /// <summary>Whether the account can be used as a file name. Without this check, a name could lead to another folder.</summary>
    private static bool IsFileName(string account) =>
        account is not ("" or "." or "..") && account.IndexOfAny(['/', '\\', .. Path.GetInvalidFileNameChars()]) < 0;
}
