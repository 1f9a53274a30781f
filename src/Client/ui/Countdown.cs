using Engine;

namespace Client.Ui;

/// <summary>
/// Counts down in seconds of game time, and reports the time left after each. Stops when its owner is destroyed, or less than the
/// smallest unit is left.
/// </summary>
internal sealed class Countdown(Component owner, Action<TimeSpan> report, bool reportsAtStart = true, TimeSpan? smallest = null)
{
    private static readonly TimeSpan Second = TimeSpan.FromSeconds(1);

    public TimeSpan Left { get; private set; }

    /// <summary>Starts a countdown. 0 ends it immediately; a negative number does nothing.</summary>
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
