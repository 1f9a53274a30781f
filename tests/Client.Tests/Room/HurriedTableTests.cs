/*
 * Runs a stepped game against its own server, lets a scripted player act at the wrong moment and
 * checks what is then shown or counted. The constructor logs on, so a test starts in the hall,
 * sets up its goods and takes a seat before it acts. Play scripts press and wait by object name,
 * Server.Execute changes how the server behaves, and Find and IsSeen read the scene between
 * scripts. The order within a test matters: a server command takes effect between the presses
 * before and after it.
 */
using Client.Boot;
using Client.Framework;
using Client.Fishing.GameFishRedPackage;
using Client.Hall;
using Client.Tables;
using Engine;
using Protocol;

namespace ClientTests.Room;

/// <summary>Players at a table who press buttons too early, twice or not at all.</summary>
public sealed class HurriedTableTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for every case, theory rows included, so each case has its own
    /// game and the log-on is done before its first line.
    /// </summary>
    private readonly SteppedGame _game = new();

    public HurriedTableTests() => _game.LogOn();

    public void Dispose() => _game.Dispose();

    private static uint Me => HallDataMgr.Instance.m_accountData.m_dwUserID;

    /// <summary>
    /// The goods alternate between ID and amount. Amounts are added to what the player has, so a
    /// negative one takes away. The script afterwards gives the gift time to arrive and clears
    /// Empty_Dialog, so that nothing opened there gets in the way of later presses.
    /// </summary>
    private void Give(params long[] goods)
    {
        _game.Server.Execute($"give {Me} {string.Join(' ', goods)}");
        _game.Play("pause 1.5", "clear Empty_Dialog");
    }

    /// <summary>
    /// The object found may be inactive, which is why IsSeen also asks for ActiveInHierarchy. A
    /// name that no root contains gives null and counts as not seen.
    /// </summary>
    private static SceneObject? Find(string name) => Scene.RootObjects.Select(root => root.FindBelow(name)).FirstOrDefault(found => found != null);

    private static bool IsSeen(string name) => Find(name) is { ActiveInHierarchy: true };

    [Fact]
    public void AGodCanBeCalledAgainFromThePageThatWasRefused()
    {
        Give(Goods.Gold.ID, 5_000_000);
        _game.Play("click Button_HallDaoDan", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2");
        Call();
        _game.Play("gone Empty_CSFB_Bg", "wait Image_SeaFishBoss");
        // The first god is still there, so this second call has to be refused.
        Call();
        _game.Play("expect Text_ErrorTip1 海神已经降临", "click Button_ErrorTip1", "gone Image_SeaFishBoss 130", "pause 2");
        // The page of the refused call is still open, and its button is pressed directly. Going
        // through Call would open the page anew and miss the point of the test.
        Find("Boss_78")!.FindBelow("Button_Call")!.GetComponent<Button>()!.Click();
        _game.Play("gone Empty_CSFB_Bg", "wait Image_SeaFishBoss");

        void Call() => _game.Play("click Button_CallSeaFishBoss", "wait Boss_78", "pause 0.5", "click Boss_78/Button_Call");
    }

    /// <summary>Neither reopening the torpedo menu nor choosing a second target spoils the first shot.</summary>
    [Fact]
    public void ATorpedoGoesOffOnceHoweverSlowTheServerIs()
    {
        _game.Sit();
        _game.Server.Execute("fish 22");
        _game.Server.Execute("fish 25");
        // Read before the shot, because the last check compares the bag with this number.
        var held = HallDataMgr.Instance.m_bag[Goods.BronzeTorpedo.Item];
        _game.Play("pause 3", "click Button_Boom", "pause 0.5");
        // From here on the rooms answer late, so the following presses fall between the request
        // for the shot and its answer.
        _game.Server.Execute("late 1 rooms");
        _game.Play("click Button_100", "pause 0.3");
        Find("Button_Boom")!.GetComponent<Button>()!.Click();
        _game.Play("wait Effect_Fish_yulei_Lock");
        Assert.False(IsSeen("ButtonBoomGroup"));
        _game.Play("pause 0.5", "click Effect_Fish_yulei_Lock", "pause 0.3");
        // The second target is sent straight through ButtonManager, without a press on a fish.
        ButtonManager.Instance!.SendUseYulei(FishManager.Instance!.m_dicViewItem.Keys.Max());
        // The late answers need time to arrive before the server returns to its normal pace.
        // Checking earlier could miss a second explosion.
        _game.Pass(3);
        _game.Server.Execute("normal");
        _game.Pass(1);
        // Exactly one torpedo may be gone: a second shot would leave held - 2, and a refused one
        // would show the error tip.
        Assert.Equal((held - 1, false), (HallDataMgr.Instance.m_bag[Goods.BronzeTorpedo.Item], IsSeen("Text_ErrorTip1")));
    }

    [Fact]
    public void WhoReadsADialogKeepsHisSeat()
    {
        _game.Sit(level: 1);
        _game.Play("click Button_FishBtnsArrow", "pause 0.5", "click Button_FishBtnsBaike", "pause 1");
        // Each press restarts the idle time, so seven minutes pass without a question. After the
        // last round 60 seconds have already gone by, which is why the next pause is IdleTime - 60
        // + 3: it ends three seconds past the limit.
        for (var minutes = 0; minutes < 7; minutes++) _game.Play("click Empty_PopDialogManager", "pause 60");
        Assert.False(IsSeen("Empty_ExitTipDialog"));

        // The question appears in front of the open dialog, and one press answers it.
        _game.Play($"pause {AppConst.IdleTime - 60 + 3}");
        var question = Find("Empty_ExitTipDialog")!;
        Assert.Equal((true, Layer.Tips), (question.ActiveInHierarchy, question.Layer));
        // The 12 seconds are as long as the wait after the unanswered question below, which costs
        // the seat. Still sitting here shows that the press has counted.
        _game.Play("click Empty_ExitTipDialog/Image", "pause 12");
        Assert.True(IsSeen("Empty_SeatManager"));

        // Nobody presses now, so the idle time runs out again and the question stays unanswered.
        _game.Pass(AppConst.IdleTime + 12);
        Assert.False(IsSeen("Empty_SeatManager"));
    }

    [Fact]
    public void WhoReadsWhyThereIsNoOtherTableCanReadOn()
    {
        _game.Sit();
        // The silent rooms don't answer the posted request, so the failure sent by hand is the
        // reply the client gets. Its text must still be there after 11 seconds.
        _game.Server.Execute("silent rooms");
        _game.Play("post 15187", "pause 1");
        _game.Server.Execute("send CMD_GR_RequestFailure lErrorCode=1 szDescribeString=没有其他空闲的桌子！");
        _game.Play("wait Text_ErrorTip1", "pause 11", "expect Text_ErrorTip1 没有其他空闲的桌子！");
    }

    /// <summary>The red-packet room takes no shots before the player's age is proved, so each press on the sea asks for it.</summary>
    [Fact]
    public void WhoClosesTheFormForHisAgeIsAskedAgain()
    {
        _game.Server.Execute("certify");
        // The purse is read again after the server has begun to ask for proof, and the answer gets
        // a second to arrive before the room is entered.
        HallRequests.ReadPurse.Send();
        _game.Pass(1);
        RoomEntry.Enter(new RoomChoice(GameServerKindID.FishRedPackage, GameServerServerLevel.Undefined));
        // The form first comes up on entry. It must be gone before the tap, or the second wait
        // would be met by the form that is still open.
        _game.Play("wait Empty_SeatManager 20", "gone loading_canvas", "wait Planel_Certification", "pause 0.5", "click Button_ExitCertification", "gone Planel_Certification", "tap 400 300", "wait Planel_Certification");
    }

    /// <summary>The server gives relief only to players with less than 1000 gold.</summary>
    [Theory]
    [InlineData(999, true)]
    [InlineData(1000, false)]
    public void ReliefIsOfferedAsLongAsThereIsAny(long gold, bool isOffered)
    {
        // Giving the negative balance leaves exactly zero gold, so that the tip appears at the
        // table.
        Give(Goods.Gold.ID, -HallDataMgr.Instance.m_accountData.m_UserScore);
        _game.Sit(level: 1);
        _game.Play("clear Empty_PopDialogManager", "wait Empty_NoMoneyTip");
        // The gold arrives while the tip is open. With 999 the tip has to stay, with 1000 it has
        // to go by itself within three seconds.
        _game.Server.Execute($"give {Me} {Goods.Gold.ID} {gold}");
        _game.Pass(3);
        Assert.Equal(isOffered, IsSeen("Empty_NoMoneyTip"));
    }

    /// <summary>The page closes even if the server doesn't answer: otherwise it would cover the way out.</summary>
    [Theory]
    [InlineData("normal", 2)]
    [InlineData("silent rooms", 16)]
    public void TheTreasurePageClosesWhenItsButtonIsPressed(string server, double waits)
    {
        _game.Sit();
        _game.Server.Execute("search");
        _game.Play("pause 1", "click GetAward_bg", "pause 1.5", "click Go", "pause 0.5", "click Button_ok", "wait fish_searchtreasure", "pause 5");
        // The server falls silent only now, because the steps that open the page depend on it. The
        // pause then leaves 2 seconds for an answer, or 16 without one, and after the press the
        // page has one second to close.
        _game.Server.Execute(server);
        _game.Play("click card3", $"pause {waits}", "click endSearch", "gone fish_searchtreasure 1");
    }

    [Fact]
    public void TheNextCannonIsOfferedWhenThereAreDiamondsForIt()
    {
        Give(Goods.Diamond.ID, 5_000);
        _game.Sit();
        // One press moves the offer from 200 to 500, and the remaining diamonds must keep the card
        // pressable.
        _game.Play("expect FortUpgrade_bg/num_txt 200", "click FortUpgrade_bg", "pause 1", "expect FortUpgrade_bg/num_txt 500");
        Assert.True(Find("FortUpgrade_bg")!.GetComponent<Button>()!.Interactable);
    }

    /// <summary>The card has slid away from under the pointer when the second press comes. The third is meant for the sea.</summary>
    [Fact]
    public void ADoubleClickOnACardFiresNoShot()
    {
        _game.Sit();
        var seat = SeatManager.Instance!.GetMySelfSeat()!;
        var before = Fired();
        // Both presses hit the same point. The first raises the multiple to 200, and the second
        // must neither buy again nor raise the count of shots.
        _game.Play("tap 1014 237 2");
        Assert.Equal((200, before), (seat.m_SeatData.m_nBullentMultiple, Fired()));
        _game.Play("tap 1014 237");
        Assert.Equal(before + 1, Fired());

        // Reads the counter of the player's own place, so shots from other seats don't disturb the
        // comparison.
        int Fired() => BulletManager.Instance!.m_nBulletCnt[seat.Place];
    }

    [Fact]
    public void TheCardFollowsWhatTheShopHasUnlocked()
    {
        Give(Goods.Diamond.ID, 5_000);
        _game.Sit();
        _game.Play("expect FortUpgrade_bg/num_txt 200");
        // The order goes to the server over HTTP, as a payment outside the game would, and "pay"
        // settles it. The pack unlocks the multiple of 500, so the card skips from 200 to 1000.
        Functions.HttpPost($"http://127.0.0.1:{_game.Server.HttpPort}/order", $"goodsid=61&amount=30&opstr={(int)Sale.Pack}&userid={Me}");
        _game.Server.Execute("pay");
        _game.Play("pause 2", "expect FortUpgrade_bg/num_txt 1000", "expect FortUpgrade_bg/progress_txt /100");
    }

    [Theory]
    [InlineData(150_000, false)]
    [InlineData(1_000_000, true)]
    public void AHigherRoomIsOfferedToWhomItLetsIn(long gold, bool isOffered)
    {
        // Giving the difference sets the gold to exactly the amount of the row, whatever the
        // account started with.
        Give(Goods.Gold.ID, gold - HallDataMgr.Instance.m_accountData.m_UserScore, Goods.Diamond.ID, 5_000);
        _game.Sit();
        // Each post takes the next cannon: 200, 500 and 1000. Both rows reach the same cannon, so
        // only the gold decides whether the higher room is offered.
        for (var upgrades = 0; upgrades < 3; upgrades++) _game.Play("post 15210", "pause 1");
        Assert.Equal(1_000, SeatManager.Instance!.GetMySelfSeat()!.m_SeatData.m_nBullentSelectMax);
        Assert.Equal(isOffered, IsSeen("Button_ok"));
    }

    [Fact]
    public void FromTheDeepSeaTheWayUpLeadsToAnotherDeepSea()
    {
        Give(Goods.Gold.ID, 20_000_000, Goods.Diamond.ID, 5_000);
        _game.Sit("Button_HallFish3DNormal", 8);
        for (var upgrades = 0; upgrades < 6; upgrades++) _game.Play("post 15210", "pause 1");
        var before = AppConst.gameLevelCurrent;
        // The old table has to disappear before the script waits for the new one. Otherwise the
        // old Empty_SeatManager would satisfy the wait at once.
        _game.Play("click Button_ok", "gone Empty_SeatManager 20", "wait Empty_SeatManager 30", "gone loading_canvas", "pause 1");
        Assert.True(AppConst.gameLevelCurrent > before);
        Assert.Equal(FishType.Fish_3D, AppConst.FishType);
    }

    [Fact]
    public void TheMenuOffersTasksWhenTheFirstWeekEndsAtTheTable()
    {
        _game.Play("server days 6", "post 26005 MsgInt 6", "pause 1", "clear Empty_Dialog");
        _game.Sit();
        // Six days have passed in the hall, and the seventh passes here while the menu is open
        // with its old button. The press must still open the page, with nothing left to collect.
        _game.Play("click Button_FishBtnsArrow", "pause 0.5", "server days 1", "click Button_FishBtnsSeven", "wait Empty_SD_Bg", "pause 1.5");
        Assert.False(IsSeen("Empty_SD_Get"));
        _game.Play("click Empty_SD_Close", "gone Empty_SevenDays");
        Assert.True(IsSeen("Button_FishBtnsTask") && !IsSeen("Button_FishBtnsSeven"));
    }

    /// <summary>The cash room's menu has no shop, so its other buttons have different places than in other rooms.</summary>
    [Fact]
    public void TheMenuClosesUpBehindWhatHasGone()
    {
        SitInCashRoom();
        foreach (var hasGift in new[] { true, false })
        {
            ButtonManager.Instance!.RefreshSevenAndTask(hasGift);
            // Hidden buttons may share a place with visible ones, so only active ones are
            // compared. Distinct keeps the order, so the lists are equal exactly when no two
            // places are the same.
            var places = Find("Button_LeftAreaHide")!.Children.Where(static part => part.Active && part.Name.StartsWith("Button_"))
                .Select(static part => part.AnchoredPosition).ToArray();
            Assert.Equal(places.Distinct(), places);
        }
    }

    /// <summary>Shots are reported all the time, so a report from before the draw arrives after the stars have been spent.</summary>
    [Fact]
    public void StarsThatWereSpentDoNotLightUpAgain()
    {
        _game.Sit("Button_HallFish3DNormal", 7);
        // The second "server energy" is sent before the draw but delayed by the late server, so it
        // arrives after the stars are spent.
        _game.Play("server energy", "wait Image_HongbaoLevelTip3", "gone Image_HongbaoLevelTip3 8", "click Button_redPackage", "pause 0.6", "click Button_Draw",
            "pause 0.5", "server late 1 rooms", "server energy", "click DrawItem3");
        // Looks every 0.1 seconds for three seconds, so that a star that lights up only briefly is
        // noticed too.
        for (var i = 0; i < 30; i++)
        {
            _game.Pass(0.1);
            Assert.False(IsSeen("Image_Star1"), $"after {i * 0.1:0.0} s");
        }
    }

    /// <summary>In the cash room a coin is worth 160 gold.</summary>
    [Fact]
    public void TheCashRoomTellsItsWinsInItsOwnCoins()
    {
        SitInCashRoom();
        var seat = SeatManager.Instance!.GetMySelfSeat()!.Object;
        var before = Coins();

        _game.Play("server energy", "click Button_redbag", "wait EffectFishRedBag_Canvas", "pause 2.5");
        Assert.Equal($"{Won()}", Read("red_num1"));
        _game.Play("click EffectFishRedBag_Canvas", "server fish 48", "pause 1", "server catch 48", "wait Empty_FishBox", "pause 7.5");
        // The text is read while the box is open, but compared only after the coins have had time
        // to reach the seat.
        var cards = Read("Empty_FishFB_Coin");
        _game.Play("gone Empty_FishBox", "pause 3");
        Assert.Equal($"x{Won()}", cards);
        _game.Play("server fish 12", "server catch 12", "pause 3");
        Assert.Equal($"+{Won()}", Read("Text_GlodScore$2"));
        // The result is fed in by hand with 25,000 gold. At 160 gold a coin that makes 156.25,
        // shown as 156.
        MiniGameManager.Instance!.SetData(new int[3], new byte[3, 4], [25_000, 0, 0], [1, 1, 1], new());
        _game.Play("wait TotalBtn 60");
        Assert.Equal("156", Read("TotalGold"));

        // Returns the coins won since the last call and moves the mark forward, so it must be
        // called once after each win. It fails when nothing was won, since the comparison would
        // then prove little.
        long Won()
        {
            var won = Coins() - before;
            before += won;
            Assert.True(won > 0);
            return won;
        }

        long Coins() => long.Parse(seat.FindBelow("Text_SeatCoin$3")!.GetComponent<Text>()!.Value);

        // The player's own seat is searched before the roots, so a name that occurs at several
        // seats gives his text.
        string Read(string name) =>
            Scene.RootObjects.Prepend(seat).Select(root => root.FindBelow(name)).First(found => found != null)!.GetComponent<Text>()!.Value;
    }

    private void SitInCashRoom()
    {
        RoomEntry.Enter(new RoomChoice(GameServerKindID.FishCash, GameServerServerLevel.Undefined));
        _game.Play("wait Empty_SeatManager 20", "gone loading_canvas", "pause 2");
    }
}
