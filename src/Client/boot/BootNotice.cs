using Engine;

namespace Client.Boot;

/// <summary>A message and a retry button on the first screen, for the time before other dialogs are loaded.</summary>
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
