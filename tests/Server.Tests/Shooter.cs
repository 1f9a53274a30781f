using Protocol;
using static Protocol.CMD_FishServer;

namespace Server.Tests;

/// <summary>
/// Shoots at one table as fast as the machine allows, takes all prizes, and works out how much of the gold comes back. Luck with catches
/// doesn't count: each shot is credited with the average of its catch, so that few of them give an exact result.
/// </summary>
internal sealed class Shooter
{
    private const double SecondsPerShot = 0.3;
    private const int LastPiranha = 57;
    private const long ShotsForAnEvening = 2_000;

    private readonly Seat _seat;
    private readonly FishingTable _table;
    private readonly Random _luck = new(7);

    public Shooter(Seat seat)
    {
        (_seat, _table) = (seat, (FishingTable)seat.Table.Game);
        // There is no client, and the extra finds of a day's first fish would distort the result.
        _seat.Connection = null;
        Player.Diary.Note(Deed.Fish, 100);
        // Nor must what was earned in another room count for this one.
        (Player.Earned, Player.EarnedIn3D, Player.EnergyIn3D) = (new(), new(), []);
    }

    private Player Player => _seat.Player;

    /// <summary>Returns what each gold spent has brought back.</summary>
    public double Shoot(int shots, int multiple)
    {
        var stake = (long)multiple * Room.Unit;
        Player.Gold = 1_000_000_000_000_000;
        TakeAll();
        (Player.Earned, Player.EarnedIn3D, Player.EnergyIn3D) = (new(), new(), []);
        var before = Worth;
        double luck = 0;
        long cost = 0;
        for (var i = 0; i < shots; i++)
        {
            if (Next() is not { } target) continue;
            var chance = _table.Chance(_seat.Chair, target.Species, stake);
            cost += Fire(target, multiple);
            // Bosses that pay for hits have other odds.
            if (target.Species.Kind is < Species.SuperBoss or > LastPiranha)
                luck += ((_table.Swimming.Any(fish => fish.ID == target.ID) ? 0 : 1) - chance) * stake * target.Species.Worth;
            if (i % 50 == 0) TakeAll();
        }
        TakeAll();
        return 1 + ((Worth - before - luck) / cost);
    }

    /// <summary>Plays as most players do: with as much as their gold allows for an evening.</summary>
    public void Play(int shots)
    {
        for (var i = 0; i < shots; i++)
        {
            if (Next() is { } target) Fire(target, Room.Multiples.LastOrDefault(multiple => multiple * ShotsForAnEvening <= Player.Gold, Room.Multiples[0]));
            if (i % 50 == 0) TakeAll();
        }
        TakeAll();
    }

    private RoomKind Room => _seat.Table.Room.RoomKind;

    /// <summary>Lets time pass until the next shot, and returns a fish to aim at; null if there is none.</summary>
    private Fish? Next()
    {
        _table.Tick(TimeSpan.FromSeconds(SecondsPerShot));
        var sea = _table.Swimming.ToArray();
        return sea.Length == 0 ? null : sea[_luck.Next(sea.Length)];
    }

    /// <summary>Shoots at a fish and returns what the shot has cost.</summary>
    private long Fire(Fish target, int multiple)
    {
        var gold = Player.Gold;
        Send(new CMD_C_UserFire { bullet_mulriple = multiple, game_mulriple = 1, wBulletCount = 1 });
        var cost = gold - Player.Gold;
        Send(new CMD_C_CatchFish { chair_id = _seat.Chair, bullet_mulriple = multiple, fishs_Id = [target.ID] });
        if (target.Species.IsBomb) Send(new CMD_C_CatchSweepFish { fish_id = target.ID });
        return cost;
    }

    /// <summary>Value of everything that the player has, with tickets, points and festival items at their best price in gold.</summary>
    private double Worth => Player.Gold + Player.Rebate + (Player.RedPackets * HallService.GoldPerTicket) + (Player.FishPoints / 100.0)
        + Player.Bag.Sum(item => item.Value * (double)(Item.Find(item.Key)?.Gold ?? 0))
        + ((Player.Bag[Goods.Pearl.Item] + Player.Bag[Goods.BeastQuota.Item]) * (double)ActivityCentre.Token)
        + Player.Tokens.Sum(token => token.Value * (token.Key == Goods.CandyBomb.ID ? (double)ActivityCentre.CandyBombWorth : ActivityCentre.NutWorth));

    public void Leave()
    {
        _table.Leave(_seat);
        _seat.Table.Clear(_seat);
    }

    private void TakeAll()
    {
        for (var game = 0; game < 4; game++) Send(new CMD_C_SeeHappyEnd { nEndType = game });
        Send(TableCommand.TakeRedPacket);
        Send(TableCommand.OpenShell);
        for (var tier = 5; tier >= 0; tier--) Send(new CMD_C_UserHitAwardIndex { nListIndex = tier });
        Send(new CMD_C_ChangeFlower { bOnekey = 1 });
        Send(new CMD_C_OpenBox { bOnekey = 1 });
        if (Player.Collection.Combination > 0) Send(TableCommand.ExchangeGems);
        while (Player.Collection.DiceHeld > 0) Send(TableCommand.ThrowDice);
    }

    private void Send(Protocol.Record record) => Send(PacketAttribute.Of(record.GetType()).Sub, record);

    private void Send(int sub, Protocol.Record? record = null) => _table.Receive(_seat, sub, [.. new byte[Protocol.Record.HeaderSize], .. record?.ToBytes() ?? []]);
}
