/*
 * Holds the names and descriptions of the torpedoes with ids 100 to 104, for lookup by id or
 * listing in order.
 */
namespace Client.Tables;

/// <summary>The torpedoes, by property id, from the weakest to the strongest.</summary>
public static class BoomConfig
{
    /// <summary>
    /// Each key repeats its entry's id; keep both equal.
    /// </summary>
    public static readonly OrderedDictionary<int, BoomData> boomConfigs = new()
    {
        [100] = new(100, "青铜鱼雷", "可在红包和金币房间使用。可赠送他人，使用后，可获得少量金币！"),
        [101] = new(101, "白银鱼雷", "可在红包和金币房间使用。可赠送他人，使用后，可获得较少金币！"),
        [102] = new(102, "黄金鱼雷", "可在红包和金币房间使用。可赠送他人，使用后，可获得较多金币！"),
        [103] = new(103, "白金鱼雷", "可在红包和金币房间使用。可赠送他人，使用后，可获得大量金币！"),
        [104] = new(104, "核子鱼雷", "可在红包和金币房间使用。可赠送他人，使用后，可获得海量金币！"),
    };

    public static bool IsBoom(int id) => boomConfigs.ContainsKey(id);
}
