/*
 * Pages of the shop and the activities are played against a practice server, in a game whose time
 * moves only as the test steps it. The constructor logs a player on; a test then opens a page by
 * message, and Play runs script lines that click, wait and check. Pay buys directly at the
 * server's till, without the client's payment dialog, so the page learns of the purchase only from
 * the server. Time must pass after a purchase before the page is looked at.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using static ClientTests.Asking.AskingHall;

namespace ClientTests.Shop;

/// <summary>What pages of the shop and the activities show after a purchase, and how long they keep the player waiting.</summary>
public sealed class ShopPageTests : IDisposable
{
    private readonly SteppedGame _game = new();

    public ShopPageTests() => _game.LogOn();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void APageThatIsAwaitedCanBeLeft()
    {
        HallMessages.Open.Send((int)HallButtonClick.Shop);
        // The first tab is loaded before the server falls silent, so the second tab is left
        // waiting for its offers.
        _game.Play("wait Empty_Shop_Item0", "pause 0.5", "expect Empty_NewShop_CoinTip 贵族等级越高", "server silent", "click NewShop_Tab2", "pause 1");
        // The tip of the first tab must not stay on a tab that has nothing to show yet.
        Assert.Equal("", Scene.Find("Empty_NewShop_CoinTip")!.GetComponent<Text>()!.Value);
        _game.Play("click NewShop_Tab5", "pause 1", "expect Text_NewShopType 道具", "click Button_NewShop_Close", "gone Empty_NewShop 1");
    }

    /// <summary>After a purchase, the page still shows its offers while they are loaded again. A loading sign would cover the award.</summary>
    [Fact]
    public void OnlyAnEmptyPageShowsThatItLoads()
    {
        HallMessages.Open.Send((int)HallButtonClick.Shop);
        _game.Play("wait Empty_Shop_Item0", "pause 0.5", "server silent");
        // The offers are asked for again, but no answer comes. The filled page must stay free of
        // the sign, while the second tab, still empty, shows it.
        HallMessages.PurchaseCredited.Send();
        _game.Play("pause 1", "gone Empty_WaitLoading 1", "click NewShop_Tab2", "wait Empty_WaitLoading 1");
    }

    [Fact]
    public void ADayOnWhichAllDailyGiftsAreBoughtSaysSo()
    {
        // Index pairs each price with its position, so goods 21 to 26 are bought for 6 to 648.
        foreach (var (i, price) in new[] { 6, 30, 98, 198, 328, 648 }.Index()) Pay(Sale.Coins, 21 + i, price);
        // The awards of the purchases open dialogs that would lie over the shop.
        _game.Play("pause 1", "clear Empty_Dialog");
        HallMessages.Open.Send((int)HallButtonClick.Shop);
        // The notice belongs to the third tab alone and has to go when the player changes to
        // another.
        _game.Play("wait Empty_Shop_Item0", "pause 0.5", "click NewShop_Tab3", "expect Text_Shop_AllBought 明天再来", "click NewShop_Tab2", "wait Empty_Shop_Item0",
            "gone Text_Shop_AllBought 1");
    }

    [Theory]
    [InlineData(Activities.DoublePacks, "GoPay")]
    [InlineData(Activities.SuperGifts, "Button_Buy")]
    public void WhatWasBoughtForTodayIsNoLongerOffered(int activity, string button)
    {
        Open();
        Assert.Equal((true, false), Look());
        if (activity == Activities.SuperGifts) Pay(Sale.Pack, 101, 888);
        else
        {
            // Two packs are on offer. After the first the button must still work, and only the
            // second ends the sale.
            Pay(Sale.DoublePack, 1, 30);
            _game.Pass(1);
            Assert.Equal((true, false), Look());
            Pay(Sale.DoublePack, 2, 30);
        }
        _game.Pass(2);
        Assert.Equal((false, true), Look());

        void Open()
        {
            (Me.bOpenInActivity, Me.nCurOutActivityID) = (false, activity);
            HallMessages.Open.Send((int)HallButtonClick.Activity);
            _game.Pass(2);
        }

        (bool IsOffered, bool SaysWhy) Look()
        {
            // Both signs are read together: a button that can't be pressed must come with the
            // words that say why, and one that can must not.
            var buy = Scene.Find("Empty_Activity_Show")!.FindBelow(button)!;
            return (buy.GetComponent<Button>()!.Interactable, buy.GetAllBelow<Text>().Any(text => text.Value == "今日已购买"));
        }
    }

    [Fact]
    public void AnEmptyRebateBoxIsNotForSale()
    {
        HallMessages.Open.Send((int)HallButtonClick.Kickback);
        _game.Pass(2);
        Assert.True(IsForSale());
        // This payment leaves the box with nothing to sell, so its button goes dead while the page
        // is open.
        Pay(Sale.Recharge, 0, 10);
        _game.Pass(2);
        Assert.False(IsForSale());

        static bool IsForSale() => Scene.Find("Button_Break")!.GetComponent<Button>()!.Interactable;
    }

    [Fact]
    public void TheFirstGiftIsAsLargeAsTheServerSays()
    {
        HallMessages.Open.Send((int)HallButtonClick.FirstPay);
        _game.Play("expect Text_SC_Gift 首次充值，6元到手21.6万金币！");
        // The text counts in units of 10,000: 300,000 coins become 30, as 216,000 became 21.6
        // before.
        _game.Server.Execute("send CMD_GP_FilledConfigResult bSuccess=true cbScene=1 tagFilled[0].fPrice=6 tagFilled[0].bFirstPay=true tagFilled[0].lFilledCount=300000");
        _game.Play("expect Text_SC_Gift 首次充值，6元到手30万金币！");
    }

    [Fact]
    public void WhoComesBackFromPayingFindsThePageAsHeLeftIt()
    {
        HallMessages.Open.Send((int)HallButtonClick.FirstPay);
        _game.Play("wait Empty_SC", "pause 1");
        // Set before the focus changes, because the return to the game is where it matters.
        AppConst.paymentback = true;
        Scene.Focus(false);
        Scene.Focus(true);
        _game.Play("pause 1", "wait Empty_SC 1");
    }

    [Fact]
    public void AClosedShopSaysWhy()
    {
        // A silent server sends no offers by itself, so the refusal sent below is the only answer
        // the shop gets.
        _game.Server.Execute("silent");
        _game.Play("click Button_HallShop", "pause 0.5");
        _game.Server.Execute("send CMD_GP_FilledConfigResult bSuccess=false szDescribeString=商城维护中");
        _game.Play("wait Empty_Retry", "expect Text_Why 商城维护中");
    }

    /// <summary>Some servers open a paid box themselves and report that, others deliver its gold as a purchase.</summary>
    [Fact]
    public void APaidRebateBoxBreaksWhenTheServerOpensIt()
    {
        HallMessages.Open.Send((int)HallButtonClick.Kickback);
        // The 0.6 seconds are needed because the payment question ignores presses just after it
        // opens.
        _game.Play("wait Button_Break", "pause 0.5", "click Button_Break", "wait Empty_PaymentChoose", "pause 0.6", "click Button_PaymentChoose_PayAli");
        // Emptied by hand before the report, so that the page finds 0 when it reads the box again.
        _game.Server.Accounts.Find(Me.m_dwUserID)!.Rebate = 0;
        _game.Server.Execute("send CMD_GP_ReceiveKickbackResult bSuccess=true szDescribeString=返利已到账");
        _game.Play("pause 2", "expect Text_PayInfo 0/", "wait bad");
    }

    /// <summary>Festival flags and bombs aren't put into the bag: their numbers there belong to ore.</summary>
    [Fact]
    public void WhatIsBoughtAtATableIsThereAtOnceAndNothingElse()
    {
        _game.Sit();
        Pay(Sale.Pack, 3401, 6);
        Pay(Sale.Pack, 3501, 6);
        Pay(Sale.Prop, Goods.Rage.ID, 12);
        Pay(Sale.Coins, 4, 198);
        _game.Pass(2);
        var bag = _game.Server.Accounts.Find(Me.m_dwUserID)!.Bag;
        // Each item is compared together with its number, so a failure names the item. Items 121
        // and 122 stand for the ore that the two packs must not change.
        foreach (var item in new[] { 121, 122, Goods.Rage.Item, Goods.NuclearTorpedo.Item })
            Assert.Equal((item, bag.GetValueOrDefault(item)), (item, Data.m_bag.GetValueOrDefault(item)));
        // Comparing the two bags alone would also pass if nothing had been delivered to either.
        Assert.Equal(2, bag[Goods.NuclearTorpedo.Item]);
    }

    /// <summary>
    /// Orders at the till and pays that order at once. A refused payment fails here, not later as a
    /// puzzling state of the page.
    /// </summary>
    private void Pay(Sale kind, int id, int price)
    {
        var till = _game.Server.Till;
        Assert.NotNull(till.Pay(till.Order(_game.Server.Accounts.Find(Me.m_dwUserID), $"{(int)kind}", $"{id}", $"{price}").OrderID).Paid);
    }
}
