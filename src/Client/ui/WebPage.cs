using Engine;

namespace Client.Ui;

/// <summary>A dialog that opens a web page in the browser, because the game's window can't show pages.</summary>
public sealed class WebPage : Component
{
    /// <summary>Number of characters that fit above the button.</summary>
    private const int MostShown = 100;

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

    public void OnClickOpen() => Host.Current.OpenBrowser(_address);

    public void OnClickClose()
    {
        Object.Destroy();
        Closed?.Invoke();
    }
}
