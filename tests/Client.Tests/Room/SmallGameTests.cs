/*
 * Drives two small games from the hall, a card game with three areas for stakes and a garden with
 * moles, by clicking as a player would while telling the server which cards or moles come next.
 * The constructor logs on, and each test first fills the player's purse on the server and has the
 * client read it again. After that the tests follow the games' own clocks: they wait for a state
 * or scene to appear, act, and compare the screen with the server's record. The fixed pauses are
 * tuned to the animations and have to change with them.
 */
using Client.Framework;
using Client.Hall;
using Engine;
using Server;

namespace ClientTests.Room;

/// <summary>Plays dragon-and-tiger and whack-a-mole with the server, and compares what is shown and heard with what has happened.</summary>
public sealed class SmallGameTests : IDisposable
{
    private readonly SteppedGame _game = new(habits: Habits.Quiet);

    public SmallGameTests() => _game.LogOn();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The server's record of the player, found by the number that the client got at logon. Tests
    /// set its purse directly, and the client learns of that only when it asks.
    /// </summary>
    private Player Me => _game.Server.Accounts.Find(HallDataMgr.Instance.m_accountData.m_dwUserID)!;

    /// <summary>The results of the last rounds, the newest first.</summary>
    private static string[] History =>
    [
        .. Enumerable.Range(0, 20).Select(static place => Look.Find($"wlicon_{place}")?.GetComponent<Image>()?.Sprite?.Name).OfType<string>(),
    ];

    [Fact]
    public void EachRoundOfTheCardsIsShown()
    {
        Me.RedPackets = 500;
        // The client still shows the old purse until it reads it again, so this has to follow the
        // change and come before the game is opened.
        HallRequests.ReadPurse.Send();
        _game.Play("pause 1", "click Button_HallLongHu", "wait Text_Timer 20");
        Assert.InRange(int.Parse(Look.Read("Text_Timer")), 1, 15);
        var results = new List<string>();
        var faces = new HashSet<(string Card, string Picture)>();
        // The dragon wins, the tiger wins, a draw, and the dragon again.
        foreach (var cards in new[] { "13 18", "9 58", "5 37", "12 18" })
        {
            // Stakes are taken in state 100, so the test waits for it before it fixes the cards
            // and bets. The buttons count in hundredths: 500, 1000 and 2000 appear as 5.00, 10.00
            // and 20.00, in the order dragon, draw, tiger.
            _game.Play("wait Timer_State_100 20", $"server deal {cards}", "pause 1", "click Button_Stake500", "click Button_Position_Long",
                "click Button_Stake1000", "click Button_Position_Draw", "click Button_Stake2000", "click Button_Position_Hu", "pause 1");
            Assert.Equal($"5.00 10.00 20.00, left {Me.RedPackets:0.##}",
                $"{Look.Read("Text_BetAmount_0")} {Look.Read("Text_BetAmount_1")} {Look.Read("Text_BetAmount_2")}, left {Look.Read("Text_MyRp")}");
            // Taken before the result is known, to compare with the row after the round.
            var before = History;
            _game.Play("wait Timer_State_101 20", "pause 13");
            Assert.Equal($"{Me.RedPackets:0.##}", Look.Read("Text_MyRp"));
            // The newest result enters in front and the oldest drops out, so all others move by
            // one place. This holds only if the row is as long after the round as before.
            Assert.Equal(before.SkipLast(1), History.Skip(1));
            results.Add(History[0]);
            // The set keeps each pair of card and picture once. Card 18 is dealt twice, so eight
            // cards give seven pairs, and an eighth would mean that it had two faces.
            foreach (var (card, place) in cards.Split(' ').Zip(["Sprite_Poke_Long", "Sprite_Poke_Hu"]))
                faces.Add((card, Look.Find(place)!.GetComponent<SpriteRenderer>()!.Sprite!.Name));
        }
        // The first and the fourth round are both won by the dragon and must share a picture,
        // while the three outcomes need three.
        Assert.Equal((3, results[0]), (results.Distinct().Count(), results[3]));
        // Seven different cards were dealt, and each has its own face.
        Assert.Equal((7, 7, 7), (faces.Count, faces.DistinctBy(static face => face.Card).Count(), faces.DistinctBy(static face => face.Picture).Count()));
    }

    /// <summary>The dragon's card is turned over first. Then the winner's area, the loser's figure and the player's gain are shown, whoever else leaves meanwhile.</summary>
    [Fact]
    public void EachSideOfTheCardsGetsWhatIsItsOwn()
    {
        Me.RedPackets = 500;
        HallRequests.ReadPurse.Send();
        _game.Play("pause 1", "click Button_HallLongHu", "wait Text_Timer 20");
        foreach (var (cards, winner, loser) in new[] { ("13 18", 0, "Hu"), ("5 37", 1, ""), ("9 58", 2, "Long") })
        {
            _game.Play("wait Timer_State_100 20", $"server deal {cards}", "pause 1", "click Button_Stake500", "click Button_Position_Long",
                "click Button_Stake1000", "click Button_Position_Draw", "click Button_Stake2000", "click Button_Position_Hu", "pause 1");
            // Read after the stakes are placed and before the result, so that the later difference
            // is what this round brought.
            var left = Me.RedPackets;
            _game.Play("wait Timer_State_101 20");
            // Tells the client that somebody else has left, which must not disturb the player's
            // own round.
            CardMessages.UserLeft.Send(Me.UserID + 1);
            // At this moment the dragon's card is already open and the tiger's still covered. Five
            // seconds later the first must look the same and the second different.
            _game.Pass(4.7);
            var (dragon, tiger) = (Face("Long"), Face("Hu"));
            _game.Pass(5);
            Assert.Equal((true, false), (dragon == Face("Long"), tiger == Face("Hu")));

            // The format always writes a sign, and a gain of zero reads +0.
            Assert.Equal($"{Me.RedPackets - left:+0.##;-0.##}", Look.Read("Text_MyWinLose"));
            var paid = Enumerable.Range(0, 3).Select(static area => Look.Find($"Text_Win_{area}")!).Single(static text => text.Active);
            // The area that pays is recognised by the stake whose text is nearest to it from left
            // to right, so the numbers in the names of the two texts need not agree.
            Assert.Equal($"Text_BetAmount_{winner}", Enumerable.Range(0, 3).Select(static area => Look.Find($"Text_BetAmount_{area}")!)
                .MinBy(amount => Math.Abs(amount.WorldPosition.X - paid.WorldPosition.X))!.Name);
            // The loser's figure is the one that is active. A draw has no loser, which gives the
            // empty string.
            Assert.Equal(loser, string.Concat(new[] { "Long", "Hu" }.Where(static side => Look.Find($"Sprite_{side}2")!.Active)));
            Assert.True(Left("Sprite_Poke_Long") && Left("Text_BetAmount_0") && !Left("Sprite_Poke_Hu") && !Left("Text_BetAmount_2"));
        }

        // A player who leaves the game and comes back sees the same history of rounds.
        _game.Pass(3);
        var rounds = History;
        _game.Play("click Button_Function", "click Button_back", "wait Button_ok", "click Button_ok", "wait Text_PlayerName", "gone Text_Timer", "pause 0.5",
            "clear VariableDialog/Empty_Dialog", "click Button_HallLongHu", "wait Text_Timer 20", "pause 1");
        Assert.Equal(rounds, History);

        static string Face(string side) => Look.Find($"Sprite_Poke_{side}")!.GetComponent<SpriteRenderer>()!.Sprite!.Name;

        // Left means the half below the middle of the design width, whatever the size of the
        // window.
        static bool Left(string part) => Look.Find(part)!.WorldPosition.X < Window.Design.X / 2;
    }

    /// <summary>Each hammer is marked when it is chosen, and strikes the mole in the hole that is pressed.</summary>
    [Fact]
    public void EachHammerStrikesWhereItIsMeantTo()
    {
        _game.Server.Execute($"vip {Me.UserID} 8");
        Me.Gold = 50_000_000;
        HallRequests.ReadPurse.Send();
        _game.Play("pause 1", "clear Empty_Dialog", "click Button_HallWhacMoleFour", "wait Empty_CaveManager 20", "pause 2.5");
        // Hammers count from 0 and their marks from 1, so hammer 0 must light Btn_Line1 and no
        // other line.
        for (var hammer = 0; hammer < 5; hammer++)
        {
            _game.Play($"click Button_Hummer{hammer}", "server mole 5", "pause 0.8");
            Assert.Equal([hammer + 1], Enumerable.Range(1, 5).Where(static line => Look.Find($"Btn_Line{line}")!.Active));
            _game.Play("click Empty_CaveType1/Cave5/HamsterItem", "pause 4");
            // The coins are shown with commas between the thousands, which the server's number
            // lacks.
            Assert.Equal($"{Me.Gold}", Look.Read("WhacMole_MyCoin3").Replace(",", ""));
        }
    }

    [Fact]
    public void EachSceneOfTheGardenHasItsOwnLookAndMusic()
    {
        _game.Server.Execute($"vip {Me.UserID} 4");
        _game.Play("pause 1", "clear Empty_Dialog", "click Button_HallWhacMoleFour", "wait Empty_CaveManager 20", "pause 2");
        var meadow = Scenery();
        // The test goes on only when the second set of caves is there, since the next clicks aim
        // at a mole in it.
        _game.Play("server mole 1", "pause 0.8", "server mole 14", "tap 542 330", "wait Empty_CaveType2 12", "pause 2");
        var boss = Scenery();
        _game.Play("wait Empty_CaveType2/Cave6/HamsterItem/Hamster14 8", "pause 1", "server mole 14", "pause 0.5", "click Empty_CaveType2/Cave6/HamsterItem",
            "wait Empty_WM_Bg1 20", "pause 1");
        var boxes = Scenery();
        // Nothing is pressed here, because the scene with the boxes ends by itself. The garden
        // must then look and sound as at the start.
        _game.Play("wait Empty_WM_Bg0 40", "pause 2");
        Assert.Equal(meadow, Scenery());
        Assert.Equal(3, new[] { meadow.Music, boss.Music, boxes.Music }.Distinct().Count());
        Assert.Equal(3, new[] { meadow.Ground, boss.Ground, boxes.Ground }.Distinct().Count());

        // Joins the names of all clips that are playing, so music left over from another scene
        // shows up as a difference. Exactly one ground may be visible, or Single throws: 0 for the
        // meadow, 1 for the boxes, and so 2 for the boss.
        static (string Music, int Ground) Scenery() => (
            string.Concat(from root in Scene.RootObjects from player in root.GetAllBelow<AudioPlayer>() where player.IsPlaying select player.Clip?.Name),
            Enumerable.Range(0, 3).Single(static scene => Look.Find($"Empty_WM_Bg{scene}")!.Active));
    }
}
