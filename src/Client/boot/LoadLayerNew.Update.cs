using System.Collections;
using Engine;
using static Protocol.CMD_Login;

namespace Client.Boot;

public partial class LoadLayerNew
{
    private const string Refetched = "refetched";

    /// <summary>Ends when every bundle matches the server's list. After a download, the client restarts with the new files.</summary>
    protected virtual IEnumerator DownloadAB()
    {
        ShowInfo("检查更新中");
        yield return AskUntil(() => _server.abDic != null, _server.SendABRequest);
        var list = _server.abDic!;
        AppConst.szDownUrl = list.szDownUrl;

        // Unfit bundles are downloaded again only once for each version. If that doesn't help, the player continues with the packaged ones.
        var settings = Host.Current.Settings;
        var wasUnfit = AppConst.ABBuildTargetError && settings.GetInt(Refetched, -1) != (int)list.iFileVersion;
        AppConst.ABBuildTargetError = false;
        if (wasUnfit)
        {
            settings.Set(Refetched, (int)list.iFileVersion);
            BundleStore.Clear();
        }

        // The failed files may be gone from the server's list. After deleting them, the other downloads are tried again.
        if (DownloadTrial.HaveFailed && BundleStore.DeleteUnlisted(list.FileItem)) DownloadTrial.Renew();

        // Bundles of a game that is downloaded on demand can wait. All others are needed now.
        var checking = Scene.Background(Task.Run(() => list.FileItem.Where(BundleDownload.IsWanted)
            .ToLookup(item => GameModule.All.FirstOrDefault(module => module.Bundles.Contains(item.szFileName)))));
        yield return Wait.Until(() => checking.IsCompleted);
        foreach (var module in GameModule.All)
        {
            module.Missing.Clear();
            module.Missing.AddRange(checking.Result[module]);
        }
        GameResItem[] missing = [.. checking.Result[null]];
        if (missing.Length > 0)
        {
            yield return new BundleDownload(missing, text => Text_Info.Value = text, part => slider.Value = part) { WereUnfit = wasUnfit }.Run();
            yield return Restart();
        }
        if (DownloadTrial.TryAgain()) yield return Restart();
        AppConst.RESVERSION = $"p{list.iFileVersion}";
        settings.Set("resversion", AppConst.RESVERSION);
        settings.Save();
    }

    /// <summary>For scripts: marks damaged downloads, so that <see cref="LoadLayer"/> downloads them again. This screen checks every file itself.</summary>
    public void ValidateAB() => BundleStore.StrikeOutDamaged();

    /// <summary>Builds the scene again, with the new files.</summary>
    protected static IEnumerator Restart()
    {
        LogToFile.Log("释放所有bundle");
        BootScene.Restart();
        yield return Wait.Until(static () => false);
    }
}
