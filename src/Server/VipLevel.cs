using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>The VIP levels: what players have to pay for them, and their advantages.</summary>
public static class VipLevel
{
    /// <summary>Yuan that a player must have paid in all, for each level from 0 on.</summary>
    private static readonly long[] Prices = [0, 6, 50, 100, 300, 500, 1_000, 3_000, 5_000, 10_000, 20_000, 50_000, 100_000, 200_000, 500_000, 1_000_000];

    public static int Of(Player player) => Array.FindLastIndex(Prices, price => price <= player.Paid);

    /// <summary>Yuan that a player must have paid in all for a level; null if there is no such level.</summary>
    public static long? PriceOf(int level) => level >= 0 && level < Prices.Length ? Prices[level] : null;

    /// <summary>Gold that a player gets as relief.</summary>
    public static int Relief(Player player) => Relief(Of(player));

    public static int Relief(int level) => 2_000 * ReliefTimes(level);

    private static int ReliefTimes(int level) => 1 + (level / 2);

    /// <summary>High nobles who have less gold than this, savings included, get the difference at their first logon of a day.</summary>
    public static long LeastGold(int level) => level < 5 ? 0 : 100_000 * (level - 4);

    /// <summary>The reward for staying online or for having been away, with the bonus of the player's level.</summary>
    public static int ForStaying(Player player, int usual) => usual + (usual * OnlineBonus(Of(player)) / 100);

    private static int OnlineBonus(int level) => 10 * level;

    /// <summary>Bonus to bought gold, in percent.</summary>
    public static int PayBonus(Player player) => Of(player);

    /// <summary>Number of free entries into the match room each day.</summary>
    public static int FreeMatches(int level) => 3 + level;

    /// <summary>Bonus to the chance of catching a fish, from level 4 on, in hundredths of a percent.</summary>
    public static int LuckBonus(Player player) => 20 * Math.Max(0, Of(player) - 3);

    /// <summary>Bonus to the points that catches bring, in percent.</summary>
    public static int CatchBonus(Player player) => Of(player);

    /// <summary>Contest points for gold from catches or whack-a-mole. Clients tell players their points when they leave the room.</summary>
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
