using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>
/// The activities of the hall (main command 201). Players stake items that are worth gold, and in the long run win a little less than that.
/// </summary>
public sealed partial class ActivityCentre(PracticeServer server)
{
    /// <summary>Value in gold of the items that most activities are played with.</summary>
    public const int Token = 20_000;

    /// <summary>Part of each stake that goes into the pool, in percent.</summary>
    private const int ToPool = 2;

    /// <summary>The number by which clients know the panel of the activity centre.</summary>
    public const byte CentrePanel = 3;

    /// <summary>The panel with the notices, which tell new players what to do and lead to the guide.</summary>
    private const byte NoticePanel = 26;

    private const int MostRecords = 12;
    private const int Ranks = 100;

    private readonly Random _random = server.World.Luck();
    private readonly Dictionary<int, long> _pools = [];

    /// <summary>When a part of each pool was last won.</summary>
    private readonly Dictionary<int, DateTime> _shared = [];
    private readonly DateTime _opened = server.Now;
    private readonly Dictionary<int, List<tagActiveRecord>> _records = [];
    private readonly Treasure _treasure = new(server);
    private Dictionary<int, Activity> _activities = null!;

    public void Register(Handlers handlers)
    {
        _activities = new[] { Draws(), Claims(), Festivals() }.SelectMany(all => all).ToDictionary(activity => (int)activity.ID);
        SellPacks();
        SellFestivalPacks();
        handlers.OnAnybody<CMD_GP_LoadActivityInfo>(List);
        handlers.On<CMD_GP_LoadActivityUserInfo>(Show);
        handlers.On<CMD_GP_ActivityReward>(Play);
        handlers.OnAnybody<CMD_GP_ActiveRecord>(Records);
        handlers.On<CMD_GP_LotteryTick>(Lottery);
        server.DayEnds += PayTickets;
        handlers.On<CMD_GP_SetRecommed>(SetRecommender);
        _treasure.Register(handlers);
        new PrizeWheel(server).Register(handlers);
    }

    private static CMD_GP_ActivityResult Refuse(string reason) => new() { szNotifyContent = reason };

    private static CMD_GP_OperateFailure Ended() => new() { lResultCode = 1, szDescribeString = "活动已结束！" };

    private static CMD_GP_ActivityResult TooFew() => Refuse("您的道具不足！");

    private void List(Connection from, CMD_GP_LoadActivityInfo _)
    {
        var month = Diary.Start(Span.Month, server.Today);
        from.Send(new CMD_GP_ActivityInfo
        {
            ActivityStatus = [.. _activities.Values.Where(activity => !activity.IsHidden).Select(activity => new tagActivityParameter
            {
                wActivityID = activity.ID,
                cbPanelOpenType = activity.Panel,
                wMemberOrder = (ushort)activity.Level,
                szTaskName = activity.Name,
                szActiveTimeDes = activity.IsForEver ? "长期有效" : $"{month:M月d日}-{Diary.Next(Span.Month, month).AddDays(-1):M月d日}",
            })],
        });
        from.Send(201, 476);
    }

    private void Show(Connection from, Player player, CMD_GP_LoadActivityUserInfo request)
    {
        if (!_activities.TryGetValue(request.wActivityID, out var activity))
        {
            from.Send(Ended());
            return;
        }
        if (activity.Progress is { } progress) from.Send(progress(player));
        var info = new CMD_GP_SendActivityUserInfo { wActivityID = activity.ID, cbOperateID = request.cbOperateID };
        activity.Show(player, info);
        from.Send(info);
    }

    private Record Play(Player player, CMD_GP_ActivityReward request)
    {
        var result = Refuse("活动已结束！");
        if (_activities.TryGetValue(request.wActivityID, out var activity) && activity.Play is { } play)
        {
            result = play(player, (int)Math.Min(request.dwFinishInfo, int.MaxValue), request.wOperateIndex);
            result.i64Storage = PoolOf(activity.ID);
        }
        if (result.bSuccessed)
        {
            var plays = player.Today.Plays;
            plays[request.wActivityID] = plays.GetValueOrDefault(request.wActivityID) + 1;
            if (activity!.Deed != "" && result.cbAwardCount > 0) Note(activity, player.NickName, VipLevel.Of(player), result);
        }
        return result;
    }

    // ---- prizes and pools

    /// <summary>Gives the player prizes, and lists them in the answer.</summary>
    private static CMD_GP_ActivityResult Win(Player player, params IEnumerable<(int Goods, long Count)> prizes)
    {
        var result = new CMD_GP_ActivityResult { bSuccessed = true };
        foreach (var prize in prizes.GroupBy(prize => prize.Goods, prize => prize.Count).Take(result.GoodsInfo.Length))
        {
            player.Earn(prize.Key, prize.Sum());
            result.GoodsInfo[result.cbAwardCount++] = Offer.Item(prize.Key, prize.Sum());
        }
        return result;
    }

    private long PoolOf(int activity) => _pools.TryGetValue(activity, out var pool) ? pool : _pools[activity] = 20_000_000 + _random.Next(9_000_000);

    private void Feed(int activity, int stakes) => _pools[activity] = PoolOf(activity) + ((long)stakes * Token * ToPool / 100);

    /// <summary>Takes a part out of a pool, in percent.</summary>
    private long Share(int activity, int percent)
    {
        var share = PoolOf(activity) * percent / 100;
        _pools[activity] -= share;
        _shared[activity] = server.Now;
        return share;
    }

    /// <summary>When a part of the pool was last won. Until then, the time of the server's start.</summary>
    private string LastShare(int activity) => $"{_shared.GetValueOrDefault(activity, _opened):yyyy-MM-dd HH:mm}";

    // ---- what others have won

    private void Records(Connection from, CMD_GP_ActiveRecord request)
    {
        var asked = request.wActivityID;
        var isRank = asked is > Ranks and < Ranks + 50;
        if (!_activities.TryGetValue(isRank ? asked - Ranks : asked, out var activity))
        {
            from.Send(Ended());
            return;
        }
        var records = activity.Own is { } own ? server.LoggedOn(from, request.dwUserID) is { } player ? [.. own(player)] : [] : RecordsOf(activity);
        from.Send(new CMD_GP_ActiveRecordResult { RecordList = isRank ? [.. records.OrderByDescending(r => r.GoodsInfo[0].lPropertyCount)] : [.. records] });
    }

    private List<tagActiveRecord> RecordsOf(Activity activity)
    {
        if (_records.TryGetValue(activity.ID, out var records)) return records;
        _records[activity.ID] = records = [];
        var (pool, shared) = (_pools.GetValueOrDefault(activity.ID), _shared.GetValueOrDefault(activity.ID, _opened));
        foreach (var neighbour in Neighbour.All.Take(6))
            if (WinOf(activity) is { cbAwardCount: > 0 } win) Note(activity, neighbour.Name, LevelOf(neighbour), win);
        // The player may already see the pool, and these wins are older.
        if (pool > 0) _pools[activity.ID] = pool;
        _shared[activity.ID] = shared;
        return records;
    }

    private int LevelOf(Neighbour neighbour) => VipLevel.Of(server.Accounts.Find(neighbour.ID)!);

    /// <summary>The best prize of a neighbour who plays several times. Some activities have none for neighbours.</summary>
    private CMD_GP_ActivityResult? WinOf(Activity activity)
    {
        const int Plays = 10;
        var player = new Player();
        player.MoveInto(server.World);
        player.Diary.Note(Deed.Payments, FlipGoals[0]);
        foreach (var item in Item.All) player.Bag[item.ID] = Plays;
        var operation = activity.ID switch { Activities.Zodiac => _random.Next(Zodiac.Length), Activities.MidAutumn => MakeWish, _ => 1 };
        return Enumerable.Range(0, Plays).Select(_ => activity.Play?.Invoke(player, 1, operation))
            .MaxBy(result => result?.GoodsInfo[0] is { } prize ? new Prize(prize.dwPropertyID, (int)prize.lPropertyCount, 1).Worth : 0);
    }

    private void Note(Activity activity, string name, int level, CMD_GP_ActivityResult result)
    {
        var record = new tagActiveRecord
        {
            wMemberOrder = (ushort)level,
            szNickName = name,
            szRecordDes = string.Format(activity.Deed, result.wRecordIndex[0], Zodiac[result.wRecordIndex[1] % Zodiac.Length].Name),
            wItemCount = result.cbAwardCount,
            szInsertDate = $"{server.Now:MM-dd HH:mm}",
        };
        result.GoodsInfo.CopyTo(record.GoodsInfo, 0);
        var records = RecordsOf(activity);
        records.Add(record);
        if (records.Count > MostRecords) records.RemoveAt(0);
    }
}
