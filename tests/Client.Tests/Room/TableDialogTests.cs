using Client.Fishing.GameFishRedPackage;
using Client.Hall;
using Client.Ui;
using ClientTests.Dialogs;
using Engine;

namespace ClientTests.Room;

/// <summary>Buttons and dialogs that only tables have: each row shows something of its own, and each button does something, and what it says.</summary>
public sealed class TableDialogTests : IDisposable
{
    private const string LeavesTable = "Button_Exit";

    /// <summary>Lists in which each row has a picture or a name of its own, whatever else it says.</summary>
    private static readonly string[] Kinds = ["PopFish", "CSFB_Boss", "ConnonBag", "LuckStonType0"];

    private static readonly char[] Digits = [.. "0123456789"];

    private readonly SteppedGame _game = new(habits: Server.Habits.Quiet);
    private readonly List<string> _faults = [];

    public void Dispose() => _game.Dispose();

    private static SceneObject Place => Scene.Find("VariableDialog/Empty_PopDialogManager")!;

    [Theory]
    [InlineData("Button_HallClassic", 2)]
    [InlineData("Button_HallFish3DNormal", 7)]
    public void EachRowIsItsOwnAndEachButtonDoesSomething(string way, int level)
    {
        Come(way, level);
        foreach (var kind in HallPanelKind.All.Where(static kind => kind is { Component: not null, Reply: 0 } && Belongs(kind)))
        {
            if (Open(kind) is not { } dialog)
            {
                _faults.Add($"{kind.Template} doesn't open");
                continue;
            }
            _faults.AddRange(Repeated(dialog).Select(list => $"{kind.Template}: two rows of {list} are the same"));
            var buttons =
                from button in dialog.GetAllBelow<Button>()
                where button is { Interactable: true, Name: not LeavesTable }
                group button.Object.Path by $"{button.Object.Parent?.Name.TrimEnd(Digits)}/{button.Name.TrimEnd(Digits)}";
            // Of several like it, one in the middle is pressed, as the first or the last is chosen already.
            foreach (var path in buttons.Select(static alike => alike.ElementAt(alike.Count() / 2)).ToArray())
            {
                if (Open(kind)?.GetAllBelow<Button>().Find(other => other.Object.Path == path) is not { Interactable: true } button) continue;
                var before = Seen();
                button.Click();
                _game.Pass(0.5);
                if (Seen() == before) _faults.Add($"{kind.Template}: {button.Name} does nothing");
            }
        }
        Assert.True(_faults.Count == 0, string.Join("\n", _faults));
    }

    /// <summary>The title of a dialog names the button that opened it. A skill has a clock of its own on its button.</summary>
    [Fact]
    public void EachButtonBesideTheSeaDoesWhatItSays()
    {
        string[] others = ["Button_FishBtnsChangeRoom", "Button_FishBtnsReturn", "Button_FishBtnsUseYulei", "Button_GetRedbag"];
        Come("Button_HallClassic", 2);
        var opened = 0;
        foreach (var button in ButtonManager.Instance!.Object.GetAllBelow<Button>().Where(button => button.Interactable && !others.Contains(button.Name)).ToArray())
        {
            CloseAll();
            button.Click();
            _game.Pass(1);
            if (button.Object.Children.FirstOrDefault(static part => part.Name.StartsWith("Mask_", StringComparison.Ordinal)) is { Active: false })
                _faults.Add($"{button.Name} shows no clock");
            if (button.Object.GetBelow<Text>()?.Value is not { Length: > 1 } label || Place.GetBelow<Dialog>() is not { } dialog) continue;
            opened++;
            if (!dialog.Object.GetAllBelow<Text>().Exists(text => text.Value.Contains(label))) _faults.Add($"{label} opens {dialog.Name}");
        }
        Assert.True(_faults.Count == 0, string.Join("\n", _faults));
        Assert.InRange(opened, 8, 20);
    }

    /// <summary>Most dialogs of the 3D tables are those of the others. Wheels need the fish that brings their prizes, and settings are kept.</summary>
    private static bool Belongs(HallPanelKind kind) => kind.Template is not ("Empty_FishExit" or "Empty_TurnFish" or "Empty_TurnBox" or "Empty_Set")
        && (kind.Bundle == null || kind.Bundle == SeaRules.Current.Guides || (kind.RoomReply != 0 && SeaRules.Current.HasTides));

    /// <summary>Sits down with the level and the money that all buttons need.</summary>
    private void Come(string way, int level)
    {
        _game.LogOn();
        var me = HallDataMgr.Instance.m_accountData.m_dwUserID;
        _game.Server.Execute($"vip {me} 4");
        _game.Server.Execute($"give {me} 1 30000000 2 9000");
        _game.Play("pause 2", "clear Empty_Dialog");
        _game.Sit(way, level);
    }

    private SceneObject? Open(HallPanelKind kind)
    {
        CloseAll();
        Client.Ui.Dialogs.Open(kind);
        _game.Pass(1);
        return Place.GetAllBelow<Dialog>().Find(dialog => dialog.Name == kind.Template)?.Object;
    }

    private static void CloseAll()
    {
        foreach (var open in Place.GetAllBelow<Dialog>().ToArray()) open.Object.DestroyNow();
    }

    /// <summary>The lists in which two rows show the same.</summary>
    private static IEnumerable<string> Repeated(SceneObject dialog) =>
        from list in dialog.GetAllBelow<Component>().Select(static part => part.Object).Distinct()
        from rows in list.Children.Where(static row => row is { Active: true, Children.Count: > 0 }).GroupBy(static row => row.Name.TrimEnd(Digits))
        where rows.Key != "Image" && rows.Count() > 2
        // Several kinds of fish can be worth the same, so texts with digits don't count in their lists.
        let isOfKinds = Array.Exists(Kinds, list.Name.Contains)
        let shown = rows.Select(static row => HallPages.Shown(row, pictures: true).Values)
        let own = shown.Select(row => string.Join(" ", row.Where(part => !isOfKinds || part[0] != '"' || !part.Any(char.IsDigit))))
        where own.Distinct().Count() < rows.Count()
        select $"{list.Name}/{rows.Key}";

    private static string Seen() => string.Join("\n", Scene.RootObjects.Where(static root => root.Name != "Fish").SelectMany(Look.At));
}
