/*
 * Drives the hall's dialogs through their buttons in a stepped game and compares what the pages
 * say with what the player then loses and gains. xUnit builds the class anew for each test, so the
 * constructor gives every test its own game with a logged-on, enriched player. A test opens a
 * page, makes its choice, reads the name or price shown and hands the last press to SpentBy, which
 * works out the cost from the wealth before and after. Rounds of a loop share one game, so what
 * earlier rounds spent or won still counts in later ones.
 */
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using Server;

namespace ClientTests.Dialogs;

/// <summary>The server takes and sends just what the player has chosen and filled in before the last press.</summary>
public sealed class ChoiceTests : IDisposable
{
    private readonly SteppedGame _game = new();
    private readonly HallPages _hall;

    public ChoiceTests()
    {
        _hall = new(_game);
        _game.LogOn();
        _hall.Enrich();
        // The gift test types "secret1" as its password, so the hash here must be built from the
        // same word, md5 first.
        _hall.Player.BankPasswordHash = Secret.Hash(Util.md5("secret1"));
        HallDataMgr.Instance.m_loginSetting.m_cbInsureEnable = 1;
        // Asks for the purse only after the player has been set up directly, and gives the answer
        // a second to arrive before a test reads a page.
        HallRequests.ReadPurse.Send();
        _game.Pass(1);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AGiftIsWhatItsQuestionNames()
    {
        // Item, number and receiver all change from round to round (2, 3, then 4 pieces, each to
        // another neighbour), so a choice left over from the round before would be noticed.
        foreach (var (i, item) in new[] { 1, 3, 5 }.Index())
        {
            var (count, receiver) = (i + 2, _game.Server.Accounts.Find(Neighbour.All[i].ID)!);
            OpenItem(item);
            var name = Look.Read("PCenter_PS_Title");
            Press("PCenter_PS_Give");
            foreach (var (field, text) in new[] { ("PCenter_PG_input1", $"{count}"), ("PCenter_PG_input2", $"{receiver.GameID}"), ("PCenter_PG_input3", "secret1") })
                Look.Find(field)!.GetComponent<InputField>()!.Value = text;
            Press("PCenter_PG_Give");
            // The receiver's name may stand in several texts; the last one found is taken as the
            // question.
            var question = Scene.RootObjects.SelectMany(static root => root.GetAllBelow<Text>()).Last(text => text.Value.Contains(receiver.NickName)).Value;
            Assert.Contains($"{name}x{count}\n", question);
            Assert.Contains($"{receiver.GameID}\n", question);
            // Assert.Single also proves that nothing but the gift is taken. The goods' number
            // comes from this loss and is then compared with the picture and with the newest
            // letter of the receiver.
            var (goods, spent) = Assert.Single(SpentBy(() => Press("Button_ok")));
            Assert.Equal($"property{goods}", Look.Find("PCenter_PG_Property")!.GetComponent<Image>()!.Sprite!.Name);
            Assert.Equal((count, goods, count), (spent, receiver.Letters[^1].Gifts.Single().Goods, receiver.Letters[^1].Gifts.Single().Count));
        }
    }

    [Fact]
    public void AnItemCostsWhatItsPageSays()
    {
        var (said, paid) = (new List<string>(), new List<string>());
        // Ends at the first place without an item.
        for (var place = 1; OpenItem(place); place++)
        {
            if (Look.Find("PCenter_PS_Shop") is not { ActiveInHierarchy: true }) continue;
            Press("PCenter_PS_Shop");
            var (name, each) = (Look.Read("PCenter_PS_Title"), Number("PCenter_PS_Price"));
            // Both lists use the same wording, so they can be compared as text. If a page offers
            // 10 for 50 at 5 each, the purchase must give 10 for 50 diamonds, and 50 / 10 gives
            // the 5.
            said.Add($"{name}: {Number("PCenter_PP_Number")} for {Number("PCenter_PP_Price")}, {each} each");
            var before = _hall.Wealth;
            var diamonds = SpentBy(() => Press("PCenter_PP_GoPay"))[Goods.Diamond.ID];
            var (goods, count) = Assert.Single(_hall.GainsSince(before));
            Assert.Equal($"property{goods}", Look.Find("PCenter_PP_Property")!.GetComponent<Image>()!.Sprite!.Name);
            paid.Add($"{name}: {count} for {diamonds}, {diamonds / count} each");
        }
        // Without this, two empty lists would pass if no item had a shop button.
        Assert.NotEmpty(said);
        Assert.Equal(said, paid);

        static decimal Number(string text) => HallPages.Numbers(Look.Read(text)).Single();
    }

    /// <summary>Feeds another fish with each food. The server then knows the player's share in each fish.</summary>
    [Fact]
    public void EachFishGetsTheFoodThatIsChosenForIt()
    {
        var kind = Array.Find(HallPanelKind.All, static kind => kind.Template == "Empty_WaterFish")!;
        for (var food = 1; food <= 5; food++)
        {
            var cards = _hall.Open(kind)!.Object.GetAllBelow<Button>().Where(static button => button is { Name: "Image_Fish_Btn_bg", Object.ActiveInHierarchy: true }).ToArray();
            Press($"pro{food}");
            // Two clicks choose two portions: 2 pieces of a food, or 2,000,000 where the food is
            // gold.
            for (var twice = 0; twice < 2; twice++) cards[food].Click();
            var (goods, count) = Assert.Single(SpentBy(() => Press("Button_WaterPlay")));
            Assert.Contains(Look.Find($"pro{food}")!.GetAllBelow<Image>(), picture => picture.Sprite?.Name == $"property{goods}");
            Assert.Equal(goods == Goods.Gold.ID ? 2_000_000 : 2, count);
            // Opens the dialog anew, so that the shares don't come from the page on which the food
            // was chosen.
            var shares = _hall.Open(kind)!.Object.GetAllBelow<Text>().Where(static text => text is { Name: "Text_WY_Count", Object.ActiveInHierarchy: true })
                .Select(static text => HallPages.Numbers(text.Value).Single() > 0);
            // Shares add up over the rounds, and fish 0 is never fed. After food 2, only fish 1
            // and 2 of the six have one.
            Assert.Equal(Enumerable.Range(0, 6).Select(fish => fish > 0 && fish <= food), shares);
        }
    }

    [Fact]
    public void TheChosenHammerIsPaid()
    {
        for (var hammer = 1; hammer <= 3; hammer++)
        {
            _hall.Open(HallPanelKind.Of(typeof(NewActivityDialog)), Activities.Zodiac);
            _game.Pass(3);
            Press("selectcur");
            var price = HallPages.Numbers(Look.Read($"Price{hammer}_n")).Single();
            Look.Find("selectcan")!.Find($"pro{hammer}")!.GetComponent<Button>()!.Click();
            Assert.Equal($"{price}", Look.Read(Look.Find("selectcur"), "price"));
            var animal = Look.Find("Empty_Activity_Show")!.GetAllBelow<Button>().First(static button => button is { Name: "Button", Interactable: true, Object.LocalPosition.Y: > 0 });
            // Comparing the whole result with one entry makes the test fail if anything besides
            // the silver is taken.
            Assert.Equal([new(Goods.Silver.ID, price)], SpentBy(animal.Click));
        }
    }

    [Fact]
    public void TheChosenMarblesArePaid()
    {
        foreach (var count in new[] { 1, 2, 5 })
        {
            _hall.Open(HallPanelKind.Of(typeof(NewActivityDialog)), Activities.Marbles);
            var choice = Look.Find("Empty_Activity_Show")!.GetAllBelow<Image>().First(picture => picture.Sprite?.Name == $"b{count}").Object.Parent!;
            // Button_Atack is active only in the marked choice, so a choice that already shows it
            // needs no click.
            if (choice.Find("Button_Atack") is not { Active: true }) choice.GetComponent<Button>()!.Click();
            Assert.Equal([new(Goods.Marble.ID, count)], SpentBy(choice.Find("Button_Atack")!.GetComponent<Button>()!.Click));
        }
    }

    [Fact]
    public void TheNumberChosenWithPlusIsExchanged()
    {
        var shop = _hall.Open(Array.Find(HallPanelKind.All, static kind => kind.Template == "Empty_NewExchangeShop")!)!.Object;
        Press("NewExchange_Tab3");
        shop.GetAllBelow<Button>().Where(static button => button is { Name: "Price_n", Object.ActiveInHierarchy: true }).ElementAt(1).Click();
        // The number starts at 1, so three presses on plus and one on minus leave 1 + 3 - 1 = 3.
        _game.Play("click ExchangeToggle_Deal", "click Button_RTTip_Sure2", "pause 0.5", "click Empty_RTT_Add", "click Empty_RTT_Add", "click Empty_RTT_Add", "click Empty_RTT_Jian");
        var (number, price, before) = (HallPages.Numbers(Look.Read("Empty_RTT_Number2")).Single(), HallPages.Numbers(Look.Read("Empty_RTT_Price2")).Single(), _hall.Wealth);
        Assert.Equal([new(Goods.RedPacket.ID, price)], SpentBy(() => Press("Empty_RTT_Sure2")));
        // One comparison checks two things: the page shows 3, and the player gains just as many of
        // a single kind of goods.
        Assert.Equal((3, number), (number, Assert.Single(_hall.GainsSince(before)).Value));
    }

    [Fact]
    public void TheChancesChosenWithPlusBelongToTheirPrize()
    {
        var kind = Array.Find(HallPanelKind.All, static kind => kind.Template == "Empty_LuckTreasure")!;
        var prize = _hall.Open(kind)!.Object.FindBelow("BetItem1")!;
        // Starts at 0: three more and one fewer make 2 chances, which cost one torpedo each.
        foreach (var step in new[] { "Add", "Add", "Add", "Sup" }) prize.Find($"Button_Bet_{step}")!.GetComponent<Button>()!.Click();
        Assert.Equal("2", Look.Read(prize, "Text_BetValue"));
        Assert.Equal([new(Goods.NuclearTorpedo.ID, 2)], SpentBy(prize.Find("Button_Bet_Now")!.GetComponent<Button>()!.Click));
        var page = _hall.Open(kind)!.Object;
        // Only the middle prize may have the chances; its neighbours show that they weren't booked
        // under another place.
        Assert.Equal([0, 2, 0], Enumerable.Range(0, 3).Select(i => HallPages.Numbers(Look.Read(page.FindBelow($"BetItem{i}"), "Text_Cycle_MeBetTimes")).Single()));
    }

    /// <summary>What the server takes from the player for a deed, by goods.</summary>
    private Dictionary<int, decimal> SpentBy(Action deed)
    {
        // Taken before the deed, as the result is the difference. If silver falls from 10 to 8
        // while gold rises, only silver with 2 is returned; gains are left to GainsSince.
        var before = _hall.Wealth;
        deed();
        // The server's answer needs game time; without this step the wealth could be compared too
        // early.
        _game.Pass(1);
        return before.Where(goods => goods.Value > _hall.Wealth[goods.Key]).ToDictionary(static goods => goods.Key, goods => goods.Value - _hall.Wealth[goods.Key]);
    }

    /// <summary>Opens an item of the player's bag, by its place. Returns false after the last.</summary>
    private bool OpenItem(int place)
    {
        // Opens the bag afresh on each call, so a place refers to the bag as it is now, after
        // earlier purchases or gifts. Places count from 1.
        var open = _hall.Open(Array.Find(HallPanelKind.All, static kind => kind.Template == "Empty_NewPCenter")!)!;
        if (open.Object.FindBelow($"PCenter_Item{place}") is not { } item) return false;
        item.GetComponent<Button>()!.Click();
        _game.Pass(0.5);
        return true;
    }

    private void Press(string button)
    {
        Look.Find(button)!.GetComponent<Button>()!.Click();
        // Lets the press take effect before the next step looks for what it opens or changes.
        _game.Pass(0.7);
    }
}
