using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Client.Boot.Scripts;

/// <summary>
/// The bundle "lua" with the encrypted scripts. It is packaged with the program. A downloaded copy takes precedence, but only if
/// its signature fits the public key in the settings.
/// </summary>
public static class ScriptPackage
{
    public const string Name = "lua";
    public const string Ending = ".lua.bytes";
    public const string SignatureFile = "signature";

    /// <summary>Most bytes that all scripts may have together. A larger package isn't unpacked, even if it is signed.</summary>
    public const long MostBytes = 16 << 20;

    private static string Downloaded => AssetBundleManager.pathStorage + Name;

    /// <summary>Opens the scripts to run; null if there are none.</summary>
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

    /// <summary>Called before an update of the program, which brings scripts of its own.</summary>
    public static void DeleteDownloaded()
    {
        try
        {
            if (File.Exists(Downloaded)) File.Delete(Downloaded);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "the downloaded scripts can't be deleted");
        }
    }

    /// <summary>Encrypts a script file for the package.</summary>
    /// <exception cref="InvalidDataException">The file isn't valid Lua; the message contains the line.</exception>
    public static byte[] Encipher(string file)
    {
        var script = File.ReadAllBytes(file);
        using var lua = new KeraLua.Lua(openLibs: false);
        if (lua.LoadBuffer(script, "=" + Path.GetFileName(file), "t") != KeraLua.LuaStatus.OK) throw new InvalidDataException(lua.ToString(-1, false));
        using var cipher = Cipher(out var vector);
        return cipher.EncryptCbc(script, vector);
    }

    /// <exception cref="CryptographicException">The script is damaged or was encrypted with another key.</exception>
    public static byte[] Decipher(byte[] enciphered)
    {
        using var cipher = Cipher(out var vector);
        return cipher.DecryptCbc(enciphered, vector);
    }

    /// <summary>The hash that is signed: over names and contents of all files except the signature.</summary>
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
            if (bundle.Length > MostBytes) throw new InvalidDataException($"{bundle.Length} bytes are too many");
            using var signer = ECDsa.Create();
            signer.ImportSubjectPublicKeyInfo(Convert.FromBase64String(ClientSettings.Current.ScriptPublicKey), out _);
            if (bundle.ReadBytes(SignatureFile) is { } signature && signer.VerifyHash(Digest(bundle), signature)) return true;
            Log.Error("the downloaded scripts are not run: their signature is missing or wrong");
            return false;
        }
        catch (Exception error)
        {
            // The package may come from anybody, so any kind of error is possible.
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
            throw new InvalidDataException($"client.json has no \"{(settings.ScriptKey == "" ? "scriptKey" : "scriptVector")}\", which is needed to read scripts");
        vector = Convert.FromBase64String(settings.ScriptVector);
        var cipher = Aes.Create();
        cipher.Key = Convert.FromBase64String(settings.ScriptKey);
        return cipher;
    }
}
