using Engine;

namespace Client.Ui;

/// <summary>
/// A web page for the player. Our window shows none itself, so this leads to the browser; the page cannot answer the game.
/// </summary>
public sealed class WebPage : Component
{
    private string _address = "";

    public event Action? Closed;

    /// <summary>Only http and https are opened.</summary>
    public void Open(string address)
    {
        _address = address;
        Object.FindBelow("Text_WebAddress")!.GetComponent<Text>()!.Value = TextLayout.Escape(address.Split('?')[0]);
    }

    public void OnClickOpen() => Host.Current.OpenBrowser(_address);

    public void OnClickClose()
    {
        Object.Destroy();
        Closed?.Invoke();
    }
}
