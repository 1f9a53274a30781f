using Client.Hall;

namespace ClientTests.Hall;

/// <summary>News that the server sends only once also reach a player who was disconnected or is looking at another page.</summary>
public sealed class MissedNewsTests : IDisposable
{
    private readonly SteppedGame _game = new();

    public MissedNewsTests() => _game.LogOn();

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    private static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void WhatCameWhileTheLineWasLost()
    {
        var letters = Session.m_cbSeeEmailCount;
        Tell("refuse");
        Tell($"kick {Me.m_pNickName}");
        Tell($"vip {Me.m_pNickName} 8");
        Tell($"letter {Me.m_pNickName}");
        Tell("normal");
        _game.Pass(12);
        Assert.Equal((8, letters + 1), (Me.m_MemberOrder, Session.m_cbSeeEmailCount));
    }

    /// <summary>A finished task is marked in the menu by itself, because its award expires at midnight.</summary>
    [Fact]
    public void ATaskThatWasDoneByStaying()
    {
        Assert.False(Session.bTaskFinish);
        Tell($"stay {Me.m_pNickName} 20");
        _game.Pass(61);
        _game.Play("click Button_HallFreeCoin", "wait Button_HallTask_Icon", "wait Button_HallFreeCoin_Icon");
    }

    [Fact]
    public void WhatAPaymentHasChangedOnThePageBelowIt()
    {
        _game.Play("click Button_HallMail", "wait Empty_Mail_Item", "pause 0.5");
        Tell($"letter {Me.m_pNickName}");
        Tell($"give {Me.m_pNickName} 1 100");
        _game.Play("wait Empty_AwardTip_Btn", "expect Empty_MN_ScrollViewCon 海上漂来的瓶子");
    }

    private void Tell(string line) => _game.Server.Execute(line);
}
