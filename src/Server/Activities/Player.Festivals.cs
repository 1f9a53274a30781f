using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

// What festivals remember of a player.
public sealed partial class Player
{
    public const int FirstNut = 20_001;
    public const int Nuts = 7;
    private const int FishForPearl = 15;
    private const int MostTorWins = 30;

    /// <summary>What festivals are played with, by its number among goods. Bags know ore by the numbers that these would have there.</summary>
    public SortedDictionary<int, int> Tokens { get; set; } = new(Enumerable.Range(FirstNut, Nuts).ToDictionary(nut => nut, _ => 4))
    {
        [Goods.MoonCake.ID] = 10, [Goods.Bunting.ID] = 3, [Goods.CandyBomb.ID] = 30,
    };

    /// <summary>Draws of the lucky wheel, ever, and what the latest brought.</summary>
    public int TorDraws { get; set; }
    public List<Gain> TorGains { get; set; } = [];

    /// <summary>Missiles that he has staked on prizes.</summary>
    public List<TreasureStake> TreasureStakes { get; set; } = [];

    /// <summary>In the dragon's palace: attacks that count for each treasure box, and how often each legion from the second on has fought.</summary>
    public int[] PalaceAttacks { get; set; } = new int[4];
    public int[] PalaceLegions { get; set; } = new int[9];

    public Dictionary<int, LuckyBag> LuckyBags { get; set; } = [];

    /// <summary>The game id of the player who has brought him, neighbours whom he has brought, and what he took of his pool.</summary>
    public uint Recommender { get; set; }
    public int Invited { get; set; }
    public long PoolTaken { get; set; }

    [System.Text.Json.Serialization.JsonIgnore]
    public IEnumerable<tagActiveRecord> TorWins => TorGains.Select(gain =>
    {
        var record = new tagActiveRecord { szNickName = NickName, wItemCount = 1, szInsertDate = $"{gain.Time:MM-dd HH:mm}" };
        record.GoodsInfo[0] = Offer.Item(gain.Goods, gain.Count);
        return record;
    });

    /// <summary>The lucky bag that he owns for a game beside the fishing; its number is 0 when there is none.</summary>
    public LuckyBag BagOf(int game) => LuckyBags.TryGetValue(game, out var bag) && bag.Until > World.Now ? bag : default;

    /// <summary>Now and then a fish has eaten something that belongs into a moon cake. 1 to 7, or 0 for nothing.</summary>
    public byte FindNut()
    {
        var nut = World.Random.Next(Nuts);
        Tokens[FirstNut + nut] = Tokens.GetValueOrDefault(FirstNut + nut) + 1;
        return (byte)(nut + 1);
    }

    /// <summary>
    /// The goods that a catch has dropped, 0 for none: a fish has eaten a pearl, or part of a beast. Each day brings one of both, for a
    /// turn at their activities.
    /// </summary>
    /// <param name="more">Also after those of the day.</param>
    public int FindRelic(bool more = false) => Diary.Count(Deed.Fish) switch
    {
        FishForPearl => Goods.Pearl.ID,
        2 * FishForPearl => Goods.BeastQuota.ID,
        _ when more => World.Random.Next(2) == 0 ? Goods.Pearl.ID : Goods.BeastQuota.ID,
        _ => 0,
    };

    /// <summary>False when there are not so many.</summary>
    public bool Use(int token, int count)
    {
        if (count < 0 || Tokens.GetValueOrDefault(token) < count) return false;
        Tokens[token] -= count;
        return true;
    }

    public void NoteTor((int Goods, long Count) prize)
    {
        TorGains.Insert(0, new(prize.Goods, prize.Count, World.Now));
        if (TorGains.Count > MostTorWins) TorGains.RemoveAt(MostTorWins);
    }

    public readonly record struct LuckyBag(int Bag, DateTime Until)
    {
        [System.Text.Json.Serialization.JsonIgnore]
        public string Text => Bag == 0 ? "" : $"有效期至{Until:MM-dd HH:mm}";
    }

    public readonly record struct Gain(int Goods, long Count, DateTime Time);

    /// <param name="Open">Its cycle has not been drawn yet.</param>
    public sealed record TreasureStake(string Cycle, int Prize, int Count, DateTime Time, bool Open);
}
