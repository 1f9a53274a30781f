using System.Globalization;
using Client.Boot;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Makes orders at the order service. The game stands still until it answers; without an answer the player has been told.</summary>
public static class SDKFunctions
{
    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <param name="amount">In yuan.</param>
    /// <param name="payType">"wx" or "zfb".</param>
    public static OrderAnswer? NewCreateOrderInfo(float amount, int goodid, int opstr, string payType) =>
        Send($"channel={Me.m_Channel}&paytype={payType}&goodsid={goodid}&amount={Price(amount)}&opstr={opstr}&userid={Me.m_dwUserID}");

    /// <summary>The older form, which names the account; "appstore" is a pay type too.</summary>
    public static OrderAnswer? CreateOrderInfo(float amount, string payType, string goodsid, string action)
    {
        var kind = action switch
        {
            "creatpayorderidplayactivity" => "&opstr=1",
            "creatpayorderidmonthcard" => "&opstr=3",
            _ => "",
        };
        // Players choose their accounts: an "&" in one must not add to the form.
        var form = $"paytype={payType}&accounts={Uri.EscapeDataString(Me.m_pAccounts)}&amount={Price(amount)}&channel={Me.m_Channel}{kind}";
        return Send(string.IsNullOrWhiteSpace(goodsid) ? form : $"{form}&goodsid={goodsid}");
    }

    /// <summary>The phone's own payment, which a desktop does not have.</summary>
    public static void Pay(string payPlatform, string orderId, string money, string productCode) => ShareUtil.Call("pay", payPlatform, orderId, money, productCode);

    /// <summary>Asks the phone for an invitation to a private table, which comes to <see cref="GameSDK.RoomCardNumber"/>.</summary>
    public static void GetRoomCard() => ShareUtil.Call("GetRoomCard");

    /// <summary>In its shortest form: 6, 6.5, 0.99.</summary>
    internal static string Price(float yuan) => yuan.ToString(CultureInfo.InvariantCulture);

    private static OrderAnswer? Send(string form)
    {
        Log.Info($"AppConst.OrderAddress :{AppConst.OrderAddress}   post data :{form}");
        var reply = HttpWeb.HttpPost(AppConst.OrderAddress, form);
        var order = OrderAnswer.Parse(reply);
        if (order == null && reply != "") GlobalTip.Instance?.ShowErrorTip("订单创建失败，请稍候重试");
        return order;
    }
}
