using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;

namespace Client.Hall;

/// <summary>Cards and phone credit for coupons, from the exchange services on the web.</summary>
public static class CardExchange
{
    /// <summary>Asks for a card, or for credit on a phone. The player waits meanwhile, and reads what comes of it.</summary>
    /// <param name="service">Its configured address: game id, system, signature, goods and phone.</param>
    /// <param name="price">In coupons.</param>
    public static void Ask(string service, int goods, string phone, int price, Action<CardAnswer>? done = null)
    {
        var me = HallDataMgr.Instance.m_accountData;
        var tip = GlobalTip.Instance;
        if (service == "")
        {
            tip?.ShowFlyTips("未开放");
            return;
        }
        tip?.ShowLoadingTip();
        HttpWeb.DownloadText(WebAnswer.Address(service, $"{me.m_dwGameID}", Device.OS, me.WebSign, $"{goods}", phone), reply =>
        {
            tip?.HideLoadingTip();
            if (CardAnswer.Parse(reply) is not { } answer)
            {
                tip?.ShowErrorTip("兑换失败，请稍候重试");
                return;
            }
            tip?.ShowErrorTip(answer.Message);
            if (!answer.Done) return;
            me.m_RedPackage -= price;
            HallMessages.WalletChanged.Send();
            done?.Invoke(answer);
        }, error =>
        {
            tip?.HideLoadingTip();
            tip?.ShowErrorTip(error);
        });
    }
}
