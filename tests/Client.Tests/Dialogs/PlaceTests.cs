using System.Text.RegularExpressions;
using Client.Boot;
using ClientTests.Asking;
using Engine;

namespace ClientTests.Dialogs;

/// <summary>In no dialog does anything lie in a wrong place, nor in the lists, rules and records that it opens.</summary>
public sealed class PlaceTests : IDisposable
{
    /// <summary>Names of buttons that close the dialog, lead to a table, or begin a fight or draw whose result covers other things.</summary>
    private const string Elsewhere = "lose|Exit|Go|Start|Attack|Finish|Complete|CV_item|btn_operate|^Button$";

    private readonly SteppedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AfterABusyEveningEverythingLiesInItsPlace()
    {
        _game.LogOn();
        var hall = new HallPages(_game);
        hall.Enrich();
        // Fills the lists of what the player has drawn, exchanged and received.
        foreach (var row in AskingDialogTests.Rows)
        {
            row.Before(hall);
            if (hall.Open(AskingHall.KindOf(row.Name)) is { } dialog) row.Press(dialog);
            _game.Pass(1);
        }
        var (faults, seen) = (new List<string>(), new HashSet<string>());
        foreach (var (kind, activity) in HallPages.All)
        {
            if (hall.Open(kind, activity) is not { } open) continue;
            // Activities that have a dialog of their own open the centre on another page.
            if (!seen.Add($"{kind.Template} {open.Object.FindBelow("Empty_Activity_Show")?.Children.FirstOrDefault()?.Name}")) continue;
            Look("");
            // Of a list, only the last row is pressed, as the first is often chosen already. During a draw, the other buttons wait.
            var buttons = open.Object.GetAllBelow<Button>().AsEnumerable().Reverse().DistinctBy(static button => Regex.Replace(button.Name, @"(?<!Tab)\d+", ""))
                .OrderBy(static button => !Regex.IsMatch(button.Name, "record|rule|rank|Tab", RegexOptions.IgnoreCase)).ToArray();
            foreach (var button in buttons)
            {
                if (!open.IsAlive) break;
                if (button is not { IsAlive: true, Interactable: true, Object.ActiveInHierarchy: true }) continue;
                if (Regex.IsMatch(button.Name, Elsewhere)) continue;
                button.Click();
                _game.Pass(0.5);
                Assert.True(SceneManager.Instance.IsHallShown, $"{kind.Template} {activity}: {button.Name} leads away");
                Look(button.Name);
                if (Crosses() is not [_, .., var cross]) continue;
                cross.Click();
                _game.Pass(0.5);
                if (Crosses().Contains(cross)) faults.Add($"{kind.Template} {activity} {button.Name}: the cross of {cross.Object.Parent!.Name} doesn't close it");
            }

            void Look(string page)
            {
                var dialogs = Scene.Find("VariableDialog/Empty_Dialog")!;
                faults.AddRange(Places.FaultsOf(dialogs).Concat(Places.OddRowsIn(dialogs)).Concat(Places.SecretRowsIn(dialogs)).Select(fault => $"{kind.Template} {activity} {page}: {fault}"));
            }
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>The visible buttons with a cross; the one of the window in front is the last.</summary>
    private static Button[] Crosses() => [.. Scene.Find("VariableDialog/Empty_Dialog")!.GetAllBelow<Button>().Where(static button =>
        button.Object.ActiveInHierarchy && button.Object.WorldScale.X > 0.01f && button.GetComponent<Image>()?.Sprite?.Name == "close")];
}
