/*
 * Plays at tables for a long time, or breaks the line at an awkward moment, and compares what the
 * client holds with the server's account. Enter prepares a rich player at a table, and Click
 * presses a button by name if it is there. The server's "purse" reply is the measure for gold,
 * diamonds, packets and bag. Checks wait for awards and reconnections to settle, because client
 * and server may differ until then.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;

namespace ClientTests.Room;

/// <summary>Several minutes at a table: random buttons in quick succession, and lost connections in between.</summary>
public sealed class LivelyTableTests
{
    private static readonly string[] Uses =
    [
        "Button_110", "Button_111", "Button_FouceShoot", "Button_Violent", "Button_Scatterloa", "Button_CallPiranha", "FortUpgrade_bg",
        "Button_FishBtnsUseYulei", "Button_redbag",
    ];

    /// <summary>Buttons that end the bonus games and dialogs that wait for a press.</summary>
    private static readonly string[] Ends = ["TotalBtn", "Card1", "Card2", "Card3", "Button_ok"];

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    public void WhatThePlayerSeesIsWhatHeHas(int level)
    {
        using var game = new SteppedGame();
        var user = Enter(game, level);
        // The fixed seed gives the same choice of buttons in each run, so a failure can be
        // repeated.
        var luck = new Random(1);
        for (var seconds = 0; seconds < 300; seconds += 3)
        {
            // With steps of three seconds this breaks the line at 60, 150 and 240 seconds.
            if (seconds % 90 == 60) game.Server.Execute($"kick {user} rooms");
            // Sent anew in each round, so that the shooting goes on even if something has ended
            // it.
            RoomMessages.AutoFireOn.Send();
            Click(Uses[luck.Next(Uses.Length)]);
            game.Pass(3);
            foreach (var end in Ends) Click(end);
        }

        // The carnival game takes 40 seconds to end.
        RoomMessages.AutoFireOff.Send();
        // Bonus games may still be open when the shooting ends, so their buttons are pressed until
        // all have had time to finish.
        for (var seconds = 0; seconds < 50; seconds += 5)
        {
            game.Pass(5);
            foreach (var end in Ends) Click(end);
        }
        var seat = SeatManager.Instance!.GetMySelfSeat()!.m_SeatData;
        // Items with a count of zero are left out. The whole line is compared as text, so the
        // order of the items counts too.
        var bag = string.Join(' ', HallDataMgr.Instance.m_bag.Where(item => item.Value > 0).Select(item => $"{item.Key}:{item.Value}"));
        Assert.Equal(game.Server.Execute($"purse {user}"),
            $"gold {seat.m_nCoinNum} bank 0 diamonds {seat.m_nDiamond} packets {seat.m_nRedPacketNum:0.##} bag {bag}");
        Assert.False(MiniGameManager.Instance!.CoversSea);
    }

    [Theory]
    [InlineData(0, 125)]
    [InlineData(1, 46)]
    [InlineData(2, 81)]
    [InlineData(3, 92)]
    public void ThereIsAlwaysAFishToShootAtDuringATide(int kind, int seconds)
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Sit();
        RoomMessages.SwitchAutoFire.Send();
        game.Server.Execute($"tide {kind}");
        var (seen, longest) = (Time.Real, 0d);
        // Runs five seconds beyond the tide's length, so the return to normal fish is covered as
        // well. Each frame without a fish in view lengthens the current gap, and the longest may
        // reach four seconds.
        for (var end = seen + seconds + 5; Time.Real < end; Window.Frame())
        {
            if (FishManager.Instance!.GetDicInView().Count > 0) seen = Time.Real;
            longest = Math.Max(longest, Time.Real - seen);
        }
        Assert.InRange(longest, 0, 4);
    }

    /// <summary>Shops and dialogs at a table show the purse instead of the seat's coins.</summary>
    [Theory]
    [InlineData(GameServerServerLevel.Fish1)]
    [InlineData(GameServerServerLevel.FishPiranha)]
    [InlineData(GameServerServerLevel.Fish7)]
    public void WhatIsWonIsInThePurseAtOnce(GameServerServerLevel level)
    {
        using var game = new SteppedGame();
        game.LogOn();
        var me = HallDataMgr.Instance.m_accountData;
        game.Server.Execute($"give {me.m_dwUserID} 1 1000000");
        game.Pass(1);
        RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, level));
        game.Play("wait Empty_SeatManager 20", "gone loading_canvas", "pause 2");
        var before = me.m_UserScore;
        game.Server.Execute("fish 39");
        game.Server.Execute("catch 39");
        game.Pass(8);
        // Makes sure that the catch has changed the purse, since the comparison would otherwise
        // hold without any win.
        Assert.NotEqual(before, me.m_UserScore);
        IsWhatTheServerSays();
        game.Server.Execute($"give {me.m_dwUserID} 1 12345 2 67 3 8");
        game.Pass(3);
        IsWhatTheServerSays();

        void IsWhatTheServerSays()
        {
            var seat = SeatManager.Instance!.GetMySelfSeat()!.m_SeatData;
            var purse = game.Server.Execute($"purse {me.m_dwUserID}");
            // Account and seat are both held against one reply. The space at the end matters:
            // without it, 1 packet would also match a reply of 12.
            Assert.StartsWith($"gold {me.m_UserScore} bank 0 diamonds {me.m_Ingot} packets {me.m_RedPackage:0.##} ", purse);
            Assert.StartsWith($"gold {seat.m_nCoinNum} bank 0 diamonds {seat.m_nDiamond} packets {seat.m_nRedPacketNum:0.##} ", purse);
        }
    }

    /// <summary>The coins of a match are not counted as gold, so only the server can tell what it has changed.</summary>
    [Fact]
    public void AfterAMatchTheHallShowsTheNewPurseAtOnce()
    {
        using var game = new SteppedGame();
        game.LogOn();
        RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.FishMatchScore));
        game.Play("wait Empty_SeatManager 20", "gone loading_canvas", "pause 2", "server fish 21", "server catch 21", "pause 5");
        var me = HallDataMgr.Instance.m_accountData;
        var before = me.m_UserScore;
        RoomMessages.ToHall.Send();
        // The short pause leaves little time after the table has gone, so the hall must have the
        // new purse almost at once.
        game.Play("gone Empty_SeatManager", "pause 0.3");
        Assert.NotEqual(before, me.m_UserScore);
        Assert.StartsWith($"gold {me.m_UserScore} ", game.Server.Execute($"purse {me.m_dwUserID}"));
    }

    [Fact]
    public void JadeOfABossRoomIsNoGold()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var me = HallDataMgr.Instance.m_accountData;
        game.Server.Execute($"give {me.m_dwUserID} 1 5000000");
        game.Play("wait Empty_AwardTip", "pause 1", "clear Empty_Dialog", "click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2");
        var gold = me.m_UserScore;
        // Puts 3000 at all four seats as the room's own coins. The 500 gold booked next may raise
        // only m_UserScore, while the jade and the seat's coins stay at 3000.
        RoomMessages.SceneUpdate.Send(new() { _nDwUserGoldNum = [3000, 3000, 3000, 3000] });
        Award.Goods(Protocol.Goods.Gold.ID, 500).Book();
        Assert.Equal((gold + 500, 3000, 3000), (me.m_UserScore, me.m_UserJade, SeatManager.Instance!.GetMySelfSeat()!.m_SeatData.m_nCoinNum));
    }

    /// <summary>The reloaded table already includes the torpedoes that the wheels are still drawing. About one god in ten drops some.</summary>
    [Fact]
    public void AGodsTorpedoesCountOnceWhenTheLineBreaksMeanwhile()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var me = HallDataMgr.Instance.m_accountData.m_dwUserID;
        game.Server.Execute($"give {me} 1 5000000 46 50");
        game.Play("wait Empty_AwardTip", "pause 1", "clear Empty_Dialog", "click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2");
        var before = Torpedoes();
        // Stops at the first god that drops torpedoes. With a chance of one in ten, 50 tries in a
        // row without any happen in about 0.5 percent of runs.
        for (var tries = 0; tries < 50 && Torpedoes() == before; tries++)
        {
            game.Play("click Button_CallSeaFishBoss", "pause 1", "click Boss_78/Button_Call", "pause 7");
            game.Server.Execute("catch 78");
            game.Pass(1);
            // One second after the catch the wheels are still turning, so the table is reloaded in
            // the middle of the award.
            game.Server.Execute($"kick {me} rooms");
            game.Play("pause 20", "purse");
        }
        Assert.NotEqual(before, Torpedoes());

        // Counts in the server's account, so a wrong number in the client can't end the loop.
        int Torpedoes() => game.Server.Accounts.Find(me)!.Bag.Where(item => item.Key is >= 100 and <= 104).Sum(item => item.Value);
    }

    [Fact]
    public void ALostLineLeavesNoCountdownBehind()
    {
        using var game = new SteppedGame();
        var user = Enter(game, level: 2);
        var countdown = Find("Image_FishPiranha");

        // Every second horn brings piranhas that stay.
        for (var seconds = 0; seconds < 100 && !countdown.Active; seconds++)
        {
            Click("Button_CallPiranha");
            game.Pass(1);
        }
        // The first break comes while the piranhas have time left, so the countdown has to be
        // there again after the return.
        game.Server.Execute($"kick {user} rooms");
        game.Pass(12);
        Assert.True(countdown.Active);

        string Left() => countdown.FindBelow("PiranhaTime")!.GetComponent<Text>()!.Value;
        // Waits for the last second, so that the time runs out during the second break. The
        // reloaded table must then clear the countdown and release the button.
        for (var seconds = 0; seconds < 40 && Left() != "00:01"; seconds++) game.Pass(1);
        game.Server.Execute($"kick {user} rooms");
        game.Pass(12);
        Assert.False(countdown.Active);
        Assert.True(Find("Button_CallPiranha").GetComponent<Button>()!.Interactable);
    }

    /// <summary>
    /// Returns the user's ID for later server commands. The pauses let the client take in the rank
    /// and the goods before it sits down.
    /// </summary>
    private static uint Enter(SteppedGame game, int level)
    {
        game.LogOn();
        var user = HallDataMgr.Instance.m_accountData.m_dwUserID;
        game.Server.Execute($"vip {user} 3");
        game.Pass(1);
        game.Server.Execute($"give {user} 1 100000000 2 5000 14 9");
        game.Pass(2);
        game.Sit(level: level);
        return user;
    }

    /// <summary>
    /// Also finds inactive objects, and throws if there is none of that name.
    /// </summary>
    private static SceneObject Find(string name) => Scene.RootObjects.Select(root => root.FindBelow(name)).First(found => found != null)!;

    /// <summary>
    /// Does nothing when the button is missing or not running, so callers can try names without
    /// knowing which game or dialog is open.
    /// </summary>
    private static void Click(string name) =>
        Scene.RootObjects.SelectMany(static root => root.GetAllBelow<Button>()).FirstOrDefault(button => button.Name == name && button.IsRunning)?.Click();
}
