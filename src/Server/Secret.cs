using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>Passwords as they are kept: salted and hashed, never in the clear.</summary>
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

    /// <summary>A password that nobody has to remember, in the form in which all passwords travel.</summary>
    public static string Random() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    private static byte[] Derive(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, 10_000, HashAlgorithmName.SHA256, 32);
}
