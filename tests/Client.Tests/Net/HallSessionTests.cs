using Client.Boot;
using Client.Hall;
using Client.Net;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace ClientTests.Net;

/// <summary>Each reply, refusal or missing answer of the hall reaches the view that sent the request.</summary>
public sealed class HallSessionTests : NetTests
{
    private const int Wallet = 450;
    private const int WalletBegins = 497;
    private const int WalletEnds = 451;
    private const int Balance = 164;

    private readonly Peer _peer = new();
    private readonly List<string> _told = [];
    private View _view;

    public HallSessionTests()
    {
        _view = new SceneObject("view").AddComponent<View>();
        new SceneObject("replies").AddComponent<UserServiceReplies>();
        AppConst.LoginPort = _peer.Port;
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Hall;
    }

    public override void Dispose()
    {
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Login;
        base.Dispose();
        _peer.Dispose();
    }

    private static HallSession Session => HallSession.Instance;

    private void Deposit(long gold) => Session.Ask(new CMD_GP_UserSaveScore { lSaveScore = gold }, new Asker(
        _view,
        (answer, _) => _told.Add($"{gold}: {answer[^1].Read<CMD_GP_UserInsureSuccess>().lUserInsure}"),
        () => _told.Add($"{gold}: no")));

    private void AskForLetters() =>
        Session.Ask(new CMD_GP_QueryEmailList(), new Asker(_view, (_, _) => _told.Add("letters"), retry: why => _told.Add($"letters: {why}")));

    private sealed class View : Component;

    private void Answer(int sub, Protocol.Record? record = null)
    {
        _peer.Send(TCP_Head.Packet(201, sub, record?.ToBytes() ?? []));
        Frames(5);
    }

    private void Wealth(long banked = 0)
    {
        Answer(WalletBegins, new CMD_GP_NewPlayGiftForDay());
        Answer(Balance, new CMD_GP_UserInsureInfo { lUserInsure = banked });
        Answer(WalletEnds, new CMD_GP_QueryUserGoldResult());
    }

    private void Banked(long total) => Answer(166, new CMD_GP_UserInsureSuccess { lUserInsure = total });

    /// <summary>Checks that the client sends exactly these requests next.</summary>
    private void Hears(params int[] questions)
    {
        foreach (var question in questions)
        {
            Until(() => _peer.HasData);
            Assert.Equal(question, BitConverter.ToUInt16(_peer.Read(), 8));
        }
        Frames(3);
        Assert.False(_peer.HasData);
    }

    private void LetIn()
    {
        Until(() => _peer.HasCaller);
        _peer.Accept();
    }

    /// <summary>Makes the first deposit, which the server doesn't answer in time. The client then asks for the purse.</summary>
    private void DepositInVain()
    {
        Deposit(1);
        LetIn();
        Hears(161);
        Scene.Frame(15);
        Told("1: no");
        Hears(Wallet);
    }

    private void Told(params string[] told)
    {
        Until(() => _told.Count >= told.Length);
        Assert.Equal(told, _told);
        _told.Clear();
    }

    private static void IsDone()
    {
        Until(() => Session.OpenCount == 0);
        Assert.Equal(0, Session.OpenCount);
    }

    [Fact]
    public void AnIgnoredQuestionDoesNotTakeTheAnswerOfTheNext()
    {
        DepositInVain();
        Deposit(2);
        Hears(Wallet);
        Wealth();
        Hears(161);
        Banked(2);
        Told("2: 2");
    }

    /// <summary>The answers to both look alike, and the server needs twenty seconds for each.</summary>
    [Fact]
    public void ALateAnswerIsNotTakenForThatToAnotherRequest()
    {
        DepositInVain();
        Deposit(2);
        Hears(Wallet);
        Banked(1);
        Told("1: 1");
        Hears(161);
        Wealth();
        Wealth();
        Banked(3);
        Told("2: 3");
        IsDone();
    }

    /// <summary>The server works on several requests at the same time, and tells the purse long before it has done what the player asked for.</summary>
    [Fact]
    public void ThePurseIsReadAfterAnAnswerThatNobodyExpectedAnyMore()
    {
        Deposit(1);
        LetIn();
        Hears(161);
        Scene.Frame(15);
        Hears(Wallet);
        Wealth();
        IsDone();
        Banked(1);
        Hears(Wallet);
        Wealth(banked: 1);
        IsDone();
    }

    /// <summary>A server may work on several requests at the same time.</summary>
    [Fact]
    public void AnswersMayComeInAnyOrder()
    {
        Deposit(1);
        LetIn();
        Hears(161);
        Session.Ask(new CMD_GP_QueryUserGold());
        Hears(Wallet);
        Wealth();
        Told();
        Banked(1);
        Told("1: 1");
        IsDone();
    }

    /// <summary>The server has lost the request for a tab, and the player has opened another one. An answer to an earlier visit comes late.</summary>
    [Fact]
    public void AnAnswerFillsThePageThatItNames()
    {
        Open(2);
        LetIn();
        Hears(482);
        Open(3);
        Hears(482);
        Answer(483, new CMD_GP_FilledConfigResult { bSuccess = true, cbScene = 1 });
        Answer(483, new CMD_GP_FilledConfigResult { bSuccess = true, cbScene = 3 });
        Told("3");
        Scene.Frame(15);
        Told();

        void Open(int tab) => Session.Ask(new CMD_GP_LoadFilledConfig { nScene = tab },
            new Asker(_view, (_, _) => _told.Add($"{tab}"), retry: why => _told.Add($"{tab}: {why}")));
    }

    [Fact]
    public void WhatTheServerHasIgnoredIsSentAgainWhenThePlayerRepeatsIt()
    {
        Deposit(1);
        LetIn();
        Hears(161);
        Scene.Frame(15);
        Hears(Wallet);
        Deposit(1);
        Hears(Wallet);
        Wealth();
        Wealth();
        Hears(161);
        Banked(1);
        Told("1: no", "1: 1");
        IsDone();
    }

    [Fact]
    public void ALateAnswerCountsAndIsNotAskedForTwice()
    {
        DepositInVain();
        Deposit(1);
        Hears(Wallet);
        Banked(1);
        Told("1: 1");
        Wealth();
        Wealth();
        IsDone();
    }

    /// <summary>The server needs twenty seconds for each answer, and was asked for the purse before.</summary>
    [Fact]
    public void WhatASlowServerStillHasToAnswerIsNotSentAgain()
    {
        Session.Ask(new CMD_GP_QueryUserGold());
        LetIn();
        Hears(Wallet);
        Scene.Frame(2);
        Deposit(1);
        Hears(161);
        Scene.Frame(13);
        Hears(Wallet);
        Scene.Frame(2);
        Told("1: no");
        Hears(Wallet);
        Deposit(1);
        Hears(Wallet);
        Wealth();
        Hears(Wallet);
        Banked(1);
        Told("1: 1");
        for (var n = 0; n < 4; n++) Wealth();
        IsDone();
        Assert.False(_peer.HasData);
    }

    /// <summary>After a silence, it isn't known which question for the purse was answered first.</summary>
    [Fact]
    public void WhatWasLostAfterAnEarlierQuestionIsSentAgainSoon()
    {
        Session.Ask(new CMD_GP_QueryUserGold());
        LetIn();
        Hears(Wallet);
        Scene.Frame(2);
        Deposit(1);
        Hears(161);
        Scene.Frame(15);
        Told("1: no");
        Hears(Wallet);
        Deposit(1);
        Hears(Wallet);
        Wealth();
        Hears(Wallet);
        Wealth();
        Hears(161);
        Banked(1);
        Told("1: 1");
        IsDone();
    }

    [Fact]
    public void ARefusalIsForWhatThePlayerWaitsFor()
    {
        Session.Ask(new CMD_GP_QueryEmailList());
        LetIn();
        Hears(333);
        Deposit(1);
        Hears(161);
        Answer(501, new CMD_GP_OperateFailure());
        Told("1: no");
    }

    /// <summary>The server was silent, and has lost the requests of that time.</summary>
    [Fact]
    public void ARefusalReachesItsSenderAfterASilence()
    {
        DepositInVain();
        Session.Ask(new CMD_GP_PresentedProperty(), new Asker(_view, (_, _) => _told.Add("gift"), () => _told.Add("gift: no")));
        Hears(382);
        Answer(501, new CMD_GP_OperateFailure());
        Told("gift: no");
    }

    [Fact]
    public void WhatIsOpenWhenTheLineBreaksIsGivenUpAndThePurseReadAgain()
    {
        Deposit(1);
        LetIn();
        Hears(161);
        _peer.Close();
        Told("1: no");
        LetIn();
        Hears(Wallet);
        // The connection breaks again, after the first packet of the reply.
        Answer(WalletBegins, new CMD_GP_NewPlayGiftForDay());
        _peer.Close();
        Until(() => Session.OpenCount == 0);
        Scene.Frame(3);
        LetIn();
        Hears(Wallet);
        Wealth(banked: 1);
        IsDone();
        Assert.Equal(1, HallDataMgr.Instance.m_accountData.m_UserInsure);
    }

    /// <summary>
    /// The server closes the line after its answer, while a page and a deposit are on their way. Only the page is asked for again, and no longer
    /// when the new line closes without any answer.
    /// </summary>
    [Fact]
    public void APageThatMeetsTheClosingLineIsAskedForOnceMore()
    {
        Session.Ask(new CMD_GP_QueryUserGold());
        LetIn();
        Hears(Wallet);
        Wealth();
        AskForLetters();
        Deposit(1);
        Hears(333, 161);
        _peer.Close();
        Told("1: no");
        LetIn();
        Hears(333, Wallet);
        _peer.Close();
        Told("letters: 连接超时");
    }

    /// <summary>The bank's balance can be part of the wallet or the reply to a correct password.</summary>
    [Fact]
    public void AnIgnoredWalletDoesNotTakeTheBalanceOfTheBank()
    {
        Session.Ask(new CMD_GP_QueryUserGold());
        LetIn();
        Hears(Wallet);
        Session.Ask(new CMD_GP_QueryInsureInfo(), new Asker(_view, (_, _) => _told.Add("open")));
        Hears(165);
        Answer(Balance, new CMD_GP_UserInsureInfo());
        Told("open");
        // The purse is read again, as the player may have less than the client shows.
        Hears(Wallet);
    }

    [Fact]
    public void AServerMayAnswerWithThePurseAlone()
    {
        Session.Ask(new CMD_GP_QueryUserGold());
        LetIn();
        Hears(Wallet);
        Answer(WalletEnds, new CMD_GP_QueryUserGoldResult());
        IsDone();
        Session.Ask(new CMD_GP_QueryInsureInfo(), new Asker(_view, (_, _) => _told.Add("open")));
        Hears(165);
        Answer(Balance, new CMD_GP_UserInsureInfo());
        Told("open");
        IsDone();
    }

    [Fact]
    public void WhatCannotBeSentIsForgotten()
    {
        AppConst.LoginPort = Peer.NobodysPort;
        Deposit(1);
        Deposit(2);
        Told("1: no", "2: no");
        IsDone();
    }

    [Fact]
    public void ADeadLineIsClosed()
    {
        Deposit(1);
        LetIn();
        Hears(161);
        Scene.Frame(15);
        Hears(Wallet);
        Scene.Frame(15.1);
        Assert.True(_peer.IsLeft());
        LetIn();
        Hears(Wallet);
    }

    /// <summary>If the player's network address has changed, the old connection never answers again, so a retry opens a new one.</summary>
    [Fact]
    public void WhoAsksForAPageAgainGetsANewLine()
    {
        AskForLetters();
        LetIn();
        Hears(333);
        Scene.Frame(15);
        Told("letters: 连接超时");
        Hears(Wallet);
        AskForLetters();
        Assert.True(_peer.IsLeft());
        LetIn();
        Hears(333, Wallet);
    }

    /// <summary>The answer to the closed view's request may be lost. If both are answered, the first answer will do.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void APageThatIsOpenedAnewIsAskedForAgain(int answers)
    {
        AskForLetters();
        LetIn();
        Hears(333);
        _view.Object.DestroyNow();
        _view = new SceneObject("view").AddComponent<View>();
        AskForLetters();
        Hears(333);
        for (var i = 0; i < answers; i++) Answer(334, new CMD_GP_QueryEmailListResult());
        Told("letters");
        Assert.Equal(2 - answers, Session.OpenCount);
    }

    [Fact]
    public void ARefusedPageTellsTheServersReason()
    {
        AskForLetters();
        LetIn();
        Hears(333);
        Answer(501, new CMD_GP_OperateFailure { szDescribeString = "服务器维护中" });
        Told("letters: 服务器维护中");
        Scene.Frame(15);
        Told();
    }

    [Fact]
    public void TheNextPlayerHearsNothingOfTheLast()
    {
        Deposit(1);
        LetIn();
        Hears(161);
        _peer.Send(TCP_Head.Packet(201, 166, new CMD_GP_UserInsureSuccess { lUserScore = 7, lUserInsure = 7 }.ToBytes()));
        Thread.Sleep(50);
        HallDataMgr.Instance.m_accountData.SetPurse(gold: 5);
        Session.Close();
        Frames(10);
        Assert.Equal(5, HallDataMgr.Instance.m_accountData.m_UserScore);
        IsDone();
    }
}
