/*
 * Holds shop prices and the names, descriptions and purchase rules of goods. GoodsName and
 * GoodsTip first look in Ores, whose ids lie beyond the arrays, and then let Row turn the goods id
 * into an index. The Property arrays differ in length, from 46 names to 55 VIP limits, so an id
 * that is valid in one may be out of range in another.
 */
namespace Client.Tables;

// These tables are indexed by goods id - 1. Bags use other ids, see <c>Goods</c>.
public static partial class Define
{
    public static readonly int[] ShopItemPrice = [6, 20, 50, 100, 200, 500];
    public static readonly int[] ShopItemPrice_3 = [6, 30, 98, 198, 328, 648];
    public static readonly int[] RedPacketMoney = [2, 5, 20, 50];
    /// <summary>
    /// The indexes 0 to 4 give 0 and 5 to 10 give 1; any other index throws.
    /// </summary>
    public static readonly int[] REDPACKET_SEND_MAX = [0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1];

    /// <summary>
    /// NutPropertyId is built from these keys, so a nut added here gets its item id as well: key 3
    /// becomes 20003. This table must stay above that one to be initialized first.
    /// </summary>
    public static readonly Dictionary<byte, string> NutPropertyName = new()
    {
        [1] = "核桃", [2] = "腰果", [3] = "巴旦木", [4] = "瓜子", [5] = "花生", [6] = "芝麻", [7] = "面粉",
    };

    /// <summary>Item ids of the nuts in the bag.</summary>
    public static readonly Dictionary<byte, int> NutPropertyId = NutPropertyName.Keys.ToDictionary(nut => nut, nut => 20000 + nut);

    /// <summary>
    /// The position is the id, so new names belong at the end; inserting one would shift all that
    /// follow. Names aren't unique: "召唤卡" stands for both 10 and 27.
    /// </summary>
    public static readonly string[] PropertyName =
    [
        "金币", "钻石", "奖卷", "青铜导弹", "白银导弹", "黄金导弹",
        "紫金导弹", "核导弹", "冰冻卡", "召唤卡", "锁定卡", "狂暴卡",
        "超级鱼卡", "屠龙刀", "幸运币", "锅铲", "银币", "矿镐",
        "活跃值", "月饼", "彩旗", "糖果炸弹", "金箍棒", "锤子",
        "扭蛋", "转盘券", "召唤卡", "龙珠额度", "星币", "爆竹",
        "海兽额度", "粽叶", "糯米", "草绳", "夺宝券", "鱼饵",
        "弹珠", "改名卡", "恭", "喜", "发", "财",
        "玫瑰花", "许愿卡", "分裂卡", "海神召唤",
    ];

    /// <summary>
    /// Empty rows keep later texts in place: the tip for id 46 must remain the 46th entry to match
    /// its name.
    /// </summary>
    public static readonly string[] PropertyTip =
    [
        "",
        "",
        "",
        "青铜导弹来袭，秒杀奖金鱼，最高可获得100万金币（获取方式：购买或活动奖励）",
        "白银导弹来袭，秒杀奖金鱼，最高可获得150万金币（获取方式：寻宝或活动奖励）",
        "黄金导弹来袭，秒杀奖金鱼，最高可获得250万金币（获取方式：寻宝、捕获食人鱼或活动奖励）",
        "紫金导弹来袭，秒杀奖金鱼，最高可获得500万金币（获取方式：寻宝、捕获食人鱼或活动奖励）",
        "核导弹来袭，秒杀奖金鱼，最高可获得1000万金币（获取方式：寻宝、捕获食人鱼或活动奖励）",
        "鱼要跑？快使用全屏冰冻将它捕获！",
        "立马召唤一条大鱼，再也不用担心没有鱼捕了！",
        "锁定目标，提升捕获概率，轻松赚取金币！",
        "狂暴技能持续时间内，消耗双倍金币提高双倍捕获概率",
        "立马召唤一条超级鱼",
        "屠龙宝刀，所向披靡！",
        "Luck！Luck！获取更多幸运！",
        "翻滚吧，牛宝宝",
        "富甲天下",
        "开搞！开搞！",
        "今天很活跃哦！",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "",
        "可用于召唤海神鱼",
        "",
        "",
        "",
        "",
        "",
    ];

    /// <summary>Names and descriptions of the ores. Unlike other goods, they have the same ids in the bag.</summary>
    public static readonly Dictionary<int, (string Name, string Tip)> Ores = new()
    {
        [120] = ("铜矿石", "深海挖矿所得，可出售换取金币，也可用于熔炼大奖"),
        [121] = ("蓝晶矿石", "深海挖矿所得的稀有矿石，可出售换取金币，也可用于熔炼大奖"),
        [122] = ("紫晶矿石", "深海挖矿所得的珍贵矿石，可出售换取金币，也可用于熔炼大奖"),
    };

    /// <summary>Price of one item, in diamonds.</summary>
    public static readonly int[] PropertyPrice =
    [
        0, 0, 0, 10, 10, 10, 10, 10, 5, 2,
        2, 20, 50, 1, 1, 1, 1, 1, 1, 1,
        1, 1, 1, 1, 1, 1, 1, 1, 1, 1,
        1, 1, 1, 1, 1, 1, 1, 1, 1, 1,
        1, 1, 1, 1, 20, 1, 1, 1, 1, 1,
        1, 1, 1,
    ];

    /// <summary>Lowest VIP level that can buy the item.</summary>
    public static readonly int[] PropertyLimited =
    [
        0, 0, 0, 5, 5, 5, 5, 5, 2, 2,
        2, 3, 5, 1, 1, 1, 1, 1, 1, 1,
        1, 1, 1, 1, 1, 1, 1, 1, 1, 1,
        1, 1, 1, 1, 1, 1, 1, 1, 1, 1,
        1, 1, 1, 1, 1, 1, 1, 1, 1, 1,
        1, 1, 1, 1, 1,
    ];

    /// <summary>Number of items in one purchase.</summary>
    public static readonly int[] PropertyMinPayNumber =
    [
        0, 0, 0, 1, 1, 1, 1, 1, 40, 100,
        100, 10, 4, 1, 1, 1, 1, 1, 1, 1,
        1, 1, 1, 1, 1, 1, 1, 1, 1, 1,
        1, 1, 1, 1, 1, 1, 1, 1, 1, 1,
        1, 1, 1, 1, 1, 1, 1, 1, 1, 1,
        1, 1,
    ];

    /// <summary>Name of goods, or "道具" if the id is unknown.</summary>
    public static string GoodsName(int goods) => Ores.TryGetValue(goods, out var ore) ? ore.Name : Row(PropertyName, goods, "道具");

    /// <summary>
    /// An empty result can mean either goods without a description or an unknown id.
    /// </summary>
    public static string GoodsTip(int goods) => Ores.TryGetValue(goods, out var ore) ? ore.Tip : Row(PropertyTip, goods, "");

    /// <summary>
    /// Ids start at 1, so 4 reads table[3], "青铜导弹" in PropertyName. Zero, negative ids and ids past
    /// the end give the fallback. The check uses the length of the table passed in: 47 is unknown
    /// to PropertyName but still has a row in PropertyTip.
    /// </summary>
    private static T Row<T>(T[] table, int goods, T unknown) =>
        goods > 0 && goods <= table.Length ? table[goods - 1] : unknown;
}
