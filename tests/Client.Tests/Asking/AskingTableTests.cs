using Client.Fishing.GameFishRedPackage;
using Engine;
using Tour;

namespace ClientTests.Asking;

/// <summary>Whatever a table's server does, no dialog stays locked, and the client's purse is the same as the server's.</summary>
public sealed class AskingTableTests : IDisposable
{
    /// <summary>Seconds after which every draw has shown its result.</summary>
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
    public void NoDialogStaysLockedWhateverTheServerDoes(string name)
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

    /// <param name="Supply">Server command that gives the player something to exchange.</param>
    /// <param name="Press">Button that sends the request; {0} stands for the number of the current reward for staying.</param>
    /// <param name="Opens">Buttons that lead to it from the table.</param>
    private sealed record Row(string Name, string Supply, string Press, params string[] Opens)
    {
        /// <summary>Level of the 3D room; 0 for a 2D room.</summary>
        public int DeepLevel { get; init; }
    }
}
