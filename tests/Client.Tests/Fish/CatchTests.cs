/*
 * Checks what the room is told when the server reports a catch. Each test brings a fish into Sea,
 * sends record 32015 and compares the messages that Sea has heard, in their order. The table
 * Catches varies the game type, the kind, the catcher's chair and the award. Other tests cover a
 * noble's bonus, a catch at another table and the place where the coins start. Some state is
 * static or belongs to the hall's singleton, so it is put back by hand.
 */
using Client.Framework;
using Client.Hall;
using Client.Tables;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Fish;

public sealed class CatchTests : IDisposable
{
    private const ushort Me = 3;

    private readonly Sea _sea = new();

    /// <summary>
    /// A message is heard only if its number is listed here, so a new expectation in Catches may
    /// need its number added.
    /// </summary>
    public CatchTests() => _sea.Listen(32214, 32216, 32217, 32121, 32122, 32123, 32091, 32092, 32125, 32127, 32218, 32132, 32203, 32198, 32119);

    public void Dispose()
    {
        // This flag is static and would otherwise carry over into later tests.
        Define.IsUnderWater = false;
        _sea.Dispose();
    }

    /// <summary>Game type, fish kind, the catcher's chair, the award, and the expected messages to the room.</summary>
    public static TheoryData<int, int, ushort, Action<CMD_S_CatchFish>, int[]> Catches => new()
    {
        { 1, 5, Me, static r => r.fish_score = 100, [32214] },
        { 1, 5, Me, static _ => { }, [] },
        { 1, 5, Me, static r => r.fish_igot = 2, [32216, 32217] },
        { 1, 5, Me, static r => (r.nGoodID, r.nPropertyCount) = (5, 3), [32121, 32121, 32121] },
        { 1, 5, Me, static r => (r.nGoodID, r.nPropertyCount) = (9, 3), [32121] },
        { 1, 76, Me, static r => (r.nGoodID, r.nPropertyCount) = (5, 3), [32119] },
        { 1, 60, 0, static r => r.nAwardCard = 4, [32119, 32218, 32119] }, // the burst, and the tickets
        { 1, 60, Me, static r => r.nAwardCard = 4, [32119, 32132, 32218, 32119] },
        { 1, 66, 0, static r => r.fish_score = 100, [32119] }, // the coins come when the digits have rolled
        { 2, 66, 0, static r => r.fish_score = 100, [32119, 32214] },
        { 2, 39, 0, static r => r.fish_score = 100, [32119] }, // the fish's own animation pays
        { 1, 71, Me, static r => (r.wFlowerIndex, r.wFlowerCount) = (1, 2), [32119, 32122, 32122, 32091] },
        { 1, 5, 0, static r => (r.wBoxType, r.wBoxCount, r.wKeyCount) = (1, 1, 2), [32123, 32123, 32123] },
        { 1, 5, Me, static r => (r.cbNutID, r.cbNutCount) = (99, 1), [] }, // a nut of an unknown kind
        { 1, 70, 0, static _ => { }, [32119, 32203] },
        { 1, 70, Me, static _ => { }, [32119, 32198] },
    };

    /// <summary>
    /// The order of the messages counts as well as their number. For example, 3 of good 5 are told
    /// as three messages 32121, but 3 of good 9 as one.
    /// </summary>
    [Theory]
    [MemberData(nameof(Catches))]
    public void WhatACatchBringsFliesToItsSeat(int gameType, int kind, ushort chair, Action<CMD_S_CatchFish> brings, int[] told)
    {
        // Set before the fish is brought, so that the fish and its catch both see this game type.
        _sea.Config.nGameType = gameType;
        _sea.Bring(1, kind);
        Sea.Play(0.1);
        // Drops what the arrival of the fish has told, leaving only the messages of the catch.
        _sea.Heard.Clear();
        var record = new CMD_S_CatchFish { fish_id = 1, fish_kind = kind, chair_id = chair };
        brings(record);
        Sea.Send(32015, record);
        Assert.Equal(told, _sea.Ids);
        // The fish is already caught, so the same record again must add no message.
        Sea.Send(32015, record);
        Assert.Equal(told.Length, _sea.Heard.Count);
    }

    /// <summary>The hall tells the sum: 46.8万, not 46.7999万.</summary>
    [Fact]
    public void ANoblesBonusIsCountedExactly()
    {
        var data = HallDataMgr.Instance;
        // Member order 1 selects the second entry, whose 4 is a bonus in percent: 450,000 and
        // 18,000 more make 468,000.
        data.m_memberParameter = new() { MemberParameter = [new(), new() { nCatchFishMul = 4 }] };
        (data.m_accountData.m_MemberOrder, data.m_accountData.HaveCatchFishScore) = (1, 0);
        _sea.Fish.CountCatch(450_000);
        // Read out before the reset and asserted after it, so a failure can't leave the altered
        // account to other tests.
        var counted = data.m_accountData.HaveCatchFishScore;
        (data.m_memberParameter, data.m_accountData.m_MemberOrder, data.m_accountData.HaveCatchFishScore) = (null, 0, 0);
        Assert.Equal(468_000, counted);
    }

    [Fact]
    public void CatchesOfAnotherTableAreNotOurs()
    {
        _sea.Bring(1, 5);
        // The table number doesn't match, so nothing is told and the fish stays in the sea.
        Sea.Send(32015, new CMD_S_CatchFish { table_id = 7, fish_id = 1, fish_kind = 5, fish_score = 100 });
        Assert.Empty(_sea.Heard);
        Assert.Single(_sea.Fish.m_dicFishItem);
    }

    [Fact]
    public void TheLastFlightStartsWhereTheFishWas()
    {
        _sea.Bring(1, 5);
        Sea.Play(3);
        // The largest possible score also shows that the amount reaches the message without
        // overflow or rounding.
        Sea.Send(32015, new CMD_S_CatchFish { fish_id = 1, fish_kind = 5, chair_id = 0, fish_score = long.MaxValue });
        var coins = (MsgDeadFishData)Assert.Single(_sea.Heard);
        // The message carries the chair as it is displayed, not the server's number, hence the
        // conversion.
        Assert.Equal((HallDataMgr.Instance.GetDisplayChairID(0), long.MaxValue), (coins.m_nChairId, coins.m_nScore));
        // After three seconds of swimming the fish is near x 300; 12 units either way are allowed.
        Assert.Equal(300, coins.m_fPtX, 12f);
    }
}
