/*
 * Plays a quiz question from the table to the hall, with a server in the same process. The first
 * question is asked at the table and answered after the return, and the second is asked while a
 * room page hides the hall and is left to run out.
 */
namespace ClientTests.Hall;

public sealed class QuizTests
{
    [Fact]
    public void AQuestionOfTheTableWaitsInTheHallUntilItIsAnswered()
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Play("click Button_HallFastStart", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 1");
        // Asked while the player sits at the table. The button must show there and again after the
        // return to the hall, until an answer is chosen.
        game.Server.Execute("quiz");
        game.Play("wait Button_Activity_Answer", "post 32222", "wait Text_PlayerName", "gone Empty_SeatManager", "wait Button_Activity_Answer 2",
            "pause 0.5", "click Button_Activity_Answer", "wait Toggle_Choice_1", "pause 0.5", "click Toggle_Choice_1", "gone Button_Activity_Answer 2");

        // A question that was asked while the hall was hidden appears there later, and ends by itself.
        game.Play("pause 6", "clear VariableDialog/Empty_Dialog", "click Button_HallClassic", "wait FishRoom_BtnMulti_1");
        game.Server.Execute("quiz");
        game.Play("pause 5", "click Button_FishBack_Room", "wait Button_Activity_Answer 3", "pause 10", "wait Button_Activity_Answer 1", "gone Button_Activity_Answer 7");
    }
}
