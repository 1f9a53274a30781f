using Client.Net;
using static ClientTests.Asking.AskingHall;
using static Protocol.CMD_User_Service;

namespace ClientTests.Asking;

/// <summary>Some replies only say "done". The client then updates the player's data itself, with or without an open dialog.</summary>
public sealed class AcceptedTests
{
    [Fact]
    public void WhatWasDoneIsKnownWithoutADialog()
    {
        using var hall = new AskingHall();
        hall.Do(CMD_Send.Modify(0, (tagDataDescribe.NickName, "小海")));
        Assert.Equal("小海", Me.m_pNickName);
        hall.Do(CMD_Send.Address("13800000000", "海", "灯塔街1号"));
        Assert.Equal("灯塔街1号", Data.m_AddData.a_address);
        hall.Do(new CMD_GP_SplitTorpedo { dwPropertyID = 102 });
        var purse = Purse;
        hall.ReadPurse();
        Assert.Equal(Purse, purse);

        // A refused request changes nothing.
        hall.Do(CMD_Send.Modify(0, (tagDataDescribe.NickName, "海")));
        hall.Do(new CMD_GP_ModifyMobileWrite { szMobileWrite = "13800000000", szCode = "1" });
        Assert.Equal(("小海", ""), (Me.m_pNickName, Me.m_pPhoneNum));
    }
}
