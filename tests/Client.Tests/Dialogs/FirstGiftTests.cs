/*
 * Plays a visitor's first log-on up to the award's pop-up and answers that with a key, to check
 * that Enter leads to a table within about ten seconds and Escape doesn't.
 */
using Engine;

namespace ClientTests.Dialogs;

public sealed class FirstGiftTests
{
    [Theory]
    [InlineData(Key.Enter, true)]
    [InlineData(Key.Escape, false)]
    public void OnlyWhoWantsToGoesToATable(Key key, bool goes)
    {
        using var game = new SteppedGame();
        game.Play("server greet", "wait Empty_PN_Close 60", "pause 0.6", "click Empty_PN_Close", "gone Empty_PublicNotice", "click Button_Login_Visitor",
            "wait Empty_NP_BtnGet 20", "pause 0.8", "click Empty_NP_BtnGet", "wait Empty_AwardTip 10", "pause 1");
        Host.Current.Input.Keys.Add(key);
        game.Play("gone Empty_AwardTip 2", "pause 10");
        Assert.Equal(goes, Scene.Find("Empty_SeatManager") != null);
    }
}
