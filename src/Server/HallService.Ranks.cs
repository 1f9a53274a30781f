/*
 * Answers the hall's requests for contest rankings, the daily worship and the match room.
 * RegisterRanks ties the requests to their handlers: Contests sends its packets itself, while
 * Worship and Match return one record that Handlers sends. Rankings come from server.Rankings and
 * the player's own counts from player.Diary, whose daily marks and counts also limit worship and
 * match entries. Periods, prizes and thresholds are read from Contest, so the prize table and the
 * lists share one order of periods.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>The contests and their prizes, and the match room.</summary>
public sealed partial class HallService
{
    /// <summary>Number of entries into the match room each day. Nobles have one more for each level.</summary>
    private const int MatchesPerDay = 20;

    /// <summary>Gold for an entry when the free ones are used up.</summary>
    public const long MatchPrice = 10_000;

    /// <summary>Number of free entries into the match room each day.</summary>
    public static int FreeMatches(Player player) => VipLevel.FreeMatches(VipLevel.Of(player));

    private void RegisterRanks(Handlers handlers)
    {
        handlers.On<CMD_GP_TopCatchFishScore>(Contests);
        handlers.On<CMD_GP_OpenMatch>(Match);
        handlers.On<CMD_GP_Worship>(Worship);
    }

    /// <summary>
    /// Sends the prize table first, whatever the type, and then picks by cbTopType: 0 gives the
    /// directory of contests, Contest.Tycoons the list of payers, and a contest's own Top its
    /// rankings.
    /// </summary>
    private void Contests(Connection from, Player player, CMD_GP_TopCatchFishScore request)
    {
        from.Send(Prizes());
        if (request.cbTopType == 0)
        {
            from.Send(new tagTopCatchInfo
            {
                tagTopSortInfo = [.. Contest.All.Select((contest, i) => new tagTopSortInfo
                {
                    wTopID = contest.Top, szTopName = contest.Name, cbSortID = (byte)i,
                })],
            });
        }
        else if (request.cbTopType == Contest.Tycoons)
        {
            from.Send(new tagTopCatchInfo { cbTopType = Contest.Tycoons, RechargeTop = TycoonsOf(player, request.cbOperateID == 1) });
        }
        else if (Array.Find(Contest.All, contest => contest.Top == request.cbTopType) is { } contest)
        {
            from.Send(new tagTopCatchInfo { cbTopType = contest.Top, UserCatchFishTops = ListOf(player, contest.Top, contest.Deed) });
        }
    }

    /// <summary>
    /// Rows follow the order of Contest.Periods, and columns are places less one, so first place is
    /// in column 0. A card above 0 replaces the prize from Contest.Prize and leaves bScore unset.
    /// </summary>
    private static CMD_GP_TopAwardList Prizes()
    {
        var prizes = new CMD_GP_TopAwardList();
        foreach (var (i, (span, _)) in Contest.Periods.Index())
            for (var place = 1; place <= Contest.Places; place++)
                prizes.TopCatchFishAward[i, place - 1] = Contest.Card(span, place) is > 0 and var yuan ? new() { lAwardCount = yuan } : new()
                {
                    bScore = true, lAwardCount = Contest.Prize(span, place),
                };
        return prizes;
    }

    private CMD_GP_UserCatchFishTop ListOf(Player player, byte top, Deed deed)
    {
        var lists = new CMD_GP_UserCatchFishTop();
        // Riches have no period, so one ranking is fetched here and fills the six lists. For other
        // contests this stays null and the loop asks for a ranking per list.
        var wealth = top == Contest.Riches ? server.Rankings.Richest(Riches.Gold) : null;
        for (var list = 0; list < 6; list++)
        {
            // Lists come in pairs for each period, the current one and then the one before. List 3
            // gives span 1 and half 1: the previous run of the second period.
            var (span, half) = (list / 2, list % 2);
            var ranking = wealth ?? server.Rankings.Of(deed, Contest.Periods[span].Span, half == 1);
            lists.wMyTopNum[span, half] = Rankings.PlaceOf(ranking, player);
            lists.wMyCatchFishScore[span, half] = ranking.Find(one => one.UserID == player.UserID)?.Score ?? 0;
            // Capped before the cast, and equal to the number of rows that the loop below fills.
            lists.cbItemCpunt[span, half] = (byte)Math.Min(Contest.Places, ranking.Count);
            foreach (var (i, one) in ranking.Take(Contest.Places).Index())
                lists.TopCatchFishItem[list, i] = new() { wMemberOrder = (ushort)one.VIP, szNickName = one.Name, lCatchFish = one.Score };
        }
        return lists;
    }

    private tagActivityRechargeTop TycoonsOf(Player player, bool yesterday)
    {
        // Filtering comes before places are counted, so ranks run among those who reached the
        // threshold. The player's own sum is taken from the diary and shows even below it; a place
        // beyond TycoonPlaces is reported as 0.
        var ranking = server.Rankings.Of(Deed.Payments, Span.Day, yesterday).FindAll(one => one.Score >= Contest.TycoonThreshold);
        return new()
        {
            nMyPayValue = (int)(yesterday ? player.Diary.CountBefore(Deed.Payments, Span.Day) : player.Diary.Count(Deed.Payments)),
            wRankID = Rankings.PlaceOf(ranking, player) is var place and <= Contest.TycoonPlaces ? place : (ushort)0,
            nTopThreshold = Contest.TycoonThreshold,
            cbGive = player.Diary.Has(Span.Day, "worship") ? (byte)1 : (byte)0,
            RechargeTopInfo = [.. ranking.Take(Contest.TycoonPlaces).Select((one, i) => Tycoon(one, i + 1))],
        };
    }

    private tagRechargeTopInfo Tycoon(Ranked one, int place)
    {
        // Null if the ranked one has no account. The equipment is then worked out from the id, so
        // it is the same at each request: id 25 gets cannon and wing value 1 << 1 = 2, while id 27
        // gets cannon value 0 because 3 divides it.
        var known = server.Accounts.Find(one.UserID);
        var info = new tagRechargeTopInfo
        {
            wRankID = (ushort)place,
            wMemberOrder = (ushort)one.VIP,
            szNickName = one.Name,
            szUserIcon = server.Web.HeadOf(one.UserID),
            nPayValue = (int)one.Score,
            wItemCount = 1,
            i64CannonValue = known?.Cannon ?? (one.UserID % 3 == 0 ? 0 : 1L << (int)(one.UserID % 12)),
            nVipCannonValue = known?.VipCannon ?? -1,
            i64WingValue = known?.Wing ?? 1L << (int)(one.UserID % 6),
        };
        info.GoodsInfo[0] = Offer.Item(Goods.Gold.ID, Contest.TycoonPrize(place));
        if (Contest.TycoonWear(place) is { } wear) (info.cbEquipType, info.i64EquipValue, info.wValidDay) = (wear.Kind, wear.Value, (ushort)wear.Count);
        return info;
    }

    private Record Worship(Player player, CMD_GP_Worship _)
    {
        // Starts as the refusal and is overwritten if today's mark can still be taken.
        var result = new CMD_GP_WorshipResult { dwResultCode = 1, szDescribeString = "今天已经膜拜过了，明天再来吧！" };
        if (player.Diary.Take(Span.Day, "worship"))
        {
            (result.dwResultCode, result.wGoodsCount, result.szDescribeString) = (0, 1, "");
            // Next(5) gives 0 to 4, so the gift is 2,000 to 6,000 in steps of 1,000. The gold is
            // credited from this same record, so it matches what the client shows.
            result.GoodsInfo[0] = Offer.Item(Goods.Gold.ID, 2_000 + server.World.Random.Next(5) * 1_000);
            player.Gold += result.GoodsInfo[0].lPropertyCount;
        }
        return result;
    }

    private Record Match(Player player, CMD_GP_OpenMatch _)
    {
        // The indexes below need Contest.Periods to run day, week, month. Rounds played today
        // reduce both the remaining and the free entries, down to 0 at the least: level 3 with 5
        // rounds leaves 20 + 3 - 5 = 18.
        var (played, lists) = (player.Diary.Count(Deed.Rounds), Contest.Periods.Select(period => server.Rankings.Of(Deed.Match, period.Span)).ToArray());
        return new CMD_GP_OpenMatchResult
        {
            nRemaining = (int)Math.Max(0, MatchesPerDay + VipLevel.Of(player) - played),
            nFreeTimes = (int)Math.Max(0, FreeMatches(player) - played),
            i64EnterCost = MatchPrice,
            wDayTop = Rankings.PlaceOf(lists[0], player),
            i64DayScore = player.Diary.Count(Deed.Match),
            wWeekTop = Rankings.PlaceOf(lists[1], player),
            i64WeekScore = player.Diary.Count(Deed.Match, Span.Week),
            wMonthTop = Rankings.PlaceOf(lists[2], player),
            i64MonthScore = player.Diary.Count(Deed.Match, Span.Month),
        };
    }
}
