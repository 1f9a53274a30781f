using System.Globalization;
using Client.Boot;
using Client.Ui;
using Protocol;

namespace Client.Hall;

/// <summary>Every purchase for money begins here. The server delivers what is paid, and tells of it over the chat.</summary>
public static class Payment
{
    /// <summary>Its store takes all payments itself.</summary>
    private const ushort StoreChannel = 3017;

    public static void Show(float price, int goods, Sale sale, string? orderType = null) =>
        Show(price, goods, (int)sale, orderType ?? (sale is Sale.MonthCard or Sale.Tank ? "creatpayorderidmonthcard" : "creatpayorderid"));

    /// <param name="money">The price in yuan, as the server's list names it.</param>
    /// <param name="goodsid">0 where the price alone says what is bought.</param>
    /// <param name="opstr">The kind of purchase, which the delivery names again.</param>
    /// <param name="payAction">The kind of order.</param>
    public static void Show(float money, int goodsid, int opstr, string payAction)
    {
        if (AppConst.Channel == StoreChannel) YSDKPayment(payAction, money, goodsid, opstr);
        else ShowPanel(payAction, money, goodsid, opstr);
    }

    public static void ShowPanel(string payAction, float money, int goodsid, int opstr) =>
        Dialogs.Open<PaymentChooseDialog>(chooser => (chooser.m_nCurBuyDiamond, chooser.action, chooser.m_goodId, chooser.opstr) =
            (money, payAction, goodsid, opstr));

    /// <summary>Makes the order at once, and hands it to the store.</summary>
    public static void YSDKPayment(string payAction, float money, int goodsid, int opstr)
    {
        SDKFunctions.NewCreateOrderInfo(money, goodsid, opstr, "wx", order =>
        {
            if (order.Accepted) YSDKPayment(GetProductName(payAction, money), money, $"{order.OrderID}*{money.ToString(CultureInfo.InvariantCulture)}");
            else GlobalTip.Instance?.ShowErrorTip(order.Message);
        });
    }

    public static void YSDKPayment(string productName, float amount, string orderid)
    {
        AppConst.paymentback = true;
        // Stores count in tenths of a yuan.
        ShareUtil.YSDKPayment("", orderid, productName, productName, (int)((decimal)amount * 10));
    }

    public static string GetProductName(string action, float money) => action switch
    {
        "creatpayorderid" => "金币",
        "creatpayorderidmonthcard" => money == 30 ? "月卡" : "季卡",
        "creatpayorderidplayactivity" => "返水任务",
        "creatpayorderidhot" => "一元",
        _ => "未知",
    };
}
