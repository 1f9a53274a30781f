using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Login;

/// <summary>Where the law asks for it, players prove their age before they play.</summary>
internal static class RealName
{
    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    /// <summary>Whoever has proved nothing yet is told, and then sees the form.</summary>
    public static void Demand()
    {
        if (!Session.bCertification) return;
        if (Session.cbUserView == 2) SendHome();
        else if (Session.cbUserView == 0)
            GlobalTip.Instance?.ShowErrorTip("亲爱的玩家:\n为使大家平衡好游戏与生活,合理安排时间,根据中宣部相关要求,网络游戏用户需要使用有效身份证进行注册,才能登入游戏,\n检测到您的账号未进行实名认证,请先进行实名认证。",
                static () => Dialogs.Open<CertificationDialog>());
    }

    /// <summary>Hall and rooms answer in the same way. A table that was closed meanwhile is open again.</summary>
    /// <param name="view">0 not certified, 1 an adult, 2 a minor.</param>
    public static void Receive(byte view)
    {
        Session.cbUserView = view;
        switch (view)
        {
            case 0:
                GlobalTip.Instance?.ShowErrorTip("认证失败！请联系客服处理！");
                break;
            case 1:
                GlobalTip.Instance?.ShowErrorTip("认证成功");
                HallMessages.Certified.Send();
                HallMessages.CertificationKnown.Send();
                RoomMessages.TouchesOn.Send(true);
                CardMessages.CoverTable.Send(false);
                break;
            case 2:
                SendHome();
                break;
        }
    }

    /// <summary>Minors may not play. Others on this machine may: the next start must not sign the minor in by itself.</summary>
    public static void SendHome()
    {
        Wechat.CancelAuthorize();
        GlobalTip.Instance?.ShowErrorTip("检测到您当前认证的账号为未成年账号，游戏时间和充值将受到限制，点击确定退出游戏。", Host.Current.Quit);
    }
}
