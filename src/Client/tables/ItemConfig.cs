namespace Client.Tables;

/// <summary>All items that have a description in the bag: first torpedoes, then skills.</summary>
public static class ItemConfig
{
    public static readonly OrderedDictionary<int, ItemData> ItemConfigs = new(
        BoomConfig.boomConfigs.Values.Concat<ItemData>(SkillConfig.skillConfigs.Values)
            .Select(item => KeyValuePair.Create(item.id, item)));
}
