using Client.Fishing.GameFishRedPackage;
using Engine;
using Tour;

namespace ClientTests.Asking;

/// <summary>As in the hall: whatever the server of a table does, no dialog stays locked, and the player has what the server says.</summary>
public sealed class AskingTableTests : IDisposable
{
    /// <summary>In so many seconds every light has stopped.</summary>
    private const double Show = 9;

    private static readonly Row[] Rows =
    [
        new("beside 1", "Button_MyFlower_Exchange", "Button_CFlower_ChangeAll"),
        new("beside 2", "Button_MyBox_Exchange", "Button_CBox_ChangeAll"),
        new("beside 3", null, "Button_LuckSton_Exchange"),
        new("beside 4", "Button_LuckDice_Open", "Button_LuckDice_Attack"),
        new("draw", "Button_GetRedbag", "PopRedBag_Go"),
        new("reward", "Button_OnlineReward", "online_{0}/get"),
    ];

    private readonly SteppedGame _game = new();

    public AskingTableTests()
    {
        _game.LogOn();
        _game.Play("click Button_HallClassic", "wait FishRoom_Btn_1", "pause 1", "click FishRoom_Btn_1", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 1");
    }

    public static TheoryData<string> Supplies => [.. Rows.Select(row => row.Supply)];

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Supplies))]
    public void TheDialogSurvivesTheServer(string supply)
    {
        var row = Array.Find(Rows, row => row.Supply == supply)!;
        Try("answered", "", () => _game.Pass(Show), tells: true);
        Try("no answer", "silent rooms", () => _game.Pass(16), tells: false);
        Try("late answer", "late 17 rooms", () =>
        {
            _game.Server.Execute("normal");
            _game.Pass(18 + Show);
        }, tells: true);
        Try("closed before the answer", "late 1 rooms", () => _game.Play("clear Empty_PopDialogManager", $"pause {Show}"), tells: true);
        Try("done, but the line is gone before the answer", "late 1 rooms", () =>
        {
            _game.Server.Execute($"kick {AskingHall.Me.m_dwUserID} rooms");
            _game.Server.Execute("normal");
            _game.Pass(12);
        }, tells: false);

        void Try(string what, string fault, Action play, bool tells)
        {
            _game.Server.Execute(row.Supply);
            _game.Pass(0.5);
            if (row.Opens != null) _game.Play($"click {row.Opens}", "pause 1");
            if (fault != "") _game.Server.Execute(fault);
            _game.Play($"click {string.Format(row.Press, DataManager.Instance!.OnlineID)} 3");
            play();
            Assert.Equal((what, tells, false), (what, Scene.Find("Empty_AwardTip") is { ActiveInHierarchy: true }, Scene.Find("Empty_WaitLoading") is { ActiveInHierarchy: true }));
            _game.Server.Execute("normal");
            _game.Play("clear Empty_PopDialogManager", "pause 1");
            Assert.Equal((what, Purses.There), (what, Purses.Here));
        }
    }

    /// <param name="Supply">The command that gives the player something to exchange.</param>
    /// <param name="Opens">The button of its dialog; nothing where the table itself asks.</param>
    /// <param name="Press">May name the present reward for staying.</param>
    private sealed record Row(string Supply, string? Opens, string Press);
}
