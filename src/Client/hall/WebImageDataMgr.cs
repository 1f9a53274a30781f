using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Framework;
using Client.Net;
using Engine;

namespace Client.Hall;

/// <summary>
/// Pictures from the web, mainly players' heads, cached until the game ends. The addresses come from other players, so only http and https are
/// allowed. A picture that can't be loaded is replaced by the default head.
/// </summary>
public sealed class WebImageDataMgr : Singleton<WebImageDataMgr>
{
    private readonly Dictionary<string, Sprite> cacheSprite = new(256);

    /// <summary>Address of the head that each picture should show now.</summary>
    private readonly ConditionalWeakTable<Image, string> _wanted = [];

    /// <summary>Loads a picture. Calls back immediately if it is cached, and never for an empty address.</summary>
    public void RequestSprite(string? url, Action<Sprite> callback)
    {
        if (string.IsNullOrEmpty(url)) return;
        if (cacheSprite.TryGetValue(url, out var known))
        {
            callback(known);
            return;
        }
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || (address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warn("the address of a head picture is not a web address");
            Fail("");
            return;
        }
        Log.Info($"尝试下载图片 {address.GetLeftPart(UriPartial.Path)}");
        HttpWeb.DownloadTexture(url, texture => callback(cacheSprite[url] = Sprite.Whole(url, texture)), Fail);

        void Fail(string _) => callback(Bundles.Sprite("common_image2/defaultHeadImg"));
    }

    public void RequestHeadSp(string? userIcon, Action<Sprite> callback) => RequestSprite(userIcon, callback);

    /// <summary>Loads the head of a player from another platform, by the name that the picture has there.</summary>
    public void RequestHeadT2d(string userIcon, Action<Sprite> callback) =>
        RequestSprite(ClientSettings.Current.WXHeadAddress.Replace("{0}", Uri.EscapeDataString(userIcon)), callback);

    /// <summary>Shows a head, unless the picture has been destroyed or shows another player when it arrives.</summary>
    public void ShowHead(Image? image, string? userIcon)
    {
        if (image == null) return;
        image.OverrideSprite = null;
        var wanted = userIcon ?? "";
        _wanted.AddOrUpdate(image, wanted);
        RequestHeadSp(wanted, head =>
        {
            if (image.IsAlive && _wanted.TryGetValue(image, out var now) && now == wanted) image.OverrideSprite = head;
        });
    }
}
