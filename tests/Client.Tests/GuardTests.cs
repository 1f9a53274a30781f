/*
 * Plays whole stretches of the game against a test server and checks what must survive trouble: a
 * server that hangs, a machine that stood still, a lost table and damaged files. Each test starts
 * its own SteppedGame, logs on where it needs the hall, and steers both sides with text commands,
 * Play for the client and Server.Execute for the server. Time is game time and passes only through
 * Play, Pass and Scene.Frame.
 */
using Client.Framework;
using Client.Hall;
using Engine;

namespace ClientTests;

/// <summary>Rules that hold for the whole game.</summary>
public sealed class GuardTests
{
    /// <summary>
    /// Starts in the hall, so LogOn must come first. Seats appear before the loading screen has
    /// gone, so both are waited for.
    /// </summary>
    private static readonly string[] IntoARoom =
    [
        "click Button_HallClassic", "wait FishRoom_Btn_1", "pause 1", "click FishRoom_Btn_1", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2",
    ];

    [Fact]
    public void AMachineThatHangsIsNoticedAtTheTable()
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Play(IntoARoom);
        game.Server.Execute("frozen rooms");
        game.Play("wait ReconnectBg 35");
        game.Server.Execute("normal");
        game.Play("gone ReconnectBg 25", "wait Empty_SeatManager");
    }

    /// <summary>Without new data from the server, the fish would be in old places after the pause, and shots at them would miss.</summary>
    [Theory]
    [InlineData("Button_HallClassic", "FishRoom_Btn_1")]
    [InlineData("Button_HallFish3DNormal", "FishRoom_Btn_6")]
    public void ATableIsToldAnewAfterTheMachineStoodStill(string sea, string room)
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Play($"click {sea}", $"wait {room}", "pause 1", $"click {room}", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2");
        // The ear is attached once the table is loaded, so the configuration sent on entry is not
        // counted.
        var told = Ear.For(RoomMessages.ConfigReceived.Id).Heard;
        // A gap of 0.4 seconds is short enough to be ignored; the 4 seconds below make the client
        // ask once for the table's state.
        Scene.Frame(Window.Step, missed: 0.4);
        game.Pass(1);
        Assert.Empty(told);
        Scene.Frame(Window.Step, missed: 4);
        game.Pass(0.6);
        Assert.Single(told);
        // The table is back before a message about it could be read, so there is none.
        Assert.Null(Scene.Find("ReconnectBg"));
    }

    [Fact]
    public void WhatWasWonAtALostTableIsSeenInTheHall()
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Play(IntoARoom);
        game.Server.Execute("fish 66");
        game.Server.Execute("catch 66");
        var me = HallDataMgr.Instance.m_accountData;
        game.Server.Execute($"kick {me.m_dwUserID} rooms");
        // Leaves the table for the hall, as the visits below do with "post 32222".
        MsgCenter.Send(new MsgBase(32222));
        game.Play("wait Text_PlayerName 20", "pause 5");
        // The purse is read only after the return, so the rise must come from an update that
        // reaches the hall later.
        var before = me.m_UserScore;
        game.Pass(70);
        Assert.True(me.m_UserScore > before);
        Assert.StartsWith($"gold {me.m_UserScore} ", game.Server.Execute($"purse {me.m_dwUserID}"));
    }

    [Fact]
    public void VisitsToATableLeaveNoObjectsOrListenersBehind()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var left = new List<(int, int)>();
        // The first visit may create things that are kept for good, so only the second and third
        // are compared.
        for (var visit = 0; visit < 3; visit++)
        {
            game.Play([.. IntoARoom, "post 32222", "wait Text_PlayerName", "pause 10"]);
            left.Add((Scene.RootObjects.Sum(Count), Scene.RootObjects.SelectMany(root => root.GetAllBelow<ManagerBase>())
                .Sum(manager => manager.ListenerCount)));
        }
        Assert.Equal(left[1], left[2]);

        // Counts the object itself and everything below it.
        static int Count(SceneObject obj) => 1 + obj.Children.Sum(Count);
    }

    /// <summary>Replaces files of the data folder by garbage, by an empty file and by a folder.</summary>
    [Theory]
    [InlineData("settings.json")]
    [InlineData("account.key")]
    [InlineData("practice.db")]
    [InlineData("cache")]
    [InlineData("AssetBundles")]
    public void TheLoginViewComesWhateverLiesOnTheDisk(string name)
    {
        // Each kind of damage gets a game of its own, which is disposed before the next one
        // starts.
        foreach (var damage in new Action<string>[]
        {
            file => File.WriteAllText(file, "{ \u0001 no such thing"),
            file => File.WriteAllText(file, ""),
            file => Directory.CreateDirectory(Path.Combine(file, "inside")),
        })
        {
            using var game = new SteppedGame(prepare: folder => damage(Path.Combine(folder, name)));
            game.Play("wait Button_Login_Visitor 60");
        }
    }
}
