/*
 * Hands out what players get for coming back, playing and running out of gold. Nearly all of it
 * rests on player.Diary: Count reads how often or how much of a deed was noted, for the day or for
 * ever, Note adds to it, Has looks for a mark, and Take sets a mark and fails if it was there.
 * Rewards that can be had once are paid only after Take succeeds, which keeps a repeated request
 * from being paid twice. Relief has its own counter and pause on the player, and the tank is sold
 * through server.Till.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>The calendar, tasks, gifts for new players, rewards for online time and absence, relief, and the tank.</summary>
public sealed partial class HallService
{
    public const int ReliefsPerDay = 3;

    /// <summary>Players with less gold than this, bank included, can get relief.</summary>
    public const long Poor = 1_000;

    /// <summary>
    /// The wait after each relief before the next one, which PayRelief starts.
    /// </summary>
    internal static readonly TimeSpan ReliefPause = TimeSpan.FromMinutes(2);

    /// <summary>
    /// The amount before VipLevel.ForStaying adjusts it for the player.
    /// </summary>
    private const int OfflineGold = 5_000;
    /// <summary>
    /// Two hours, the number that the refusal in TakeOffline also names.
    /// </summary>
    private const int OfflineSeconds = 7_200;

    /// <summary>Price of the tank's gold, in yuan.</summary>
    private const int TankPrice = 6;
    private const string TankIsTaken = "今天已经取出过了，明天再来吧！";

    /// <summary>
    /// Ordered by position: the first entry is stay 1 and has the mark "stay1" in the diary.
    /// Reordering or inserting entries would attach today's marks to other rewards.
    /// </summary>
    private static readonly (int Minutes, (int Goods, int Count)[] Goods)[] OnlineRewards =
    [
        (10, [(Goods.Gold.ID, 5_000), (Goods.Freeze.ID, 2)]),
        (60, [(Goods.Gold.ID, 20_000), (Goods.Diamond.ID, 10), (Goods.BronzeTorpedo.ID, 1)]),
    ];

    private static readonly (int Goods, int Count)[] WelcomeGoods = [(Goods.Gold.ID, 50_000), (Goods.Diamond.ID, 100), (Goods.Freeze.ID, 10)];

    /// <summary>
    /// The whole tank is sold for the one price, however far it is above the minimum. Paid empties
    /// it and sets the day's mark, which Refuses, Tank and the handler for collecting all read.
    /// </summary>
    private static readonly Offer TankOffer = new(Sale.Tank, 0, TankPrice)
    {
        Refuses = player => player.Diary.Has(Span.Day, "tank") ? TankIsTaken
            : player.Diary.Tank < GoldFor(TankPrice) ? $"存钱罐攒满{GoldFor(TankPrice) / 10_000.0}万金币后才能取出！" : null,
        GoodsOf = player => [Offer.Item(Goods.Gold.ID, player.Diary.Tank)],
        Paid = player =>
        {
            player.Diary.Tank = 0;
            player.Diary.Take(Span.Day, "tank");
        },
    };

    private void RegisterDaily(Handlers handlers)
    {
        handlers.On<CMD_GP_CheckInQueryInfo>(Calendar);
        handlers.On<CMD_GP_CheckInDone>(CheckIn);
        handlers.On<CMD_GP_TaskLoadInfo>(Errands);
        handlers.On<CMD_GP_TaskReward>(TakeErrand);
        handlers.On<CMD_GR_GetLivelyAward>(OpenBox);
        handlers.On<CMD_GR_NewPlayGiftForDay>(TakeWeekGift);
        handlers.On<CMD_GP_QueryOffLineAward>(TakeOffline);
        handlers.On<CMD_GP_GiveResiterGift>(WelcomeGift);
        handlers.On<CMD_GP_LoadBaseEnsure>(Relief);
        handlers.On<CMD_GP_BaseEnsureTake>(TakeRelief);
        handlers.On<CMD_GP_QueryGoldFishInfo>(Tank);
        // The payment delivers the gold of the tank, so there is never anything to collect.
        handlers.On<CMD_GP_ReceiveGoldFish>((player, _) => Failure(player.Diary.Has(Span.Day, "tank") ? TankIsTaken : "请先付款，再取出金币！"));
        server.Till.Sell(TankOffer);
    }

    // ---- calendar

    private CMD_GP_CheckInInfo Calendar(Player player, CMD_GP_CheckInQueryInfo _) => new()
    {
        wSeriesDate = DaysIn(player),
        bTodayChecked = player.Diary.Count(Deed.CheckIns) > 0,
        SigninConfig = [.. Enumerable.Range(0, Presents.CalendarDays).Select(Presents.OfDay)],
    };

    /// <summary>Number of days checked in. A full calendar stays visible until the end of its last day, and then starts again.</summary>
    private static ushort DaysIn(Player player)
    {
        // The remainder is 0 both before the first day and after a full round, and today's
        // check-in tells them apart. If a calendar had 30 days, the 30th check-in would show 30
        // until the day ends, and then 0.
        var days = (int)(player.Diary.Count(Deed.CheckIns, Span.Ever) % Presents.CalendarDays);
        return (ushort)(days == 0 && player.Diary.Count(Deed.CheckIns) > 0 ? Presents.CalendarDays : days);
    }

    private Record CheckIn(Player player, CMD_GP_CheckInDone _)
    {
        var result = new CMD_GP_CheckInResult { bTodayChecked = true, szNotifyContent = "您今天已经签到过了，明天再来吧！" };
        if (player.Diary.Count(Deed.CheckIns) == 0)
        {
            // This must come before Note. The days completed so far are the zero-based index of
            // today's gift: after 4 check-ins, index 4 is the fifth gift. Since nothing is noted
            // for today yet, DaysIn stays below the length of the calendar.
            var gift = Presents.OfDay(DaysIn(player));
            player.Diary.Note(Deed.CheckIns);
            // Any VIP level above 0 doubles the gift, and higher levels add nothing more. The
            // reply reports the doubled count.
            var count = gift.nGoodCount * (VipLevel.Of(player) > 0 ? 2 : 1);
            player.Earn(gift.nGoodID, count);
            (result.bSuccessed, result.nGoodID, result.nGoodCount, result.szNotifyContent) = (true, gift.nGoodID, count, "");
        }
        // Read again after Note, so a successful check-in is included. On a repeated request the
        // number is simply the current one.
        result.wSeriesDate = DaysIn(player);
        return result;
    }

    // ---- tasks, and the boxes that their points open

    private void Errands(Connection from, Player player, CMD_GP_TaskLoadInfo request)
    {
        // The list goes out in packets of up to 8 tasks: 19 tasks make packets of 8, 8 and 3.
        foreach (var errands in Errand.Of(player).Chunk(8))
        {
            from.Send(new CMD_GP_TaskParameter
            {
                TaskParameter = [.. errands.Select(errand => TaskOf(errand, player, errand.Page))],
            });
        }
        // The empty packet follows the last part of the list, and is sent even if there are no
        // tasks.
        from.Send(201, 247);
    }

    /// <summary>
    /// Progress and status are worked out for the player at the time of the call, so the result is
    /// a snapshot and must be built again after a change.
    /// </summary>
    private static tagTaskParameter TaskOf(Errand errand, Player player, int mode) => new()
    {
        wTaskID = errand.ID,
        wTaskType = errand.Way,
        cbTarget = errand.Way == 1 ? (byte)2 : (byte)0,
        wTaskMode = (ushort)mode,
        wTaskObject = (uint)errand.Target,
        wTaskProgress = (uint)errand.Progress(player),
        cbTaskStatus = errand.Status(player),
        dwAwardType = (uint)errand.Award,
        dwAwardValue = (uint)errand.Count,
        szTaskName = errand.Text,
    };

    private Record TakeErrand(Player player, CMD_GP_TaskReward request)
    {
        // Take is reached only for a known task, and its failure covers both unfinished and
        // already rewarded ones. Nothing is paid before it succeeds.
        if (Array.Find(Errand.All, errand => errand.ID == request.wTaskID) is not { } errand || !errand.Take(player))
            return new CMD_GP_TaskResult { szNotifyContent = "任务还没有完成，或奖励已经领取！" };
        // Daily tasks give no goods but activity points, which OpenBox compares with what each box
        // needs. Other tasks pay their award directly.
        if (errand.IsDaily)
        {
            player.Diary.Note(Deed.Tasks);
            player.Diary.Note(Deed.Activity, errand.Count);
        }
        else player.Earn(errand.Award, errand.Count);
        return new CMD_GP_TaskResult { bSuccessed = true, lAwardType = errand.Award, lAwardCount = errand.Count };
    }

    private Record OpenBox(Player player, CMD_GR_GetLivelyAward request)
    {
        // Requests count boxes from 1. An index of 0 becomes -1, for which ElementAtOrDefault
        // finds nothing, so it is refused like one that is too high.
        var box = request.wLivelyIndex - 1;
        var info = Presents.BoxesOf(player).LivelyAwardInfo.ElementAtOrDefault(box);
        // Take comes last, because it sets the mark: tried earlier, a request with too few points
        // would use up the box for the day. The points themselves aren't spent, so the same points
        // count for every box.
        if (info is not { nLively: > 0 } || player.Diary.Count(Deed.Activity) < info.nLively || !player.Diary.Take(Span.Day, $"box{box}"))
            return new CMD_GP_LivelyAwardResult { wLivelyIndex = request.wLivelyIndex, nResultCode = 1, szDescribeString = "活跃度不足，或宝箱已经领取！" };
        foreach (var goods in info.GoodsInfo) player.Earn(goods.dwPropertyID, goods.lPropertyCount);
        return new CMD_GP_LivelyAwardResult { wLivelyIndex = request.wLivelyIndex };
    }

    // ---- new players

    private Record TakeWeekGift(Player player, CMD_GR_NewPlayGiftForDay _)
    {
        var day = Presents.DayOf(player);
        var result = new CMD_GR_GiftForDayResult { dwUserID = player.UserID, wDayID = (ushort)day };
        // Days count from 1. After the first week the left side is already true, so no mark is set
        // for later days.
        if (day > Presents.FirstWeek || !player.Diary.Take(Span.Ever, Presents.Gift(day)))
        {
            (result.dwResultCode, result.szDescribeString) = (1, "今天的礼物已经领取！");
        }
        else
        {
            var week = Presents.WeekOf(player);
            // The tables have a row for each day, starting at 0, and wItemCount tells how many
            // entries of the row are in use.
            for (var i = 0; i < week.wItemCount[day - 1]; i++) player.Earn(week.GoodsInfo[day - 1, i].dwPropertyID, week.GoodsInfo[day - 1, i].lPropertyCount);
            // Equipment comes on top of the goods and has its own number of valid days.
            player.Equip((byte)week.wEquipType[day - 1], week.i64EquipValue[day - 1], week.wValidDay[day - 1]);
        }
        return result;
    }

    private Record WelcomeGift(Player player, CMD_GP_GiveResiterGift _)
    {
        // The result starts as the refusal and is overwritten only if the mark could be set.
        var result = new CMD_GP_GiveResiterGiftResult { dwResultCode = 1, szDescribeString = "您已经领取过新手礼包！" };
        if (player.Diary.Take(Span.Ever, "welcome"))
        {
            (result.dwResultCode, result.wAwardCount, result.szDescribeString) = (0, (ushort)WelcomeGoods.Length, "");
            // Ids and counts go into parallel arrays of the reply, so both need room for all of
            // WelcomeGoods.
            foreach (var (i, (goods, count)) in WelcomeGoods.Index())
            {
                (result.wGoodsID[i], result.nGoodsCount[i]) = ((ushort)goods, count);
                player.Earn(goods, count);
            }
        }
        return result;
    }

    // ---- time in the game, and away from it

    /// <summary>The rewards for today's online time, and which of them can be taken.</summary>
    internal static tagOnlinePrensentInfo OnlinePresentOf(Player player)
    {
        // The period comes from the day of the diary, the same day that the counts and marks below
        // belong to.
        var state = new tagOnlinePrensentInfo { szStartTime = $"{player.Diary.Day:yyyy-MM-dd} 00:00", szEndTime = $"{player.Diary.Day:yyyy-MM-dd} 23:59" };
        foreach (var (i, (minutes, goods)) in OnlineRewards.Index())
        {
            state.cbAwardType[i] = (byte)(i + 1);
            // 2 means taken, 1 available and 0 not yet earned. The mark is tested first, because
            // the time is still long enough after taking.
            state.cbGiveStatus[i] = player.Diary.Has(Span.Day, $"stay{i + 1}") ? (byte)2 : player.Diary.Count(Deed.Time) >= minutes * 60 ? (byte)1 : (byte)0;
            // Time is counted in seconds and rounded down to minutes here: 605 seconds show as 10.
            state.szDescription[i] = $"今日在线满{minutes}分钟（已在线{player.Diary.Count(Deed.Time) / 60}分钟）";
            // The amounts are adjusted for the player in the same way as in TakeOnlinePresent, so
            // he is shown what he will get.
            for (var j = 0; j < goods.Length; j++) state.GoodsInfo[i, j] = Offer.Item(goods[j].Goods, VipLevel.ForStaying(player, goods[j].Count));
        }
        return state;
    }

    internal static CMD_GP_ActivityResult TakeOnlinePresent(Player player, int stay)
    {
        // A number outside the table gives 0 minutes and no goods. The time check would let 0
        // minutes pass, so the test of goods for null is what refuses it.
        var (minutes, goods) = OnlineRewards.ElementAtOrDefault(stay - 1);
        var result = new CMD_GP_ActivityResult { szNotifyContent = "在线时间还不够，或奖励已经领取！" };
        if (goods != null && player.Diary.Count(Deed.Time) >= minutes * 60 && player.Diary.Take(Span.Day, $"stay{stay}"))
        {
            (result.bSuccessed, result.cbAwardCount, result.szNotifyContent) = (true, (byte)goods.Length, "");
            foreach (var (i, (id, count)) in goods.Index())
            {
                result.GoodsInfo[i] = Offer.Item(id, VipLevel.ForStaying(player, count));
                // Pays the amount just written into the reply, so the two can't differ.
                player.Earn(id, result.GoodsInfo[i].lPropertyCount);
            }
        }
        return result;
    }

    private Record TakeOffline(Player player, CMD_GP_QueryOffLineAward _)
    {
        // Too short an absence is refused without clearing it, so the seconds stay in the diary.
        if (player.Diary.Away < OfflineSeconds) return Failure("离线满2小时才有收益，下次再来吧！");
        // The award doesn't grow with time: 3 hours and 30 hours bring the same, and both use up
        // the whole absence.
        player.Diary.Away = 0;
        var gold = VipLevel.ForStaying(player, OfflineGold);
        player.Gold += gold;
        return new CMD_GP_OffLineAwardResult { lScore = player.Gold, AwardScore = gold };
    }

    // ---- relief

    private CMD_GP_BaseEnsureParamter Relief(Player player, CMD_GP_LoadBaseEnsure _) => new()
    {
        lScoreCondition = Poor,
        lScoreAmount = VipLevel.Relief(level: 0),
        lVIPScoreAmount = VipLevel.Relief(player),
        cbTakeTimes = (byte)Math.Max(0, ReliefsPerDay - player.ReliefsToday),
        dwLostTime = (uint)Math.Ceiling(player.ReliefPause.TotalSeconds),
    };

    private Record TakeRelief(Player player, CMD_GP_BaseEnsureTake _)
    {
        // The bank counts too: 400 gold with 700 in the bank makes 1,100, which is not below Poor,
        // so the player is refused. A refusal changes neither the counter nor the pause.
        if (ReliefRefusal(player, Poor) is { } refusal) return new CMD_GP_BaseEnsureResult { szNotifyContent = refusal };
        return new CMD_GP_BaseEnsureResult { bSuccessed = true, lGameScore = PayRelief(player) };
    }

    /// <summary>Why the player can't get relief now; null if it is possible.</summary>
    /// <param name="poor">Players with at least this much gold get no relief.</param>
    internal static string? ReliefRefusal(Player player, long poor) =>
        player.ReliefsToday >= ReliefsPerDay ? "今天的救济金已经领完，明天再来吧！"
        : player.Gold >= poor ? $"您的金币还有{poor}以上，暂时不需要救济！"
        : player.Gold + player.Bank >= poor ? "您的银行里还有金币，暂时不需要救济！"
        : player.ReliefPause > TimeSpan.Zero ? "刚刚领取过救济金，请稍后再来！" : null;

    /// <summary>
    /// Checks nothing itself, so callers must ask ReliefRefusal first. It uses up one of the day's
    /// reliefs and starts the pause, and returns only the amount paid, not the new total.
    /// </summary>
    internal static int PayRelief(Player player)
    {
        var relief = VipLevel.Relief(player);
        player.ReliefsToday++;
        player.NextRelief = player.World.Now + ReliefPause;
        player.Gold += relief;
        return relief;
    }

    // ---- the tank: it collects a part of every shot, and players can buy its gold once a day

    private CMD_GP_GoldFishInfoResult Tank(Player player, CMD_GP_QueryGoldFishInfo _) =>
        new() { lGodFishScore = player.Diary.Tank, dwMinCash = TankPrice, HavePay = player.Diary.Has(Span.Day, "tank") };
}
