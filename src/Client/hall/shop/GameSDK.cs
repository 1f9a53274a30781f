/*
 * Takes purchases from hall messages to a payment page in the browser. OnCreated subscribes to
 * three messages: one goes straight to the phone's payment, the other two check that their channel
 * is open, create an order and browse to a page that carries the order's number. Accept and Post
 * also serve the store purchases of this class. Both show errors to the player themselves, so
 * their callers only go on after a success.
 */
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Opens the servers' payment pages in the browser, or the payment of a phone.</summary>
public sealed partial class GameSDK : HallBase
{
    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    public void CallH5ZFB(MsgBase msg) => OpenPage((Msg<int, int, float>)msg, "zfb", "ali", Session.szRechargeParamAlipay);

    public void CallH5WX_HFBSDK(MsgBase msg) => OpenPage((Msg<int, int, float>)msg, "wx", "wx", Session.szRechargeParam);

    /// <summary>Posts a form in the background, and blocks the player until the answer.</summary>
    public static void Post(string url, string postData, Action<string> callback)
    {
        // The tip is kept so that the wait ends on the instance where it began, and the new object
        // identifies this one request.
        var (tip, request) = (GlobalTip.Instance, new object());
        tip?.BeginWait(request, tip);
        HttpWeb.PostText(url, postData, HttpWeb.ForAsker(reply =>
        {
            tip?.EndWait(request);
            callback(reply);
        }), HttpWeb.ForAsker(error =>
        {
            tip?.EndWait(request);
            tip?.ShowErrorTip(error);
        }));
    }

    protected override void OnCreated()
    {
        On(HallMessages.BuyFromStore, BuyItem);
        On(HallMessages.PayByAlipay, purchase =>
        {
            // A channel number of 0 means closed, so no order is created then.
            if (Session.dwRechargeChannelAlipay != 0) CallH5ZFB(purchase);
            else ShowClosed();
        });
        On(HallMessages.PayByWeChat, purchase =>
        {
            if (Session.dwRechargeChannel != 0) CallH5WX_HFBSDK(purchase);
            else ShowClosed();
        });
    }

    /// <param name="purchase">Kind of purchase, goods and price.</param>
    private static void OpenPage(Msg<int, int, float> purchase, string payType, string sort, string[] parameters) =>
        SDKFunctions.NewCreateOrderInfo(purchase.value3, purchase.value2, purchase.value1, payType, order =>
        {
            // The page's address is the first parameter, read only once the order is accepted.
            if (Accept(order)) OpenPage(parameters[0], order, purchase.value3, sort);
        });

    private static void OpenPage(string page, OrderAnswer order, float price, string sort, string more = "")
    {
        var address = $"{page}?out_trade_no={Uri.EscapeDataString(order.OrderID)}&total_amout={SDKFunctions.Price(price)}&paysort={sort}{more}";
        Log.Info($"订单信息：{address}");
        WebPage.Browse(address);
    }

    private static void ShowClosed() => GlobalTip.Instance?.ShowErrorTip("该充值渠道已关闭");

    private static bool Accept(OrderAnswer order)
    {
        if (!order.Accepted) GlobalTip.Instance?.ShowErrorTip(order.Message);
        return order.Accepted;
    }
}
