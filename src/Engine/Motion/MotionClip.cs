namespace Engine;

/// <summary>A named animation: keyframes for several parts, and events at certain times.</summary>
public sealed class MotionClip
{
    internal MotionClip(string name, long length, List<MotionTrack> tracks, List<(long At, string Word)> events)
    {
        Name = name;
        // An animation without keyframes after 0 still lasts one frame.
        Length = Math.Max(length, Tween.Microseconds(1.0 / Time.TargetFrameRate));
        Tracks = tracks;
        Events = events;
    }

    public string Name { get; }

    public double Seconds => Length / 1e6;

    // A List instead of an interface, whose enumerator would be allocated in each frame.
    internal List<MotionTrack> Tracks { get; }

    internal long Length { get; }

    internal List<(long At, string Word)> Events { get; }
}
