using System.Globalization;
using System.Text.RegularExpressions;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;

namespace ClientTests.Dialogs;

/// <summary>The button of each row buys, exchanges or takes what this row offers, at the price that it names.</summary>
public sealed class RowTests : IDisposable
{
    /// <summary>Each line names a dialog or a page of the activity centre, perhaps the button of one of its pages, and the buttons of the rows.</summary>
    private const string Lists = """
        Empty_NewShop: Image_Award_Bg
        Empty_NewShop NewShop_Tab2: Image_Award_Bg
        Empty_NewShop NewShop_Tab3: Image_Award_Bg
        Empty_NewShop NewShop_Tab5: Image_Award_Bg
        Empty_NewShop NewShop_Tab6: Text_CannonGet
        Empty_NewShop NewShop_Tab7: Text_CannonGet
        Empty_NewShop NewShop_Tab9: Image_Award_Bg
        Empty_Shop: Image_Award_Bg
        Empty_DailyBuy: Image_Award_Bg
        Empty_CannonShop: Text_CannonGet
        Empty_NewHallCannon: Empty_HC_Buy
        Empty_VipFunction Button_VipFunction_VipLevel: Button_VL_Get
        Empty_NewPointConversion: Price_n
        Empty_NewExchangeShop: Price_n
        Empty_NewExchangeShop NewExchange_Tab3: Price_n
        Empty_Redpacket: Button_RedPackage_Ex_Coin_
        Empty_RoseChange: Button_RC_Exchange_
        Empty_MidAutumn: Button_Exchange
        Empty_GloryVip GloryVip_Tab3: Button_GloryVip_Shop_Money_
        Recharges: Button_
        CannonGoals: btn_GetAward
        SuperGifts: Button_Buy
        """;

    /// <summary>Numbers of what isn't among the goods.</summary>
    private const int Paid = -1, FishPoints = -2, GloryPoints = -3;

    /// <summary>Buttons that follow in some dialogs, until the goods are paid.</summary>
    private static readonly string[] Next = ["Button_CannonBuy", "Button_WingBuy", "Empty_RTT_Sure2", "Button_PaymentChoose_PayAli", "Button_ok"];

    private readonly SteppedGame _game = new();
    private readonly HallPages _hall;

    public RowTests() => _hall = new(_game);

    public void Dispose() => _game.Dispose();

    private Dictionary<int, decimal> Possessions => new(_hall.Wealth)
    {
        [Paid] = _hall.Player.Paid, [FishPoints] = _hall.Player.FishPoints, [GloryPoints] = _hall.Player.Glory.Score,
    };

    /// <summary>Names of the player's cannons and wings.</summary>
    private string[] Equipment =>
    [
        .. Server.Equipment.CannonShop(_hall.Player).Where(cannon => (_hall.Player.Cannons & cannon.i64CannonData) != 0).Select(static cannon => cannon.szCannonName),
        .. Server.Equipment.WingShop(_hall.Player).Where(wing => (_hall.Player.Wings & wing.i64WingData) != 0).Select(static wing => wing.szWingName),
    ];

    [Fact]
    public void EachRowGivesWhatItOffersAtItsPrice()
    {
        _game.LogOn();
        // No row names what is added to each payment.
        _game.Server.Till.Gifts = static (_, _) => [];
        var faults = new List<string>();
        foreach (var line in Lists.Split('\n'))
        {
            _hall.Enrich();
            // Who has never paid gets more for the lowest price than its row says.
            _hall.Player.Bought[-1] = default;
            (_hall.Player.Glory.Score, _hall.Player.FishPoints, _hall.Player.RedPackets) = (5_678, 1_234_567, 4_321);
            HallRequests.ReadPurse.Send();
            _game.Pass(0.5);
            if (Open(line) is not [_, _, ..] rows) faults.Add($"{line} has fewer than two rows");
            else faults.AddRange(FaultsOf(rows, rows[1]).Select(fault => $"{line}, second row: {fault}"));
            // What was bought may have left the list.
            if (Open(line) is [_, _, ..] left) faults.AddRange(FaultsOf(left, left[^1]).Select(fault => $"{line}, last row: {fault}"));
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Opens a page. Returns the buttons of all rows that can be had now.</summary>
    private Button[] Open(string line)
    {
        var (place, name) = (line.Split(": ")[0].Split(' '), line.Split(": ")[1]);
        var activity = typeof(Activities).GetField(place[0])?.GetRawConstantValue() as int? ?? 0;
        var template = activity == 0 ? place[0] : "Empty_Activity";
        var open = _hall.Open(Array.Find(HallPanelKind.All, kind => kind.Template == template)!, activity)!;
        if (place.Length > 1)
        {
            open.Object.FindBelow(place[1])!.GetComponent<Button>()!.Click();
            _game.Pass(1);
        }
        return [.. open.Object.GetAllBelow<Button>().Where(button => button is { Interactable: true, Object.ActiveInHierarchy: true }
            && Regex.IsMatch(button.Name, $@"^{name}\d*$") && !Regex.IsMatch(WordsOn(button.Object), @"会员|永久|获取|天\d+时"))];
    }

    /// <summary>Presses the button of a row, and lists what is given, taken or shown otherwise than the row says.</summary>
    private IEnumerable<string> FaultsOf(Button[] rows, Button button)
    {
        var row = button.Object;
        while (row.Parent!.GetAllBelow<Button>().Count(rows.Contains) == 1) row = row.Parent;
        var (words, prices) = (WordsOn(row), HallPages.Numbers(WordsOn(button.Object)).ToList());
        var pictures = row.GetAllBelow<Image>().Select(static image => Regex.Match($"{image.Sprite?.Name}", @"^property(\d+)$")).Where(static match => match.Success)
            .Select(static match => int.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture)).ToArray();
        var (before, owned) = (Possessions, Equipment);
        var totals = Scene.RootObjects.SelectMany(static root => root.GetAllBelow<Text>()).Where(static text => text.Object.ActiveInHierarchy)
            .SelectMany(text => before.Where(one => one.Value > 1_000 && HallPages.Numbers(text.Value).Contains(one.Value)).Select(one => (Text: text, Shown: text.Value, Goods: one.Key)))
            .ToArray();

        button.Click();
        _game.Pass(0.7);
        prices.AddRange(HallPages.Numbers(Look.Read("Text_PaymentChoose_Price")));
        foreach (var next in Next)
        {
            if (Look.Find(next) is not { ActiveInHierarchy: true } more) continue;
            more.GetComponent<Button>()!.Click();
            _game.Pass(0.7);
        }
        _hall.Tell("pay");
        _game.Pass(1);
        HallMessages.CloseAward.Send();

        var changes = Possessions.Where(one => one.Value != before[one.Key]).ToDictionary(static one => one.Key, one => Math.Abs(one.Value - before[one.Key]));
        var what = $"\"{words}\" changes {string.Join(' ', changes)}";
        if (changes.Count == 0) yield return $"\"{words}\" does nothing";
        // Nobles get some more gold.
        foreach (var goods in pictures.Where(before.ContainsKey))
            if (!HallPages.Numbers(words).Any(amount => changes.GetValueOrDefault(goods) is var change && change >= amount && change <= amount * 1.1m))
                yield return $"{what}, and shows other goods {goods}";
        foreach (var price in prices.Where(price => !changes.ContainsValue(price))) yield return $"{what}, and not {price}";
        // Of cannons and wings that are gifts, only the picture is shown.
        foreach (var name in Equipment.Except(owned))
            if (!words.Contains(name) && pictures.All(before.ContainsKey)) yield return $"{what} and gives {name}";
        foreach (var (text, shown, goods) in totals)
            if (changes.ContainsKey(goods) && text is { IsAlive: true, Object.ActiveInHierarchy: true } && text.Value == shown) yield return $"{what}, but {text.Name} still shows {shown}";
    }

    /// <summary>All texts on a part of the page. An amount like 1万5 is written as 1.5万.</summary>
    private static string WordsOn(SceneObject part) => Regex.Replace(
        string.Join(' ', part.GetAllBelow<Text>().Where(static text => text.Object.ActiveInHierarchy).Select(static text => text.Value)), @"(?<![\d.])(\d+)万(\d+)", "$1.$2万");
}
