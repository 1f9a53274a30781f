using System.Security.Cryptography;
using Engine;
using static Protocol.CMD_Login;

namespace Client.Boot;

/// <summary>The folder of downloaded bundles: checks files and moves new ones into place.</summary>
public static class BundleStore
{
    private const int DigestLength = 40;

    /// <summary>Whether a file name sent by a server stays inside the folder.</summary>
    public static bool IsSafe(string name) =>
        name is not ("" or "." or "..") && name.AsSpan().IndexOfAny(Path.GetInvalidFileNameChars()) < 0 && name.AsSpan().IndexOfAny('/', '\\', ':') < 0;

    /// <summary>Whether the stored file matches the server's entry. A file that can't be read doesn't.</summary>
    public static bool ValidateAB(GameResItem item) => Validate(AssetBundleManager.pathStorage + item.szFileName, item);

    /// <summary>The path at which a download is kept until it has been checked.</summary>
    public static string Incoming(GameResItem item)
    {
        if (!IsSafe(item.szFileName)) throw new ArgumentException($"\"{item.szFileName}\" isn't a valid bundle name");
        var folder = Directory.CreateDirectory(Path.Combine(Host.Current.CacheFolder, "bundles"));
        return Path.Combine(folder.FullName, item.szFileName);
    }

    /// <summary>Moves a downloaded file into place if it is intact, and deletes it otherwise.</summary>
    public static bool Accept(GameResItem item)
    {
        var file = Incoming(item);
        try
        {
            if (Validate(file, item))
            {
                Directory.CreateDirectory(AssetBundleManager.pathStorage);
                File.Move(file, AssetBundleManager.pathStorage + item.szFileName, overwrite: true);
                return true;
            }
            LogToFile.Log($"删除文件：{item.szFileName}");
            File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, $"the bundle \"{item.szFileName}\" was not stored");
        }
        return false;
    }

    /// <summary>Removes missing and damaged files from the list that <see cref="LoadLayer"/> keeps, so that they are downloaded at the next start.</summary>
    public static void StrikeOutDamaged()
    {
        if (!File.Exists(LoadLayer.KeptList)) return;
        var files = LoadLayer.Read(File.ReadAllText(LoadLayer.KeptList)).Files.Values;
        GameResItem[] whole = [.. files.Where(ValidateAB)];
        if (whole.Length == files.Count) return;
        File.WriteAllLines(LoadLayer.KeptList, ["-damaged files", .. whole.Select(static file => $"{file.szFileName} {file.szSha1Value} {file.iFileLength}")]);
    }

    public static bool HasFiles => Files.Length > 0;

    private static string[] Files => Directory.Exists(AssetBundleManager.pathStorage) ? Directory.GetFiles(AssetBundleManager.pathStorage) : [];

    /// <summary>Deletes all downloads but not the packaged files. False if some can't be deleted.</summary>
    public static bool Clear() => Delete(Files);

    /// <summary>Deletes downloads that the server no longer lists. False if there are none, or if some can't be deleted.</summary>
    public static bool DeleteUnlisted(IEnumerable<GameResItem> listed)
    {
        var names = listed.Select(static item => item.szFileName).ToHashSet();
        string[] unlisted = [.. Files.Where(file => !names.Contains(Path.GetFileName(file)))];
        return unlisted.Length > 0 && Delete(unlisted);
    }

    private static bool Delete(string[] files)
    {
        try
        {
            foreach (var file in files) File.Delete(file);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "downloaded bundles were not deleted");
            return false;
        }
    }

    private static bool Validate(string file, GameResItem item)
    {
        try
        {
            if (!File.Exists(file))
            {
                LogToFile.Log($"文件不存在：{item.szFileName}");
                return false;
            }
            using var stream = File.OpenRead(file);
            if (stream.Length != item.iFileLength)
            {
                LogToFile.Log($"文件长度不一致：下载文件的Len：{item.iFileLength}，文件:{item.szFileName} 的Len：{stream.Length}");
                return false;
            }
            // Older lists contain something other than a SHA-1 digest here, which can't be checked.
            if (item.szSha1Value.Length != DigestLength) return true;
            var sha1 = Convert.ToHexString(SHA1.HashData(stream));
            if (sha1 == item.szSha1Value) return true;
            LogToFile.Log($"文件SHA1不一致：下载文件的SHA1码：{item.szSha1Value}，文件:{item.szFileName} 的SHA1码：{sha1}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, $"the bundle \"{item.szFileName}\" can't be checked");
        }
        return false;
    }
}
