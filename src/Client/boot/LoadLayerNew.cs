using System.Collections;
using Client.Boot.Scripts;
using Client.Framework;
using Client.Ui;
using Engine;

namespace Client.Boot;

/// <summary>The loading screen: updates the program and the bundles, opens the bundles, and requests the login view.</summary>
public partial class LoadLayerNew : LoginBase
{
    /// <summary>Seconds for a full progress bar. It waits at 95 % until the bundles are open.</summary>
    private const float BarSeconds = 3;

    private VersionService _server = null!;
    private Text Text_LoadPrecent = null!;
    private bool m_bResComplete2;

    protected Text Text_Info { get; private set; } = null!;

    protected Slider slider { get; private set; } = null!;

    private static float AnnouncedVersion => AppConst.versionDic.GetValueOrDefault("android_appversion");

    public override void ProcessEvent(MsgBase tmpMsg) => m_bResComplete2 = true;

    protected override void OnCreated()
    {
        AddBehaviour();
        RegisterSelf(this, msgIds = [LoginMessages.BundlesOpen]);
        _server = Object.Parent!.GetOrAddComponent<VersionService>();
        Text_LoadPrecent = GetUIComponent<Text>("Text_LoadPrecent")!;
        Text_Info = GetUIComponent<Text>("Text_Info")!;
        slider = GetUIComponent<Slider>("Slider_LoadPrecent")!;
        var contact = GetUIComponent<Text>("KF_Txt")!;
        contact.SetActive(AppConst.EnableContact && AppConst.ServerQQ != "");
        contact.Value = $"客服QQ：{AppConst.ServerQQ}";
    }

    protected override void OnFirstRun() => StartRoutine(Load());

    private IEnumerator Load()
    {
        if (AppConst.EnableAppUpdate) yield return CheckUpdate();
        yield return DownloadAB();
        yield return Preload();
        Complete();
    }

    /// <summary>Asks the player to update until the program has the version that the server announces, or one that an app store is reviewing.</summary>
    private IEnumerator CheckUpdate()
    {
        ShowInfo("服务器通信中");
        yield return AskUntil(static () => AnnouncedVersion != 0, () => _server.SendVerRequest("CheckUpdate 启动获取版本更新"));
        while (AppConst.VERSION != AnnouncedVersion && !AppConst.IsShenHe)
        {
            yield return GlobalTip.Instance!.Ask("发现最新版本，需要下载更新。");
            ScriptPackage.DeleteDownloaded();
            var page = AppConst.Apkstore != "" ? AppConst.Apkstore : AppConst.IsOnlineChannel ? AppConst.SpreadGetUrlOnline : AppConst.SpreadGetUrl;
            if (!Host.Current.OpenBrowser(string.Format(page, AppConst.ChannelName, AnnouncedVersion))) yield return GlobalTip.Instance!.Ask(WebPage.NoBrowser);
            yield return Wait.RealSeconds(1);
        }
    }

    /// <summary>Repeats a request, because packets can get lost. After three attempts without an answer, the player can retry at once.</summary>
    protected IEnumerator AskUntil(Func<bool> isAnswered, Action ask)
    {
        const int MostQuestions = 3;
        for (var questions = 1; !isAnswered(); questions++)
        {
            ask();
            yield return WaitFor(isAnswered);
            if (questions % MostQuestions != 0 || isAnswered()) continue;
            Log.Error("the login server doesn't answer; its wire.json may differ from the client's");
            yield return AskToRetry("服务器没有回应，请稍后重试", isAnswered, ask);
        }
    }

    /// <summary>Waits until something has happened, for five seconds at most.</summary>
    private static Wait WaitFor(Func<bool> hasHappened)
    {
        var end = Time.Real + 5;
        return Wait.Until(() => hasHappened() || Time.Real > end);
    }

    /// <summary>Shows a message and a retry button in place of the progress bar, and goes on asking until it is pressed or an answer arrives.</summary>
    private IEnumerator AskToRetry(string text, Func<bool> isAnswered, Action ask)
    {
        if (MsgCenter.Instance?.erroTip is not { IsAlive: true } notice) yield break;
        var isPressed = false;
        foreach (var part in new Component[] { Text_Info, slider }) part.SetActive(false);
        notice.Show(text, () => isPressed = true);
        while (!isPressed && !isAnswered())
        {
            ask();
            yield return WaitFor(() => isPressed || isAnswered());
        }
        notice.Hide();
        foreach (var part in new Component[] { Text_Info, slider }) part.SetActive(true);
    }

    private IEnumerator Preload()
    {
        string[] names =
        [
            .. Functions.GetLoadResourceName(ModuleType.Pre),
            .. GameModule.All.Where(static module => module.Missing.Count == 0).SelectMany(static module => module.Bundles),
        ];
        LogToFile.Log($"开始预加载bundle {names.Length}");
        Text_Info.SetActive(false);
        Text_LoadPrecent.SetActive(true);
        ShowLoaded(0);
        SendMsg(new HunkAssetReses(AssetMessages.Open, names, 0, 0, LoginMessages.BundlesOpen));
        while (!m_bResComplete2)
        {
            ShowLoaded(MathF.Min(0.95f, slider.Value + (Time.Delta / BarSeconds)));
            yield return null;
        }
        ShowLoaded(1);
    }

    private void Complete()
    {
        if (!Bundles.IsOpen("login_prefab"))
        {
            BootScene.BeginWithoutDownloads();
            return;
        }
        SendMsg(new HunkAssetRes(true, AssetMessages.Load, "login_prefab", "Empty_Login.prefab", ViewMessages.LoginLoaded));
        _server.Destroy();
        Object.Destroy();
        AssetMessages.Close.Send("intro_prefab");
    }

    private void ShowLoaded(float part)
    {
        slider.Value = part;
        Text_LoadPrecent.Value = $"正在加载中{(int)(part * 100)}%";
    }

    protected void ShowInfo(string text)
    {
        Text_LoadPrecent.SetActive(false);
        Text_Info.SetActive(true);
        Text_Info.Value = text;
        slider.Value = 0;
    }
}
