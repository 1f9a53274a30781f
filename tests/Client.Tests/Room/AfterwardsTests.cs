using System.Text.RegularExpressions;
using Client.Fishing.GameFishRedPackage;
using Client.Hall;
using Engine;
using Seen = System.Collections.Generic.Dictionary<string, System.Collections.Generic.HashSet<string>>;

namespace ClientTests.Room;

/// <summary>
/// Lets one thing after the other happen at a table, twice each. The controls show it the same way both times. When it is over, the table
/// looks as it did before: no light stays on, nothing stays in the way, and nothing is missing.
/// </summary>
public sealed class AfterwardsTests : IDisposable
{
    private static readonly string[] Parts = ["Empty_SeatManager", "Empty_EffectManager", "Empty_ButtonManger", "Empty_PopDialogManager", "Empty_MiniGameManager"];

    /// <summary>Bosses, questions and rewards that come by themselves, and what shots earn.</summary>
    private static readonly string[] Others =
    [
        "Boss_Tip", "Boss_Canvas", "Boss_Alarm", "Boss_Out", "Activity_Answer", "OnlineReward", "Broadcast", "GetAward_bg", "edbag", "PopLevelUp",
    ];

    /// <summary>What is won differs each time, and is seen while something else happens.</summary>
    private static readonly string[] Wins = ["Empty_EffectManager", "Empty_MiniGameManager", "GlodScore", "Content/Text_My"];

    private readonly SteppedGame _game = new(habits: Server.Habits.Quiet);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Button_HallClassic", 2, """
        click Btn_auto$2, pause 1, click Btn_auto$2
        click Button_110, click Button_111
        click Button_FouceShoot, click Button_Violent, click Button_Scatterloa
        click Button_FishBtnsArrow, pause 1, click Button_FishBtnsArrow
        click Button_Boom, pause 1, click Button_Boom
        click Button_SeatAdd$2, pause 1, click Button_SeatMinus$2
        server fish 24, pause 3, server catch 24
        server fish 69, pause 3, server catch 69
        click Button_MyFlower_Exchange, pause 1, click Button_MyFlower_CloseExchange
        server kick USER rooms
        """)]
    [InlineData("Button_HallFish3DNormal", 7, """
        click Button_110
        click Button_FouceShoot, pause 1, click Button_FouceShoot
        click Button_Violent, pause 1, click Button_Violent
        click Button_3Fire, pause 1, click Button_3Fire
        click Button_FishBtnsArrow, pause 1, click Button_FishBtnsArrow
        click Button_Boom, pause 1, click Button_Boom
        click Button_SeatAdd$2, pause 1, click Button_SeatMinus$2
        server fish 31, pause 4, server catch 31
        server fish 66, pause 4, server catch 66
        server kick USER rooms
        """)]
    public void TheTableLooksAsBefore(string way, int level, string deeds)
    {
        _game.LogOn();
        var me = HallDataMgr.Instance.m_accountData.m_dwUserID;
        _game.Server.Execute($"vip {me} 4");
        _game.Server.Execute($"give {me} 1 30000000 2 9000");
        _game.Play("pause 2", "clear Empty_Dialog");
        _game.Sit(way, level);
        _game.Pass(12);
        // A rare event can change the table during a deed. Only what goes wrong again in a second try is a fault.
        var faults = deeds.Replace("USER", $"{me}").Split('\n').SelectMany(deed => FaultsOf(deed) is [_, ..] ? FaultsOf(deed) : []).ToArray();
        Assert.True(faults.Length == 0, string.Join("\n", faults));
    }

    private List<string> FaultsOf(string deed)
    {
        var faults = new List<string>();
        // Coins of the last catch still fly, and who doesn't shoot would have to leave.
        EndGames();
        _game.Play("tap 560 400", "pause 5");
        var before = Watch(5);
        var (first, second) = (Try(deed, before, faults), Try(deed, before, faults));
        faults.AddRange(first.Except(second).Select(what => $"{deed}: only the first time {what}"));
        faults.AddRange(second.Except(first).Select(what => $"{deed}: only the second time {what}"));
        return faults;
    }

    /// <summary>Shots can catch a fish whose game covers the sea.</summary>
    private void EndGames()
    {
        for (; MiniGameManager.Instance!.CoversSea; _game.Pass(1))
            if (Look.Find("TotalBtn") is { ActiveInHierarchy: true } end) end.GetComponent<Button>()!.Click();
    }

    /// <summary>Returns what the controls have shown.</summary>
    private HashSet<string> Try(string deed, Seen before, List<string> faults)
    {
        var shown = new HashSet<string>();
        foreach (var line in deed.Split(", "))
        {
            EndGames();
            _game.Play(line);
            foreach (var (part, looks) in Watch(3))
                if (!Array.Exists(Wins, part.Contains))
                    shown.UnionWith(looks.Select(What).Except(before.GetValueOrDefault(part, []).Select(What)).Select(what => $"{part} {what}"));
        }

        EndGames();
        // Each part has to look again as it did, but not all at the same moment.
        var left = before.Keys.ToHashSet();
        var now = Around();
        for (var end = Time.Real + 40; Time.Real < end; now = Around())
        {
            left.RemoveWhere(part => now.TryGetValue(part, out var look) && before[part].Contains(look));
            if (left.Count == 0 && now.Keys.All(before.ContainsKey)) break;
            _game.Pass(0.4);
        }
        faults.AddRange(left.Select(part => $"{deed}: {part} was {before[part].First()}, and is {now.GetValueOrDefault(part, "gone")}"));
        faults.AddRange(now.Keys.Except(before.Keys).Select(part => $"{deed}: {part} stays, {now[part]}"));
        return shown;

        // Some parts hop while money comes in, so their places don't count.
        static string What(string look) => look.Split(", ")[0];
    }

    /// <summary>All looks of each part within some moments.</summary>
    private Seen Watch(int moments)
    {
        var seen = new Seen();
        for (; moments > 0; moments--)
        {
            foreach (var (part, look) in Around()) (seen.TryGetValue(part, out var looks) ? looks : seen[part] = []).Add(look);
            _game.Pass(0.4);
        }
        return seen;
    }

    /// <summary>What is seen around the sea. Money and clocks go on, so digits don't count.</summary>
    private static Dictionary<string, string> Around()
    {
        var seen = new Dictionary<string, string>();
        foreach (var (path, look) in Parts.Select(Look.Find).OfType<SceneObject>().SelectMany(Look.At))
            if (!Array.Exists(Others, path.Contains))
                seen[Regex.Replace(path, @"\[\d+\]", "")] = Regex.Replace(look, "\".*\"", static text => Regex.Replace(text.Value, @"\d+", "0"));
        return seen;
    }
}
