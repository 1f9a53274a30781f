using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Hall;
using Client.Tables;
using Engine;

namespace ClientTests.Room;

/// <summary>
/// Every way into and out of every room, with hurried presses and a server that fails. The player ends up in the hall, at the levels
/// or in the chosen room, stays there, and can go on playing. A new room needs one row.
/// </summary>
public sealed class RoomEntryTests : IDisposable
{
    private static readonly string[] OutOfTheSea = ["click Button_FishBtnsArrow", "pause 0.5", "click Button_FishBtnsReturn", "click Button_ok 3"];
    private static readonly string[] AnotherSea = ["click Button_FishBtnsArrow", "pause 0.5", "click Button_FishBtnsChangeRoom 3"];

    private static readonly string[] ToTheLastGames = ["drag SpecialView -500 0", "drag SpecialView -500 0", "drag SpecialView -500 0", "pause 1"];

    internal static readonly Row[] Rows =
    [
        new("levels", 1000, "FishRoom_Btn_1", "Empty_SeatManager", OutOfTheSea) { Way = ["click Button_HallClassic"], Other = AnotherSea },
        new("deep levels", 6000, "FishRoom_Btn_6", "Empty_SeatManager", OutOfTheSea) { Way = ["click Button_HallFish3DNormal"], Other = AnotherSea },
        new("arena", 11000, "FishRoom_Btn_12", "Empty_SeatManager", OutOfTheSea) { Way = [.. ToTheLastGames, "click Button_HallArena"], IsLikeOthers = true },
        new("quick start", 4000, "Button_HallFastStart", "Empty_SeatManager", OutOfTheSea),
        new("piranhas", 9000, "Button_HallDaoDan", "Empty_SeatManager", OutOfTheSea) { IsLikeOthers = true },
        new("piranha tables", 17000, "Empty_CV_QuickStart", "Empty_SeatManager", OutOfTheSea)
        {
            Way = [.. ToTheLastGames, "click Button_HallKillDragon"], ChoosesTable = true,
        },
        new("match", 10000, "Button_MatchScore_Start", "Empty_SeatManager", OutOfTheSea)
        {
            Way = [.. ToTheLastGames, "click Button_HallMatchScore"], IsLikeOthers = true,
        },
        new("red packets", 0, "Button_Hongbaochang", "Empty_SeatManager", OutOfTheSea)
        {
            Way = [.. ToTheLastGames, "click Button_HallRooms", "pause 3", "drag Button_Jinbichang -180 0"], IsLikeOthers = true,
        },
        new("cards", 0, "Button_HallLongHu", "Text_Timer", ["click Button_Function", "click Button_back", "click Button_ok 3"]),
        new("moles", 200, "Button_HallWhacMoleFour", "Empty_CaveManager", ["click Button_Menu", "pause 0.5", "click Button_Exit 3"])
        {
            Other = ["click Button_Menu", "pause 0.5", "click Button_ChangeRoom 3"],
        },
    ];

    /// <summary>Faults of the server on the way in and on the way out: a refusal, silence, late answers and a lost connection.</summary>
    private static readonly (string In, string Out)[] Faults =
    [
        ("", ""),
        ("room LEVEL shut", "silent rooms"),
        ("silent rooms", ""),
        ("late 20 rooms", "late 5 rooms"),
        ("kick USER", "kick USER"),
    ];

    /// <summary>Further faults, for rooms that aren't entered in the same way as others.</summary>
    private static readonly (string In, string Out)[] MoreFaults =
    [
        ("room LEVEL full", ""),
        ("room LEVEL gone", "kick USER rooms"),
        ("silent", "silent"),
        ("late 20", ""),
        ("refuse", ""),
        ("refuse rooms", ""),
        ("close-after-reply rooms", ""),
        ("kick USER rooms", ""),
    ];

    private readonly SteppedGame _game = new();
    private Row _row = Rows[0];

    public static TheoryData<string> Ways => [.. Rows.Select(row => row.Name)];

    public static TheoryData<string> WithOtherTables => [.. Rows.Where(row => row.Other != null).Select(row => row.Name)];

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Ways))]
    public void WhoWantsToPlayIsThereOrWhereHeWas(string name)
    {
        Begin(name);
        foreach (var (inward, outward) in _row.IsLikeOthers ? Faults : [.. Faults, .. MoreFaults]) Try($"in \"{inward}\", out \"{outward}\"", () =>
        {
            if (inward != "")
            {
                Press(3, inward);
                _game.Pass(25);
                Mend();
                // A lost connection comes back by itself, and a player who has chosen a table is let into a full room.
                string[] places =
                    IsCut(inward) || (_row.ChoosesTable && inward.EndsWith("full", StringComparison.Ordinal)) ? ["hall", "levels", "room"] : ["hall", "levels"];
                Expect(places);
                _game.Pass(20);
                Expect(places);
            }
            if (Place() != "room") Enter();
            Play(_row.Leave, outward);
            _game.Pass(8);
            Mend();
            Expect("hall");
        });
    }

    [Theory]
    [MemberData(nameof(WithOtherTables))]
    public void WhoWantsAnotherTableIsThereOrInTheHall(string name)
    {
        Begin(name);
        foreach (var fault in new[] { "", "silent rooms", "late 20 rooms", "kick USER rooms" }) Try(fault, () =>
        {
            if (Place() != "room") Enter();
            // A table can't be left right after it was entered.
            _game.Pass(4);
            Play(_row.Other!, fault);
            _game.Pass(30);
            Mend();
            _game.Pass(10);
            Expect("room", "hall");
            if (fault == "") Expect("room");
        });
    }

    /// <summary>A player whose table doesn't come back ends up in the hall, instead of waiting for ever.</summary>
    [Theory]
    [InlineData("levels")]
    [InlineData("deep levels")]
    [InlineData("cards")]
    [InlineData("moles")]
    public void WhoLosesHisConnectionIsAtTheTableAgainOrInTheHall(string name)
    {
        Begin(name);
        foreach (var fault in new[] { "", "late 5 rooms", "room LEVEL shut", "silent rooms", "close-after-reply rooms", "refuse rooms" }) Try(fault, () =>
        {
            if (Place() != "room") Enter();
            _game.Pass(6);
            Tell(fault);
            Tell("kick USER rooms");
            _game.Pass(70);
            if (!IsSeen("Button_ErrorTip1")) Expect("room", "hall");
            Mend();
            _game.Pass(10);
            Expect("room", "hall");
        });
    }

    /// <summary>A player whose cannon can do more than the room allows is moved to a table in the next one.</summary>
    [Fact]
    public void WhoHasOutgrownHisRoomIsInTheNextOneOrInTheHall()
    {
        Begin("levels");
        foreach (var fault in new[] { "", "room 2000 shut", "silent rooms", "late 20 rooms", "kick USER rooms" }) Try(fault, () =>
        {
            Enter();
            if (!IsCut(fault)) Tell(fault);
            for (var twice = 0; twice < 2; twice++) ButtonManager.Instance!.GoHighLevelRoom(GameServerServerLevel.Fish2);
            if (IsCut(fault)) Tell(fault);
            _game.Pass(40);
            Tell("room 2000 open");
            Mend();
            _game.Pass(10);
            Expect("room", "hall");
            if (fault == "") Assert.Equal(("room", GameServerServerLevel.Fish2), (Place(), RoomEntry.Current.Level));
            if (Place() == "room") Play(_row.Leave, "");
            _game.Pass(5);
            Expect("hall");
        });
    }

    private void Begin(string name)
    {
        _row = Array.Find(Rows, row => row.Name == name)!;
        _game.LogOn();
        // Some rooms admit only nobles, and matches cost gold.
        Tell("vip USER 1");
        Tell("give USER 1 10000000");
        _game.Play("wait Empty_AwardTip", "clear Empty_Dialog");
    }

    private static void Try(string what, Action play)
    {
        try
        {
            play();
        }
        catch (Exception fault)
        {
            throw new InvalidOperationException($"{what}: {fault.Message}", fault);
        }
    }

    private void Enter()
    {
        Press(3, "");
        _game.Play($"wait {_row.Room} 60", "gone loading_canvas 60", "pause 1");
        Expect("room");
    }

    private void Press(int times, string fault)
    {
        if (!IsAtHand(_row.Press))
            _game.Play([.. _row.Way.Select(line => line.StartsWith("click", StringComparison.Ordinal) ? $"{line} {times}" : line), $"wait {_row.Press}"]);
        Play([$"click {_row.Press} {times}"], fault);
    }

    /// <summary>Plays lines of a tour, with a fault that begins before the last one. A connection is cut right after it instead.</summary>
    private void Play(string[] lines, string fault)
    {
        _game.Play(lines[..^1]);
        if (!IsCut(fault)) Tell(fault);
        _game.Play(lines[^1]);
        if (IsCut(fault)) Tell(fault);
    }

    private static bool IsCut(string fault) => fault.StartsWith("kick", StringComparison.Ordinal);

    /// <summary>Ends all faults of the server, and closes the messages that the player got.</summary>
    private void Mend()
    {
        Tell("normal");
        Tell("room LEVEL open");
        while (IsSeen("Button_ErrorTip1")) _game.Play("click Button_ErrorTip1", "pause 0.5");
    }

    private void Tell(string command) =>
        _game.Server.Execute(command.Replace("LEVEL", $"{_row.Level}").Replace("USER", HallDataMgr.Instance.m_accountData.m_pNickName));

    private void Expect(params string[] places) => Assert.Contains(Place(), places);

    private string Place()
    {
        var views = SceneManager.Instance;
        var places = new List<string>();
        if (views.Shown != null) places.Add(views.IsHallShown ? "hall" : "levels");
        if (IsSeen(_row.Room)) places.Add("room");
        places.AddRange(new[] { "Empty_WaitLoading", "Empty_HallLoad", "Empty_FishRoomLoad", "ReconnectBg", "loading_canvas" }.Where(IsSeen));
        // An open dialog counts as a place, too: presses that were meant for the last view must not open one here.
        if (Scene.Find("Empty_Dialog") is { } dialogs) places.AddRange(dialogs.Children.Select(dialog => dialog.Name));
        return string.Join(" and ", places);
    }

    private static bool IsSeen(string thing) => Scene.Find(thing) is { ActiveInHierarchy: true };

    private static bool IsAtHand(string thing) =>
        Scene.Find(thing) is { ActiveInHierarchy: true, WorldPosition: var at } && at.X > 0 && at.Y > 0 && at.X < Window.Design.X && at.Y < Window.Design.Y;

    /// <param name="Press">Button that leads into the room.</param>
    /// <param name="Leave">Lines of a tour that lead out of the room.</param>
    internal sealed record Row(string Name, int Level, string Press, string Room, string[] Leave)
    {
        /// <summary>Lines of a tour that lead from the hall to the button.</summary>
        public string[] Way { get; init; } = [];

        public bool ChoosesTable { get; init; }

        public bool IsLikeOthers { get; init; }

        /// <summary>Lines of a tour that lead to another table.</summary>
        public string[]? Other { get; init; }
    }
}
