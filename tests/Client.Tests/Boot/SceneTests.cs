/*
 * Plays a whole stepped game from the hall into pickers and tables and back, and checks what is
 * left open after each move. xUnit makes a new instance for each test, so each one begins with its
 * own game, logged on by the constructor. The tests move it by scripted clicks or by sent
 * messages, let time pass, and then read the singletons and the children of tagged scene objects.
 */
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;

namespace ClientTests.Boot;

/// <summary>Only one view is open at a time, from the login to a table and back.</summary>
public sealed class SceneTests : IDisposable
{
    private readonly SteppedGame _game = new();

    public SceneTests() => _game.LogOn();

    private static GameState State => HallDataMgr.Instance.m_loginSetting.m_bStartGame;

    /// <summary>
    /// The channel and the activity hook are static, so what the log-off test sets would otherwise
    /// reach the tests that run later.
    /// </summary>
    public void Dispose()
    {
        (AppConst.Channel, ShareUtil.activity) = (1001, null);
        _game.Dispose();
    }

    [Fact]
    public void APickerIsMadeOnceAndShownAgain()
    {
        // The second round is the real check: a picker made anew would leave two children below
        // GameRoom, and Assert.Single would fail.
        for (var n = 0; n < 2; n++)
        {
            _game.Play("click Button_HallClassic 3", "wait FishRoom_Btn_1");
            Assert.False(SceneManager.Instance.IsHallShown);
            _game.Play("click Button_FishBack_Room 3", "wait Text_PlayerName", "pause 1");
            Assert.True(SceneManager.Instance.IsHallShown);
        }
        Assert.Single(Scene.FindByTag("GameRoom")!.Children);
    }

    [Fact]
    public void ThePlayerStaysInTheHallWhenThereIsNothingToEnter()
    {
        ViewMessages.EnterRoom.Send(GameServerKindID.FishCard);
        ViewMessages.EnterRoom.Send(GameServerKindID.LongHu);
        ViewMessages.EnterGame.Send(GameServerKindID.SmallGame2);
        ViewMessages.EnterGame.Send(GameServerKindID.FishCard);
        // Gives a view a second to open, so that one that comes late is noticed too.
        _game.Pass(1);
        Assert.Equal((GameState.Hall, true), (State, SceneManager.Instance.IsHallShown));
        Assert.Empty(Scene.FindByTag("GameRoom")!.Children);
    }

    [Fact]
    public void ATableLeadsToTheLevelThatWasChosenThere()
    {
        _game.Play("click Button_HallClassic", "click FishRoom_Btn_1", "wait Empty_SeatManager 60", "gone loading_canvas 60", "pause 1");
        // The wish is sent from inside a table. The script then waits for the hall's
        // Text_PlayerName before the next Empty_SeatManager, as the way to the other level leads
        // through the hall.
        ButtonManager.Instance!.GoHighLevelRoom(GameServerServerLevel.Fish2);
        _game.Play("wait Text_PlayerName", "wait Empty_SeatManager 60");
        Assert.Equal(GameServerServerLevel.Fish2, AppConst.gameLevelCurrent);
        _game.Play("gone loading_canvas", "pause 1", "post 32222", "wait Text_PlayerName", "pause 5");
        Assert.Equal(GameState.Hall, State);
    }

    [Fact]
    public void NothingStaysWhenThePlayerIsLoggedOff()
    {
        _game.Play("click Button_HallClassic", "click FishRoom_Btn_1", "wait Empty_SeatManager 60", "gone loading_canvas 60");
        // Collects the method names that the game passes to the activity hook, so that the test
        // can demand exactly one "Logout".
        var asked = new List<string>();
        (AppConst.Channel, ShareUtil.activity) = (17, (method, _) =>
        {
            asked.Add(method);
            return null;
        });
        SceneManager.Instance.ReturnToLogin();
        _game.Play("wait Button_Login_Visitor", "pause 1");
        Assert.Equal(GameState.Login, State);
        // Without this call, the store would sign the player in again.
        Assert.Equal(["Logout"], asked);
        Assert.Empty(Scene.FindByTag("GameRoom")!.Children);
        Assert.Empty(Scene.FindByTag("VariableDialog")!.Children);
        Assert.Null(Scene.Find("Fish"));
        Assert.True(Scene.FindByTag("MainCamera")!.GetComponent<Camera>()!.Enabled);
    }
}
