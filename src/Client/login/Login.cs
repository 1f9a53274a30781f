using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Login;

/// <summary>The login page. After a successful logon it opens the hall.</summary>
public sealed partial class Login : LoginBase
{
    private static LoginSetting Setting => HallDataMgr.Instance.m_loginSetting;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    protected override void OnCreated()
    {
        AddBehaviour();
        On(LoginMessages.LoggedOn, LoginSuccess);
        On(LoginMessages.LogonRefused, LoginFailure);
        On(LoginMessages.TooOld, () => Refuse("当前版本不是最新版本，请升级到最新版本"));
        On(LoginMessages.GameList, LoginUpdateListGame);
        On(LoginMessages.GameListComplete, LoginUpdateListFinish);
        On(LoginMessages.NoConnection, () => Refuse("连接失败"));
        On(LoginMessages.PasswordReset, ModifyPasswordResult);
        On(HallMessages.Refused, HiddenLoginWait);
        On(LoginMessages.News, ReceiveNews);
        On(LoginMessages.Complete, LoginUpdateListFinish);
        RegisterEvent();
    }

    protected override void OnFirstRun()
    {
        Setting.m_bStartGame = GameState.Login;
        HallDataMgr.Instance.m_guildData.Clear();
        UpdataFunctionsA();
        ShowEdition();
        AddControls();
        AddAccounts();
        AddRegistration();
        AddReset();
        AddPlatforms();
        OnClick("Button_CancelConnect", CancelConnect);
        SoundManager.PlayMusic("hall_sound1/login");
        AskForNews();
        LoginAuthorized();
        UpdataFunctionsB();
        DownloadTrial.Pass();
    }

    /// <summary>Unlocks the page when the player returns from signing in with another program. A logon that is under way continues.</summary>
    protected override void OnFocus(bool focused)
    {
        if (focused && _signsInElsewhere) HiddenLoginWait();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _line.Erase();
    }

    // ---- helpers for the controls

    private void OnClick(string name, Action action) => GetUIComponent<Button>(name)!.Clicked += action;

    private void Clear(params ReadOnlySpan<string> fields)
    {
        foreach (var field in fields) GetUIComponent<InputField>(field)!.Value = "";
    }

    /// <summary>Hides one form and shows another.</summary>
    private void Switch(string from, string to)
    {
        Show(from, false);
        Show(to);
    }

    /// <summary>Ends the wait, and shows why the logon failed.</summary>
    private void Refuse(string why)
    {
        HiddenLoginWait();
        Tell(why);
    }

    private static void Tell(string text) => GlobalTip.Instance?.ShowErrorTip(text);

    // ---- waiting for a reply, while a shield blocks all touches

    /// <param name="seconds">Time limit for the reply; 0 for none.</param>
    private void LoginWait(float seconds, string text)
    {
        _signsInElsewhere = false;
        Show("Empty_ShieldTouch");
        Show("Button_CancelConnect", false);
        GetUIComponent<Text>("Text_WaitLoading")!.Value = text;
        if (seconds > 0 && !HasCall(OnNoAnswer)) CallAfter(seconds, OnNoAnswer);
    }

    private bool IsWaiting => GetHolon("Empty_ShieldTouch")!.Active;

    private void HiddenLoginWait()
    {
        Show("Empty_ShieldTouch", false);
        CancelCalls(OnNoAnswer);
    }

    private void OnNoAnswer()
    {
        HiddenLoginWait();
        GlobalTip.Instance?.ShowFlyTips("连接超时");
    }
}
