using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

// What a player owns and has done in festivals.
public sealed partial class Player
{
    public const int FirstNut = 20_001;
    public const int Nuts = 7;
    private const int FishForPearl = 15;
    private const int MostTorWins = 30;

    /// <summary>Number of festival items, by goods id. They can't be in the bag, where ore has the ids that they would get.</summary>
    public SortedDictionary<int, int> Tokens { get; set; } = new(Enumerable.Range(FirstNut, Nuts).ToDictionary(nut => nut, _ => 4))
    {
        [Goods.MoonCake.ID] = 10, [Goods.Bunting.ID] = 3, [Goods.CandyBomb.ID] = 30,
    };

    /// <summary>The day whose exchanges for moon cakes the player has seen last.</summary>
    public DateOnly CakeTradesSeen { get; set; }

    /// <summary>Number of draws at the lucky wheel so far. <see cref="TorGains"/> has the latest prizes.</summary>
    public int TorDraws { get; set; }
    public List<Gain> TorGains { get; set; } = [];

    /// <summary>Missiles that the player has staked on treasures.</summary>
    public List<TreasureStake> TreasureStakes { get; set; } = [];

    /// <summary>Attacks in the dragon palace towards each treasure box. <see cref="PalaceLegions"/> counts each legion, starting with the second.</summary>
    public int[] PalaceAttacks { get; set; } = new int[4];
    public int[] PalaceLegions { get; set; } = new int[9];

    public Dictionary<int, LuckyBag> LuckyBags { get; set; } = [];

    /// <summary>Game id of the friend who invited this player. <see cref="Invited"/> counts friends whom this player has invited.</summary>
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

    /// <summary>The lucky bag that the player owns for a collecting game. Its number is 0 if there is none.</summary>
    public LuckyBag BagOf(int game) => LuckyBags.TryGetValue(game, out var bag) && bag.Until > World.Now ? bag : default;

    /// <summary>Gives the player a random nut for moon cakes, and returns its number, 1 to 7.</summary>
    public byte FindNut()
    {
        var nut = World.Random.Next(Nuts);
        Tokens[FirstNut + nut] = Tokens.GetValueOrDefault(FirstNut + nut) + 1;
        return (byte)(nut + 1);
    }

    /// <summary>
    /// Goods that a catch drops for the pearl and sea beast activities; 0 for none. Two catches of each day have one for certain, so that
    /// players can take part in both.
    /// </summary>
    /// <param name="more">Whether this catch has one in addition to those of the day.</param>
    public int FindRelic(bool more = false) => Diary.Count(Deed.Fish) switch
    {
        FishForPearl => Goods.Pearl.ID,
        2 * FishForPearl => Goods.BeastQuota.ID,
        _ when more => World.Random.Next(2) == 0 ? Goods.Pearl.ID : Goods.BeastQuota.ID,
        _ => 0,
    };

    /// <summary>Uses festival items. Returns false if there are too few.</summary>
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

    /// <param name="Open">Whether the draw is still to come.</param>
    public sealed record TreasureStake(string Cycle, int Prize, int Count, DateTime Time, bool Open);
}
