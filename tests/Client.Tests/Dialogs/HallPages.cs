using System.Globalization;
using System.Text.RegularExpressions;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using ClientTests.Asking;
using Engine;
using Protocol;
using Server;

namespace ClientTests.Dialogs;

/// <summary>Opens dialogs in the hall of a whole game, and compares what they show with what they should.</summary>
internal sealed class HallPages(SteppedGame game) : IHall
{
    /// <summary>Dialogs whose templates are in no bundle.</summary>
    private static readonly string[] Unmade = ["Empty_ExCode", "Empty_EarnRedPack", "Empty_StimulusReturn"];

    /// <summary>Parts that may differ: news of other players, prizes that are shown in turn, a welcome that is shown once, and the letter that is being read.</summary>
    public static readonly string[] MayDiffer = ["Text_AllWY_Count", "Item1_GloryPoint", "Broadcast", "Forge", "ND_PropertyContent", "Empty_Activity_PlayingZodiac/Mask", "FITDP_RuleShow",
        "Empty_Mail_Item[0] (button)", "Empty_Mail_Item[1] (button)"];

    /// <summary>Every dialog of the hall, and every page of the activity centre.</summary>
    public static IEnumerable<(HallPanelKind Kind, int Activity)> All
    {
        get
        {
            foreach (var kind in HallPanelKind.All)
                if (kind is { Component: not null, Reply: not 0 } && !Unmade.Contains(kind.Template)) yield return (kind, 0);
            foreach (var activity in HallDataMgr.Instance.activityInfo.Keys.ToArray()) yield return (HallPanelKind.Of(typeof(NewActivityDialog)), activity);
        }
    }

    public static string Name => Me.m_pNickName;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>Whether the sign is shown that something is loading.</summary>
    public static bool IsLoading => Scene.Find("Empty_WaitLoading") is { ActiveInHierarchy: true };

    /// <summary>Whether the player can't press anything until an answer comes.</summary>
    public static bool IsLocked => IsLoading && Scene.Find("Empty_WaitLoading/Lock_n") is { Active: true };

    public Player Player => game.Server.Accounts.FindByAnyName(Name)!;

    /// <summary>All that the server has put into the player's purse and bag, by goods.</summary>
    public Dictionary<int, decimal> Wealth => new(Item.All.Select(item => KeyValuePair.Create(item.Goods, (decimal)Player.Bag.GetValueOrDefault(item.ID))))
    {
        [Goods.Gold.ID] = Player.Gold, [Goods.Diamond.ID] = Player.Diamonds, [Goods.RedPacket.ID] = (decimal)Player.RedPackets,
    };

    /// <summary>What has been added to <see cref="Wealth"/>.</summary>
    public Dictionary<int, decimal> GainsSince(Dictionary<int, decimal> before) => Wealth.Where(goods => goods.Value > before[goods.Key])
        .ToDictionary(static goods => goods.Key, goods => goods.Value - before[goods.Key]);

    private static IEnumerable<Dialog> Dialogs => Scene.Find("VariableDialog/Empty_Dialog")!.GetAllBelow<Dialog>();

    /// <summary>Lists what an open dialog shows otherwise than the same dialog when it is opened now, by its place.</summary>
    public static Dictionary<string, string> FaultsOf(Dialog open, Func<Dialog?> openAnew)
    {
        var kept = Shown(open.Object);
        var (anew, again) = (Shown(openAnew()?.Object), Shown(openAnew()?.Object));
        return anew.Keys.Union(kept.Keys).Where(place => !Array.Exists(MayDiffer, place.Contains) && anew.GetValueOrDefault(place) == again.GetValueOrDefault(place)
            && kept.GetValueOrDefault(place) != anew.GetValueOrDefault(place)).ToDictionary(
                place => $"{open.GetType().Name}: {place}",
                place => $"shows {kept.GetValueOrDefault(place) ?? "nothing"}, and {anew.GetValueOrDefault(place) ?? "nothing"} when it is opened anew");
    }

    /// <summary>Lets one thing after the other happen, and lists what is wrong afterwards.</summary>
    /// <param name="attempt">Lets one thing happen, and returns what is wrong afterwards, by its place.</param>
    public static IEnumerable<string> FaultsOf<T>(Dictionary<string, T> others, Func<KeyValuePair<string, T>, Dictionary<string, string>> attempt)
    {
        foreach (var other in others)
        {
            var faults = attempt(other);
            if (faults.Count == 0) continue;
            // A round that ended at this moment, or a rare win, doesn't do so twice.
            var again = attempt(other);
            foreach (var (place, what) in faults)
                if (again.ContainsKey(place)) yield return $"{other.Key}: {place} {what}";
        }
    }

    /// <summary>Closes all dialogs and opens one. Null if it doesn't stay open.</summary>
    /// <param name="activity">Number of the page on which the activity centre opens.</param>
    public HallPanel? Open(HallPanelKind kind, int activity = 0)
    {
        Clear();
        (Me.bOpenInActivity, Me.nCurOutActivityID) = (activity == 0, activity);
        Client.Ui.Dialogs.Open(kind);
        game.Pass(2);
        return Dialogs.OfType<HallPanel>().FirstOrDefault(dialog => dialog.GetType() == kind.Component);
    }

    /// <summary>Gives the player enough of everything, and the level of a noble.</summary>
    public void Enrich()
    {
        var player = Player;
        player.Paid = 0;
        player.Bought.Clear();
        player.Glory.Extend(game.Server.Now, 60);
        foreach (var token in player.Tokens.Keys.ToArray()) player.Tokens[token] = 30;
        Tell("vip USER 5");
        Tell($"give USER 1 90000000 2 5000 3 500 8 99 {Items(50)}");
    }

    /// <summary>Goods of all kinds, as the server's console expects them.</summary>
    public static string Items(int count) => string.Join(' ', Item.All.Where(static item => item.ID >= 100).Select(item => $"{item.Goods} {count}"));

    public void Clear()
    {
        foreach (var dialog in Dialogs.ToArray()) dialog.Object.DestroyNow();
        game.Pass(0.1);
    }

    public void Tell(string command) => Assert.NotEqual(PracticeServer.Help, game.Server.Execute(command.Replace("USER", Name)));

    public void Pass(double seconds) => game.Pass(seconds);

    public void Buy(Sale kind, int goods, int price)
    {
        var till = game.Server.Till;
        Assert.NotNull(till.Pay(till.Order(Player, $"{(int)kind}", $"{goods}", $"{price}").OrderID).Paid);
    }

    public void Do(Protocol.Record deed)
    {
        Client.Net.HallSession.Instance.Ask(deed);
        game.Pass(0.5);
    }

    public void JoinGuild()
    {
        HallRequests.JoinGuild.Send(Neighbour.Coral);
        game.Pass(0.5);
    }

    /// <summary>
    /// The prizes in an award's pop-up, by goods: each has a picture with its number, and an amount. Cannons, wings, runes and activity
    /// points, which no purse contains, are left out.
    /// </summary>
    public static Dictionary<int, decimal> Prizes(SceneObject? award)
    {
        var prizes = new Dictionary<int, decimal>();
        foreach (var picture in award?.GetAllBelow<Image>() ?? [])
        {
            if (Regex.Match($"{picture.Sprite?.Name}", @"^(property|itemicon_)(\d+)$") is not { Success: true, Groups: [_, var kind, var id] }) continue;
            var number = int.Parse(id.Value, CultureInfo.InvariantCulture);
            var goods = kind.Value == "property" ? number : number == Goods.Gold.Received ? Goods.Gold.ID : Goods.OfItem(number);
            if (goods <= Goods.RedPacket.ID || Item.OfGoods(goods) != null)
                prizes[goods] = picture.Object.Parent!.GetAllBelow<Text>().SelectMany(static text => Numbers(text.Value)).First();
        }
        return prizes;
    }

    /// <summary>The numbers in a text. Large ones may be written as 1,234 or 1.5万.</summary>
    public static IEnumerable<decimal> Numbers(string text) => Regex.Matches(text, @"([\d,]*\d(?:\.\d+)?)([万亿]?)").Select(static match =>
        decimal.Parse(match.Groups[1].Value, CultureInfo.InvariantCulture) * match.Groups[2].Value switch { "万" => 10_000, "亿" => 100_000_000, _ => 1 });

    /// <summary>What every visible text and button shows, by its path in the dialog.</summary>
    /// <param name="pictures">Whether to add the names of the pictures.</param>
    public static Dictionary<string, string> Shown(SceneObject? dialog, bool pictures = false)
    {
        var shown = new Dictionary<string, string>();
        if (dialog != null) Look(dialog, "");
        return shown;

        void Look(SceneObject part, string place)
        {
            if (part.GetComponent<Text>() is { } text) shown[place] = $"\"{text.Value}\"";
            if (pictures && part.GetComponent<Image>() is { Sprite: { } picture }) shown[$"{place} (picture)"] = $"the picture {picture.Name}";
            if (part.GetComponent<Button>() is { } button) shown[$"{place} (button)"] = button.Interactable ? "a bright button" : "a grey button";
            foreach (var (i, child) in part.Children.Index())
                if (child.Active && child.LocalScale != default) Look(child, $"{place}/{child.Name}{(part.Children.Count(other => other.Name == child.Name) > 1 ? $"[{i}]" : "")}");
        }
    }
}
