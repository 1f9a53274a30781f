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
        new("flowers", "beside 1", "Button_CFlower_ChangeAll", "Button_MyFlower_Exchange"),
        new("boxes", "beside 2", "Button_CBox_ChangeAll", "Button_MyBox_Exchange"),
        new("gems", "beside 3", "Button_LuckSton_Exchange"),
        new("dice", "beside 4", "Button_LuckDice_Attack", "Button_LuckDice_Open"),
        new("cash", "draw", "PopRedBag_Go", "Button_GetRedbag"),
        new("reward for staying", "reward", "online_{0}/get", "Button_OnlineReward"),
        new("stars", "energy", "DrawItem3", "Button_redPackage", "Button_Draw") { DeepLevel = 7 },
        new("turning box", "energy", "Button_redPackage_Box") { DeepLevel = 9 },
    ];

    private readonly SteppedGame _game = new();

    public static TheoryData<string> Names => [.. Rows.Select(row => row.Name)];

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void TheDialogSurvivesTheServer(string name)
    {
        var row = Array.Find(Rows, row => row.Name == name)!;
        _game.LogOn();
        _game.Server.Execute($"give {AskingHall.Me.m_dwUserID} 1 30000000");
        _game.Pass(1.5);
        if (row.DeepLevel == 0) _game.Sit(level: 1);
        else _game.Sit("Button_HallFish3DNormal", row.DeepLevel);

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
            foreach (var button in row.Opens) _game.Play($"click {button}", "pause 1");
            if (fault != "") _game.Server.Execute(fault);
            _game.Play($"click {string.Format(row.Press, DataManager.Instance!.OnlineID)} 3");
            play();
            Assert.Equal($"{what}: award shown {tells}, still waiting False",
                $"{what}: award shown {Scene.Find("Empty_AwardTip") is { ActiveInHierarchy: true }}, still waiting {Scene.Find("Empty_WaitLoading") is { ActiveInHierarchy: true }}");
            _game.Server.Execute("normal");
            _game.Play("clear Empty_PopDialogManager", "pause 1");
            Assert.Equal((what, Purses.There), (what, Purses.Here));
        }
    }

    /// <param name="Supply">The command that gives the player something to exchange.</param>
    /// <param name="Press">May name the present reward for staying.</param>
    /// <param name="Opens">The way to it, where it is not the table itself that asks.</param>
    private sealed record Row(string Name, string Supply, string Press, params string[] Opens)
    {
        /// <summary>Of the 3D rooms; 0 for the others.</summary>
        public int DeepLevel { get; init; }
    }
}
