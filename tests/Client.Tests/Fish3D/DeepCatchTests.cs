/*
 * Checks what the 3D room does when fish are caught or hit: the messages it sends on, the things
 * that go into the bag, the effects of great catches and the reach of a heavy shot. Most tests
 * send a server message into a DeepSea and count the answers that are heard. The test of effects
 * and the one of the heavy shot create the GoldManager or the BulletItem themselves, as these do
 * the work there.
 */
using Client.Framework;
using ClientTests.Fish;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Fish3D;

public sealed class DeepCatchTests : IDisposable
{
    private const ushort Me = DeepSea.Me;
    private const ushort Other = 1;

    private readonly DeepSea _sea = new();

    public void Dispose() => _sea.Dispose();

    /// <summary>Fish kind, the catcher's chair, the expected messages to the room, and whether the fish survives.</summary>
    [Theory]
    [InlineData(5, Me, new[] { 32214 }, false)]
    [InlineData(86, Me, new[] { 32119, 32119 }, false)] // the burst and the death animation
    [InlineData(86, Other, new[] { 32119 }, false)]
    [InlineData(51, Other, new[] { 32214 }, true)]
    [InlineData(66, Other, new[] { 32119 }, false)] // the coins come when the digits have rolled
    public void CatchesAreShownByKind(int kind, ushort chair, int[] told, bool lives)
    {
        _sea.Bring(1, kind);
        Sea.Play(1);
        // Listening starts only now, so that nothing sent while the fish swims in is counted.
        _sea.Listen(32214, 32119);
        Sea.Send(32015, new CMD_S_CatchFish { chair_id = chair, fish_id = 1, fish_kind = kind, fish_score = 500 });
        Assert.Equal(told, _sea.Heard.Select(m => (int)m.msgId));
        // Kind 51 stays in the sea although it was caught; the others leave the list at once.
        Assert.Equal(lives, _sea.Fish.m_dicFishItem.ContainsKey(1));
    }

    [Theory]
    [InlineData(Me, 2)]
    [InlineData(Other, 0)]
    public void WhatAFishHadSwallowedGoesIntoTheBag(ushort chair, int count)
    {
        var bag = Client.Hall.HallDataMgr.Instance.m_bag;
        // The bag belongs to a singleton and may still hold things from an earlier test.
        bag.Clear();
        _sea.Bring(1, 5);
        Sea.Send(32015, new CMD_S_CatchFish { chair_id = chair, fish_id = 1, fish_kind = 5, nPropertyID = 110, nPropertyCount = 2 });
        // Things go only to the own player. For another chair there is no entry at all, which
        // reads as 0.
        Assert.Equal(count, bag.GetValueOrDefault(110));
    }

    /// <summary>
    /// A hit without a score must not send out an empty payment.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(70, 1)]
    public void AHitOnTheSuperBossPaysAtOnce(long score, int flights)
    {
        _sea.Bring(1, 51);
        _sea.Listen(32214);
        Sea.Send(32034, new CMD_S_HitPiranhaBoss { wChairID = Me, nFishID = 1, lHitScore = score });
        Assert.Equal(flights, _sea.Heard.Count);
    }

    /// <summary>
    /// The kind decides first: kind 5 shows nothing even at 200,000. Kind 12 gets both effects for
    /// a high score, or for two items in spite of a score of only 500.
    /// </summary>
    [Theory]
    [InlineData(5, 200_000, 0, new int[0])]
    [InlineData(8, 200_000, 0, new[] { 3 })]
    [InlineData(12, 100_000, 0, new[] { 3, 8 })]
    [InlineData(12, 500, 2, new[] { 3, 8 })]
    [InlineData(20, 100, 0, new[] { 4 })]
    public void GreatCatchesBurst(int kind, long score, int items, int[] effects)
    {
        new Engine.SceneObject("Empty_GoldManager").AddComponent<Client.Fishing.Fish3D.GoldManager>();
        _sea.Listen(32116);
        // The message goes straight to the GoldManager, so no fish has to be in the sea.
        MsgCenter.Send(new MsgDeadFishData(32214, 0, 0, 2, score, 0, items, kind, false, true, 0, 0));
        Assert.Equal(effects, _sea.Heard.Cast<MsgEffectData>().Select(m => m.m_effectId));
    }

    /// <summary>The cannon's level, and how many of three fish the explosion reaches.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(0, 0)]
    public void AHeavyShotTakesAlongWhatIsNear(int level, int hits)
    {
        // The fish are 0, 450 and 900 away from the explosion at x = 900. Level 1 reaches just the
        // first, level 2 the second as well, and level 0 not even the one in the middle.
        foreach (var (id, x) in new[] { (1, 900f), (2, 1350f), (3, 1800f) }) Still(_sea.Bring(id, 5), x);
        new Engine.SceneObject("bullets").AddComponent<Client.Fishing.Fish3D.BulletManager>();
        var obj = new Engine.SceneObject("shot");
        new Engine.SceneObject("pao", obj);
        new Engine.SceneObject("wang", obj).AddComponent<Engine.Skeleton>();
        var shot = obj.AddComponent<Client.Fishing.Fish3D.BulletItem>();
        (shot.boomPosition, shot.level) = (new(900, 500), level);
        // Each fish that is reached causes one message 15196, so their number is the number of
        // hits. Listening must start before the shot does.
        var heard = Ear.For(15196).Heard;
        shot.init(new() { m_nSeatId = 3, i64GunType = 32, m_nBlletActorKind = 3004, m_curPoint = new(900, 50, 90) }, "shots", null, new(50));
        Sea.Play(1);
        Assert.Equal(hits, heard.Count);
        // The shot has to switch itself off after the explosion, or it could go on hitting.
        Assert.False(shot.Enabled);

        static void Still(Client.Fishing.GameFishRedPackage.FishItem fish, float x)
        {
            // Without a curve the fish stays where it is put, and the distances hold for the whole
            // second.
            fish.bezierGroup = [];
            fish.Object.LocalPosition = new(x, 500, 0);
        }
    }
}
