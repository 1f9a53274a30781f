/*
 * Exposes the 2D torpedo table itself, not a copy.
 */
namespace Client.Tables.Fish3D;

public static class BoomConfig
{
    public static readonly OrderedDictionary<int, BoomData> boomConfigs = Tables.BoomConfig.boomConfigs;
}
