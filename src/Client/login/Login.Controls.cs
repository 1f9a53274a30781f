using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Login;

// Legal texts, and the small buttons at the edge of the login page.
public sealed partial class Login
{
    /// <summary>Name of the setting for whether the player agrees to the terms, so that he is asked only once.</summary>
    public const string Agreed = "Agreed";

    internal const string NewsShown = "ShowUpdateNotice";

    private bool _awaitsNews;

    public void OnClickDealEnsure()
    {
        GetUIComponent<Toggle>("Toggle_Deal")!.IsOn = true;
        Show("Empty_Deal", false);
    }

    public void PlayLoginAudio() => SoundManager.Play("hall_sound1/sfx_click");

    private void ShowEdition()
    {
        var texts = AppConst.channelVarianceData;
        GetUIComponent<Text>("Text_Deal")!.Value = texts.deal;
        GetUIComponent<Text>("Text_GameIntroduce_1")!.Value = texts.license;
        GetUIComponent<Text>("Empty_IntroduceTxt")!.Value = texts.privacyPolicy;
        GetUIComponent<Text>("Text_guangdian")!.Value = texts.guangdian;
        GetUIComponent<Text>("Text_Ver")!.Value = $"v{AppConst.VERSION}{AppConst.RESVERSION}";
    }

    private void AddControls()
    {
        var agreement = GetUIComponent<Toggle>("Toggle_Deal")!;
        agreement.IsOn = Host.Current.Settings.GetInt(Agreed) == 1;
        agreement.Changed += static on =>
        {
            Host.Current.Settings.Set(Agreed, on ? 1 : 0);
            Host.Current.Settings.Save();
        };
        OnClick("Label_Deal", ShowAgreement);
        OnClick("Button_IntroduceQd", () => Show("Empty_Deal", false));
        OnClick("Label_YS", () => ShowText("Empty_Introduce", "ScrollRect_Introduce"));
        OnClick("Button_IntroduceCloseHall", () => Show("Empty_Introduce", false));
        GetHolon("Empty_Content")!.AddComponent<HallDialog>();
        OnClick("Button_Login_cus", () => Open(HallButtonClick.KF));
        OnClick("Button_Login_notice", () => Open(HallButtonClick.GongGao));
        OnClick("Button_Upload", () => LogServer.UploadFile("异常传日志"));
        OnClick("Button_Login_quit", () => GlobalTip.Instance?.ShowMessageBoxOkCanel("每天都有海量金币和道具可以领取,记得回来呦~", Host.Current.Quit));
    }

    /// <summary>Opens a panel of the hall, some of which are available before the logon.</summary>
    private void Open(HallButtonClick panel) => Dialogs.Open(panel);

    /// <summary>Shows the news at the first start after the installation.</summary>
    private void AskForNews()
    {
        if (Host.Current.Settings.Has(NewsShown)) return;
        _line.Connected += Ask;
        _line.WhenConnected(static () => { });

        void Ask()
        {
            _line.Connected -= Ask;
            _awaitsNews = true;
            Send(new CMD_GP_LoadNoticeInfo { dwNoticeChannelID = Me.m_Channel, cbSceneType = 1 });
        }
    }

    private void ReceiveNews(CMD_GP_NoticeInfo news)
    {
        var awaited = _awaitsNews;
        _awaitsNews = false;
        // If the player has started a logon by now, it needs the connection.
        if (!awaited || IsWaiting) return;
        _line.Disconnect();
        if (news.tagNoticeStatus.Length == 0) return;
        // Saved before the dialog opens, because the dialog loads the news again.
        Host.Current.Settings.Set(NewsShown, 1);
        Host.Current.Settings.Save();
        Open(HallButtonClick.GongGao);
    }

    private void ShowAgreement() => ShowText("Empty_Deal", "ScrollRect_GameIntroduce");

    private void ShowText(string panel, string scroll)
    {
        Show(panel);
        GetUIComponent<ScrollView>(scroll)!.Position = System.Numerics.Vector2.UnitY;
    }
}
