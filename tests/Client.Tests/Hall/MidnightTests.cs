/*
 * Plays the client against a server in the same process and moves the server's date on while a
 * dialog is open. Each test logs on, uses up an offer or looks at a dated text, runs the command
 * "days", and then checks that the dialog shows the new day or month. The client learns of the
 * change from the answer to ReadPurse, from a refused press, or at the table without either.
 * Logging on has to come first, because the player is looked up by the nickname that the client
 * then knows.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace ClientTests.Hall;

/// <summary>Midnight passes while a dialog is open whose daily offer was used up.</summary>
public sealed class MidnightTests : IDisposable
{
    private readonly SteppedGame _game = new();

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>
    /// The server's own record of the player, found again at each use. Tests change it to prepare a
    /// state and read it to see what the server has really booked.
    /// </summary>
    private Server.Player Player => _game.Server.Accounts.FindByAnyName(Me.m_pNickName)!;

    public void Dispose() => _game.Dispose();

    /// <param name="isNoticed">Whether the client has noticed the new day. If not, the server refuses the first press.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFestivalGoesOnWithTheFirstLord(bool isNoticed)
    {
        _game.LogOn();
        Player.Tokens[Goods.CandyBomb.ID] = 500;
        Client.Ui.Dialogs.Open(HallButtonClick.Saints);
        _game.Play("wait Text_CurrentBossLevel", "pause 1");
        // The number of attacks that fell a lord isn't fixed, so the button is pressed until the
        // label names the second level.
        _game.PlayUntil(() =>
        {
            Attack();
            return Level() == "2级.南瓜领主";
        }, "the first lord falls");
        _game.Play("pause 3", "clear Empty_AwardTip");
        BeginDay(isNoticed);
        // The server has begun the new day but the client still shows the second lord. This press
        // is refused, and the refusal is what brings the dialog back to the first lord.
        if (!isNoticed)
        {
            Attack();
            _game.Pass(2);
        }
        Assert.Equal("1级.南瓜领主", Level());
        // Counted after the refused press, so that the difference below belongs to one accepted
        // attack, which costs two bombs.
        var bombs = Player.Tokens[Goods.CandyBomb.ID];
        Attack();
        _game.Pass(3);
        Assert.Equal(bombs - 2, Player.Tokens[Goods.CandyBomb.ID]);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TasksBeginAnew(bool isNoticed)
    {
        _game.LogOn();
        _game.Server.Execute($"stay {Me.m_pNickName} 70");
        Client.Ui.Dialogs.Open(HallButtonClick.Task);
        _game.Play("wait Empty_GM_Button_Get", "pause 1");
        BeginDay(isNoticed);
        // The award was earned yesterday, so this press is refused and makes the client load the
        // tasks of the new day.
        if (!isNoticed) _game.Play("click Empty_GM_Button_Get", "pause 1");
        // Only buttons that are running count, so a button that exists without running doesn't
        // fail the test.
        Assert.DoesNotContain(Find("Empty_TP_Content_Daily").GetAllBelow<Button>(), button => button.Name == "Empty_GM_Button_Get" && button.IsRunning);
        Assert.False(Find("Empty_A_Button_DailyTasks_RedDot").Active);
    }

    [Fact]
    public void NoblesDrawAgainInANewMonth()
    {
        _game.LogOn();
        _game.Server.Execute($"vip {Me.m_pNickName} 5");
        _game.Pass(1);
        // Uses up the draw before the dialog opens, so that the mask lies over its button from the
        // start.
        HallSession.Instance.Ask(new CMD_GP_RewardFuntion { wFuntionID = 1 });
        _game.Pass(1);
        Client.Ui.Dialogs.Open(HallButtonClick.Vip);
        _game.Pass(1);
        Assert.True(Find("Mask_Lucky_GetReward").Active);
        // No month has more than 31 days, so this step leaves the current month from any date.
        // From 31 January it even passes over February.
        _game.Server.Execute("days 31");
        HallRequests.ReadPurse.Send();
        _game.Pass(1);
        Assert.False(Find("Mask_Lucky_GetReward").Active);
        Assert.True(Find("Button_Lucky_GetReward").GetComponent<Button>()!.Interactable);
    }

    [Fact]
    public void FestivalsShowTheDatesOfTheNewMonth()
    {
        _game.LogOn();
        _game.Server.Execute($"vip {Me.m_pNickName} 9");
        _game.Pass(1);
        // Each round moves the date on by another 31 days, so each festival is opened in one month
        // and must change its text in a later one. The text from before is kept to prove that the
        // new date wasn't already there.
        foreach (var (festival, text) in new[]
        {
            (HallButtonClick.LuckyTor, "Text_LuckyTor_Time"), (HallButtonClick.RicePudding, "Text_Rice_Time"), (HallButtonClick.RoseChange, "Text_Rose_Time"),
            (HallButtonClick.MidAutumn, "Text_MidAutumn_time"), (HallButtonClick.LuckBuning, "Text_LuckBuning_time"), (HallButtonClick.Saints, "Text_Saints_time"),
        })
        {
            _game.Play("clear Empty_Dialog");
            Client.Ui.Dialogs.Open(festival);
            _game.Pass(2);
            var before = Find(text).GetComponent<Text>()!.Value;
            _game.Server.Execute("days 31");
            HallRequests.ReadPurse.Send();
            _game.Pass(2);
            var month = _game.Server.Today.Month;
            Assert.Contains($"{month}月1日", Find(text).GetComponent<Text>()!.Value);
            Assert.DoesNotContain($"{month}月1日", before);
        }
    }

    [Fact]
    public void WhoStaysAtTheTableIsRewardedAgain()
    {
        _game.LogOn();
        // Set before the player sits down, so that the table opens with all rewards taken and the
        // button hidden.
        Player.RewardsToday = 6;
        _game.Sit(level: 1);
        Assert.False(Find("Button_OnlineReward").Active);
        _game.Server.Execute("days 1");
        _game.Pass(1);
        Assert.True(Find("Button_OnlineReward").Active);
        Assert.Equal((1, 0), (DataManager.Instance!.OnlineID, DataManager.Instance.OnlineStatus));
        _game.Server.Execute("reward");
        _game.Play("pause 1", "click Button_OnlineReward", "wait online_1", "pause 0.5");
        Find("online_1").Find("get")!.GetComponent<Button>()!.Click();
        _game.Pass(1);
        // The count was 6 yesterday. A result of 1 shows that the server began again from zero and
        // booked just this reward.
        Assert.Equal(1, Player.RewardsToday);
    }

    /// <summary>
    /// Searches below each root and takes the first match. Inactive objects are found too, which
    /// the checks of Active rely on. A name that is nowhere makes First throw, so the test fails
    /// here and not at a later null.
    /// </summary>
    private static SceneObject Find(string name) => Scene.RootObjects.Select(root => root.FindBelow(name)).First(found => found != null)!;

    private static string Level() => Find("Text_CurrentBossLevel").GetComponent<Text>()!.Value;

    /// <summary>
    /// Does nothing while the button is locked, so it can be called again and again while an
    /// earlier attack is still being shown.
    /// </summary>
    private static void Attack()
    {
        if (Find("Button_Saints_Attack").GetComponent<Button>() is { Interactable: true } attack) attack.Click();
    }

    /// <summary>
    /// Moves the server's date by one day. With isNoticed the client asks for its purse and learns
    /// of the new day from the answer. Without it the client still believes in the old day
    /// afterwards, and the caller's next press meets the refusal.
    /// </summary>
    private void BeginDay(bool isNoticed)
    {
        _game.Server.Execute("days 1");
        if (isNoticed) HallRequests.ReadPurse.Send();
        _game.Pass(1);
    }
}
