namespace ClientTests;

public sealed class SteppedGameTests
{
    [Fact]
    public void ALetterIsShownHoweverLateItComes()
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Server.Execute("late 2");
        game.Play("click Button_HallMail", "pause 10", "expect Empty_MN_Content_Title 欢迎来到大海");
    }
}
