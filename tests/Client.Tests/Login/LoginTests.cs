/*
 * Drives the real login view through logons, registrations and password recovery against a
 * practice server in the same process. The constructor packs the bundles, starts the managers and
 * opens the view; the tests then type and click by object name. Message boxes, heard through the
 * log, and the arrival in the hall end up in one list, from which Answer takes the outcome of each
 * step. Settings, addresses and account data are static, so every test depends on the
 * constructor's preparation, and Dispose puts the client settings back.
 */
using System.Text;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Login;
using Client.Net;
using Client.Ui;
using ClientTests.Boot;
using ClientTests.Net;
using Engine;
using Server;
using static ClientTests.Boot.BundleFolder;
using static Protocol.CMD_User_Service;

namespace ClientTests.Login;

/// <summary>The login view, played against the practice server.</summary>
public sealed class LoginTests : IDisposable
{
    /// <summary>
    /// Hear recognises a message box by this start of its log line and ignores other lines.
    /// </summary>
    private const string Box = "调用弹出信息提示框:";

    private readonly BundleFolder _folder = new();
    /// <summary>
    /// Port 0 lets the system pick a free port, so the real numbers have to be read from the server
    /// afterwards.
    /// </summary>
    private readonly PracticeServer _server = PracticeServer.Start(new ServerOptions { LoginPort = 0, ChatPort = 0, HttpPort = 0 });
    /// <summary>
    /// Taken before the constructor replaces the static settings, so that Dispose can restore them.
    /// </summary>
    private readonly ClientSettings _settings = ClientSettings.Current;
    /// <summary>
    /// What the player was told since the last Answer, oldest first; "hall" stands for a successful
    /// logon.
    /// </summary>
    private readonly List<string> _told = [];
    private readonly SceneObject _boot;
    private SceneObject _view;

    public LoginTests()
    {
        Log.Written += Hear;
        // The practice server runs on this machine, so it can be reached without a network.
        ClientSettings.Current = _settings with { ServerPath = _server.ConfigAddress };
        AppConst.LoginPort = _server.LoginPort;
        AppConst.ATAuthUrl = $"http://127.0.0.1:{_server.HttpPort}";
        AppConst.PasswordBack = AppConst.ATAuthUrl + "/passwordback?account={0}";
        // The bundles must be packed before Open, which clones the login view out of one of them.
        Pack("kit", ContentOf("kit"));
        Pack("common_image2", ContentOf("common_image2"));
        Pack("login_prefab", ContentOf("login_prefab"));
        Pack("hall_prefab", ("Empty_NewHall.prefab", "<Object name='Empty_NewHall'/>"));

        _boot = SceneObject.CreateCanvas("boot", Layer.RoomControls);
        _boot.AddComponent<MsgCenter>().AddManagers();
        _boot.AddComponent<AssetBundleManager>();
        _boot.AddComponent<NetManager>();
        AppConst.gameList = _boot.AddComponent<GameList>();
        AppConst.LoginNetMsg = _boot.AddComponent<LoginSvrNetMsg>();
        _boot.AddComponent<UserServiceReplies>();
        _boot.AddComponent<GlobalTip>();
        // The hall's arrival goes into the same list as the messages, so a test can wait for
        // either without knowing which one comes.
        _boot.AddComponent<Ear>().Arrived = () => _told.Add("hall");
        Host.Current.Settings.Set(Client.Login.Login.NewsShown, 1);
        // Has to be set before the view opens. Otherwise a logon is answered by the request to
        // accept the terms.
        Host.Current.Settings.Set(Client.Login.Login.Agreed, 1);
        _view = Open();
    }

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public void Dispose()
    {
        ClientSettings.Current = _settings;
        // The event is static and would otherwise keep this object alive and let it hear the log
        // of later tests.
        Log.Written -= Hear;
        _folder.Dispose();
        _server.Dispose();
    }

    private sealed class Ear : GameBase
    {
        [NotCopied]
        public Action Arrived { get; set; } = () => { };

        public override void ProcessEvent(MsgBase tmpMsg) => Arrived();

        /// <summary>
        /// Message 24007 announces the hall. The ids are stored in the inherited field and
        /// registered in one step.
        /// </summary>
        protected override void OnCreated() => RegisterSelf(this, msgIds = [24007]);
    }

    [Fact]
    public void ANewPlayerRegistersIsRememberedAndComesBackWithoutAPassword()
    {
        Register("xiaohai", "secret1");
        Assert.Equal("hall", Answer());
        Assert.Equal(("xiaohai", 500_000), (Me.m_pAccounts, Me.m_UserScore));
        Assert.NotEmpty(HallDataMgr.Instance.m_listGameKind);
        Assert.NotEmpty(HallDataMgr.Instance.m_bag);

        // The new view starts with empty fields, so the account found below must come from what
        // was remembered outside the view.
        _view.DestroyNow();
        _view = Open();
        Click("Button_ChangeAcc");
        PlayUntil(() => _view.FindBelow("AccountStr") != null);
        Assert.Equal("xiaohai", _view.FindBelow("AccountStr")!.GetComponent<Text>()!.Value);
        // No password has been typed into the new view; the logon works with the remembered one.
        Click("Empty_LoginCASure");
        Assert.Equal("hall", Answer());

        // A name that is taken is refused and must leave the old password valid, which the last
        // logon proves.
        Register("xiaohai", "another");
        Assert.Equal("该账号已被注册，请更换账号！", Answer());
        LogOn("xiaohai", "another");
        Assert.Equal("账号或密码错误，请重新输入！", Answer());
        Assert.False(_view.FindBelow("Empty_ShieldTouch")!.Active);
        LogOn("xiaohai", "secret1");
        Assert.Equal("hall", Answer());
    }

    [Fact]
    public void PlayersAgreeToTheTermsOnceBeforeTheirFirstLogon()
    {
        Host.Current.Settings.Remove(Client.Login.Login.Agreed);
        Reopen();
        Click("Button_Login_Visitor");
        Assert.StartsWith("您未同意用户协议", Answer());
        _view.FindBelow("Toggle_Deal")!.GetComponent<Toggle>()!.IsOn = true;
        // Opening the view again without setting Agreed shows that the toggle itself has stored
        // the consent.
        Reopen();
        Click("Button_Login_Visitor");
        Assert.Equal("hall", Answer());

        void Reopen()
        {
            _view.DestroyNow();
            _view = Open();
        }
    }

    [Fact]
    public void AVisitorNeedsOneClickAndStaysTheSamePlayer()
    {
        // The practice server turns logons down from here until it is told "normal".
        _server.Execute("refuse");
        Click("Button_Login_Visitor");
        Assert.Equal("连接失败", Answer());
        _server.Execute("normal");
        Click("Button_Login_Visitor");
        Assert.Equal("hall", Answer());
        var first = Me.m_dwUserID;
        // Clears the id, so that the comparison below can't succeed with the value left from the
        // first logon.
        Me.m_dwUserID = 0;
        Click("Button_Login_Visitor");
        Assert.Equal("hall", Answer());
        Assert.Equal(first, Me.m_dwUserID);
        // Visitors are not put into the list of remembered accounts.
        Assert.Empty(AccountRecord.GetCountRecord());
    }

    [Fact]
    public void ANobleHasTheCannonOfHisLevelBeforeHeHasPlayed()
    {
        Register("xiaohai", "secret1");
        Assert.Equal("hall", Answer());
        // The level is granted after the first logon, so only a second one can bring the matching
        // cannon.
        _server.Execute("vip xiaohai 12");
        LogOn("xiaohai", "secret1");
        Assert.Equal("hall", Answer());
        Assert.Equal(22, Me.curUseCannonId);
    }

    [Fact]
    public void ASignInByAnotherPlatformIsRepeatedByItself()
    {
        _view.DestroyNow();
        // The sign-in is stored while no view exists. The view opened next has to find it and log
        // on without a click.
        Wechat.Authorize(1, "union", "小海", "");
        _view = Open();
        Assert.Equal("hall", Answer());
        Assert.Equal(("小海", LoginType.Load_WX), (Me.m_pNickName, HallDataMgr.Instance.m_loginSetting.m_loginType));
        Assert.Empty(AccountRecord.GetCountRecord());
    }

    /// <summary>
    /// The second value is what the platform replies about the player. The third is the nickname
    /// after a successful logon, or else the start of the message.
    /// </summary>
    [Theory]
    [InlineData("wechat", """{"unionid":"u1","nickname":"小海","sex":1,"headimgurl":""}""", "小海")]
    [InlineData("wechat", """{"errcode":40029,"errmsg":"invalid code"}""", "微信登陆失败：\n")]
    [InlineData("wechat", """{"nickname":"小海"}""", "微信登陆失败")] // without an id, everybody would be the same player
    [InlineData("qq", """{"ret":0,"gender":"男"}""", "大海")]
    [InlineData("qq", """{"ret":0,"nickname":"小海"}""", "小海")]
    [InlineData("qq", """{"ret":1002}""", "QQ登录失败1002")]
    [InlineData("phone", """{"UserUin":"p1","NickName":"小海"}""", "小海")]
    [InlineData("phone", """{"UserUin":"p1","State":1}""", "请使用微信登录")]
    [InlineData("phone", """{"State":0}""", "手机号未绑定，请使用微信登录")]
    public void WhoSignsInByAnotherPlatformIsKnownByIt(string platform, string knows, string told)
    {
        // The request for a token always succeeds, and all others get the reply under test. A
        // failure therefore stems from the player's data and not from the token.
        using var web = new WebStub((request, _) =>
            Encoding.UTF8.GetBytes(request.Url!.AbsolutePath.EndsWith("access_token", StringComparison.Ordinal)
                ? """{"access_token":"t","openid":"o"}"""
                : knows));
        // Replaces the settings made by the constructor; Dispose still restores those from before
        // the test.
        ClientSettings.Current = new() { WechatAddress = web.Address, QQAddress = web.Address };
        AppConst.ATAuthUrl = web.Address;
        var login = _view.GetComponent<Client.Login.Login>()!;
        if (platform == "wechat") login.ReceiveWechatCode("code");
        else if (platform == "qq") login.ReceiveQQYSDKCode("t\no\n大海");
        else login.ReceivePhoneCode("t");

        var answer = Answer();
        // A refusal may end in details of the platform, so only its beginning is compared.
        if (answer == "hall") Assert.Equal(told, Me.m_pNickName);
        else Assert.StartsWith(told, answer);
    }

    /// <summary>
    /// A Chinese character counts as two: 小海哥 makes 6 and is accepted, while seven characters make
    /// 14 and exceed 12.
    /// </summary>
    [Theory]
    [InlineData("short", "secret1", "secret1", "请输入6到12位账号")]
    [InlineData("七个中文字太长", "secret1", "secret1", "请输入6到12位账号")]
    [InlineData("小海哥", "12345", "12345", "请输入6到12位密码")]
    [InlineData("小海哥", "secret1", "secret2", "两次密码输入不一致，请确认")]
    [InlineData("小海哥", "secret1", "secret1", "hall")]
    public void ARegistrationIsCheckedBeforeItIsSent(string account, string password, string again, string told)
    {
        Register(account, password, again);
        Assert.Equal(told, Answer());
    }

    [Fact]
    public void AForgottenPasswordIsReplacedByCode()
    {
        Register("xiaohai", "secret1");
        // Takes the "hall" of the registration off the list, or the next Answer would return it at
        // once.
        Answer();
        LogOn("xiaohai", "forgotten");
        Answer();
        Click("Button_ForgetPsw");
        Type("InputField_GetPass1Account", "xiaohai");
        Click("Empty_GetPass1GetCode");
        // The code is the last six characters of the message.
        var code = Answer()[^6..];
        // The countdown to the next code has begun, and the button stays off meanwhile.
        Assert.Equal("59", _view.FindBelow("GetCodeNumber")!.GetComponent<Text>()!.Value);
        Assert.False(_view.FindBelow("Empty_GetPass1GetCode")!.GetComponent<Button>()!.Interactable);

        Type("InputField_GetPass1Code", code);
        Type("InputField_GetPass2Password", "newsecret");
        // The repetition is still empty, so this click must be refused and leave the form open for
        // the second try.
        Click("Empty_GetPass1Next");
        Assert.Equal("两次密码输入不一致,请确认！", Answer());
        Type("InputField_GetPass2SurePass", "newsecret");
        Click("Empty_GetPass1Next");
        PlayUntil(() => !_view.FindBelow("Empty_GetPass1")!.Active);
        // The remembered account holds the MD5 hash of the new password, not its text.
        Assert.Equal(Util.md5("newsecret"), AccountRecord.GetCountRecord()["xiaohai"].Password);
        // The form is ready for the next logon.
        Click("Button_QueDingLogin");
        Assert.Equal("hall", Answer());
    }

    [Fact]
    public void TheBagTakesTheFirstEntryOfEachItem()
    {
        var bag = new CMD_GP_QueryBagListResult { PropertyItem = [Item(100, 0), Item(101, 2), Item(101, 5), Item(105, 0), Item(106, 1, shown: false)] };
        // A header of ten bytes, with the main command 192 at offset 6 and the sub command 110 at
        // offset 8, low byte first.
        byte[] packet = [0, 0, 0, 0, 0, 0, 192, 0, 110, 0, .. bag.ToBytes()];
        AppConst.LoginNetMsg.OnTCPNetworkMainLogin(new Packet(packet));
        var data = HallDataMgr.Instance;
        // Item 101 comes with 2 and then with 5, and keeps 2. Items with a count of zero and
        // hidden ones are still entered here.
        Assert.Equal(new SortedDictionary<int, long> { [100] = 0, [101] = 2, [105] = 0, [106] = 1 }, data.m_bag);
        // Hidden item 106 is left out, as is 100 with its count of zero, while 105 is shown
        // despite a zero.
        Assert.Equal([101, 105], data.showinBag.Keys);

        static tagNewPropertyItem Item(int id, int count, bool shown = true) => new() { PropID = id, PropCount = count, bShowForBag = shown };
    }

    private static (string, string)[] ContentOf(string bundle)
    {
        // Climbs from the test's output folder to the first folder that contains "content"; one of
        // its parents must have it.
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(root.FullName, "content"))) root = root.Parent!;
        return [.. Directory.GetFiles(Path.Combine(root.FullName, "content", bundle))
            .Where(f => Path.GetExtension(f) is ".prefab" or ".xml" or ".asset").Select(f => (Path.GetFileName(f), File.ReadAllText(f)))];
    }

    private SceneObject Open()
    {
        var view = Bundles.Template("login_prefab/Empty_Login.prefab").Clone(_boot);
        view.AddComponent<Client.Login.Login>();
        // One frame lets the new component start before a test touches the view.
        Scene.Frame(0.016);
        return view;
    }

    private void Hear(LogKind kind, string text, string stack)
    {
        if (text.StartsWith(Box, StringComparison.Ordinal)) _told.Add(text[Box.Length..]);
    }

    /// <summary>Waits for the next message to the player, or for the opening of the hall.</summary>
    private string Answer()
    {
        PlayUntil(() => _told.Count > 0);
        var answer = _told[0];
        // Drops later entries too, so a test must call this after each step whose outcome it wants
        // to see.
        _told.Clear();
        return answer;
    }

    private void Click(string name)
    {
        var button = _view.FindBelow(name)!;
        // Opens every panel between the button and the view, so a test can use a button without
        // the clicks that would lead to it.
        for (var panel = button; panel != _view; panel = panel.Parent!) panel.Active = true;
        button.GetComponent<Button>()!.Click();
    }

    private void Type(string name, string text) => _view.FindBelow(name)!.GetComponent<InputField>()!.Value = text;

    private void Register(string account, string password, string? again = null)
    {
        Type("InputField_UserName", account);
        Type("InputField_UserPassword", password);
        // Without a separate repetition, the password is repeated correctly.
        Type("InputField_UserPassword2", again ?? password);
        Click("Button_Ensure");
    }

    private void LogOn(string account, string password)
    {
        Type("InputField_Account", account);
        Type("InputField_Password", password);
        Click("Button_QueDingLogin");
    }
}
