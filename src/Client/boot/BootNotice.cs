using Engine;

namespace Client.Boot;

/// <summary>A line on the first screen, before there is anything else to tell the player with, and a button to try again.</summary>
public sealed class BootNotice : Component
{
    private Action? _retry;

    public Text Line { get; set; } = null!;

    public Button Retry { get; set; } = null!;

    public void Show(string text, Action? retry = null)
    {
        SetActive(true);
        Line.Value = text;
        _retry = retry;
        Retry.SetActive(retry != null);
    }

    public void Hide() => SetActive(false);

    public void OnClickRetry()
    {
        Hide();
        _retry?.Invoke();
    }
}
