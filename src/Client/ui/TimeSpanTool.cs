using Engine;

namespace Client.Ui;

/// <summary>Counts seconds down on its object's text.</summary>
public sealed class TimeSpanTool : Component
{
    private Countdown? _countdown;

    /// <summary>Leaves the hours out.</summary>
    public bool openHours { get; set; }

    /// <summary>Takes the place of a countdown that runs.</summary>
    public void SetTimeData(int Seconds) => (_countdown ??= new(this, Show)).Start(Seconds);

    /// <summary>02:03:04, without the parts before the first that is not 0; nothing at the end.</summary>
    public static string GetFormatData(int hours, int minutes, int seconds) => (hours, minutes, seconds) switch
    {
        (> 0, _, _) => $"{hours:00}:{minutes:00}:{seconds:00}",
        (_, > 0, _) => $"{minutes:00}:{seconds:00}",
        (_, _, > 0) => $"{seconds:00}",
        _ => "",
    };

    private void Show(TimeSpan left) => GetComponent<Text>()!.Value = GetFormatData(openHours ? 0 : (int)left.TotalHours, left.Minutes, left.Seconds);
}
