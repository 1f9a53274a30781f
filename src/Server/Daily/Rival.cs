namespace Server;

/// <summary>A simulated competitor, who stands in the rankings and plays at tables as a robot. His score for a day is always the same.</summary>
/// <param name="Skill">Factor on the average score.</param>
public sealed record Rival(int Index, string Name, int VIP, double Skill)
{
    private static readonly string[] Names =
    [
        "珊瑚守望者", "海角老周", "等风来", "蓝鲸船长", "一网打尽", "浪里白条", "小鱼儿", "海的女儿", "渔舟唱晚", "不捕不睡",
        "潮汐", "虾兵蟹将", "金枪小哥", "月下垂钓", "逐浪少年", "海星星", "钓晨光", "渔港阿勇", "云端鹿", "鱼你同行",
    ];

    private static readonly string[] Places = ["东海", "南湾", "北港", "西沙", "月牙湾", "珊瑚岛", "灯塔下的", "浪尖上的", "深蓝", "渔火"];
    private static readonly string[] Titles = ["船长", "渔夫", "小鲸", "老钓客", "少年", "水手"];

    public static readonly Rival[] All =
    [
        .. Names.Concat(from title in Titles from place in Places select place + title)
            .Select((name, i) => (Name: name, Luck: Chance(name, i)))
            .OrderBy(one => one.Luck)
            .Select((one, i) => new Rival(i, one.Name, Math.Max(1, 12 - (i / 6)), 4 * Math.Exp(-i / 14.0))),
    ];

    public uint UserID => (uint)(950_000 + Index);

    /// <summary>The rival's score for a day, in relation to the average.</summary>
    public double On(DateOnly day, Deed deed) => Skill * (0.4 + (1.2 * Chance(Name, (day.DayNumber * 31) + (int)deed)));

    /// <summary>What the rival owns on a day. It changes by a few percent from one day to the next.</summary>
    public long Has(Riches kind, DateOnly day) =>
        (long)(Usual(kind) * Skill * (0.4 + (1.2 * Chance(Name, (int)kind))) * (0.95 + (0.1 * Chance(Name, day.DayNumber))));

    /// <summary>What an average rival has.</summary>
    private static long Usual(Riches kind) => kind switch
    {
        Riches.Gold => 30_000_000,
        Riches.RedPackets => 900,
        _ => 160,
    };

    /// <summary>A number from 0 to 1 that is always the same for the same name and question, also after a restart.</summary>
    private static double Chance(string name, int question)
    {
        var hash = 2166136261u;
        foreach (var c in name) hash = (hash ^ c) * 16777619;
        hash = (hash ^ (uint)question) * 16777619;
        hash = (hash ^ (hash >> 15)) * 2246822519;
        return (hash ^ (hash >> 13)) / (double)uint.MaxValue;
    }
}
