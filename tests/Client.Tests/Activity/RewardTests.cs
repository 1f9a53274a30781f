using Client.Framework;
using Client.Hall;
using Engine;

namespace ClientTests.Activity;

/// <summary>Rewards for levels and cannons can be claimed as soon as their goal is reached, not only after the next logon.</summary>
public sealed class RewardTests : IDisposable
{
    private readonly SteppedGame _game = new();

    /// <summary>Makes the activity centre of the next test open on its first page.</summary>
    public void Dispose()
    {
        (HallDataMgr.Instance.m_accountData.bOpenInActivity, HallDataMgr.Instance.m_accountData.nCurOutActivityID) = (true, 0);
        _game.Dispose();
    }

    [Fact]
    public void WhatWasReachedAtATableCanBeTakenInTheHall()
    {
        _game.LogOn();
        _game.Play("click Button_HallFastStart", "wait Empty_SeatManager 20", "pause 1");
        for (var level = 1; level < 5; level++) _game.Server.Execute("level");
        _game.Play("pause 1", "post 32222", "wait Text_PlayerName 20", "pause 1", "clear Empty_Dialog");
        var me = HallDataMgr.Instance.m_accountData;
        (me.bOpenInActivity, me.nCurOutActivityID) = (false, 13);
        HallMessages.OpenDialog.Send((int)HallButtonClick.Activity);
        _game.Play("wait Empty_Activity_UserLevelFudai");
        var words = Scene.Find("Empty_Activity_UserLevelFudai")!.GetAllBelow<Text>().Where(text => text.Name == "text").Take(3).Select(text => text.Value)
            .ToArray();
        _game.Play("click Empty_Activity_Close", "gone Empty_Activity");
        Assert.Equal(["领取", "领取", "去完成"], words);
    }
}
