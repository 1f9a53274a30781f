using System.Collections;
using Client.Framework;
using Engine;

namespace Client.Boot;

public partial class LoadLayerNew
{
    private const string Refetched = "refetched";

    /// <summary>Ends when every bundle is the server's; after a download the client starts anew with the new files.</summary>
    protected virtual IEnumerator DownloadAB()
    {
        ShowInfo("检查更新中");
        _server.SendABRequest();
        yield return Wait.Until(() => _server.abDic != null);
        var list = _server.abDic!;
        AppConst.szDownUrl = list.szDownUrl;

        // Once for each version: when that does not help, the player plays on with what the program has brought.
        var settings = Host.Current.Settings;
        var wasUnfit = AppConst.ABBuildTargetError && settings.GetInt(Refetched, -1) != (int)list.iFileVersion;
        AppConst.ABBuildTargetError = false;
        if (wasUnfit)
        {
            settings.Set(Refetched, (int)list.iFileVersion);
            BundleStore.Clear();
        }

        // What belongs to a game that is fetched on demand waits for that; the rest is needed now.
        var later = list.FileItem.ToLookup(item => GameModule.All.FirstOrDefault(module => module.Bundles.Contains(item.szFileName)));
        foreach (var module in GameModule.All)
        {
            var checking = Scene.Background(Task.Run(() => later[module].Where(BundleDownload.IsWanted).ToArray()));
            yield return Wait.Until(() => checking.IsCompleted);
            module.Missing.Clear();
            module.Missing.AddRange(checking.Result);
        }
        var download = new BundleDownload([.. later[null]], text => Text_Info.Value = text, part => slider.Value = part) { WereUnfit = wasUnfit };
        yield return download.Run();
        if (download.HasFetched) yield return Restart();
        AppConst.RESVERSION = $"p{list.iFileVersion}";
        settings.Set("resversion", AppConst.RESVERSION);
        settings.Save();
    }

    /// <summary>The scene is built again, with the new files.</summary>
    protected static IEnumerator Restart()
    {
        LogToFile.Log("释放所有bundle");
        BootScene.Restart();
        yield return Wait.Until(static () => false);
    }
}
