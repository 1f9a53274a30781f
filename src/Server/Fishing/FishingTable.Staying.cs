/*
 * Rewards players for the time they spend at the table and for experience. RewardsToday is the
 * index of the next entry in Rewards, and StayedToday holds the seconds collected towards it.
 * WatchStaying adds time on each tick and announces a reward when it falls due; the player must
 * then ask for it, and TakeReward pays it and starts the next wait. Independently of that, Learn
 * turns experience from catches into levels with gifts.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>What players earn by staying: six rewards a day, one after the other, and levels.</summary>
public sealed partial class FishingTable
{
    /// <summary>
    /// Each time counts from when the previous reward was taken, since TakeReward sets StayedToday
    /// back to 0. The third one thus needs at least 60 + 180 + 300 = 540 seconds in all.
    /// </summary>
    private static readonly (int Seconds, int Goods, int Count)[] Rewards =
    [
        (60, Goods.Gold.ID, 2_000), (180, Goods.Gold.ID, 5_000), (300, Goods.Freeze.ID, 3), (600, Goods.Diamond.ID, 10),
        (900, Goods.Gold.ID, 20_000), (1800, Goods.BronzeTorpedo.ID, 1),
    ];

    private void StartStaying(Seat seat)
    {
        seat.Send(new CMD_S_OnlineTasks
        {
            Tasks = [.. Rewards.Select((reward, i) => new tagOnlineTask
            {
                nOnlineID = i + 1, nTimes = reward.Seconds, dwAwardID = (uint)reward.Goods, dwAwardCount = (uint)reward.Count,
            })],
        });
        TellStaying(seat);
    }

    /// <summary>Seconds until the player's next reward; 0 if it is due or if there is none left.</summary>
    private static int WaitOf(Player player) =>
        player.RewardsToday < Rewards.Length ? Math.Max(0, (int)Math.Ceiling(Rewards[player.RewardsToday].Seconds - player.StayedToday)) : 0;

    private static void TellStaying(Seat seat)
    {
        // WaitOf also gives 0 when nothing is left, so after the sixth reward the packet carries
        // ID 7 with status 1.
        var left = WaitOf(seat.Player);
        seat.Send(new CMD_S_UserOnlineTask { nOnlineID = seat.Player.RewardsToday + 1, nTimeProcess = left, nStatus = left == 0 ? 1 : 0 });
    }

    /// <summary>Tells players when a reward is due, and at midnight that the rewards start again.</summary>
    private void WatchStaying(double passed)
    {
        foreach (var seat in Table.Players.Where(seat => seat.HasPlayed))
        {
            var isNewDay = seat.Player.StayDay != seat.Player.World.Today;
            // The count stops while a reward waits to be taken or all are used up. The notice
            // below therefore goes out once, on the tick that brings the wait to 0, and not on
            // each later tick.
            if (!isNewDay && WaitOf(seat.Player) == 0) continue;
            seat.Player.StayedToday += passed;
            if (isNewDay || WaitOf(seat.Player) == 0) TellStaying(seat);
        }
    }

    private void TakeReward(Seat seat, CMD_C_GetOnlineAward request)
    {
        var player = seat.Player;
        var place = player.RewardsToday;
        // The request must name the reward that is next, counted from 1. A repeated request for
        // one already paid is ignored without an answer.
        if (place >= Rewards.Length || WaitOf(player) > 0 || request.onlineid != place + 1) return;
        var (_, goods, count) = Rewards[place];
        count = VipLevel.ForStaying(player, count);
        player.Earn(goods, count);
        // Both fields must change before the packet is built, because its nTimeProcess is then the
        // wait for the following reward.
        player.RewardsToday++;
        player.StayedToday = 0;
        seat.Send(new CMD_S_UserOnlineFinish
        {
            nOnlineID = place + 1,
            nNextOnlineID = place + 2,
            nTimeProcess = WaitOf(player),
            nAwardID = goods,
            nAward = count,
        });
    }

    /// <summary>Console command: the first player's next reward is due at once.</summary>
    public void HurryReward()
    {
        // First throws if no player sits at the table.
        var seat = Table.Players.First();
        seat.Player.StayedToday += WaitOf(seat.Player);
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
        // Level n costs 1,000 * n experience. A call raises the level by one at most, and what is
        // left over counts towards the next.
        if (player.Experience < 1_000L * player.Level) return;
        // The price is that of the old level, the gifts are those of the new one: 3,200 experience
        // at level 3 leaves 200 at level 4 and brings 8,000 gold.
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
