using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>The special cannons and wings that players can own, by their bits, and what each does for its owner.</summary>
public static class Equipment
{
    private const uint Day = 86_400;

    /// <summary>Bonus in hundredths of a percent, and what it applies to: 1 gold, 4 super fish, 7 every fish.</summary>
    private static readonly (long Bit, string Name, int Bonus, byte Kind, byte Fire, uint Days)[] Cannons =
    [
        (1, "光棱战机", 500, 7, 20, 0),
        (2, "灵魂猎手", 300, 7, 10, 30),
        (4, "夏日海风", 1_000, 1, 30, 7),
        (8, "牛气冲天", 1_000, 1, 30, 30),
        (16, "寒宫玉兔", 1_200, 1, 35, 30),
        (32, "圣诞雪人", 300, 4, 0, 30),
        (64, "2021牛年", 300, 4, 0, 30),
        (128, "致命打击", 800, 4, 15, 0),
        (256, "粽情四海", 500, 1, 0, 30),
        (512, "招财猫", 1_500, 1, 0, 30),
        (1024, "花好月圆", 500, 1, 0, 30),
        (2048, "能源核爆", 600, 7, 25, 0),
    ];

    private static readonly string[] Wings = ["天使圣翼", "精灵轻羽", "蝶梦灵羽", "盛宴", "蝴蝶梦境", "梦幻机甲"];

    public static CMD_GP_CannonParameter CannonsOf(Player player) => new()
    {
        i64CannonData = player.Cannons,
        CannonInfoForUser = [.. Cannons.Where(c => (c.Bit & player.Cannons) != 0).Select(c => new tagCannonInfoForUser
        {
            szCannonName = c.Name,
            i64CannonData = c.Bit,
            nCannonValue = c.Bonus,
            cbValueType = c.Kind,
            cbAddFire = c.Fire,
            cbForever = c.Days == 0 ? (byte)1 : (byte)0,
            dwVaildSecond = c.Days * Day,
        })],
    };

    public static CMD_GP_WingParameter WingsOf(Player player) => new()
    {
        i64WingData = player.Wings,
        WingInfoForUser = [.. Wings.Index().Where(w => (1L << w.Index & player.Wings) != 0).Select(w => new tagWingInfoForUser
        {
            szWingName = w.Item,
            i64WingData = 1L << w.Index,
            wAddProValue = [(ushort)(100 + 50 * w.Index), 0, 150, 0, 0, 0],
            wAddExp = 1_000,
            wFireCount = 100,
            wAddProForFire = 10,
            wMaxFireAdd = 200,
            cbValidForever = 1,
        })],
    };
}
