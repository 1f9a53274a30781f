/*
 * Follows bosses and gods through their time on the screen. Catch brings a fish and sends its
 * catch with a row of scores; the caught fish leaves m_dicFishItem at once, but its item plays on
 * until m_fFishData is null. The tests step the sea and look at that field to learn when a death
 * is over, or what cuts it short. The last test follows a living god instead and measures its
 * height.
 */
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using ClientTests.Boot;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Fish;

public sealed class BossShowTests : IDisposable
{
    private readonly Sea _sea = new(gameType: 2);

    public void Dispose() => _sea.Dispose();

    /// <summary>
    /// The scores fill the front of the record's list and the rest stays 0. The item is returned
    /// because the dictionary no longer holds it after the catch.
    /// </summary>
    private FishItem Catch(int id, int kind, params long[] scores)
    {
        var fish = _sea.Bring(id, kind)!;
        Sea.Play(0.1);
        var record = new CMD_S_CatchFish { fish_id = id, fish_kind = kind };
        scores.CopyTo(record.i64BossFishScore, 0);
        Sea.Send(32015, record);
        return fish;
    }

    [Theory]
    [InlineData(39, new long[] { 500, 300 }, 20)] // the boss comes, strikes twice and bows
    [InlineData(39, new long[] { 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1, 1 }, 74)]
    [InlineData(37, new long[] { 100, 100, 100 }, 9.2)]
    [InlineData(39, new long[] { 0, 5 }, 0)]
    public void ABossDiesForAsLongAsItPays(int kind, long[] scores, double seconds)
    {
        // The end must fall within half a second of the given time: for 20 seconds the fish is
        // still there at 19.5 and gone at 20.5. With scores 0 and 5 the leading 0 leaves no show,
        // so it is gone within a second.
        var fish = Catch(1, kind, scores);
        Assert.Empty(_sea.Fish.m_dicFishItem);
        if (seconds > 0)
        {
            Sea.Play(seconds - 0.5);
            Assert.NotNull(fish.m_fFishData);
        }
        Sea.Play(1);
        Assert.Null(fish.m_fFishData);
    }

    [Theory]
    [InlineData(35)]
    [InlineData(39)]
    public void IceDoesNotHoldUpADeath(int kind)
    {
        // The ice starts before the catch, and the death must still be over after 20 seconds.
        _sea.Fish.IceStart(2, 60);
        var fish = Catch(1, kind, 100);
        Sea.Play(20);
        Assert.Null(fish.m_fFishData);
    }

    [Fact]
    public void TheNextBossTakesTheScreenFromTheOneBefore()
    {
        var first = Catch(1, 39, 500);
        Sea.Play(3);
        var second = Catch(2, 37, 500);
        // Checked without a step in between: the second catch itself must have ended the first
        // show.
        Assert.Null(first.m_fFishData);
        Assert.NotNull(second.m_fFishData);
        Sea.Play(5);
        Assert.Null(second.m_fFishData);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABossMakesRoomForAGod(bool wave)
    {
        var boss = Catch(1, 39, 500, 300);
        Sea.Play(3);
        Sea.Send(32028, new CMD_S_SeaFishStart { nFishID = 2, nFishKind = 76, bBoss = wave });
        Sea.Play(1);
        // Holds when the item is empty and also when it already carries another fish; it just may
        // not be boss 39 any more.
        Assert.NotEqual(39, boss.m_fFishData?.m_nFishKind);
    }

    [Theory]
    [InlineData(76)]
    [InlineData(77)]
    [InlineData(78)]
    [InlineData(79)]
    [InlineData(80)]
    [InlineData(81)]
    [InlineData(82)]
    public void AGodComesOnceAndStays(int kind)
    {
        // The god's template goes into the pool under its name before the fish is brought.
        BundleFolder.PackContent("fish_item_prefab");
        ObjectPool.GetSingleton().SaveObjMode($"fish_{kind}", Bundles.Template($"fish_item_prefab/fish_{kind}.prefab"));
        var god = _sea.Bring(1, kind)!.Object;
        Assert.True(Height() > 200, "the god doesn't come from above");
        Sea.Play(2);
        // 600 steps of 0.05 seconds watch the god for 30 seconds, so a second entrance from above
        // would be seen.
        for (var moment = 0; moment < 600; moment++)
        {
            Sea.Play(0.05);
            Assert.InRange(Height(), -50, 50);
        }

        // The height of the one visible figure above its own fish object; no visible figure, or
        // two, makes Single throw.
        float Height() => god.GetAllBelow<Skeleton>().Single(static figure => figure.Object.ActiveInHierarchy).Object.WorldPosition.Y - god.WorldPosition.Y;
    }
}
