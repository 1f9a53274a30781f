using System.Text.RegularExpressions;
using Client.Tables;
using Engine;
using Tour;

namespace ClientTests.Dialogs;

/// <summary>
/// Like <see cref="AtOnceTests"/>, at the tables of all games: afterwards the purse is the server's, the player has the same buttons as
/// before, and he can return to the hall. What players do is written as in a tour.
/// </summary>
public sealed class AtOnceTableTests(HallVisit visit) : IClassFixture<HallVisit>
{
    private const string Classic = "Button_HallClassic 2", Deep = "Button_HallFish3DNormal 7", Gods = "Button_HallDaoDan 0", Moles = "Button_HallWhacMoleFour 0", Cards = "Button_HallLongHu 0";

    /// <summary>Seconds between the press and the other thing.</summary>
    private const double Middle = 0.6;

    /// <summary>Seconds after which every bonus game has ended.</summary>
    private const double Show = 40;

    private static readonly Dictionary<string, (string Place, string[] Press)> Deeds = new()
    {
        ["freeze"] = (Classic, ["click Button_110"]),
        ["missile"] = (Classic, ["server fish 22", "pause 3", "click Button_FishBtnsUseYulei"]),
        ["roll"] = (Classic, ["server fish 66", "pause 3", "server catch 66", "wait Fish_Random"]),
        ["flowers"] = (Classic, ["server beside 1", "pause 0.5", "click Button_MyFlower_Exchange", "pause 1", "click Button_CFlower_ChangeAll"]),
        ["cash"] = (Classic, ["server draw", "pause 0.5", "click Button_GetRedbag", "pause 0.8", "click PopRedBag_Go"]),
        ["god"] = (Gods, ["click Button_CallSeaFishBoss", "pause 1", "click Boss_78/Button_Call"]),
        ["stars"] = (Deep, ["server energy", "pause 1.2", "click Button_redPackage", "pause 0.6", "click Button_Draw", "pause 0.5", "click DrawItem3"]),
        ["plate"] = (Deep, ["server fish 70", "pause 5", "server catch 70"]),
        ["bomb mole"] = (Moles, ["server mole 12", "pause 0.7", "click Empty_CaveType1/Cave5/HamsterItem"]),
        ["box mole"] = (Moles, ["server mole 13", "pause 0.7", "click Empty_CaveType1/Cave5/HamsterItem", "pause 1.8", "click Button_Once"]),
        ["bet"] = (Cards, ["wait Timer_State_100 40", "pause 0.5", "click Button_Stake1000", "click Button_Position_Long"]),
    };

    private static readonly Dictionary<string, string[]> Others = new()
    {
        ["nothing"] = [],
        ["a payment"] = ["server give USER 1 12345 8 3"],
        ["a lost table"] = ["server kick USER rooms"],
        ["a lost line"] = ["server refuse", "server kick USER", "pause 5", "server normal"],
        ["a silent server"] = ["server silent", "pause 3", "server normal"],
        ["midnight"] = ["server days 1"],
    };

    private readonly SteppedGame _game = visit.Game;
    private readonly HallPages _hall = new(visit.Game);
    private readonly List<string> _faults = [];

    public static TheoryData<string> Names => [.. Deeds.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void AllIsWellAfterwards(string name)
    {
        var (place, press) = Deeds[name];
        _faults.AddRange(HallPages.FaultsOf(Others, other => Try(place, press, other)));
        Assert.True(_faults.Count == 0, string.Join("\n", _faults));
    }

    /// <summary>Returns which buttons the player has otherwise than before, by their path.</summary>
    private Dictionary<string, string> Try(string place, string[] press, KeyValuePair<string, string[]> other)
    {
        _game.Play("server normal", "clear Empty_Dialog");
        _hall.Enrich();
        _game.Play("pause 1", "clear Empty_Dialog", "pause 0.5");
        Enter(place);
        var before = Buttons();
        _game.Play(press);
        _game.Pass(Middle);
        foreach (var line in other.Value) _game.Play(line.Replace("USER", HallPages.Name));
        _game.Pass(Show);
        // Dragon-and-tiger ends with its line, and says so.
        CloseTip();
        _game.Play("clear Empty_PopDialogManager", "pause 1");
        var after = before;
        if (!Sees("Text_PlayerName"))
        {
            after = Buttons();
            Leave(place);
        }
        _game.Play("wait Text_PlayerName 20", "pause 2");
        CloseTip();
        if (Purses.Here != Purses.There) _faults.Add($"{other.Key}: the purse is {Purses.Here} instead of {Purses.There}");
        return after.Keys.Union(before.Keys).Where(button => after.GetValueOrDefault(button) != before.GetValueOrDefault(button))
            .ToDictionary(static button => button, button => $"was {before.GetValueOrDefault(button) ?? "hidden"}, and is {after.GetValueOrDefault(button) ?? "hidden"}");
    }

    private void CloseTip()
    {
        if (Sees("Button_ErrorTip1")) _game.Play("click Button_ErrorTip1", "pause 2");
    }

    private void Enter(string place)
    {
        var (button, level) = (place.Split(' ')[0], place.Split(' ')[1]);
        _game.Play($"click {button}");
        if (level != "0") _game.Play($"wait FishRoom_Btn_{level}", "pause 1", $"click FishRoom_Btn_{level}");
        if (place == Moles) _game.Play("wait Empty_CaveManager 20", "pause 4");
        else if (place == Cards) _game.Play("wait Text_Timer 20", "pause 1");
        else _game.Play("wait Empty_SeatManager 20", "gone loading_canvas", "pause 4", "clear Empty_PopDialogManager", "pause 0.5");
    }

    private void Leave(string place)
    {
        if (place == Cards) _game.Play("wait Timer_State_100 40", "click Button_Function", "click Button_back", "click Button_ok");
        else if (place == Moles) _game.Play("click Button_Menu", "pause 0.5", "click Button_Exit");
        else _game.Play("post 32222");
    }

    private static bool Sees(string name) => Scene.RootObjects.Any(root => root.FindBelow(name) is { ActiveInHierarchy: true });

    /// <summary>All visible buttons, without those that come and go with fish, moles, news and the last bet.</summary>
    private static Dictionary<string, string> Buttons()
    {
        var buttons = new Dictionary<string, string>();
        foreach (var button in Scene.RootObjects.ToArray().SelectMany(static root => root.GetAllBelow<Button>()))
            if (button.Object.ActiveInHierarchy && !Regex.IsMatch(button.Object.Path, "Fish_?\\d|HamsterItem|Effect_|FishItem|Broadcast|MultipleBet"))
                buttons[button.Object.Path] = button.Interactable ? "bright" : "grey";
        return buttons;
    }
}
