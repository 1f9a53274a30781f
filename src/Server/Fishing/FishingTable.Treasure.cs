/*
 * Lets players collect good catches and trade them for one of six hidden treasures.
 * CountTowardsSearch adds to the Catches and CatchGold that EarnedBy returns, which are kept apart
 * for the 3D levels. Once there are enough, Search checks the chosen tier, clears both totals and
 * pays the treasure under the chosen card. TellTreasures sends the full offer, TellCatches only
 * the progress.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>Good catches earn a search for a treasure. The more gold they brought, the better the treasure: there are six tiers.</summary>
public sealed partial class FishingTable
{
    /// <summary>
    /// Gold that the catches must have brought for each tier, in multiples of Unit. The index is
    /// the tier, here as in Treasures.
    /// </summary>
    private static readonly int[] Conditions = [50, 200, 500, 1_000, 2_500, 5_000];

    /// <summary>More catches are needed in the 3D levels, where almost every fish counts.</summary>
    private int CatchesForSearch => IsDeep ? 30 : 5;

    /// <summary>
    /// Lowest species kind that counts; CountTowardsSearch sets the upper end at 33.
    /// </summary>
    private int FirstGoodKind => IsDeep ? 5 : 22;

    private void TellTreasures(Seat seat)
    {
        var earned = EarnedBy(seat.Player);
        var info = new CMD_S_UserAwardLotteryInfo
        {
            nCatchAwardFishCount = earned.Catches,
            m_i64CatchAwardFishScore = earned.CatchGold,
            nAwardStartCount = CatchesForSearch,
            nCondition = [.. Conditions.Select(c => c * Unit)],
        };
        for (var tier = 0; tier < Conditions.Length; tier++)
        {
            foreach (var (i, (goods, count)) in Treasures(tier).Index()) (info.nGoodsID[tier, i], info.nGoodsCount[tier, i]) = (goods, count);
        }
        seat.Send(info);
        if (earned.Catches >= CatchesForSearch) TellCatches(seat);
    }

    private void TellCatches(Seat seat)
    {
        var earned = EarnedBy(seat.Player);
        seat.Send(new CMD_S_ReachInfo { nCatchCount = earned.Catches, nReachCount = CatchesForSearch, lCatchScore = earned.CatchGold });
    }

    /// <summary>Gold and torpedoes are worth up to a twentieth of the gold that the search requires.</summary>
    private (int Goods, int Count)[] Treasures(int tier) =>
    [
        (Goods.Gold.ID, Conditions[tier] * Unit / 20), (Goods.Diamond.ID, 5 * (tier + 1)), (Goods.Freeze.ID, 2 + tier),
        (Goods.CallFish.ID, 2 + tier), (Goods.Rage.ID, 1 + tier), TorpedoFor(Conditions[tier] * (long)Unit / 20) ?? (Goods.LockFish.ID, 2 + tier),
    ];

    /// <summary>
    /// Takes the last torpedo in Item.All that isn't worth more than the gold, so the result
    /// depends on the order of that array. If none is cheap enough, the null makes Treasures offer
    /// LockFish instead.
    /// </summary>
    private static (int, int)? TorpedoFor(long gold) =>
        Array.FindLast(Item.All, item => Torpedo.Is(item.ID) && item.Gold <= gold) is { } torpedo ? (torpedo.Goods, 1) : null;

    private void CountTowardsSearch(ushort chair, Fish fish, long score)
    {
        // Robots have no seat, so their catches end here.
        if (Table[chair] is not { } seat || fish.Species.Kind < FirstGoodKind || fish.Species.Kind > 33) return;
        var earned = EarnedBy(seat.Player);
        earned.Catches++;
        earned.CatchGold += score;
        TellCatches(seat);
    }

    /// <summary>Console command: the first player can search at once, up to the fourth tier.</summary>
    public void OpenSearch()
    {
        var seat = Table.Players.First();
        var earned = EarnedBy(seat.Player);
        (earned.Catches, earned.CatchGold) = (CatchesForSearch, Conditions[3] * Unit);
        TellCatches(seat);
    }

    private void Search(Seat seat, CMD_C_UserHitAwardIndex request)
    {
        var (tier, card) = (request.nListIndex, request.nHitIndex);
        var earned = EarnedBy(seat.Player);
        // An invalid or unearned choice is dropped without an answer and keeps the totals. The
        // product is a long so that the highest tiers can't overflow.
        if (tier is < 0 or > 5 || card is < 0 or > 5 || earned.Catches < CatchesForSearch || earned.CatchGold < Conditions[tier] * (long)Unit) return;
        (earned.Catches, earned.CatchGold) = (0, 0);
        // The totals are cleared whichever tier was chosen; surplus gold isn't carried over. The
        // shuffled order says which treasure lies under which card: if order[2] is 4, card 2 wins
        // the Rage entry. The client receives the order and can turn over the other cards.
        byte[] order = [0, 1, 2, 3, 4, 5];
        Luck.Shuffle(order);
        var (goods, count) = Treasures(tier)[order[card]];
        seat.Player.Earn(goods, count);
        seat.Send(new CMD_S_UserAwardResult
        {
            nHitIndex = card, nGoodID = goods, nGoodCount = count, nAwardPosInfo = order, nAwardStartCount = CatchesForSearch,
        });
        // Sends the offer again with the cleared totals.
        TellTreasures(seat);
    }
}
