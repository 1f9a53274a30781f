namespace Client.Tables;

/// <summary>Every item that the bag can describe: the torpedoes, then the skills.</summary>
public static class ItemConfig
{
    public static readonly OrderedDictionary<int, ItemData> ItemConfigs = new(
        BoomConfig.boomConfigs.Values.Concat<ItemData>(SkillConfig.skillConfigs.Values)
            .Select(item => KeyValuePair.Create(item.id, item)));
}
