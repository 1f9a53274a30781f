/*
 * Checks both halves of a bomb's catch: the client's request that names the victims, and the
 * server's result that kills them. Sea brings fish and delivers records as the server would.
 * Requests catches the outgoing message 15202, and Listen records the messages to the room. Only a
 * bomb caught from the player's own chair leads to a request.
 */
using Client.Framework;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Fish;

public sealed class BombTests : IDisposable
{
    private const ushort Me = 3;

    private readonly Sea _sea = new();
    private readonly Requests _requests = new SceneObject("ear").AddComponent<Requests>();

    public void Dispose() => _sea.Dispose();

    private sealed class Requests : NetBase
    {
        public MsgSweepFishData? Victims { get; private set; }

        /// <summary>
        /// Keeps only the latest request; null means that none has come.
        /// </summary>
        public override void ProcessEvent(MsgBase tmpMsg) => Victims = (MsgSweepFishData)tmpMsg;

        /// <summary>
        /// Without this registration the component would receive nothing, and the assertion for
        /// null would pass for the wrong reason.
        /// </summary>
        protected override void OnCreated() => RegisterSelf(this, msgIds = [15202]);
    }

    /// <summary>The bomb is fish 1; the others are 2, 3 and so on.</summary>
    [Theory]
    [InlineData(40, new[] { 5, 21, 22, 40 }, new[] { 2, 3 })]
    [InlineData(41, new[] { 5, 22, 33, 34 }, new[] { 3, 4 })]
    [InlineData(47, new[] { 5, 47, 40 }, new[] { 3 })]
    [InlineData(38, new[] { 5, 7, 7 }, new[] { 3, 4 })] // this bomb carries a fish of kind 7
    public void ABombTakesItsOwnVictimsAlong(int bomb, int[] others, int[] victims)
    {
        // Fish i + 2 has the kind others[i]: with bomb 40, kinds 5 and 21 are fish 2 and 3, the
        // expected victims, while 22 and 40 stay out.
        _sea.Bring(1, bomb, trace => trace.Fun_fish_Kind = 7);
        for (var i = 0; i < others.Length; i++) _sea.Bring(i + 2, others[i]);
        Sea.Play(0.1);
        // Chair 0 is someone else's, so this catch must not produce a request.
        Sea.Send(32016, new CMD_S_CatchSweepFish { chair_id = 0, fish_id = 1, fish_kind = bomb });
        Assert.Null(_requests.Victims);
        Sea.Send(32016, new CMD_S_CatchSweepFish { chair_id = Me, fish_id = 1, fish_kind = bomb });
        // The list has a fixed length and ends in zeros, so it is read up to the first 0.
        Assert.Equal(victims, _requests.Victims!.catch_fish_id.TakeWhile(id => id != 0));
        Assert.Equal(victims.Length, _requests.Victims.catch_fish_count);
    }

    [Fact]
    public void VictimsThatStillLivePayAndTheBombDiesLast()
    {
        for (var id = 1; id <= 3; id++) _sea.Bring(id, id == 1 ? 40 : 5);
        Sea.Play(0.1);
        _sea.Listen(32214);
        var result = new CMD_S_CatchSweepFishResult { chair_id = Me, fish_id = 1, fish_kind = 40, fish_score = 90, catch_fish_count = 2 };
        (result.catch_fish_id[0], result.catch_fish_score[0]) = (99, 30);
        (result.catch_fish_id[1], result.catch_fish_score[1]) = (2, 60);
        Sea.Send(32017, result);
        // The repeated result must pay nothing more. Of its victims 99 isn't in the sea, so only
        // the 60 of fish 2 is paid, and fish 3, which isn't named, lives on.
        Sea.Send(32017, result);
        Assert.Equal(60, ((MsgDeadFishData)Assert.Single(_sea.Heard)).m_nScore);
        Assert.Equal([3], _sea.Fish.m_dicFishItem.Keys);
    }
}
