/*
 * Lets one new player outdo the others in all kinds of deeds, then reads the rankings as a client
 * would and checks place, points and prizes. Rankings turns three differently built answers into
 * rows of name, points and prize, with a flag for the running period, so that one loop can judge
 * them. It is lazy: a ranking is requested when the loop reaches it, after the deeds have been
 * noted.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

/// <summary>What players read in rankings: who is where, with how many points, for which prize.</summary>
public sealed class RankingTests : ServerTest
{
    /// <summary>A player who has done more than everybody else since this morning leads the present rankings, and isn't in those of earlier days, weeks and seasons.</summary>
    [Fact]
    public void EverybodyStandsBesideHisOwnPointsAndAHigherPlacePaysMore()
    {
        const long Points = 1_000_000_000;
        using var client = Connect();
        var me = Register(client, "xiaohai").dwUserID;
        foreach (var deed in Enum.GetValues<Deed>()) Server.Accounts.Find(me)!.Diary.Note(deed, Points);
        foreach (var (ranking, isNow, rows) in Rankings(client, me))
        {
            // FindIndex gives -1 for a missing name. The ranking's name stands on both sides so
            // that a failure tells which one is wrong.
            Assert.Equal($"{ranking}: {(isNow ? 0 : -1)}", $"{ranking}: {Array.FindIndex(rows, row => row.Name == "xiaohai")}");
            if (isNow) Assert.Equal(Points, rows[0].Points);
            // Zipping the rows with themselves shifted by one pairs neighbours. Fewer than two
            // rows give no pair and pass.
            foreach (var (higher, lower) in rows.Zip(rows.Skip(1)))
                Assert.True(higher.Points >= lower.Points && higher.Prize >= lower.Prize, $"{ranking}: {higher} stands before {lower}");
        }
    }

    private static IEnumerable<(string Ranking, bool IsNow, (string Name, long Points, long Prize)[] Rows)> Rankings(TestClient client, uint me)
    {
        foreach (var contest in Contest.All.Where(static contest => contest.Deed != default))
        {
            client.Send(201, 810, new CMD_GP_TopCatchFishScore { dwUserID = me, cbTopType = contest.Top });
            // The prizes come before the lists and must be read first.
            var prizes = client.Expect<CMD_GP_TopAwardList>(201, 809).TopCatchFishAward;
            var answer = client.Expect<tagTopCatchInfo>(201, 811);
            if (answer.RechargeTop is { } tycoons)
                yield return (contest.Name, true, [.. tycoons.RechargeTopInfo.Select(static one => (one.szNickName, (long)one.nPayValue, one.GoodsInfo[0].lPropertyCount))]);
            if (answer.UserCatchFishTops is not { } lists) continue;
            // Half the list number is the period, and the remainder tells the running one (0) from
            // the one before (1): list 3 is period 1, the one before.
            for (var list = 0; list < 6; list++)
                yield return ($"{contest.Name} {list}", list % 2 == 0, [.. Enumerable.Range(0, lists.cbItemCpunt[list / 2, list % 2]).Select(place =>
                    (lists.TopCatchFishItem[list, place].szNickName, lists.TopCatchFishItem[list, place].lCatchFish, Gold(prizes[list / 2, place])))]);
        }
        var glory = client.Ask<CMD_GP_LoadGloryVipResult>(201, 905, new CMD_GP_LoadGloryVip { dwUserID = me, cbTabIndex = 1 }, 906).GloryTopCount!;
        for (var list = 0; list < 4; list++)
            yield return ($"glory {list}", list % 2 == 0, [.. glory.GloryTopUser.Zip(glory.GloryTopAward, (user, award) =>
                (user.szNickName[list], user.i64GloryScore[list / 2, list % 2], award.GoodsInfo[list / 2].lPropertyCount))]);

        // Gift cards, which are counted in yuan, are worth more than any gold.
        static long Gold(tagTopCatchFishAward prize) => prize.bScore ? prize.lAwardCount : prize.lAwardCount * 1_000_000;
    }
}
