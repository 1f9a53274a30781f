using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Engine;
using Tour;

namespace ClientTests.Room;

/// <summary>A connection whose other end has vanished stays open: the client has to notice the silence by itself.</summary>
public sealed class QuietLineTests : IDisposable
{
    private readonly SteppedGame _game = new();

    public QuietLineTests() => _game.LogOn();

    public void Dispose() => _game.Dispose();

    /// <summary>News of payments come over the chat connection.</summary>
    [Fact]
    public void WhatCameOverADeadChatIsSeenWhenItIsBack()
    {
        var me = HallDataMgr.Instance.m_accountData.m_dwUserID;
        _game.Server.Execute($"vip {me} 9");
        _game.Play("pause 2", "clear Empty_Dialog");
        _game.Server.Execute("frozen");
        _game.Play("click Button_HallFriends", "pause 1");
        _game.Server.Execute($"give {me} 1 100000");
        _game.Pass(32);
        _game.Server.Execute("normal");
        _game.Pass(15);
        Assert.Equal(Purses.There, Purses.Here);
    }

    /// <summary>The message lies in front of an open dialog, whose buttons would do nothing.</summary>
    [Fact]
    public void WhoHearsNothingOfTheSeaIsToldSoon()
    {
        _game.Sit();
        _game.Play("click Button_OnlineReward", "pause 1");
        _game.Server.Execute("frozen rooms");
        _game.Play("wait ReconnectBg 12");
        Assert.Same(Look.Find("ReconnectBg"), Pointer.Hit(Pointer.MiddleOf(Look.Find("online_close")!))?.Parent);
        _game.Server.Execute("normal");
        _game.Play("gone ReconnectBg 10");
    }

    /// <summary>The player is told of five attempts, and the server is back before the last one.</summary>
    [Theory]
    [InlineData("frozen rooms")]
    [InlineData("silent rooms")]
    public void AServerThatHangsForLongCostsNobodyTheTable(string fault)
    {
        _game.Sit();
        _game.Server.Execute(fault);
        _game.Server.Execute($"kick {HallDataMgr.Instance.m_accountData.m_dwUserID} rooms");
        _game.Play("wait ReconnectBg 12", "pause 15");
        _game.Server.Execute("normal");
        _game.Play("gone ReconnectBg 9", "pause 2", "gone Button_ErrorTip1", "wait Empty_SeatManager", "purse");
    }

    /// <summary>Fish that were announced while the connection was silent are there when it is back.</summary>
    [Fact]
    public void AShortSilenceLeavesNoGapInTheSea()
    {
        _game.Sit();
        _game.Pass(10);
        var last = Fish.Max();
        _game.Server.Execute("frozen rooms");
        _game.Pass(6);
        _game.Server.Execute("normal");
        _game.Pass(3);
        var since = Fish.Max() - last;
        Assert.InRange(Fish.Count(id => id > last), since / 2, since);
    }

    /// <summary>A network that hangs for a moment loses nothing, but delivers everything at once and too late, so the table is loaded again.</summary>
    [Fact]
    public void WhatComesInAHeapIsToldAnew()
    {
        _game.Sit();
        _game.Pass(5);
        var told = Ear.For(RoomMessages.ConfigReceived.Id).Heard;
        for (var frame = 0; frame < 300; frame++) Scene.Frame(1.0 / 60);
        for (var step = 0; step < 100; step++) _game.Server.Step(0.05);
        _game.Pass(2);
        Assert.Single(told);
        _game.Pass(20);
        Assert.Single(told);
    }

    /// <summary>Who lets the cannon shoot by itself isn't there to switch it on again.</summary>
    [Theory]
    [InlineData("Button_HallClassic", 2)]
    [InlineData("Button_HallFish3DNormal", 6, "Button_FouceShoot", "Button_Violent", "Button_3Fire")]
    public void TheCannonGoesOnWhenTheSeaIsBack(string way, int level, params string[] modes)
    {
        _game.Sit(way, level);
        RoomMessages.SwitchAutoFire.Send();
        _game.Play([.. modes.Select(static mode => $"click {mode}"), "pause 1"]);
        var before = Modes;
        Assert.True(SeatManager.Instance!.GetMySelfSeat()!.IsAuto);
        foreach (var fault in new[] { "frozen rooms", $"kick {HallDataMgr.Instance.m_accountData.m_dwUserID} rooms" })
        {
            _game.Server.Execute(fault);
            _game.Pass(6);
            _game.Server.Execute("normal");
            _game.Play("pause 2", "gone ReconnectBg 12", "pause 2");
            Assert.Equal(before, Modes);
            var shots = Ear.For(TableRequests.Shoot.Id);
            _game.Pass(2);
            Assert.NotEmpty(shots.Heard);
        }

        RoomMessages.SwitchAutoFire.Send();
        Assert.False(SeatManager.Instance!.GetMySelfSeat()!.IsAuto);
    }

    /// <summary>The server only knows the stake of the last shot, which may be a hundred times as high.</summary>
    [Fact]
    public void TheCannonHasTheChosenStakeWhenTheSeaIsBack()
    {
        _game.Sit();
        _game.Play("click Button_SeatMinus$2", "pause 0.5");
        var chosen = Stake;
        _game.Server.Execute($"kick {HallDataMgr.Instance.m_accountData.m_dwUserID} rooms");
        _game.Play("wait ReconnectBg 5", "gone ReconnectBg 12", "pause 1");
        Assert.Equal(chosen, Stake);
    }

    private static int Stake => SeatManager.Instance!.GetMySelfSeat()!.m_SeatData.m_nBullentMultiple;

    private static (bool, bool, bool, bool) Modes =>
        (SeatManager.Instance!.GetMySelfSeat()!.IsAuto, Client.Tables.Define.LockFish, Client.Tables.Define.RageFish, Client.Tables.Define.IsScatterloa);

    private static ICollection<int> Fish => FishManager.Instance!.m_dicFishItem.Keys;
}
