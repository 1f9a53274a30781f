using System.Text.RegularExpressions;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace ClientTests.Dialogs;

/// <summary>Buttons do what their labels say.</summary>
public sealed class LabelTests : IDisposable
{
    /// <summary>Buttons of the hall that lead to a room, a menu or the browser, or to a dialog with another name.</summary>
    private static readonly string[] Elsewhere =
    [
        "快速开始", "经典捕鱼", "3D捕鱼", "疯狂打地鼠", "龙虎斗", "大闹龙宫", "暴击捕鱼", "休闲娱乐", "特色渔场", "免费金币", "特惠", "红包说明", "充值寻宝", "装备", "富豪榜",
        "分享",
    ];

    private readonly SteppedGame _game = new();
    private readonly HallPages _hall;

    public LabelTests()
    {
        _hall = new(_game);
        _game.LogOn();
        _hall.Enrich();
        _game.Pass(1);
        _hall.Clear();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>A button that says "挖 5 次" or "投入5个" takes five items out of the server's bag.</summary>
    [Fact]
    public void ADrawCostsWhatItsButtonSays()
    {
        var (said, taken) = (new List<string>(), new List<string>());
        foreach (var (kind, activity) in HallPages.All.Where(static page => page.Activity != 0))
            foreach (var button in _hall.Open(kind, activity)!.GetHolon("Empty_Activity_Show")!.GetAllBelow<Button>().ToArray())
            {
                if (!button.IsAlive || Regex.Match(LabelOf(button), @"(\d+) ?[次个把刀]") is not { Success: true } count) continue;
                var before = _hall.Player.Bag.ToDictionary();
                button.Click();
                _game.Pass(8);
                HallMessages.CloseAward.Send();
                _game.Pass(1);
                said.Add($"{activity} {button.Name}: {count.Groups[1]}");
                var fewer = before.Select(item => item.Value - _hall.Player.Bag[item.Key]).Where(static count => count > 0);
                taken.Add($"{activity} {button.Name}: {string.Join(' ', fewer)}");
            }
        Assert.NotEmpty(said);
        Assert.Equal(said, taken);
    }

    [Fact]
    public void AnAmountIsFilledInAsItsButtonSays()
    {
        var bank = _hall.Open(HallPanelKind.Of(typeof(BankDialog)))!;
        foreach (var page in new[] { "Button_BankOut_0", "Button_BankIn_0" })
        {
            _hall.Player.Bank = 90_000_000;
            HallRequests.ReadPurse.Send();
            bank.Object.FindBelow(page)!.GetComponent<Button>()!.Click();
            _game.Pass(0.5);
            var buttons = bank.Object.GetAllBelow<Button>().Where(static button => HallPages.Numbers(LabelOf(button)).Any()).ToArray();
            Assert.NotEmpty(buttons);
            foreach (var button in buttons)
            {
                button.Click();
                var label = LabelOf(button);
                Assert.Contains($"{label}: {HallPages.Numbers(label).Single():0}", bank.Object.GetAllBelow<InputField>().Select(field => $"{label}: {field.Value}"));
            }
        }
    }

    [Fact]
    public void TheHallOpensWhatItsButtonsName()
    {
        var hall = Scene.Find("Hall_Broadcast")!.Parent!;
        var (faults, tried) = (new List<string>(), new HashSet<string>());
        foreach (var menu in new[] { null, "Button_HallFreeCoin", "Button_HallOffers", "Button_HallMore" })
        {
            Open(menu);
            faults.AddRange(Places.FaultsOf(hall));
            foreach (var button in hall.GetAllBelow<Button>().Where(static button => button.Name is not ("Button_PCenter" or "Hall_Broadcast")).ToArray())
            {
                var label = LabelOf(button);
                if (!button.Object.ActiveInHierarchy || label.Length < 2 || Regex.IsMatch(label, @"^[\d.]+$") || Elsewhere.Contains(label) || !tried.Add(label)) continue;
                button.Click();
                _game.Pass(1);
                var words = Scene.Find("VariableDialog/Empty_Dialog")!.GetAllBelow<Text>().Take(3).Select(static text => text.Value).ToArray();
                if (!words.Any(word => word.Contains(label))) faults.Add($"{label} opens {string.Join(", ", words)}");
                _hall.Clear();
                if (menu != null && !button.Object.ActiveInHierarchy) Open(menu);
            }
        }
        Assert.True(faults.Count == 0, $"{string.Join("\n", faults)}");

        void Open(string? menu)
        {
            if (menu != null) hall.FindBelow(menu)!.GetComponent<Button>()!.Click();
            _game.Pass(1);
        }
    }

    private static string LabelOf(Button button) => button.Object.GetBelow<Text>()?.Value ?? "";
}
