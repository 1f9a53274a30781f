using Client.Boot;
using Client.Net;

namespace Client.Login;

/// <summary>A player's profile on WeChat. Errors are reported as texts for the player.</summary>
/// <param name="Picture">Address of the player's picture.</param>
public sealed record WechatUser(byte Sex, string UnionId, string Name, string Picture)
{
    /// <summary>Loads the profile that belongs to a sign-in code.</summary>
    public static void Find(string code, Action<WechatUser> then, Action<string> failed)
    {
        var settings = ClientSettings.Current;
        Ask(
            WebAnswer.Address("/sns/oauth2/access_token?appid={0}&secret={1}&code={2}&grant_type=authorization_code", settings.WechatAppId,
                settings.WechatAppSecret, code),
            answer => Find(answer.GetValueOrDefault("access_token", ""), answer.GetValueOrDefault("openid", ""), then, failed),
            error => failed("微信登陆失败1：\n" + error),
            failed);
    }

    public static void Find(string token, string openId, Action<WechatUser> then, Action<string> failed) => Ask(
        WebAnswer.Address("/sns/userinfo?access_token={0}&openid={1}", token, openId),
        answer =>
        {
            _ = byte.TryParse(answer.GetValueOrDefault("sex"), out var sex);
            // Without this check, all players without an id would share one account.
            if (answer.GetValueOrDefault("unionid", "") is not { Length: > 0 } id) failed("微信登陆失败");
            else then(new WechatUser(sex, id, answer.GetValueOrDefault("nickname", ""), answer.GetValueOrDefault("headimgurl", "")));
        },
        error => failed("微信登陆失败2：\n" + error),
        failed);

    /// <param name="lost">Called if there was no reply.</param>
    /// <param name="refused">Called if the reply was an error.</param>
    internal static void Ask(string path, Action<Dictionary<string, string>> then, Action<string> lost, Action<string> refused) =>
        HttpWeb.DownloadText(ClientSettings.Current.WechatAddress + path, reply =>
        {
            if (WebAnswer.Fields(reply) is { } answer && answer.GetValueOrDefault("errcode", "0") == "0") then(answer);
            else refused("微信登陆失败：\n" + reply);
        }, lost);
}
