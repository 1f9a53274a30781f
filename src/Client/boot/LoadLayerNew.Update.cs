using System.Collections;
using Client.Framework;
using Client.Net;
using Engine;
using static Protocol.CMD_Login;

namespace Client.Boot;

public sealed partial class LoadLayerNew
{
    private const int MostPasses = 11;

    /// <summary>Ends when every bundle is the server's; after a download the client starts anew with the new files.</summary>
    private IEnumerator DownloadAB()
    {
        ShowInfo("检查更新中");
        _server.SendABRequest();
        yield return Wait.Until(() => _server.abDic != null);
        var list = _server.abDic!;
        AppConst.szDownUrl = list.szDownUrl;

        for (var downloadCounter = 0; ; downloadCounter++)
        {
            var checking = Scene.Background(Task.Run(() => list.FileItem.Where(IsWanted).ToArray()));
            yield return Wait.Until(() => checking.IsCompleted);
            var invalid = Sort(checking.Result);
            if (invalid.Count == 0)
            {
                if (downloadCounter > 0) yield return Restart();
                AppConst.RESVERSION = $"p{list.iFileVersion}";
                Host.Current.Settings.Set("resversion", AppConst.RESVERSION);
                Host.Current.Settings.Save();
                yield break;
            }
            if (downloadCounter == MostPasses)
            {
                yield return Ask("多次下载失败，请更换网络或稍后重试。");
                downloadCounter = 1;
            }
            var size = GetiBString(invalid.Sum(f => (long)f.iFileLength));
            if (!Util.IsWifi) yield return Ask($"{(downloadCounter == 0 ? $"发现{size}数据需要更新" : $"文件校验失败，需重新下载{size}数据")}。\n当前<color=red>非WIFI</color>环境，点击确定后将开始下载。");
            yield return Download(invalid, list.szDownUrl[downloadCounter % 2], size);
        }
    }

    private static bool IsWanted(GameResItem item)
    {
        if (item.szFileName == "version.txt") return false;
        if (BundleStore.IsSafe(item.szFileName)) return !BundleStore.ValidateAB(item);
        Log.Error($"the server names a bundle \"{item.szFileName}\"; it is left out");
        return false;
    }

    /// <summary>What belongs to a game that is fetched on demand waits for that; the rest is needed now.</summary>
    private static List<GameResItem> Sort(GameResItem[] invalid)
    {
        var now = new List<GameResItem>();
        AppConst.downloadGameFish3DList.Clear();
        AppConst.downloadGameDaodanList.Clear();
        foreach (var item in invalid)
        {
            if (Functions.GetFish3DBAName().Contains(item.szFileName)) AppConst.downloadGameFish3DList.Add(item);
            else if (Functions.GetFishDaodanABName().Contains(item.szFileName)) AppConst.downloadGameDaodanList.Add(item);
            else now.Add(item);
        }
        return now;
    }

    private IEnumerator Download(List<GameResItem> files, string from, string size)
    {
        long total = files.Sum(f => (long)f.iFileLength), before = 0;
        foreach (var file in files)
        {
            LogToFile.Log($"下载公共文件：{file.szFileName}");
            long received = 0;
            var done = false;
            HttpWeb.DownloadFile(from + Uri.EscapeDataString(file.szFileName), BundleStore.Incoming(file), () => done = true, _ => done = true, bytes => Interlocked.Exchange(ref received, bytes), file.iFileLength);
            while (!done)
            {
                ShowReceived(before + Interlocked.Read(ref received));
                yield return null;
            }
            before += Interlocked.Read(ref received);
            ShowReceived(before);
            var checking = Scene.Background(Task.Run(() => BundleStore.Accept(file)));
            yield return Wait.Until(() => checking.IsCompleted);
        }
        Text_Info.Value = "校验文件中";

        void ShowReceived(long bytes)
        {
            Text_Info.Value = $"{GetiBString(bytes)}/{size}";
            slider.Value = (float)bytes / total;
        }
    }

    /// <summary>The scene is built again, with the new files.</summary>
    private static IEnumerator Restart()
    {
        LogToFile.Log("释放所有bundle");
        BootScene.Restart();
        yield return Wait.Until(static () => false);
    }

    private static string GetiBString(long len) => len > 10 << 20 ? $"{len / 1024f / 1024:0.##}M" : $"{len / 1024}K";
}
