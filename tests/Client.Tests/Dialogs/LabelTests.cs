/*
 * Presses the hall's buttons and compares what happens with what their labels promise. xUnit
 * builds the class anew for each test, so each one starts with its own game, logged on and
 * enriched by the constructor. The tests of draws and prices gather two parallel lists, what was
 * said and what was done, and compare them at the end, so that one failure shows the deviating
 * buttons together. PriceOn and LabelOf turn a button into the number or words that the tests rely
 * on.
 */
using System.Text.RegularExpressions;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using Protocol;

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

    /// <summary>
    /// The order matters: pages need a logged-on player, Enrich works on that player, and the
    /// passing time lets its effects arrive before Clear leaves the hall without dialogs for the
    /// test.
    /// </summary>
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
        // Both lists get one line per button with the same beginning, so they are equal only if
        // each number matches, and a difference names its activity and button.
        var (said, taken) = (new List<string>(), new List<string>());
        foreach (var (kind, activity) in HallPages.All.Where(static page => page.Activity != 0))
            foreach (var button in _hall.Open(kind, activity)!.GetHolon("Empty_Activity_Show")!.GetAllBelow<Button>().ToArray())
            {
                // The buttons were gathered before the first click, and a draw may have rebuilt
                // the page, hence the check that each is still alive. Of "挖 5 次" the group holds
                // 5; a label without a number before one of the four counting words is skipped.
                if (!button.IsAlive || Regex.Match(LabelOf(button), @"(\d+) ?[次个把刀]") is not { Success: true } count) continue;
                // A copy, as the comparison after the click needs the old counts.
                var before = _hall.Player.Bag.ToDictionary();
                button.Click();
                _game.Pass(8);
                HallMessages.CloseAward.Send();
                _game.Pass(1);
                said.Add($"{activity} {button.Name}: {count.Groups[1]}");
                // Only items that became fewer count, so prizes of other kinds drop out: 20 before
                // and 15 after give "5". Two kinds of items taken would give two numbers and thus
                // fail the comparison.
                var fewer = before.Select(item => item.Value - _hall.Player.Bag[item.Key]).Where(static count => count > 0);
                taken.Add($"{activity} {button.Name}: {string.Join(' ', fewer)}");
            }
        // Two empty lists would be equal, so without this the test would pass even if no button
        // had matched.
        Assert.NotEmpty(said);
        Assert.Equal(said, taken);
    }

    /// <summary>The coin, diamond or red packet on a button stands before the price.</summary>
    [Fact]
    public void APriceIsPaidInTheCurrencyOfItsPicture()
    {
        var (said, paid) = (new List<string>(), new List<string>());
        foreach (var template in new[] { "Empty_NewPointConversion", "Empty_NewExchangeShop", "Empty_LuckyTurning", "Empty_Redpacket" })
        {
            var kind = Array.Find(HallPanelKind.All, kind => kind.Template == template)!;
            // The page is opened anew for each round, and i picks the next visible button with a
            // price above zero. The loop ends when there is no button at that position; a skipped
            // button still moves i on.
            for (var i = 0; _hall.Open(kind)!.Object.GetAllBelow<Button>().Where(static button => button.Object.ActiveInHierarchy && PriceOn(button.Object).Price > 0)
                .ElementAtOrDefault(i)?.Object is { } button; i++)
            {
                // Price and wealth must be read before the click, which may change both the label
                // and the purse.
                var ((currency, price), before) = (PriceOn(button), _hall.Wealth);
                button.GetComponent<Button>()!.Click();
                _game.Pass(1);
                // Some purchases may ask first; where no such button is found, this does nothing.
                Scene.Find("Button_ok")?.GetComponent<Button>()!.Click();
                _game.Pass(3);
                // A prize can be in the currency that was paid. It is read while the award is
                // still open, and added back below: 1000 before, a price of 500 and a prize of 200
                // leave 700, and 1000 + 200 - 700 is 500 again.
                var won = HallPages.Prizes(Scene.Find("Empty_AwardTip") ?? Scene.Find("Empty_Receive")).GetValueOrDefault(currency);
                HallMessages.CloseAward.Send();
                // Some things are only sold to players of a higher level, or after they have given an address.
                if (_hall.Wealth.All(goods => goods.Value == before[goods.Key])) continue;
                said.Add($"{template} {button.Name} {i}: {price:0.##} of {currency}");
                paid.Add($"{template} {button.Name} {i}: {before[currency] + won - _hall.Wealth[currency]:0.##} of {currency}");
            }
        }
        Assert.NotEmpty(said);
        Assert.Equal(said, paid);
    }

    /// <summary>
    /// One step to the right has to change the page, and one to the left has to bring back exactly
    /// what was shown at first.
    /// </summary>
    [Fact]
    public void ArrowsLeadOnAndBack()
    {
        foreach (var (template, arrow) in new[] { ("Empty_VipFunction", "Button_Display_"), ("Empty_LimitedGift", "LGift_") })
        {
            var page = _hall.Open(Array.Find(HallPanelKind.All, kind => kind.Template == template)!)!.Object;
            // C# evaluates the tuple from left to right, so this looks first, then presses right,
            // then left.
            var (first, next, again) = (Look(), Press("Right"), Press("Left"));
            Assert.NotEqual(first, next);
            Assert.Equal(first, again);

            string Press(string side)
            {
                page.FindBelow(arrow + side)!.GetComponent<Button>()!.Click();
                _game.Pass(1);
                return Look();
            }

            // The arrows are left out, so that a change of theirs alone neither passes for a new
            // page nor spoils the return to the first.
            string Look() => string.Join("\n", HallPages.Shown(page, pictures: true)
                .Where(part => !part.Key.Contains(arrow + "Left") && !part.Key.Contains(arrow + "Right")));
        }
    }

    /// <summary>
    /// Presses each button with a number on the bank's two pages and looks for that number in an
    /// input field.
    /// </summary>
    [Fact]
    public void AnAmountIsFilledInAsItsButtonSays()
    {
        var bank = _hall.Open(HallPanelKind.Of(typeof(BankDialog)))!;
        foreach (var page in new[] { "Button_BankOut_0", "Button_BankIn_0" })
        {
            // The balance is set on the server's player and then requested by the client, once for
            // each page, so that the amounts are covered.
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
                // Single demands exactly one number in the label. A label with 50000 needs a field
                // that holds "50000"; the label stands on both sides only to name the button in a
                // failure.
                Assert.Contains($"{label}: {HallPages.Numbers(label).Single():0}", bank.Object.GetAllBelow<InputField>().Select(field => $"{label}: {field.Value}"));
            }
        }
    }

    /// <summary>
    /// Goes through the hall without a menu and then through three menus, and expects the label of
    /// each button among the first texts of the dialog it opens.
    /// </summary>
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
                // A label is noted as tried only after the other conditions have let it through,
                // so a button that is hidden now can still be pressed once its menu is open.
                // Labels of one character or of digits alone name no dialog.
                if (!button.Object.ActiveInHierarchy || label.Length < 2 || Regex.IsMatch(label, @"^[\d.]+$") || Elsewhere.Contains(label) || !tried.Add(label)) continue;
                button.Click();
                _game.Pass(1);
                var words = Scene.Find("VariableDialog/Empty_Dialog")!.GetAllBelow<Text>().Take(3).Select(static text => text.Value).ToArray();
                if (!words.Any(word => word.Contains(label))) faults.Add($"{label} opens {string.Join(", ", words)}");
                _hall.Clear();
                // Opening and clearing a dialog may have closed the menu, and its remaining
                // buttons would then be skipped as hidden.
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

    /// <summary>The goods and the number behind the last picture of money on a button.</summary>
    private static (int Goods, decimal Price) PriceOn(SceneObject button)
    {
        var parts = button.GetAllBelow<Graphic>().Where(static part => part.Object.ActiveInHierarchy).ToList();
        // The last picture counts, as a button may show its goods first and the price after them.
        // With a coin followed by "5000" the result is gold and 5000.
        var money = parts.FindLastIndex(static part => part is Image { Sprite.Name: "coin" or "diamond" or "redpacket" });
        // Without a picture of money or a text after it, the price is 0, which the caller filters
        // out.
        if (money < 0 || parts.Skip(money).OfType<Text>().FirstOrDefault() is not { } text) return default;
        var goods = ((Image)parts[money]).Sprite!.Name switch { "coin" => Goods.Gold.ID, "diamond" => Goods.Diamond.ID, _ => Goods.RedPacket.ID };
        return (goods, HallPages.Numbers(text.Value).FirstOrDefault());
    }

    /// <summary>
    /// A button without a text gives an empty string, so callers can match labels without a check
    /// for null.
    /// </summary>
    private static string LabelOf(Button button) => button.Object.GetBelow<Text>()?.Value ?? "";
}
