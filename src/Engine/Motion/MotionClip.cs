namespace Engine;

/// <summary>A named animation: keys of several parts, and words that are called out at moments of it.</summary>
public sealed class MotionClip
{
    internal MotionClip(string name, long length, List<MotionTrack> tracks, List<(long At, string Word)> events)
    {
        Name = name;
        // One that is only a pose still lasts a frame.
        Length = Math.Max(length, Tween.Microseconds(1.0 / Time.TargetFrameRate));
        Tracks = tracks;
        Events = events;
    }

    public string Name { get; }

    public double Seconds => Length / 1e6;

    // A list as itself: skeletons go through it in every frame, and an interface would make an enumerator each time.
    internal List<MotionTrack> Tracks { get; }

    internal long Length { get; }

    internal List<(long At, string Word)> Events { get; }
}
