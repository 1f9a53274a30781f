using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>What a worn rune improves, in the order of <see cref="GloryRune.All"/>.</summary>
public enum RunePower { Gold, SmallFish, Bosses, Rage, Freeze, Torpedoes, Experience, Tides, Points, Gods, Boxes }

/// <summary>A rune of the hall of glory.</summary>
/// <param name="Kind">How clients show the bonus: 2 as a multiple, the others in hundredths of a percent.</param>
/// <param name="Step">What each level adds to the bonus.</param>
public sealed record GloryRune(string Name, string Description, byte Kind, int Step)
{
    public const int Levels = 9;

    /// <summary>The type of runes in awards.</summary>
    public const byte Type = 3;

    /// <summary>Index of the rarest rune.</summary>
    public const int Star = (int)RunePower.Boxes;

    /// <summary>Number of fragments from each level to the next.</summary>
    public static readonly ushort[] Steps = [5, 10, 20, 30, 50, 80, 120, 180, 260];

    public static readonly GloryRune[] All =
    [
        new("烈火符石", "捕鱼获得金币增加", 1, 50),
        new("碧水符石", "捕获小型鱼概率增加", 1, 30),
        new("疾风符石", "捕获首领概率增加", 1, 25),
        new("厚土符石", "狂暴时捕鱼金币最多增加", 2, 1),
        new("真金符石", "冰冻持续时间增加", 3, 200),
        new("惊雷符石", "鱼雷获得金币增加", 1, 100),
        new("沧海符石", "捕获经验增加", 3, 300),
        new("同心符石", "鱼潮期间金币增加", 1, 80),
        new("烈日符石", "捕鱼积分增加", 3, 150),
        new("明月符石", "召唤海神时间增加", 4, 250),
        new("繁星符石", "宝箱出现概率增加", 4, 120),
    ];

    /// <summary>The player's bonus from a rune; 0 if the player doesn't wear it.</summary>
    public static int BonusOf(Player? player, RunePower power) =>
        player != null && (player.Glory.Runes >> (int)power & 1) != 0 ? player.Glory.RuneLevels[(int)power] * All[(int)power].Step : 0;

    public static tagGloryRunes Of(Glory glory) => new()
    {
        RunesInfo = [.. All.Select((rune, i) => new tagRunesInfo
        {
            i64RunesData = 1L << i,
            szRunesName = rune.Name,
            szDescription = rune.Description,
            cbAddType = rune.Kind,
            wAddProValue = [.. Enumerable.Range(1, Levels).Select(level => (ushort)(level * rune.Step))],
            wLvlUpValue = Steps,
            cbEquipStatus = (glory.Runes >> i & 1) != 0 ? (byte)1 : (byte)0,
        })],
        wFragmentCount = [.. glory.RuneFragments.Select(count => (ushort)Math.Min(count, ushort.MaxValue))],
        wRunesLvl = [.. glory.RuneLevels.Select(level => (ushort)level)],
    };
}
