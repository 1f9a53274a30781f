using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>What players earn by staying: six rewards a day, one after the other, and levels.</summary>
public sealed partial class FishingTable
{
    private static readonly (int Seconds, int Goods, int Count)[] Rewards =
    [
        (60, Goods.Gold.ID, 2_000), (180, Goods.Gold.ID, 5_000), (300, Goods.Freeze.ID, 3), (600, Goods.Diamond.ID, 10),
        (900, Goods.Gold.ID, 20_000), (1800, Goods.BronzeTorpedo.ID, 1),
    ];

    private void StartStaying(Seat seat, bool isNew)
    {
        seat.Send(new CMD_S_OnlineTasks
        {
            Tasks = [.. Rewards.Select((reward, i) => new tagOnlineTask
            {
                nOnlineID = i + 1, nTimes = reward.Seconds, dwAwardID = (uint)reward.Goods, dwAwardCount = (uint)reward.Count,
            })],
        });
        if (isNew) Wait(seat);
        TellStaying(seat);
    }

    private void Wait(Seat seat)
    {
        var taken = seat.Player.RewardsToday;
        _chairs[seat.Chair].RewardDue = taken < Rewards.Length ? _now + Rewards[taken].Seconds : 0;
        _chairs[seat.Chair].RewardDay = seat.Player.World.Today;
    }

    private void TellStaying(Seat seat)
    {
        var left = Math.Max(0, (int)Math.Ceiling(_chairs[seat.Chair].RewardDue - _now));
        seat.Send(new CMD_S_UserOnlineTask { nOnlineID = seat.Player.RewardsToday + 1, nTimeProcess = left, nStatus = left == 0 ? 1 : 0 });
    }

    /// <summary>Tells players when a reward is due, and at midnight that the rewards start again.</summary>
    private void WatchStaying(double passed)
    {
        foreach (var seat in Table.Players)
            if (seat.HasPlayed && _chairs[seat.Chair].RewardDay != seat.Player.World.Today)
            {
                Wait(seat);
                TellStaying(seat);
            }
            else if (_chairs[seat.Chair].RewardDue is > 0 and var due && due <= _now && due > _now - passed) TellStaying(seat);
    }

    private void TakeReward(Seat seat, CMD_C_GetOnlineAward request)
    {
        var player = seat.Player;
        var place = player.RewardsToday;
        if (place >= Rewards.Length || _chairs[seat.Chair].RewardDue > _now || request.onlineid != place + 1) return;
        var (_, goods, count) = Rewards[place];
        count = VipLevel.ForStaying(player, count);
        player.Earn(goods, count);
        player.RewardsToday++;
        Wait(seat);
        seat.Send(new CMD_S_UserOnlineFinish
        {
            nOnlineID = place + 1,
            nNextOnlineID = place + 2,
            nTimeProcess = Math.Max(0, (int)(_chairs[seat.Chair].RewardDue - _now)),
            nAwardID = goods,
            nAward = count,
        });
    }

    /// <summary>Console command: the first player's next reward is due at once.</summary>
    public void HurryReward()
    {
        var seat = Table.Players.First();
        _chairs[seat.Chair].RewardDue = Math.Min(_chairs[seat.Chair].RewardDue, _now);
        TellStaying(seat);
    }

    /// <summary>Console command: the first player reaches the next level.</summary>
    public void RaiseLevel() => Learn(Table.Players.First(), 1_000L * Table.Players.First().Player.Level);

    /// <summary>Gifts for reaching a level.</summary>
    internal static (int Goods, int Count)[] GiftsFor(int level) => [(Goods.Gold.ID, 2_000 * level), (Goods.Diamond.ID, 5), (Goods.CallFish.ID, 2)];

    private static void Learn(Seat seat, long experience)
    {
        var player = seat.Player;
        player.Experience += With(Equipment.ExperienceBonusOf(player) + GloryRune.BonusOf(player, RunePower.Experience), experience);
        if (player.Experience < 1_000L * player.Level) return;
        player.Experience -= 1_000L * player.Level++;
        var gifts = GiftsFor(player.Level);
        foreach (var (goods, count) in gifts) player.Earn(goods, count);
        seat.Send(new CMD_S_GrowLevelUp
        {
            nLevel = player.Level,
            GoodsInfo = [.. gifts.Select(gift => new tagGoodsInfo { dwPropertyID = (ushort)gift.Goods, lPropertyCount = gift.Count })],
        });
    }
}
