using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>Hashes and checks passwords. They are stored with a salt and never in plain text.</summary>
public static class Secret
{
    private const int SaltSize = 16;

    public static string Hash(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltSize);
        return Convert.ToBase64String([.. salt, .. Derive(password, salt)]);
    }

    public static bool Matches(string password, string hash)
    {
        var kept = Convert.FromBase64String(hash);
        return kept.Length > SaltSize
            && CryptographicOperations.FixedTimeEquals(Derive(password, kept[..SaltSize]), kept.AsSpan(SaltSize));
    }

    /// <summary>Creates a password that nobody has to remember, in the form in which clients send all passwords.</summary>
    public static string Random() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    private static byte[] Derive(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, 10_000, HashAlgorithmName.SHA256, 32);
}
