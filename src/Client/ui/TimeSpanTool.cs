using Engine;

namespace Client.Ui;

/// <summary>Shows a countdown in the text of its object.</summary>
public sealed class TimeSpanTool : Component
{
    private Countdown? _countdown;

    /// <summary>Whether hours are left out.</summary>
    public bool openHours { get; set; }

    /// <summary>Starts a countdown, replacing a running one.</summary>
    public void SetTimeData(int Seconds) => (_countdown ??= new(this, Show)).Start(Seconds);

    /// <summary>Formats a time as "02:03:04". Leading parts that are 0 are left out; the text is empty at 0.</summary>
    public static string GetFormatData(int hours, int minutes, int seconds) => (hours, minutes, seconds) switch
    {
        (> 0, _, _) => $"{hours:00}:{minutes:00}:{seconds:00}",
        (_, > 0, _) => $"{minutes:00}:{seconds:00}",
        (_, _, > 0) => $"{seconds:00}",
        _ => "",
    };

    private void Show(TimeSpan left) => GetComponent<Text>()!.Value = GetFormatData(openHours ? 0 : (int)left.TotalHours, left.Minutes, left.Seconds);
}
