using System.Globalization;
using Client.Boot;
using Client.Ui;
using Protocol;

namespace Client.Hall;

/// <summary>Starts all purchases for money. The server delivers them, and reports the delivery through the chat connection.</summary>
public static class Payment
{
    /// <summary>Channel whose store handles all payments itself.</summary>
    private const ushort StoreChannel = 3017;

    public static void Show(float price, int goods, Sale sale, string? orderType = null) =>
        Show(price, goods, (int)sale, orderType ?? (sale is Sale.MonthCard or Sale.Tank ? "creatpayorderidmonthcard" : "creatpayorderid"));

    /// <param name="money">Price in yuan, as in the server's list.</param>
    /// <param name="goodsid">ID of the goods; 0 if the price alone identifies them.</param>
    /// <param name="opstr">Kind of purchase, which the delivery will contain again.</param>
    /// <param name="payAction">Kind of order.</param>
    public static void Show(float money, int goodsid, int opstr, string payAction)
    {
        if (AppConst.Channel == StoreChannel) YSDKPayment(payAction, money, goodsid, opstr);
        else ShowPanel(payAction, money, goodsid, opstr);
    }

    public static void ShowPanel(string payAction, float money, int goodsid, int opstr) =>
        Dialogs.Open<PaymentChooseDialog>(chooser => (chooser.m_nCurBuyDiamond, chooser.action, chooser.m_goodId, chooser.opstr) =
            (money, payAction, goodsid, opstr));

    /// <summary>Creates the order immediately, and passes it to the store.</summary>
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
        // The store expects tenths of a yuan.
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
