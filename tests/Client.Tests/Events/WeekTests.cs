/*
 * Plays seven days of the game on one logged-on client and its server. The bag is first emptied of
 * the stakes, items 115 to 144, so the draws can only spend what fishing, orders and earlier draws
 * bring in. A day runs in a fixed order: Fish, Pay, PlayActivities, PlayFestivals, then a
 * comparison of the purse the client has kept with the one it holds after Read. Open shows a
 * panel, and Do presses something in it and fails unless the text of Purse changes. The helpers
 * share _game and the account data, so LogOn has to come before them.
 */
using Client.Framework;
using Client.Hall;
using Client.Net;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace ClientTests.Events;

/// <summary>
/// A player begins with nothing to stake, and plays every activity and festival for a week. No page is empty, every button works,
/// every stake can be earned by fishing, paying and playing, and the client's purse is the same as the server's.
/// </summary>
public sealed class WeekTests : IDisposable
{
    /// <summary>
    /// Rounds of the fish and catch commands in one call of Fish; over seven days that makes 210.
    /// </summary>
    private const int FishADay = 30;

    /// <summary>What is pressed on each activity's page, and how often a day. Pages that only sell something are left out.</summary>
    private static readonly Dictionary<string, (int Times, Action<NewActivityDialog, SceneObject> Press)> Draws = new()
    {
        ["DeepSeaMining"] = (2, Click("Button_1")),
        ["PlayingZodiac"] = (3,
            static (_, page) => page.GetAllBelow<Button>()
                .First(static button =>
                    button.Interactable && button.Object.LocalPosition.Y > 0 && button.Object.Parent!.Name.StartsWith("Mask", StringComparison.Ordinal))
                    .Click()),
        ["Marbles"] = (2, static (dialog, _) => dialog.DZGetAward(2)),
        ["ShenMiLongDan"] = (1, Click("Button_2")),
        ["LuckTurnning"] = (1, Click("Button_1")),
        ["ChaoJiNiuDan"] = (1, Click("ND_One")),
        ["TurnGod"] = (1, Click("Turn_one")),
        ["FamilyDinner"] = (1, Click("btn_op1")),
        ["LuckNumber"] = (1, Click("Turn_one")),
        ["ZhaoHuanLongZhu"] = (1, Click("Button_zhaohuan")),
        ["HaiShouZhaoHuan"] = (1, Click("Button_zhaohuan")),
        ["LongShenQiFu"] = (1, Click("Button_1")),
        ["KillDragon"] = (1, Click("Kd_KillOne")),
        ["FuZhiJinLai"] = (1,
            static (_, page) => page.Find("FZ_GiftContent")!.Children.Select(static card => card.Find("mask")!).First(static mask => mask.Active)
                .GetComponent<Button>()!.Click()),
        ["VipLuck"] = (1, static (dialog, page) =>
        {
            // A page that offers 0 fails here, before the press, rather than as an unchanged purse
            // in Do.
            Assert.NotEqual("0", page.Find("Empty_AVL_My")!.GetComponent<Text>()!.Value);
            Click("Empty_AVL_GetBtn")(dialog, page);
        }),
        ["DailyBox"] = (1, Click("GetAward")),
    };

    /// <summary>
    /// Played from top to bottom once a day. Open resolves the names, either as a HallButtonClick
    /// value or as the class name of a panel's component, so a name must match one of the two
    /// exactly. The casts rely on Open returning that component.
    /// </summary>
    private static readonly (string Dialog, Action<HallPanel> Press)[] Festivals =
    [
        ("LuckBuning", static dialog => ((LuckBuningDialog)dialog).OnClickTurn()),
        ("Saints", static dialog => ((SaintsDialog)dialog).OnClickAttack()),
        ("MidAutumn", static dialog => ((MidAutumnDialog)dialog).OnclickTreeSwitch()),
        ("RicePudding", static dialog => ((RicePuddingDialog)dialog).OnClickRice(1)),
        ("RoseChange", static dialog => dialog.Object.FindBelow("RoseItem_0")!.Find("Button_RC_Exchange_0")!.GetComponent<Button>()!.Click()),
        ("Recommend", static dialog => ((RecommendDialog)dialog).OnClickGetRecommendAward()),
        ("LuckyTor", static dialog => ((LuckyTorDialog)dialog).OnClickTor(1)),
        ("LuckyTurningDialog", static dialog => ((LuckyTurningDialog)dialog).OnClickLuckDraw(0)),
        ("LuckTreasure", static dialog =>
        {
            // The bet is raised before it is placed. Both clicks are one press for Do, which
            // compares the purse from before the first with the purse after the second.
            dialog.Object.FindBelow("Button_Bet_Add")!.GetComponent<Button>()!.Click();
            dialog.Object.FindBelow("Button_Bet_Now")!.GetComponent<Button>()!.Click();
        }),
        ("WaterFish", static dialog =>
        {
            // Clicks the button of the root's second child and only then plays; with fewer than
            // two children this throws.
            dialog.GetHolon("Empty_WaterFish_Root")!.Children[1].Find("Image_Fish_Btn_bg")!.GetComponent<Button>()!.Click();
            ((WaterFishDialog)dialog).OnClickPlay();
        }),
        ("DragonPlayingDialog", static dialog => ((DragonPlayingDialog)dialog).GoFight()),
    ];

    /// <summary>
    /// xUnit makes a new instance for the test and calls Dispose after it, also when an assertion
    /// has failed.
    /// </summary>
    private readonly SteppedGame _game = new();

    private static HallDataMgr Data => HallDataMgr.Instance;

    private static CAccountData Me => Data.m_accountData;

    /// <summary>
    /// The purse as text, so that two states can be compared and shown in a failure. Items with a
    /// count of 0 are left out, which makes a used-up item equal to one that was never owned. Red
    /// packets are rounded to two decimals: 1.001 and 1.004 both read as 1, so Do would not notice
    /// that change.
    /// </summary>
    private static string Purse =>
        $"gold {Me.m_UserScore}, diamonds {Me.m_Ingot}, red packets {Me.m_RedPackage:0.##}, bag {string.Join(' ', Data.m_bag.Where(static item => item.Value != 0))}";

    public void Dispose() => _game.Dispose();

    [Fact]
    public void NothingRunsDry()
    {
        // Must come first: the commands below need the nickname and the bag of the account.
        _game.LogOn();
        // Takes back what the account holds of these items by giving a negative count. With 3 of
        // item 115 the command ends in -3, after the good that PropIDToGoodID finds for 115. Items
        // that are missing or at 0 send nothing.
        for (var item = 115; item <= 144; item++)
            if (Data.m_bag.GetValueOrDefault(item) is > 0 and var count) Tell($"give USER {Util.PropIDToGoodID(item)} -{count}");
        _game.Play("pause 1", "clear Empty_Dialog");
        for (var day = 1; day <= 7; day++)
        {
            Fish();
            Pay();
            PlayActivities(day);
            PlayFestivals(day);
            // Taken before Read, which refreshes the same account data; afterwards the client's
            // own reckoning would be gone.
            var purse = Purse;
            Read();
            // The day stands in both texts, since this assertion takes no message of its own and
            // the failure must tell which day went wrong.
            Assert.Equal($"day {day}: {Purse}", $"day {day}: {purse}");
            // Comes after the comparison, so nothing that a new day changes can blur it.
            Tell("days 1");
        }
    }

    /// <summary>
    /// Returns an action that looks for the button only when it runs, so the table can be built
    /// before a page exists. A button that can't be pressed fails here under its own name.
    /// </summary>
    private static Action<NewActivityDialog, SceneObject> Click(string button) => (_, page) =>
    {
        var pressed = page.Find(button)!.GetComponent<Button>()!;
        Assert.True(pressed.Interactable, $"{page.Name}/{button} can't be pressed");
        pressed.Click();
    };

    /// <summary>
    /// Puts the nickname in place of USER, so it works only after the account data has arrived.
    /// </summary>
    private void Tell(string command) => _game.Server.Execute(command.Replace("USER", Me.m_pNickName));

    /// <summary>
    /// Starts in the hall, where Button_HallClassic is, and goes back before it returns, because
    /// Pay and the panels follow. The catches are made by server commands, so the earnings don't
    /// hang on aimed shots.
    /// </summary>
    private void Fish()
    {
        _game.Play("click Button_HallClassic", "wait FishRoom_Btn_1", "pause 1", "click FishRoom_Btn_1", "wait Empty_SeatManager 20", "gone loading_canvas",
            "pause 2");
        for (var fish = 0; fish < FishADay; fish++)
        {
            Tell("fish 3");
            Tell("catch 3");
        }
        _game.Play("pause 5", "post 32222", "wait Text_PlayerName 20", "pause 2", "clear Empty_Dialog");
    }

    /// <summary>Buys the packs of the activities and a lottery ticket. The payments themselves earn the remaining stakes.</summary>
    private void Pay()
    {
        // Ten orders for 252 in all: seven at 20, one at 100 and two at 6. They are placed over
        // HTTP one by one, and the single pay command follows them.
        foreach (var (kind, pack, price) in new[] { (Sale.Gift, 1, 20), (Sale.Gift, 3, 20), (Sale.Gift, 5, 20), (Sale.Gift, 7, 20), (Sale.Gift, 9, 20),
            (Sale.Gift, 20, 20), (Sale.Gift, 22, 20), (Sale.Gift, 17, 100), (Sale.Pack, 3401, 6), (Sale.Pack, 3501, 6) })
            Functions.HttpPost($"http://127.0.0.1:{_game.Server.HttpPort}/order", $"goodsid={pack}&amount={price}&opstr={(int)kind}&userid={Me.m_dwUserID}");
        Tell("pay");
        _game.Pass(2);
        // Claims the attachments of all mail after the payments. The Read below then brings the
        // purse up to date before the first draw measures it.
        HallSession.Instance.Ask(new CMD_GP_ReciveEmailAdjunctAll());
        _game.Pass(1);
        Read();
        CloseAward();
    }

    private void PlayActivities(int day)
    {
        var dialog = Open<NewActivityDialog>("Activity");
        var (rows, show) = (dialog.GetHolon("Empty_Activity_Content")!.Children, dialog.GetHolon("Empty_Activity_Show")!);
        // A fixed count: adding or dropping an activity fails here until the number is changed
        // too.
        Assert.Equal(23, rows.Count);
        // Goes over a copy, because a press may change the list of children during the loop.
        foreach (var row in rows.ToArray())
        {
            // A row that can't be pressed is left alone, and the page that is showing is checked
            // all the same.
            if (row.GetComponent<Button>()!.Interactable) row.GetComponent<Button>()!.Click();
            _game.Pass(0.6);
            // After 0.6 seconds the page before must be gone and the new one there; none or two
            // fail.
            var page = Assert.Single(show.Children);
            // Empty_Activity_Marbles is looked up as Marbles. A page without an entry in Draws has
            // passed once it has appeared.
            if (!Draws.TryGetValue(page.Name["Empty_Activity_".Length..], out var draw)) continue;
            for (var time = 0; time < draw.Times; time++)
            {
                // This page gets six seconds before each press, the first one included.
                if (page.Name.EndsWith("Zodiac", StringComparison.Ordinal)) _game.Pass(6);
                Do($"day {day}, {page.Name}", () => draw.Press(dialog, page), 8);
            }
        }
        dialog.OnClickExit();
        _game.Pass(0.5);
    }

    private void PlayFestivals(int day)
    {
        foreach (var (name, press) in Festivals)
        {
            var dialog = Open<HallPanel>(name);
            Do($"day {day}, {name}", () => press(dialog), 10);
            dialog.OnClickExit();
            _game.Pass(1);
            CloseAward();
        }
    }

    /// <summary>
    /// T must be the class of the panel's component or a base of it, as HallPanel is for the
    /// festivals. The name is tried as a HallButtonClick value first and as a component's class
    /// name second.
    /// </summary>
    private T Open<T>(string name)
        where T : HallPanel
    {
        var kind = Enum.TryParse<HallButtonClick>(name, out var button)
            ? HallPanelKind.Of(button)!
            : Array.Find(HallPanelKind.All, kind => kind.Component?.Name == name)!;
        Client.Ui.Dialogs.Open(kind);
        _game.Pass(1.5);
        return Scene.Find(kind.Template)!.GetComponent<T>()!;
    }

    /// <summary>Presses a button and waits for its award; fails if the purse doesn't change.</summary>
    private void Do(string what, Action press, double seconds)
    {
        var before = Purse;
        press();
        // Looks every half second for either award window and stops early when one is there.
        // Running out of time is no failure in itself: with 8 seconds it takes at most 16 steps,
        // and then the purse decides.
        for (var passed = 0.0; passed < seconds && Scene.Find("Empty_AwardTip") == null && Scene.Find("Empty_Receive") == null; passed += 0.5) _game.Pass(0.5);
        Assert.True(before != Purse, $"{what}: the purse is still {before}");
        CloseAward();
    }

    /// <summary>
    /// Can be called with no window open. A window left standing would end the next wait in Do at
    /// once, before its own award had come.
    /// </summary>
    private void CloseAward()
    {
        HallMessages.CloseAward.Send();
        Scene.Find("Empty_Receive")?.Destroy();
        _game.Pass(0.5);
    }

    private void Read()
    {
        MsgCenter.Send(new MsgBase(15118));
        _game.Pass(1);
    }
}
