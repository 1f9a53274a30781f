/*
 * Checks which of the large announcements in the sea is visible when several are due at once, and
 * which one waits, gives way or is dropped. Each test starts its own stepped game with quiet
 * habits, logs on and goes to a table. It then causes announcements, directly with
 * EffectMananger.Show or through server steps and clicks, and follows them with scripts for Play.
 * The order and the time limits of the script steps are the actual expectations: "gone" with 0
 * demands that something isn't visible at this very moment. A few tests also check the place,
 * picture, worth and music of a boss.
 */
using Client.Fishing.GameFishRedPackage;
using Engine;

namespace ClientTests.Effects;

/// <summary>Great wins and the band with a boss's name appear in the same place.</summary>
public sealed class AnnouncementTests
{
    /// <summary>
    /// Plays three situations in a row: the boss is due during the win and follows it, the boss is
    /// caught while his name waits, and the win comes while the name is visible.
    /// </summary>
    [Theory]
    [InlineData("Button_HallFish3DNormal", 6, EffectId.BigFishDeadEffect, "Big_Fish", EffectId.BossAlarmEffect, 21, "Boss_Alarm")]
    [InlineData("Button_HallFish3DNormal", 6, EffectId.ShowAward, "Effect_AwardTip", EffectId.BossAlarmEffect, 91, "Boss_Alarm")]
    [InlineData("Button_HallClassic", 2, EffectId.ShowAward, "Effect_AwardTip", EffectId.BossComeEffect, 34, "Boss_Canvas")]
    public void AWinAndABossAreShownOneAfterTheOther(string sea, int level, EffectId win, string picture, EffectId boss, int kind, string band)
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit(sea, level);
        // The new fish causes an announcement of its own. It has to pass first, or the band seen
        // later might not be the one requested below.
        game.Play($"server fish {kind}", $"wait {band} 20", $"gone {band} 6");
        EffectMananger.Show(win, score: 200_000, kind: 31);
        EffectMananger.Show(boss, kind: kind);
        game.Play($"wait {picture} 1", $"gone {band} 0.1", $"wait {band} 6", $"gone {picture} 0.1");

        // A boss who has gone by then isn't announced any more.
        game.Play($"gone {band} 6");
        EffectMananger.Show(win, score: 200_000, kind: 31);
        EffectMananger.Show(boss, kind: kind);
        // The boss is caught while the win still covers his name. The pause after the win gives a
        // late band time to appear before the check that there is none.
        game.Play($"server catch {kind} 1", $"wait {picture} 1", $"gone {picture} 8", "pause 1", $"gone {band} 0", "gone Empty_Boss91DeadEffect 12");
        // No fish of this kind was added since the catch, yet the band is expected: only an
        // announcement that had to wait is dropped, while one with a free place appears at once.
        EffectMananger.Show(boss, kind: kind);
        game.Play($"wait {band} 1");
        EffectMananger.Show(win, score: 200_000, kind: 31);
        game.Play($"wait {picture} 1", $"gone {band} 0.1");
    }

    /// <summary>A win that comes right behind a boss hides his name only for a while.</summary>
    [Theory]
    [InlineData("Button_HallClassic", 2, 34, "Boss_Canvas")]
    [InlineData("Button_HallFish3DNormal", 6, 91, "Boss_Alarm")]
    public void ABossIsAnnouncedAgainAfterAWin(string sea, int level, int boss, string band)
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit(sea, level);
        // The win comes 0.3 after the band has appeared, so most of the announcement is still
        // outstanding, and the band has to return once the win is over.
        game.Play($"server fish {boss}", $"wait {band} 20", "pause 0.3");
        EffectMananger.Show(EffectId.ShowAward, score: 200_000);
        game.Play("wait Effect_AwardTip 1", $"gone {band} 0.1", "gone Effect_AwardTip 6", $"wait {band} 1");
    }

    [Theory]
    [InlineData(EffectId.PigEffect, "Effect_Pig")]
    [InlineData(EffectId.BossDeadFullScreenEffect, "Empty_Boss84DeadEffect")]
    public void APigOrAGodAndTheNextBossAreShownOneAfterTheOther(EffectId win, string picture)
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit("Button_HallFish3DNormal", 6);
        // No step catches this boss, so his announcements stay valid for the rest of the test. His
        // first one passes before the measured part begins.
        game.Play("server fish 51", "wait Boss_Alarm 20", "gone Boss_Alarm 6");
        EffectMananger.Show(win, score: 5000, kind: 84);
        game.Play($"wait {picture} 6");
        EffectMananger.Show(EffectId.BossAlarmEffect, kind: 51);
        // First order, win before boss: the band is still absent after 0.5 and must follow within
        // 1 of the win's end.
        game.Play("pause 0.5", "gone Boss_Alarm 0", $"gone {picture} 6", "wait Boss_Alarm 1", "gone Boss_Alarm 6");
        EffectMananger.Show(EffectId.BossAlarmEffect, kind: 51);
        game.Play("wait Boss_Alarm 0.2");
        EffectMananger.Show(win, score: 5000, kind: 84);
        // Second order, boss before win: the band gives way within 0.1 and comes back after the
        // win.
        game.Play($"wait {picture} 0.2", "gone Boss_Alarm 0.1", $"gone {picture} 6", "wait Boss_Alarm 1");
    }

    [Theory]
    [InlineData(EffectId.BossAlarmEffect, "Boss_Alarm")]
    [InlineData(EffectId.BossComeTipEffect, "Boss_Tip")]
    [InlineData(EffectId.BigFishDeadEffect, "Big_Fish")]
    public void TheNoticeOfALeavingBossMakesRoomForOthers(EffectId other, string picture)
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit("Button_HallFish3DNormal", 6);
        EffectMananger.Show(EffectId.BossOut2Effect);
        game.Play("wait Boss_Out 1");
        EffectMananger.Show(other, score: 200_000, kind: 31);
        // The notice is only interrupted: it vanishes within 0.1 of the other picture and must be
        // back within 0.1 of that picture's end.
        game.Play($"wait {picture} 1", "gone Boss_Out 0.1", $"gone {picture} 6", "wait Boss_Out 0.1");
    }

    [Fact]
    public void TheWheelsWinIsShownAfterABonusGameThatCoversIt()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit("Button_HallFish3DNormal", 6);
        // Fish 66 is caught while the wheel of fish 70 is still open, so the wheel ends beneath
        // the bonus game. Boss 51 arrives during that game too. Afterwards the wheel's win has to
        // be visible first, and the band only within 0.2 of its end.
        game.Play("server fish 70", "server fish 66", "pause 5", "server catch 70", "wait Empty_TurnFish 3", "click ActionBtn", "server catch 66",
            "wait Fish_Random 3", "gone Empty_TurnFish 12", "server fish 51", "gone Fish_Random 15", "pause 1", "wait Empty_TurnFishEffect 0",
            "gone Boss_Alarm 0", "gone Empty_TurnFishEffect 1", "wait Boss_Alarm 0.2");
    }

    [Fact]
    public void ABossThatComesDuringAGreatCatchIsAnnouncedAfterIt()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        // Boss 35 arrives directly after the catch of boss 36. His band must still be absent after
        // 3 and appear within 1 from then on, so the catch has its time without a long gap behind
        // it.
        game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "server boss 36", "wait Boss_Canvas 5",
            "gone Boss_Canvas 6", "server catch 36", "server boss 35", "pause 3", "gone Boss_Canvas 0", "wait Boss_Canvas 1");
    }

    [Fact]
    public void ABossAnnouncedJustBeforeAGreatCatchMakesRoomForIt()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        // Here the band of boss 35 is already visible for 0.3 when boss 36 is caught. It must
        // vanish within 0.5, stay away for another 2.5 and then return.
        game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "server boss 36", "wait Boss_Canvas 5",
            "gone Boss_Canvas 6", "server fish 35", "wait Boss_Canvas 20", "pause 0.3", "server catch 36", "gone Boss_Canvas 0.5", "pause 2.5",
            "gone Boss_Canvas 0", "wait Boss_Canvas 1.5");
    }

    [Fact]
    public void TheNextBossAndLevelWaitUntilThePlayersOwnBossHasPaid()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        // Three things compete after the catch of boss 37. The script demands the order payment,
        // name of boss 35, new level: neither of the last two is visible 1.8 after the payment,
        // and the level still waits 1.5 after the band has appeared.
        game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "server fish 37", "wait Boss_Canvas 20",
            "gone Boss_Canvas 6", "server catch 37", "server fish 35", "wait Empty_BossBossScoreTips 1",
            "server level", "gone Empty_BossBossScoreTips 20", "pause 1.8", "gone Boss_Canvas 0", "gone Empty_PopLevelUp 0", "wait Boss_Canvas 1",
            "pause 1.5", "gone Empty_PopLevelUp 0", "wait Empty_PopLevelUp 1.5");
    }

    [Fact]
    public void AGodIsNotCoveredByTheNameOfABossThatHasFled()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        // The band of boss 34 is visible when the god is called. Once the god's picture appears,
        // the band must already be gone.
        game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "click Button_CallSeaFishBoss", "pause 1",
            "server fish 34", "wait Boss_Canvas 20", "click Boss_77/Button_Call", "wait Image_SeaFishBoss 3", "gone Boss_Canvas 0");
    }

    /// <summary>The packet stays until it is pressed. The boss may be a usual one, or one that a horn has called.</summary>
    [Theory]
    [InlineData("server fish 34")]
    [InlineData("click Button_CallPiranha")]
    public void ABossIsAnnouncedWhenTheRedPacketBeforeHimIsClosed(string call)
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit();
        // The boss is called before the packet is opened, so his name falls due while the packet
        // covers the place. It is still absent after 4 and appears within 1 of the closing.
        game.Play("server energy", "wait Button_redbag 1", call, "click Button_redbag", "wait EffectFishRedBag_Canvas 2", "pause 4", "gone Boss_Canvas 0",
            "click EffectFishRedBag_Canvas/Close_n", "wait Boss_Canvas 1");
    }

    [Fact]
    public void ACountdownMakesRoomForTheNameOfABossAtOnce()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "click Button_CallSeaFishBoss", "pause 1",
            "click Boss_77/Button_Call", "wait Image_SeaFishBoss 5", "pause 0.2");
        EffectMananger.Show(EffectId.BossBossComeEffect, kind: 34);
        // Unlike a win, the countdown doesn't make the band wait. It is hidden as soon as the band
        // appears and returns after it.
        game.Play("wait Boss_Canvas 0.1", "gone Image_SeaFishBoss 0", "gone Boss_Canvas 6", "wait Image_SeaFishBoss 1.1");
    }

    [Fact]
    public void ABossHasHisNameBelowWhatPlayersCollect()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit();
        game.Play("server beside 1", "server fish 34", "wait Boss_Canvas 20", "pause 2.5");
        // Y grows upwards, so the band must lie more than 60 below the exchange button. It is
        // measured 2.5 after its appearance, not in its first frame.
        Assert.True(Look.Find("Boss_Canvas")!.WorldPosition.Y < Look.Find("Button_MyFlower_Exchange")!.WorldPosition.Y - 60);
    }

    /// <summary>Both are shown in the same place.</summary>
    [Fact]
    public void AGreatWinReplacesThePlateOfASpecialFish()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit();
        game.Play("server fish 69", "wait Boss_TipCanvas 20");
        EffectMananger.Show(EffectId.ShowAward, score: 200_000);
        game.Play("wait Effect_AwardTip 1", "gone Boss_TipCanvas 0.1");
    }

    [Fact]
    public void DrumsJoinTheMusicWhileABossIsThere()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit();
        game.Play("server fish 34", "pause 12");
        Assert.Contains(Music(), static track => track.EndsWith("+drums", StringComparison.Ordinal));
        game.Play("server catch 34", "pause 6");
        Assert.DoesNotContain(Music(), static track => track.EndsWith("+drums", StringComparison.Ordinal));

        // Searches the scene anew on each call, since the playing tracks differ before and after
        // the catch. A player without a clip gives an empty name, which can't end in "+drums".
        static string[] Music() => [.. from root in Scene.RootObjects from player in root.GetAllBelow<AudioPlayer>() where player.IsPlaying select player.Clip?.Name ?? ""];
    }

    [Fact]
    public void OfTheBossesThatWaitedTogetherOnlyTheLastIsAnnounced()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit();
        game.Play("server energy", "wait Button_redbag 1", "click Button_redbag", "wait EffectFishRedBag_Canvas 2", "server fish 34", "pause 6",
            "server fish 36", "pause 6", "click EffectFishRedBag_Canvas/Close_n");
        var pictures = new HashSet<string>();
        // Looks at every frame for 1 after the closing, because a name that flashes up briefly
        // would escape a single check. The set ignores repetitions, so a second picture or none at
        // all fails the comparison below.
        for (var end = Time.Real + 1; Time.Real < end; Window.Frame())
            if (Look.Find("Boss_Canvas") is { ActiveInHierarchy: true } band) pictures.Add(band.FindBelow("Figure_n")!.GetComponent<Image>()!.Sprite!.Name);
        Assert.Equal(["fish37_1"], pictures);
    }

    /// <summary>A boss whom a horn has called stays longer than the one who comes after him.</summary>
    [Theory]
    [InlineData("pause 0", 8, "wait Boss_Canvas 1")]
    [InlineData("pause 0", 13, "gone Boss_Canvas 0")]
    [InlineData("click Button_CallPiranha", 13, "wait Boss_Canvas 1")]
    public void ABossWhoIsLeavingIsNotAnnouncedAnyMore(string before, double seconds, string expected)
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit();
        // The packet holds the announcement back for the given time. After 8 the boss is still
        // worth announcing, after 13 no longer, unless the called one is there too. "pause 0"
        // merely fills the step that the other rows don't need.
        game.Play("server energy", "wait Button_redbag 1", before, "click Button_redbag", "wait EffectFishRedBag_Canvas 2", "server fish 34", $"pause {seconds}",
            "click EffectFishRedBag_Canvas/Close_n", "pause 0.5", expected);
    }

    [Fact]
    public void EachBossIsAnnouncedWithItsOwnPictureAndWorth()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit();
        var shown = new HashSet<(string Worth, string Picture)>();
        foreach (var boss in new[] { 34, 35, 36, 37, 39 })
        {
            // The previous band must be gone first, or its text and picture would be read again
            // for the next boss.
            game.Play("gone Boss_Canvas 30", $"server fish {boss}", "wait Boss_Canvas 20", "pause 0.1");
            shown.Add((Look.Read("Boss_Come_Text"), Look.Find("Boss_Canvas")!.FindBelow("Figure_n")!.GetComponent<Image>()!.Sprite!.Name));
        }
        // Other bosses may have come by themselves just before, so the number isn't exact.
        Assert.InRange(shown.Count, 3, 5);
        // The set holds pairs, so a worth shared by two pictures makes two entries but only one
        // distinct worth, and the counts differ. The next check does the same for a picture with
        // two worths.
        Assert.Equal(shown.Count, shown.DistinctBy(static boss => boss.Worth).Count());
        Assert.Equal(shown.Count, shown.DistinctBy(static boss => boss.Picture).Count());
    }
}
