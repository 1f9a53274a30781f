using System.Collections;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using static Protocol.CMD_Login;

namespace Client.Boot;

/// <summary>Downloads all bundles that differ from the server's list, from two addresses in turn, until every file is correct.</summary>
/// <param name="tell">Shows the progress as text.</param>
/// <param name="show">Shows the progress as a fraction, from 0 to 1.</param>
public sealed class BundleDownload(IReadOnlyList<GameResItem> files, Action<string> tell, Action<float> show)
{
    private const int MostPasses = 11;
    private const int PauseSeconds = 5;

    /// <summary>Whether the stored bundles didn't fit this program; the player is then told why so much is downloaded.</summary>
    public bool WereUnfit { get; init; }

    /// <summary>Whether the player can do other things meanwhile. After a failure, the next attempts then wait for longer and longer.</summary>
    public bool IsAside { get; init; }

    /// <summary>Whether a file has to be downloaded. Reads the whole stored file, so call it on a background thread.</summary>
    public static bool IsWanted(GameResItem item)
    {
        if (item.szFileName == "version.txt") return false;
        if (BundleStore.IsSafe(item.szFileName)) return !BundleStore.ValidateAB(item);
        Log.Error($"the server lists a bundle with the invalid name \"{item.szFileName}\"; it is ignored");
        return false;
    }

    /// <summary>Ends when every file matches the server's list.</summary>
    public IEnumerator Run()
    {
        var hasFailed = false;
        for (var pass = 0; ; pass++)
        {
            var checking = Scene.Background(Task.Run(() => files.Where(IsWanted).ToArray()));
            yield return Wait.Until(() => checking.IsCompleted);
            var wanted = checking.Result;
            if (wanted.Length == 0)
            {
                if (pass > 0) DownloadTrial.Renew();
                yield break;
            }
            if (pass == MostPasses)
            {
                yield return GlobalTip.Instance!.Ask("多次下载失败，请更换网络或稍后重试。");
                (pass, hasFailed) = (1, true);
            }
            if (IsAside && hasFailed && pass > 1)
            {
                tell("稍后重试");
                yield return Wait.RealSeconds(PauseSeconds * pass);
            }
            var size = GetiBString(wanted.Sum(f => (long)f.iFileLength));
            if (pass == 0 && WereUnfit)
                yield return GlobalTip.Instance!.Ask($"文件数据错误，将重新下载{size}数据。\n如更新后仍出现该问题请联系客服处理。{(Util.IsWifi ? "" : "\n当前<color=red>非WIFI</color>环境。")}");
            else if (!Util.IsWifi)
                yield return GlobalTip.Instance!.Ask($"{(pass == 0 ? $"发现{size}数据需要更新" : $"文件校验失败，需重新下载{size}数据")}。\n当前<color=red>非WIFI</color>环境，点击确定后将开始下载。");
            yield return Fetch(wanted, AppConst.szDownUrl[pass % 2], size);
        }
    }

    private IEnumerator Fetch(GameResItem[] wanted, string from, string size)
    {
        long total = wanted.Sum(f => (long)f.iFileLength), before = 0;
        foreach (var file in wanted)
        {
            LogToFile.Log($"下载公共文件：{file.szFileName}");
            long received = 0;
            var done = false;
            HttpWeb.DownloadFile(from + Uri.EscapeDataString(file.szFileName), BundleStore.Incoming(file), () => done = true, _ => done = true,
                bytes => Interlocked.Exchange(ref received, bytes), file.iFileLength);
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
        tell("校验文件中");

        void ShowReceived(long bytes)
        {
            tell($"{GetiBString(bytes)}/{size}");
            show((float)bytes / total);
        }
    }

    private static string GetiBString(long len) => len > 10 << 20 ? $"{len / 1024f / 1024:0.##}M" : $"{len / 1024}K";
}
