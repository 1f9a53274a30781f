using Engine;

namespace Client.Ui;

/// <summary>A dialog that opens a web page in the browser, because the game's window can't show pages.</summary>
public sealed class WebPage : Component
{
    /// <summary>Number of characters that fit above the button.</summary>
    private const int MostShown = 100;

    internal const string NoBrowser = "无法打开浏览器，请检查系统的默认浏览器设置。";

    private string _address = "";

    public event Action? Closed;

    /// <summary>Shows the address. The browser opens only http and https.</summary>
    public void Open(string address)
    {
        _address = address;
        Object.FindBelow("Text_WebAddress")!.GetComponent<Text>()!.Value = TextLayout.Escape(Shown(address));
    }

    /// <summary>The address without its parameters, shortened to fit.</summary>
    private static string Shown(string address)
    {
        var page = address.Split('?')[0];
        return page.Length > MostShown ? page[..MostShown] + '…' : page;
    }

    /// <summary>Opens a page in the browser, or tells the player that it can't be started.</summary>
    public static void Browse(string address)
    {
        if (!Host.Current.OpenBrowser(address)) GlobalTip.Instance?.ShowErrorTip(NoBrowser);
    }

    public void OnClickOpen() => Browse(_address);

    public void OnClickClose()
    {
        Object.Destroy();
        Closed?.Invoke();
    }
}
