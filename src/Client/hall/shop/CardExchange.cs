using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Cards and phone credit for coupons, from the exchange services on the web.</summary>
public static class CardExchange
{
    /// <summary>Longer than the player is kept waiting.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(100);

    /// <summary>Who has asked for something and has no answer yet. Asked once more, it could be paid twice.</summary>
    private static CAccountData? s_waits;

    /// <summary>Asks for a card, or for credit on a phone. The player waits meanwhile, and reads what comes of it, however late.</summary>
    /// <param name="service">Its configured address: game id, system, signature, goods and phone.</param>
    /// <param name="price">In coupons.</param>
    /// <param name="done">Shows it, while the view lives.</param>
    public static void Ask(ViewBase view, string service, int goods, string phone, int price, Action<CardAnswer> done)
    {
        var me = HallDataMgr.Instance.m_accountData;
        if (service == "" || s_waits == me)
        {
            GlobalTip.Instance?.ShowFlyTips(service == "" ? "未开放" : "上一次兑换仍在处理中，请稍候");
            return;
        }
        s_waits = me;
        view.BeginWait();
        HttpWeb.DownloadText(WebAnswer.Address(service, $"{me.m_dwGameID}", Device.OS, me.WebSign, $"{goods}", phone), HttpWeb.ForAsker(reply =>
        {
            End();
            if (CardAnswer.Parse(reply) is not { } answer)
            {
                GlobalTip.Instance?.ShowErrorTip("兑换失败，请稍候重试");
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
            // It may have been paid all the same.
            HallSession.Instance.Ask(new CMD_GP_QueryUserGold());
        }), Patience);

        void End()
        {
            s_waits = null;
            view.EndWait();
        }
    }
}
