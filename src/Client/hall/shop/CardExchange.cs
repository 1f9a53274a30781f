using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Exchanges coupons for cards and phone credit, through exchange services on the web.</summary>
public static class CardExchange
{
    /// <summary>Timeout of a request. The player is blocked for less time.</summary>
    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(100);

    /// <summary>The account whose request hasn't been answered yet. It can't send another one, which could be charged twice.</summary>
    private static CAccountData? s_waiting;

    /// <summary>Requests a card or phone credit. The player has to wait, but sees the result even if it arrives late.</summary>
    /// <param name="service">Address of the service, with places for game ID, system, signature, goods and phone number.</param>
    /// <param name="price">Price in coupons.</param>
    /// <param name="done">Shows the result, unless the view has been destroyed.</param>
    public static void Ask(ViewBase view, string service, int goods, string phone, int price, Action<CardAnswer> done)
    {
        var me = HallDataMgr.Instance.m_accountData;
        if (service == "" || s_waiting == me)
        {
            GlobalTip.Instance?.ShowFlyTips(service == "" ? "未开放" : "上一次兑换仍在处理中，请稍候");
            return;
        }
        s_waiting = me;
        view.BeginWait();
        HttpWeb.DownloadText(WebAnswer.Address(service, $"{me.m_dwGameID}", Device.OS, me.WebSign, $"{goods}", phone), HttpWeb.ForAsker(reply =>
        {
            End();
            if (CardAnswer.Parse(reply) is not { } answer)
            {
                GlobalTip.Instance?.ShowErrorTip("兑换失败，请稍后重试");
                return;
            }
            GlobalTip.Instance?.ShowErrorTip(answer.Message);
            if (!answer.Done) return;
            Award.SetMoney(redPackets: me.m_RedPackage - price);
            if (view.IsAlive) done(answer);
        }), HttpWeb.ForAsker(error =>
        {
            End();
            GlobalTip.Instance?.ShowErrorTip(error);
            // The coupons may have been spent anyway, so the purse is read again.
            HallSession.Instance.Ask(new CMD_GP_QueryUserGold());
        }), Timeout);

        void End()
        {
            s_waiting = null;
            view.EndWait();
        }
    }
}
