using Client.Boot;
using Client.Hall;
using Engine;

namespace ClientTests.Room;

/// <summary>
/// Every way into and out of every room, in a hurry, with a server that fails at it. The player ends in the hall, at the levels
/// or in the room that he asked for; nothing comes later, and from there he can go on. A new room joins by a row.
/// </summary>
public sealed class RoomEntryTests
{
    private static readonly string[] OutOfTheSea = ["click Button_FishBtnsArrow", "pause 0.5", "click Button_FishBtnsReturn", "click Button_ok 3"];

    private static readonly Row[] Rows =
    [
        new("levels", 1000, "FishRoom_Btn_1", "Empty_SeatManager", OutOfTheSea) { Picker = "Button_HallClassic" },
        new("deep levels", 6000, "FishRoom_Btn_6", "Empty_SeatManager", OutOfTheSea) { Picker = "Button_HallFish3DNormal" },
        new("quick start", 3000, "Button_HallFastStart", "Empty_SeatManager", OutOfTheSea),
        new("cards", 0, "Button_HallLongHu", "Text_Timer", ["click Button_Function", "click Button_back", "click Button_ok 3"]),
        new("moles", 200, "Button_HallWhacMoleFour", "Empty_CaveManager", ["click Button_Menu", "pause 0.5", "click Button_Exit 3"]),
    ];

    /// <summary>What the server does on the way in, and what on the way out.</summary>
    private static readonly (string In, string Out)[] Faults =
    [
        ("", ""),
        ("room LEVEL shut", "silent rooms"),
        ("room LEVEL full", "late 5 rooms"),
        ("room LEVEL gone", "kick USER rooms"),
        ("silent", "silent"),
        ("silent rooms", ""),
        ("late 20", ""),
        ("late 20 rooms", ""),
        ("refuse", ""),
        ("refuse rooms", ""),
        ("close-after-reply rooms", ""),
    ];

    public static TheoryData<string> Ways => [.. Rows.Select(row => row.Name)];

    [Theory]
    [MemberData(nameof(Ways))]
    public void WhoWantsToPlayIsThereOrWhereHeWas(string name)
    {
        var row = Array.Find(Rows, row => row.Name == name)!;
        using var game = new SteppedGame();
        game.LogOn();
        foreach (var (inward, outward) in Faults)
        {
            try
            {
                Try(inward, outward);
            }
            catch (Exception fault)
            {
                throw new InvalidOperationException($"in \"{inward}\", out \"{outward}\": {fault.Message}", fault);
            }
        }

        void Try(string inward, string outward)
        {
            Enter(3, inward);
            if (inward != "")
            {
                game.Pass(25);
                Tell("normal");
                Tell("room LEVEL open");
                Read();
                Expect("hall", "levels");
                game.Pass(20);
                Expect("hall", "levels");
                Enter(1, "");
            }
            game.Play($"wait {row.Room} 60", "gone loading_canvas 60", "pause 1");
            Expect("room");

            // A connection is cut when the player has just asked to leave; other faults begin before.
            var isCut = outward.StartsWith("kick", StringComparison.Ordinal);
            game.Play(row.Leave[..^1]);
            if (!isCut) Tell(outward);
            game.Play(row.Leave[^1]);
            if (isCut) Tell(outward);
            game.Pass(8);
            Tell("normal");
            Read();
            Expect("hall");
        }

        void Enter(int presses, string fault)
        {
            if (row.Picker != null && Place() == "hall") game.Play($"click {row.Picker} {presses}", $"wait {row.Press}");
            Tell(fault);
            game.Play($"click {row.Press} {presses}");
        }

        void Read()
        {
            while (Scene.Find("Button_ErrorTip1") is { ActiveInHierarchy: true }) game.Play("click Button_ErrorTip1", "pause 0.5");
        }

        void Tell(string command) => game.Server.Execute(command.Replace("LEVEL", $"{row.Level}").Replace("USER", HallDataMgr.Instance.m_accountData.m_pNickName));

        void Expect(params string[] places) => Assert.Contains(Place(), places);

        string Place()
        {
            var views = SceneManager.Instance;
            var places = new List<string>();
            if (views.Shown != null) places.Add(views.IsHallShown ? "hall" : "levels");
            if (IsSeen(row.Room)) places.Add("room");
            places.AddRange(new[] { "Empty_WaitLoading", "Empty_HallLoad", "Empty_FishRoomLoad", "ReconnectBg", "loading_canvas" }.Where(IsSeen));
            return string.Join(" and ", places);
        }

        static bool IsSeen(string thing) => Scene.Find(thing) is { ActiveInHierarchy: true };
    }

    /// <param name="Press">What leads into the room, and</param>
    /// <param name="Leave">out of it again.</param>
    private sealed record Row(string Name, int Level, string Press, string Room, string[] Leave)
    {
        /// <summary>The card that opens the levels.</summary>
        public string? Picker { get; init; }
    }
}
