/*
 * Plays whole games against a test server that can be made silent, frozen or late by a text
 * command. Each test logs on, opens a dialog with the local Open and moves time on in steps. Some
 * tests send a result straight to the client, which gives exact control over amounts and timing.
 * Others let the server answer, and check that the waiting screen goes away, that a closed dialog
 * still pays, and that gold and goods come out right.
 */
using Client.Framework;
using Client.Hall;
using Engine;

namespace ClientTests.Events;

/// <summary>
/// The aquarium and the dragon's palace are played over the chat server. When it is silent or slow, nothing stays locked, and late
/// answers still count.
/// </summary>
public sealed class SeaGamesTests : IDisposable
{
    private readonly SteppedGame _game = new();

    /// <summary>
    /// The waiting screen may be missing altogether; the pattern then gives false, as it does for a
    /// hidden one.
    /// </summary>
    private static bool IsLocked => Scene.Find("Empty_WaitLoading") is { ActiveInHierarchy: true };

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheNewsAboveTheDragonBeginAgain()
    {
        _game.LogOn();
        _game.Play("server vip {Text_PlayerId} 4", "pause 0.5");
        Open("Hall_FightingDragonPalace", "龙宫乱斗", 26215);
        // Looking once a minute for three minutes shows that the news starts over and doesn't stop
        // after one pass.
        for (var minutes = 0; minutes < 3; minutes++)
        {
            _game.Pass(60);
            Assert.NotEmpty(Scene.Find("Broadcast")!.Children);
        }
    }

    /// <summary>The draw itself can be missed, or only the answer with the next round.</summary>
    [Theory]
    [InlineData("frozen")]
    [InlineData("silent")]
    public void TheAquariumGoesOnWhenADrawOrTheNextRoundIsMissed(string fault)
    {
        _game.LogOn();
        Open("Empty_WaterFish", "hall_prefab", 26261);
        _game.Pass(50);
        // The fault covers 22 seconds, from 50 to 72 after the first wait began, and six normal
        // seconds follow for the dialog to catch up.
        _game.Server.Execute(fault);
        _game.Pass(22);
        _game.Server.Execute("normal");
        _game.Pass(6);
        // The seconds must start with a digit from 1 to 9, so a countdown stuck at zero fails
        // while 5 or 45 passes.
        Assert.Matches("开奖倒计时:<color=yellow>0时0分[1-9]", Scene.Find("Text_DrawTime")!.GetComponent<Text>()!.Value);
        Assert.True(Scene.Find("Button_WaterPlay")!.GetComponent<Button>()!.Interactable);
    }

    [Fact]
    public void AnAwardStaysOpenWhileTheAquariumGoesOnDrawing()
    {
        _game.LogOn();
        Open("Empty_WaterFish", "hall_prefab", 26261);
        _game.Play("server give {Text_PlayerId} 36 3");
        // The draw without a win sits in the middle, since it must neither close the open award
        // nor clear it. The gold adds up to 30,000,000 + 0 + 5,000,000 = 35,000,000, beside the 3
        // pieces given before.
        foreach (var won in new[] { 30_000_000, 0, 5_000_000 })
        {
            HallMessages.AquariumOpened.Send(new() { wTimes = 5, wOpenIndex = 3, i64AwardScore = won });
            _game.Pass(8);
        }
        Assert.Equal(["3.00", "35000000.00"],
            Scene.Find("Empty_AwardTip")!.GetAllBelow<Text>().Where(static text => text.Object.Name == "Text_Count").Select(static text => text.Value));
    }

    /// <summary>The server sends the result when a draw begins; the balance must not show it before the draw has ended.</summary>
    [Fact]
    public void TheGoldBesideTheFoodsTellsNothingOfARunningDraw()
    {
        _game.LogOn();
        _game.Play("server give {Text_PlayerId} 1 2000000000", "pause 1", "clear Empty_Dialog");
        Open("Empty_WaterFish", "hall_prefab", 26261);
        Assert.Equal("20亿", Gold());
        var me = HallDataMgr.Instance.m_accountData;
        // The purse already contains the prize when the result comes, as with the real message
        // order. The label must hold it back: 2.5 billion less 500 million still reads 20亿 after
        // four seconds, and 25亿 after eight.
        me.SetPurse(gold: me.m_UserScore + 500_000_000);
        HallMessages.AquariumOpened.Send(new() { wTimes = 5, wOpenIndex = 3, i64AwardScore = 500_000_000 });
        _game.Pass(4);
        Assert.Equal("20亿", Gold());
        _game.Pass(4);
        Assert.Equal("25亿", Gold());

        static string Gold() => Scene.Find("SelectPropertyList")!.Find("pro5/Text_CurPropertyCount")!.GetComponent<Text>()!.Value;
    }

    /// <summary>Only the prize is hidden until the cards have been shown. The treasure box can be opened during the whole fight.</summary>
    [Fact]
    public void ThePalaceShowsAllGoldButThePrizeOfTheRunningAttack()
    {
        _game.LogOn();
        _game.Play("server vip {Text_PlayerId} 4", "pause 1", "clear Empty_Dialog");
        Open("Hall_FightingDragonPalace", "龙宫乱斗", 26215);
        var me = HallDataMgr.Instance.m_accountData;
        me.SetPurse(gold: 5_000);
        HallMessages.PalaceAttacked.Send(new() { i64UserScore = 5_000, nAttackAwardScore = 2_000, nAttackAwardIndex = 1 });
        _game.Pass(0.5);
        // The label shows the balance less the hidden prize: 5,000 - 2,000 = 3,000.
        Assert.Equal("3000", Gold());
        // Other gold that arrives during the attack shows at once, 6,000 - 2,000 = 4,000. Once the
        // cards have been shown, nothing is held back and the full 6,000 appears.
        me.SetPurse(gold: 6_000);
        _game.Pass(0.1);
        Assert.Equal("4000", Gold());
        _game.Pass(1);
        Assert.Equal("6000", Gold());
        me.SetPurse(gold: 20_000);
        _game.Pass(0.1);
        Assert.Equal("20000", Gold());

        static string Gold() => Scene.Find("Hall_FITDP_MyCoin")!.GetComponent<Text>()!.Value;
    }

    /// <summary>The player closes the palace before the answer, perhaps to open it again, or while the cards turn over.</summary>
    [Theory]
    [InlineData(0.1, false)]
    [InlineData(0.1, true)]
    [InlineData(1.5, false)]
    public void APrizeIsToldEvenIfThePalaceIsClosed(double seconds, bool opensAgain)
    {
        _game.LogOn();
        _game.Play("server vip {Text_PlayerId} 4", "pause 1", "clear Empty_Dialog", "server late 1");
        long won;
        // An attack can win nothing, which proves little about the award, so the test repeats
        // until one wins.
        do
        {
            var palace = (DragonPlayingDialog)Open("Hall_FightingDragonPalace", "龙宫乱斗", 26215);
            _game.Pass(2);
            var before = HallDataMgr.Instance.m_accountData.m_UserScore;
            palace.GoFight();
            // The answer takes one second. Closing after 0.1 seconds therefore comes before it,
            // and closing after 1.5 seconds falls into the turning of the cards.
            _game.Pass(seconds);
            palace.OnClickExit();
            _game.Pass(0.3);
            if (opensAgain) Open("Hall_FightingDragonPalace", "龙宫乱斗", 26215);
            _game.Pass(3);
            // The attack costs 10,000, which is added back to get the prize alone. A balance that
            // ends 10,000 lower means that nothing was won, and then no award may be on the
            // screen.
            won = HallDataMgr.Instance.m_accountData.m_UserScore - before + 10_000;
            Assert.Equal(won > 0 ? $"{won}.00" : null, Scene.Find("Empty_AwardTip")?.GetAllBelow<Text>().Single(static text => text.Object.Name == "Text_Count").Value);
        }
        while (won == 0);
    }

    [Fact]
    public void AnAutomaticFightCanBeStoppedBeforeAnAttackIsAnswered()
    {
        _game.LogOn();
        _game.Play("server vip {Text_PlayerId} 4", "pause 1", "clear Empty_Dialog");
        Open("Hall_FightingDragonPalace", "龙宫乱斗", 26215);
        _game.Play("click RuleShow_Exit", "pause 0.5", "server late 2", "click Hall_FITDP_BtnAutomaticOpen", "pause 0.5");
        Assert.True(IsLocked);
        // The second click comes while the first attack is still unanswered. It must end the
        // automatic mode without ending the wait, as the answer is still due.
        _game.Play("click Hall_FITDP_BtnAutomaticOpen", "pause 0.2");
        Assert.True(IsLocked);
        Assert.Null(Scene.Find("Hall_FITDP_BtnAutomaticClose"));
        _game.Pass(20);
        // Twenty seconds would be enough for more attacks, so 1/20 shows that just the first one
        // was made.
        Assert.Equal("1/20", Scene.Find("Hall_FITDP_BoxCount")!.GetComponent<Text>()!.Value);
    }

    [Theory]
    [InlineData("silent", false)]
    [InlineData("late 20", false)]
    [InlineData("late 3", true)]
    public void ASilentOrSlowChatServerLocksNoDialog(string fault, bool closes)
    {
        _game.LogOn();
        _game.Play("server vip {Text_PlayerId} 4", "pause 0.5");
        // Each row names a panel, its template, its bundle and the steps that spend something
        // there. The aquarium needs three steps: choose a food, put it on a fish, and play.
        foreach (var (panel, template, bundle, press) in new (int, string, string, Action<HallPanel>)[]
        {
            (26215, "Hall_FightingDragonPalace", "龙宫乱斗", static dialog => ((DragonPlayingDialog)dialog).GoFight()),
            (26261, "Empty_WaterFish", "hall_prefab", static dialog =>
            {
                ((WaterFishDialog)dialog).OnClickSelectProperty(1);
                dialog.GetHolon("Empty_WaterFish_Root")!.Children[1].Find("Image_Fish_Btn_bg")!.GetComponent<Button>()!.Click();
                ((WaterFishDialog)dialog).OnClickPlay();
            }),
        })
        {
            var dialog = Open(template, bundle, panel);
            var before = Purse();
            _game.Server.Execute(fault);
            press(dialog);
            // The second press falls into the wait for the first.
            press(dialog);
            Assert.True(IsLocked);
            if (closes) dialog.OnClickExit();
            // After 16 seconds the lock must be gone, even though an answer that is 20 seconds
            // late is still on its way. The six seconds that follow bring it in.
            _game.Pass(16);
            Assert.False(IsLocked);
            _game.Pass(6);
            _game.Server.Execute("normal");
            if (!closes)
            {
                // A dialog that stayed open must work again once the server is normal. If it was
                // closed, the late answer alone has to change the purse.
                press(dialog);
                _game.Pass(1);
            }
            Assert.NotEqual(before, Purse());
            dialog.Object.Destroy();
            _game.Pass(1);
            var purse = Purse();
            // Message 15118 must leave gold and goods as they were, which shows that the sums kept
            // after the late answers hold.
            MsgCenter.Send(new MsgBase(15118));
            _game.Pass(1);
            Assert.Equal(Purse(), purse);
        }

        // Gold and goods are joined in one text, so spending either shows up. Items with a count
        // of zero are left out, because an empty entry isn't a difference.
        static string Purse() =>
            $"{HallDataMgr.Instance.m_accountData.m_UserScore} {string.Join(' ', HallDataMgr.Instance.m_bag.Where(static item => item.Value != 0))}";
    }

    /// <summary>
    /// Asks for the dialog through the asset message and gives it two seconds to load. The template
    /// names both the prefab and the object in the scene, and the panel number must fit a ushort.
    /// </summary>
    private HallPanel Open(string template, string bundle, int panel)
    {
        MsgCenter.Send(new HunkAssetRes(true, 19001, bundle, template + ".prefab", (ushort)panel));
        _game.Pass(2);
        return Scene.Find(template)!.GetComponent<HallPanel>()!;
    }
}
