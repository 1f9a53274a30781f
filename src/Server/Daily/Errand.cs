using Protocol;

namespace Server;

/// <summary>A task for a day, for a week or without a time limit, and its award.</summary>
/// <param name="Way">Where the client leads players who want to do the task: 2 to a fishing room, 1 to the noble levels, 0 nowhere.</param>
/// <param name="Award">Id of the goods that it brings.</param>
public sealed record Errand(ushort ID, Span Span, ushort Way, string Text, long Target, Func<Player, long> Done, int Award, int Count)
{
    /// <summary>Goods id of activity points.</summary>
    public const int ActivityPoints = 19;

    /// <summary>Goods id of glory points.</summary>
    public const int GloryPoints = 10_004;

    /// <summary>Name under which diaries note the award for a noble level, which payments bring.</summary>
    internal const string ForNobles = "task45";

    private const int DailyPage = 1, WeeklyPage = 2, GrowthPage = 3;

    public static readonly Errand[] All =
    [
        Today(1, 0, "完成每日签到", 1, Deed.CheckIns, 20),
        Today(2, 2, "捕获50条鱼", 50, Deed.Fish, 30),
        Today(3, 2, "捕获10条大鱼（30倍以上）", 10, Deed.BigFish, 40),
        Today(4, 2, "捕获1个首领", 1, Deed.Bosses, 40),
        Today(5, 2, "发射300发炮弹", 300, Deed.Shots, 30),
        Today(6, 2, "使用1枚鱼雷", 1, Deed.Torpedoes, 20),
        Today(7, 0, "打中20只地鼠", 20, Deed.Moles, 20),
        Today(8, 0, "在线20分钟", 20 * 60, Deed.Time, 20, unit: 60),
        new(9, Span.Day, 0, "今日完成3个每日任务", 3, player => DailyDone(player, Span.Day), Goods.Hammer.ID, 2),
        Counted(10, Span.Day, 0, "今日打中40只地鼠", 40, Deed.Moles, Goods.CapsuleCard.ID, 2),
        Counted(11, Span.Day, 2, "今日捕获100条鱼", 100, Deed.Fish, Goods.WheelTicket.ID, 2),
        Counted(12, Span.Day, 2, "今日发射600发炮弹", 600, Deed.Shots, Goods.BlessingCard.ID, 2),
        Counted(13, Span.Day, 2, "今日捕获20条大鱼（30倍以上）", 20, Deed.BigFish, Goods.StarCoin.ID, 2),
        Counted(21, Span.Week, 2, "本周捕获1000条鱼", 1_000, Deed.Fish, Goods.Gold.ID, 50_000),
        Counted(22, Span.Week, 2, "本周捕获10个首领", 10, Deed.Bosses, Goods.Diamond.ID, 50),
        Counted(23, Span.Week, 0, "本周签到5天", 5, Deed.CheckIns, 4, 3),
        new(24, Span.Week, 0, "本周完成20个每日任务", 20, player => DailyDone(player, Span.Week), Goods.Diamond.ID, 30),
        Counted(41, Span.Ever, 2, "初出茅庐：累计捕获100条鱼", 100, Deed.Fish, Goods.Gold.ID, 10_000),
        Counted(42, Span.Ever, 2, "渔场老手：累计捕获3000条鱼", 3_000, Deed.Fish, Goods.Gold.ID, 100_000),
        Counted(43, Span.Ever, 2, "首领克星：累计捕获30个首领", 30, Deed.Bosses, Goods.Diamond.ID, 100),
        new(44, Span.Ever, 2, "等级达到10级", 10, player => player.Level, Goods.Diamond.ID, 60),
        new(45, Span.Ever, 1, "贵族等级达到6", 6, player => VipLevel.Of(player), 6, 1),
    ];

    /// <summary>Tasks of the hall of glory, for a day or for a season of one month. They bring glory points.</summary>
    public static readonly Errand[] OfGlory =
    [
        Glory(101, Span.Day, 0, "每日签到一次", 1, Deed.CheckIns, 20),
        Glory(102, Span.Day, 2, "捕获100条鱼", 100, Deed.Fish, 30),
        Glory(103, Span.Day, 2, "捕获2个首领", 2, Deed.Bosses, 50),
        Glory(104, Span.Day, 2, "捕鱼获得50万金币", 500_000, Deed.CaughtGold, 40),
        Glory(105, Span.Day, 2, "发射500发炮弹", 500, Deed.Shots, 30),
        Glory(106, Span.Day, 1, "今日充值6元", 6, Deed.Payments, 60),
        Glory(121, Span.Month, 0, "本赛季签到15天", 15, Deed.CheckIns, 200),
        Glory(122, Span.Month, 2, "本赛季捕获5000条鱼", 5_000, Deed.Fish, 300),
        Glory(123, Span.Month, 2, "本赛季捕获50个首领", 50, Deed.Bosses, 400),
        Glory(124, Span.Month, 2, "本赛季使用20枚鱼雷", 20, Deed.Torpedoes, 300),
        Glory(125, Span.Month, 1, "本赛季充值98元", 98, Deed.Payments, 500),
    ];

    /// <summary>The tasks of a player. Only nobles can play whack-a-mole, so only they have its tasks.</summary>
    public static IEnumerable<Errand> Of(Player player) => VipLevel.Of(player) > 0 ? All : All.Where(errand => errand.ID is not (7 or 10));

    public bool IsDaily => Award == ActivityPoints;

    /// <summary>Page of the client's task list. The daily page can only show activity points, so daily tasks with other awards are on the last page.</summary>
    public int Page => IsDaily ? DailyPage : Span == Span.Week ? WeeklyPage : GrowthPage;

    public long Progress(Player player) => Math.Min(Target, Done(player));

    /// <summary>0 for a task in progress, 1 if it is done, 2 if the award was taken.</summary>
    public byte Status(Player player) => player.Diary.Has(Span, Name) ? (byte)2 : Done(player) >= Target ? (byte)1 : (byte)0;

    /// <summary>Takes the award. Returns false if the task isn't done, or the award was taken before.</summary>
    public bool Take(Player player) => Status(player) == 1 && player.Diary.Take(Span, Name);

    private string Name => $"task{ID}";

    /// <summary>
    /// Number of daily tasks that are done. Those whose award still waits count, too, because clients show the same list while its awards are taken.
    /// </summary>
    private static long DailyDone(Player player, Span span) =>
        player.Diary.Count(Deed.Tasks, span) + Of(player).Count(errand => errand.IsDaily && errand.Status(player) == 1);

    private static Errand Today(ushort id, ushort way, string text, int target, Deed deed, int points, int unit = 1) =>
        new(id, Span.Day, way, text, target / unit, player => player.Diary.Count(deed) / unit, ActivityPoints, points);

    private static Errand Glory(ushort id, Span span, ushort way, string text, int target, Deed deed, int points) =>
        Counted(id, span, way, text, target, deed, GloryPoints, points);

    private static Errand Counted(ushort id, Span span, ushort way, string text, int target, Deed deed, int award, int count) =>
        new(id, span, way, text, target, player => player.Diary.Count(deed, span), award, count);
}
