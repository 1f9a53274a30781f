namespace Engine;

/// <summary>The clocks of the game, standing still within a frame.</summary>
public static class Time
{
    public const int TargetFrameRate = 60;

    /// <summary>Seconds since the start; follows <see cref="Scale"/>.</summary>
    public static double Now { get; private set; }

    /// <summary>Seconds since the start, whatever the scale.</summary>
    public static double Real { get; private set; }

    /// <summary>The frame's part of <see cref="Now"/>.</summary>
    public static float Delta { get; private set; }

    public static float RealDelta { get; private set; }

    /// <summary>Seconds that passed before this frame without being played, since the machine slept or was too busy.</summary>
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
