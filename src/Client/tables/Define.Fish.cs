/*
 * Holds the data of fish by kind: frame counts of their sprites, sizes of tides, names, and times
 * for bosses. The kind is an array index in some tables and a dictionary key in others, and the
 * ranges differ: DeadFish ends at kind 22 and ActiveFish at 75, while names go up to 93. A kind
 * must therefore be checked against the length of the array it indexes. FishName serves the name
 * dictionaries: the caller chooses the table, and a kind that is missing from it gives the general
 * word instead of an exception.
 */
namespace Client.Tables;

public static partial class Define
{
    /// <summary>Number of swimming frames by kind; 0 if there are none. The sprites are "fish{kind + 1}_1" and so on.</summary>
    public static readonly int[] ActiveFish =
    [
        12, 8, 6, 6, 6, 9, 16, 8, 8, 8,
        6, 12, 10, 12, 10, 11, 10, 10, 12, 11,
        10, 13, 10, 10, 0, 8, 6, 0, 6, 0,
        0, 6, 13, 10, 6, 10, 10, 12, 0, 12,
        9, 10, 1, 1, 1, 4, 2, 0, 16, 8,
        8, 8, 8, 8, 6, 5, 0, 0, 12, 10,
        10, 10, 10, 10, 10, 10, 10, 8, 10, 0,
        1, 12, 8, 12, 15, 7,
    ];

    /// <summary>Number of swimming frames by kind, in boss rooms.</summary>
    public static readonly int[] ActiveBSFish =
    [
        5, 5, 6, 4, 6, 6, 6, 6, 6, 6,
        6, 6, 6, 6, 6, 0, 0, 0, 0, 0,
        0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
        0, 0, 0, 0, 1, 1, 1, 1, 0, 1,
        0, 0, 0, 0, 0, 0, 11, 0, 0, 0,
        0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
        0, 0, 0, 0, 0, 0, 0, 0, 0, 0,
        0, 0, 0, 0, 0, 0,
    ];

    /// <summary>Number of frames of the death animation, by kind.</summary>
    public static readonly int[] DeadFish =
    [
        16, 14, 17, 21, 21, 21, 21, 19, 21, 21,
        26, 22, 32, 25, 18, 18, 21, 18, 13, 13,
        13, 0, 0,
    ];

    // Number of fish in a tide of each kind.
    public const int SceneKind1FishNum = 210;
    /// <summary>
    /// Like the other counts here, this is a constant that the compiler copies into the code that
    /// uses it, so other assemblies must be rebuilt after a change.
    /// </summary>
    public const int SceneKind3FishNum = 240;
    public const int SceneKind4FishNum = 300;
    public const int SceneKind6FishNum = 63;
    public const int SceneKind7FishNum = 232;
    public const int SceneKind8FishNum = 294;
    /// <summary>
    /// Equal to the count for kind 4 but independent of it, so changing one leaves the other as it
    /// is.
    /// </summary>
    public const int SceneKind9FishNum = 300;

    /// <summary>Kinds of fish that are shown as skeletons in boss rooms.</summary>
    public static readonly HashSet<int> BossFishList = [34, 35, 36, 37, 39];

    /// <summary>Names of the bosses' death animations in boss rooms. Kind 37 uses those of kind 34.</summary>
    public static readonly Dictionary<int, string[]> BossSceneBossFishDeadAnim = new()
    {
        [34] = ["special", "chong"],
        [35] = ["leave"],
        [36] = ["leave"],
        [37] = [],
        [39] = ["special1", "special", "special2"],
    };

    /// <summary>
    /// Has the same five kinds as BossFishList. The names are repeated in BossScenFishNameForKind,
    /// so a renamed boss has to be changed in both.
    /// </summary>
    public static readonly Dictionary<int, string> BossSceneBossFishNameForKind = new()
    {
        [34] = "玉石八戒", [35] = "牛魔王", [36] = "白骨精", [37] = "天蓬元帅", [39] = "齐天大圣",
    };

    /// <summary>
    /// The same kinds as in the table above, with the names that Fish2DNameForKind also gives them.
    /// Kind 35, for example, is "聚宝龙龟" here but "牛魔王" in a boss room.
    /// </summary>
    public static readonly Dictionary<int, string> NormallSceneBossFishNameForKind = new()
    {
        [34] = "章鱼", [35] = "聚宝龙龟", [36] = "鲲", [37] = "熔岩飞龙", [39] = "海王",
    };

    /// <summary>
    /// The kinds 15 to 33, 38 and 40 to 75 have no entry, so FishName returns "鱼" for them. The
    /// kinds 0 to 14 are the ordinary fish that have several frames in ActiveBSFish.
    /// </summary>
    public static readonly Dictionary<int, string> BossScenFishNameForKind = new()
    {
        [0] = "蓝蜘蛛", [1] = "红蜘蛛", [2] = "豹精", [3] = "虎精", [4] = "银角大王",
        [5] = "抗棒大仙", [6] = "犬精", [7] = "龙虾精", [8] = "蜥蜴魔", [9] = "狼精",
        [10] = "仙女", [11] = "道士", [12] = "红魔怪", [13] = "托塔天王", [14] = "哪吒",
        [34] = "玉石八戒", [35] = "牛魔王", [36] = "白骨精", [37] = "天蓬元帅", [39] = "齐天大圣",
        [76] = "欢乐小丑", [77] = "妲己", [78] = "埃及法老", [79] = "貂蝉", [80] = "财神",
        [81] = "血域魔僧", [82] = "羊力大仙",
    };

    /// <summary>
    /// Covers the kinds 0 to 85 without a gap. Several kinds share a name, such as 42 to 44 and 59
    /// to 65, so a name can't be turned back into a kind.
    /// </summary>
    public static readonly Dictionary<int, string> Fish2DNameForKind = new()
    {
        [0] = "小红鱼", [1] = "小黄鱼", [2] = "小蓝鱼", [3] = "小花鱼", [4] = "小丑鱼",
        [5] = "小眼泡", [6] = "胖头鱼", [7] = "小蝶鱼", [8] = "孔雀鱼", [9] = "飞鲤",
        [10] = "裙摆鱼", [11] = "蓝剑鱼", [12] = "海龟", [13] = "水母", [14] = "灯笼鱼",
        [15] = "乌贼", [16] = "蓝刺鱼", [17] = "蝙蝠鱼", [18] = "蜥蜴鱼", [19] = "虎鲸",
        [20] = "蓝鲸", [21] = "银龙", [22] = "金玲珑鱼", [23] = "金锤头鲨", [24] = "蝙蝠转盘鱼",
        [25] = "金蝙蝠鱼", [26] = "金虎鲨", [27] = "灯笼转盘鱼", [28] = "龙鲨", [29] = "银鲨转盘鱼",
        [30] = "虎鲸转盘鱼", [31] = "金钱龟", [32] = "金水母", [33] = "金枪鱼", [34] = "章鱼",
        [35] = "聚宝龙龟", [36] = "鲲", [37] = "熔岩飞龙", [38] = "同类炸弹", [39] = "海王",
        [40] = "深海炸弹", [41] = "深海电鳗", [42] = "话费", [43] = "话费", [44] = "话费",
        [45] = "导弹鱼", [46] = "摇钱树", [47] = "一网打尽", [48] = "神秘宝藏", [49] = "小食人鱼",
        [50] = "黄金食人鱼", [51] = "食人鱼王", [52] = "烈焰飞龙", [53] = "烈焰凤凰", [54] = "人鱼女皇",
        [55] = "远古巨鲲", [56] = "变异鲲", [57] = "堕落天使", [58] = "糖果炸弹鱼", [59] = "奖券",
        [60] = "奖券", [61] = "奖券", [62] = "奖券", [63] = "奖券", [64] = "奖券",
        [65] = "奖券", [66] = "随机鱼", [67] = "膨胀鱼", [68] = "夜行侠鱼", [69] = "骰子鱼",
        [70] = "海底狂欢", [71] = "黑桃", [72] = "红桃", [73] = "草花", [74] = "方块",
        [75] = "皇冠", [76] = "欢乐小丑", [77] = "妲已", [78] = "埃及法老", [79] = "貂蝉",
        [80] = "财神", [81] = "雪域魔僧", [82] = "羊力大仙", [83] = "海神鱼", [84] = "海神鱼",
        [85] = "海神鱼",
    };

    /// <summary>
    /// The same number can mean another fish than in the 2D table: kind 84 is "财神" here and "海神鱼"
    /// there. Passing the wrong table to FishName gives a wrong name without any error. There are
    /// gaps, for example from 32 to 50.
    /// </summary>
    public static readonly Dictionary<int, string> Fish3DNameForKind = new()
    {
        [0] = "红鲷鱼", [1] = "蓝鲷鱼", [2] = "珊瑚鱼", [3] = "海螺鱼", [4] = "魔鬼鱼",
        [5] = "大嘴鱼", [6] = "小黄鱼", [7] = "翻车鱼", [8] = "娃娃鱼", [9] = "大马哈鱼",
        [10] = "孔雀鱼", [11] = "小海龟", [12] = "刺鱼", [13] = "鲶鱼", [14] = "蓝旗鱼",
        [15] = "龙旗鱼", [16] = "剑鱼", [17] = "蝙蝠鱼", [18] = "锤头鲨", [19] = "鲸鱼",
        [20] = "小丑鱼", [21] = "深海龙王", [22] = "黄金锤头鲨", [23] = "幽灵巨鲸", [24] = "深渊黑龙",
        [25] = "海王蝎", [26] = "海豚", [27] = "角鲸", [28] = "海鳄", [29] = "虎鲨",
        [30] = "人鱼", [31] = "白龙", [51] = "爆金鱼", [59] = "奖券", [60] = "奖券",
        [61] = "奖券", [62] = "奖券", [63] = "奖券", [64] = "奖券", [65] = "奖券",
        [66] = "随机鱼", [69] = "骰子鱼", [70] = "转盘鱼", [84] = "财神", [85] = "龙龟",
        [86] = "螃蟹", [87] = "麒麟", [88] = "琴女", [89] = "嫦娥", [90] = "九尾狐",
        [91] = "铁扇公主", [92] = "牛魔王", [93] = "孙悟空",
    };

    /// <summary>Kinds of fish whose payouts are shown in the fish book.</summary>
    public static readonly int[] ContrlFishMultipleList = [.. Enumerable.Range(1, 38), 40, 51, 52, 54, 55, 56];

    /// <summary>
    /// Has entries only for 76 to 80. The kinds 81 and 82 have names but no time here, so reading
    /// them through the indexer would throw.
    /// </summary>
    public static readonly Dictionary<int, float> SeaBossTimelineJoinTime = new() { [76] = 10.2f, [77] = 16.1f, [78] = 10, [79] = 5.2f, [80] = 7.32f };
    /// <summary>
    /// Its keys, 40 to 44, don't overlap those of the table above, so one key can't be used to look
    /// up both times.
    /// </summary>
    public static readonly Dictionary<int, float> m_bossEffectTime = new() { [40] = 3.8f, [41] = 4.5f, [42] = 3.7f, [43] = 5.8f, [44] = 5.4f };

    /// <summary>Name of a kind of fish, or "鱼" if the table has none.</summary>
    public static string FishName(Dictionary<int, string> names, int kind) => names.GetValueOrDefault(kind, "鱼");
}
