namespace Client.Tables;

/// <summary>The skills that players keep in the bag, by property id.</summary>
public static class SkillConfig
{
    public static readonly OrderedDictionary<int, SkillData> skillConfigs = new()
    {
        [110] = new(110, "冰冻效果", "使用后停止当前屏幕中的鱼移动和动作，停止时间10-20秒！"),
        [111] = new(111, "召唤效果", "使用后随机召唤一条大鱼！"),
    };

    public static bool IsSkill(int id) => skillConfigs.ContainsKey(id);
}
