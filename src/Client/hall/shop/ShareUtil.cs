using Client.Boot;
using Client.Net;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>Functions of a phone, by the names that its native part knows. They aren't available on a desktop.</summary>
public static class ShareUtil
{
    /// <summary>Places in WeChat where something can be shared.</summary>
    public enum WXScene
    {
        WXSceneSession,
        WXSceneTimeline,
        WXSceneFavorite,
        WXSceneSpecifiedSession,
    }

    /// <summary>Calls a method of the phone by its name, with arguments, and returns its result. Null on a desktop.</summary>
    public static Func<string, object?[], object?>? activity { get; set; }

    // ---- the phone

    public static void InstallAPK() => Call("installApk", AppConst.APKSavePath);

    /// <summary>Result of the request for the phone's advertising ID.</summary>
    public static int CallFromReflect() => Ask("CallFromReflect", 0);

    public static string GetANDROIDID() => Ask("GetANDROIDID", "");

    public static int getAndroidVersion() => Ask("getAndroidVersion", 0);

    public static bool checkPermission(string permission) => Ask("checkPermission", -1, permission) == 0;

    public static void requestPermissions(string permission) => Call("requestPermissions", permission);

    public static string getImei() => Ask("getImei", "");

    public static string getDeviceId() => Ask("getDeviceId", "");

    /// <summary>Whether the screen has a notch.</summary>
    public static bool getDiggingScreen() => Ask("getDiggingScreen", 0) == 1;

    // ---- accounts of other platforms

    public static string WechatQRCodeLogin(string appId, string nonceStr, string timestamp, string signature) =>
        Ask("CreatWXQRCode", "", appId, nonceStr, timestamp, signature);

    public static bool PhoneLogin(string auth) => Call("PhoneLogin", auth);

    public static void WechatRegister() => Call("RegisterWechatApi", ClientSettings.Current.WechatAppId);

    public static bool WechatLogin() => Call("WechatLogin");

    public static bool QQLogin() => Call("QQLogin");

    public static void YYGameLogout() => Call("YYGameLogout");

    public static void YSDKLogout() => Call("Logout");

    /// <summary>Logs out from the platform on which the client was installed.</summary>
    public static void PlatformLogout()
    {
        if (activity == null) return;
        if (AppConst.Channel == 3003) YYGameLogout();
        else if (AppConst.Channel == 17) YSDKLogout();
    }

    /// <summary>Shares a page with a picture, which is downloaded first.</summary>
    public static void WechatShareWebUrl(string title, string description, string imageUrl, string webpageUrl, WXScene scene) => HttpWeb.DownloadBytes(
        imageUrl,
        picture => Call("WechatShareWebUrl", title, description, picture, webpageUrl, (int)scene, $"{Guid.NewGuid()}"),
        error => GlobalTip.Instance?.ShowErrorTip($"分享失败：图像下载失败：\n{error}"));

    // ---- payments

    /// <param name="price">Price in tenths of a yuan.</param>
    public static void YSDKPayment(string resData, string orderID, string name, string desc, int price) =>
        Call("Buy", resData, ClientSettings.Current.StoreKey, name, desc, price, orderID);

    /// <summary>Marks a purchase as used, so that the store can sell the same product again.</summary>
    public static void HuaweiConsume(string purchaseToken) => Call("HuaweiConsume", purchaseToken);

    // ---- available on every system

    public static void copy_text_to_clipboard(string text)
    {
        Host.Current.Clipboard = text;
        GlobalTip.Instance?.ShowFlyTips("复制成功");
    }

    public static string GetIDFA() => Device.Id;

    public static string GetUUID() => Device.Id;

    /// <summary>Whether the client runs on a phone. Shows a message if not.</summary>
    internal static bool IsPhone()
    {
        if (activity == null) GlobalTip.Instance?.ShowFlyTips("当前平台不支持此功能");
        return activity != null;
    }

    /// <summary>Calls a method of the phone. Returns false on a desktop.</summary>
    internal static bool Call(string method, params object?[] arguments)
    {
        if (!IsPhone()) return false;
        activity!(method, arguments);
        return true;
    }

    /// <param name="otherwise">Result if there is no phone.</param>
    private static T Ask<T>(string method, T otherwise, params object?[] arguments) => activity?.Invoke(method, arguments) is T answer ? answer : otherwise;
}
