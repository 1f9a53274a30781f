using Client.Ui;

namespace Client.Hall;

/// <summary>What only a phone can do, by the names that its side of the client knows. A desktop has no such side, and says so.</summary>
public static class ShareUtil
{
    /// <summary>Takes a method's name and its arguments.</summary>
    public static Action<string, object?[]>? activity { get; set; }

    /// <param name="price">In tenths of a yuan.</param>
    public static void YSDKPayment(string resData, string orderID, string name, string desc, int price) =>
        Call("Buy", resData, Boot.ClientSettings.Current.StoreKey, name, desc, price, orderID);

    /// <summary>Lets the store sell again what was bought.</summary>
    public static void HuaweiConsume(string purchaseToken) => Call("HuaweiConsume", purchaseToken);

    internal static void Call(string method, params object?[] arguments)
    {
        if (activity is { } phone) phone(method, arguments);
        else GlobalTip.Instance?.ShowFlyTips("当前平台不支持此功能");
    }
}
