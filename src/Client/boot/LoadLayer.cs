/*
 * Replaces the update step that the base class runs before it opens the bundles. DownloadAB
 * fetches the remote list, compares it with the local one and downloads what differs. It then
 * stores the new list and restarts, so that the next pass finds equal versions and goes on.
 */
using System.Collections;
using System.Globalization;
using Client.Net;
using Engine;
using static Protocol.CMD_Login;

namespace Client.Boot;

/// <summary>
/// An older loading screen, for templates. A text file on a web server lists the bundles; those whose digest differs from the
/// stored or packaged list are downloaded.
/// </summary>
public sealed class LoadLayer : LoadLayerNew
{
    private const string ListName = "version.txt";
    private const double Pause = 10;

    internal static string KeptList => AssetBundleManager.pathStorage + ListName;

    protected override IEnumerator DownloadAB()
    {
        ShowInfo("检查更新中");
        var source = ClientSettings.Current.HotfixUrl;
        string? remote = null;
        while (remote == null)
        {
            string? error = null;
            HttpWeb.DownloadText(source + ListName, list => remote = list, why => error = why);
            yield return Wait.Until(() => remote != null || error != null);
            // Without an error the list has arrived, and the loop condition ends the loop.
            if (error == null) continue;
            ShowInfo(error);
            yield return Wait.RealSeconds(Pause);
        }

        var kept = new[] { KeptList, Path.Combine(Host.Current.BundleFolder, ListName) }.FirstOrDefault(File.Exists);
        if (kept == null)
        {
            ShowInfo("程序损坏，请重新安装。");
            yield return Wait.Until(static () => false);
        }
        var (version, files) = Read(remote);
        var (former, known) = Read(File.ReadAllText(kept!));
        AppConst.RESVERSION = version;
        // Only the first lines are compared, so a changed digest under the same version downloads
        // nothing.
        if (version == former) yield break;

        // A file absent from the former list yields a null digest, which differs, so it counts as
        // changed.
        var changed = files.Values.Where(file =>
            known.GetValueOrDefault(file.szFileName)?.szSha1Value != file.szSha1Value && BundleStore.IsSafe(file.szFileName)).ToArray();
        Directory.CreateDirectory(AssetBundleManager.pathStorage);
        foreach (var file in changed) File.Delete(AssetBundleManager.pathStorage + file.szFileName);
        AppConst.szDownUrl = [source, source];
        yield return new BundleDownload(changed, text => Text_Info.Value = text, part => slider.Value = part).Run();
        // Written after the download, so an interruption before this leaves the former list and
        // the next start compares again.
        File.WriteAllText(KeptList, remote);
        yield return Restart();
    }

    /// <summary>Reads a list: the version in the first line, then a line with name, digest and size for each file.</summary>
    internal static (string Version, Dictionary<string, GameResItem> Files) Read(string list)
    {
        var lines = list.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
        // A line "a.ab 3f 120" gives file a.ab with digest 3f and length 120. A repeated name or a
        // missing part throws.
        var files = lines.Skip(1).Select(static line => line.Split(' ')).ToDictionary(static parts => parts[0], static parts => new GameResItem
        {
            szFileName = parts[0],
            szSha1Value = parts[1],
            iFileLength = int.Parse(parts[2], CultureInfo.InvariantCulture),
        });
        return (lines.FirstOrDefault(""), files);
    }
}
