namespace Server;

/// <summary>A ranking with prizes for each day, week and month.</summary>
/// <param name="Top">The number by which clients know the ranking.</param>
public sealed record Contest(byte Top, string Name, Deed Deed)
{
    public const byte Tycoons = 1;
    public const byte Riches = 8;
    public const int Places = 30;

    /// <summary>Yuan that a player has to pay in a day to be ranked as a tycoon.</summary>
    public const int TycoonThreshold = 100;
    public const int TycoonPlaces = 20;

    /// <summary>All contests, in the order in which players see them.</summary>
    public static readonly Contest[] All =
    [
        new(2, "捕鱼大赛", Deed.Catches),
        new(3, "欢乐炸炸乐", Deed.TorpedoPoints),
        new(4, "比赛场积分", Deed.Match),
        new(5, "超级鱼积分赛", Deed.SuperFish),
        new(6, "大闹龙宫", Deed.PiranhaPoints),
        new(7, "地鼠积分", Deed.MolePoints),
        new(Riches, "财富排行", default),
        new(Tycoons, "土豪排行", Deed.Payments),
    ];

    public static readonly (Span Span, string Last)[] Periods = [(Span.Day, "昨日"), (Span.Week, "上周"), (Span.Month, "上月")];

    /// <summary>Value in yuan of the gift card that the first three of a month get instead of gold; 0 for all others.</summary>
    public static int Card(Span span, int place) => span == Span.Month ? place switch { 1 => 500, 2 => 200, 3 => 100, _ => 0 } : 0;

    /// <summary>Gold for a place in the ranking.</summary>
    public static long Prize(Span span, int place) => span switch
    {
        Span.Day => 1,
        Span.Week => 5,
        _ => 20,
    } * (place switch { 1 => 50_000, 2 => 30_000, 3 => 20_000, <= 10 => 10_000, _ => 3_000 });

    /// <summary>Gold for a place among the tycoons, who are ranked by day only and get twice as much.</summary>
    public static long TycoonPrize(int place) => 2 * Prize(Span.Day, place);

    /// <summary>Equipment that the first three tycoons get for a week.</summary>
    public static GiftEquipment? TycoonWear(int place) => place switch
    {
        1 => new(Equipment.Cannon, 512, false, 7),
        2 => new(Equipment.Wing, 32, false, 7),
        3 => new(Equipment.Wing, 16, false, 7),
        _ => null,
    };
}
