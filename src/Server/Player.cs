using System.Text.Json.Serialization;
using Protocol;

namespace Server;

/// <summary>Somebody who plays: what is kept of them, and what lasts only while they are here.</summary>
public sealed partial class Player
{
    private const int FirstMultiple = 100;

    /// <summary>The world in which the player lives; its calendar is his.</summary>
    internal World World { get; private set; } = null!;

    public uint UserID { get; init; }
    public string Account { get; init; } = "";

    public string NickName { get; set; } = "";
    public ushort Face { get; set; } = 1;
    public byte Gender { get; set; }
    public string Mobile { get; set; } = "";
    /// <summary>Real name: 0 not told, 1 told, 2 a minor.</summary>
    public byte UserView { get; set; }
    public string PasswordHash { get; set; } = "";
    public string BankPasswordHash { get; set; } = "";

    public long Gold { get; set; } = 500_000;
    public long Bank { get; set; }
    public long Diamonds { get; set; } = 1_000;
    public double RedPackets { get; set; } = 200;

    /// <summary>All that was ever paid, in yuan; it makes the VIP level.</summary>
    public long Paid { get; set; }

    /// <summary>When each offer was bought last, by its key. The first purchase of all has its own offers.</summary>
    public Dictionary<int, DateTime> Bought { get; set; } = [];

    /// <summary>On which day the award of a card was taken last.</summary>
    public Dictionary<uint, DateOnly> CardAwards { get; set; } = [];

    /// <summary>Gold in the box that fills with every catch.</summary>
    public long Rebate { get; set; } = 180_000;

    /// <summary>Every catch brings points, which buy things.</summary>
    public long FishPoints { get; set; } = 100_000;
    public List<Exchange> Exchanges { get; set; } = [];

    public List<MoneyCode> MoneyCodes { get; set; } = [];
    /// <summary>The smallest amount of money for red packets is paid once.</summary>
    public bool TookFirstMoney { get; set; }

    public HashSet<string> UsedKeys { get; set; } = [];

    /// <summary>Where prizes go.</summary>
    public string Recipient { get; set; } = "";
    public string RecipientPhone { get; set; } = "";
    public string Address { get; set; } = "";

    /// <summary>The highest cannon multiple that is unlocked, and the one used last.</summary>
    public int GunMultiple { get; set; } = FirstMultiple;
    public int LastMultiple { get; set; }

    /// <summary>The VIP cannon to use without a special one; the best if not chosen.</summary>
    public int? VipCannon { get; set; }

    /// <summary>How often gold was given because none was left, and on which day.</summary>
    public int Reliefs { get; set; }
    public DateOnly ReliefDay { get; set; }

    [JsonIgnore]
    public int ReliefsToday
    {
        get => ReliefDay == World.Today ? Reliefs : 0;
        set => (Reliefs, ReliefDay) = (value, World.Today);
    }

    /// <summary>Boxes won in whack-a-mole and not yet opened, for each of its hammers.</summary>
    public int[] MoleBoxes { get; set; } = new int[Protocol.CMD_WhacMoleServer.Hammers];

    /// <summary>How many rewards for staying were taken, and on which day.</summary>
    public int Rewards { get; set; }
    public DateOnly RewardDay { get; set; }

    [JsonIgnore]
    public int RewardsToday
    {
        get => RewardDay == World.Today ? Rewards : 0;
        set => (Rewards, RewardDay) = (value, World.Today);
    }

    /// <summary>Seconds in which his cannon shoots by itself and for nothing.</summary>
    public int FreeFire { get; set; }

    /// <summary>Before that he gets no more.</summary>
    public DateTime NextRelief { get; set; }

    [JsonIgnore]
    public bool IsReliefPaused => NextRelief > World.Now;

    public Diary Diary { get; set; } = new();

    public int Level { get; set; } = 1;
    public long Experience { get; set; }

    public Collection Collection { get; set; } = new();

    public Glory Glory { get; set; } = new();

    /// <summary>How many of each item, by the id that bags use.</summary>
    public SortedDictionary<int, int> Bag { get; set; } = [];

    /// <summary>The number by which players find one another.</summary>
    [JsonIgnore]
    public uint GameID => UserID + 600_000;

    /// <summary>Proves to room and chat that this player logged on here.</summary>
    [JsonIgnore]
    public string DynamicPassword { get; set; } = "";

    /// <summary>Nobody plays with room cards here; the console can pretend it for the player's record.</summary>
    [JsonIgnore]
    public bool HasPlayedCards { get; set; }

    [JsonIgnore]
    public Seat? Seat { get; set; }

    [JsonIgnore]
    public string? ProvenPassword { get; set; }

    /// <summary>Shots towards the next draw for cash, and the cash that was drawn and not yet changed.</summary>
    public int CashShots { get; set; }
    public float Cash { get; set; }

    /// <summary>Stakes and prizes of games that are under way, by goods. A world that ends before them pays when the next one begins.</summary>
    public Dictionary<int, long> Owed { get; set; } = [];

    /// <summary>A negative count takes back what was settled.</summary>
    internal void Owe(int goods, long count)
    {
        if ((Owed[goods] = Owed.GetValueOrDefault(goods) + count) == 0) Owed.Remove(goods);
    }

    /// <summary>What nobody has dated yet begins now.</summary>
    internal void MoveInto(World world)
    {
        World = world;
        foreach (var (goods, count) in Owed) Earn(goods, count);
        Owed.Clear();
        if (LastSeen == 0) LastSeen = world.UnixSeconds;
        if (Diary.Day == default) Diary.Turn(world.Today);
        if (Glory.Until == default) Glory.Extend(world.Now, Glory.FreeDays);
        foreach (var letter in Letters.Where(letter => letter.Sent == default)) letter.Sent = world.Now;
    }

    /// <summary>False for goods that there are none of.</summary>
    public bool Earn(int goods, long count)
    {
        switch (goods)
        {
            case Goods.Gold.ID: Gold += count; break;
            case Goods.Diamond.ID: Diamonds += count; break;
            case Goods.RedPacket.ID: RedPackets += count; break;
            case >= Goods.MoonCake.ID and <= Goods.CandyBomb.ID: Tokens[goods] = Tokens.GetValueOrDefault(goods) + (int)count; break;
            default:
                if (Item.OfGoods(goods) is not { } item) return false;
                Bag[item.ID] = Bag.GetValueOrDefault(item.ID) + (int)count;
                break;
        }
        return true;
    }

    /// <summary>Everything that another account has.</summary>
    public void Take(Player other)
    {
        Gold += other.Gold;
        Bank += other.Bank;
        Diamonds += other.Diamonds;
        RedPackets += other.RedPackets;
        Paid += other.Paid;
        FishPoints += other.FishPoints;
        Cash += other.Cash;
        Rebate += other.Rebate;
        GunMultiple = Math.Max(GunMultiple, other.GunMultiple);
        TakeEquipment(other);
        Glory.Take(other.Glory, World.Now);
        foreach (var (item, count) in other.Bag) Bag[item] = Bag.GetValueOrDefault(item) + count;
        foreach (var (token, count) in other.Tokens) Tokens[token] = Tokens.GetValueOrDefault(token) + count;
        // A card lasts as long as the one that was bought later.
        foreach (var (offer, time) in other.Bought) Bought[offer] = Bought.TryGetValue(offer, out var own) && own > time ? own : time;
        Tickets.AddRange(other.Tickets);
        (other.Gold, other.Bank, other.Diamonds, other.RedPackets, other.Paid) = (0, 0, 0, 0, 0);
        (other.FishPoints, other.Cash, other.Rebate, other.GunMultiple) = (0, 0, 0, FirstMultiple);
        other.Bag.Clear();
        other.Tokens.Clear();
        other.Bought.Clear();
        other.Tickets.Clear();
    }

    public bool HasPassword(string password)
    {
        // Every request carries the password, and hashing is slow on purpose.
        if (ProvenPassword == password) return true;
        if (!Secret.Matches(password, PasswordHash)) return false;
        ProvenPassword = password;
        return true;
    }

    public void SetPassword(string password)
    {
        PasswordHash = Secret.Hash(password);
        ProvenPassword = password;
    }

    public bool HasBankPassword(string password) => BankPasswordHash != "" && Secret.Matches(password, BankPasswordHash);
}
