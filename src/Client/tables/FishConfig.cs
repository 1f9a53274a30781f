/*
 * Resolves fish numbers to display names through a fixed table, with a generic word for numbers it
 * lacks.
 */
namespace Client.Tables;

/// <summary>Names of the fish that broadcasts mention by number.</summary>
public static class FishConfig
{
    /// <summary>
    /// The position in the joined sequence becomes the key, so the three appended names get 20, 21
    /// and 22.
    /// </summary>
    public static readonly Dictionary<int, FishElement> fishConfigs =
        Enumerable.Range(0, 20).Select(kind => Define.Fish3DNameForKind[kind])
            .Concat(["海神三叉戟", "死神萝莉", "海之女"])
            .Select((name, kind) => new FishElement(kind, name))
            .ToDictionary(fish => fish.m_nId);

    public static string NameOf(int kind) => fishConfigs.TryGetValue(kind, out var fish) ? fish.m_strName : "鱼";
}
