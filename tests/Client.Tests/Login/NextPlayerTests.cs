/*
 * Checks in a stepped game that pages, questions and waits vanish on the way back to the login
 * view, and that a minor's platform sign-in is forgotten.
 */
using Client.Boot;
using Client.Login;
using Client.Ui;

namespace ClientTests.Login;

/// <summary>After a logout, the login view shows nothing of the last player.</summary>
public sealed class NextPlayerTests
{
    [Fact]
    public void HisPageHisQuestionAndHisWaitEndWithHim()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var tips = GlobalTip.Instance!;
        tips.ShowWeb("http://127.0.0.1:1/page");
        tips.ShowMessageBoxOkCanel("还在吗？");
        tips.BeginWait(this, tips);
        // All three must have appeared first, or the "gone" steps below would prove nothing.
        game.Play("wait Empty_WebPage", "wait Empty_NetErrorTip", "wait Empty_WaitLoading");
        SceneManager.Instance.ReturnToLogin();
        game.Play("wait Button_Login_Visitor 20", "gone Empty_WebPage", "gone Empty_NetErrorTip", "gone Empty_WaitLoading");
    }

    [Fact]
    public void AMinorIsNotSignedInByTheNextStart()
    {
        using var game = new SteppedGame();
        game.LogOn();
        Wechat.Authorize(1, "platform id", "小海", "");
        RealName.Receive(2);
        game.Play("expect Text_ErrorTip1 未成年");
        // A sign-in still stored would log the minor on when the view next opens.
        Assert.False(Wechat.IsAuthorized(out _, out _, out _, out _));
    }
}
