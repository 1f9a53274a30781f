using Protocol;

using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>
/// What only the 3D levels have: shots gather energy for red packet draws or boxes, and catches sometimes break open the golden pig.
/// </summary>
public sealed partial class FishingTable
{
    private const byte StarShell = 1;
    private const byte BoxShell = 2;
    private const int ShotsPerReport = 4;

    /// <summary>Average number of torpedoes that a god drops.</summary>
    private const int MeanTorpedoes = 2;

    /// <summary>Energy for each of the three stars, in units of the highest multiple. <see cref="BoxEnergy"/> is that of a box.</summary>
    private static readonly int[] Stars = [40, 120, 360];
    private const int BoxEnergy = 40;

    /// <summary>Prizes of a box or a red packet. If Times is set, the count is multiplied by the room's highest multiple.</summary>
    private static readonly (int Goods, int Count, bool Times)[] Packets =
    [
        (Goods.Gold.ID, 1, true), (Goods.Gold.ID, 2, true), (Goods.Gold.ID, 3, true), (Goods.Gold.ID, 6, true),
        (Goods.Diamond.ID, 5, false), (Goods.Diamond.ID, 20, false), (Goods.RedPacket.ID, 1, false), (Goods.RedPacket.ID, 5, false),
    ];

    private readonly List<tagPigAwardUser> _pigWinners = [];
    private bool _pigIsDue;

    private int HighestMultiple => _multiples[^1];

    private byte Shell => !IsDeep ? (byte)0 : Kind.Stars > 0 ? StarShell : BoxShell;

    private double BoxesOf(int chair) => (double)EnergyOf(chair) / (BoxEnergy * HighestMultiple);

    private long PigStock => Kind.Pig > 0 ? PigPool.StockOf(Kind.Pig, World.Now) : 0;

    private void Add3D(CMD_S_GameConfig config)
    {
        config.cbShell = Shell;
        config.nRedPackageValue = [.. Stars.Select(star => (long)star * HighestMultiple)];
        config.i64PigStock = PigStock;
        config.cbPigWinnings = (byte)(config.i64PigStock > 0 ? 1 : 0);
        config.cbPigType = (byte)(Kind.Pig + 1);
        for (var tier = 0; tier < Stars.Length; tier++)
        {
            foreach (var (i, (goods, count)) in PacketsOf(tier).Index())
                config.redPackConfig[tier, i] = new RedPackConfig { type = (byte)goods, money = count };
        }
    }

    /// <summary>
    /// The prizes of a draw or a box. Each further star triples them. Only boxes contain tickets: clients say that all prizes of a draw are
    /// equally likely, and where shots are cheap, tickets are worth too much for that.
    /// </summary>
    private IEnumerable<(int Goods, int Count)> PacketsOf(int tier) =>
        Packets.Where(p => Shell == BoxShell || p.Goods != Goods.RedPacket.ID).Select(p => (p.Goods, p.Count * (p.Times ? HighestMultiple : 1) * (int)Math.Pow(3, tier)));

    /// <summary>Tickets have the same value in all rooms, so they are drawn less often where shots are cheap.</summary>
    private int DrawPacket() => Prize.Draw(Luck, [.. PacketsOf(0).Select(packet => packet.Goods == Goods.RedPacket.ID ? HighestMultiple / 50 : 1_000)]);

    private void Gather(Seat seat, long cost)
    {
        AddEnergy(seat, cost);
        if (++_chairs[seat.Chair].Shots % ShotsPerReport == 0) TellTreasure(seat);
    }

    private void AddEnergy(Seat seat, long energy) => seat.Player.EnergyIn3D[Kind.Level] = EnergyOf(seat.Chair) + energy;

    private void TellTreasure(Seat seat) => seat.Send(new CMD_S_UserTreasure
    {
        wChairID = seat.Chair,
        i64FishScore = seat.Player.Gold,
        i64Ingot = seat.Player.Diamonds,
        lRedPackage = (float)seat.Player.RedPackets,
        user_packscore = EnergyOf(seat.Chair),
        dBoxValue = BoxesOf(seat.Chair),
        i64PigStock = PigStock,
    });

    /// <summary>Console command: gives the first player enough energy for a red packet, for the best draw or for a box.</summary>
    public void FillEnergy()
    {
        var seat = Table.Players.First();
        if (!IsDeep)
        {
            Charge(seat, PacketEnergy);
            return;
        }
        seat.Player.EnergyIn3D[Kind.Level] = Shell == StarShell ? Stars[^1] * HighestMultiple : (long)(BoxEnergy * HighestMultiple * 1.3);
        TellTreasure(seat);
    }

    private void OpenShell(Seat seat)
    {
        if (Shell == BoxShell) OpenTreasure(seat);
        else OpenDraw(seat);
    }

    private void OpenDraw(Seat seat)
    {
        var tier = Shell != StarShell ? -1 : Array.FindLastIndex(Stars, Kind.Stars - 1, star => EnergyOf(seat.Chair) >= star * HighestMultiple);
        if (tier < 0)
        {
            seat.Send(new CMD_S_OpenRedPackage());
            return;
        }
        // A player who hasn't drawn for long can have enough energy for several draws. Clients reset the stars with each one.
        AddEnergy(seat, -Stars[tier] * HighestMultiple);
        TellTreasure(seat);
        var (goods, count) = PacketsOf(tier).ElementAt(DrawPacket());
        seat.Player.Earn(goods, count);
        seat.Send(new CMD_S_OpenRedPackage
        {
            _isSuccess = true,
            _nRedPackage = count,
            cbType = (byte)goods,
            _nUserId = (int)seat.Player.UserID,
            _wChairId = seat.Chair,
            user_score = seat.Player.Gold,
        });
    }

    private void OpenTreasure(Seat seat)
    {
        var result = new CMD_S_OpenRedPackageBox { wChairID = seat.Chair, dwUserID = seat.Player.UserID, cbIndex = -1, dBoxValue = BoxesOf(seat.Chair) };
        if (result.dBoxValue >= 1)
        {
            AddEnergy(seat, -BoxEnergy * HighestMultiple);
            result.dBoxValue = BoxesOf(seat.Chair);
            result.cbIndex = DrawPacket();
            result.PropItemBox = [.. PacketsOf(0).Select(p => new tagPropItemBox
            {
                iPropID = p.Goods, dPropNum = p.Count, szPropName = p.Goods switch { Goods.Gold.ID => "金币", Goods.Diamond.ID => "钻石", _ => "红包" },
            })];
            var (goods, count) = PacketsOf(0).ElementAt(result.cbIndex);
            seat.Player.Earn(goods, count);
        }
        seat.Send(result);
    }

    // ---- critical hits

    /// <summary>Clients show what a god or a game brings by itself, and have no place there for a critical hit.</summary>
    private bool TakesCriticalHits(Species species) => Kind.IsCritical && !species.IsBoss && !IsGame(species.Kind);

    /// <summary>In one of eight catches, a critical hit adds between half and twice the fish's worth.</summary>
    private void TryCriticalHit(CMD_S_CatchFish record, int worth, long stake)
    {
        if (Luck.Next(8) > 0) return;
        record.bHitLimit = true;
        record.wAddMul = (ushort)Math.Max(1, worth * Luck.Next(1, 5) / 2);
        record.i64AddGold = stake * record.wAddMul;
        Pay(record.chair_id, record.i64AddGold);
    }

    // ---- items that bosses and big fish drop

    /// <summary>Greater gods drop better torpedoes, but in cheap rooms none that is worth much more than the catch.</summary>
    private int TorpedoOf(Species god)
    {
        var best = Array.FindLast(Item.All, item => Torpedo.Is(item.ID) && item.Gold * 10 <= god.Worth * (long)Unit);
        return Math.Min(Goods.BronzeTorpedo.ID + ((god.Kind - 84) / 3), best?.Goods ?? Goods.BronzeTorpedo.ID);
    }

    /// <summary>Gods drop torpedoes, and other big fish sometimes a skill.</summary>
    private void LeaveItems(CMD_S_CatchFish record, Species species, long stake)
    {
        if (species.IsBoss)
        {
            if (Luck.NextDouble() >= PartOfDearest(stake)) return;
            record.nGoodID = TorpedoOf(species);
            record.nPropertyCount = Luck.Next(1, 2 * MeanTorpedoes);
            Table[record.chair_id]?.Player.Earn(record.nGoodID, record.nPropertyCount);
        }
        else if (species.Worth >= 60 && Luck.Next(4) == 0)
        {
            record.nPropertyID = Goods.Freeze.Item + Luck.Next(3);
            record.nPropertyCount = 1;
            if (Table[record.chair_id]?.Player.Bag is { } bag) bag[record.nPropertyID] = bag.GetValueOrDefault(record.nPropertyID) + 1;
        }
    }

    /// <summary>Pays a large amount for a hit on the super boss, which stays in the sea.</summary>
    private void PayJackpot(ushort chair, Fish fish, long score)
    {
        Pay(chair, score);
        _moneyChanged = true;
        Table.Send(new CMD_S_CatchFish
        {
            table_id = Table.ID,
            chair_id = chair,
            fish_id = fish.ID,
            fish_kind = fish.Species.Kind,
            fish_score = score,
            user_packscore = EnergyOf(chair),
            fBoxValue = BoxesOf(chair),
            i64UserFishScore = GoldOf(chair),
            i64MatchScore = RoundOf(chair),
            i64UserIngot = DiamondsOf(chair),
            lRedPackage = RedPacketsOf(chair),
        });
    }

    // ---- the golden pig

    /// <summary>Big catches sometimes win part of the pig's gold: the higher the stake, the more.</summary>
    private void TryPig(CMD_S_CatchFish record, int worth, long stake)
    {
        record.i64PigStock = PigStock;
        var isDue = _pigIsDue && Table[record.chair_id] != null;
        var score = record.i64PigStock * Math.Min(stake, HighestMultiple) / HighestMultiple / 5;
        if (score == 0 || (!Drops(stake * worth, score) && !isDue)) return;
        if (isDue) _pigIsDue = false;
        record.i64PigScore = score;
        Pay(record.chair_id, score);
        _pigWinners.Insert(0, Winner(record.chair_id, record.i64PigScore));
    }

    /// <summary>Console command: the next catch of a player breaks the pig open.</summary>
    public void RipenPig() => _pigIsDue = true;

    private tagPigAwardUser Winner(ushort chair, long score) => new()
    {
        dwGameID = Table[chair]?.Player.UserID ?? _chairs[chair].Robot?.UserID ?? 0,
        szNickName = Table[chair]?.Player.NickName ?? _chairs[chair].Robot?.NickName ?? "",
        i64AwardScore = score,
        szCollectDate = $"{World.Now:yyyy-MM-dd HH:mm}",
    };

    private void TellPigWinners(Seat seat) => seat.Send(new CMD_S_PigAwardList { tagList = [.. _pigWinners.Take(20)] });
}
