/*
 * Plays a stepped game with a quiet server and checks that drops, dice, torpedoes and win numbers
 * appear with the right picture, text and place. The constructor logs on and takes a seat, which
 * each test relies on. Some tests send a client message or show an effect directly, while others
 * let the server act through text commands. Time moves only when a test passes or plays it, so
 * what is on the screen can be checked between two steps.
 */
using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using Engine;

namespace ClientTests.Effects;

/// <summary>What a fish drops flies to the seat of its catcher, with its own picture and number.</summary>
public sealed class DropTests : IDisposable
{
    private readonly SteppedGame _game = new(habits: Server.Habits.Quiet);

    public DropTests()
    {
        _game.LogOn();
        _game.Sit();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EachDropHasItsOwnPictureAndFliesToItsCatcher()
    {
        (ushort Message, int Goods, string Picture)[] drops =
        [
            .. Enumerable.Range(1, 5).Select(static suit => ((ushort)RoomMessages.FlyFlower, suit, $"flower_{suit}")),
            .. Enumerable.Range(1, 4).Select(static box => ((ushort)RoomMessages.FlyBox, box, $"box_{box}")),
            .. new[] { 4, 5, 6, 7, 8, 9, 10 }.Select(static goods => ((ushort)RoomMessages.FlyItem, goods, $"property{goods}")),
            (RoomMessages.FlyDice, 1000, "property1000"),
            (RoomMessages.FlyCandyBomb, 22, "property22"),
        ];
        var canvas = Scene.Find("Empty_EffectManager")!;
        // The index gives each drop a seat and an amount of its own. The third drop, with i = 2,
        // goes to seat 2, shows flower_3 and must carry the number 3.
        foreach (var (i, (message, goods, picture)) in drops.Index())
        {
            var seat = i % 4;
            MsgCenter.Send(new MsgPropertyData(message, new Vector3(560, 300, 0), seat, goods, i + 1, null));
            _game.Pass(0.8);
            var item = Assert.Single(canvas.Children, static part => part.Active && part.Name.EndsWith("_Item", StringComparison.Ordinal));
            Assert.Equal((picture, $"{i + 1}"), (item.GetComponent<Image>()!.Sprite?.Name, item.GetBelow<Text>()!.Value));
            // The wait ends either near the seat or when the item vanishes, so the next line has
            // to tell the two apart. Without the first condition, a lost item would keep the wait
            // going.
            _game.PlayUntil(() => !item.Active || Vector2.Distance(new(item.LocalPosition.X, item.LocalPosition.Y), Define.PointArray[seat]) < 30, picture);
            Assert.True(item.Active, $"{picture} has never reached seat {seat}.");
            // The item needs time to disappear, because Assert.Single in the next round accepts
            // just one active item.
            _game.Pass(0.5);
        }
    }

    [Theory]
    [InlineData(2, 5, "*7")]
    [InlineData(4, 4, "*30")]
    public void TwoDiceSayWhatTheyPay(int first, int second, string times)
    {
        // The first die travels in the y part of the position and the second as an argument of its
        // own. Dice 2 and 5 pay their sum, *7, but the double 4 pays *30 instead of *8.
        EffectMananger.Show(EffectId.FishDead69, new Vector3(0, first, 0), 2, second, 69);
        _game.Pass(5);
        Assert.Equal(times, Look.Read(Look.Find("Effect_FishDead69"), "Text"));
    }

    /// <summary>In the boss scene, torpedoes are shown at the seat that gets them.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(6)]
    public void AMedalShowsTheTorpedoesOfABoss(int torpedo)
    {
        EffectMananger.Show(EffectId.BossBossFishEffect, seat: 1, score: 3, kind: 34, boom: torpedo);
        _game.Play("pause 1", $"shows Effect_RightTop * [property{torpedo}] *", "expect Effect_RightTop x3");
    }

    /// <summary>Near the edge of the screen, the number of a win stands beside its fish.</summary>
    [Fact]
    public void AWinAndABlastAppearWhereTheFishWas()
    {
        var (kind, number) = (14, "+18000");
        // The place is stored before the catch, since the fish can't be relied on to stay there
        // afterwards.
        var at = InSight(kind).Place;
        _game.Play($"server catch {kind}", "pause 0.1");
        Near(at, Scene.Find("Empty_GoldManager")!.GetAllBelow<Text>().Single(text => text.Value == number).Object);

        // The fish itself is kept this time, because the torpedo command needs its id as well as
        // its place.
        var target = InSight(22);
        at = target.Place;
        _game.Server.Execute($"send CMD_S_UserFireTorpedo chairId=2 nTorpedoGold=50000 nPropertyID=100 nUseProCount=1 mFishID={target.m_fFishData!.m_nFishId}");
        _game.Pass(0.7);
        Near(at, Look.Find("Effect_FishDead40")!);

        // Asks the server for a fish, waits until the manager has one of that kind in view, and
        // lets it swim two more seconds. Callers read its place after that, just before they hit
        // it.
        FishItem InSight(int kind)
        {
            FishItem? fish = null;
            _game.Server.Execute($"fish {kind}");
            _game.PlayUntil(() => (fish = FishManager.Instance!.GetDicInView().Values.FirstOrDefault(one => one.m_fFishData?.m_nFishKind == kind)) != null, $"a fish of kind {kind}");
            _game.Pass(2);
            return fish!;
        }

        static void Near(Vector3 fish, SceneObject shown)
        {
            // Both points must be in the space of the gold manager before they are compared. Depth
            // is left out, and a distance below 130 leaves room for a number that stands beside
            // its fish.
            var at = Scene.Find("Empty_GoldManager")!.ToLocal(shown.WorldPosition);
            Assert.True(Vector2.Distance(new(at.X, at.Y), new(fish.X, fish.Y)) < 130, $"{shown.Name} is shown at {at}, the fish was at {fish}.");
        }
    }

    /// <summary>The catch itself doesn't contain the new balance, so the server has to tell it.</summary>
    [Fact]
    public void TheGoldForAFlowerArrives() => _game.Play("server beside 1", "server fish 75", "pause 1", "server catch 75", "pause 1", "purse 5");
}
