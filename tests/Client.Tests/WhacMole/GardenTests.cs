/*
 * Checks the whack-a-mole room from the packets it receives to what the seats, holes and effects
 * show. Each test gets its own Garden, sends packets as the server would, lets time pass and
 * compares the result. The player's total exists twice, as Coins in the account and as text at his
 * seat, and the two may differ while coins are flying. Strikes go the other way: a click on a hole
 * sends a price and a hole number, which the Garden records.
 */
using Client.Framework;
using Client.Games.GameWhacMole;
using Client.Hall;
using Engine;
using static Protocol.CMD_WhacMoleServer;

namespace ClientTests.WhacMole;

public sealed class GardenTests : IDisposable
{
    private readonly Garden _garden = new();

    private static long Coins => HallDataMgr.Instance.m_accountData.m_UserScore;

    public void Dispose() => _garden.Dispose();

    [Fact]
    public void EverybodySitsWhereThePlayerSeesHim()
    {
        // The own chair is always seen at seat 3 and the others follow in turn: (chair - 2 + 3)
        // modulo 4 puts chair 3 at seat 0 and chair 0 at seat 1.
        Assert.Equal([3, 0, 1, 2], new[] { 2, 3, 0, 1 }.Select(WhacMoleFour.Instance!.GetUserViewId));
        Assert.Equal("seats show 010, 020 and 5,000",
            $"seats show {Garden.Read("WhacMole_MyCoin1")}, {Garden.Read("WhacMole_MyCoin2")} and {Garden.Read("WhacMole_MyCoin3")}");
        // Five billion doesn't fit into 32 bits, so the total must stay a long on its way to the
        // text.
        Garden.Tell(107, new CMD_PM_S_UpdateScore { wChairID = 0, lUserScore = 5_000_000_000 });
        Assert.Equal("5,000,000,000", Garden.Read("WhacMole_MyCoin1"));
    }

    [Fact]
    public void TheOthersMoveWhenTheOwnChairIsToldAfterThem()
    {
        Garden.Tell(99, new CMD_PM_S_ServerConfigFour { wMyChairID = 0, i64Score = 70, nBaseScore = [100, 200, 300, 400, 500] });
        // With the own chair 0, chair 1 moves to seat 0, chair 2 to seat 1 and the player to seat
        // 3, each with the coins that were already known.
        Assert.Equal(["020", "5,000", "070"], new[] { 0, 1, 3 }.Select(static seat => Garden.Read($"WhacMole_MyCoin{seat}")));
        Assert.Equal(["Hamster1"], Garden.Moles(0));
    }

    [Fact]
    public void EachStrikeIsForItsOwnHoleAndHammer()
    {
        Strike(0);
        ButtonManager.Instance!.HummerSelect(2);
        Strike(1);
        Strike(7); // an empty hole
        Garden.Play(0.2);
        // Hammers count from 0 and cost what nBaseScore says at their index, so hammer 2 costs
        // 300.
        Assert.Equal([(100, 0), (300, 1)], _garden.Strikes);
    }

    [Fact]
    public void AMoleThatStandsRecoversFromTheBlow()
    {
        var poses = new List<string>();
        Garden.Hole(0).GetBelow<Skeleton>()!.Started += poses.Add;
        Strike(0);
        Garden.Play(2);
        // No answer of the server is told here, so the blow and the return to the first pose both
        // come from the strike alone.
        Assert.Equal(["Animation2", "Animation1"], poses);
    }

    [Fact]
    public void ByItselfTheHammerStaysWithOneHole()
    {
        ButtonManager.Instance!.SetContinuity(true);
        Strike(0);
        Strike(1);
        for (var i = 0; i < 3; i++)
        {
            Garden.Play(0.5);
            // The same answer comes twice in each round, which must not double the strikes.
            Garden.Result(static r => (r.nHoleID, r.UserScore) = (1, 5000));
            Garden.Result(static r => (r.nHoleID, r.UserScore) = (1, 5000));
        }
        ButtonManager.Instance.SetContinuity(false);
        Garden.Play(1);
        // The first two strikes are the clicks, and the second click moves the hammer to hole 1
        // for good. Three rounds add two strikes there, and none follows once it is switched off.
        Assert.Equal([(100, 0), (100, 1), (100, 1), (100, 1)], _garden.Strikes);
    }

    [Fact]
    public void WhoCannotPayForHisHammerTakesTheCheapest()
    {
        ButtonManager.Instance!.HummerSelect(4);
        // Hammer 4 costs 500, exactly what the player has now, and yet no strike for 500 is
        // expected. Of the four clicks one strike goes out, for 100; the last total of 50 doesn't
        // pay for any hammer.
        Garden.Result(static r => r.UserScore = 500);
        Strike(0);
        Strike(0);
        Garden.Result(static r => r.UserScore = 50);
        Strike(0);
        Strike(0);
        Garden.Play(0.2);
        Assert.Equal([(100, 0)], _garden.Strikes);
    }

    [Fact]
    public void WhoHasCoinsAgainStrikesAlthoughNobodyElseDoes()
    {
        Garden.Result(static r => r.UserScore = 50);
        Strike(0);
        // The purse is filled without a packet of the game server, so the next strike has to go by
        // the account and can't wait for an answer in the room.
        HallDataMgr.Instance.m_accountData.SetPurse(gold: 5000);
        Strike(0);
        Garden.Play(0.2);
        Assert.Equal([(100, 0)], _garden.Strikes);
    }

    /// <summary>A win counts at once, but the seat shows it when the coins have landed, and must not show an outdated total then.</summary>
    [Fact]
    public void CoinsThatLandDoNotBringBackAnOldTotal()
    {
        Garden.Result(static r => (r.bMoleDie, r.i64AttackScore, r.UserScore) = (true, 200, 5100));
        Assert.Equal((5100, "5,000"), (Coins, Garden.Read("WhacMole_MyCoin3")));
        Garden.Play(0.5);
        // This later blow costs 100 and lowers the total to 5000 while the coins of the win are
        // still flying. When they land, the seat must not show the 5,100 they set out with.
        Garden.Result(static r => (r.nHoleID, r.UserScore) = (1, 5000));
        Garden.Play(2);
        Assert.Equal((5000, "5,000"), (Coins, Garden.Read("WhacMole_MyCoin3")));
    }

    /// <summary>Every win reaches its seat, whatever its animation, and also at the seats of other players.</summary>
    [Theory]
    [InlineData(1, 2, false)]
    [InlineData(10, 2, false)]
    [InlineData(10, 2, true)]
    [InlineData(11, 2, false)]
    [InlineData(11, 0, false)]
    [InlineData(12, 0, false)]
    [InlineData(12, 2, true)]
    [InlineData(13, 0, false)]
    public void EveryWinReachesItsSeat(int mole, ushort chair, bool takesOthers)
    {
        Garden.Result(r =>
        {
            (r.wChairID, r.nMoleID, r.bMoleDie, r.UserScore) = (chair, mole, true, 7777);
            // Mole 13 reports no score of its own, but the new total has to reach the seat all the
            // same.
            r.i64AttackScore = mole == 13 ? 0 : 700;
            r.i64BaseMoleScore = 100;
            r.cbRandNum = [3, 4];
            // Holes 1 and 2 are beaten along with the struck one. Their entries have zeros between
            // them, as not every place is used.
            if (takesOthers) (r.nFuntionHoleID[0], r.nFuntionHoleID[3]) = (1, 2);
        });
        // Six seconds are enough for the longest of these animations to end, after which the mask
        // must be gone too.
        Garden.Play(6);
        Assert.Equal("7,777", Garden.Read($"WhacMole_MyCoin{(chair == 0 ? 1 : 3)}"));
        // Hole 0 is the struck one. Hole 1 is looked at only if others were taken; otherwise hole
        // 0 is simply read twice.
        Assert.Equal([0, 0], new[] { 0, takesOthers ? 1 : 0 }.Select(hole => Garden.Moles(hole).Length));
        Assert.False(Garden.At("Empty_EffectManager/Effect_Mask").Active);
    }

    /// <summary>Servers may send the next moles while the client still shows how the others are beaten.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(12)]
    public void LightningAndBombsSpareTheMolesThatComeLater(int mole)
    {
        Garden.Result(r => (r.nMoleID, r.bMoleDie, r.i64AttackScore, r.nFuntionHoleID[0], r.nFuntionHoleID[3]) = (mole, true, 700, 1, 2));
        var next = new CMD_PM_S_SendMole { nHoleMoleInfo = [0, 0, 5, 0, 0, 0, 0, 0, 0, 0, 0, 0] };
        // The refresh replaces mole 3, which the blow has just marked as beaten, by mole 5 in the
        // same hole. Clearing hole 2 later by its number alone would take the new mole away.
        next.bRefresh[2] = true;
        Garden.Tell(100, next);
        Garden.Play(4);
        Assert.Equal([[], ["Hamster5"]], new[] { 1, 2 }.Select(Garden.Moles));
    }

    /// <summary>Coins come out of the struck hole, and fly to the seat of the player who has struck it.</summary>
    [Theory]
    [InlineData(0, 2, 3)]
    [InlineData(7, 0, 1)]
    public void CoinsFlyFromTheHoleToTheWinner(int hole, ushort chair, int seat)
    {
        Garden.Result(r => (r.nHoleID, r.wChairID, r.bMoleDie, r.i64AttackScore) = (hole, chair, true, 200));
        var coin = Garden.At("Empty_CoinManager").Children.First(static part => part.Active && part.GetComponent<Image>() != null);
        Assert.Equal(CaveManager.Instance!.GetType1PosById(hole), coin.LocalPosition);
        var last = coin.LocalPosition;
        // The coin is hidden on arrival, so the place of the frame before is kept and compared
        // with the seat's marker, with 90 units to spare.
        for (; coin.Active; Garden.Play(0.02)) last = coin.LocalPosition;
        Assert.InRange((last - Garden.At($"Empty_CoinManager/CoinNumberPosMove{seat}").LocalPosition).Length(), 0, 90);
    }

    [Fact]
    public void MolesComeOnceAndOnlyWhereTheyAreSent()
    {
        // Hole 0 is sent the mole it already has and must not get a second. Hole 2 is refreshed,
        // so 5 takes the place of 3. Hole 3 gets two, 11 and the random 4, and the unknown number
        // 99 in hole 11 brings none.
        var moles = new CMD_PM_S_SendMole { nHoleMoleInfo = [1, 2, 5, 11, 0, 0, 0, 0, 0, 0, 0, 99], nRandMoleInfo = [0, 0, 0, 4, 0, 0, 0, 0, 0, 0, 0, 0] };
        moles.bRefresh[2] = true;
        Garden.Tell(100, moles);
        Garden.Result(static r => (r.nHoleID, r.bMoleDie) = (1, true)); // hit before the other moles have come up
        Garden.Play(0.8);
        Assert.Equal([["Hamster1"], [], ["Hamster5"], ["Hamster4", "Hamster11"], []], new[] { 0, 1, 2, 3, 11 }.Select(Garden.Moles));

        // A mole that is called back before it has come up doesn't appear at all.
        Garden.Tell(100, new CMD_PM_S_SendMole { nHoleMoleInfo = [0, 0, 0, 0, 6, 0, 0, 0, 0, 0, 0, 0] });
        moles = new CMD_PM_S_SendMole();
        moles.bRefresh[4] = true;
        Garden.Tell(100, moles);
        Garden.Play(0.8);
        Assert.Empty(Garden.Moles(4));

        // Neither does one that somebody has already beaten.
        Garden.Tell(100, new CMD_PM_S_SendMole { nHoleMoleInfo = [0, 0, 0, 0, 6, 0, 0, 0, 0, 0, 0, 0] });
        Garden.Result(static r => (r.wChairID, r.nHoleID, r.bMoleDie) = (0, 4, true));
        Garden.Play(0.8);
        Assert.Empty(Garden.Moles(4));

        Garden.Tell(100, new CMD_PM_S_SendMole { bReset = true });
        // No time passes after the reset, so the holes must be empty at once.
        Assert.All(Enumerable.Range(0, HoleCount), static hole => Assert.Empty(Garden.Moles(hole)));
    }

    [Fact]
    public void TheBossIsCalledAfterThreeSecondsAndHasHisTime()
    {
        Garden.Result(static r => (r.bSwitchScene, r.wNextScene, r.wSceneTime) = (true, 2, 40));
        Garden.Play(1.1);
        // One of the three seconds is over, so the countdown shows 2.
        Assert.Equal((true, "2"), (Dialog("DayTimeMask").Active, Garden.Read("DayTimeTxt")));
        Garden.Play(4.5);
        Assert.False(Dialog("DayTimeMask").Active);
        Assert.True(Garden.At("Empty_CaveManager/Empty_CaveType2").Active);
        // More than five seconds have passed since the call, but only one of the forty is gone:
        // the boss's time starts when his scene does, not with the packet.
        Assert.Equal("39", Dialog("BossPointTime/Times").GetComponent<Text>()!.Value);

        Garden.Tell(104, new CMD_PM_S_SceneEnd { AttackProgress = 4 });
        Garden.Play(2.5);
        Assert.True(Garden.At("Empty_CaveManager/Empty_CaveType1").Active);
        Assert.Equal((false, "4"), (Dialog("BossPointTime").Active, Garden.Read("Box_Progress_Point0Txt")));
    }

    /// <summary>
    /// Each record breaks one limit: chairs end at 3, holes at 11 and moles at 14, the boss scene
    /// has fewer holes, and scenes are 1 or 2. The last packet has an unknown number.
    /// </summary>
    public static TheoryData<ushort, Protocol.Record> Nonsense => new()
    {
        { 102, new CMD_PM_S_AttackResult { bAttackSuccess = true, wChairID = 4 } },
        { 102, new CMD_PM_S_AttackResult { bAttackSuccess = true, nHoleID = 12 } },
        { 102, new CMD_PM_S_AttackResult { bAttackSuccess = true, wSceneType = 2, nHoleID = 7 } },
        { 102, new CMD_PM_S_AttackResult { bAttackSuccess = true, nMoleID = 15 } },
        { 102, new CMD_PM_S_AttackResult { bAttackSuccess = true, wNextScene = 3, bSwitchScene = true } },
        { 107, new CMD_PM_S_UpdateScore { wChairID = 65535 } },
        { 99, new CMD_PM_S_ServerConfigFour() },
        { 100, new CMD_PM_S_SendMole { wSceneType = 3 } },
        { 106, new CMD_PM_S_UserAction { wChairID = 9 } },
        { 77, new CMD_PM_S_SceneEnd() },
    };

    [Theory]
    [MemberData(nameof(Nonsense))]
    public void InvalidNumbersFromTheServerAreIgnored(ushort sub, Protocol.Record record)
    {
        var errors = new List<string>();
        // The log is static, so the listener is taken off again before the checks, or it would go
        // on hearing other tests.
        Log.Written += Hear;
        Garden.Tell(sub, record);
        Garden.Play(0.5);
        Log.Written -= Hear;
        Assert.Empty(errors);
        // The empty configuration must not replace the five prices that are known.
        Assert.Equal((5000, 5), (Coins, WhacMoleFour.Instance!.ConfigData!.nBaseScore.Length));

        void Hear(LogKind kind, string text, string _)
        {
            if (kind == LogKind.Error) errors.Add(text);
        }
    }

    /// <summary>Servers may leave anything in fields that don't count.</summary>
    [Fact]
    public void FieldsThatDoNotCountMayHoldAnything()
    {
        Garden.Tell(100, new CMD_PM_S_SendMole { nHoleMoleInfo = [0, 0, 0, 4, 0, 0, 0, 0, 0, 0, 0, 0], wLastSceneType = ushort.MaxValue });
        Garden.Play(0.5);
        Assert.Equal(["Hamster4"], Garden.Moles(3));
        // The next scene counts only with bSwitchScene, which isn't set here, and hole numbers out
        // of range are skipped. The mole is beaten nevertheless, and its hole is empty at once.
        Garden.Result(static r => (r.nHoleID, r.bMoleDie, r.wNextScene, r.nFuntionHoleID) = (3, true, ushort.MaxValue, [.. Enumerable.Repeat(int.MaxValue, HoleCount)]));
        Assert.Empty(Garden.Moles(3));

        var ear = Ear.For(MoleMessages.Struck.Id);
        // In a refused strike the chair and the level mean nothing, but the refusal itself still
        // has to be passed on, once.
        Garden.Result(static r => (r.bAttackSuccess, r.wChairID, r.nLevelIndex, r.szMessage) = (false, ushort.MaxValue, -1, "金币不足！"));
        Assert.Single(ear.Heard);
    }

    /// <summary>Neighbours go on striking while the player watches his dice.</summary>
    [Fact]
    public void StrikesStayBehindWhatCoversTheRoom()
    {
        Garden.Result(static r => r.wChairID = 0);
        Garden.Play(2);
        ButtonManager.Instance!.PlayDiceSkeldaType2([1, 2], 100, 5100, 3);
        Garden.Result(static r => (r.wChairID, r.bMoleDie) = (0, true));
        var order = Garden.At("Empty_EffectManager").Children.Where(static part => part.Active).Select(static part => part.Name).ToList();
        // Later children are drawn over earlier ones, so the dice must come last to stay on top.
        Assert.Equal("Effect_DiceBox", order[^1]);
        // Both effects of the neighbour must be there, or the order would prove nothing.
        Assert.Contains("WhacMoleDead", order);
        Assert.Contains("HammerItemOther", order);
    }

    private static SceneObject Dialog(string name) => Garden.At("Empty_PopDialogManager/" + name);

    /// <summary>
    /// Clicks the hole as the player would. No answer follows unless the test sends one with
    /// Garden.Result.
    /// </summary>
    private static void Strike(int hole) => Garden.Hole(hole).GetComponent<Button>()!.Click();
}
