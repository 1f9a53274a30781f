/*
 * Drives GlobalTip in a scene without a window. The constructor packs two bundles from the content
 * folder, then builds the managers and the canvas that holds the tips. Tests call GlobalTip, let
 * frames pass with Wait or PlayUntil, and look at the result through Seen, WordsOf and Click.
 * Button callbacks and the messages caught by Ear go to the same list, _heard, so their order can
 * be checked too. Tests that open common_prefab first find its templates ready, while those that
 * use PlayUntil let it arrive after the call.
 */
using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using ClientTests.Boot;
using Engine;
using Protocol;

namespace ClientTests.Ui;

/// <summary>Messages, tips and the news bar, made from the game's templates without pictures.</summary>
public sealed class GlobalTipTests : IDisposable
{
    private readonly BundleFolder _folder = new();
    private readonly List<string> _heard = [];
    private readonly GlobalTip _tips;

    public GlobalTipTests()
    {
        ComponentNames.Add(typeof(GlobalTip).Assembly);
        var content = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(content.FullName, "Fishing.slnx"))) content = content.Parent!;
        foreach (var bundle in new[] { "kit", "common_prefab" })
        {
            var files = Directory.GetFiles(Path.Combine(content.FullName, "content", bundle)).Where(f => Path.GetExtension(f) != ".svg");
            BundleFolder.Pack(bundle, [.. files.Select(f => (Path.GetFileName(f), File.ReadAllText(f)))]);
        }
        // Opens kit but leaves common_prefab closed, so that each test decides whether the
        // templates are there before its first call.
        Bundles.Get("kit");

        // The managers are in place before GlobalTip is added. The bar's test later finds this
        // object by its name.
        var boot = SceneObject.CreateCanvas("GameManager", Layer.RoomControls);
        boot.AddComponent<MsgCenter>().AddManagers();
        boot.AddComponent<AssetBundleManager>();
        _tips = SceneObject.CreateCanvas("ConstDialog", Layer.Tips).AddComponent<GlobalTip>();
        // News rolls in the bar in this state; in the hall it is sent on as messages instead.
        // Tests that need another state set it after this.
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Game;
    }

    public void Dispose()
    {
        // The state belongs to a shared instance that outlives the test, so it is put back.
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Login;
        _folder.Dispose();
    }

    private sealed class Ear : ListenerBase
    {
        [NotCopied]
        public List<string> Heard { get; set; } = [];

        /// <summary>
        /// Notes the id, followed by the text if the message carries one. A test that cares just
        /// for the ids cuts each entry to its first five characters.
        /// </summary>
        public override void ProcessEvent(MsgBase tmpMsg) => Heard.Add(tmpMsg is MsgString text ? $"{tmpMsg.msgId} {text.item}" : $"{tmpMsg.msgId}");
    }

    private void Listen(params ushort[] ids)
    {
        var ear = new SceneObject("ear").AddComponent<Ear>();
        // The shared list is set before the ear is registered, so no message can land in the ear's
        // own list.
        ear.Heard = _heard;
        ear.RegisterSelf(ear, ids);
    }

    /// <summary>
    /// Gives null for a hidden object as well as for a missing one, so a null doesn't prove that
    /// the object was destroyed.
    /// </summary>
    private static SceneObject? Seen(string name) => Scene.Find(name) is { ActiveInHierarchy: true } obj ? obj : null;

    private static void Wait(double seconds)
    {
        // Plays 50 frames for each second: Wait(0.5) makes 25 steps of 0.02 seconds.
        for (var n = 0; n < seconds * 50; n++) Scene.Frame(0.02);
    }

    /// <summary>
    /// Throws if the button is hidden or missing, so each click also checks that the player could
    /// see it.
    /// </summary>
    private static void Click(string name) => Seen(name)!.GetComponent<Button>()!.Click();

    /// <summary>
    /// Joins the texts below the object without a separator. An object that isn't seen gives an
    /// empty string too.
    /// </summary>
    private static string WordsOf(string name) => string.Concat(Seen(name)?.GetAllBelow<Text>().Select(t => t.Value) ?? []);

    [Fact]
    public void TheLatestMessageIsShownWhenTheBoxArrivesAndItsButtonAnswers()
    {
        // The bundle is still closed, so both calls come before there is a box. The second
        // replaces the first, whose callback must not run.
        _tips.ShowErrorTip("first", () => _heard.Add("first"));
        _tips.ShowMessageBoxOkCanel("second", () => _heard.Add("ok"), () => _heard.Add("cancel"), GlobalTip.MessageBoxType.ToPay);
        BundleFolder.PlayUntil(() => Seen("Text_ErrorTip1") != null);
        Assert.Equal("second", WordsOf("Text_ErrorTip1"));
        Assert.NotNull(Seen("Image_pay"));
        Assert.Null(Seen("Button_ErrorTip1"));

        Click("Button_cancel");
        Assert.Null(Seen("Text_ErrorTip1"));
        _tips.ShowErrorTip("third", () => _heard.Add("third"));
        Click("Button_ErrorTip1");
        _tips.ShowErrorTip("fourth", () => _heard.Add("fourth"));
        // Hiding the box from outside answers nothing, so "fourth" must be missing from the list
        // below. An empty message opens no box.
        _tips.HideByOutTime();
        _tips.ShowErrorTip("");
        Assert.Null(Seen("Text_ErrorTip1"));
        Assert.Equal(["cancel", "third"], _heard);
    }

    /// <summary>A message that takes the question's place, or the lost table, must not leave the sea blurred.</summary>
    [Fact]
    public void TheSeaIsBlurredForAsLongAsThePlayerIsAskedToLeave()
    {
        Bundles.Get("common_prefab");
        Define.goFishCamera = new SceneObject("FishCamera");
        var sea = Define.goFishCamera.AddComponent<Camera>();
        // The ways in which the question can end: either answer, a message or another question in
        // its place, or hiding from outside.
        Action[] ends =
        [
            () => Click("Button_ok"), () => Click("Button_cancel"), () => _tips.ShowErrorTip("lost"), () => _tips.ShowMessageBoxOkCanel("pay?"), _tips.HideByOutTime,
        ];
        foreach (var end in ends)
        {
            // Asks anew in each round, even over a message left open by the round before, so each
            // way out starts with a blurred sea.
            SceneManager.Instance.AskToLeave("leave?", () => { });
            Assert.True(sea.IsBlurred);
            end();
            Assert.False(sea.IsBlurred);
        }
    }

    [Theory]
    [InlineData(Key.Enter, "ok")]
    [InlineData(Key.Escape, "cancel")]
    public void KeysAnswerAQuestion(Key key, string expected)
    {
        Bundles.Get("common_prefab");
        _tips.ShowMessageBoxOkCanel("question", () => _heard.Add("ok"), () => _heard.Add("cancel"));
        Wait(0.5);
        Host.Current.Input.Keys.Add(key);
        Wait(0.1);
        // One entry is expected although several frames pass after the key, so the question must
        // be answered just once.
        Assert.Equal([expected], _heard);
    }

    /// <summary>There is only one box. A routine whose question it no longer shows would wait for ever.</summary>
    [Fact]
    public void AQuestionReturnsAfterAMessageThatTookItsPlace()
    {
        Bundles.Get("common_prefab");
        _tips.StartRoutine(AskTwice());
        // One frame lets the routine ask its first question before the message pushes it out of
        // the box.
        Scene.Frame(0.02);
        _tips.ShowErrorTip("lost");
        // Closing the message must not count as an answer: the routine still waits, and its
        // question comes back. The next click answers it and leads to "next".
        Click("Button_ErrorTip1");
        Wait(0.1);
        Assert.Equal("question", WordsOf("Text_ErrorTip1"));
        Click("Button_ErrorTip1");
        Wait(0.1);
        Assert.Equal("next", WordsOf("Text_ErrorTip1"));

        System.Collections.IEnumerator AskTwice()
        {
            yield return _tips.Ask("question");
            yield return _tips.Ask("next");
        }
    }

    /// <summary>A page can be left while it loads, so it doesn't keep the player waiting for longer than his own request.</summary>
    [Fact]
    public void AfterARequestOnlyThePageThatStillLoadsIsWaitedFor()
    {
        _tips.BeginWait("page", _tips, isPage: true);
        _tips.BeginWait("draw", _tips);
        BundleFolder.PlayUntil(() => Seen("Lock_n") != null);
        // Ending the request removes the lock, but the sign stays for the page, which then runs
        // into its timeout.
        _tips.EndWait("draw", silent: true);
        Assert.Null(Seen("Lock_n"));
        Assert.NotNull(Seen("Empty_WaitLoading"));
        BundleFolder.PlayUntil(() => WordsOf("Empty_FlyTipMsg") == "连接超时");
        _tips.EndWait("page");
        Assert.Null(Seen("Empty_WaitLoading"));
    }

    [Fact]
    public void AWaitingSignThatIsHiddenBeforeItArrivesStaysHidden()
    {
        _tips.ShowLoadingTip();
        _tips.HideLoadingTip();
        BundleFolder.PlayUntil(() => Bundles.IsOpen("common_prefab"));
        Wait(0.1);
        Assert.Null(Seen("Empty_WaitLoading"));
        // Hiding the sign must also call off its timeout, or the tip about the lost connection
        // would appear during these seconds.
        Wait(16);
        Assert.Null(Seen("Empty_FlyTipMsg"));
    }

    [Theory]
    [InlineData(GameState.Hall, "")]
    [InlineData(GameState.ReadpacketRoom, "24012")]
    public void ASilentServerEndsTheWaiting(GameState state, string expected)
    {
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = state;
        Listen(24012);
        Bundles.Get("common_prefab");
        // The second call starts five seconds anew. The third, after three seconds, asks for 30
        // but must not prolong the wait: the sign is gone at 3 + 2.1 = 5.1 seconds.
        _tips.ShowLoadingTip(5);
        _tips.HideLoadingTip();
        _tips.ShowLoadingTip(5);
        Wait(3);
        _tips.ShowLoadingTip(30);
        Assert.NotNull(Seen("Empty_WaitLoading"));
        Wait(2.1);
        Assert.Null(Seen("Empty_WaitLoading"));
        Assert.Equal("连接超时", WordsOf("Empty_FlyTipMsg"));
        // The timeout is told as message 24012 in the red packet room, but not in the hall.
        Assert.Equal(expected, string.Join(' ', _heard));
    }

    [Fact]
    public void ANewFloatingTipTakesThePlaceOfTheOld()
    {
        Bundles.Get("common_prefab");
        _tips.ShowFlyTips("one");
        // The second tip comes while the first is still up. It must last its own full time,
        // between 2.5 and 2.7 seconds, and not be hidden when the first one's time runs out.
        Wait(1.5);
        _tips.ShowFlyTips("two");
        Wait(2.5);
        Assert.Equal("two", WordsOf("Empty_FlyTipMsg"));
        Wait(0.2);
        Assert.Null(Seen("Empty_FlyTipMsg"));
    }

    [Fact]
    public void AFloatingTipLeavesAnAwardVisible()
    {
        Bundles.Get("common_prefab");
        _tips.ShowFlyTips("one");
        Wait(0.5);
        Assert.Equal(0, Seen("Empty_FlyTipMsg")!.AnchoredPosition.Y);
        // An object of this name in the scene is enough to move the next tip up from height 0.
        _ = new SceneObject("Empty_AwardTip");
        _tips.ShowFlyTips("two");
        Wait(0.5);
        Assert.InRange(Seen("Empty_FlyTipMsg")!.AnchoredPosition.Y, 230, 290);
    }

    private sealed class Browser : Host
    {
        public string Page { get; private set; } = "";

        public bool IsMissing { get; set; }

        /// <summary>
        /// Keeps the address instead of opening it, or fails with the exception that Windows calls
        /// raise when a program can't be started.
        /// </summary>
        protected override void Browse(string address) => Page = IsMissing ? throw new System.ComponentModel.Win32Exception() : address;
    }

    [Theory]
    [InlineData("http://page.test/notice", "http://page.test/notice?game_id=7&os=android&sign=")]
    [InlineData("http://page.test/notice?id=3", "http://page.test/notice?id=3&game_id=7&os=android&sign=")]
    public void AWebPageHearsWhoThePlayerIs(string page, string expected)
    {
        Bundles.Get("common_prefab");
        var browser = new Browser();
        Host.Current = browser;
        HallDataMgr.Instance.m_accountData.m_dwGameID = 7;
        // This page is replaced by the next call before the button is clicked, so it must not be
        // the one that opens.
        _tips.ShowWeb("http://page.test/before");
        _tips.ShowWeb(page, "a=b");
        Scene.Frame(0.02);
        Click("Button_WebOpen");
        Assert.Equal($"{expected}{HallDataMgr.Instance.m_accountData.WebSign}&channel={AppConst.Channel}&a=b", browser.Page);

        browser.IsMissing = true;
        Click("Button_WebOpen");
        Assert.Contains("无法打开浏览器", WordsOf("Text_ErrorTip1"));
    }

    [Fact]
    public void TheLatestNewsRollsFirstAndTheBarGoesWhenThereIsNoMore()
    {
        Bundles.Get("common_prefab");
        // "a" starts at once while the others wait. The newest waiting text goes next, hence the
        // order a, c, b.
        foreach (var text in new[] { "a", "b", "c" }) _tips.ShowRollMsg(text);
        Assert.Equal("a", WordsOf("Image_MsgMask"));
        Wait(4.8);
        Assert.Equal("c", WordsOf("Image_MsgMask"));
        Wait(4.8);
        Assert.Equal("b", WordsOf("Image_MsgMask"));
        Wait(4.8);
        Assert.Null(Seen("Empty_Broadcast"));

        // A bar that is removed while its text scrolls doesn't block the next one.
        _tips.ShowRollMsg("d");
        _tips.GameBroadcastInit(false);
        _tips.ShowRollMsg("e");
        Assert.Equal("e", WordsOf("Image_MsgMask"));
    }

    [Fact]
    public void TheBarStandsWhereTheViewWantsItAndGoesWithIt()
    {
        Bundles.Get("common_prefab");
        var view = new SceneObject("view", Scene.Find("GameManager"));
        // The bar looks for a place of this name, becomes its child and takes its size. Line
        // breaks become spaces, as the bar has a single line.
        var place = new SceneObject("Empty_NewsPlace", view) { SizeDelta = new Vector2(300, 32) };
        for (var n = 0; n < 50; n++) _tips.ShowRollMsg($"{n}\n!");
        Assert.Equal((place, new Vector2(300, 32), "0 !"), (Seen("Empty_Broadcast")!.Parent, Seen("Empty_Broadcast")!.Size, WordsOf("Image_MsgMask")));

        // The bar is destroyed along with the view, so the next text needs a new one, which stands
        // below the tips again.
        view.Destroy();
        _tips.ShowRollMsg("next");
        Assert.Equal((_tips.Object, "next"), (Seen("Empty_Broadcast")!.Parent, WordsOf("Image_MsgMask")));
        // Too many waiting news: the oldest are dropped.
        Wait(31 * 5);
        // At about 4.8 seconds a text, all 50 would take some 240 seconds. The bar is gone after
        // 155, so part of them were dropped.
        Assert.Null(Seen("Empty_Broadcast"));
    }

    [Fact]
    public void NewsAreRecordedAndToldToTheHallWhichRollsThemItself()
    {
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Hall;
        Listen(26012, 26013, 26139);
        for (var n = 0; n < 40; n++) _tips.ProductGlobalMsg(new CMD_CM_SYSTEM.tagMessageEcho { cbMessageType = 11, szNickName = $"{n}" });
        _heard.Clear();
        _tips.ProductGlobalMsg(new CMD_CM_SYSTEM.tagMessageEcho { cbMessageType = 9 });
        _tips.ProductGlobalMsg(new CMD_CM_SYSTEM.tagMessageEcho { cbMessageType = 6, szNickName = "x" });
        Assert.Equal(["26139", "26012", "26013"], _heard.Select(h => h[..5]));
        // Of the 40 news and the last one, 41 in all, the newest 31 are kept, so the record begins
        // with number 10. Kind 9 leaves no entry.
        Assert.Equal(31, _tips.MsgRecord.Count);
        Assert.Contains("“10”", _tips.MsgRecord[0]);
        Assert.Null(Seen("Empty_Broadcast"));
    }

    [Fact]
    public void AStripShowsItsTextsOneAfterTheOtherAndIsHiddenAfterTheLast()
    {
        Bundles.Get("common_prefab");
        var strip = new SceneObject("strip", _tips.Object) { SizeDelta = new Vector2(400, 36) }.AddComponent<BrocastItem>();
        strip.ShowOverNeedHide = true;
        foreach (var text in new[] { "a\nb", "c", "d" }) strip.StartRollMsg(text);
        Assert.Equal("a b", WordsOf("strip"));
        Wait(3.2);
        // "d" follows while "a b" is still scrolling out, so both are seen. It overtakes "c",
        // which has waited longer.
        Assert.Equal("a bd", WordsOf("strip"));
        Wait(20);
        Assert.False(strip.Object.Active);
        Assert.Empty(strip.Object.Children);

        // A new text shows the hidden strip again. Stopping clears it at once, and the text after
        // that doesn't have to wait.
        strip.StartRollMsg("e");
        Assert.True(strip.Object.Active);
        strip.StopRollMsg();
        Assert.Equal("", WordsOf("strip"));
        strip.StartRollMsg("f");
        Assert.Equal("f", WordsOf("strip"));
    }
}
