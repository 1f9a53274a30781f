using System.Text.RegularExpressions;
using Client.Boot;
using ClientTests.Asking;
using Engine;

namespace ClientTests.Dialogs;

/// <summary>In no dialog does anything lie in a wrong place, nor in the lists, rules and records that it opens.</summary>
public sealed class PlaceTests : IDisposable
{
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
            _game.Pass(2);
        }
        var faults = new List<string>();
        foreach (var (kind, activity) in HallPages.All)
        {
            if (hall.Open(kind, activity) is not { } open) continue;
            Look("");
            // During a draw, the other buttons wait.
            var buttons = open.Object.GetAllBelow<Button>().DistinctBy(static button => Regex.Replace(button.Name, @"\d+", ""))
                .OrderBy(static button => !Regex.IsMatch(button.Name, "record|rule|rank", RegexOptions.IgnoreCase)).ToArray();
            foreach (var button in buttons)
            {
                if (!open.IsAlive || !SceneManager.Instance.IsHallShown) break;
                if (button is not { IsAlive: true, Interactable: true, Object.ActiveInHierarchy: true } || Regex.IsMatch(button.Name, "lose|Exit|Go|Start|Attack")) continue;
                button.Click();
                _game.Pass(0.5);
                Look(button.Name);
            }

            void Look(string page) => faults.AddRange(
                Places.FaultsOf(Scene.Find("VariableDialog/Empty_Dialog")!).Select(fault => $"{kind.Template} {activity} {page}: {fault}"));
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
