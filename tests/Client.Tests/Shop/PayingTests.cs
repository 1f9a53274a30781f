/*
 * Buys the hall's offers through its real dialogs, against a server inside the test that obeys
 * text commands. Open shows a page, Sells finds each price on it, and Pay carries out one
 * purchase: click, check the price, choose a way to pay, let the server settle the order with
 * "pay", and compare the announced prizes with what the player gained. The other tests cover what
 * comes in between, such as lapsed equipment, a closed shop or a lost connection. The game runs
 * only when a test calls Play or Pass, so the order of these calls decides what client and server
 * know at each moment.
 */
using Client.Framework;
using Client.Hall;
using ClientTests.Dialogs;
using Engine;
using Protocol;
using static ClientTests.Asking.AskingHall;

namespace ClientTests.Shop;

/// <summary>
/// Pays every price in the hall at the practice cashier. Each is charged once, as its label says, and the client's purse is the same as the
/// server's.
/// </summary>
public sealed class PayingTests : IDisposable
{
    private readonly SteppedGame _game = new();
    private readonly HallPages _hall;

    public PayingTests()
    {
        _hall = new(_game);
        // The player must be logged on before a test can open the hall's dialogs or read the
        // purse.
        _game.LogOn();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AllThatIsForSaleCanBeHad()
    {
        Open(HallButtonClick.FirstPay);
        // The second press of a double press must not answer the question, and a player who closes the question buys nothing.
        _game.Play("click Button_SC_Buy 2", "pause 0.4", "click Button_PaymentChoose_Exit", "gone Empty_PaymentChoose");
        // The reply to "pay" begins with the number of orders settled, so "0 " proves that closing
        // the question left no order behind.
        Assert.StartsWith("0 ", _game.Server.Execute("pay"));
        Pay(Scene.Find("Button_SC_Buy")!.GetComponent<Button>()!);
        _game.Play("gone Empty_SC");
        // The dialog is gone after the purchase, so the gift is asked for directly. The expected
        // tip says that it is only for the first payment.
        Payment.Show(6, 7, Sale.Coins);
        _game.Play("wait Empty_PaymentChoose", "pause 0.6", "click Button_PaymentChoose_PayAli", "expect Text_ErrorTip1 首充礼包仅限首次充值购买",
            "click Button_ErrorTip1");

        _game.Server.Execute($"vip {Me.m_pNickName} 14");
        // The number is how many different prices the page must offer; "once" means that none may
        // be left afterwards.
        Sells(HallButtonClick.DailyBuy, 6);
        Sells(HallButtonClick.LimitedGit, 3, once: true);
        Sells(HallButtonClick.GitBag, 1, once: true);
        Sells(HallButtonClick.MonthCard, 3, once: true);
        Sells(HallButtonClick.CannonUpgrade, 3);
        // The two boxes below are paid with a single button each, so they don't go through Sells.
        // The tank is filled before they are opened.
        _game.Server.Execute($"tank {Me.m_pNickName} 100000");
        foreach (var (box, button) in new[] { (HallButtonClick.Kickback, "Button_Break"), (HallButtonClick.Fudai, "STank_GoPay") })
        {
            var dialog = Open(box);
            Pay(Scene.Find(button)!.GetComponent<Button>()!);
            // Open takes the last panel it finds, so a finished dialog is removed before the next
            // one is opened.
            dialog.Object.DestroyNow();
        }
        Sells(HallButtonClick.Vip, 14, once: true, turn: dialog => ((NewVipFunctionDialog)dialog).OnSelectLeftType(1));
        // Pages 4, 6 and 7 are missing here because tests of their own look at them.
        foreach (var (page, prices, once) in new[] { (1, 6, false), (2, 6, false), (3, 6, true), (5, 6, false), (9, 3, false), (10, 3, false) })
            Sells(HallButtonClick.Shop, prices, once, dialog => ((NewShopDialog)dialog).SwitchTabPage((byte)page));
    }

    /// <summary>Owned equipment is offered again only to a player who wants to extend its time.</summary>
    [Fact]
    public void EquipmentIsOwnedForAsLongAsItWasPaidFor()
    {
        var shop = (NewShopDialog)Open(HallButtonClick.Shop);
        Buy(6, "CannonItem_2", "Button_CannonBuy");
        // Once the cannon is owned its buy button is gone. Closing the detail and clicking the
        // item's label again brings the button back for an extension.
        Assert.Null(Scene.Find("Button_CannonBuy"));
        Assert.Equal(30, DaysOf("CannonItem_2"));
        _game.Play("click Button_CloseSecond", "pause 0.3");
        Buy(6, "CannonItem_2", "Button_CannonBuy");
        // The second 30 days are added to the time that is left, not counted from today.
        Assert.Equal(60, DaysOf("CannonItem_2"));

        Buy(7, "WingItem_2", "Button_WingBuy");
        Assert.Equal(1, DaysOf("WingItem_2"));
        // The wing was bought for one day, so it has lapsed after two. Opening the page again must
        // clear its bit 2 in the account and show the price in place of the remaining time.
        _game.Server.Execute("days 2");
        shop.SwitchTabPage(7);
        _game.Pass(0.5);
        Assert.Equal((0L, "6元购买"), (Me.i64WingData & 2, TimeOf("WingItem_2")));

        void Buy(int page, string item, string button)
        {
            shop.SwitchTabPage((byte)page);
            _game.Play("pause 0.5", $"click {item}/Text_CannonGet", "pause 0.4");
            Pay(Scene.Find(button)!.GetComponent<Button>()!);
            _game.Pass(0.5);
        }

        // The display rounds down, and some seconds of the first day are over.
        static int DaysOf(string item) => int.Parse(TimeOf(item).Split('天')[0]) + 1;

        // Cannons and wings both use a label of this name. It shows the time left for an owned
        // piece and the price for any other. DaysOf turns a text that starts with "29天" into 30.
        static string TimeOf(string item) => Scene.Find(item)!.Find("Text_CannonGet")!.GetBelow<Text>()!.Value;
    }

    [Fact]
    public void ThePieceThatIsLookedAtStaysWhenTheServerAnswersAgain()
    {
        var shop = (NewShopDialog)Open(HallButtonClick.Shop);
        shop.SwitchTabPage(6);
        _game.Play("pause 0.5", "click CannonItem_2048/Image_Cannon");
        // Asking for the page that is already open brings a new answer, which must not move the
        // preview back to another piece.
        shop.SwitchTabPage(6);
        _game.Play("pause 0.5", "expect Text_CannonPreview_Name 能源核爆");
    }

    [Fact]
    public void WhoTakesHisTimeToPayMayHaveClosedTheShop()
    {
        Open(HallButtonClick.Shop);
        _game.Play("click Empty_Shop_Item2/Image_Award_Bg", "pause 0.6", "click Button_PaymentChoose_PayAli", "gone Empty_PaymentChoose",
            "click Button_NewShop_Close", "gone Empty_NewShop");
        // Read after the order but before the server settles it, so the difference is exactly this
        // purchase.
        var gold = Me.m_UserScore;
        _game.Pass(20);
        _game.Server.Execute("pay");
        _game.Play("wait Empty_AwardTip");
        Assert.Equal(gold + 480_000, Me.m_UserScore);
    }

    [Fact]
    public void WhatIsDeliveredWhileTheLinesAreDownIsHisAllTheSame()
    {
        Open(HallButtonClick.Shop);
        _game.Play("click Empty_Shop_Item2/Image_Award_Bg", "pause 0.6", "click Button_PaymentChoose_PayAli", "gone Empty_PaymentChoose");
        var gold = Me.m_UserScore;
        // New connections are refused before the player is kicked, so the client can't be back
        // when the payment arrives.
        _game.Server.Execute("refuse");
        _game.Server.Execute($"kick {Me.m_dwUserID}");
        _game.Pass(1);
        _game.Server.Execute("pay");
        _game.Pass(1);
        // The order is settled on the server, but the client can't know yet. Only after "normal"
        // does it connect again and catch up.
        Assert.Equal(gold, Me.m_UserScore);
        _game.Server.Execute("normal");
        _game.Pass(6);
        Assert.Equal(gold + 480_000, Me.m_UserScore);
    }

    [Fact]
    public void TheGiftForTheFirstPaymentGoesWhenItIsPaid()
    {
        Client.Ui.Dialogs.Open<ShopDialog>();
        _game.Play("wait shop1_Content/Empty_Shop_Item0/Image_FirstPay");
        Pay(Scene.Find("shop1_Content")!.Find("Empty_Shop_Item0/Image_Award_Bg")!.GetComponent<Button>()!);
        // The item itself must still be on sale; only its mark for the first payment disappears.
        _game.Play("wait shop1_Content/Empty_Shop_Item0", "gone shop1_Content/Empty_Shop_Item0/Image_FirstPay");
    }

    [Fact]
    public void AnOfferShowsAllThatItBrings()
    {
        ((NewShopDialog)Open(HallButtonClick.Shop)).SwitchTabPage(4);
        // Two steps to the right lead to the offer for 198. Cells that aren't active are left out
        // of the count, since they show no prize.
        _game.Play("wait Offer_Shop", "click Button_Right", "pause 0.4", "click Button_Right", "expect Text_Buy_Price 198元", "expect Award_Torpedo_Name 核导弹");
        Assert.Equal(4, Scene.Find("Offer_Prizes")!.Find("Award")!.Children.Count(cell => cell.Active));
    }

    /// <summary>
    /// The pause lets the dialog appear. Last throws if there is no panel, so a button that opens
    /// nothing fails here.
    /// </summary>
    private HallPanel Open(HallButtonClick button)
    {
        HallMessages.Open.Send((int)button);
        _game.Pass(0.5);
        return Scene.FindByTag("VariableDialog")!.GetAllBelow<HallPanel>().Last();
    }

    /// <param name="once">Whether each offer can be bought only once.</param>
    private void Sells(HallButtonClick button, int prices, bool once = false, Action<HallPanel>? turn = null)
    {
        var dialog = Open(button);
        turn?.Invoke(dialog);
        _game.Pass(0.5);
        var paid = new HashSet<string>();
        // The prices are searched anew after each purchase because the dialog may have changed its
        // buttons or closed. An offer is known by its words, so one that can be bought again isn't
        // paid for twice, and two with the same words count as one.
        while (Prices().FirstOrDefault(one => !paid.Contains(WordsOf(one))) is { } price)
        {
            paid.Add(WordsOf(price));
            Pay(price);
        }
        // The button and the list of paid offers are in the comparison only so that a failure
        // tells which page and which prices it was.
        Assert.Equal((button, prices, ""), (button, paid.Count, paid.Count == prices ? "" : string.Join(" / ", paid)));
        if (once) Assert.Empty(Prices());

        var purse = Purse;
        // After this message the purse must be as before: what the client added up by itself
        // agrees with the answer it gets.
        MsgCenter.Send(new MsgBase(15118));
        _game.Pass(0.3);
        Assert.Equal(Purse, purse);
        if (dialog.IsAlive) dialog.Object.DestroyNow();

        IEnumerable<Button> Prices() => dialog.IsAlive ? dialog.Object.GetAllBelow<Button>().Where(IsPrice) : [];
    }

    private void Pay(Button price)
    {
        // Words and wealth are read before the click, since the purchase may change or remove the
        // button.
        var words = WordsOf(price);
        var before = _hall.Wealth;
        price.Click();
        _game.Play("wait Empty_PaymentChoose", "pause 0.6");
        // Single demands exactly one number in the question, and it must be one of those on the
        // label.
        Assert.Contains(HallPages.Numbers(Scene.Find("Text_PaymentChoose_Price")!.GetComponent<Text>()!.Value).Single(), HallPages.Numbers(words));
        _game.Play("click Button_PaymentChoose_PayAli", "gone Empty_PaymentChoose");
        // Two characters are compared so that exactly one order passes: a reply for ten would
        // begin with "10".
        Assert.Equal((price.Name, words, "1 "), (price.Name, words, _game.Server.Execute("pay")[..2]));
        _game.Play("wait Empty_AwardTip");
        // What the award window lists must equal what the purse and belongings really gained since
        // before the click.
        Assert.Equal(_hall.GainsSince(before), HallPages.Prizes(Scene.Find("Empty_AwardTip")));
        _game.Play("click Empty_AwardTip_Btn", "gone Empty_AwardTip");
    }

    /// <summary>
    /// Hidden and disabled buttons don't count, which is how an offer that is sold out drops off
    /// the list. Otherwise the sign 元 in a text marks a price; Empty_HC_Buy is accepted by its name
    /// alone.
    /// </summary>
    private static bool IsPrice(Button button) =>
        button.Object.ActiveInHierarchy && button.Interactable
            && (button.Name == "Empty_HC_Buy" || button.Object.GetAllBelow<Text>().Any(text => text.Value.Contains('元')));

    /// <summary>The texts of a price and of its goods.</summary>
    private static string WordsOf(Button price) => string.Join(' ', price.Object.Parent!.GetAllBelow<Text>().Select(text => text.Value));
}
