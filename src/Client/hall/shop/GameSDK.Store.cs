using System.Globalization;
using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Hall;

// Purchases in a phone's store, and other events of a phone, which calls these methods by name.
public sealed partial class GameSDK
{
    private const int GoldPerYuan = 16_000;
    private const int FirstPrice = 6;
    private const int FirstBonus = 120_000;

    public void BuyItem(MsgBase msg) => SDKFunctions.CallAndroidZFBSDK(((MsgFloat)msg).value);

    /// <param name="msg">Product, transaction, date, receipt and description, separated by "|".</param>
    public void BuySucceed(string msg)
    {
        Log.Info("BuySucceed");
        ParseMsg(msg);
    }

    public void ParseMsg(string msg)
    {
        if (msg.Split('|') is [var product, var transaction, var date, var receipt, var description, ..])
            RequestHttp(product, transaction, date, receipt, description);
    }

    public void BuyFail(string msg) => Tell("BuyFail");

    public void CancelBuy(string msg) => Tell("CancelBuy");

    public void ReBuy(string msg) => Tell("ReBuy");

    public void ShowProductList(string msg) => Tell("ShowProductList");

    /// <summary>Asks the player to update. The store may know a newer version than the servers.</summary>
    public void VersionUpdate(string msg)
    {
        var isKnown = AppConst.VERSION == AppConst.versionDic.GetValueOrDefault("android_audit_appversion")
            || AppConst.VERSION == AppConst.versionDic.GetValueOrDefault("android_appversion");
        if (msg != "1" && isKnown) return;
        GlobalTip.Instance?.ShowErrorTip("发现最新版本，点击确定退出游戏。", () =>
        {
            Host.Current.OpenBrowser(AppConst.Appstore);
            Host.Current.Quit();
        });
    }

    /// <param name="str">Kind, address and title, separated by commas.</param>
    public void H5Share(string str)
    {
        foreach (var (name, value) in new[] { "类型", "分享地址", "分享标题" }.Zip(str.Split(','))) Log.Info($"{name}:{value}");
    }

    /// <summary>Accepts a friend's invitation to a table. It contains the kind of game, the server and the number of the table.</summary>
    public void RoomCardNumber(string str)
    {
        if (Session.m_bStartGame is < GameState.Hall or > GameState.ReadpacketRoom) return;
        if (str.Split(',') is not [var kind, var id, var card, ..] || !int.TryParse(kind, out var kindID) || !ushort.TryParse(id, out var serverID)) return;
        HallDataMgr.Instance.m_accountData.m_roomCardId = card;
        GlobalTip.Instance?.ShowFlyTips($"进入房间 {TextLayout.Escape(card)}");
        Session.m_bGameLoginThenSit = true;
        RoomEntry.Enter(new RoomChoice((GameServerKindID)kindID, GameServerServerLevel.Undefined, Server: serverID));
    }

    /// <summary>Reports a purchase that was paid in the store. The payment service's answer contains the amount to credit.</summary>
    private void RequestHttp(string productId, string transcationId, string purchaseDate, string receipt, string description)
    {
        if (productId.Split('.') is not [_, _, _, var price, ..] || !float.TryParse(price, CultureInfo.InvariantCulture, out var amount)) return;
        SDKFunctions.CreateOrderInfo(amount, "appstore", "", "creatpayorderid", order =>
        {
            if (!Accept(order)) return;
            // Receipts contain "+" and "=", which have to be escaped in a form.
            var known =
                $"product_id={Uri.EscapeDataString(productId)}&transaction_id={Uri.EscapeDataString(transcationId)}&purchase_date={Uri.EscapeDataString(purchaseDate)}";
            Log.Info(known);
            var sandbox = description.Contains("Sandbox") ? 1 : 0;
            Post(AppConst.ServerUrl + "/pay/StoreNotify.aspx",
                $"{known}&receipt={Uri.EscapeDataString(receipt)}&sandbox={sandbox}&AppStoreOrderID={Uri.EscapeDataString(order.OrderID)}", AddGold);
        });
    }

    private static void AddGold(string notice)
    {
        if (HttpResult.Parse(notice) is not { } answer) return;
        if (answer.result < 1)
        {
            Tell(answer.msg);
            return;
        }
        var me = HallDataMgr.Instance.m_accountData;
        var gold = (answer.code * (long)GoldPerYuan) + (me.m_FirstPay == 0 && answer.code == FirstPrice ? FirstBonus : 0);
        me.SetPurse(gold: me.m_UserScore + gold);
        me.m_FirstPay = 1;
        ReceiveDialog.items.Add(new ReceiveDialog.Item(Goods.Gold.Received, gold));
        Dialogs.Open<ReceiveDialog>();
        Log.Info($"成功添加金币 = {answer.code}");
    }

    private static void Tell(string text)
    {
        GlobalTip.Instance?.ShowErrorTip(text);
        Log.Info(text);
    }
}
