using Engine;

namespace Client.Games.GameWhacMole;

/// <summary>Creates counters that count up or down with time.</summary>
public static class CountTime
{
    private const string HostName = "【CountTimeObject】";

    private static CountTimeHolon? CountTimeObject;

    /// <summary>Creates a counter, or returns null if the time isn't positive.</summary>
    public static CountTimeModel? Count(float time, StoonUpdateLevel level) => checkTimeAvailable(time) ? new CountTimeModel(time, level) : null;

    public static bool checkTimeAvailable(float time) => time > 0;

    /// <summary>Component that runs the counters. It is destroyed with its scene, and created again for the next counter.</summary>
    internal static CountTimeHolon Runner =>
        CountTimeObject is { IsAlive: true } runner ? runner : CountTimeObject = new SceneObject(HostName).AddComponent<CountTimeHolon>();
}
