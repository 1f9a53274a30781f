/*
 * Rewards players for the friends who named them, and newcomers for naming someone. SetRecommender
 * stores the recommender on the newcomer's account, and FriendsOf finds it there when it counts,
 * so the other player's record needs no change. That count decides both the tasks, which
 * ClaimRecommend pays out one by one, and the size of the pool, of which it pays a share a day.
 * ShowRecommend shows the same numbers next to invented ones for neighbours.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

// Referrals (activity 27): each friend who names a player adds to that player's pool, and a tenth of the pool is paid every day.
public sealed partial class ActivityCentre
{
    /// <summary>
    /// Friends beyond the twentieth no longer enlarge the pool, which ends at 68,000 + 20 * 100,000
    /// = 2,068,000 gold before payments.
    /// </summary>
    private const int GoldPerFriend = 100_000, MostFriendsInPool = 20, PercentADay = 10, TaskClaim = 1, PoolClaim = 2;

    /// <summary>
    /// Claims are stored by index, so a new order would mix up what players have already had.
    /// Friends are not used up: with five of them, the first three tasks can all be claimed.
    /// </summary>
    private static readonly (int Friends, (int Goods, int Count)[] Goods)[] FriendTasks =
    [
        (1, [(Goods.Gold.ID, 50_000), (Goods.Freeze.ID, 5)]),
        (3, [(Goods.SilverTorpedo.ID, 3), (Goods.Gold.ID, 80_000), (Goods.CallFish.ID, 5)]),
        (5, [(Goods.GoldTorpedo.ID, 3), (Goods.Diamond.ID, 50), (Goods.Rage.ID, 3)]),
        (10, [(Goods.PurpleTorpedo.ID, 1), (Goods.Gold.ID, 300_000), (Goods.Diamond.ID, 100), (Goods.Rage.ID, 5)]),
        (20, [(Goods.NuclearTorpedo.ID, 1), (Goods.Gold.ID, 888_000), (Goods.Diamond.ID, 200), (Goods.Rage.ID, 10)]),
    ];

    /// <summary>Goods for players who name the friend that invited them.</summary>
    private static readonly (int Goods, int Count)[] ForNewcomers = [(Goods.Gold.ID, 50_000), (Goods.Freeze.ID, 5)];

    /// <summary>
    /// Adds the player's own Invited number to the accounts that name this player. The accounts are
    /// searched again on each call.
    /// </summary>
    private int FriendsOf(Player player) => player.Invited + server.Accounts.All().Count(other => other.Recommender == player.GameID);

    /// <summary>
    /// Only the sum already taken is stored, so a new friend raises the pool at once. Three friends
    /// make 368,000; after a share of 36,800 there are 331,200 left, and the next share is 33,120.
    /// </summary>
    private long PoolOf(Player player) => Math.Max(0, 68_000 + ((long)Math.Min(FriendsOf(player), MostFriendsInPool) * GoldPerFriend) - player.PoolTaken);

    private void ShowRecommend(Player player, CMD_GP_SendActivityUserInfo info)
    {
        var friends = FriendsOf(player);
        var data = info.Recommend = new()
        {
            i64RecommendPool = PoolOf(player),
            wStatusValue = PercentADay,
            bGive = player.Today.TookShare,
            szShareUrl = $"http://127.0.0.1/share?code={player.GameID}",
            RecommendTasks = [.. FriendTasks.Select((task, i) =>
            {
                var row = new tagRecommendTask
                {
                    wTaskIndex = (ushort)(i + 1), szTaskDes = $"邀请{task.Friends}位好友", wTaskObject = (ushort)task.Friends, wFinishCount = (ushort)friends,
                    wGoodsCount = (ushort)task.Goods.Length,
                };
                // 2 is claimed, 1 can be claimed, 0 is not reached yet. The claim is tested first,
                // because a claimed task has usually been reached too.
                row.cbStatus = (byte)(player.HasClaimed(Activities.Referral, i) ? 2 : friends >= task.Friends ? 1 : 0);
                foreach (var (j, (goods, count)) in task.Goods.Index()) row.GoodsInfo[j] = Offer.Item(goods, count);
                return row;
            })],
        };
        // Neighbours get 2,880,000, 1,440,000, 960,000 and so on. A full pool of 2,068,000
        // therefore stays below the first of them.
        var top = Neighbour.All.Select((one, i) => (Level: LevelOf(one), one.Name, Pool: 2_880_000L / (i + 1)))
            .Append((Level: VipLevel.Of(player), Name: player.NickName, Pool: PoolOf(player))).OrderByDescending(one => one.Pool).Take(20);
        foreach (var (i, (level, name, pool)) in top.Index())
        {
            data.RecommendPoolTop[i] = new() { wMemberOrder = (ushort)level, szNickName = name, i64RecommendPool = pool };
            data.wTopCount++;
        }
        foreach (var (i, neighbour) in Neighbour.All.Take(5).Index())
        {
            data.RecommendEcho[i] = new() { wMemberOrder = (ushort)LevelOf(neighbour), szNickName = neighbour.Name, i64ReciveValue = 288_000 / (i + 1) };
            data.wEchoCount++;
        }
    }

    private CMD_GP_ActivityResult ClaimRecommend(Player player, int task, int operation)
    {
        if (operation == PoolClaim)
        {
            // Rounds down, so a pool of less than 10 gold gives nothing and is refused.
            var share = PoolOf(player) * PercentADay / 100;
            if (share == 0 || player.Today.TookShare) return Refuse("今日奖池已领取，请明天再来！");
            // Taking the share from the pool and marking the day belong together: the mark stops a
            // second claim today, and the sum makes tomorrow's share smaller.
            player.PoolTaken += share;
            player.Today.TookShare = true;
            return Win(player, (Goods.Gold.ID, share));
        }
        // Tasks count from 1. The range must be tested before the array is read, and an unknown
        // operation gets the same refusal.
        if (operation != TaskClaim || task < 1 || task > FriendTasks.Length || FriendsOf(player) < FriendTasks[task - 1].Friends) return Refuse("任务尚未完成！");
        return player.Claim(Activities.Referral, task - 1)
            ? Win(player, FriendTasks[task - 1].Goods.Select(goods => (goods.Goods, (long)goods.Count)))
            : Refuse("奖励已领取！");
    }

    private Record SetRecommender(Player player, CMD_GP_SetRecommed request)
    {
        // Starts as a failure, and the branches change only its text. Success replaces the whole
        // result.
        var result = new CMD_GP_SetRecommedResult { dwResultCode = 1, szDescribeString = "没有找到该推荐人！" };
        if (player.Recommender != 0) result.szDescribeString = "您已经设置过推荐人！";
        else if (request.dwRecommedKey == player.GameID) result.szDescribeString = "不能填写自己的推荐号！";
        else if (server.Accounts.FindByGameID(request.dwRecommedKey) != null)
        {
            // From now on a further call is refused, so the goods below are given once. It also
            // adds a friend to the count of the player named.
            player.Recommender = request.dwRecommedKey;
            result = new() { dwRecommedKey = request.dwRecommedKey, wGoodsCount = (ushort)ForNewcomers.Length };
            foreach (var (i, (goods, count)) in ForNewcomers.Index())
            {
                player.Earn(goods, count);
                result.GoodsInfo[i] = Offer.Item(goods, count);
            }
        }
        return result;
    }
}
