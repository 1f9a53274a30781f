using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>Torpedoes: a player asks to aim, and then names his fish. The strongest one needs none.</summary>
public sealed partial class FishingTable
{
    private const int AimSeconds = 15;

    /// <summary>The most that one can win, from bronze on.</summary>
    private static readonly long[] Prizes = [1_000_000, 1_500_000, 2_500_000, 5_000_000, 10_000_000];

    /// <summary>Until when each chair may aim.</summary>
    private readonly double[] _aims = new double[Table.Chairs];

    private static bool IsTorpedo(int item) => item is >= Goods.BronzeTorpedo.Item and <= Goods.NuclearTorpedo.Item;

    private void Aim(Seat seat)
    {
        if (!seat.Player.Bag.Any(item => IsTorpedo(item.Key) && item.Value > 0)) return;
        _aims[seat.Chair] = _now + AimSeconds;
        Table.Send(new CMD_S_TorStatus { wChairID = seat.Chair, bUsing = true, nEffectTime = AimSeconds });
    }

    private void EndAims()
    {
        for (var chair = 0; chair < _aims.Length; chair++)
            if (_aims[chair] > 0 && _aims[chair] <= _now) EndAim(chair);
    }

    private void EndAim(int chair)
    {
        if (_aims[chair] == 0) return;
        _aims[chair] = 0;
        Table.Send(new CMD_S_TorStatus { wChairID = (ushort)chair });
    }

    private void FireMissile(Seat seat) => FireTorpedo(seat, Goods.NuclearTorpedo.Item, 1, 0);

    private void FireTorpedo(Seat seat, int item, int count, int target)
    {
        var player = seat.Player;
        count = Math.Min(count, player.Bag.GetValueOrDefault(item));
        if (count < 1 || (target != 0 && (_aims[seat.Chair] == 0 || !_fish.Remove(target))))
        {
            seat.Send(new CMD_S_UserPropertyError { wChairID = seat.Chair, nError = 1, nProID = item, szErrorMsg = count < 1 ? "道具数量不足！" : "目标已经不在了！" });
            EndAim(seat.Chair);
            return;
        }
        player.Bag[item] -= count;
        var (least, most) = (Item.Find(item)!.Gold, Prizes[item - Goods.BronzeTorpedo.Item]);
        // Good luck is rare.
        var gold = count * (least + (long)((most - least) * Math.Pow(Luck.NextDouble(), 6)));
        player.Gold += gold;
        NoteTorpedoes(player, item, count);
        Table.Room.News.Tell(new() { cbMessageType = News.Torpedo, wMemberOrder = (ushort)VipLevel.Of(player), szNickName = player.NickName, wUserTorID = (ushort)item, i64GoodsCount = count, i64Score = gold });
        Table.Send(new CMD_S_UserFireTorpedo
        {
            chairId = seat.Chair,
            nTorpedoGold = gold,
            nPropertyID = item,
            nUseProCount = count,
            mFishID = target,
            nLastTorpedoScore = (int)Math.Min(int.MaxValue, gold),
        });
        EndAim(seat.Chair);
    }
}
