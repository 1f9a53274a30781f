/*
 * Lists the cannons with their texts, animation names, shot behaviour and switches, and finds them
 * by id. Table builds the dictionary once, when the class is initialized, and keeps the order of
 * the list. Of answers an unknown id with the entry whose key is 0, so that entry must stay in the
 * list.
 */
namespace Client.Tables;

/// <summary>Cannons of the hall and the 2D game: first the VIP cannons, then the special ones.</summary>
public static class ConnonConfig
{
    /// <summary>
    /// Ids are neither positions nor always noble levels: up to 9 the description names the same
    /// level as the id, but id 20 stands at position 10 and belongs to level 10, and id 24 to level
    /// 14. Arguments left out take the defaults of ConnonData. Cannon 3002, for example, turns off
    /// enable瞄准 and enable散射 but leaves enable狂暴 and enable多管 at their defaults.
    /// </summary>
    public static readonly OrderedDictionary<int, ConnonData> configs = Table(
    [
        new(0, "惊风之火", "", "animation", "animation2"),
        new(1, "红莲地狱", "", "animation", "animation2"),
        new(2, "青面獠牙", "升级到贵族2获得", "animation", "animation2"),
        new(3, "金虹贯日", "升级到贵族3获得", "animation", "animation2"),
        new(4, "冰霜之岩", "升级到贵族4获得", "animation", "animation2"),
        new(5, "星火燎原", "升级到贵族5获得", "animation", "animation2"),
        new(6, "紫光巨刃", "升级到贵族6获得", "animation", "animation2"),
        new(7, "死神降临", "升级到贵族7获得", "animation", "animation2"),
        new(8, "天使之怒", "升级到贵族8获得", "animation", "animation2"),
        new(9, "龙啸九天", "升级到贵族9获得", "animation", "animation2"),
        new(20, "天神下凡", "升级到贵族10获得", "sanpaodaiji", "sanpaofapao"),
        new(21, "暗黑翼龙", "升级到贵族11获得", "sanpaodaiji", "sanpaofapao"),
        new(22, "一飞冲天", "升级到贵族12获得", "sanpaodaiji", "sanpaofapao"),
        new(23, "黯灭飞龙", "升级到贵族13获得", "sanpaodaiji", "sanpaofapao"),
        new(24, "原子武士", "升级到贵族14获得", "sanpaodaiji", "sanpaofapao"),
        new(2001, "致命打击", "战术目镜启动 破除防御", "sanpaodaiji", "sanpaofapao", behaviourTpye: ConnonBulletBehaviourType.Through, enable瞄准: false, enable狂暴: false,
            enable多管: false, enable散射: false),
        new(3001, "光棱战机", "钻机 冲破天际", "sanpaodaiji", "sanpaofapao", bulletTpye: ConnonBulletAvatarType.Laser, behaviourTpye: ConnonBulletBehaviourType.Laser,
            enable瞄准: false, enable狂暴: false, enable多管: false, enable散射: false),
        new(3002, "灵魂猎手", "让我们开始猎杀吧", "sanpaodaiji", "sanpaofapao", behaviourTpye: ConnonBulletBehaviourType.SearchLock, enable瞄准: false, enable散射: false),
        new(3003, "能源核爆", "核聚变已启动", "sanpaodaiji", "sanpaofapao", behaviourTpye: ConnonBulletBehaviourType.PositionedBoom, enable瞄准: false, enable狂暴: false,
            enable散射: false),
        new(3004, "圣诞雪人", "和圣诞雪人一起打雪仗吧", "sanpaodaiji", "sanpaofapao", behaviourTpye: ConnonBulletBehaviourType.PositionedBoom, enable瞄准: false,
            enable狂暴: false, enable散射: false),
        new(3005, "2021牛年", "舞狮", "sanpaodaiji", "sanpaofapao", behaviourTpye: ConnonBulletBehaviourType.PositionedBoom, enable瞄准: false, enable狂暴: false,
            enable散射: false),
        new(3006, "夏日海风", "夏日活动炮台！", "daiji", "fapao"),
        new(3007, "牛气冲天", "干就完了!", "sanpaodaiji", "sanpaofapao"),
        new(3008, "寒宫玉兔", "小兔子乖乖！", "sanpaodaiji", "sanpaofapao"),
        new(3009, "粽情四海", "端午活动炮台", "sanpaodaiji", "sanpaofapao"),
        new(3010, "招财猫", "活动炮台！", "sanpaodaiji", "sanpaofapao"),
        new(3011, "花好月圆", "中秋活动炮台！", "sanpaodaiji", "sanpaofapao"),
    ]);

    /// <summary>The cannon with this id, or the first one if the id is unknown.</summary>
    public static ConnonData Of(int id) => configs.GetValueOrDefault(id) ?? configs[0];

    /// <summary>
    /// Takes each key from the cannon itself, so key and id can't differ. The order of the input
    /// becomes the order of the dictionary. Two cannons with the same id make the constructor
    /// throw, and for configs that would stop the whole class from initializing.
    /// </summary>
    internal static OrderedDictionary<int, ConnonData> Table(IEnumerable<ConnonData> cannons) =>
        new(cannons.Select(cannon => KeyValuePair.Create(cannon.id, cannon)));
}
