namespace Engine;

/// <summary>The game's clocks. Their values don't change during a frame.</summary>
public static class Time
{
    public const int TargetFrameRate = 60;

    /// <summary>Seconds since the start, slowed down or sped up by <see cref="Scale"/>.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds since the start, independent of the scale.</summary>
    public static double Real { get; private set; }

    /// <summary>Seconds of <see cref="Now"/> since the last frame.</summary>
    public static float Delta { get; private set; }

    public static float RealDelta { get; private set; }

    /// <summary>Seconds before this frame that were skipped because the machine slept or was too busy.</summary>
    public static double Missed { get; private set; }

    public static float Scale { get; set; } = 1;

    public static long Frame { get; private set; }

    internal static void Advance(double seconds, double missed)
    {
        Missed = missed;
        RealDelta = (float)seconds;
        Delta = (float)(seconds * Scale);
        Real += seconds;
        Now += seconds * Scale;
        Frame++;
    }

    internal static void Reset()
    {
        Now = Real = Missed = 0;
        Delta = RealDelta = 0;
        Scale = 1;
        Frame = 0;
    }
}
