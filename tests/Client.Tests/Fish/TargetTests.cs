/*
 * Checks which fish the room picks as a target, which fish it announces, and when a fish counts as
 * being in sight. The tests send the same messages that the controls would send and read the
 * answers through the Sea's listener. Listening starts only after the fish have been brought where
 * their own announcements must not be counted.
 */
using System.Numerics;
using Client.Framework;
using Client.Tables;
using Protocol;

namespace ClientTests.Fish;

public sealed class TargetTests : IDisposable
{
    private readonly Sea _sea = new();

    public void Dispose()
    {
        // The flag is static and would carry over into the next test.
        Define.LockFish = false;
        _sea.Dispose();
    }

    /// <summary>
    /// Fish are numbered from 1, so the first of the two twelves is number 2, and 0 means no
    /// target. Fish of kind 0 are not aimed at, even when nothing else is there.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5, 12, 12, 3 }, 2)]
    [InlineData(new[] { 0, 0 }, 0)]
    [InlineData(new int[0], 0)]
    public void TheFirstOfTheHighestKindIsAimedAt(int[] kinds, int target)
    {
        for (var i = 0; i < kinds.Length; i++) _sea.Bring(i + 1, kinds[i]);
        Sea.Play(0.2);
        Define.LockFish = true;
        _sea.Listen(32163);
        // No fish has the number 99, so the old target counts as lost and a new one has to be
        // chosen.
        MsgCenter.Send(new MsgInt(32161, 99));
        Assert.Equal(target, ((MsgInt)Assert.Single(_sea.Heard)).value);
    }

    [Fact]
    public void ATargetInSightStaysAndATouchTakesTheNearest()
    {
        _sea.Bring(1, 5);
        _sea.Bring(2, 5, t => t.path_delay_ = 5000);
        Sea.Play(0.2);
        Define.LockFish = true;
        _sea.Listen(32163);
        MsgCenter.Send(new MsgInt(32161, 1));
        Assert.Empty(_sea.Heard);
        // The fish are at about x = 20 and x = 520, so a touch at 450 belongs to the second.
        Sea.Send(32162, new Vector3(450, 0, 0));
        Assert.Equal(2, ((MsgInt)Assert.Single(_sea.Heard)).value);
    }

    /// <summary>
    /// The worth of 35 is the Sea's multiple of 35.5 for this kind without its fraction. Kind 70 is
    /// announced by its kind instead, with a worth of 0.
    /// </summary>
    [Theory]
    [InlineData(1, 35, 17, 0, 35)]
    [InlineData(2, 35, 19, 35, 35)]
    [InlineData(1, 70, 18, 70, 0)]
    public void BossesAndSpecialFishAreAnnounced(int gameType, int kind, int effect, int shownKind, long worth)
    {
        _sea.Config.nGameType = gameType;
        _sea.Listen(32116);
        _sea.Bring(1, kind);
        Sea.Play(0.1);
        var told = (MsgEffectData)Assert.Single(_sea.Heard);
        Assert.Equal($"effect {effect}, kind {shownKind}, won {worth}", $"effect {told.m_effectId}, kind {told.m_fishKind}, won {told.m_score}");
    }

    [Fact]
    public void ABossWhoPassesByAgainWhileHeHurriesAwayIsNotAnnounced()
    {
        // The second curve is the first one backwards. It copies the first curve's points, so it
        // must be filled after init_pos1[0] has been set.
        var fish = _sea.Bring(1, 35, static trace =>
        {
            (trace.init_pos1[0], trace.init_count2) = (new FPoint { x = 2000, y = 100 }, 2);
            (trace.init_pos2[0], trace.init_pos2[1]) = (trace.init_pos1[1], trace.init_pos1[0]);
        })!;
        Sea.Play(1);
        _sea.Listen(32116);
        Sea.Send(32018, new CMD_FishServer.CMD_S_NewSwitchScene());
        Sea.Play(0.3);
        // Proves that the boss is back over the sea. Only then does the empty list below show that
        // he is kept out of sight on purpose.
        Assert.InRange(fish.Object.LocalPosition.X, 100, 1100);
        Assert.Empty(_sea.Fish.m_dicViewItem);
        Assert.Empty(_sea.Heard);
    }

    [Theory]
    [InlineData(12, -20, false)]
    [InlineData(19, -20, true)] // the fish's head is longer than 20
    [InlineData(19, -60, false)]
    public void AGreatFishIsSeenAsSoonAsItsHeadIs(int kind, float x, bool seen)
    {
        // The path is one pixel long: it holds the fish near x but still gives it a direction, to
        // the right, where its head is.
        _sea.Bring(1, kind, trace =>
        {
            trace.init_pos1[0].x = x + 1;
            trace.init_pos1[1].x = x;
        });
        Sea.Play(0.2);
        Assert.Equal(seen, _sea.Fish.IsInViewDic(1));
    }
}
