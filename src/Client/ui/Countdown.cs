using Engine;

namespace Client.Ui;

/// <summary>Counts down in seconds of the game, and tells what is left; it ends with its owner, or when less than its smallest part is left.</summary>
internal sealed class Countdown(Component owner, Action<TimeSpan> report, bool reportsAtStart = true, TimeSpan? smallest = null)
{
    private static readonly TimeSpan Second = TimeSpan.FromSeconds(1);

    public TimeSpan Left { get; private set; }

    /// <summary>Nothing for less than 0; 0 ends it at once.</summary>
    public void Start(int seconds)
    {
        if (seconds < 0) return;
        Stop();
        Left = TimeSpan.FromSeconds(seconds);
        if (reportsAtStart || seconds == 0) report(Left);
        if (!IsOver) Tween.Every(1, Step, realTime: false, owner, id: this);
    }

    public void Stop() => Tween.Kill(this);

    private bool IsOver => Left < (smallest ?? Second);

    private void Step()
    {
        Left -= Second;
        if (IsOver) Stop();
        report(Left);
    }
}
