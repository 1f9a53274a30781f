namespace Client.Tables;

public static partial class Define
{
    private static readonly string[] Idle = ["daiji", "shuangpaodaiji", "sanpaodaiji"];
    private static readonly string[] Fire = ["fapao", "shuangpaofapao", "sanpaofapao"];
    private static readonly int[] Vip2DCannons = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 20, 21, 22, 23, 24];

    /// <summary>Text of a cannon's bonus, by kind of bonus.</summary>
    public static readonly Dictionary<int, string> CannonAddTypeInfo = new()
    {
        [0] = "",
        [1] = "金币加成{0}%",
        [2] = "积分加成{0}%",
        [3] = "金币和积分加成{0}%",
        [4] = "超级鱼概率加成{0}%",
        [5] = "功能鱼概率加成{0}%",
        [6] = "奖券概率加成{0}%",
        [7] = "所有鱼概率加成{0}%",
    };

    public static readonly Dictionary<int, int> CannonAddFireInfo = new() { [0] = 0, [3006] = 30, [3007] = 30, [3008] = 35 };

    public static readonly Dictionary<int, string> WangSkeldaFileName = new() { [3006] = "3004", [3007] = "3008", [3008] = "3009" };

    /// <summary>Bits of the special cannons whose shots don't count as bullets in flight.</summary>
    public static readonly long[] PositionCannons = [1, 2, 32, 64, 128, 2048];

    /// <summary>Ids of the special cannons by bit, in the order in which they are listed for players.</summary>
    public static readonly OrderedDictionary<long, int> SpecialGunValue = new()
    {
        [1] = 3001,
        [2] = 3002,
        [4] = 3006,
        [8] = 3007,
        [16] = 3008,
        [32] = 3004,
        [64] = 3005,
        [128] = 2001,
        [256] = 3009,
        [512] = 3010,
        [1024] = 3011,
        [2048] = 3003,
    };

    /// <summary>Contains two mappings: VIP level to VIP cannon, and special cannon to its bit.</summary>
    public static readonly Dictionary<int, long> SpecialGeti64GunType = new(
        Vip2DCannons.Select((id, level) => KeyValuePair.Create(level, (long)id))
            .Concat(SpecialGunValue.Select(gun => KeyValuePair.Create(gun.Value, gun.Key))));

    public static readonly Dictionary<int, int> CannonSkinForVIPLevel =
        Vip2DCannons.Index().ToDictionary(cannon => cannon.Index, cannon => cannon.Item);

    public static readonly Dictionary<int, int> CannonVIPLevelForSkin =
        Vip2DCannons.Index().ToDictionary(cannon => cannon.Item, cannon => cannon.Index);

    // Animations for one, two and three barrels, by cannon.
    public static readonly Dictionary<int, string[]> Cannon2DFireAnimName = Vip2DCannons.ToDictionary(id => id, _ => Fire);
    public static readonly Dictionary<int, string[]> Cannon2DIdleAnimName = Vip2DCannons.ToDictionary(id => id, _ => Idle);

    public static readonly Dictionary<int, string[]> CannonFireAnimName = new(
        Enumerable.Range(1000, 15).Select(id => KeyValuePair.Create<int, string[]>(id, ["fapao", "sanpaofapao"])))
    {
        [2001] = ["fapao", "sanpaofapao", "sanpaofapao"],
        [3001] = ["daiji", "sanpaodaiji", "sanpaodaiji"],
        [3002] = ["fapao", "fapao", "fapao"],
        [3003] = ["fapao", "fapao", "fapao"],
        [3004] = ["fapao", "fapao", "fapao"],
        [3005] = ["fapao", "fapao", "fapao"],
        [3006] = ["fapao", "fapao", "fapao"],
        [3007] = Fire,
        [3008] = Fire,
        [3009] = ["fapao", "fapao", "sanpaofapao"],
        [3010] = ["fapao", "fapao", "sanpaofapao"],
        [3011] = ["fapao", "fapao", "sanpaofapao"],
    };

    public static readonly Dictionary<int, string[]> CannonIdleAnimName = new(
        Enumerable.Range(1000, 15).Select(id => KeyValuePair.Create(id, Idle)))
    {
        [2001] = ["daiji", "sanpaodaiji", "sanpaodaiji"],
        [3001] = ["daiji", "sanpaodaiji", "sanpaodaiji"],
        [3002] = ["daiji", "daiji", "daiji"],
        [3003] = ["daiji", "daiji", "daiji"],
        [3004] = ["daiji", "daiji", "daiji"],
        [3005] = ["daiji", "daiji", "daiji"],
        [3006] = ["daiji", "daiji", "daiji"],
        [3007] = Idle,
        [3008] = Idle,
        [3009] = ["daiji", "daiji", "sanpaodaiji"],
        [3010] = ["daiji", "daiji", "sanpaodaiji"],
        [3011] = ["daiji", "daiji", "sanpaodaiji"],
    };

    public static readonly Dictionary<int, string[]> CannonWangAnimName = new()
    {
        [3006] = ["BY_TX_3004_wang1", "", ""],
        [3007] = ["BY_TX_3008_wang1", "BY_TX_3008_wang2", "BY_TX_3008_wang3"],
        [3008] = ["BY_TX_3009_wang1", "BY_TX_3009_wang2", "BY_TX_3009_wang3"],
    };

    /// <summary>Cannons whose net has its own animation.</summary>
    public static readonly int[] SpecialCannonsWangId = [3006, 3007, 3008];

    /// <summary>Ids of the wings by bit, in the order in which they are listed for players; 0 is no wing.</summary>
    public static readonly OrderedDictionary<long, int> WingValue = new()
    {
        [0] = 0, [1] = 8001, [2] = 8002, [4] = 8003, [8] = 8004, [16] = 8005, [32] = 8006,
    };

    public static readonly Dictionary<long, int> WingKey = WingValue.ToDictionary(wing => (long)wing.Value, wing => (int)wing.Key);

    public static readonly Dictionary<int, string> WingIdName = new()
    {
        [8001] = "天使圣翼", [8002] = "精灵轻羽", [8003] = "蝶梦灵羽", [8004] = "盛宴", [8005] = "蝴蝶梦境", [8006] = "梦幻机甲",
    };

    public static readonly Dictionary<int, string> WingIdleAnimName = WingIdName.Keys.ToDictionary(id => id, _ => "animation1");
    public static readonly Dictionary<int, string> WingEquipAnimName = WingIdName.Keys.ToDictionary(id => id, _ => "animation");

    /// <summary>Item ids of the glory runes, by bit.</summary>
    public static readonly Dictionary<long, int> GloryRunesValue = Enumerable.Range(0, 11).ToDictionary(n => 1L << n, n => 5001 + n);

    /// <summary>Id of a cannon (type 1), wing (2) or rune (3) by its bit; 0 if there is none.</summary>
    public static int EquipmentOf(int type, long bit) => type switch
    {
        1 => SpecialGunValue.GetValueOrDefault(bit),
        2 => WingValue.GetValueOrDefault(bit),
        3 => GloryRunesValue.GetValueOrDefault(bit),
        _ => 0,
    };

    public static readonly Dictionary<int, string> GloryRunesAddType = new() { [1] = "{0}%", [2] = "{0}倍", [3] = "{0}%", [4] = "{0}%" };

    public static readonly Dictionary<long, int> CannonPropertyId = [];
    public static readonly Dictionary<long, int> WingPropertyId = [];

    public static readonly Dictionary<int, string> VipCannonName = Names(0,
        "惊风之火", "红莲地狱", "青面獠牙", "金虹贯日", "冰霜之岩", "星火燎原", "紫光巨刃", "死神降临",
        "天使之怒", "龙啸九天", "天神下凡", "暗黑翼龙", "一飞冲天", "黯灭飞龙", "原子武士");

    public static readonly Dictionary<int, string> VipCannon3DName = Names(1,
        "普通炮台", "金牛座", "神射手", "寒冰之箭", "蓝火金刚", "圣光女神", "红宝石",
        "海底龙宫", "火焰凤凰", "招财金龙", "暗黑翼龙", "一飞冲天", "黯灭飞龙", "原子武士");

    /// <summary>The 2D cannon of a seat: the special one if its bit is known, otherwise that of the VIP level.</summary>
    public static int CannonId(long gunType, int vipLevel) =>
        SpecialGunValue.TryGetValue(gunType, out var special) ? special : CannonSkinForVIPLevel[Math.Clamp(vipLevel, 0, Max_VipLevel)];

    /// <summary>Whether a cannon has its own templates for bullets and nets. Cannons with ids below 1000 share them.</summary>
    public static bool HasOwnBullet(int cannon) => cannon >= 1000;

    /// <summary>Bundle that contains a cannon, its bullet and its net.</summary>
    public static string CannonBundle(int cannon) => HasOwnBullet(cannon) ? "fish3d_image2" : "fish_image2";

    /// <summary>Ids of the cannons or wings whose bits are set in a mask, in the table's order.</summary>
    public static IEnumerable<int> Owned(OrderedDictionary<long, int> table, long mask) =>
        from row in table where (row.Key & mask) != 0 select row.Value;

    public static string FireAnimation(int cannon, int barrels) =>
        Animation(Cannon2DFireAnimName.GetValueOrDefault(cannon) ?? CannonFireAnimName.GetValueOrDefault(cannon) ?? Fire, barrels);

    public static string IdleAnimation(int cannon, int barrels) =>
        Animation(Cannon2DIdleAnimName.GetValueOrDefault(cannon) ?? CannonIdleAnimName.GetValueOrDefault(cannon) ?? Idle, barrels);

    /// <summary>A cannon's bonus as text. Servers send the value in hundredths.</summary>
    public static string CannonBonus(int valueType, long value) =>
        string.Format(CannonAddTypeInfo.GetValueOrDefault(valueType, ""), value / 100f);

    /// <summary>A glory rune's value as text. Servers send percentages in hundredths.</summary>
    public static string RuneValue(int addType, long value) =>
        string.Format(GloryRunesAddType.GetValueOrDefault(addType, "{0}"), addType switch { 1 or 3 or 4 => value / 100f, 2 => value, _ => 0 });

    private static string Animation(string[] byBarrels, int barrels) => byBarrels[Math.Clamp(barrels, 1, byBarrels.Length) - 1];

    private static Dictionary<int, string> Names(int first, params string[] names) =>
        names.Index().ToDictionary(name => first + name.Index, name => name.Item);
}
