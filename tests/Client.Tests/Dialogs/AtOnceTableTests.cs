/*
 * Starts something at a table, lets another event come 0.6 seconds later, and looks for traces
 * that stay. AllIsWellAfterwards runs once for each key of Deeds and tries it against the entries
 * of Others. Try expects a seated player, and leaves him seated at a new table for the next try.
 * The HallVisit fixture is shared by the tests of this class, so each test has to end in the hall.
 * Faults are collected and reported together.
 */
using System.Text.RegularExpressions;
using Client.Ui;
using ClientTests.Room;
using Engine;
using Server;
using Tour;

namespace ClientTests.Dialogs;

/// <summary>
/// Like <see cref="AtOnceTests"/>, at the tables of all games: afterwards the purse is the server's, and the player has the same buttons as
/// when he sits down anew. What players do is written as in a tour.
/// </summary>
public sealed class AtOnceTableTests(HallVisit visit) : IClassFixture<HallVisit>
{
    /// <summary>Seconds between the press and the other thing.</summary>
    private const double Middle = 0.6;

    /// <summary>Seconds after which most of it has ended, and after which every bonus game and skill has.</summary>
    private const double Show = 10, LongShow = 46;

    /// <summary>
    /// Static fields are set in the order they are written, so these rows and Shots must stay above
    /// Deeds, which copies them. Further down they would still be null there.
    /// </summary>
    private static readonly RoomEntryTests.Row Flowers = To("levels", "FishRoom_Btn_2"), Boxes = To("levels", "FishRoom_Btn_3"), Gems = To("levels", "FishRoom_Btn_4"),
        Dice = To("levels", "FishRoom_Btn_5"), Deep = To("deep levels", "FishRoom_Btn_7"), DeepBoxes = To("deep levels", "FishRoom_Btn_9"),
        Gods = To("piranhas"), Moles = To("moles"), Cards = To("cards");

    private static readonly string[] Shots = ["tap 560 260 5"];

    /// <summary>What players do: every game, and shots in each kind of room.</summary>
    private static readonly Dictionary<string, (RoomEntryTests.Row Room, string[] Press)> Deeds = new()
    {
        ["shots"] = (To("levels"), Shots),
        ["shots at a chosen table"] = (To("piranha tables"), Shots),
        ["shots in a match"] = (To("match"), Shots),
        ["shots for red packets"] = (To("red packets"), Shots),
        ["shots in the arena"] = (To("arena"), Shots),
        ["freeze"] = (Flowers, ["click Button_110"]),
        ["call"] = (Flowers, ["click Button_111"]),
        ["lock"] = (Flowers, ["click Button_FouceShoot"]),
        ["rage"] = (Flowers, ["click Button_Violent"]),
        ["scatter"] = (Flowers, ["click Button_Scatterloa"]),
        ["piranhas"] = (Flowers, ["click Button_CallPiranha"]),
        ["missile"] = (Flowers, ["server fish 22", "pause 3", "click Button_FishBtnsUseYulei"]),
        ["torpedo"] = (Flowers, ["server fish 22", "pause 3", "click Button_Boom", "pause 0.5", "click Button_100", "wait Empty_FishYuLeiSelect", "pause 0.6",
            "click Item2", "wait Effect_Fish_yulei_Lock"]),
        ["cannon"] = (Gems, ["click FortUpgrade_bg"]),
        ["roll"] = (Flowers, ["server fish 66", "pause 3", "server catch 66", "wait Fish_Random"]),
        ["turned cards"] = (Flowers, ["server fish 48", "pause 3", "server level", "server catch 48", "wait Empty_FishBox", "pause 1", "click Card0"]),
        ["carnival"] = (Flowers, ["server fish 70", "pause 3", "server catch 70", "wait Fish_MiniGame", "pause 4"]),
        ["treasure"] = (Flowers, ["server search", "pause 1", "click GetAward_bg", "pause 1.5", "click Go", "pause 0.5", "click Button_ok", "wait fish_searchtreasure",
            "pause 5", "click card3"]),
        ["boss"] = (Flowers, ["server boss 34", "pause 3"]),
        ["cash"] = (Flowers, ["server draw", "pause 0.5", "click Button_GetRedbag", "pause 0.8", "click PopRedBag_Go"]),
        ["another table"] = (Flowers, ["pause 6", "post 15187"]),
        ["flowers"] = (Flowers, ["server beside 1", "pause 0.5", "click Button_MyFlower_Exchange", "pause 1", "click Button_CFlower_ChangeAll"]),
        ["boxes"] = (Boxes, ["server beside 2", "pause 0.5", "click Button_MyBox_Exchange", "pause 1", "click Button_CBox_ChangeAll"]),
        ["gems"] = (Gems, ["server beside 3", "pause 0.8", "click Button_LuckSton_Exchange"]),
        ["dice"] = (Dice, ["server beside 4", "pause 0.5", "click Button_LuckDice_Open", "pause 0.8", "click Button_LuckDice_Attack"]),
        ["god"] = (Gods, ["click Button_CallSeaFishBoss", "pause 1", "click Boss_78/Button_Call"]),
        ["god caught"] = (Gods, ["click Button_CallSeaFishBoss", "pause 1", "click Boss_78/Button_Call", "pause 7", "server catch 78", "pause 2"]),
        ["stars"] = (Deep, ["server energy", "pause 1.2", "click Button_redPackage", "pause 0.6", "click Button_Draw", "pause 0.5", "click DrawItem3"]),
        ["pig"] = (Deep, ["server pig", "server fish 31", "pause 4", "server catch 31", "pause 1"]),
        ["plate"] = (Deep, ["server fish 70", "pause 5", "server catch 70"]),
        ["deep torpedo"] = (Deep, ["click Button_Boom", "pause 0.4", "click Button_100", "pause 0.4", "tap 560 260"]),
        ["deep scatter"] = (Deep, ["click Button_Scatterloa"]),
        ["deep freeze"] = (Deep, ["click Button_110"]),
        ["another deep table"] = (Deep, ["pause 6", "post 15187"]),
        ["turning box"] = (DeepBoxes, ["server energy", "pause 1", "click Button_redPackage_Box"]),
        ["deep dice"] = (DeepBoxes, ["server fish 69", "pause 5", "server catch 69", "pause 1"]),
        ["deep roll"] = (DeepBoxes, ["server fish 66", "pause 5", "server catch 66", "pause 1"]),
        ["thunder mole"] = Mole(10),
        ["bomb mole"] = Mole(12),
        ["king mole"] = Mole(8),
        ["ice mole"] = Mole(9),
        ["dice mole"] = Mole(11),
        ["box mole"] = Mole(13, "pause 1.8", "click Button_Once"),
        ["boss mole"] = (Moles, ["server mole 14", "pause 1"]),
        ["other moles"] = (Moles, ["pause 3", "click Button_Menu", "click Button_ChangeRoom"]),
        ["bet"] = (Cards, ["wait Timer_State_100 40", "pause 0.5", "click Button_Stake1000", "click Button_Position_Long"]),
        ["bet decided"] = (Cards, ["wait Timer_State_100 40", "pause 0.5", "click Button_Stake1000", "click Button_Position_Long", "wait Timer_State_101 30", "pause 5"]),
    };

    /// <summary>
    /// USER stands for the player's name and is filled in by Try. The line is refused before the
    /// player is kicked, so that he can't come back at once. A disturbance ends with "server
    /// normal", or the next try would suffer from it.
    /// </summary>
    private static readonly Dictionary<string, string[]> Others = new()
    {
        ["news"] = ["server days 1", "server give USER 1 12345 8 3", "server vip USER 6", "server say 大家好", "server horn 阿海$1$1$5000"],
        ["a lost line"] = ["server refuse", "server kick USER", "pause 5", "server normal"],
        ["a silent server"] = ["server silent", "pause 3", "server normal"],
    };

    /// <summary>
    /// Starts empty for each name, since xUnit makes a new object for each test.
    /// </summary>
    private readonly List<string> _faults = [];
    /// <summary>
    /// Both are set at the start of AllIsWellAfterwards, before any helper uses them.
    /// </summary>
    private SteppedGame _game = null!;
    private HallPages _hall = null!;

    /// <summary>
    /// Passes on only the names, and the test looks up the rest in Deeds. A new entry there is a
    /// new test.
    /// </summary>
    public static TheoryData<string> Names => [.. Deeds.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void AllIsWellAfterwards(string name) => visit.Play(game =>
    {
        (_game, _hall) = (game, new(game));
        var (room, press) = Deeds[name];
        Enter(room);
        _faults.AddRange(HallPages.FaultsOf(Others, other => Try(room, press, other)));
        // Leaves before the assertion, so that the next test finds the hall even if this one
        // fails.
        Leave(room);
        Assert.True(_faults.Count == 0, string.Join("\n", _faults));
    }, Habits.Quiet);

    /// <summary>Returns which buttons the player has otherwise than when he sits down anew, by their path.</summary>
    private Dictionary<string, string> Try(RoomEntryTests.Row room, string[] press, KeyValuePair<string, string[]> other)
    {
        // Serves only to end the waiting below early. The verdict compares with a table entered
        // anew.
        var before = Buttons();
        _game.Play(press);
        _game.Pass(Middle);
        foreach (var line in other.Value) _game.Play(line.Replace("USER", HallPages.Name));
        _game.Pass(Show);
        CloseAll();
        // Bonus games may last longer than the first 10 seconds. This waits for up to 36 more (46
        // - 10), two at a time and closing what pops up, and stops as soon as the buttons are as
        // before.
        for (var end = Time.Real + LongShow - Show; Time.Real < end && DifferencesOf(Buttons(), before).Any(); CloseAll()) _game.Pass(2);
        // Text_PlayerName means that the player is back in the hall, for example after a lost
        // line. Then there are no table buttons to compare, and no table to leave.
        var kept = Sees("Text_PlayerName") ? null : Buttons();
        if (kept != null) Leave(room);
        // The player is in the hall by now in both cases. This fault goes straight into _faults,
        // while differing buttons are returned.
        if (Purses.Here != Purses.There) _faults.Add($"{other.Key}: the purse is {Purses.Here} instead of {Purses.There}");
        // Done even if there is nothing to compare, because the next try and the last Leave need a
        // seated player.
        Enter(room);
        return kept == null ? [] : DifferencesOf(kept, Buttons()).ToDictionary();
    }

    /// <summary>
    /// The union also finds buttons that only one side has. Such a button is null on the other
    /// side, so one that was grey and is missing later reads "is grey, and hidden at a new table".
    /// </summary>
    private static IEnumerable<KeyValuePair<string, string>> DifferencesOf(Dictionary<string, string> kept, Dictionary<string, string> anew) =>
        anew.Keys.Union(kept.Keys).Where(button => kept.GetValueOrDefault(button) != anew.GetValueOrDefault(button))
            .Select(button => KeyValuePair.Create(button, $"is {StateOf(button, kept)}, and {StateOf(button, anew)} at a new table"));

    private static string StateOf(string button, Dictionary<string, string> buttons) => buttons.GetValueOrDefault(button) ?? "hidden";

    /// <summary>Closes whatever waits for the player.</summary>
    private void CloseAll()
    {
        // The dialogs are copied to an array first, because DestroyNow changes the tree that is
        // being searched.
        foreach (var dialog in Scene.RootObjects.ToArray().SelectMany(static root => root.GetAllBelow<Dialog>()).ToArray()) dialog.Object.DestroyNow();
        _game.Pass(0.5);
        // Each button is looked for only when its turn comes, so one that appears after an earlier
        // click is still found if it stands later in the list.
        foreach (var button in new[] { "Button_ErrorTip1", "TotalBtn", "Button_RoomMenuBack" })
            if (Sees(button)) _game.Play($"click {button}", "pause 1");
        // The same button opens and closes the menu, so it may be clicked only while the menu is
        // open.
        if (Sees("Menu_Area")) _game.Play("click Button_Menu");
    }

    /// <summary>
    /// Expects the player in the hall and returns when he sits in the room, with the loading view
    /// gone and dialogs closed. Without the last CloseAll, a greeting could spoil the list of
    /// buttons.
    /// </summary>
    private void Enter(RoomEntryTests.Row room)
    {
        _hall.Clear();
        // Unlocks all levels. The client hears of it with the gifts.
        _hall.Player.GunMultiple = 500;
        _hall.Enrich();
        _game.Pass(1);
        // Gifts can open dialogs, which would cover the buttons of the way.
        CloseAll();
        // Scrolls the hall's list back to its start, where an earlier visit may have moved it.
        // Without such a list nothing happens.
        Scene.Find("SpecialView")?.GetComponent<ScrollView>()?.Position = default;
        _game.Play([.. room.Way, $"wait {room.Press}", "pause 1", $"click {room.Press}", $"wait {room.Room} 20", "gone loading_canvas", "pause 4"]);
        CloseAll();
    }

    /// <summary>
    /// Returns only when the hall shows the player's name and its dialogs are closed, which is what
    /// Enter expects.
    /// </summary>
    private void Leave(RoomEntryTests.Row room)
    {
        // In the sea, the buttons lead out in different ways, depending on how near the next treasure is.
        _game.Play([.. room.Room == "Empty_SeatManager" ? ["post 32222"] : room.Leave, "wait Text_PlayerName 20", "pause 2"]);
        CloseAll();
    }

    /// <summary>
    /// Asks every root object, so a hidden object under one root doesn't hide a visible one of the
    /// same name under another.
    /// </summary>
    private static bool Sees(string name) => Scene.RootObjects.Any(root => root.FindBelow(name) is { ActiveInHierarchy: true });

    /// <summary>All visible buttons, without those that come and go with fish, moles, news, quizzes, earned treasures and the last bet.</summary>
    private static Dictionary<string, string> Buttons()
    {
        // Hidden buttons get no entry, which is how the comparison knows them. Buttons with the
        // same path share one entry, and the last one counts.
        var buttons = new Dictionary<string, string>();
        // The pattern is looked for anywhere in the path, so a button deep below Fish_22 or Fish22
        // is left out as well. What comes and goes by chance would otherwise count as a
        // difference.
        foreach (var button in Scene.RootObjects.ToArray().SelectMany(static root => root.GetAllBelow<Button>()))
            if (button.Object.ActiveInHierarchy && !Regex.IsMatch(button.Object.Path, "Fish_?\\d|HamsterItem|Effect_|FishItem|Broadcast|Activity_Answer|GetAward_bg|MultipleBet"))
                buttons[button.Object.Path] = button.Interactable ? "bright" : "grey";
        return buttons;
    }

    /// <summary>
    /// The name must be one of RoomEntryTests.Rows, or the result is null. Another button is set on
    /// a copy, so the shared row stays as it is.
    /// </summary>
    private static RoomEntryTests.Row To(string way, string? press = null)
    {
        var row = Array.Find(RoomEntryTests.Rows, row => row.Name == way)!;
        return press == null ? row : row with { Press = press };
    }

    /// <summary>
    /// Builds the script for one kind of mole: Mole(13, "pause 1.8", "click Button_Once") gives
    /// five lines, the three that call and hit it and then these two.
    /// </summary>
    private static (RoomEntryTests.Row Room, string[] Press) Mole(int kind, params string[] then) =>
        (Moles, [$"server mole {kind}", "pause 0.7", "click Empty_CaveType1/Cave5/HamsterItem", .. then]);
}
