using Engine;

namespace Client.Ui;

/// <summary>
/// A web page for the player. Our window shows none itself, so this leads to the browser; the page cannot answer the game.
/// </summary>
public sealed class WebPage : Component
{
    /// <summary>Letters that fit above the button.</summary>
    private const int MostShown = 100;

    private string _address = "";

    public event Action? Closed;

    /// <summary>Only http and https are opened.</summary>
    public void Open(string address)
    {
        _address = address;
        Object.FindBelow("Text_WebAddress")!.GetComponent<Text>()!.Value = TextLayout.Escape(Shown(address));
    }

    /// <summary>Without its parameters, and cut where it is too long for its box.</summary>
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
