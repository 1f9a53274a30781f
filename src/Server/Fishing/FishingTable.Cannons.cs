using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>Cannon upgrades for diamonds, special cannons and wings, relief for players without gold, and red packets.</summary>
public sealed partial class FishingTable
{
    /// <summary>Cannon multiples that players unlock in this order, with their price in diamonds and the gold that comes with them.</summary>
    private static readonly (int Multiple, int Price, int Award)[] Upgrades =
        [(200, 20, 2_000), (500, 50, 5_000), (1_000, 100, 10_000), (2_000, 150, 20_000), (5_000, 250, 50_000), (10_000, 400, 100_000), (20_000, 600, 200_000),
            (50_000, 1_000, 500_000)];

    private static readonly (int Times, int VIP)[] Times = [(1, 0), (2, 1), (5, 3), (10, 5)];

    /// <summary>Players with less gold than this, bank included, can ask for relief. It is the hall's limit, or more where shots are expensive.</summary>
    private long ReliefLimit => Math.Max(HallService.Poor, _multiples[0] * 10L * Coin);

    private bool IsPoor(Player player) => player.Gold + player.Bank < ReliefLimit;

    private long PacketEnergy => Unit * 200L;

    /// <summary>Number of barrels, 1 to 3: more for a higher multiple.</summary>
    private int Barrels(int multiple) => 1 + (Array.IndexOf(_multiples, multiple) * 3 / _multiples.Length);

    /// <summary>The highest multiple of this room that the player has unlocked; everybody has the lowest one.</summary>
    private int Unlocked(Player player) => _multiples.LastOrDefault(m => m <= player.GunMultiple, _multiples[0]);

    /// <summary>Whether the next multiple is for sale here. It has to be one that the player can use in this room and doesn't have yet.</summary>
    private bool SellsMultipleTo(Player player) =>
        !IsBossScene && !IsMatch && NextUpgrade(player).Multiple > _multiples[0] && Unlocked(player) < _multiples[^1];

    private static (int Multiple, int Price, int Award) NextUpgrade(Player player) => Array.Find(Upgrades, u => u.Multiple > player.GunMultiple);

    /// <summary>Factors for stake and winnings that players can choose in this room, with the VIP level that each one needs.</summary>
    private (int Times, int VIP)[] TimesHere => Kind.HasFactors ? Times : [];

    private bool MayPlay(Player player, int times) =>
        TimesHere.Length == 0 ? times <= 1 : TimesHere.Any(t => t.Times == times && t.VIP <= VipLevel.Of(player));

    private void SendGunInfo(Seat seat)
    {
        var next = Upgrades.Where(u => u.Multiple > seat.Player.GunMultiple).Take(4).ToArray();
        var info = new CMD_S_UserGunInfo { nUserMaxBulletMul = Unlocked(seat.Player) };
        for (var i = 0; i < next.Length; i++) (info.nNextBulletMul[i], info.nNextPrice[i], info.nNextAward[i]) = next[i];
        seat.Send(info);
        _chairs[seat.Chair].GunMultiple = seat.Player.GunMultiple;
    }

    private void UpgradeGun(Seat seat)
    {
        var player = seat.Player;
        var (multiple, price, award) = NextUpgrade(player);
        var refusal = multiple == 0 ? "您的炮台已是最高倍数！" : player.Diamonds < price ? "您的钻石不足！" : null;
        if (refusal == null)
        {
            player.Diamonds -= price;
            player.Gold += award;
            player.GunMultiple = multiple;
            if (_multiples.Contains(multiple)) player.LastStake = Math.Max(player.LastStake, multiple * Coin);
            _chairs[seat.Chair].UpgradeOffered = false;
        }
        seat.Send(new CMD_S_GunLvlResult
        {
            dwUserID = player.UserID,
            nResult = refusal == null ? 0 : 1,
            szDescribeString = refusal ?? "",
            nIngot = player.Diamonds,
            nLvlUpAward = refusal == null ? award : 0,
            nGunMul = player.GunMultiple,
        });
        if (refusal == null) SendGunInfo(seat);
    }

    /// <summary>Console command: gives the first player a special cannon (1), a wing (2) or a VIP cannon (3) and puts it on.</summary>
    public void Wear(byte type, long value)
    {
        var seat = Table.Players.First();
        seat.Player.Equip(type, value);
        Equip(seat, new CMD_C_Equip { cbEquipType = type, i64EquipValue = value });
    }

    /// <summary>Puts on equipment that the player owns. 0 takes off a special cannon or a wing.</summary>
    private void Equip(Seat seat, CMD_C_Equip wish)
    {
        var player = seat.Player;
        // The player's list still contains what has run out since he sat down.
        if (player.TimeLeft(wish.cbEquipType, wish.i64EquipValue) == 0) return;
        switch (wish.cbEquipType)
        {
            case 1 when (wish.i64EquipValue & ~player.Cannons) == 0 && long.PopCount(wish.i64EquipValue) <= 1:
                player.Cannon = wish.i64EquipValue;
                break;
            case 2 when (wish.i64EquipValue & ~player.Wings) == 0 && long.PopCount(wish.i64EquipValue) <= 1:
                player.Wing = wish.i64EquipValue;
                break;
            case 3 when wish.i64EquipValue >= 0 && wish.i64EquipValue <= VipLevel.Of(player):
                (player.Cannon, player.VipCannon) = (0, (int)wish.i64EquipValue);
                break;
            default:
                return;
        }
        Table.Send(new CMD_S_EquipCannon { bEquip = true, cbEquipType = wish.cbEquipType, wChairID = seat.Chair, i64EquipValue = wish.i64EquipValue });
    }

    /// <summary>Tells players when they can afford the next multiple, if this room uses it, and when their own multiple has changed.</summary>
    private void OfferUpgrades()
    {
        foreach (var seat in Table.Players.Where(s => s.IsReady))
        {
            var can = SellsMultipleTo(seat.Player) && seat.Player.Diamonds >= NextUpgrade(seat.Player).Price;
            var chair = _chairs[seat.Chair];
            if (chair.GunMultiple != seat.Player.GunMultiple)
            {
                SendGunInfo(seat);
                chair.UpgradeOffered = false;
            }
            if (can && !chair.UpgradeOffered) seat.Send(Game, TableCommand.CannonOffered);
            chair.UpgradeOffered = can;
        }
    }

    /// <summary>Takes off cannons and wings that have run out, and shows it to everybody at the table.</summary>
    private void TakeBackEquipment()
    {
        foreach (var seat in Table.Players)
        {
            foreach (var (type, bit) in seat.Player.ReturnWorn())
                Table.Send(new CMD_S_ReachEquipValid
                {
                    wChairID = seat.Chair, cbEquipType = type, i64EquipValue = bit, wVipCannonValue = Arrival(seat.Chair).wVipCannonValue,
                });
        }
    }

    private void OfferRelief()
    {
        foreach (var seat in Table.Players)
        {
            var poor = IsPoor(seat.Player) && seat.Player.ReliefPause == TimeSpan.Zero;
            var chair = _chairs[seat.Chair];
            if (poor == chair.ReliefOffered) continue;
            chair.ReliefOffered = poor;
            if (poor)
                seat.Send(new CMD_S_BaseEnsureReach
                {
                    nBaseEnasure = VipLevel.Relief(seat.Player), getAll = seat.Player.ReliefsToday >= HallService.ReliefsPerDay,
                });
        }
    }

    private void GiveRelief(Seat seat)
    {
        var player = seat.Player;
        if (HallService.ReliefRefusal(player, ReliefLimit) != null) return;
        var relief = HallService.PayRelief(player);
        seat.Send(new CMD_S_BaseEnsure { nBaseEnasure = relief });
    }

    private void Charge(Seat seat, long cost)
    {
        if (IsDeep)
        {
            Gather(seat, cost);
            return;
        }
        var earned = seat.Player.Earned;
        var had = earned.Energy >= PacketEnergy;
        earned.Energy += cost;
        if (!had && earned.Energy >= PacketEnergy) seat.Send(new CMD_S_RedPacketReach { bAdd = true });
    }

    /// <summary>Tells a player who arrives of a red packet that waits to be opened.</summary>
    private void TellRedPacket(Seat seat, bool isNew)
    {
        if (EarnedBy(seat.Player).Energy < PacketEnergy) return;
        // Clients count red packets. One that asks again may have counted this one already.
        if (!isNew) seat.Send(new CMD_S_RedPacketReach { bAdd = false });
        seat.Send(new CMD_S_RedPacketReach { bAdd = true });
    }

    private void OpenRedPacket(Seat seat)
    {
        var earned = EarnedBy(seat.Player);
        if (earned.Energy < PacketEnergy)
        {
            seat.Send(new CMD_S_RedPacketResult { szMessage = "红包能量不足，继续捕鱼吧！" });
            return;
        }
        // Energy from a room with dearer shots is worth as much here.
        var gold = earned.Energy * Luck.Next(1, 4) / 100;
        earned.Energy = 0;
        seat.Player.Gold += gold;
        seat.Send(new CMD_S_RedPacketResult { lGold = gold, bFinish = true, szMessage = Robots.FirstOrDefault()?.NickName ?? "龙王" });
    }
}
