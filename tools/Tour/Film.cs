namespace Tour;

/// <summary>All moments of a tour that was played.</summary>
internal sealed class Film(string folder)
{
    /// <summary>What looks the same for this many seconds stands still.</summary>
    private const double Still = 0.6;

    /// <summary>Seconds by which a dialog may open earlier or later when the game takes another course.</summary>
    private const double Soon = 2.5;

    public List<Moment> Moments { get; } = Seen.Read(folder);

    public Moment? At(string step) => Moments.Find(moment => moment.Step == step);

    /// <summary>Whether something was there a moment before, or is still there a moment later, exactly the same. Always true for nothing.</summary>
    public bool Rests(Sight? sight, Moment moment) => sight == null
        || Moments.FindLast(earlier => earlier.Time < moment.Time - Still)?.Sights.Contains(sight) == true
        || Moments.Find(later => later.Time > moment.Time + Still)?.Sights.Contains(sight) == true;

    /// <summary>Whether an object shows the same a little earlier or later.</summary>
    public bool HasNear(Sight sight, Moment moment) =>
        Moments.Exists(other => Math.Abs(other.Time - moment.Time) < Soon && other.Sights.Exists(there => (there.Path, there.What) == (sight.Path, sight.What)));
}
