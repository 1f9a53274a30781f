/*
 * Presses points in a wide and in a square window and checks that whatever is drawn there
 * responds: cannon, fish, mole or betting area. Each test logs on and reshapes the window first,
 * so that positions are read from the final layout. At turns a scene object into a pointer
 * position, and Press sends a press and a release there. The fish test reads the outcome from the
 * seat and the fish managers, the other two from the requests that the client sends.
 */
using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;

namespace ClientTests.Room;

/// <summary>In a window of any shape, the player gets what he sees under the pointer.</summary>
public sealed class PressedPlaceTests : IDisposable
{
    /// <summary>Pixels by which a press may miss.</summary>
    private const float Slack = 12;

    private readonly SteppedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Button_HallClassic", 1, 1600, 620)]
    [InlineData("Button_HallClassic", 1, 1000, 1000)]
    [InlineData("Button_HallFish3DNormal", 6, 1600, 620)]
    [InlineData("Button_HallFish3DNormal", 6, 1000, 1000)]
    public void APressHitsTheFishThatIsThere(string room, int level, float width, float height)
    {
        LogOn(width, height);
        _game.Sit(room, level);
        _game.Pass(4);
        foreach (var part in new Vector2[] { new(0.2f, 0.4f), new(0.5f, 0.8f), new(0.8f, 0.5f) })
        {
            var target = Window.Design * part;
            Press(target);
            var seat = SeatManager.Instance!.GetMySelfSeat()!;
            // The seat's place is stretched like the window, so that both ends of the line are in
            // the same units.
            var way = target - (Define.PointArray[seat.Place] * Window.Stretch);
            // A cannon with turn 0 points along the Y axis, which Atan2 calls 90 degrees, hence
            // the added 90.
            Assert.Equal(float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)), seat.points[0].WorldTurn + 90, 0.5f);
            _game.Pass(0.3);
        }

        _game.Play("click Button_FouceShoot");
        var (sea, pressed) = (FishManager.Instance!, 0);
        // Each press runs frames that can add or remove fish, so the loop goes over a copy.
        foreach (var (id, fish) in sea.m_dicViewItem.ToArray())
        {
            var target = At(fish.Object);
            // The copy may hold fish that have left since, and a button or another control may
            // cover a fish; neither can be pressed.
            if (!sea.IsInViewDic(id) || Pointer.Hit(target)?.Name != "Image_TouchBg") continue;

            // A fish at the edge may leave in this moment, and the cannon then chooses another.
            if (target != Vector2.Clamp(target, new(Slack), Window.Design - new Vector2(Slack))) continue;
            Press(target);

            // Another fish may lie in front of this one, but then it is there, too.
            var chosen = Assert.Contains(TouchManager.Instance!.m_nFouceFishId, (IDictionary<int, FishItem>)sea.m_dicViewItem);
            // The distance allowed is half the diagonal of the fish's box. A box of 60 by 80 at
            // scale 1 has the diagonal 100, so the press may be 50 + 12 = 62 away from the middle.
            var size = new Vector2(chosen.m_fFishData!.obbwidth, chosen.m_fFishData.obbheight) * sea.Object.LocalScale.X;
            Assert.InRange(Vector2.Distance(At(chosen.Object), target), 0, (size.Length() / 2) + Slack);
            // Exactly one fish may carry the player's own chair, so a new choice has to release
            // the one before.
            Assert.Same(chosen, Assert.Single(sea.m_dicFishItem.Values, IsAimedAt));

            // Other players also aim at fish, so there are as many marks as fish that anybody aims at.
            var marks = sea.Object.Children.Where(static part => part is { Name: "Image_Fouce", Active: true }).ToArray();
            Assert.Equal(sea.m_dicFishItem.Values.Count(static fish => fish.lockChair.Count > 0), marks.Length);
            Assert.Contains(marks, mark => Vector2.Distance(At(mark), At(chosen.Object)) < (size.Length() / 2) + Slack);
            pressed++;
        }
        // Fish that can't be pressed are skipped above, so without this minimum the test could
        // pass without having checked any.
        Assert.True(pressed > 4, $"only {pressed} fish could be pressed");
        _game.Pass(0.3);
        Assert.False(SeatManager.Instance!.GetMySelfSeat()!.Object.FindBelow("lock_tip$2")!.Active);
        // The tint is polled frame by frame, because the flash doesn't last.
        _game.PlayUntil(() => sea.m_dicFishItem.Values.Any(static fish => IsAimedAt(fish) && Tint(fish) is { R: > 200, G: < 150, B: < 150 }), "a red flash of the chosen fish");
    }

    [Theory]
    [InlineData(1600, 620)]
    [InlineData(1000, 1000)]
    public void APressStrikesTheMoleThatIsThere(float width, float height)
    {
        LogOn(width, height);
        _game.Server.Execute($"vip {HallDataMgr.Instance.m_accountData.m_dwUserID} 4");
        _game.Play("click Button_HallWhacMoleFour", "wait Empty_CaveManager 20", "pause 2.5");
        // This list keeps filling while the game runs, so it is fetched once and emptied before
        // each strike.
        var strikes = Ear.For(RoomRequests.Strike).Heard;
        for (var hole = 0; hole < 12; hole++)
        {
            var item = Scene.Find("Empty_CaveType1")!.Find($"Cave{hole}/HamsterItem")!;
            // A mole whose scale isn't yet 1 is still on its way, so the press waits for one at
            // full size.
            _game.PlayUntil(() => item.Children.Any(static mole => mole.Active && mole.LocalScale.X == 1), $"a mole in hole {hole}");
            strikes.Clear();
            Press(At(item) + new Vector2(0, 40));
            _game.Pass(0.2);
            // One press must cause one request, and its second value is the number of the hole.
            Assert.Equal(hole, Assert.IsType<Msg<int, int>>(Assert.Single(strikes)).value2);
        }
    }

    [Theory]
    [InlineData(1600, 620)]
    [InlineData(1000, 1000)]
    public void APressPutsTheChipWhereItIs(float width, float height)
    {
        LogOn(width, height);
        _game.Server.Accounts.Find(HallDataMgr.Instance.m_accountData.m_dwUserID)!.RedPackets = 100;
        _game.Play("click Button_HallLongHu", "wait Timer_State_100 30", "pause 1.5");
        var bets = Ear.For(CardRequests.Bet).Heard;
        // A chip is pressed once and stays chosen for all three areas, which makes nine bets in
        // all.
        foreach (var chip in new[] { 100, 500, 1000 })
        {
            Press(At(Scene.Find($"Button_Stake{chip}")!));
            for (byte area = 0; area < 3; area++)
            {
                // The amount is written on the area that it belongs to.
                Press(At(Scene.Find($"Text_BetAmount_{area}")!));
                // The list isn't emptied between bets, so the last entry is the one that this
                // press caused.
                var bet = Assert.IsType<Msg<byte, long>>(bets.Last());
                Assert.Equal((area, chip), (bet.value1, bet.value2));
            }
        }
    }

    private void LogOn(float width, float height)
    {
        _game.LogOn();
        // The shape changes only after the log-on, so the hall that is already open has to adapt
        // to it.
        Window.TakeShape(new(width, height));
    }

    private static bool IsAimedAt(FishItem fish) => fish.lockChair.Contains(HallDataMgr.Instance.m_accountData.m_wChairID);

    /// <summary>
    /// A fish is drawn either as a model or as a sprite; one with neither would throw here.
    /// </summary>
    private static Color Tint(FishItem fish) => (fish.Object.GetBelow<ModelRenderer>() ?? (Drawable?)fish.Object.GetBelow<SpriteRenderer>())!.Color;

    private static Vector2 At(SceneObject obj) => new(obj.WorldPosition.X, obj.WorldPosition.Y);

    private static void Press(Vector2 at)
    {
        // Press and release need a frame each, since a click consists of both and the client reads
        // the input once per frame.
        var input = Host.Current.Input;
        (input.Pointer, input.Pressed, input.Held) = (at, true, true);
        Window.Frame();
        (input.Released, input.Held) = (true, false);
        Window.Frame();
    }
}
