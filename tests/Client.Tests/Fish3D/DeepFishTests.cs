/*
 * Checks fish in the 3D room, whose space is 1920 by 1080 while traces are counted in one 1136
 * wide. Fish are brought by message, played for some seconds and compared with the scaled
 * position, which is 1.69 times that of the trace. The tests also cover depth, touching, aiming,
 * ice, death and fish that are called or come late. They share static state through the DeepSea,
 * so one room has to be disposed before another is made.
 */
using System.Numerics;
using Client.Framework;
using ClientTests.Fish;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Fish3D;

public sealed class DeepFishTests : IDisposable
{
    /// <summary>
    /// Not readonly, because the test of the two seats replaces the room with one for another
    /// chair.
    /// </summary>
    private DeepSea _sea = new();

    public void Dispose() => _sea.Dispose();

    [Theory]
    [InlineData(3, 169)]
    [InlineData(0, 911)]
    public void TracesCountInTheFinerSpaceAndTheOwnSeatIsAtTheBottom(ushort chair, int height)
    {
        _sea.Dispose();
        _sea = new DeepSea(chair);
        var fish = _sea.Bring(1, 5);
        Sea.Play(5);
        var at = fish.Object.LocalPosition;
        // After five of ten seconds the trace is at 500, which is 500 * 1920 / 1136 = 845 here.
        // The height of 100 becomes 169, or 1080 - 169 = 911 seen from the other side.
        Assert.Equal(845, at.X, 20f);
        Assert.Equal(height, at.Y, 1f);
        // Place is the same point scaled back to the width of 1136, so it is near 500.
        Assert.Equal(at.X * 1136 / 1920, fish.Place.X, 1f);
        Assert.Equal([1], _sea.Fish.m_dicViewItem.Keys);
    }

    [Fact]
    public void SmallFishTakeTurnsInTheDepthBehindTheGreatOnes()
    {
        float[] depths = [.. Enumerable.Range(1, 82).Select(id => _sea.Bring(id, 0).Object.LocalPosition.Z)];
        // The depth grows by 10 from fish to fish, from 2110 for the first to 2900 for the 80th.
        // The 81st gets 2100 and the 82nd starts over at 2110. The two great fish have smaller
        // values and so lie in front.
        Assert.Equal([2110, 2900, 2100, 2110], [depths[0], depths[79], depths[80], depths[81]]);
        Assert.Equal((2000, 1800), (_sea.Bring(100, 20).Object.LocalPosition.Z, _sea.Bring(101, 89).Object.LocalPosition.Z));
    }

    [Fact]
    public void ATouchMeansTheNearestFish()
    {
        // All three swim the same path and lie over each other, so only the depth decides. Kind 20
        // is in front, although it came first.
        _sea.Bring(1, 20);
        _sea.Bring(2, 0);
        _sea.Bring(3, 19);
        Sea.Play(5);
        var middle = _sea.Fish.m_dicFishItem[1].lockPoint;
        Assert.Equal(1, _sea.Fish.At(middle)?.m_fFishData?.m_nFishId);
        Assert.Null(_sea.Fish.At(middle + new Vector2(0, 500)));
    }

    /// <summary>The target mark and all shots go to the point that cannons aim at.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(66)]
    [InlineData(86)]
    public void CannonsAimAtTheBodyUntilTheWholeFishHasLeft(int kind)
    {
        // The fish starts at x = 1000, which is 1690 here, and leaves the sea on the right at
        // 1920.
        var trace = new CMD_S_FishTrace { fish_id = 1, fish_kind = kind, path_id_ = 1, init_count1 = 2 };
        (trace.init_pos1[0], trace.init_pos1[1]) = (new FPoint { x = 1700, y = 300 }, new FPoint { x = 1000, y = 300 });
        Sea.Send(32010, trace);
        var fish = _sea.Fish.m_dicFishItem[1];
        Sea.Play(0.2);
        Assert.NotEmpty(_sea.Fish.m_dicViewItem);
        var last = 0f;
        while (_sea.Fish.m_dicViewItem.Count > 0)
        {
            // A distance of 0 means that the aimed point lies within the fish's box, even while
            // part of the fish is already outside.
            Assert.Equal(0, fish.m_fFishData!.m_ObbRect.DistanceTo(fish.lockPoint), 0.1f);
            last = fish.Object.LocalPosition.X;
            Sea.Play(0.1);
        }
        // The last place in sight must be nearly half a box beyond the edge. At exactly half, the
        // back of the box has just left.
        Assert.InRange(last, 1920 + (fish.m_fFishData!.obbwidth * 0.35f), 1920 + (fish.m_fFishData.obbwidth * 0.5f));
    }

    [Fact]
    public void IceHoldsEveryFishButTheSuperBoss()
    {
        var (fish, boss) = (_sea.Bring(1, 5), _sea.Bring(2, 51));
        fish.OnFrozenSelf();
        boss.OnFrozenSelf();
        // Kind 51 is the exception: the same call leaves it moving.
        Assert.Equal((true, false), (fish.m_bIsFrozen, boss.m_bIsFrozen));
    }

    /// <summary>Only the server knows how long this freeze lasts, so the client doesn't end it by itself.</summary>
    [Fact]
    public void TheScreenIsFrozenUntilTheServerSaysOtherwise()
    {
        var fish = _sea.Bring(1, 5);
        Sea.Send(32022, new CMD_S_LockTimeStart { chair_id = 1 });
        // Long enough to show that no timer of the client ends the freeze.
        Sea.Play(15);
        Assert.True(fish.m_bIsFrozen);
        Sea.Send(32023, new CMD_S_LockTimeEnd { chair_id = 1 });
        Assert.False(fish.m_bIsFrozen);
    }

    [Fact]
    public void WhoComesLateMeetsABossOnItsWayBack()
    {
        // Of the 15 seconds, 10 belong to the first curve, so the boss is halfway along the
        // second. That one runs from 1000 back to 0, so he is at 500, or 845 here.
        var trace = new CMD_S_FishTrace { fish_id = 1, fish_kind = 51, path_id_ = 2, path_delay_ = 15_000, init_count1 = 2, init_count2 = 2 };
        (trace.init_pos1[0], trace.init_pos2[1]) = (new FPoint { x = 1000, y = 100 }, new FPoint { x = 1000, y = 100 });
        Sea.Send(32010, trace);
        Sea.Play(0.2);
        Assert.Equal(845, _sea.Fish.m_dicFishItem[1].Object.LocalPosition.X, 60f);
    }

    [Fact]
    public void ADyingFishPlaysItsDeathAndGoesBackToThePool()
    {
        var fish = _sea.Bring(1, 5);
        Sea.Play(1);
        fish.OnPlayDead(0);
        // The fish leaves the list at once, so it can't be aimed at any more, but it keeps its
        // data until the death has been played.
        Assert.Empty(_sea.Fish.m_dicFishItem);
        Sea.Play(0.5);
        Assert.NotNull(fish.m_fFishData);
        Sea.Play(0.6);
        Assert.Null(fish.m_fFishData);
        // The next fish gets the same object, even though it is of another kind.
        Assert.Same(fish, _sea.Bring(2, 12));
    }

    [Fact]
    public void ACalledFishComesFourSecondsAfterItsLamp()
    {
        _sea.Listen(32121);
        // Unlike a trace, this path is given in the finer space and starts with its first point.
        var call = new CMD_S_UserPropertyStart { wChairID = 0, nPropertyID = 111, nFishID = 7, nFishKind = 31, nPathCount = 2 };
        (call.Path[0], call.Path[1]) = (new FPoint { x = 960, y = 540 }, new FPoint { x = 2500, y = 540 });
        Sea.Send(32025, call);
        // The lamp is told in the coarser space: the middle of the sea, 960 by 540, becomes 568 by
        // 320.
        Assert.Equal(new Vector3(568, 320, 0), ((MsgPropertyData)Assert.Single(_sea.Heard)).Pos);
        Sea.Play(3.9);
        Assert.Empty(_sea.Fish.m_dicFishItem);
        Sea.Play(0.3);
        // The fish comes after four seconds and has swum for only about 0.2, so it is still close
        // to its start.
        Assert.Equal(960, _sea.Fish.m_dicFishItem[7].Object.LocalPosition.X, 60f);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(86)]
    public void SmallAndLargeFishSwim(int kind)
    {
        var fish = _sea.Bring(1, kind);
        Sea.Play(1);
        var before = fish.Object.LocalPosition;
        Sea.Play(1);
        // At 100 pixels of the trace a second the way is about 169 here. The wide range allows for
        // other speeds but not for a fish that stands still or jumps.
        Assert.InRange(System.Numerics.Vector3.Distance(before, fish.Object.LocalPosition), 50, 400);
    }
}
