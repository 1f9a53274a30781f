using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Framework;
using Client.Net;
using Engine;

namespace Client.Hall;

/// <summary>
/// Pictures from the web, above all the heads of players, kept for the whole run. Their addresses come from other players:
/// only web addresses are fetched, and what cannot be had shows as the default head.
/// </summary>
public sealed class WebImageDataMgr : Singleton<WebImageDataMgr>
{
    private readonly Dictionary<string, Sprite> cacheSprite = new(256);

    /// <summary>Whose head each picture is to show by now.</summary>
    private readonly ConditionalWeakTable<Image, string> _wanted = [];

    /// <summary>Calls back at once for a known picture, and never for an empty address.</summary>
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
            Log.Warn("a head picture has no web address");
            Fail("");
            return;
        }
        Log.Info($"尝试下载图片 {address.GetLeftPart(UriPartial.Path)}");
        HttpWeb.DownloadTexture(url, texture => callback(cacheSprite[url] = Sprite.Whole(url, texture)), Fail);

        void Fail(string _) => callback(Bundles.Sprite("common_image2/defaultHeadImg"));
    }

    public void RequestHeadSp(string? userIcon, Action<Sprite> callback) => RequestSprite(userIcon, callback);

    /// <summary>The head of a player who came from another platform, by the name of the picture there.</summary>
    public void RequestHeadT2d(string userIcon, Action<Sprite> callback) =>
        RequestSprite(ClientSettings.Current.WXHeadAddress.Replace("{0}", Uri.EscapeDataString(userIcon)), callback);

    /// <summary>Puts a head into a picture, unless the picture is gone by then or shows somebody else.</summary>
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
