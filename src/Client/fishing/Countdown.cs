using System.Collections;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Counts down in seconds of the game, and tells what is left; it ends when less than its smallest part is left.</summary>
internal sealed class Countdown(Component owner, bool reportsAtStart, TimeSpan smallest, Action<TimeSpan> report)
{
    private static readonly TimeSpan Second = TimeSpan.FromSeconds(1);

    private Routine? _running;

    public TimeSpan Left { get; private set; }

    /// <summary>Nothing for less than 0; 0 stops it.</summary>
    public void Start(int seconds)
    {
        if (seconds < 0) return;
        Stop();
        if (seconds == 0)
        {
            report(TimeSpan.Zero);
            return;
        }
        Left = TimeSpan.FromSeconds(seconds);
        if (reportsAtStart) report(Left);
        _running = owner.StartRoutine(Steps());
    }

    public void Stop()
    {
        _running?.Stop();
        _running = null;
    }

    private IEnumerator Steps()
    {
        while (Left >= smallest)
        {
            yield return Wait.Seconds(1);
            Left -= Second;
            report(Left);
        }
    }
}
