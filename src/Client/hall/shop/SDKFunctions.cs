using System.Globalization;
using Client.Boot;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Creates orders at the order service, and blocks the player meanwhile. Shows a message if there is no answer.</summary>
public static class SDKFunctions
{
    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <param name="amount">Price in yuan.</param>
    /// <param name="payType">"wx" or "zfb".</param>
    public static void NewCreateOrderInfo(float amount, int goodid, int opstr, string payType, Action<OrderAnswer> then) =>
        Send($"channel={Me.m_Channel}&paytype={payType}&goodsid={goodid}&amount={Price(amount)}&opstr={opstr}&userid={Me.m_dwUserID}", then);

    /// <summary>Creates an order in the older format, which contains the account name. Its payment types include "appstore".</summary>
    public static void CreateOrderInfo(float amount, string payType, string goodsid, string action, Action<OrderAnswer> then)
    {
        var kind = action switch
        {
            "creatpayorderidplayactivity" => "&opstr=1",
            "creatpayorderidmonthcard" => "&opstr=3",
            _ => "",
        };
        // Players choose their account names. An "&" in one must not add fields to the form.
        var form = $"paytype={payType}&accounts={Uri.EscapeDataString(Me.m_pAccounts)}&amount={Price(amount)}&channel={Me.m_Channel}{kind}";
        Send(string.IsNullOrWhiteSpace(goodsid) ? form : $"{form}&goodsid={goodsid}", then);
    }

    /// <summary>Pays with the Alipay app of a phone.</summary>
    public static void CallAndroidZFBSDK(float amount) => CreateOrderInfo(amount, "zfb", "", "creatpayorderid", order =>
    {
        if (order.Accepted) Pay("aliPay", order.OrderID, Price(amount), "");
    });

    /// <summary>Opens the payment of a phone. A desktop doesn't have one.</summary>
    public static void Pay(string payPlatform, string orderId, string money, string productCode) =>
        ShareUtil.Call("pay", payPlatform, orderId, money, productCode);

    /// <summary>Asks the phone for an invitation to a private table, which it passes to <see cref="GameSDK.RoomCardNumber"/>.</summary>
    public static void GetRoomCard() => ShareUtil.Call("GetRoomCard");

    /// <summary>Formats a price as short as possible: 6, 6.5, 0.99.</summary>
    internal static string Price(float yuan) => yuan.ToString(CultureInfo.InvariantCulture);

    private static void Send(string form, Action<OrderAnswer> then)
    {
        Log.Info($"AppConst.OrderAddress :{AppConst.OrderAddress}   post data :{form}");
        GameSDK.Post(AppConst.OrderAddress, form, reply =>
        {
            if (OrderAnswer.Parse(reply) is { } order) then(order);
            else GlobalTip.Instance?.ShowErrorTip("订单创建失败，请稍后重试");
        });
    }
}
