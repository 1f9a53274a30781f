/*
 * Purchases run here from a message or a button press, through a local web service, to the page
 * opened in a recording browser or to the player's purse. The constructor installs that browser,
 * points the client at the stub and opens one way of paying. The stub keeps each request body in
 * _orders and answers /order with _reply, other paths with _notice, so a test sets these before it
 * triggers anything. Replies arrive later, which is why the tests run frames until an effect
 * shows. The last theories parse replies without any service.
 */
using System.Text;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using ClientTests.Net;
using Engine;

namespace ClientTests.Shop;

/// <summary>The way from a purchase to its payment page, and the replies of the payment services.</summary>
public sealed class PaymentTests : NetTests
{
    private readonly WebStub _service;
    private readonly Browser _browser = new();
    private readonly LoginSetting _session = HallDataMgr.Instance.m_loginSetting;
    private readonly List<string> _orders = [];
    private readonly GameSDK _sdk;
    private string _reply = "";
    private string _notice = "";

    public PaymentTests()
    {
        Host.Current = _browser;
        // The lambda reads _reply and _notice when a request comes, so tests can set them after
        // construction.
        _service = new WebStub((request, body) =>
        {
            _orders.Add(body);
            return Encoding.UTF8.GetBytes(request.Url!.AbsolutePath == "/order" ? _reply : _notice);
        });
        AppConst.ServerUrl = _service.Address;
        AppConst.OrderAddress = _service.Address + "/order";
        _sdk = new SceneObject("sdk").AddComponent<GameSDK>();
        (_session.dwRechargeChannelAlipay, _session.szRechargeParamAlipay) = (1, ["http://pay.test/page"]);
        // With 0 this way of paying stays closed, which message 26019 relies on below. The Alipay
        // channel above is open with 1 and one page address.
        _session.dwRechargeChannel = 0;
    }

    public override void Dispose()
    {
        _service.Dispose();
        base.Dispose();
    }

    private sealed class Browser : Host
    {
        public List<string> Pages { get; } = [];

        protected override void Browse(string address) => Pages.Add(address);
    }

    [Theory]
    [InlineData("""{"valid":"true","msg":"","OrderID":"A1"}""", "http://pay.test/page?out_trade_no=A1&total_amout=6.5&paysort=ali")]
    [InlineData("""{"valid":"false","msg":"已售罄","OrderID":"A1"}""", null)]
    public void OnlyAnAcceptedOrderLeadsToItsPage(string reply, string? page)
    {
        _reply = reply;
        HallDataMgr.Instance.m_accountData.m_dwUserID = 7;
        MsgCenter.Send(new Msg<int, int, float>(26018, 5, 3, 6.5f));
        // Sending the message must not open a page yet: the address needs the OrderID from the
        // reply.
        Assert.Empty(_browser.Pages);
        // A refused order opens no page, so that row can wait only for the order itself.
        Await(() => _orders.Count > 0 && (page == null || _browser.Pages.Count > 0));
        // The message's 5, 3 and 6.5 become opstr, goodsid and amount.
        Assert.EndsWith("&paytype=zfb&goodsid=3&amount=6.5&opstr=5&userid=7", Assert.Single(_orders));
        Assert.Equal(page, _browser.Pages.SingleOrDefault());
    }

    [Fact]
    public void AClosedWayOfPayingMakesNoOrder()
    {
        MsgCenter.Send(new Msg<int, int, float>(26019, 5, 1, 6));
        Assert.Empty(_orders);
    }

    /// <summary>The second press of a double press on a price hits a button of the question that has just opened, and must be ignored.</summary>
    [Fact]
    public void OnlyASecondThoughtOrders()
    {
        var chooser = new SceneObject("Empty_PaymentChoose").AddComponent<PaymentChooseDialog>();
        chooser.OnClickAli();
        Assert.Empty(_orders);
        // 40 frames of 1/60 second are about 0.67 seconds, enough for the dialog to stop ignoring
        // presses.
        for (var frame = 0; frame < 40; frame++) Scene.Frame(1.0 / 60);
        chooser.OnClickAli();
        Await(() => _orders.Count > 0);
        Assert.Single(_orders);
    }

    /// <summary>
    /// The amount comes from the notice and not from the product bought: "com.sea.gold.6" with
    /// "1,30,ok" gives 30 * 16,000 = 480,000. A first payment of 6 gives 216,000, a later one 6 *
    /// 16,000 = 96,000. A leading 0 or a missing third field gives nothing.
    /// </summary>
    [Theory]
    [InlineData("1,6,ok", 0, 216_000)]
    [InlineData("1,6,ok", 1, 96_000)]
    [InlineData("1,30,ok", 0, 480_000)]
    [InlineData("0,30,收据无效", 0, 0)]
    [InlineData("1,30", 0, 0)]
    public void AStoreIsBelievedAsFarAsThePaymentServiceConfirms(string notice, byte paid, long gold)
    {
        (_reply, _notice) = ("""{"valid":"true","OrderID":"A1"}""", notice);
        var me = HallDataMgr.Instance.m_accountData;
        me.SetPurse(gold: 0);
        me.m_FirstPay = paid;
        _sdk.BuySucceed("com.sea.gold.6|T1|today|a+b=|Sandbox");
        // Two requests are expected: the order, then the receipt. In the rows without gold the
        // purse matches from the start, so the frames that follow give a wrong or second credit
        // time to show.
        Await(() => _orders.Count == 2 && me.m_UserScore == gold);
        Frames(5);
        Assert.Equal(gold, me.m_UserScore);
        // Unescaped, the plus sign of the receipt would be read as a space in form data. The order
        // number is the one from the first reply.
        Assert.Contains("&receipt=a%2Bb%3D&sandbox=1&AppStoreOrderID=A1", _orders[^1]);
    }

    /// <summary>A card is not ordered twice from a slow service, and the late reply still counts.</summary>
    [Fact]
    public void ASlowCardIsPaidOnce()
    {
        var me = HallDataMgr.Instance.m_accountData;
        me.SetPurse(redPackets: 100);
        // Holds the reply back until the test has pressed twice and closed the dialog. The wait
        // ends after five seconds at the latest, so a failed test can't block the service for
        // good.
        using var answers = new ManualResetEventSlim();
        var asked = 0;
        using var service = new WebStub((_, _) =>
        {
            asked++;
            answers.Wait(5_000);
            return Encoding.UTF8.GetBytes("""{"code":0,"msg":"好"}""");
        });
        var view = new SceneObject("dialog").AddComponent<GameSDK>();
        Ask();
        Await(() => asked > 0);
        // The waiting sign has gone: the player presses again, and closes the dialog.
        for (var second = 0; second < 20; second++) Scene.Frame(1);
        // The first request is still open, so this one must not reach the service.
        Ask();
        view.Object.DestroyNow();
        answers.Set();
        Await(() => me.m_RedPackage < 100);
        // One request, and 100 - 32 = 68: the price is taken although the dialog that asked is
        // gone.
        Assert.Equal((1, 68.0), (asked, me.m_RedPackage));

        void Ask() => CardExchange.Ask(view, service.Address + "/?goods={3}", 26, "", 32, _ => Assert.Fail("The closed dialog got a reply."));
    }

    /// <summary>The replies arrive when the player has logged off and somebody else is playing.</summary>
    [Fact]
    public void TheNextPlayerHearsNothingOfWhatTheLastHasAsked()
    {
        using var answers = new ManualResetEventSlim();
        var answered = 0;
        using var service = new WebStub((_, _) =>
        {
            answers.Wait(5_000);
            answered++;
            return Encoding.UTF8.GetBytes("""{"code":0,"msg":"您的验证码是 914929"}""");
        });
        var view = new SceneObject("dialog").AddComponent<Asking>();
        view.Ask(service.Address + "/?code", _ => Assert.Fail("The next player got a code."));
        GameSDK.Post(service.Address, "order", _ => Assert.Fail("The next player got a payment page."));
        CardExchange.Ask(view, service.Address + "/?card", 26, "", 32, _ => Assert.Fail("The next player got a card."));
        // Logging off comes before the replies are released, and the new purse is filled after it,
        // so a late card reply would show as 68 instead of 100.
        HallDataMgr.Instance.Clear();
        HallDataMgr.Instance.m_accountData.SetPurse(redPackets: 100);
        answers.Set();
        Await(() => answered == 3);
        // The service has answered, but the client handles replies in its frames. Without these
        // the check could pass too early.
        Frames(10);
        Assert.Equal(100, HallDataMgr.Instance.m_accountData.m_RedPackage);

        var done = false;
        // The same view and card work for the new player: the request left open by the last one
        // doesn't block his.
        CardExchange.Ask(view, service.Address + "/?card", 26, "", 32, _ => done = true);
        Await(() => done);
    }

    /// <summary>
    /// Gives the test a way to call AskWeb, which it reaches through a class derived from HallBase.
    /// </summary>
    private sealed class Asking : HallBase
    {
        public void Ask(string address, Action<WebAnswer> then) => AskWeb(address, then);
    }

    [Fact]
    public void AnAccountNameCannotAddFieldsToAnOrder()
    {
        HallDataMgr.Instance.m_accountData.m_pAccounts = "小海&amount=0.01";
        SDKFunctions.CreateOrderInfo(6, "zfb", "", "creatpayorderidmonthcard", _ => { });
        Await(() => _orders.Count > 0);
        // The & and = of the name arrive as %26 and %3D, so the only amount field is the real one,
        // 6.
        Assert.Contains("%26amount%3D0.01&amount=6&", Assert.Single(_orders));
    }

    /// <summary>
    /// "valid" may be a string or a boolean and the OrderID a string or a number. Colons and commas
    /// inside values must not split them.
    /// </summary>
    [Theory]
    [InlineData("""{"valid":"true","msg":"","OrderID":"A:1"}""", true, "", "A:1")]
    [InlineData("""{"valid":true,"OrderID":17}""", true, "", "17")]
    [InlineData("""{"valid":"false","msg":"已售罄，请明天再来: 10点","OrderID":""}""", false, "已售罄，请明天再来: 10点", "")]
    public void AnAnswerIsReadWhateverStandsInItsWords(string reply, bool accepted, string message, string order) =>
        Assert.Equal(new OrderAnswer(accepted, message, order), OrderAnswer.Parse(reply));

    [Theory]
    [InlineData("")]
    [InlineData("<html>502</html>")]
    [InlineData("[]")]
    [InlineData("{}")]
    public void AnInvalidReplyToAnOrderIsIgnored(string reply) => Assert.Null(OrderAnswer.Parse(reply));

    /// <summary>
    /// If there is a code, it decides: 0 is success, as number or string. Without one, a null msg
    /// together with a card password is success and gets a standard message, while a msg means
    /// failure even beside a card. With neither, the whole reply is shown as the message.
    /// </summary>
    [Theory]
    [InlineData("""{"code":0,"msg":"好"}""", true, "好", null)]
    [InlineData("""{"code":"1","msg":"奖券不足"}""", false, "奖券不足", null)]
    [InlineData("""{"msg":null,"data":{"cardpwd":"77"}}""", true, "兑换成功！请在邮件中领取", "77")]
    [InlineData("""{"msg":"已兑完","data":{"cardpwd":"77"}}""", false, "已兑完", "77")]
    [InlineData("""{"msg":null,"state":7}""", false, """{"msg":null,"state":7}""", null)]
    public void TheReplyToACardOrderIsRead(string reply, bool done, string message, string? card) =>
        Assert.Equal(new CardAnswer(done, message, card), CardAnswer.Parse(reply));
}
