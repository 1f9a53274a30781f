using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Login;

/// <summary>Proof of age, which the law requires in some places before players can play.</summary>
internal static class RealName
{
    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    /// <summary>Asks players who haven't proved their age to do so.</summary>
    public static void Demand()
    {
        if (!Session.bCertification) return;
        if (Session.cbUserView == 2) SendHome();
        else if (Session.cbUserView == 0)
            GlobalTip.Instance?.ShowErrorTip("亲爱的玩家:\n为使大家平衡好游戏与生活,合理安排时间,根据中宣部相关要求,网络游戏用户需要使用有效身份证进行注册,才能登入游戏,\n检测到您的账号未进行实名认证,请先进行实名认证。",
                static () => Dialogs.Open<CertificationDialog>());
    }

    /// <summary>Handles the result of the proof, from the hall or from a room. After a success, a blocked table can be used again.</summary>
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

    /// <summary>Closes the game for a minor. The stored sign-in is deleted, so that others can log on with this computer.</summary>
    public static void SendHome()
    {
        Wechat.CancelAuthorize();
        GlobalTip.Instance?.ShowErrorTip("检测到您当前认证的账号为未成年账号，游戏时间和充值将受到限制，点击确定退出游戏。", Host.Current.Quit);
    }
}
