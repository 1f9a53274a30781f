/*
 * Builds the packets from which a client draws the table. SendConfig describes the rules of the
 * table and SendStatus the state of its chairs; Enter sends both to a newcomer, in an order that
 * depends on the room. TellArrival and TellCannon then bring the other players up to date. They
 * and SendStatus rely on Arrival, which describes a player, a robot or an empty chair in the same
 * form. SendMoney sends the balances of all chairs together, mostly from Tick after _moneyChanged
 * was set.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>The packets that a client needs to show the table.</summary>
public sealed partial class FishingTable
{
    private const int IdleSeconds = 300;
    /// <summary>
    /// Suitable picks a multiple of which the player's gold pays this many shots: with a Coin of
    /// 10, multiple 5 needs 2000 * 5 * 10 = 100,000 gold.
    /// </summary>
    private const long ShotsForAnEvening = 2000;

    private static readonly int[] Offered =
    [
        Goods.BronzeTorpedo.Item, Goods.SilverTorpedo.Item, Goods.GoldTorpedo.Item, Goods.PurpleTorpedo.Item, Goods.NuclearTorpedo.Item,
        Goods.Freeze.Item, Goods.CallFish.Item, Goods.LockFish.Item, Goods.Rage.Item, Goods.CallSuperFish.Item, Goods.Scatter.Item,
    ];

    private void SendConfig(Seat seat)
    {
        // The default multiple is the highest unlocked one, not the one from Suitable, which goes
        // out with the status. In nGameType a boss scene (2) takes precedence over a match (3);
        // other tables get 1.
        var config = new CMD_S_GameConfig
        {
            exchange_ratio_userscore = Coin,
            min_bullet_multiple = _multiples[0],
            max_bullet_multiple = _multiples[^1],
            def_bullet_multiple = Unlocked(seat.Player),
            bullet_number = _multiples.Length,
            nGameType = IsBossScene ? 2 : IsMatch ? 3 : 1,
            i64MatchScore = RoundOf(seat.Chair),
            cbSceneIndex = (byte)_sea,
            nFreeAutoTime = FreeFireOf(seat),
            bPiranha = Kind.HasHorn,
            CannonFireValue = Equipment.FireValues,
        };
        // The two arrays run in parallel: entry i of bullet_avatar holds the barrels for multiple
        // i.
        for (int i = 0; i < _multiples.Length; i++)
        {
            config.bullet_multiple[i] = _multiples[i];
            config.bullet_avatar[i] = Barrels(_multiples[i]);
        }
        config.game_multiple_number = TimesHere.Length;
        // Each factor stands at the same index as the VIP level that belongs to it.
        foreach (var (i, (times, vip)) in TimesHere.Index()) (config.game_multiple[i], config.memberOrder[i]) = (times, vip);
        for (int kind = 0; kind < Species.Kinds; kind++)
        {
            // A fish with tickets shows its number of tickets as both least and most, in place of
            // the range of its worth.
            var species = Species.Of(kind, IsDeep);
            (config.fish_multiple[kind], config.dFishMaxMultiple[kind]) = species.HasTickets
                ? (TicketsOn(species), TicketsOn(species))
                : (species.Least, species.Most);
            config.fish_speed[kind] = species.Speed;
            // A species whose Often is 0 is marked as not shown, though its other values are still
            // filled in.
            config.fish_show[kind] = species.Often > 0 ? 1 : 0;
        }
        AddCollection(config, seat.Player);
        if (IsDeep) Add3D(config);
        seat.Send(config);
    }

    /// <summary>
    /// The multiple that the player used last, if this table has it at the same price and the gold is enough for 20 shots; otherwise one for a
    /// whole evening. Where the next multiple is for sale, it isn't more than the player has unlocked.
    /// </summary>
    private int Suitable(Player player) =>
        Array.Find(_multiples, m => m * Coin == player.LastStake) is > 0 and var last && player.LastStake * 20L <= player.Gold
            ? last
            : _multiples.LastOrDefault(m => m * ShotsForAnEvening * Coin <= player.Gold && (!SellsMultipleTo(player) || m <= Unlocked(player)), _multiples[0]);

    /// <summary>Sends the state of all chairs.</summary>
    /// <param name="again">The sub-command to answer under when a client asks again; null when it enters the table.</param>
    private void SendStatus(Seat seat, int? again = null)
    {
        var status = new CMD_S_GameStatus
        {
            wIdleTime = IdleSeconds,
            nBaseInsureScore = (int)ReliefLimit,
            i64CannonData = seat.Player.Cannons,
            i64WingData = seat.Player.Wings,
            tagGamePropInfo = [.. Offered.Select(id => new tagGamePropInfo
            {
                nPropID = id, i64PropCount = seat.Player.Bag.GetValueOrDefault(id), nPauPrice = Item.Find(id)?.Price ?? 0,
            })],
        };
        for (ushort chair = 0; chair < Table.Chairs; chair++)
        {
            // Arrival also answers for robots and empty chairs, so the copying below needs no
            // cases.
            var who = Arrival(chair);
            status._nFish_Score[chair] = who.lFishScore;
            status.lIngot[chair] = who.lIngot;
            (status._nRedPackageValue[chair], status.fBoxValue[chair]) = (EnergyOf(chair), BoxesOf(chair));
            status._lRedPackage[chair] = who.lRedPackage;
            status.szNickName[chair] = who.szNickName;
            status.wMemberOrder[chair] = who.wMemberOrder;
            status.dwUserID[chair] = who.dwUserID;
            status.bRobot[chair] = who.bRobot;
            status.wVipCannonValue[chair] = who.wVipCannonValue;
            status.i64CannonValue[chair] = who.i64CannonValue;
            status.i64WingValue[chair] = who.i64WingValue;
            status.nLastBulletMul[chair] = MultipleOf(chair);
            status.bUserLockProperty[chair] = HasSkill(chair, Goods.LockFish.Item);
            status.bViolentProperty[chair] = HasSkill(chair, Goods.Rage.Item);
            // Looked up by chair, so a freeze that belongs to NoChair sets this flag for nobody.
            status.bFrostProperty[chair] = HasSkill(chair, Goods.Freeze.Item);
            status.bScatterloa[chair] = HasSkill(chair, Goods.Scatter.Item);
            // AimsUntil is 0 while a chair isn't aiming, and otherwise the time at which its aim
            // runs out.
            status.bUsingTor[chair] = _chairs[chair].AimsUntil > 0;
            // The two flags below stay false for the receiver's own chair and in the 3D levels.
            // For a chair without a prize, the comparison with null gives false too.
            if (chair == seat.Chair || IsDeep) continue;
            status.bSeaHappy[chair] = _chairs[chair].Prize?.EndType == 0;
            status.bBoxFish[chair] = _chairs[chair].Prize?.EndType == 1;
        }
        // A client that asks again gets the same content under the sub-command it expects.
        if (again is { } sub) seat.Send(Game, sub, status);
        else seat.Send(status);
    }

    /// <summary>
    /// The newcomer is left out, because SendStatus has already told it about all chairs, its own
    /// included.
    /// </summary>
    private void TellArrival(ushort chair)
    {
        Table.Send(Arrival(chair), except: Table[chair]);
        TellCannon(chair);
    }

    /// <summary>Shows the others at the table which cannon this chair has now.</summary>
    public void TellCannon(ushort chair)
    {
        var who = Arrival(chair);
        Table.Send(new CMD_S_GameUserInfo
        {
            chairId = chair,
            nDefBulletMul = MultipleOf(chair),
            wVipCannonValue = who.wVipCannonValue,
            i64CannonValue = who.i64CannonValue,
            i64WingValue = who.i64WingValue,
        }, except: Table[chair]);
    }

    /// <summary>
    /// A robot's own multiple comes first, then the one that suits the player's gold. An empty
    /// chair gives 0.
    /// </summary>
    private int MultipleOf(int chair) => _chairs[chair].Robot?.Multiple ?? (Table[chair] is { } seat ? Suitable(seat.Player) : 0);

    /// <summary>
    /// Describes whoever sits on the chair. A player takes precedence over a robot, and an empty
    /// chair gives zeros and an empty name, so callers needn't test for null.
    /// </summary>
    private CMD_S_UserEnterTable Arrival(ushort chair)
    {
        if (Table[chair]?.Player is { } player)
        {
            int vip = VipLevel.Of(player);
            // The VIP cannon is limited to the player's present VIP level: a choice of 5 at level
            // 3 is shown as 3, and without a choice the level itself is used.
            return new CMD_S_UserEnterTable
            {
                wChairID = chair,
                lFishScore = player.Gold,
                lIngot = player.Diamonds,
                lRedPackage = (float)player.RedPackets,
                dwUserID = player.UserID,
                szNickName = player.NickName,
                wMemberOrder = (ushort)vip,
                wVipCannonValue = (ushort)Math.Min(player.VipCannon ?? vip, vip),
                i64CannonValue = player.Cannon,
                i64WingValue = player.Wing,
            };
        }
        var robot = _chairs[chair].Robot;
        return new CMD_S_UserEnterTable
        {
            wChairID = chair,
            lFishScore = robot?.Gold ?? 0,
            lIngot = robot?.Diamonds ?? 0,
            lRedPackage = robot?.RedPackets ?? 0,
            dwUserID = robot?.UserID ?? 0,
            szNickName = robot?.NickName ?? "",
            wMemberOrder = robot?.VIP ?? 0,
            bRobot = robot != null,
            wVipCannonValue = robot?.VIP ?? 0,
            i64CannonValue = robot?.Cannon ?? 0,
        };
    }

    /// <summary>
    /// Goes to everyone at the table. Tick calls it at most once per round, and Fire calls it after
    /// refusing a shot, so that the client gets the balances that really apply.
    /// </summary>
    private void SendMoney()
    {
        var money = new CMD_S_UpdateFishRedpacketData();
        for (int chair = 0; chair < Table.Chairs; chair++)
        {
            money._nDwUserGoldNum[chair] = GoldOf(chair);
            money.i64UserIgot[chair] = DiamondsOf(chair);
            // The cast cuts off the fraction: 3.7 is sent as 3.
            money.dwUserRedPackageValue[chair] = (int)RedPacketsOf(chair);
        }
        // The 3D levels use another packet: it takes over the gold worked out above, but carries
        // the energy in the field for red packets, capped at int.MaxValue because the field is
        // narrower than the long.
        if (!IsDeep)
        {
            Table.Send(money);
            return;
        }
        Table.Send(new CMD_S_UpdateFish3DRedpacketData
        {
            _nDwUserGoldNum = money._nDwUserGoldNum, _nDwUserRedPackageValue = [.. Enumerable.Range(0, Table.Chairs).Select(chair => (int)Math.Min(EnergyOf(chair), int.MaxValue))],
        });
    }
}
