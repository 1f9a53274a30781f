using Client.Framework;

namespace Client.Hall;

// What phones pay with.
public sealed partial class GameSDK
{
    /// <summary>Pays with the phone's own Alipay.</summary>
    public void BuyItem(MsgBase msg)
    {
        var price = ((MsgFloat)msg).value;
        if (SDKFunctions.CreateOrderInfo(price, "zfb", "", "creatpayorderid") is { Accepted: true } order) SDKFunctions.Pay("aliPay", order.OrderID, SDKFunctions.Price(price), "");
    }
}
