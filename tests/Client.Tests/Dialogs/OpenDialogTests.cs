/*
 * Opens a dialog, lets something change on the server or in the client, and checks what the open
 * dialog makes of it. The constructor logs on, so each test starts in the hall. Most changes are
 * made with server commands that address the player by Name, or with a message sent straight to
 * the client, followed by a Pass that gives the dialog time to react. Open, Find and Text are the
 * common way to reach a dialog and read it.
 */
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;

namespace ClientTests.Dialogs;

/// <summary>What dialogs show of items, games and news that arrive while they are open, and while the server is silent.</summary>
public sealed class OpenDialogTests : IDisposable
{
    private readonly SteppedGame _game = new();

    public OpenDialogTests() => _game.LogOn();

    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>
    /// Read from the client's account data, so it has a value only after logging on; the server
    /// commands find the player by it.
    /// </summary>
    private static string Name => Data.m_accountData.m_pNickName;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Two recorded games give two rows, and a gift that arrives while the list is open must not
    /// add the same games again.
    /// </summary>
    [Fact]
    public void EachRecordedGameIsListedOnce()
    {
        _game.Server.Execute($"cards {Name}");
        _game.Server.Execute($"cards {Name}");
        Open(HallButtonClick.Record);
        Assert.Equal(2, Games());
        _game.Server.Execute($"give {Name} 1 1000");
        _game.Pass(2);
        Assert.Equal(2, Games());

        static int Games() => Find("Panel_RecordContent").Children.Count;
    }

    [Fact]
    public void TheProfileNamesOreAndOpensItemsThatItDoesNotKnow()
    {
        var nut = Client.Tables.Define.NutPropertyId[1];
        // Enters each item in the three collections of the client directly, with a count of 3,
        // without asking the server.
        foreach (var item in new[] { 120, 121, 122, nut }) (Data.m_bag[item], Data.showinBag[item], Data.m_BagAll[item]) = (3, true, new() { bIngotPay = true });
        Open(HallButtonClick.Head);
        foreach (var (item, name) in new[] { (120, "铜矿石"), (121, "蓝晶矿石"), (122, "紫晶矿石"), (nut, "道具") })
        {
            // Rows are numbered from 1 in the order of the shown items that the bag holds, so the
            // item at index 0 is PCenter_Item1. This has to follow the order in which the dialog
            // builds its rows.
            var row = Data.showinBag.Keys.Where(Data.m_bag.ContainsKey).Index().First(entry => entry.Item == item).Index + 1;
            Find($"PCenter_Item{row}").GetComponent<Button>()!.Click();
            Assert.Equal((name, "拥有数量：3"), (Text("PCenter_PS_Title"), Text("PCenter_PS_number")));
        }
    }

    [Fact]
    public void TheProfileCountsWhatArrives()
    {
        Open(HallButtonClick.Head);
        // The item is chosen and its count of 20 checked first; the gift of 5 must then change the
        // open text to 25 without another click.
        _game.Play("click PCenter_Content/PCenter_Item4", "expect PCenter_PS_number 拥有数量：20");
        _game.Server.Execute($"give {Name} {Goods.Freeze.ID} 5");
        _game.Pass(1);
        Assert.Equal("拥有数量：25", Text("PCenter_PS_number"));
    }

    [Fact]
    public void CannonsOfNobleLevelsBelongToANewNobleAtOnce()
    {
        Open(HallButtonClick.CannonShop);
        _game.Play("click Button_CannonShop_Vip");
        _game.Server.Execute($"vip {Name} 3");
        _game.Pass(1);
        // At noble level 3 the first four cells are owned, and the fifth still names level 4 as
        // its condition.
        Assert.Equal(["已拥有", "已拥有", "已拥有", "已拥有", "贵族4获得"],
            Find("Empty_VIPCannonItemContent").Children.Take(5).Select(static cell => cell.Find("Text_CannonGet")!.GetComponent<Text>()!.Value));
    }

    [Fact]
    public void EachPageOfTheHallOfGloryCountsPaidDaysAndStaysAsItIs()
    {
        Open(HallButtonClick.GloryVip);
        _game.Play("click GloryVip_Tab2", "pause 1", "click Button_GloryVip_Task_1", "pause 0.5");
        Assert.Equal("7天", Text("Text_GloryVip_Time"));
        var till = _game.Server.Till;
        // The order is placed and paid on the server itself. The check that it was paid keeps a
        // refused payment from looking like a display that wasn't updated.
        Assert.NotNull(till.Pay(till.Order(_game.Server.Accounts.FindByAnyName(Name), $"{(int)Sale.Pack}", "41", "88").OrderID).Paid);
        _game.Pass(2);
        // The purchase adds 30 days to the 7, and the page of season tasks chosen before must
        // still be the open one.
        Assert.Equal(("37天", "赛季任务"), (Text("Text_GloryVip_Time"), Text("Text_GloryVip_TaskType_Name")));
    }

    /// <summary>The page is loaded again after a purchase.</summary>
    [Theory]
    [InlineData(HallButtonClick.Mail, "Empty_MN_ScrollViewCon", "Empty_MN_Content_Title")]
    [InlineData(HallButtonClick.GongGao, "Empty_PN_Content", "Empty_PN_NoticeContent")]
    public void ATextThatIsReadStaysOpenAfterAPurchase(HallButtonClick dialog, string list, string text)
    {
        Open(dialog);
        var first = Text(text);
        // The second row, as the first is what a reloaded page would probably show by itself.
        Find(list).Children[1].GetComponent<Button>()!.Click();
        _game.Pass(1);
        var second = Text(text);
        HallMessages.PurchaseCredited.Send();
        _game.Pass(1);
        // If the click had not changed the text, the comparison below would prove nothing.
        Assert.NotEqual(first, second);
        Assert.Equal(second, Text(text));
    }

    [Fact]
    public void TheChosenGiftStaysOpenAfterAPurchase()
    {
        Open(HallButtonClick.LimitedGit);
        _game.Play("click LGift_Left", "pause 1", "wait LGiftItem_30");
        HallMessages.PurchaseCredited.Send();
        _game.Pass(1);
        // Only the gift reached with the arrow may be active; a page that fell back to its start
        // would show another.
        Assert.Equal([false, false, true], new[] { "LGiftItem_6", "LGiftItem_12", "LGiftItem_30" }.Select(static gift => Find(gift).Active));
    }

    [Fact]
    public void TheGuildKnowsTheNewLevelOfItsMember()
    {
        Open(HallButtonClick.Guild);
        _game.Play("type InputField_Search_Guild 珊瑚", "click Panel_GuildList", "pause 1", "click Guild/Button_Join", "gone Empty_GuildList");
        _game.Server.Execute($"vip {Name} 4");
        _game.Pass(1);
        Open(HallButtonClick.Guild);
        // Level 4 was set before the dialog opened and checks the starting point; level 5 arrives
        // while it is open.
        Assert.Equal("4", Level());
        _game.Server.Execute($"vip {Name} 5");
        _game.Pass(1);
        Assert.Equal("5", Level());

        // Finds the row by the text that equals the player's name and reads the level beside it,
        // under the same parent.
        static string Level() => Find("ScrollView_Member").GetAllBelow<Text>().First(static text => text.Value == Name).Object.Parent!.Find("Text_vip")!
            .GetComponent<Text>()!.Value;
    }

    /// <summary>
    /// The notice has to give way while the news is shown and must come back by itself afterwards.
    /// </summary>
    [Fact]
    public void NewsOfAnExchangeTakeThePlaceOfTheNotice()
    {
        Client.Ui.Dialogs.Open<ExchangeAwardDialog>();
        _game.Pass(1);
        var notice = Find("Text_AwardIdle");
        HallMessages.ExchangeBroadcast.Send("恭喜老船长兑换了话费");
        _game.Pass(2);
        Assert.False(notice.Active);
        _game.Pass(20);
        Assert.True(notice.Active);
    }

    [Fact]
    public void TheInvitationCodeCanBeClosedWhileItsNoticeIsMissing()
    {
        // Silenced before the dialog opens, so that its notice can't arrive before the click on
        // the cross.
        _game.Server.Execute("silent");
        Open(HallButtonClick.InputData);
        _game.Play("click Empty_InputData_Close", "gone Empty_InputData 2");
    }

    [Theory]
    [InlineData(HallButtonClick.MonthCard)]
    [InlineData(HallButtonClick.CannonUpgrade)]
    [InlineData(HallButtonClick.GitBag)]
    public void NoEmptyFramesAreShownForGoodsThatAreStillLoading(HallButtonClick shop)
    {
        Open(shop);
        // Shows that the frames are found at all when the goods have arrived; otherwise the zero
        // below could come from a wrong name.
        Assert.NotEqual(0, Frames());
        _game.Server.Execute("silent");
        Open(shop);
        Assert.Equal(0, Frames());

        // Counts visible pictures whose name is "Award" and exactly one digit: "Award3" counts,
        // "Award10" does not.
        static int Frames() => Scene.Find("VariableDialog/Empty_Dialog")!.GetAllBelow<Image>().Count(static image => image.Object is
        {
            ActiveInHierarchy: true, Name: ['A', 'w', 'a', 'r', 'd', >= '0' and <= '9'],
        });
    }

    /// <summary>
    /// Searches only below the root of the hall's dialogs, so equal names elsewhere in the hall
    /// don't disturb. A missing object ends the test with an exception.
    /// </summary>
    private static SceneObject Find(string name) => Scene.Find("VariableDialog/Empty_Dialog")!.FindBelow(name)!;

    private static string Text(string name) => Find(name).GetComponent<Text>()!.Value;

    /// <summary>
    /// Clears the dialogs first, so that opening the same one twice builds it again, and then gives
    /// it time to load.
    /// </summary>
    private void Open(HallButtonClick dialog)
    {
        _game.Play("clear VariableDialog/Empty_Dialog");
        Client.Ui.Dialogs.Open(dialog);
        _game.Pass(2);
    }
}
