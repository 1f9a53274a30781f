/*
 * Checks the life of single fish: where they are drawn on their curve, how ice and a scene change
 * move them, and what is left on a fish object when the pool lends it out again. Each test brings
 * fish into a fresh Sea, plays some seconds and compares positions or pool counts. The numbers
 * rest on the Sea's default path, on which a fish swims 100 pixels a second, or 5 a frame.
 */
using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Fish;

public sealed class SwimTests : IDisposable
{
    private readonly Sea _sea = new();

    public void Dispose() => _sea.Dispose();

    /// <summary>
    /// A positive delay counts as time already swum: 2000 ms and 3 seconds make 500 pixels. A
    /// negative one is a wait: after 1 of 2 seconds the fish is still at 0, after 5 it has swum for
    /// 3. The tolerance of 12 covers about two frames.
    /// </summary>
    [Theory]
    [InlineData(0, 3, 300)] // milliseconds swum before, seconds from now on
    [InlineData(2000, 3, 500)]
    [InlineData(-2000, 1, 0)]
    [InlineData(-2000, 5, 300)]
    public void AFishIsWhereItsCurveHasItAtThatTime(int swum, int seconds, float x)
    {
        var fish = _sea.Bring(1, 5, t => t.path_delay_ = swum)!;
        Sea.Play(seconds);
        Assert.Equal(x, fish.Object.LocalPosition.X, 12f);
        Assert.Equal(100, fish.Object.LocalPosition.Y, 0.1f);
    }

    /// <summary>
    /// The path's height of 100 and the offset of 30 make 130. From the other side the offset is
    /// turned over too, which gives 700 - 130 = 570.
    /// </summary>
    [Theory]
    [InlineData(3, 130)] // own chair, where the fish is drawn, hit and aimed at
    [InlineData(1, 570)]
    public void TheFarSideOfTheTableSeesTheSeaTurnedOver(ushort chair, float drawn)
    {
        HallDataMgr.Instance.m_accountData.m_wChairID = chair;
        var fish = _sea.Bring(1, 5, t => t.path_offset_ = new FPoint { x = 0, y = 30 })!;
        Sea.Play(2);
        Assert.Equal(drawn, fish.m_fFishData!.m_ObbRect.GetCenterPoint.Y, 0.1f);
        Assert.Equal((drawn, drawn), (fish.Object.LocalPosition.Y, fish.lockPoint.Y));
    }

    [Fact]
    public void AFishThatSwimsBackIsMirroredInsteadOfLyingOnItsBack()
    {
        // Swapping the two points makes the fish swim from x = 1000 to 0.
        var fish = _sea.Bring(1, 5, t => (t.init_pos1[0], t.init_pos1[1]) = (t.init_pos1[1], t.init_pos1[0]))!;
        Sea.Play(1);
        Assert.Equal(180, fish.Object.LocalAngles.Z, 0.1f);
        // A turn by 180 degrees alone would point the fish's own up axis downwards. It still
        // points up, so the picture must be mirrored as well.
        Assert.True(fish.Object.ToWorld(Vector3.UnitY).Y > fish.Object.WorldPosition.Y);
    }

    [Fact]
    public void FrozenFishStandStillAndATideDrivesThemAway()
    {
        var fish = _sea.Bring(1, 5)!;
        Sea.Play(1);
        _sea.Fish.IceStart(2, 60);
        // This fish arrives during the ice. It must be put at the 300 pixels that it has already
        // swum, and then stand still like the other.
        var late = _sea.Bring(2, 5, trace => trace.path_delay_ = 3000)!;
        Sea.Play(0.1);
        var (at, lateAt) = (fish.Object.LocalPosition, late.Object.LocalPosition);
        Assert.Equal(300, lateAt.X, 12f);
        Sea.Play(1);
        Assert.Equal((at, lateAt), (fish.Object.LocalPosition, late.Object.LocalPosition));

        // The frozen fish swim off from where they are, instead of vanishing.
        Sea.Send(32018, new CMD_FishServer.CMD_S_NewSwitchScene());
        // This is a single frame. The fish must move on by at least 5 pixels from about 100, yet
        // not jump out of sight.
        Sea.Play(0.04);
        Assert.InRange(fish.Object.LocalPosition.X, at.X + 5, 600);
        Sea.Play(0.3);
        Assert.Empty(_sea.Fish.m_dicFishItem);
    }

    /// <summary>The ways in which a fish leaves the sea, and the seconds that each takes.</summary>
    public static TheoryData<string, double> Ends =>
        new() { { "caught", 0.6 }, { "swims off", 10 }, { "two curves", 20.1 }, { "torpedo", 0.6 }, { "cleared", 0 }, { "broken curve", 0.1 } };

    [Theory]
    [MemberData(nameof(Ends))]
    public void AReusedFishObjectKeepsNothingOfItsLastFish(string end, double seconds)
    {
        // This kind also borrows a FishPZBaseMulti plate from the pool, so the test can count
        // whether the plate comes back.
        const int Swelling = 67;
        var fish = _sea.Bring(1, Swelling, trace =>
        {
            trace.nBaseMul = 150;
            // A coordinate that is not a number gives no usable curve, and the fish must be gone
            // within two frames.
            if (end == "broken curve") trace.init_pos1[0] = new FPoint { x = float.NaN };
            if (end != "two curves") return;
            trace.init_count2 = 2;
            trace.init_pos2[0] = new FPoint { x = 5, y = 5 };
        })!;
        var body = fish.Object;
        // The steps below leave traces on the object: a target mark, a hit, and ice that comes and
        // goes. The fish on the broken curve is left out, so it never borrows a mark and the pool
        // count below is 0 for it.
        if (end != "broken curve")
        {
            Sea.Play(0.2);
            fish.SetFouceActive(3, true);
            fish.OnCrashFishEnter();
            fish.OnFrozenSelf();
            fish.OnActiveSelf();
        }
        switch (end)
        {
            case "caught": Sea.Send(32015, new CMD_S_CatchFish { fish_id = 1, fish_kind = Swelling, chair_id = 3 }); break;
            case "torpedo": _sea.Fish.ReciveYuLeiFishDead(1, 0, 3); break;
            case "cleared": MsgCenter.Send(new MsgBase(32090)); break;
        }
        Sea.Play(seconds);
        // The fish has to let go of its data, its object and its place in both lists, whichever
        // way it ended.
        Assert.Null(fish.m_fFishData);
        Assert.False(body.Active);
        Assert.Empty(_sea.Fish.m_dicFishItem);
        Assert.Empty(_sea.Fish.m_dicViewItem);
        Assert.Equal(end == "broken curve" ? 0 : 1, ObjectPool.GetSingleton().GetObjPoolCount("Image_Fouce"));
        Assert.Equal(1, ObjectPool.GetSingleton().GetObjPoolCount("FishPZBaseMulti"));

        // A fish on an unknown path stays where it is placed, and can be seen and hit.
        var next = _sea.Bring(1, 3, trace => (trace.path_id_, trace.init_count1) = (99, 0))!;
        next.Object.LocalPosition = new Vector3(400, 300, 10);
        Sea.Play(1);
        // The pool must have lent out the same object, or the checks below would prove nothing
        // about leftovers.
        Assert.Same(body, next.Object);
        Assert.Equal(new Vector2(400, 300), next.lockPoint);
        Assert.Equal(new Vector2(400, 300), next.m_fFishData!.m_ObbRect.GetCenterPoint);
        Assert.True(_sea.Fish.IsInViewDic(1));
        Assert.Equal((1f, Color.White), (body.GetComponent<CanvasGroup>()!.Alpha, body.Find("Image_Fish")!.GetComponent<SpriteRenderer>()!.Color));
        Assert.Equal(0.65f, body.Find("Image_Fish")!.LocalScale.X);
    }

    [Fact]
    public void ACalledSwellingFishBeginsAtAHundred()
    {
        // The message names no worth, so the badge has to start at 100. Message 32076 then
        // replaces the number, it doesn't add to it.
        Sea.Send(32025, new CMD_S_UserPropertyStart { wChairID = 0xFFFF, nPropertyID = Goods.CallFish.Item, nFishID = 1, nFishKind = 67, nPathCount = 2 });
        var fish = _sea.Fish.m_dicFishItem[1];
        Assert.Equal("100", Worth());
        Sea.Send(32076, new CMD_S_HitFishPengZhang { fish_id = 1, fish_mulriple = 145 });
        Assert.Equal("145", Worth());

        // Looks the badge up again on each call, so it reads what is shown at that moment.
        string Worth() => fish.Object.FindBelow("Badge_n")!.GetBelow<Text>()!.Value;
    }

    /// <summary>Plates, numbers and the figures of gods are lent to the object of a fish.</summary>
    [Theory]
    [InlineData(1, 24)]
    [InlineData(1, 67)]
    [InlineData(2, 77)]
    public void WhatAFishCarriedDoesNotStayWithTheNextOne(int gameType, int kind)
    {
        _sea.Config.nGameType = gameType;
        // The pool needs a template of this name for the row with kind 77.
        ObjectPool.GetSingleton().SaveObjMode("fish_77", SceneObject.CreateHeld("god"));
        var body = Swim(1, 5).Object;
        var plain = Parts();
        Swim(2, kind);
        // Makes sure that the kind really added or hid a part. Otherwise the last comparison would
        // hold for a fish that borrows nothing.
        Assert.NotEqual(plain, Parts());
        Swim(3, 5);
        Assert.Equal(plain, Parts());

        FishItem Swim(int id, int which)
        {
            // Clearing the sea first sends the last fish's object back to the pool, from which the
            // next fish takes it. That is why the one body can be watched through all three.
            MsgCenter.Send(new MsgBase(32090));
            var fish = _sea.Bring(id, which, static trace => trace.nBaseMul = 150)!;
            Sea.Play(0.2);
            return fish;
        }

        // The names of the active direct children, in order, are enough to tell a borrowed part
        // from the object's own.
        string Parts() => string.Join(" ", body.Children.Where(static part => part.Active).Select(static part => part.Name));
    }

    [Fact]
    public void WhoeverAimsAtAFishIsRememberedUntilItLeaves()
    {
        var fish = _sea.Bring(1, 5)!;
        Sea.Play(0.5);
        // Chairs 0 and 3 aim at fish 1, then chair 3 stops, so only chair 0 may be left.
        MsgCenter.Send(new MsgFishLock(32160, 1, 0, true));
        MsgCenter.Send(new MsgFishLock(32160, 1, 3, true));
        MsgCenter.Send(new MsgFishLock(32160, 1, 3, false));
        Assert.Equal([0], fish.lockChair);
        Assert.NotNull(_sea.Fish.Find("Image_Fouce"));
        // With the half second before, this makes 10.1 seconds, just past the end of the
        // ten-second path.
        Sea.Play(9.6);
        Assert.Empty(fish.lockChair);
        Assert.Equal(1, ObjectPool.GetSingleton().GetObjPoolCount("Image_Fouce"));
    }

    [Fact]
    public void OneNumberIsOneFishAndNoneComesBeforeTheTableIsKnown()
    {
        var fish = _sea.Bring(1, 5);
        // A second trace with a number in use is ignored: the first fish stays, and so does its
        // kind 5.
        Assert.Same(fish, _sea.Bring(1, 6));
        Assert.Equal(5, fish!.m_fFishData!.m_nFishKind);
        // Without a configuration the trace is dropped, so Bring finds no fish and returns null.
        FishDataMgrRedpackage.Instance.m_gameConfig = null;
        Assert.Null(_sea.Bring(2, 5));
    }
}
