using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Client.Login;

/// <summary>The last sign-in with another platform. It is stored enciphered, and used at the next start.</summary>
public static class Wechat
{
    private static string path => Path.Combine(Host.Current.CacheFolder, "auth");

    public static bool IsAuthorized(out byte sex, out string unionid, out string nickname, out string headimgurl)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(AccountCipher.Decrypt(File.ReadAllBytes(path))));
            (sex, unionid, nickname, headimgurl) = (reader.ReadByte(), reader.ReadString(), reader.ReadString(), reader.ReadString());
            return true;
        }
        catch (Exception error) when (error is CryptographicException or IOException or FormatException or UnauthorizedAccessException)
        {
            (sex, unionid, nickname, headimgurl) = (0, "", "", "");
            return false;
        }
    }

    public static void Authorize(byte sex, string unionid, string nickname, string headimgurl)
    {
        var plain = new MemoryStream();
        using (var writer = new BinaryWriter(plain))
        {
            writer.Write(sex);
            writer.Write(unionid);
            writer.Write(nickname);
            writer.Write(headimgurl);
        }
        try
        {
            Directory.CreateDirectory(Host.Current.CacheFolder);
            File.WriteAllBytes(path, AccountCipher.Encrypt(plain.ToArray()));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "the sign-in could not be saved");
        }
    }

    public static void CancelAuthorize()
    {
        if (File.Exists(path)) File.Delete(path);
    }

    /// <summary>Enciphers a text for the setting "unionid".</summary>
    public static string Encryptor(string unionid) => Convert.ToBase64String(AccountCipher.Encrypt(Encoding.ASCII.GetBytes(unionid)));

    /// <summary>Deciphers a text from the setting "unionid". Returns an empty text if that fails.</summary>
    public static string Decryptor(string base64)
    {
        try
        {
            return Encoding.ASCII.GetString(AccountCipher.Decrypt(Convert.FromBase64String(base64)));
        }
        catch (Exception error) when (error is CryptographicException or FormatException)
        {
            return "";
        }
    }
}
