using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Tables;
using Client.Ui;
using ClientTests.Asking;
using Engine;
using Protocol;
using Server;
using Tour;

namespace ClientTests.Dialogs;

/// <summary>
/// Starts everything in the hall that takes time, and lets something else happen in its middle. Afterwards purse and bag are the
/// server's, and the dialog shows the same as one that is opened anew.
/// </summary>
public sealed class AtOnceTests : IClassFixture<HallVisit>, IDisposable
{
    /// <summary>Seconds between the press and the other thing. Most draws are in their middle then.</summary>
    private const double Middle = 0.8;

    /// <summary>Seconds after which everything has shown its result.</summary>
    private const double Show = 15;

    /// <summary>
    /// Forms, results of the last draw, the letter and the item that are being looked at, the button for all letters (which stays bright until
    /// there is no letter), tasks (which are sorted anew only when the dialog opens), and the time of a draw, which the console's "days" doesn't
    /// change.
    /// </summary>
    private static readonly string[] MayDiffer =
    [
        .. AskingDialogTests.Forms, "Panel_GuildCreat", "RiceResult", "CurrentBossAttack", "HPTXT", "Result_Number", "LZAward", "MN_Content_T",
        "PCenter_PropertyShow", "MN_GetAll", "Empty_Task_Item", "DrawTime",
    ];

    /// <summary>Draws that cost gold and can win gold.</summary>
    private static readonly string[] GoldForGold = [$"{HallButtonClick.LuckyTor}", nameof(LuckyTurningDialog), nameof(DragonPlayingDialog)];

    /// <summary>What players do, in addition to the deeds that <see cref="AskingDialogTests"/> knows.</summary>
    private static readonly Row[] Draws =
    [
        Activity(Activities.Mining, "Button_1"),
        Activity(Activities.Zodiac, static page => page.GetAllBelow<Button>().First(static button =>
            button.Interactable && button.Object.LocalPosition.Y > 0 && button.Object.Parent!.Name.StartsWith("Mask", StringComparison.Ordinal)).Click()) with { Deals = 6 },
        new($"{Centre} {Activities.Marbles}", static dialog => ((NewActivityDialog)dialog).DZGetAward(2)) { Page = Activities.Marbles },
        Activity(Activities.DragonEggs, "Button_2"),
        Activity(Activities.LightBoard, "Button_1"),
        Activity(Activities.Capsules, "ND_One"),
        Activity(Activities.WealthReels, "Turn_one"),
        Activity(Activities.FamilyDinner, "btn_op1"),
        Activity(Activities.LuckyNumber, "Turn_one"),
        Activity(Activities.Pearls, "Button_zhaohuan"),
        Activity(Activities.SeaBeasts, "Button_zhaohuan"),
        Activity(Activities.Blessings, "Button_1"),
        Activity(Activities.DragonHunt, "Kd_KillOne"),
        Activity(Activities.FortuneCards, static page => page.Find("FZ_GiftContent")!.Children.Select(static card => card.Find("mask")!).First(static mask => mask.Active)
            .GetComponent<Button>()!.Click()) with { Before = static hall => hall.Buy(Sale.Gift, 17, 100) },
        Activity(Activities.NobleWheel, "Empty_AVL_GetBtn"),
        Activity(Activities.DailyBox, "GetAward") with
        {
            Before = static hall =>
            {
                foreach (var activity in new[] { Activities.Mining, Activities.Zodiac, Activities.Marbles }) hall.Player.Today.Plays[activity] = 5;
            },
        },
        new("RicePudding five", static dialog => ((RicePuddingDialog)dialog).OnClickRice(5)),
        new("MidAutumn wish", static dialog => ((MidAutumnDialog)dialog).OnclickTreeSwitch()),
        new("WaterFish", static dialog =>
        {
            dialog.GetHolon("Empty_WaterFish_Root")!.Children[1].Find("Image_Fish_Btn_bg")!.GetComponent<Button>()!.Click();
            ((WaterFishDialog)dialog).OnClickPlay();
        }),
        new("DragonPlayingDialog box", static dialog => ((DragonPlayingDialog)dialog).BoxOnClick())
        {
            Before = static hall =>
            {
                hall.Tell("vip USER 1");
                hall.Player.PalaceAttacks[0] = 20;
            },
        },
        new("Task box", static dialog =>
        {
            HallDataMgr.Instance.m_accountData.wlively = 200;
            ((TaskDialog)dialog).OnClickBox(1);
        }) { Before = static hall => hall.Player.Diary.Note(Deed.Activity, 200) },
        new("Kickback", static dialog => ((KickbackDialog)dialog).OnClickOut()) { Before = static hall => hall.Player.Rebate = 100_000_000 },
        new("Mail all", static dialog => ((MailDialog)dialog).OnClickGetAll()) { Before = static hall => hall.Tell("letter USER") },
        new("Head", static dialog =>
        {
            dialog.Object.GetAllBelow<Text>().First(static text => text.Value == Define.GoodsName(Goods.Freeze.ID)).Object.Parent!.GetComponent<Button>()!.Click();
            ((Client.Login.PCenterDialog)dialog).OnClickGoPay();
        }),
        new("Vip draw", static dialog => ((NewVipFunctionDialog)dialog).LuckyGetReward()) { Before = static hall => hall.Tell("days 31") },
        new("GloryVip", static dialog => ((GloryVipDialog)dialog).SendGetRewardFunction(3, 1, 0))
        {
            Before = static hall => hall.Tell("glory USER 5000"), Choose = static dialog => ((GloryVipDialog)dialog).OnSelectGloryType(3),
        },
        new("GloryVip task", static dialog => dialog.Object.FindBelow("GloryTask_102")!.FindBelow("Button_GetGift")!.GetComponent<Button>()!.Click())
        {
            Before = static hall => hall.Player.Diary.Note(Deed.Fish, 100), Choose = static dialog => ((GloryVipDialog)dialog).OnSelectGloryType(2),
        },
    ];

    private static readonly Dictionary<string, Event> Others = new()
    {
        ["a payment"] = new(static test =>
        {
            test._hall.Buy(Sale.Pack, 41, 88);
            test._hall.Tell($"give USER 1 12345 {HallPages.Items(3)}");
        }),
        ["a lost line"] = new(static test =>
        {
            test._hall.Tell("refuse");
            test._hall.Tell("kick USER");
            test._game.Pass(5);
            test._hall.Tell("normal");
        }),
        ["a lost answer"] = new(static test => test._hall.Tell("normal")) { Fault = "half" },
        ["a page that loads again"] = new(static _ => AccountWatch.OutdatePages()),
        ["a late answer"] = new(static test => test._hall.Tell("normal")) { Fault = "late 3" },
        ["the end of a month"] = new(static test =>
        {
            var today = test._game.Server.Now.Date;
            test._hall.Tell($"days {(today.AddDays(1 - today.Day).AddMonths(1) - today).Days}");
            HallRequests.ReadPurse.Send();
        }),
        ["closed and opened"] = new(static test =>
        {
            if (test._open is { IsAlive: true } open) open.OnClickExit();
            test._game.Pass(0.4);
            test._open = test.Open();
        }),
    };

    private const string Centre = nameof(NewActivityDialog);

    /// <summary>What players do, in all dialogs. Every row is tried in the same game.</summary>
    private static readonly Row[] Rows = [.. AskingDialogTests.Rows.Select(static row => new Row(row.Name, row.Press) { Before = row.Before }), .. Draws];

    private readonly HallVisit _visit;
    private readonly List<string> _errors = [];
    private readonly List<string> _faults = [];
    private SteppedGame _game = null!;
    private HallPages _hall = null!;
    private Row _row = Rows[0];
    private HallPanel? _open;

    public AtOnceTests(HallVisit visit)
    {
        _visit = visit;
        Log.Written += Hear;
    }

    /// <summary>Number of requests without an answer.</summary>
    private static int OpenCount => HallSession.Instance.OpenCount + AppConst.chatModels!.OpenCount;

    private static SceneObject? ShownAward => Scene.Find("Empty_AwardTip") ?? Scene.Find("Empty_Receive");

    public static TheoryData<string> Names => [.. Rows.Select(static row => row.Name)];

    public void Dispose() => Log.Written -= Hear;

    [Theory]
    [MemberData(nameof(Names))]
    public void AllIsWellAfterwards(string name) => _visit.Play(game =>
    {
        (_game, _hall) = (game, new(game));
        _row = Array.Find(Rows, row => row.Name == name)!;
        _faults.AddRange(HallPages.FaultsOf(Others, Try));
        Assert.True(_faults.Count == 0, string.Join("\n", _faults));
    });

    [Theory]
    [MemberData(nameof(Names))]
    public void AnAwardNamesWhatThePurseGains(string name) => _visit.Play(game =>
    {
        (_game, _hall) = (game, new(game));
        _row = Array.Find(Rows, row => row.Name == name)!;
        Prepare();
        var dialog = Open()!;
        _game.Pass(_row.Deals);
        var before = _hall.Wealth;
        _row.Press(dialog);
        _game.Pass(Middle);
        AccountWatch.OutdatePages();
        SceneObject? award = null;
        for (var second = 0.0; second < Show && award == null; second += 0.5)
        {
            _game.Pass(0.5);
            award = ShownAward;
        }
        if (award == null)
        {
            // An award that a dialog has forgotten to show opens when it is closed.
            _hall.Clear();
            _game.Pass(0.5);
            Assert.Null(ShownAward);
        }
        var (gains, prizes) = (_hall.GainsSince(before), HallPages.Prizes(award));
        if (GoldForGold.Contains(name)) foreach (var goods in new[] { gains, prizes }) goods.Remove(Goods.Gold.ID);
        Assert.Equal(gains, prizes);
        Assert.Empty(Places.FaultsOf(Scene.Find("VariableDialog/Empty_Dialog")!));
    });

    /// <summary>Returns what the dialog shows otherwise than a new one, by its place.</summary>
    private Dictionary<string, string> Try(KeyValuePair<string, Event> other)
    {
        Prepare();
        _open = Open();
        Assert.NotNull(_open);
        _game.Pass(_row.Deals);
        _errors.Clear();
        _hall.Tell(other.Value.Fault);
        var (purse, open) = (Purses.There, OpenCount);
        _row.Press(_open);
        var asks = OpenCount > open;
        _game.Pass(Middle);
        Assert.True(asks || Purses.There != purse, "The press does nothing.");
        other.Value.Happen(this);
        _game.Pass(Show);
        if (Purses.Here != Purses.There) _faults.Add($"{other.Key}: the purse is {Purses.Here} instead of {Purses.There}");
        if (HallPages.IsLoading) _faults.Add($"{other.Key}: the screen is locked");
        _faults.AddRange(_errors.Select(error => $"{other.Key}: {error}"));
        return _open is { IsAlive: true }
            ? HallPages.FaultsOf(_open, Open).Where(static fault => !Array.Exists(MayDiffer, fault.Key.Contains)).ToDictionary()
            : [];
    }

    private HallPanel? Open()
    {
        var dialog = _hall.Open(AskingHall.KindOf(_row.Name), _row.Page);
        if (dialog == null || _row.Choose == null) return dialog;
        _row.Choose(dialog);
        _game.Pass(0.5);
        return dialog;
    }

    /// <summary>Begins a new day for what can be done once a day.</summary>
    private void Prepare()
    {
        _hall.Clear();
        _hall.Tell("normal");
        _hall.Tell("days 1");
        if (Presents.DayOf(_hall.Player) > Presents.FirstWeek)
        {
            var diary = _hall.Player.Diary;
            diary.Joined = diary.Day;
            for (var day = 1; day <= Presents.FirstWeek; day++) diary.Taken[(int)Server.Span.Ever].Remove(Presents.Gift(day));
        }
        _hall.Enrich();
        _row.Before(_hall);
        HallRequests.ReadPurse.Send();
        _game.Pass(1);
        HallMessages.CloseAward.Send();
    }

    private static Row Activity(int page, string button) => Activity(page, shown => shown.Find(button)!.GetComponent<Button>()!.Click());

    private static Row Activity(int page, Action<SceneObject> press) =>
        new($"{Centre} {page}", dialog => press(dialog.GetHolon("Empty_Activity_Show")!.Children.First())) { Page = page };

    private void Hear(LogKind kind, string text, string stack)
    {
        if (kind == LogKind.Error) _errors.Add(text.Split('\n')[0]);
    }

    /// <param name="Name">The button that opens the dialog or the dialog's class, and words that tell it from other rows.</param>
    private sealed record Row(string Name, Action<HallPanel> Press)
    {
        /// <summary>Number of the page on which the activity centre opens.</summary>
        public int Page { get; init; }

        /// <summary>Opens the page in which it is done.</summary>
        public Action<HallPanel>? Choose { get; init; }

        /// <summary>Seconds until the page has dealt its cards.</summary>
        public double Deals { get; init; }

        public Action<HallPages> Before { get; init; } = static _ => { };
    }

    /// <param name="Happen">Called a moment after the press.</param>
    private sealed record Event(Action<AtOnceTests> Happen)
    {
        /// <summary>What the server does wrong from the press on.</summary>
        public string Fault { get; init; } = "normal";
    }
}
