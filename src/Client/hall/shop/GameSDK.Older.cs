/*
 * Starts payments on web pages from messages that carry a price and a second value for the order.
 * Both methods first have an order created and go on only if Accept agrees. The Alipay method then
 * opens its page directly with the order. The WeChat method finds out the external IP, posts a
 * signed XML order, and lets OpenWechat browse to the address in the reply.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Xml;
using System.Xml.Linq;
using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Hall;

// Older payment methods, used only by scripts. An order consists of its price and kind.
public sealed partial class GameSDK
{
    private const string Characters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

    private static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public void CallH5ZFBSDK(MsgBase msg)
    {
        var purchase = (Msg<float, string>)msg;
        SDKFunctions.CreateOrderInfo(purchase.value1, "zfb", "", purchase.value2, order =>
        {
            if (!Accept(order)) return;
            // The extra parameters need at least four entries in the session's array. With fewer,
            // the page is opened without them.
            var more = Session.szRechargeParamAlipay is [_, var notify, var app, var back, ..]
                ? $"&notify_url={Uri.EscapeDataString(notify)}&app_id={Uri.EscapeDataString(app)}&return_url={Uri.EscapeDataString(back)}"
                : "";
            OpenPage(Session.szRechargeParamAlipay[0], order, purchase.value1, "ali", more);
        });
    }

    /// <summary>Signs a unified order in the client, and opens the payment page named in the answer.</summary>
    public void CallH5WXSDK(MsgBase msg)
    {
        var purchase = (Msg<float, string>)msg;
        SDKFunctions.CreateOrderInfo(purchase.value1, "wx", "", purchase.value2, order =>
        {
            // Stops without a message if the order isn't accepted or the session has fewer than
            // five parameters.
            if (!Accept(order) || Session.szRechargeParam is not [var notify, var key, var app, var merchant, var back, ..]) return;
            // The IP is part of the signed order, so it has to be known before the order is built.
            Util.GetExternalIP(ip =>
                Post(ClientSettings.Current.WechatOrderAddress, UnifiedOrder(order.OrderID, purchase.value1, ip, notify, key, app, merchant),
                    reply => OpenWechat(reply, back)));
        });
    }

    /// <summary>
    /// Builds the order as XML. The fee is a whole number of hundredths: a price of 0.29 becomes
    /// "29".
    /// </summary>
    internal static string UnifiedOrder(string id, float price, string ip, string notify, string key, string app, string merchant)
    {
        var scene = new { h5_info = new { type = "Android", app_name = "捕鱼游戏", package_name = ClientSettings.Current.PackageName } };
        // The signature is computed over the fields in ordinal order of their keys, which this
        // dictionary keeps.
        var order = new SortedDictionary<string, string>(StringComparer.Ordinal)
        {
            ["appid"] = app,
            ["attach"] = "",
            ["body"] = "捕鱼金币",
            ["mch_id"] = merchant,
            ["nonce_str"] = RandomNumberGenerator.GetString(Characters, 32),
            ["notify_url"] = notify,
            ["out_trade_no"] = id,
            ["spbill_create_ip"] = ip,
            ["total_fee"] = Math.Round((decimal)price * 100).ToString(CultureInfo.InvariantCulture),
            ["trade_type"] = "MWEB",
            ["scene_info"] = JsonSerializer.Serialize(scene, Readable),
        };
        // Joins the fields that aren't empty as key=value&, appends the key, and hashes the
        // result. The empty attach is therefore sent but not signed. The signature is added last,
        // as it can't cover itself.
        order["sign"] = Util.md5(string.Concat(order.Where(one => one.Value != "").Select(one => $"{one.Key}={one.Value}&")) + $"key={key}").ToUpperInvariant();
        return new XElement("xml", order.Select(one => new XElement(one.Key, one.Value))).ToString(SaveOptions.DisableFormatting);
    }

    private static void OpenWechat(string reply, string back)
    {
        try
        {
            var answer = XElement.Parse(reply);
            // Both codes must report success before the payment page is opened; otherwise the
            // player sees return_msg.
            if ((Of("return_code"), Of("result_code")) == ("SUCCESS", "SUCCESS"))
            {
                WebPage.Browse(WebAnswer.Address(AppConst.WXPayRedirect, $"{Of("mweb_url")}&redirect_url={back}"));
                return;
            }
            GlobalTip.Instance?.ShowErrorTip(Of("return_msg"));

            // A missing element counts as empty text, so an incomplete answer is treated as a
            // refusal.
            string Of(string name) => answer.Element(name)?.Value ?? "";
        }
        catch (XmlException error)
        {
            Log.Error(error, "the answer to a unified order can't be read");
        }
        // Reached after a refusal and after unreadable XML, so the raw reply is logged in both
        // cases.
        LogToFile.Log(reply);
    }
}
