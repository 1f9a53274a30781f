namespace Tour;

/// <summary>All moments of a tour that was played.</summary>
internal sealed class Film(string folder)
{
    /// <summary>What looks the same for this many seconds stands still.</summary>
    private const double Still = 0.6;

    public List<Moment> Moments { get; } = Seen.Read(folder);

    public Moment? At(string step) => Moments.Find(moment => moment.Step == step);

    /// <summary>Whether something was there a moment before, or is still there a moment later. Always true for dialogs, and for nothing.</summary>
    public bool Rests(Sight? sight, Moment moment) => sight?.Path.StartsWith("VariableDialog/", StringComparison.Ordinal) != false
        || Contains(Moments.FindLast(earlier => earlier.Time < moment.Time - Still), sight)
        || Contains(Moments.Find(later => later.Time > moment.Time + Still), sight);

    private static bool Contains(Moment? moment, Sight sight) =>
        moment?.Sights.Exists(other => other.Path == sight.Path && other.What == sight.What && Comparison.Distance(sight, other) < 3) == true;
}
