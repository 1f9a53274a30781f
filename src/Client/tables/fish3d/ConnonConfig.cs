/*
 * Builds the 3D cannon table from its own entries for ids 1000 to 1014 and from entries looked up
 * in the 2D table, then serves lookups by id. The 2D table must therefore be initialised first,
 * which the static reference to it ensures.
 */
namespace Client.Tables.Fish3D;

/// <summary>Cannons of the 3D game: first its VIP cannons, then the special ones, which both games have.</summary>
public static class ConnonConfig
{
    /// <summary>
    /// Each "with" makes a changed copy and leaves the 2D entry as it is. Cannon 2002 is derived
    /// from 3001 and so keeps the values of 3001 except id and name. The closing range adds 3006 to
    /// 3011 unchanged.
    /// </summary>
    public static readonly OrderedDictionary<int, ConnonData> configs = Tables.ConnonConfig.Table(
    [
        new(1000, "普通炮台", "", "daiji", "animation2"),
        new(1001, "普通炮台", "", "animation", "animation2"),
        new(1002, "VIP2金牛座", "升级到贵族2获得", "animation", "animation2"),
        new(1003, "VIP3神射手", "升级到贵族3获得", "animation", "animation2"),
        new(1004, "VIP4寒冰之箭", "升级到贵族4获得", "animation", "animation2"),
        new(1005, "VIP5蓝火金刚", "升级到贵族5获得", "animation", "animation2"),
        new(1006, "VIP6圣光女神", "升级到贵族6获得", "animation", "animation2"),
        new(1007, "VIP7红宝石", "升级到贵族7获得", "animation", "animation2"),
        new(1008, "VIP8海底龙宫", "升级到贵族8获得", "animation", "animation2"),
        new(1009, "VIP9火焰凤凰", "升级到贵族9获得", "animation", "animation2"),
        new(1010, "VIP10招财金龙", "升级到贵族10获得", "sanpaodaiji", "sanpaofapao"),
        new(1011, "VIP11暗黑翼龙", "升级到贵族11获得", "sanpaodaiji", "sanpaofapao"),
        new(1012, "VIP12一飞冲天", "升级到贵族12获得", "sanpaodaiji", "sanpaofapao"),
        new(1013, "VIP13黯灭飞龙", "升级到贵族13获得", "sanpaodaiji", "sanpaofapao"),
        new(1014, "VIP14原子武士", "升级到贵族14获得", "sanpaodaiji", "sanpaofapao"),
        Of2D(2001),
        Of2D(3001) with { id = 2002, name = "光棱飞翼" },
        Of2D(3001) with { animFire = "sanpaodaiji" },
        Of2D(3002) with { enable狂暴 = false },
        Of2D(3003),
        Of2D(3004),
        Of2D(3005) with { name = "金狮来福" },
        .. Enumerable.Range(3006, 6).Select(Of2D),
    ]);

    /// <summary>The cannon with this id, or the first one if the id is unknown.</summary>
    public static ConnonData Of(int id) => configs.GetValueOrDefault(id) ?? configs[1000];

    /// <summary>
    /// Throws if the 2D table lacks the id, which would make this whole class fail to initialise.
    /// </summary>
    private static ConnonData Of2D(int id) => Tables.ConnonConfig.configs[id];
}
