using System.Security.Cryptography;
using System.Text;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Engine;

namespace Client.Login;

// Sign-in with other platforms. Code for these platforms calls the public methods here by their names.
public sealed partial class Login
{
    private const string NeedsNetwork = "本机不具备该功能";

    /// <summary>Error codes of the phone's sign-in service that mean that the phone number has no account yet.</summary>
    private static readonly string[] UnknownPhone = ["600017", "600015", "600011", "600010", "600009", "600007", "600005", "600004", "600002", "600001"];

    /// <summary>Whether the player is signing in with another program at the moment.</summary>
    private bool _signsInElsewhere;

    public void OnClickLogin()
    {
        DNSLoginUrl();
        // Testers of app stores have no WeChat account for the game, so they play as visitors.
        if (AppConst.IsShenHe) OnClickVisitor();
        else SignIn("点击微信登录", ShareUtil.WechatLogin);
    }

    public void OnClickQQLogin()
    {
        DNSLoginUrl();
        SignIn("点击QQ登录", ShareUtil.QQLogin);
    }

    public void OnClickPhoneLogin()
    {
        DNSLoginUrl();
        SignIn("点击手机登录", static () => ShareUtil.PhoneLogin(ClientSettings.Current.PhoneLoginKey));
    }

    /// <summary>Shows a QR code, which the player scans with a phone to sign in.</summary>
    public void OnClickWXQRCodeLogin() => SignIn("点击微信扫码登录", () =>
    {
        if (!ShareUtil.IsPhone()) return false;
        var settings = ClientSettings.Current;
        Ask(WebAnswer.Address("/cgi-bin/token?grant_type=client_credential&appid={0}&secret={1}", settings.WechatAppId, settings.WechatAppSecret), token =>
            Ask(WebAnswer.Address("/cgi-bin/ticket/getticket?access_token={0}&type=2", token.GetValueOrDefault("access_token", "")), ticket =>
            {
                var (nonce, time) = ($"{Guid.NewGuid()}", $"{DateTimeOffset.UtcNow.ToUnixTimeSeconds()}");
                var signed = $"appid={settings.WechatAppId}&noncestr={nonce}&sdk_ticket={ticket.GetValueOrDefault("ticket", "")}&timestamp={time}";
                ShareUtil.WechatQRCodeLogin(settings.WechatAppId, nonce, time, Convert.ToHexStringLower(SHA1.HashData(Encoding.ASCII.GetBytes(signed))));
            }));
        return true;

        void Ask(string path, Action<Dictionary<string, string>> then) => WechatUser.Ask(path, then, error => Refuse("微信登陆失败：\n" + error), Refuse);
    });

    // ---- replies of the platforms

    public void ReceiveWechatCode(string code)
    {
        LogToFile.Log("微信登录回调");
        WechatUser.Find(code, user => WXLogin(user.Sex, user.UnionId, "", user.Name, user.Picture), Refuse);
    }

    /// <param name="code">Token and id, on separate lines.</param>
    public void ReceiveWechatYSDKCode(string code)
    {
        LogToFile.Log("YSDK微信登录回调");
        LoginWait(Patience, "正在登录…");
        var lines = code.Split('\n');
        WechatUser.Find(lines[0], lines.ElementAtOrDefault(1) ?? "",
            user => WXLogin(user.Sex, "tencent_wx_" + user.UnionId, user.UnionId, user.Name, user.Picture), Refuse);
    }

    /// <param name="code">Token, id and name, on separate lines.</param>
    public void ReceiveQQYSDKCode(string code)
    {
        LogToFile.Log("YSDKQQ登录回调");
        LoginWait(Patience, "正在登录…");
        if (code.Split('\n') is not [var token, { Length: > 0 } openId, .. var rest])
        {
            Refuse("QQ登录失败,请稍候重试！");
            return;
        }
        var address = WebAnswer.Address("/user/get_user_info?access_token={0}&oauth_consumer_key={1}&openid={2}&format=json", token,
            ClientSettings.Current.QQAppId, openId);
        HttpWeb.DownloadText(ClientSettings.Current.QQAddress + address, reply =>
        {
            var user = WebAnswer.Fields(reply) ?? [];
            if (!user.TryGetValue("ret", out var result)) Refuse("QQ登录失败,请稍候重试！");
            else if (result != "0") Refuse("QQ登录失败" + result);
            else
                WXLogin((byte)(user.GetValueOrDefault("gender") == "男" ? 1 : 0), "tencent_qq_" + openId, "",
                    user.GetValueOrDefault("nickname", rest.LastOrDefault("")), PictureOf(user));
        }, error => Refuse("QQ登录失败：\n" + error));

        static string PictureOf(Dictionary<string, string> user) => user.GetValueOrDefault("figureurl_qq_2") switch
        {
            null => "",
            "" => user.GetValueOrDefault("figureurl_qq_1", ""),
            var large => large,
        };
    }

    /// <summary>Asks the game's web service for the account that belongs to the phone number.</summary>
    public void ReceivePhoneCode(string code)
    {
        LogToFile.Log("手机登录回调");
        LoginWait(Patience, "正在登录…");
        var address = WebAnswer.Address(
            AppConst.ATAuthUrl + "/WS/MobileInterface.ashx?action=getuserpassbymobtoken&token={0}&mach={1}&imei={2}&idfa={1}&oaid={3}&channel={4}",
            code, AppConst.IDFA, AppConst.IMEI, AppConst.OAID, $"{AppConst.Channel}");
        HttpWeb.DownloadText(address, reply =>
        {
            if (WebAnswer.Fields(reply) is not { } user) return;
            if (user.GetValueOrDefault("UserUin", "") is not { Length: > 0 } id) Refuse("手机号未绑定，请使用微信登录");
            else if (user.GetValueOrDefault("State") == "1") Refuse("请使用微信登录");
            else WXLogin(1, id, "", user.GetValueOrDefault("NickName", ""), user.GetValueOrDefault("HeadImg", ""));
        }, error =>
        {
            Refuse("网络状态异常，请稍后重试或联系客服");
            LogToFile.Log("MobileInterface网站异常：" + error);
            LogServer.UploadOneLine("MobileInterface网站异常：" + error);
        });
    }

    /// <param name="code">Picture of the QR code, in Base64.</param>
    public void ReceiveWXQRCode(string code)
    {
        HiddenLoginWait();
        GetUIComponent<RawImage>("RawImage_QRCode")!.Texture = Texture.FromPng(Convert.FromBase64String(code));
        Show("Empty_QRCode");
    }

    public void ReceiveWechatQRCodeError()
    {
        Show("Empty_QRCode", false);
        HiddenLoginWait();
    }

    public void ReceiveWechatError(string error)
    {
        if (!UnknownPhone.Any(error.Contains))
        {
            ReceiveNativeError(error);
            return;
        }
        Refuse("手机导入失败 请用微信登录后输入迁移码导入数据");
        OpenWechat();
    }

    public void ReceiveNativeError(string error)
    {
        LogToFile.Log(error);
        Refuse(error.Contains(NeedsNetwork) ? error + " 请打开4G网络重试" : error);
    }

    // ---- choice of sign-in methods

    public void HideWechatLogin(bool show) => Show("Button_Login", show);

    public void OpenWechat() => HideWechatLogin(true);

    /// <summary>Shows the sign-in with WeChat only on one channel of the test servers. All others use accounts.</summary>
    private void AddPlatforms()
    {
        var byWechat = !AppConst.IsShenHe && ClientSettings.Current.ServerID == 1 && AppConst.Channel == 3017;
        HideWechatLogin(byWechat);
        Show("Button_Login_Account", !byWechat);
    }

    private void SignIn(string log, Func<bool> start)
    {
        if (!LoginCheck()) return;
        LogToFile.Log(log);
        LoginWait(Patience, "正在登录…");
        _signsInElsewhere = start();
        // There is no such platform on a desktop, so no reply would come.
        if (!_signsInElsewhere) HiddenLoginWait();
    }

    // ---- remembered sign-in

    private void LoginAuthorized()
    {
        if (AppConst.Channel != 17 && Wechat.IsAuthorized(out var sex, out var unionid, out var nickname, out var headimgurl))
            WXLogin(sex, unionid, "", nickname, headimgurl);
    }

    private void WXLogin(byte sex, string unionid, string wechatunionid, string nickname, string headimgurl)
    {
        if (!IsAlive) return;
        Host.Current.Settings.Set("unionid", Wechat.Encryptor(unionid));
        if (AppConst.Channel is not (3010 or 3012 or 3019)) Wechat.Authorize(sex, unionid, nickname, headimgurl);
        WhenConnected(() =>
        {
            LoginWait(Patience, "正在登录…");
            Setting.m_loginType = LoginType.Load_WX;
            LogOn(ip => LogonRequests.OtherPlatform(new MsgWXLogin(15034, sex, unionid, wechatunionid, nickname, headimgurl, nickname, ip)));
        });
    }
}
