/*
 * Handles torpedoes from aiming to the explosion. Aim opens a window of AimSeconds by setting
 * AimsUntil of the chair, and EndAim closes it and tells the table. FireTorpedo checks the count,
 * the aim and the target and lets Torpedo.Fire work out the gold, after which SetOff announces the
 * result. Tick closes windows that ran out through EndAims.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Server;

/// <summary>Torpedoes: a player asks to aim and then names a fish. The nuclear torpedo needs no target.</summary>
public sealed partial class FishingTable
{
    private const int AimSeconds = 15;

    private void Aim(Seat seat)
    {
        // Without a torpedo in the bag, the request is dropped without an answer.
        if (seat.Player.Bag.Any(item => Torpedo.Is(item.Key) && item.Value > 0)) Aim(seat.Chair);
    }

    private void Aim(ushort chair)
    {
        _chairs[chair].AimsUntil = _now + AimSeconds;
        Table.Send(new CMD_S_TorStatus { wChairID = chair, bUsing = true, nEffectTime = AimSeconds });
    }

    private void EndAims()
    {
        // Chairs that aren't aiming have 0 here and pass the test too; EndAim returns at once for
        // them.
        for (var chair = 0; chair < Table.Chairs; chair++)
            if (_chairs[chair].AimsUntil <= _now) EndAim(chair);
    }

    private void EndAim(int chair, Seat? except = null)
    {
        if (_chairs[chair].AimsUntil == 0) return;
        _chairs[chair].AimsUntil = 0;
        Table.Send(new CMD_S_TorStatus { wChairID = (ushort)chair }, except);
    }

    private void FireMissile(Seat seat) => FireTorpedo(seat, Goods.NuclearTorpedo.Item, 1, 0);

    private void FireTorpedo(Seat seat, int item, int count, int target)
    {
        var player = seat.Player;
        // Asking for 5 with 3 in the bag fires 3. A count of zero or less is refused below.
        count = Math.Min(count, player.Bag.GetValueOrDefault(item));
        // Target 0 means no target and needs no aim. Removing the fish is the last part of the
        // test, so a refusal for count or aim leaves it in the sea.
        if (count < 1 || (target != 0 && (_chairs[seat.Chair].AimsUntil == 0 || !_fish.Remove(target))))
        {
            seat.Send(new CMD_S_UserPropertyError { wChairID = seat.Chair, nError = 1, nProID = item, szErrorMsg = count < 1 ? "道具数量不足！" : "目标已经不在了！" });
            EndAim(seat.Chair);
            return;
        }
        var gold = Torpedo.Fire(Luck, player, item, count);
        NotePoints(player, gold);
        GiveFishPoints(player, gold);
        SetOff(seat.Chair, item, count, target, gold);
    }

    /// <summary>
    /// Only reports the gold, to the room's news and to the table, and books nothing. It takes a
    /// chair and not a seat, so that Arrival can also name a robot.
    /// </summary>
    private void SetOff(ushort chair, int item, int count, int target, long gold)
    {
        var who = Arrival(chair);
        Table.Room.News.Tell(new()
        {
            cbMessageType = News.Torpedo, wMemberOrder = who.wMemberOrder, szNickName = who.szNickName, wUserTorID = (ushort)item, i64GoodsCount = count,
            i64Score = gold,
        });
        Table.Send(new CMD_S_UserFireTorpedo
        {
            chairId = chair,
            nTorpedoGold = gold,
            nPropertyID = item,
            nUseProCount = count,
            mFishID = target,
            nLastTorpedoScore = (int)Math.Min(int.MaxValue, gold),
        });
        EndAim(chair);
    }
}
