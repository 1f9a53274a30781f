/*
 * Feeds made-up server replies to UserServiceReplies and checks what they do to the purse, the
 * bag, the award lists and the messages for scripts. Answer builds the packet and hands it
 * straight to the handler, so no connection is needed. The last test checks the scores and ranks
 * of a finished round, which are pure calculations. The data manager and the award list are
 * static, so the constructor empties what the tests count.
 */
using Client.Framework;
using Client.Hall;
using Client.Net;
using ClientTests.Net;
using Engine;
using static Protocol.CMD_User_Service;

namespace ClientTests.Hall;

/// <summary>How the hall's replies change the player's gold and items, and how the player's games are counted.</summary>
public sealed class PurseTests : NetTests
{
    private readonly HallDataMgr _data = HallDataMgr.Instance;
    private readonly UserServiceReplies _replies;

    public PurseTests()
    {
        _replies = new SceneObject("replies").AddComponent<UserServiceReplies>();
        _data.m_bag.Clear();
        _data.m_loginSetting.m_bStartGame = GameState.Hall;
        ReceiveDialog.items.Clear();
    }

    /// <summary>
    /// The state was set to Hall for these tests and goes back to Login before the base class
    /// cleans up.
    /// </summary>
    public override void Dispose()
    {
        _data.m_loginSetting.m_bStartGame = GameState.Login;
        base.Dispose();
    }

    /// <summary>
    /// Puts eight empty bytes and the sub command before the record. The command is written with
    /// its low byte first, so 384 becomes 128 and 1.
    /// </summary>
    private void Answer(int sub, Protocol.Record record)
    {
        byte[] packet = [.. new byte[8], (byte)sub, (byte)(sub >> 8), .. record.ToBytes()];
        _replies.OnTCPNetworkMainUserService(new Packet(packet));
    }

    [Fact]
    public void APurchaseBringsWhatIsNew()
    {
        _data.m_bag[110] = 20;
        // The reply tells the new total, not what was added: 60 after 20 gives an award of 40. The
        // bag is kept by nPropID, the award by nGoodsID.
        Answer(384, new CMD_GP_PayGoodsResult { lIngot = 800, nPropID = 110, nGoodsID = 9, nGoodsCount = 60 });
        Assert.Equal("diamonds 800, ice 60, award 40", $"diamonds {_data.m_accountData.m_Ingot}, ice {_data.m_bag[110]}, award {_data.AwardData[9]}");
        // A refusal carries zeros for diamonds and count. They must not overwrite the 800 and the
        // 60.
        Answer(384, new CMD_GP_PayGoodsResult { nResultID = 1, nPropID = 110, nGoodsID = 9 });
        Assert.Equal((800, 60), (_data.m_accountData.m_Ingot, _data.m_bag[110]));
    }

    [Theory]
    [InlineData(15_000, 5_000, 15_000, 1)]
    [InlineData(10_000, 5_000, 10_000, 0)]
    [InlineData(0, 0, 10_000, 0)]
    public void TimeAwayNeverCostsGold(long total, int award, long gold, int awards)
    {
        _data.m_accountData.SetPurse(gold: 10_000);
        _data.m_accountData.OffLineTimes = 9_000;
        _data.AwardData.Clear();
        Answer(825, new CMD_GP_OffLineAwardResult { lScore = total, AwardScore = award });
        Assert.Equal($"gold {gold}, awards {awards}, absences 0",
            $"gold {_data.m_accountData.m_UserScore}, awards {_data.AwardData.Count}, absences {_data.m_accountData.OffLineTimes}");
    }

    [Theory]
    [InlineData(0, 15_000, 5_000)]
    [InlineData(2, 250, 1.5)]
    [InlineData(101, 7, 7)]
    [InlineData(555, 7, 0)]
    public void WhatATorpedoBringsIsTheDifferenceToBefore(uint id, long total, double brought)
    {
        _data.m_accountData.SetPurse(gold: 10_000, redPackets: 1);
        Answer(386, new CMD_GP_UserFireTorpedoResult { bSuccess = true, dwPropertyID = id, lPropertyCount = total });
        Assert.Equal(new ReceiveDialog.Item(id, (decimal)brought), Assert.Single(ReceiveDialog.items));
    }

    /// <summary>Scripts that ask by a message wait for the answer's message. Three answers are silent about a refusal.</summary>
    [Fact]
    public void ScriptsHearOfRefusals()
    {
        // A record left at its defaults already means a refusal in some replies, while others need
        // a result code of 1.
        var refusals = new (int Sub, ushort Message, Protocol.Record Record)[]
        {
            (223, 26030, new CMD_GP_CheckInResult()), (475, 26079, new CMD_GP_ActivityResult()), (617, 26097, new CMD_GP_ReceiveKickbackResult()),
            (815, 26065, new CMD_GP_CatchFishChangeReuslt { lResultCode = 1 }), (827, 26102, new CMD_GR_GiftForDayResult { dwResultCode = 1 }),
            (829, 26119, new CMD_GP_LivelyAwardResult { nResultCode = 1 }), (832, 26087, new CMD_GP_GiveResiterGiftResult { dwResultCode = 1 }),
            (840, 26176, new CMD_GP_SetRecommedResult { dwResultCode = 1 }), (844, 26177, new CMD_GP_WorshipResult { dwResultCode = 1 }),
            (904, 26181, new CMD_GP_RewardFuntionResult()),
        };
        // The listener also waits for the messages of the three silent replies. If one of them
        // were sent, it would appear among the ids and break the comparison.
        var ear = Ear.For([26076, 26040, 26050, .. refusals.Select(refusal => refusal.Message)]);
        foreach (var (sub, _, record) in refusals) Answer(sub, record);
        Answer(245, new CMD_GP_TaskResult());
        Answer(263, new CMD_GP_BaseEnsureResult());
        Answer(388, new CMD_GP_ReciveEmailAdjunctAllResult());
        Assert.Equal(refusals.Select(refusal => (int)refusal.Message), ear.Ids);
        Assert.False(((Msg<ushort, bool>)ear.Heard[0]).value2);
    }

    [Fact]
    public void APurseOfBillionsIsReadWhole()
    {
        // Five billion doesn't fit into 32 bits, so a cast to int or uint on the way would show
        // here.
        Answer(451, new CMD_GP_QueryUserGoldResult { lUserScore = 5_000_000_000, lUserIngot = 3, lUserRedPackage = 2 });
        var me = _data.m_accountData;
        Assert.Equal("gold 5000000000, diamonds 3, red packets 2", $"gold {me.m_UserScore}, diamonds {me.m_Ingot}, red packets {me.m_RedPackage}");
    }

    [Fact]
    public void TheBankIsKnownBeforeItsViewHearsOfIt()
    {
        // No view of the bank exists in this test, so the reply's handler itself has to store both
        // amounts.
        Answer(166, new CMD_GP_UserInsureSuccess { lUserScore = 3, lUserInsure = 4 });
        Assert.Equal((3, 4), (_data.m_accountData.m_UserScore, _data.m_accountData.m_UserInsure));
    }

    [Fact]
    public void OfEqualPlayersTheLowerChairRanksBetter()
    {
        int[] round = [10, 5, 5, 0];
        // A score is the number of players below less the number above. The best has three below,
        // each of the two with 5 has one below and one above, and the last has three above. Ranks
        // have no ties, so chairs 1 and 2 get 2 and 3.
        Assert.Equal([3, 0, 0, -3], round.Select(score => RecordDialog.calculateScore(round, score)));
        Assert.Equal([1, 2, 3, 4], round.Select((_, chair) => RecordDialog.calculateRank(round, chair)));
    }
}
