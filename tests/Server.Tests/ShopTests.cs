/*
 * Tests the sale of goods against a stepped server, through its HTTP pages, its Till and the
 * hall's packets. A purchase has two steps, the order and the payment, and either can refuse; a
 * payment comes through the pay page, the store notice, the "pay" command or Till.Pay. Tests then
 * read the outcome from the hall's answers or from the Player object that the server itself uses,
 * and move time with "days". In Ask, the numbers are those of the request and the awaited answer,
 * where 501 stands for a refusal. The server is new for each test and theory row, so purchases
 * don't carry over.
 */
using System.Text.Json;
using Protocol;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

/// <summary>Purchases for money, points and red packets, and the players who are refused them.</summary>
public class ShopTests : ServerTest
{
    /// <summary>
    /// Kind number that goes out as opstr; the delivery notice repeats it in nApplySource.
    /// </summary>
    private const int Packs = 5;

    /// <summary>
    /// Shared by the tests of this class. It holds no base address, because the port differs from
    /// server to server.
    /// </summary>
    private static readonly HttpClient Http = new();

    /// <summary>
    /// Read from the running server at each use, since ServerTest asks for port 0 and the real port
    /// is known only after the start.
    /// </summary>
    private string Root => $"http://127.0.0.1:{Server.HttpPort}";

    /// <summary>
    /// Places an order as the web page does and returns the JSON answer, without paying. The amount
    /// is text, so that tests can send prices such as "-6" or "0.01" unchanged. A refusal also
    /// comes back as JSON, with valid set to the string "false", not to a JSON boolean.
    /// </summary>
    private async Task<JsonElement> Order(uint user, int kind, int goods, string amount)
    {
        var form = new FormUrlEncodedContent(new Dictionary<string, string>
        {
            ["userid"] = $"{user}", ["opstr"] = $"{kind}", ["goodsid"] = $"{goods}", ["amount"] = amount,
        });
        var answer = await Http.PostAsync(Root + "/order", form);
        return JsonDocument.Parse(await answer.Content.ReadAsStringAsync()).RootElement;
    }

    /// <summary>
    /// Follows one order from the price list to the delivery. The player is raised to level 4
    /// first, so that both the bonus and the sum paid so far show up in the numbers.
    /// </summary>
    [Fact]
    public async Task AnOrderIsDeliveredOnceWhenItsPageIsOpened()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        Server.Execute("vip xiaohai 4");
        using var chat = Connect(Server.ChatPort);
        chat.Send(1, 101, new CMD_GC_MB_LogonByUserID { dwUserID = player.dwUserID, szPassword = player.szDynamicPasswd });
        // The logon itself brings a 510 packet with the player's level. It is taken here, so that
        // the 510 awaited after the payment is the delivery.
        Assert.Equal(4, chat.Expect<CMD_GC_UserDomePayResult>(3, 510).wMemberOrder);
        var page = hall.Ask<CMD_GP_FilledConfigResult>(201, 482, new CMD_GP_LoadFilledConfig { dwUserID = player.dwUserID, nScene = 1 }, 483);
        var first = page.tagFilled[0];
        // Nobles of this level get 4 % more.
        var gold = first.lFilledCount + first.lBundledCount;
        // The bundled part has to be the whole bonus: for each 100 of lFilledCount, lBundledCount
        // adds 4. The division is in whole numbers and drops a remainder.
        Assert.Equal((true, first.lFilledCount * 104 / 100), (first.bFirstPay, gold));

        var order = (await Order(player.dwUserID, Packs, first.wConfigID, $"{first.fPrice}")).GetProperty("OrderID").GetString();
        // Opening the pay page is what completes the payment; the order alone has delivered
        // nothing.
        Assert.Contains("支付成功", await Http.GetStringAsync($"{Root}/pay?out_trade_no={order}&total_amout=6&paysort=ali"));
        var delivered = chat.Expect<CMD_GC_UserDomePayResult>(3, 510);
        Assert.Equal($"kind {Packs}, pack {first.wConfigID}, gold {gold}",
            $"kind {delivered.nApplySource}, pack {delivered.nGiftID}, gold {delivered.GoodsInfo[0].lPropertyCount}");
        // The same order number again must not report success. The gold queried next would show it
        // if the pack had been delivered twice.
        Assert.DoesNotContain("支付成功", await Http.GetStringAsync($"{Root}/pay?out_trade_no={order}"));

        var wealth = hall.Ask<CMD_GP_QueryUserGoldResult>(201, 450, new CMD_GP_QueryUserGold { dwUserID = player.dwUserID, szPassword = Password }, 451);
        // Of the 306 paid, 6 come from this purchase and 300 from the "vip" command, as a new
        // account starts with nothing paid.
        Assert.Equal($"gold {player.lUserScore + gold}, paid 306, first payment 1", $"gold {wealth.lUserScore}, paid {wealth.lPayCurrency}, first payment {wealth.FirstPay}");
        // The first pack is used up after one purchase, so this is refused at the order, before
        // any payment.
        Assert.Equal("false", (await Order(player.dwUserID, Packs, first.wConfigID, "6")).GetProperty("valid").GetString());
    }

    /// <summary>The gift for the first payment can be ordered while another payment is still open. Some dialogs order it by its price alone.</summary>
    [Theory]
    [InlineData(Sale.Coins, 1)]
    [InlineData(Sale.Coins, 7)]
    [InlineData(Sale.Recharge, 0)]
    public void WhoIsPromisedTheGiftForTheFirstPaymentGetsItOrDoesNotPay(Sale kind, int id)
    {
        // One player pays for the gift first and gets it; the other pays for something else first
        // and loses the claim. Each row reaches the same gift by another kind and id.
        using var hall = Connect();
        // These are the server's own Player objects, so Paid can be read directly after a payment.
        var (early, late) = (Server.Accounts.Find(Register(hall, "xiaohai").dwUserID)!, Server.Accounts.Find(Register(hall, "ahai").dwUserID)!);
        // The gift brings 216,000 for 6. In the row with Sale.Recharge and 0, the next order is
        // the same one again, yet brings plain gold: 96,000 plus the noble's 960. What counts is
        // thus whether something was paid before, not how the order is worded.
        Assert.Equal(216_000, Server.Till.Pay(Order(early, kind, id, "6")).Paid?.Goods[0].lPropertyCount);
        // A noble of the first level gets 1 % more.
        Assert.Equal(96_960, Server.Till.Pay(Order(early, Sale.Recharge, 0, "6")).Paid?.Goods[0].lPropertyCount);

        // Both orders must exist before either is paid. When the 98 are paid, the gift is no
        // longer for a first payment, so its open order has to fail at the payment.
        var (gold, gift) = (Order(late, Sale.Coins, 3, "98"), Order(late, kind, id, "6"));
        Assert.NotNull(Server.Till.Pay(gold).Paid);
        Assert.Null(Server.Till.Pay(gift).Paid);
        // 98 and not 104: the refused payment isn't added to what the player has paid.
        Assert.Equal(98, late.Paid);

        // Hides the class's Order method and goes to the Till directly, without HTTP.
        string Order(Player player, Sale kind, int id, string price) => Server.Till.Order(player, $"{(int)kind}", $"{id}", price).OrderID;
    }

    /// <summary>Packs that raise the cannon's multiple are only for players below it.</summary>
    [Fact]
    public void NobodyBuysAMultipleThatHeHas()
    {
        // Checks the same limit in three places: the shop page, the upgrade dialog and the Till.
        // The last matters because an order can name a pack that is no longer listed.
        using var hall = Connect();
        var player = Server.Accounts.Find(Register(hall, "xiaohai").dwUserID)!;
        Assert.Equal([500, 1_000, 5_000], InShop());
        player.GunMultiple = 500;
        // A pack equal to the current multiple disappears too: at 500, the list starts with 1,000.
        Assert.Equal([1_000, 5_000], InShop());
        Assert.Equal([1_000, 5_000], InDialog());
        // An empty refusal means that the order was accepted. Pack 61 must be refused and pack 62
        // accepted.
        Assert.Equal((false, true), (Refusal(61, "30") == "", Refusal(62, "98") == ""));

        int[] InShop() => [.. hall.Ask<CMD_GP_FilledConfigResult>(201, 482, new CMD_GP_LoadFilledConfig { dwUserID = player.UserID, nScene = 8 }, 483)
            .WalfareGift.Select(pack => pack.nGunMul)];

        int[] InDialog() => [.. hall.Ask<CMD_GP_CannonUpgradeResult>(201, 630, null, 631).Gift.Select(pack => pack.nGunMul)];

        string Refusal(int pack, string price) => Server.Till.Order(player, "6", $"{pack}", price).Refusal;
    }

    /// <summary>
    /// Each row has one thing wrong: a price too low, a negative price, an unknown pack, a user
    /// number one beside the registered player's, or goods of kind 10, which a new player is
    /// refused. The answer must carry a reason and an empty order number.
    /// </summary>
    [Theory]
    [InlineData(0, Packs, 1, "0.01")]
    [InlineData(0, Packs, 1, "-6")]
    [InlineData(0, Packs, 999, "6")]
    [InlineData(1, Packs, 1, "6")]
    [InlineData(0, 10, 1, "98")]
    public async Task OrdersNeedTheRightPriceAndAPlayerWhoMayBuy(uint beside, int kind, int goods, string amount)
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var answer = await Order(player.dwUserID + beside, kind, goods, amount);
        Assert.Equal(("false", ""), (answer.GetProperty("valid").GetString(), answer.GetProperty("OrderID").GetString()));
        Assert.NotEqual("", answer.GetProperty("msg").GetString());
    }

    /// <summary>
    /// Two purchases of the same wings add up: 6 buys one day and 68 buys thirty. After 30 of the
    /// 31 days one is left, and a day later the wings are gone.
    /// </summary>
    [Fact]
    public async Task EquipmentBoughtForSomeDaysLastsThatLong()
    {
        const int Wings = 9, Id = 2, Bit = 2;
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        await Order(player.dwUserID, Wings, Id, "6");
        // Completes the order that was just placed, without a pay page.
        Server.Execute("pay");
        Assert.Equal((true, 0, 86_400u), Look());
        await Order(player.dwUserID, Wings, Id, "68");
        Server.Execute("pay");
        Server.Execute("days 30");
        Assert.Equal((true, 0, 86_400u), Look());
        Server.Execute("days 1");
        Assert.False(Look().Owned);

        (bool Owned, int Forever, uint Left) Look()
        {
            // Whether the player owns the wings comes from their bit in i64EquipData, the time
            // left from their own entry in the list. That entry is also expected after they have
            // run out.
            var page = hall.Ask<CMD_GP_FilledConfigResult>(201, 482, new CMD_GP_LoadFilledConfig { dwUserID = player.dwUserID, nScene = 7 }, 483);
            var wing = Array.Find(page.WingInfo, wing => wing.i64WingData == Bit)!;
            // Some seconds of the first day have passed.
            return ((page.i64EquipData & Bit) != 0, wing.cbValidForever, (wing.dwVaildSecond + 60) / 86_400 * 86_400);
        }
    }

    /// <summary>
    /// These clients send an account name instead of a user number and report the store's receipt
    /// themselves. The answer to the receipt is plain text, not JSON.
    /// </summary>
    [Fact]
    public async Task OlderClientsOrderByAccountAndAddThePurchaseThemselves()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var order = JsonDocument.Parse(await Post("/order", "paytype=appstore&accounts=xiaohai&amount=6&channel=1")).RootElement;
        Assert.Equal("true", order.GetProperty("valid").GetString());
        var receipt = $"product_id=com.sea.gold.6&AppStoreOrderID={order.GetProperty("OrderID")}";
        // The tuple is evaluated from left to right, so the first notice is answered before the
        // second goes out. The same receipt yields "1,6," once and then a refusal with the amount
        // 0.
        Assert.Equal(("1,6,", "0,0,收据无效"), (await Post("/pay/StoreNotify.aspx", receipt), await Post("/pay/StoreNotify.aspx", receipt)));
        Assert.Equal("false", JsonDocument.Parse(await Post("/order", "accounts=nobody&amount=6")).RootElement.GetProperty("valid").GetString());

        async Task<string> Post(string page, string form) =>
            await (await Http.PostAsync(Root + page, new StringContent(form, null, "application/x-www-form-urlencoded"))).Content.ReadAsStringAsync();
    }

    /// <summary>
    /// The claim is refused without a card, works once on the day of purchase and again a day
    /// later. While the card runs it can't be ordered again; after eight days in all it has ended,
    /// and a new order is accepted.
    /// </summary>
    [Fact]
    public async Task ACardBringsItsAwardOnceADayUntilItEnds()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var claim = new CMD_GP_ReceiveMonthCard { dwUserID = player.dwUserID, szLogonPass = Password, dwCardID = 2 };
        hall.Ask<CMD_GP_OperateFailure>(201, 620, claim, 501);
        await Order(player.dwUserID, 3, 2, "12");
        Server.Execute("pay");
        Assert.NotEqual(0, hall.Ask<CMD_GP_ReceiveMonthCardResult>(201, 620, claim, 621).lProperty_Score_Repeat);
        hall.Ask<CMD_GP_OperateFailure>(201, 620, claim, 501);
        Server.Execute("days 1");
        hall.Ask<CMD_GP_ReceiveMonthCardResult>(201, 620, claim, 621);
        Assert.Equal("false", (await Order(player.dwUserID, 3, 2, "12")).GetProperty("valid").GetString());
        Server.Execute("days 7");
        hall.Ask<CMD_GP_OperateFailure>(201, 620, claim, 501);
        Assert.Equal("true", (await Order(player.dwUserID, 3, 2, "12")).GetProperty("valid").GetString());
    }

    /// <summary>If two payment pages are open for an offer that is sold once, the second one refuses the payment and says why.</summary>
    [Theory]
    [InlineData(0, 0, "10", 180_000, "宝箱里满16万金币后")]
    [InlineData(2, 31, "12", 300_000, "该礼包仅限购买一次")]
    [InlineData(5, 21, "6", 144_000, "该礼包今日已购买")]
    public async Task WhatIsSoldOnceBringsItsGoldOnceHoweverOftenItWasOrdered(int kind, int goods, string amount, long gold, string refusal)
    {
        // The rows differ in what they limit: the second offer is sold once for good, the third
        // once a day, and the first again only after its chest has filled.
        using var hall = Connect();
        var player = Server.Accounts.Find(Register(hall, "xiaohai").dwUserID)!;
        // Both orders are placed before either is paid. Otherwise the second would be refused at
        // once and the check at the payment would not be reached.
        var orders = new[] { await Order(player.UserID, kind, goods, amount), await Order(player.UserID, kind, goods, amount) };
        var before = player.Gold;
        Assert.Contains("支付成功", await Pay(0));
        Assert.Equal(before + gold, player.Gold);
        Assert.Contains(refusal, await Pay(1));
        // A third order, placed after the purchase, is turned down at the order page for the same
        // reason.
        Assert.Contains(refusal, (await Order(player.UserID, kind, goods, amount)).GetProperty("msg").GetString());
        Assert.Equal(before + gold, player.Gold);

        Task<string> Pay(int order) => Http.GetStringAsync($"{Root}/pay?out_trade_no={orders[order].GetProperty("OrderID")}");
    }

    /// <summary>
    /// Sold under kind 3 like the monthly card, but its gold arrives with the payment, so there is
    /// no daily award to claim and the claim at the end must fail.
    /// </summary>
    [Fact]
    public async Task TheSupremeGiftBagIsWorthMoreThanPlainGoldAndBringsItAtOnce()
    {
        using var hall = Connect();
        var player = Server.Accounts.Find(Register(hall, "xiaohai").dwUserID)!;
        var before = player.Gold;
        await Order(player.UserID, 3, 1, "28");
        Server.Execute("pay");
        Assert.True(player.Gold - before > 28 * HallService.GoldPerYuan);
        hall.Ask<CMD_GP_OperateFailure>(201, 620, new CMD_GP_ReceiveMonthCard { dwUserID = player.UserID, szLogonPass = Password, dwCardID = 1 }, 501);
    }

    /// <summary>The older shop uses other numbers for the cards than the record does.</summary>
    [Theory]
    [InlineData("3", 20, true)]
    [InlineData("4", 1, true)]
    [InlineData("35", 35, true)]
    [InlineData("16", 10, false)]
    public void TheRecordNamesWhatWasExchangedAndWhetherItIsThere(string asked, int noted, bool isThere)
    {
        // Takes a card by the number that the shop uses and looks it up by the number that the
        // record shows, such as "3" and 20. Where the card isn't there at first, it must be a day
        // later.
        using var hall = Connect();
        var player = Server.Accounts.Find(Register(hall, "xiaohai").dwUserID)!;
        player.RedPackets = 1_000;
        Assert.True(HallService.TakeCard(Server, player, asked, "13800000000").Done);
        Assert.Equal((noted, isThere), Record());
        Server.Execute("days 1");
        Assert.Equal((noted, true), Record());

        (int, bool) Record()
        {
            var record = hall.Ask<CMD_GP_ExchangeList>(201, 820, new CMD_GP_QueryExchangeShop { dwUserID = player.UserID, cbTabID = 4 }, 821).ExchangeRecord[0];
            // The price noted in the record has to be what was taken from the 1,000 red packets.
            Assert.Equal($"{1_000 - record.nPayAwardTicket} red packets left", $"{player.RedPackets} red packets left");
            return (record.nGid, record.bStatus);
        }
    }

    /// <summary>
    /// With 70 red packets the price of 50 is covered from the start, so the first refusal is due
    /// to the level. At level 14 the exchange brings 5 cards and leaves 20, and the next attempt
    /// must change neither number.
    /// </summary>
    [Fact]
    public void HighNoblesGetWhatTheShopOffersThemForCoupons()
    {
        using var hall = Connect();
        var player = Server.Accounts.Find(Register(hall, "xiaohai").dwUserID)!;
        player.RedPackets = 70;
        var cards = player.Bag[Protocol.Goods.CallSuperFish.Item];
        var exchange = new CMD_GP_ExchangeScore { dwUserID = player.UserID, szPassword = Password, nExchangeCount = 1, wExchangeIndex = 113 };
        hall.Ask<CMD_GP_OperateFailure>(201, 484, exchange, 501);
        Server.Execute("vip xiaohai 14");
        Assert.Equal(5, hall.Ask<CMD_GP_ExchangeScoreResult>(201, 484, exchange, 484).nGoodsCount);
        hall.Ask<CMD_GP_OperateFailure>(201, 484, exchange, 501);
        Assert.Equal((20.0, cards + 5), (player.RedPackets, player.Bag[Protocol.Goods.CallSuperFish.Item]));
    }

    /// <summary>
    /// Tries three exchanges in turn, each with a purchase that fits and one that asks for too
    /// much.
    /// </summary>
    [Fact]
    public void PointsAndCouponsCannotBeOverspent()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        Server.Accounts.Find(player.dwUserID)!.RedPackets = 200;
        var shop = hall.Ask<CMD_GP_CatchFishShopReuslt>(201, 812, new CMD_GP_CatchFishShop { dwUserID = player.dwUserID }, 813);
        var cheap = shop.tagExchangedInfo[0];
        var bought = hall.Ask<CMD_GP_CatchFishChangeReuslt>(201, 814,
            new CMD_GP_CatchFishShopChange { dwUserID = player.dwUserID, nChangeIndex = cheap.nChangeIndex }, 815);
        // The first offer is one for diamonds: lGoodsCount is added to them, while points and gold
        // go down by its prices. Comparing one string shows all the values when the test fails.
        Assert.Equal($"result 0, points {shop.lCatchFishScore - cheap.lCatchFishScore}, gold {player.lUserScore - cheap.lGold}, diamonds {player.lUserIngot + cheap.lGoodsCount}",
            $"result {bought.lResultCode}, points {bought.lCatchFishScore}, gold {bought.lScore}, diamonds {bought.lIngot}");
        var dear = shop.tagExchangedInfo.MaxBy(goods => goods.lCatchFishScore)!;
        Assert.NotEqual(0, hall.Ask<CMD_GP_CatchFishChangeReuslt>(201, 814,
            new CMD_GP_CatchFishShopChange { dwUserID = player.dwUserID, nChangeIndex = dear.nChangeIndex }, 815).lResultCode);

        var exchange = new CMD_GP_ExchangeScore { dwUserID = player.dwUserID, szPassword = Password, nExchangeCount = 3, wExchangeIndex = 105 };
        var got = hall.Ask<CMD_GP_ExchangeScoreResult>(201, 484, exchange, 484);
        // Three pieces at 3 red packets each take 9 of the 200.
        Assert.Equal("191 red packets left, 3 of goods 5", $"{got.lRedPackage} red packets left, {got.nGoodsCount} of goods {got.wGoodsID}");
        // 65,535 pieces would cost 196,605 red packets, far more than the 191 left. The product
        // also exceeds 16 bits, so a price cut to that size would not go unnoticed here.
        exchange.nExchangeCount = ushort.MaxValue;
        hall.Ask<CMD_GP_OperateFailure>(201, 484, exchange, 501);

        // The dearest offer takes 100 red packets, and fewer than 200 are left.
        var forGold = new CMD_GP_RedPacketExchangeStart { dwUserID = player.dwUserID, szLogonPass = Password, dwConfigID = 14 };
        // 191 less 100 leaves 91, too few for the same offer again.
        Assert.Equal(got.lRedPackage - 100, hall.Ask<CMD_GP_RedPacketExchangeResult>(201, 495, forGold, 496).fUserRedPacket);
        hall.Ask<CMD_GP_OperateFailure>(201, 495, forGold, 501);
    }

    /// <summary>
    /// After the first success the code is refused as it was and with other capitals, so a change
    /// of case doesn't make it a new code.
    /// </summary>
    [Fact]
    public void AGiftCodeWorksOnceForEachPlayer()
    {
        using var hall = Connect();
        var player = Register(hall, "xiaohai");
        var key = new CMD_GP_GiftKeyExchange { dwUserID = player.dwUserID, szGiftKey = "haiyang888" };
        hall.Ask<CMD_GP_OperateSuccess>(201, 830, key, 500);
        foreach (var again in new[] { "haiyang888", "HaiYang888", "nonsense" })
        {
            key.szGiftKey = again;
            hall.Ask<CMD_GP_OperateFailure>(201, 830, key, 501);
        }
    }
}
