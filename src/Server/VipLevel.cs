using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>What somebody who has paid enough may enjoy.</summary>
public static class VipLevel
{
    /// <summary>Yuan paid in all, for each level from 0 on.</summary>
    private static readonly long[] Prices = [0, 6, 50, 100, 300, 500, 1_000, 3_000, 5_000, 10_000, 20_000, 50_000, 100_000, 200_000, 500_000, 1_000_000];

    public static int Of(Player player) => Array.FindLastIndex(Prices, price => price <= player.Paid);

    /// <summary>What it takes in all; nothing for a level that there is not.</summary>
    public static long? PriceOf(int level) => level >= 0 && level < Prices.Length ? Prices[level] : null;

    /// <summary>The gold that somebody gets who has lost all.</summary>
    public static int Relief(Player player) => Relief(Of(player));

    public static int Relief(int level) => 2_000 * ReliefTimes(level);

    private static int ReliefTimes(int level) => 1 + (level / 2);

    /// <summary>What high nobles have at least when they come for the first time in a day.</summary>
    public static long LeastGold(int level) => level < 5 ? 0 : 100_000 * (level - 4);

    /// <summary>What rewards for staying, and for having been away, bring to the player.</summary>
    public static int ForStaying(Player player, int usual) => usual + (usual * OnlineBonus(Of(player)) / 100);

    private static int OnlineBonus(int level) => 10 * level;

    /// <summary>What gold for money brings on top, in percent.</summary>
    public static int PayBonus(Player player) => Of(player);

    /// <summary>How many entries into the match room are free each day.</summary>
    public static int FreeMatches(int level) => 3 + level;

    /// <summary>How much luckier the shots of nobles are from level 4 on, in hundredths of a percent.</summary>
    public static int LuckBonus(Player player) => 20 * Math.Max(0, Of(player) - 3);

    /// <summary>What catches bring on points, in percent.</summary>
    public static int CatchBonus(Player player) => Of(player);

    /// <summary>What gold is worth in the contests of a single game. Clients tell it to who leaves that game.</summary>
    public static long ContestPoints(Player player, long gold) => gold + (gold * CatchBonus(player) / 100);

    public static CMD_GP_MemberParameter Table() => new()
    {
        MemberParameter = [.. Prices.Select((price, level) => new tagMemberParameter
        {
            cbMemberOrder = (byte)level,
            szMemberName = $"贵族{level}",
            lMemberPrice = price,
            lPresentScore = level * 10_000,
            nBaseEnsure = ReliefTimes(level),
            nOnlineMul = OnlineBonus(level),
            nCatchFishMul = level,
            i64MinGold = LeastGold(level),
            nPayPresent = level,
            wMatchTimes = (ushort)FreeMatches(level),
            nLotteryTimes = 1 + level / 3,
            bValid = true,
        })],
    };
}
