using Engine;

namespace Client.Games.GameWhacMole;

/// <summary>Makes counts that tick, up or down, and the object that runs them.</summary>
public static class CountTime
{
    private const string HostName = "【CountTimeObject】";

    private static CountTimeHolon? CountTimeObject;

    /// <summary>Nothing for a time of 0 or less.</summary>
    public static CountTimeModel? Count(float time, StoonUpdateLevel level) => checkTimeAvailable(time) ? new CountTimeModel(time, level) : null;

    public static bool checkTimeAvailable(float time) => time > 0;

    /// <summary>The object goes with its scene; the next count makes another.</summary>
    internal static CountTimeHolon Runner =>
        CountTimeObject is { IsAlive: true } runner ? runner : CountTimeObject = new SceneObject(HostName).AddComponent<CountTimeHolon>();
}
