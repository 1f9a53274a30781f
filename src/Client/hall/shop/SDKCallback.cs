/*
 * Receives the platform's events and forwards them to the matching part of the client. A purchase
 * takes the longest path: OnHuaweiPaymentResult reads its fields and submits them to our server,
 * Confirm checks the reply, and HuaweiConsume then releases the product in the store. The purchase
 * token is carried through all of these steps.
 */
using System.Text.Json;
using Client.Boot;
using Client.Login;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Events of another phone platform's payments and accounts. It calls these methods by name.</summary>
public sealed class SDKCallback : Component
{
    private const string Failure = "内购异常，请联系客服处理。";

    /// <summary>Whether the last logout from the platform's account has succeeded. Null before the first one.</summary>
    public static bool? LogoutResultAsync { get; private set; }

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>
    /// The platform reports success as the text "0"; any other text counts as a failure.
    /// </summary>
    public void OnHuaweiLogoutResult(string result) => LogoutResultAsync = result == "0";

    public void OnHuaweiPaymentActivityError() => GlobalTip.Instance?.ShowErrorTip("华为支付拉起失败，请将手机上的HMS Core（APK）权限都打开。");

    public void OnHuaweiCertificationIsntAdult() => RealName.SendHome();

    public void PlatformReturnToLogin() => SceneManager.Instance.ReturnToLogin(withPlatformLogout: false);

    public void ShowWeb(string url) => WebPage.Browse(url);

    /// <summary>Reports a purchase to our servers. After their confirmation, the store may sell the same product again.</summary>
    public void OnHuaweiPaymentResult(string purchase)
    {
        string product, token, order;
        // All fields are read before anything is sent, so an unreadable purchase is logged and not
        // submitted. A missing field throws and ends here too, whereas a field that isn't a string
        // becomes empty text.
        try
        {
            using var json = JsonDocument.Parse(purchase);
            (product, token, order) = (Text("productId"), Text("purchaseToken"), Text("developerPayload"));

            string Text(string name) => json.RootElement.GetProperty(name) is { ValueKind: JsonValueKind.String } value ? value.GetString()! : "";
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            GlobalTip.Instance?.ShowErrorTip(Failure);
            LogServer.UploadOneLine($"华为内购异常：{Me.m_dwGameID} {error.Message}");
            return;
        }
        // Both callbacks below hide this tip again, so that neither a reply nor a failed download
        // leaves it on the screen.
        GlobalTip.Instance?.ShowLoadingTip();
        var address = WebAnswer.Address(AppConst.HuaweiOrderSubmitUrl
            + "?game_id={0}&os={1}&sign={2}&purchaseToken={3}&productId={4}&orderId={5}&action=confirm", $"{Me.m_dwGameID}", Device.OS, Me.WebSign, token,
            product, order);
        HttpWeb.DownloadText(address, reply =>
        {
            GlobalTip.Instance?.HideLoadingTip();
            Confirm(reply, token);
        }, error =>
        {
            GlobalTip.Instance?.HideLoadingTip();
            GlobalTip.Instance?.ShowErrorTip(error);
        });
    }

    private static void Confirm(string reply, string token)
    {
        // A nonzero code is a refusal, and its message is shown. A reply with code 0, or one that
        // WebAnswer can't parse, goes on to the check of the store's own code.
        if (WebAnswer.Parse(reply) is { Code: not 0 } refused)
        {
            GlobalTip.Instance?.ShowErrorTip(refused.Msg);
            return;
        }
        try
        {
            using var json = JsonDocument.Parse(reply);
            // A reply without data.responseCode is shown as it is. The code is compared as text,
            // so 0 and "0" both lead to consumption; other codes leave the purchase unconsumed.
            if (!json.RootElement.TryGetProperty("data", out var data) || !data.TryGetProperty("responseCode", out var code))
                GlobalTip.Instance?.ShowErrorTip(reply);
            else if (code.ToString() == "0") ShareUtil.HuaweiConsume(token);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            // Reached if the reply isn't JSON, or if its root or "data" isn't an object.
            GlobalTip.Instance?.ShowErrorTip(Failure);
        }
    }
}
