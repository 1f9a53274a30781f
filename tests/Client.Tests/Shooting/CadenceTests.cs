/*
 * Measures when the player's cannon fires, by stepping a ShootingSea frame by frame and counting
 * the shots it records. Fire is started by touches or by message 32140, which keeps it going until
 * 32141. ShotsIn does the counting, so a test first lets enough frames pass for the next shot to
 * be due. Idle messages and the choice of a target fish are checked on the same sea.
 */
using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;

namespace ClientTests.Shooting;

public sealed class CadenceTests : IDisposable
{
    private readonly ShootingSea _sea = new();

    /// <summary>
    /// IdleTime is static, so a limit set by one test would otherwise carry over to the next.
    /// </summary>
    public void Dispose()
    {
        AppConst.IdleTime = 0;
        _sea.Dispose();
    }

    /// <summary>
    /// Counts only shots fired during these frames, so earlier ones don't matter.
    /// </summary>
    private int ShotsIn(int frames)
    {
        var before = _sea.Shots.Count();
        ShootingSea.Frames(frames);
        return _sea.Shots.Count() - before;
    }

    /// <summary>The special cannon, its bonus to the rate of fire in percent, rage, and the frames of 1/60 s between two shots.</summary>
    [Theory]
    [InlineData(0, 0, false, 10)]
    [InlineData(0, 0, true, 10)]
    [InlineData(4, 30, false, 8)]
    [InlineData(4, 50, true, 7)]
    [InlineData(128, 50, true, 18)] // the heavy cannon never fires faster
    public void ACannonShootsAtItsPace(long gun, int added, bool rage, int frames)
    {
        _sea.Own.m_SeatData.m_nCoinNum = 1_000_000;
        _sea.Own.RefreshFortUI(0, gun);
        HallDataMgr.Instance.CannonAddFireInfo[_sea.Own.m_SeatData.connonId] = added;
        if (rage) MsgCenter.Send(new MsgBase(32146));
        // 30 frames are longer than the longest interval, 18, so the first shot is due in the very
        // next frame.
        ShootingSea.Frames(30);
        MsgCenter.Send(new MsgBase(32140));
        Assert.Equal(1, ShotsIn(1));
        // Checks the exact frame: nothing for frames - 1, then one shot. With a bonus of 30
        // percent, 10 / 1.3 = 7.7 becomes 8 frames; with 50 percent, 10 / 1.5 = 6.7 becomes 7.
        for (var n = 0; n < 3; n++)
        {
            Assert.Equal(0, ShotsIn(frames - 1));
            Assert.Equal(1, ShotsIn(1));
        }
        MsgCenter.Send(new MsgBase(32141));
        Assert.Equal(0, ShotsIn(30));
    }

    [Fact]
    public void AFingerShootsWhileItIsDownAndNotWhileATorpedoIsAimed()
    {
        ShootingSea.Frames(30);
        ShootingSea.Press(600, 400);
        Assert.Single(_sea.Shots);
        // At one shot in 10 frames, 25 frames hold two, and the third falls into the next 10,
        // after the finger has moved.
        Assert.Equal(2, ShotsIn(25));
        ShootingSea.Press(795, 500);
        Assert.Equal(1, ShotsIn(10));
        Assert.Equal(90, _sea.Shots.Last().angle, 0.01);
        ShootingSea.Release();
        Assert.Equal(0, ShotsIn(25));

        MsgCenter.Send(new MsgBase(32150));
        ShootingSea.Press(600, 400);
        Assert.Equal(0, ShotsIn(25));
        MsgCenter.Send(new MsgBase(32151));

        // Automatic fire goes on when the finger is lifted.
        MsgCenter.Send(new MsgBase(32140));
        ShootingSea.Release();
        Assert.Equal(2, ShotsIn(25));
    }

    [Fact]
    public void AQuickTapShootsOnce()
    {
        ShootingSea.Frames(30);
        // Press and release arrive in the same frame here, and the tap must still give its shot.
        var input = Host.Current.Input;
        (input.Pointer, input.Pressed, input.Released) = (new Vector2(600, 400), true, true);
        Assert.Equal(1, ShotsIn(20));

        // The second tap ends before its shot is due, and waits for it.
        for (var n = 0; n < 2; n++)
        {
            ShootingSea.Press(600, 400);
            ShootingSea.Release();
        }
        // The first tap has fired during Press, so this one shot belongs to the second.
        Assert.Equal(1, ShotsIn(20));

        // A tap that a dialog has interrupted is forgotten.
        ShootingSea.Press(600, 400);
        ShootingSea.Release();
        ShootingSea.Press(600, 400);
        ShootingSea.Release();
        // 20 frames outlast the 10 that the second tap has to wait, so a remembered tap would fire
        // once touch is enabled again.
        _sea.Touch.SwitchTouchEnable(false);
        ShootingSea.Frames(20);
        _sea.Touch.SwitchTouchEnable(true);
        Assert.Equal(0, ShotsIn(20));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyFreeShotsNeedNoGold(bool isFree)
    {
        (_sea.Own.m_SeatData.m_nCoinNum, _sea.Own.isFreeTime) = (0, isFree);
        MsgCenter.Send(new MsgBase(32140));
        Assert.Equal(isFree, ShotsIn(30) > 0);
    }

    [Fact]
    public void WhoIsIdleIsAskedOnce()
    {
        AppConst.IdleTime = 2;
        _sea.Sea.Listen(32137, 32138);
        // These are 5 seconds of play, and 32137 must come only once in them. 32138 follows when
        // shooting starts.
        ShootingSea.Frames(300);
        Assert.Equal([32137], _sea.Sea.Ids);
        MsgCenter.Send(new MsgBase(32140));
        ShootingSea.Frames(5);
        Assert.Equal([32137, 32138], _sea.Sea.Ids);
    }

    /// <summary>A touch targets the larger of two fish under the finger. A touch on open water drops the target and shoots there.</summary>
    [Fact]
    public void ATouchChoosesTheGreatestFish()
    {
        Define.LockFish = true;
        _sea.Put(1, 10, 300, 300);
        _sea.Put(2, 18, 300, 300);
        _sea.Put(3, 20, 900, 500);
        ShootingSea.Frames(2);
        MsgCenter.Send(new MsgBase(32144));
        ShootingSea.Frames(2);
        // Without a touch, the target comes from the whole sea: fish 3, put there with 20, is
        // preferred to those with 10 and 18.
        Assert.Equal(3, _sea.Touch.m_nFouceFishId);
        ShootingSea.Press(300, 300);
        ShootingSea.Release();
        Assert.Equal((2, 2), (_sea.Touch.m_nFouceFishId, _sea.Own.m_SeatData.m_nLockFish));
        // Fish 3 must have lost its lock when the target moved to fish 2.
        Assert.Equal([2], _sea.Sea.Fish.m_dicFishItem.Where(fish => fish.Value.lockChair.Count > 0).Select(fish => fish.Key));
        ShootingSea.Press(600, 100);
        // -1 stands for no target.
        Assert.Equal(-1, _sea.Touch.m_nFouceFishId);
        Assert.DoesNotContain(_sea.Sea.Fish.m_dicFishItem.Values, fish => fish.lockChair.Count > 0);
    }
}
