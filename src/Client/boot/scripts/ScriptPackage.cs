using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Client.Boot.Scripts;

/// <summary>
/// The bundle "lua": enciphered scripts. The packaged copy is part of the program; a downloaded one comes before it, but
/// only when it bears a signature that fits the settings' public key.
/// </summary>
public static class ScriptPackage
{
    public const string Name = "lua";
    public const string Ending = ".lua.bytes";
    public const string SignatureFile = "signature";

    /// <summary>Bytes of all scripts together. What announces more is not unpacked, whoever has signed it.</summary>
    private const long MostBytes = 16 << 20;

    private static string Downloaded => AssetBundleManager.pathStorage + Name;

    /// <summary>The copy to run; nothing when there is none.</summary>
    public static Bundle? Open()
    {
        if (ClientSettings.Current.ScriptPublicKey != "" && DownloadTrial.IsRunning && File.Exists(Downloaded) && Read(Downloaded) is { } bundle)
        {
            if (IsSigned(bundle))
            {
                LogToFile.Log("开始预加载Lua!!!!!!!!!! persistent data folder");
                return bundle;
            }
            bundle.Dispose();
        }
        LogToFile.Log("开始预加载Lua!!!!!!!!!! packaged content folder");
        return Read(Path.Combine(Host.Current.BundleFolder, Name));
    }

    /// <summary>For when another version of the program is about to bring its own.</summary>
    public static void DeleteDownloaded()
    {
        try
        {
            if (File.Exists(Downloaded)) File.Delete(Downloaded);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "the downloaded scripts stay");
        }
    }

    /// <summary>A script as packages hold it.</summary>
    /// <exception cref="InvalidDataException">It is no Lua; the message says where.</exception>
    public static byte[] Encipher(string file)
    {
        var script = File.ReadAllBytes(file);
        using var lua = new KeraLua.Lua(openLibs: false);
        if (lua.LoadBuffer(script, "=" + Path.GetFileName(file), "t") != KeraLua.LuaStatus.OK) throw new InvalidDataException(lua.ToString(-1, false));
        using var cipher = Cipher(out var vector);
        return cipher.EncryptCbc(script, vector);
    }

    /// <exception cref="CryptographicException">It is damaged, or was enciphered with another key.</exception>
    public static byte[] Decipher(byte[] enciphered)
    {
        using var cipher = Cipher(out var vector);
        return cipher.DecryptCbc(enciphered, vector);
    }

    /// <summary>What is signed: the name and content of every file but the signature.</summary>
    public static byte[] Digest(Bundle bundle)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        Span<byte> length = stackalloc byte[4];
        foreach (var file in bundle.Files.Where(f => f != SignatureFile).Order(StringComparer.Ordinal))
        {
            foreach (var part in new[] { Encoding.UTF8.GetBytes(file), bundle.ReadBytes(file)! })
            {
                BinaryPrimitives.WriteInt32LittleEndian(length, part.Length);
                hash.AppendData(length);
                hash.AppendData(part);
            }
        }
        return hash.GetHashAndReset();
    }

    private static bool IsSigned(Bundle bundle)
    {
        try
        {
            if (bundle.Length > MostBytes) throw new InvalidDataException($"they are {bundle.Length} bytes");
            using var signer = ECDsa.Create();
            signer.ImportSubjectPublicKeyInfo(Convert.FromBase64String(ClientSettings.Current.ScriptPublicKey), out _);
            if (bundle.ReadBytes(SignatureFile) is { } signature && signer.VerifyHash(Digest(bundle), signature)) return true;
            Log.Error("the downloaded scripts are not run: their signature is missing or wrong");
            return false;
        }
        catch (Exception error)
        {
            // Anybody can have made it.
            Log.Error(error, "the downloaded scripts are not run: they can't be checked");
            return false;
        }
    }

    private static Bundle? Read(string file)
    {
        try
        {
            return Bundle.Open(Name, file);
        }
        catch (AssetException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    private static Aes Cipher(out byte[] vector)
    {
        var settings = ClientSettings.Current;
        if (settings.ScriptKey == "" || settings.ScriptVector == "")
            throw new InvalidDataException($"client.json has no \"{(settings.ScriptKey == "" ? "scriptKey" : "scriptVector")}\", without which no script can be read");
        vector = Convert.FromBase64String(settings.ScriptVector);
        var cipher = Aes.Create();
        cipher.Key = Convert.FromBase64String(settings.ScriptKey);
        return cipher;
    }
}
