using System.Text.Json.Serialization;
using Protocol;

namespace Server;

/// <summary>A player: what is saved, and what is only needed while the server runs.</summary>
public sealed partial class Player
{
    private const int FirstMultiple = 100;

    /// <summary>The date and time that this player's data refer to.</summary>
    internal World World { get; private set; } = null!;

    public uint UserID { get; init; }
    public string Account { get; init; } = "";

    public string NickName { get; set; } = "";
    public ushort Face { get; set; } = 1;
    public byte Gender { get; set; }
    public string Mobile { get; set; } = "";
    /// <summary>Proof of age: 0 for none, 1 for an adult, 2 for a minor.</summary>
    public byte UserView { get; set; }
    public string PasswordHash { get; set; } = "";
    public string BankPasswordHash { get; set; } = "";

    public long Gold { get; set; } = 500_000;
    public long Bank { get; set; }
    public long Diamonds { get; set; } = 1_000;
    public double RedPackets { get; set; } = 10;

    /// <summary>
    /// The player's gold, including what lies in the bank and what was left in letters for more than a day. Torpedoes don't count: nobody can
    /// hide gold in them without a loss.
    /// </summary>
    [JsonIgnore]
    public long Savings => Gold + Bank
        + Letters.Where(letter => letter.Sent < World.Now.AddDays(-1)).SelectMany(letter => letter.Gifts)
            .Where(gift => gift.Goods == Goods.Gold.ID).Sum(gift => gift.Count);

    /// <summary>Everything that the player has paid, in yuan. It decides the VIP level.</summary>
    public long Paid { get; set; }

    /// <summary>When each offer was bought last, by its key. Some offers are only for a player's first purchase.</summary>
    public Dictionary<int, DateTime> Bought { get; set; } = [];

    /// <summary>The day on which the award of each daily card was last taken.</summary>
    public Dictionary<uint, DateOnly> CardAwards { get; set; } = [];

    /// <summary>Gold in the rebate box, which grows with every catch.</summary>
    public long Rebate { get; set; } = 180_000;

    /// <summary>Points from catches, which can be spent in the hall.</summary>
    public long FishPoints { get; set; } = 100_000;
    public List<Exchange> Exchanges { get; set; } = [];

    public List<MoneyCode> MoneyCodes { get; set; } = [];
    /// <summary>Whether the player has exchanged red packets for the smallest amount of money, which is possible only once.</summary>
    public bool TookFirstMoney { get; set; }

    public HashSet<string> UsedKeys { get; set; } = [];

    /// <summary>Name of the person to whom prizes are sent.</summary>
    public string Recipient { get; set; } = "";
    public string RecipientPhone { get; set; } = "";
    public string Address { get; set; } = "";

    /// <summary>The highest cannon multiple that the player has unlocked.</summary>
    public int GunMultiple { get; set; } = FirstMultiple;

    /// <summary>The multiple that the player used last, in gold: the same multiple costs more in some rooms.</summary>
    public int LastStake { get; set; }

    /// <summary>The VIP cannon that the player has chosen for use without a special one; null for the best one.</summary>
    public int? VipCannon { get; set; }

    /// <summary>Number of times that the player got relief on <see cref="ReliefDay"/>.</summary>
    public int Reliefs { get; set; }
    public DateOnly ReliefDay { get; set; }

    [JsonIgnore]
    public int ReliefsToday
    {
        get => ReliefDay == World.Today ? Reliefs : 0;
        set => (Reliefs, ReliefDay) = (value, World.Today);
    }

    /// <summary>Boxes won in whack-a-mole that are still closed, for each hammer.</summary>
    public int[] MoleBoxes { get; set; } = new int[Protocol.CMD_WhacMoleServer.Hammers];

    /// <summary>Number of rewards for staying that the player took on <see cref="RewardDay"/>.</summary>
    public int Rewards { get; set; }
    public DateOnly RewardDay { get; set; }

    [JsonIgnore]
    public int RewardsToday
    {
        get => RewardDay == World.Today ? Rewards : 0;
        set => (Rewards, RewardDay) = (value, World.Today);
    }

    /// <summary>Seconds at fishing tables on <see cref="StayDay"/>, since the last reward for staying.</summary>
    public double Stayed { get; set; }
    public DateOnly StayDay { get; set; }

    [JsonIgnore]
    public double StayedToday
    {
        get => StayDay == World.Today ? Stayed : 0;
        set => (Stayed, StayDay) = (value, World.Today);
    }

    /// <summary>Earned at the tables of 2D rooms. It can't be used in 3D rooms, where other things are earned for other amounts.</summary>
    public Earnings Earned { get; set; } = new();
    public Earnings EarnedIn3D { get; set; } = new();

    /// <summary>Gold shot towards the next draw or box of each 3D level. It counts only there, because dearer shots bring better prizes.</summary>
    public Dictionary<ushort, long> EnergyIn3D { get; set; } = [];

    /// <summary>Seconds of free automatic fire that are left.</summary>
    public int FreeFire { get; set; }

    /// <summary>When the player can get relief again.</summary>
    public DateTime NextRelief { get; set; }

    /// <summary>Time until the player can get relief again. No pause is longer than the usual one, even if the clock was ahead at the last relief.</summary>
    [JsonIgnore]
    public TimeSpan ReliefPause => NextRelief - World.Now is var left && left > TimeSpan.Zero && left <= HallService.ReliefPause ? left : TimeSpan.Zero;

    public Diary Diary { get; set; } = new();

    public int Level { get; set; } = 1;
    public long Experience { get; set; }

    public Collection Collection { get; set; } = new();

    public Glory Glory { get; set; } = new();

    /// <summary>Number of each item, by its id in bags.</summary>
    public SortedDictionary<int, int> Bag { get; set; } = [];

    /// <summary>The public number by which players find each other.</summary>
    [JsonIgnore]
    public uint GameID => UserID + 600_000;

    /// <summary>Proves to rooms and chat that the player has logged on. Each logon creates a new one.</summary>
    [JsonIgnore]
    public string DynamicPassword { get; set; } = "";

    /// <summary>Number of games of room cards in the player's record. No room offers them, but the console can add some.</summary>
    [JsonIgnore]
    public int CardGames { get; set; }

    [JsonIgnore]
    public Seat? Seat { get; set; }

    [JsonIgnore]
    public string? ProvenPassword { get; set; }

    /// <summary>Shots towards the next draw for cash. <see cref="Cash"/> is what was drawn and not yet exchanged.</summary>
    public int CashShots { get; set; }
    public float Cash { get; set; }

    /// <summary>Stakes and prizes of games in progress, by goods. If the server ends before them, they are paid at its next start.</summary>
    public Dictionary<int, long> Owed { get; set; } = [];

    /// <summary>Adds to what the player is owed. A negative count removes what was settled.</summary>
    internal void Owe(int goods, long count)
    {
        if ((Owed[goods] = Owed.GetValueOrDefault(goods) + count) == 0) Owed.Remove(goods);
    }

    /// <summary>Called when a player is loaded or created: pays what is owed, and sets dates that are still missing.</summary>
    internal void MoveInto(World world)
    {
        World = world;
        foreach (var (goods, count) in Owed) Earn(goods, count);
        Owed.Clear();
        if (LastSeen == 0) LastSeen = world.UnixSeconds;
        if (Diary.Day == default)
        {
            Diary.Turn(world.Today);
            foreach (var (type, bit) in Trial) Equip(type, bit, TrialDays);
        }
        if (Glory.Until == default) Glory.Extend(world.Now, Glory.FreeDays);
        foreach (var letter in Letters.Where(letter => letter.Sent == default)) letter.Sent = world.Now;
    }

    /// <summary>Returns false if there are no such goods.</summary>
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

    public bool HasPassword(string password)
    {
        // Every request contains the password, and hashing is slow on purpose: the last right one is remembered.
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
