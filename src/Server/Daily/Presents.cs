using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>Gifts for coming back: the sign-in calendar, the gifts of the first week, and the daily activity boxes.</summary>
public static class Presents
{
    public const int CalendarDays = 30;
    public const int FirstWeek = 7;

    public const int Box = 40;

    private static readonly (int Goods, int Count)[] Usual = [(Goods.Gold.ID, 3_000), (Goods.Freeze.ID, 3), (Goods.Gold.ID, 5_000),
        (Goods.CallFish.ID, 3), (Goods.Diamond.ID, 10)];

    private static readonly (ushort Equip, long Bit, ushort Days, (int Goods, int Count)[] Goods)[] Week =
    [
        (0, 0, 0, [(Goods.Gold.ID, 10_000), (Goods.Diamond.ID, 10), (Goods.Freeze.ID, 5), (Goods.LockFish.ID, 5)]),
        (0, 0, 0, [(Goods.Gold.ID, 20_000), (Goods.CallFish.ID, 5), (Goods.LockFish.ID, 5), (Goods.BronzeTorpedo.ID, 1)]),
        (2, 2, 7, [(Goods.Gold.ID, 20_000), (Goods.Diamond.ID, 20), (Goods.CallFish.ID, 5)]),
        (0, 0, 0, [(Goods.Gold.ID, 30_000), (Goods.Freeze.ID, 5), (Goods.LockFish.ID, 5), (Goods.BronzeTorpedo.ID, 2)]),
        (0, 0, 0, [(Goods.Gold.ID, 40_000), (Goods.Diamond.ID, 30), (Goods.Rage.ID, 2), (Goods.Scatter.ID, 2)]),
        (0, 0, 0, [(Goods.Gold.ID, 50_000), (Goods.Diamond.ID, 50), (Goods.Rage.ID, 3), (Goods.SilverTorpedo.ID, 1)]),
        (1, 8, 7, [(Goods.Gold.ID, 100_000), (Goods.Diamond.ID, 100), (Goods.GoldTorpedo.ID, 1)]),
    ];

    /// <summary>Contents of the activity boxes. Each one takes 40 points more than the one before.</summary>
    private static readonly (int Gold, int Diamonds)[] Boxes = [(3_000, 0), (5_000, 5), (8_000, 10), (12_000, 15), (20_000, 30)];

    /// <summary>The gift for a day of the calendar. Nobles get twice as much.</summary>
    /// <param name="day">The first day is 0.</param>
    public static tagSigninConfig OfDay(int day)
    {
        var (goods, count) = Usual[day % Usual.Length];
        return new() { nDayID = day + 1, nGoodID = goods, nGoodCount = count * (1 + (day / 10)), bVipExtra = true };
    }

    /// <summary>The player's day since joining, starting with 1. The first week ends with day 7.</summary>
    public static int DayOf(Player player) => player.Diary.Day.DayNumber - player.Diary.Joined.DayNumber + 1;

    public static string Gift(int day) => $"gift{day}";

    public static CMD_GP_NewPlayGiftForDay WeekOf(Player player)
    {
        var week = new CMD_GP_NewPlayGiftForDay { wDayID = (ushort)DayOf(player) };
        foreach (var (i, (equip, bit, days, goods)) in Week.Index())
        {
            week.bGiveGiftForDay[i] = player.Diary.Has(Span.Ever, Gift(i + 1));
            (week.wDay[i], week.wItemCount[i]) = ((ushort)(i + 1), (ushort)goods.Length);
            (week.wEquipType[i], week.i64EquipValue[i], week.wValidDay[i]) = (equip, bit, days);
            for (var j = 0; j < goods.Length; j++) week.GoodsInfo[i, j] = Offer.Item(goods[j].Goods, goods[j].Count);
        }
        return week;
    }

    /// <summary>The activity boxes. Index 0 has no box and counts as taken.</summary>
    public static CMD_GP_LivelyAward BoxesOf(Player player)
    {
        var boxes = new CMD_GP_LivelyAward();
        boxes.bGiveLivelyAward[0] = true;
        foreach (var (i, (gold, diamonds)) in Boxes.Index())
        {
            boxes.bGiveLivelyAward[i + 1] = player.Diary.Has(Span.Day, $"box{i + 1}");
            var box = boxes.LivelyAwardInfo[i + 1];
            (box.nLivelyIndex, box.nLively, box.wGoodsCount) = ((ushort)(i + 2), (ushort)(Box * (i + 1)), 2);
            (box.GoodsInfo[0], box.GoodsInfo[1]) = (Offer.Item(Goods.Gold.ID, gold), Offer.Item(Goods.Diamond.ID, diamonds));
        }
        return boxes;
    }
}
