/*
 * Plays whole stretches of the client against the practice server: logging on, changing players,
 * starting with a server in trouble, and updating bundles. A test creates a SteppedGame, changes
 * the server's behaviour with Execute, and moves both on with Play, whose lines click, type, wait
 * and compare. Time passes only while frames run, so the order of Execute and Play decides which
 * request meets the trouble. HallDataMgr, AppConst and ClientSettings are shared by the whole
 * process, and some tests read or set them directly to see what the dialogs don't show.
 */
using System.Text;
using Client.Boot;
using Client.Hall;
using Client.Login;
using ClientTests.Net;
using Engine;
using Protocol;

namespace ClientTests;

public sealed class SteppedGameTests
{
    [Fact]
    public void ALetterIsShownHoweverLateItComes()
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Server.Execute("late 2");
        // The ten seconds outlast the delay set above, so the letter's title has to appear
        // although its answer comes after the click.
        game.Play("click Button_HallMail", "pause 10", "expect Empty_MN_Content_Title 欢迎来到大海");
    }

    [Fact]
    public void TheFirstStartShowsTheNewsAndTheLoginWaitsForNobody()
    {
        using var game = new SteppedGame();
        // SteppedGame starts the server with Greets off, so the news has to be asked for here,
        // before Play lets the client go on.
        game.Server.Execute("greet");
        game.Play("wait Empty_PN_Item 60", "click Empty_PN_Close", "gone Empty_PublicNotice", "click Button_Login_Visitor", "wait Text_PlayerName 20");
    }

    /// <summary>
    /// The first player collects a friend, a chat, torpedoes and a phone number. After the return
    /// to the login, a newly registered player must find none of them in the shared HallDataMgr.
    /// </summary>
    [Fact]
    public void TheNextPlayerFindsNothingOfTheLast()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var data = HallDataMgr.Instance;
        // Taken as text now, because the same field holds the second player's number after the
        // next logon.
        var first = $"{data.m_accountData.m_dwUserID}";
        game.Server.Execute("visit 渔友700001");
        game.Play("click Button_HallFriends", "click Empty_FD_Btn_AL", "pause 1", "click agree", "wait Empty_FD_ApplyListTips");
        game.Server.Execute("line 渔友700001 别告诉别人");
        game.Server.Execute($"give 渔友700001 {Goods.NuclearTorpedo.ID} 7");
        game.Play("pause 2", "clear Empty_Dialog", "clear VariableDialog/Empty_Dialog");
        Assert.Equal(7, data.m_bag[Goods.NuclearTorpedo.Item]);
        data.m_AddData.a_mobilephone = "13800000000";

        SceneManager.Instance.ReturnToLogin();
        game.Play("wait Button_Login_Account 20");
        game.Play("click Button_Login_Account", "click Button_NewRegistered", "type InputField_UserName second1");
        game.Play("type InputField_UserPassword secret1", "type InputField_UserPassword2 secret1", "click Button_Ensure", "expect Text_PlayerName second1",
            "pause 2");
        Assert.Empty(data.m_FriendInfo);
        Assert.Empty(data.GetDicOnLineChatContents());
        Assert.Equal(0, data.m_bag.GetValueOrDefault(Goods.NuclearTorpedo.Item));
        Assert.Equal("", data.m_AddData.a_mobilephone);

        // The device keeps the chat for the player who received it.
        var kept = Assert.Single(XMLGenerater.LoadXmlByAcount(first)).Value;
        Assert.Equal("别告诉别人", Assert.Single(kept).message);
        // The field now holds the second player's number, so this looks for a chat stored under
        // the new account.
        Assert.Empty(XMLGenerater.LoadXmlByAcount($"{data.m_accountData.m_dwUserID}"));
    }

    [Fact]
    public void WhoHasWaitedInVainAndLogsOnAsAnotherIsThatOne()
    {
        using var game = new SteppedGame();
        game.Play("wait Button_Login_Account 60", "click Button_Login_Account", "click Button_NewRegistered");
        game.Play("type InputField_UserName second1", "type InputField_UserPassword secret1", "type InputField_UserPassword2 secret1");
        // The registration is abandoned after 11 seconds, before an answer delayed by 12 can have
        // come.
        game.Server.Execute("late 12");
        game.Play("click Button_Ensure", "pause 11", "click Button_ExitNewRegister", "click Button_LoginClose");
        game.Server.Execute("normal");
        // The pause gives the answer to the abandoned registration time to arrive. The second look
        // at the name shows that second1 hasn't taken the visitor's place.
        game.Play("click Button_Login_Visitor", "expect Text_PlayerName 渔友", "pause 3", "expect Text_PlayerName 渔友");
    }

    [Fact]
    public void ALogonIsRepeatedUntilTheServerIsBack()
    {
        using var game = new SteppedGame();
        game.Play("wait Button_Login_Account 60", "click Button_Login_Account", "type InputField_Account nobody", "type InputField_Password secret1");
        game.Server.Execute("refuse");
        // The client connects five times, with pauses of 4, 6, 8 and 10 seconds.
        game.Play("click Button_QueDingLogin", "pause 27.5");
        // The pauses add up to 4 + 6 + 8 + 10 = 28 seconds. At 27.5 the last attempt is still to
        // come, so no message may be open yet, but one must open within the next second.
        Assert.Null(Scene.Find("Button_ErrorTip1"));
        game.Play("wait Button_ErrorTip1 1", "expect Text_ErrorTip1 与服务器连接失败", "click Button_ErrorTip1", "pause 0.5");

        game.Play("click Button_QueDingLogin", "pause 1");
        // The server is back one second after the first attempt, so the repetition after 4 seconds
        // reaches it. It doesn't know this account, and its own refusal replaces the message about
        // the connection.
        game.Server.Execute("normal");
        game.Play("wait Button_ErrorTip1 5", "expect Text_ErrorTip1 账号或密码错误", "click Button_ErrorTip1", "pause 0.5");

        // A server that is silent is another case than one that refuses: the screen must be
        // released within 15 seconds, without a message box.
        game.Server.Execute("silent");
        game.Play("click Button_QueDingLogin", "wait Empty_ShieldTouch", "gone Empty_ShieldTouch 15");
        Assert.Null(Scene.Find("Button_ErrorTip1"));
    }

    [Fact]
    public void WhoLooksElsewhereWhileHeLogsOnIsToldWhatBecomesOfIt()
    {
        using var game = new SteppedGame();
        game.Play("wait Button_Login_Account 60", "click Button_Login_Account", "type InputField_Account xiaohai", "type InputField_Password secret1");
        game.Server.Execute("refuse");
        game.Play("click Button_QueDingLogin", "wait Empty_ShieldTouch");
        // Focus is lost and regained while the logon is being repeated. The screen must be blocked
        // again afterwards, and the 35 seconds leave room for the 28 that the attempts take.
        Scene.Focus(false);
        Scene.Focus(true);
        game.Play("wait Empty_ShieldTouch", "wait Button_ErrorTip1 35", "expect Text_ErrorTip1 与服务器连接失败");
    }

    [Fact]
    public void WhoseCodeWasNotSentCanAskForAnotherAtOnce()
    {
        using var game = new SteppedGame();
        game.LogOn();
        // Normally nothing listens on port 1 of this machine, so the request for a code fails.
        AppConst.SendCode = "http://127.0.0.1:1/?phone={0}&code={1}";
        Client.Ui.Dialogs.Open<BindPhoneDialog>();
        // The second message can only open if the button sends another request, so a button left
        // locked after the failure would stop the tour here.
        game.Play("wait InputField_PhoneNum", "pause 0.5", "type InputField_PhoneNum 13900001234", "click Button_BindPhone_GetCode",
            "wait Button_ErrorTip1", "pause 0.5", "click Button_ErrorTip1", "pause 0.5", "click Button_BindPhone_GetCode", "wait Button_ErrorTip1");
    }

    /// <summary>The server falls silent before it has sent the versions, or between the versions and the list of bundles.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStartWithASilentServerCanTryAgain(bool knowsVersions)
    {
        AppConst.versionDic.Clear();
        using var game = new SteppedGame();
        // Frames run only until the first version is there, so the silence falls before the list
        // of bundles. Without this step it begins before the versions.
        if (knowsVersions) game.PlayUntil(static () => AppConst.versionDic.Count > 0, "the versions arrive");
        game.Server.Execute("silent");
        game.Play("wait Button_Retry 60", "expect Text_Notice 服务器没有回应");
        game.Server.Execute("normal");
        game.Play("click Button_Retry", "wait Button_Login_Visitor 60");
    }

    /// <summary>The answer comes late, or the server can't be reached for so long that a message box says so, too.</summary>
    [Theory]
    [InlineData("late 20", 0)]
    [InlineData("refuse", 20)]
    public void AStartGoesOnByItselfWhenTheServerAnswers(string trouble, int seconds)
    {
        AppConst.versionDic.Clear();
        using var game = new SteppedGame();
        game.Server.Execute(trouble);
        game.Play("wait Button_Retry 60", "expect Text_Notice 服务器没有回应", $"pause {seconds}");
        game.Server.Execute("normal");
        // Button_Retry is not clicked in this test: the start has to go on alone, and a message
        // box that has opened meanwhile has to close as well.
        game.Play("wait Button_Login_Visitor 60", "gone Button_ErrorTip1");
    }

    [Fact]
    public void AnOlderLoadingScreenFetchesWhatIsMarkedAnew()
    {
        var asked = new List<string>();
        using var web = new WebStub((request, _) =>
        {
            var path = request.Url!.AbsolutePath;
            // The lock lets the stub answer on another thread than the one that reads the list.
            lock (asked) asked.Add(path);
            // An entry has a name, a mark and a size. The size of extra is 5, the length of hello.
            // The lines end otherwise than in the installed list below, so both endings have to be
            // understood.
            return Encoding.UTF8.GetBytes(path == "/version.txt" ? "v2\r\nold a 3\r\nextra b 5\r\n" : "hello");
        });
        using var game = new SteppedGame();
        game.Play("wait Button_Login_Visitor 60");
        ClientSettings.Current = ClientSettings.Current with { HotfixUrl = web.Address + "/" };
        // Without the version list that is installed with it, the game is reported as damaged.
        var screen = Show();
        game.Play("expect Text_Info 程序损坏");
        // The damaged screen is removed before the list of requests is emptied, so that it can't
        // add to what the next screen asks for.
        screen.Object.DestroyNow();
        lock (asked) asked.Clear();

        // The first version list is installed with the game.
        var packed = Directory.CreateTempSubdirectory("packed").FullName;
        // The new folder links to the bundles instead of copying them, and gets a version list of
        // its own.
        foreach (var file in Directory.GetFiles(Host.Current.BundleFolder)) File.CreateSymbolicLink(Path.Combine(packed, Path.GetFileName(file)), file);
        File.WriteAllText(Path.Combine(packed, "version.txt"), "v1\nold a 3\n");
        Host.Current.BundleFolder = packed;
        Show();
        game.Play("pause 3", "wait Button_Login_Visitor 60");
        Assert.Equal("hello", File.ReadAllText(AssetBundleManager.pathStorage + "extra"));
        // The mark of old is a in both lists, so only extra is fetched.
        Assert.Equal(["/version.txt", "/extra"], asked);

        // The downloaded list was saved, so nothing is new and the login view follows.
        Show();
        game.Play("gone Empty_LoadLayer 20");
        Assert.Equal(["/version.txt", "/extra", "/version.txt"], asked);
        Assert.Equal("v2", AppConst.RESVERSION);

        // A script can have damaged files downloaded again.
        asked.Clear();
        File.WriteAllText(AssetBundleManager.pathStorage + "extra", "");
        File.WriteAllText(AssetBundleManager.pathStorage + "old", "old");
        // By now extra has 0 bytes instead of 5, while old has the 3 that the list names.
        // ValidateAB must therefore fetch extra alone.
        Show().ValidateAB();
        game.Play("pause 3", "wait Button_Login_Visitor 60");
        Assert.Equal(["/version.txt", "/extra"], asked);
        Directory.Delete(packed, recursive: true);

        // Each call puts a fresh loading screen into the main scene, as a new start would.
        static LoadLayer Show() => Bundles.Template("intro_prefab/Empty_LoadLayer.prefab").Clone(Scene.FindByTag("MainScene")).AddComponent<LoadLayer>();
    }
}
