/*
 * Plays several days and contests and checks that the client's own count of gold, diamonds and
 * items agrees with the server's. Take collects gifts through the menus, Catch earns contest
 * points, and IsWhatTheServerSays compares the purse before and after a fresh reading. The command
 * "days" on the server ends a day, so gifts have to be taken and fish caught before it runs. Two
 * further tests look at the mole game's points and at the older contest page.
 */
using Client.Hall;
using Engine;

namespace ClientTests.Hall;

/// <summary>A player who stays logged on for days gets the same gifts as one who logs on every day.</summary>
public sealed class WeekTests : IDisposable
{
    private const int Boss = 39;

    private readonly SteppedGame _game = new();

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>
    /// Items with a count of zero are left out, so that a used-up item and one that isn't in the
    /// bag give the same text.
    /// </summary>
    private static string Purse =>
        $"gold {Me.m_UserScore}, diamonds {Me.m_Ingot}, bag {string.Join(' ', HallDataMgr.Instance.m_bag.Where(item => item.Value != 0))}";

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EveryGiftOfEveryDayIsHis()
    {
        _game.LogOn();
        // The offer of seven days ends before the eighth, on which the other gifts must still
        // come. After the loop its button must be gone from the menu.
        for (var day = 1; day <= 8; day++)
        {
            _game.Server.Execute($"stay {Me.m_pNickName} 70");
            Take("Button_HallSign", "Empty_SI_GoSign");
            if (day <= 7) Take("Button_HallSeven", "Empty_SD_Get");
            Take("Button_HallOnline", "btn_get", "btn_get");
            // The points for checking in and for time online are enough for the first box of the day.
            Take("Button_HallTask", "Empty_GM_Button_Get", "Empty_GM_Button_Get", "Empty_TP_Box1");
            _game.Server.Execute("days 1");
        }
        _game.Play("post 15118", "pause 1", "click Button_HallFreeCoin", "pause 0.3", "gone Button_HallSeven");
    }

    [Fact]
    public void ContestsAreWonAndLost()
    {
        _game.LogOn();
        _game.Play("click Button_HallFastStart", "wait Empty_SeatManager 20", "pause 1");
        // Twenty bosses on the first day are enough for first place, and a single one on the
        // second day isn't. Each change of day closes a contest, whose prize comes by mail.
        Catch(20);
        _game.Server.Execute("days 1");
        _game.Pass(2);
        Catch(1);
        _game.Server.Execute("days 1");
        _game.Play("pause 2", "post 32222", "wait Text_PlayerName", "pause 2", "clear Empty_Dialog", "click Button_HallMail", "wait Empty_Mail_Item",
            "pause 0.5");
        var titles = Scene.Find("Empty_MN_ScrollViewCon")!.GetAllBelow<Text>().Where(text => text.Name == "Title").Select(text => text.Value).ToArray();
        Assert.Contains("捕鱼大赛昨日第1名", titles);
        // Exactly one more contest letter may be there, the one for the second day with another
        // rank.
        Assert.Single(titles, title => title.StartsWith("捕鱼大赛昨日", StringComparison.Ordinal) && title != "捕鱼大赛昨日第1名");
        _game.Play("click Empty_MN_GetAll", "wait Empty_AwardTip", "pause 0.3");
        IsWhatTheServerSays();
    }

    /// <summary>The points include the gold from boxes and the bonus for nobles.</summary>
    [Fact]
    public void TheContestCountsThePointsThatAreToldOnLeaving()
    {
        _game.LogOn();
        _game.Server.Execute($"vip {Me.m_pNickName} 10");
        _game.Play("click Button_HallWhacMoleFour", "wait Empty_CaveManager 20", "pause 2.5");
        for (var i = 0; i < 3; i++)
        {
            _game.Server.Execute("mole 5");
            _game.Play("pause 0.8", "click Empty_CaveType1/Cave5/HamsterItem", "pause 1");
        }
        var struck = Me.HaveCatchFishScore;
        // This blow leads to the box, whose gold must raise the points above those of the plain
        // hit before. Both counts are compared only after leaving with Button_Once, when the
        // server has told the total.
        _game.Server.Execute("mole 13");
        _game.Play("pause 0.8", "click Empty_CaveType1/Cave5/HamsterItem", "pause 1.8", "click Button_Once", "wait Effect_BoxAward 4");
        var told = Me.HaveCatchFishScore;
        Assert.True(told > struck && struck > 0);
        Assert.Equal(told, _game.Server.Accounts.Find(Me.m_dwUserID)!.Diary.Count(Server.Deed.MolePoints));
    }

    /// <summary>The older layout can't show the prizes for tycoons, so it leaves them out.</summary>
    [Fact]
    public void TheOlderLayoutTellsNoPrizesOfTycoons()
    {
        _game.LogOn();
        // The older layout is cloned straight from its template, without the menu.
        var dialog = Bundles.Template("hall_prefab/Empty_FishingContestOld.prefab").Clone(Scene.Find("VariableDialog/Empty_Dialog")!).GetComponent<FishContestDialog>()!;
        // The first contest must list its places without a prize figure and the second with one.
        // Checking Pc_Item0 as well shows that the list itself was filled.
        foreach (var (contest, hasPrize) in new[] { (1, false), (2, true) })
        {
            dialog.SwitchTypePage(contest);
            _game.Pass(1);
            Assert.Equal((true, hasPrize), (Scene.Find("Pc_Item0") != null, Scene.Find("Pc_Item0/number") != null));
        }
    }

    /// <summary>
    /// Each boss is brought in and caught before the next one comes.
    /// </summary>
    private void Catch(int bosses)
    {
        for (var i = 0; i < bosses; i++)
        {
            _game.Server.Execute($"fish {Boss}");
            _game.Server.Execute($"catch {Boss}");
        }
    }

    /// <summary>
    /// Needs at least one gift, because the first one's button shows that the dialog is ready. Each
    /// award has to be closed before the next button is pressed, as its tip would lie over the
    /// dialog. A button may be named twice if two gifts wait behind it.
    /// </summary>
    private void Take(string dialog, params string[] gifts)
    {
        _game.Play("click Button_HallFreeCoin", $"click {dialog}", $"wait {gifts[0]}", "pause 0.6");
        foreach (var gift in gifts) _game.Play($"click {gift}", "wait Empty_AwardTip_Btn", "pause 0.4", "click Empty_AwardTip_Btn", "gone Empty_AwardTip");
        _game.Play("clear Empty_Dialog", "pause 0.2");
        IsWhatTheServerSays();
    }

    private void IsWhatTheServerSays()
    {
        // Read before the post, which loads the purse anew from the server. Taken afterwards, both
        // texts would come from the same reading and the comparison would prove nothing.
        var shown = Purse;
        _game.Play("post 15118", "pause 0.5");
        Assert.Equal(Purse, shown);
    }
}
