/*
 * Checks where scrolled lists and texts stand when they are shown again, by driving a SteppedGame
 * with scripted clicks. Position.Y runs from 1 at the top to 0 at the bottom, so each test first
 * scrolls away from 1, shows the content anew and then expects 1. The two list tests log on first,
 * while the introduction texts are opened without it.
 */
using Client.Hall;
using Client.Ui;
using Engine;

namespace ClientTests.Ui;

public sealed class ListTests
{
    /// <summary>The same list stays where it was scrolled, because a page can load again at any time.</summary>
    [Fact]
    public void AnotherRoomsTablesBeginAtTheirTop()
    {
        using var game = new SteppedGame();
        game.LogOn();
        game.Play("clear VariableDialog/Empty_Dialog", "click Button_HallClassic", "wait FishRoom_Btn_1", "pause 0.5", "click FishRoom_Btn_Prinaha", "wait Empty_CV_item1", "pause 1");
        var tables = Scene.Find("Empty_CV_Content2")!.GetAbove<ScrollView>()!;
        tables.ToBottom();
        Assert.Equal(0, tables.Position.Y);
        game.Play("click Empty_CV_Content1/[妖王深潭]", "pause 0.1");
        // The view is the one found before the click, so a changed position means that it was
        // moved back, not that another view was made.
        Assert.Equal(1, tables.Position.Y);
    }

    /// <summary>A page of records is filled again each time it is opened.</summary>
    [Fact]
    public void AListThatIsOpenedAgainBeginsAtItsTop()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var page = Bundles.Template("hall_prefab/Empty_LuckyTor.prefab").Clone(Scene.Find("Empty_Dialog")!);
        var list = page.FindBelow("TorRankContent")!;
        Names.Fill(list, 30);
        var scroll = list.GetAbove<ScrollView>()!;
        scroll.ToBottom();
        Assert.Equal(0, scroll.Position.Y);
        page.Active = false;
        page.Open(true);
        Names.Fill(list, 20);
        game.Pass(0.1);
        // The second filling is shorter than the first, so the count also proves that the ten
        // surplus rows are gone.
        Assert.Equal((20, 1), (list.Children.Count, scroll.Position.Y));
    }

    [Theory]
    [InlineData("Label_Deal", "ScrollRect_GameIntroduce", "Button_IntroduceQd")]
    [InlineData("Label_YS", "ScrollRect_Introduce", "Button_IntroduceCloseHall")]
    public void ATextThatIsOpenedAgainBeginsAtItsTop(string open, string text, string close)
    {
        using var game = new SteppedGame();
        game.Play($"wait {open} 60", $"click {open}", "pause 1", $"drag {text} 0 -200", "pause 1");
        var scroll = Scene.Find(text)!.GetComponent<ScrollView>()!;
        // The drag must really have moved the text, or the last check would hold without any
        // reset.
        Assert.True(scroll.Position.Y < 1);
        game.Play($"click {close}", $"click {open}", "pause 1");
        Assert.Equal(1, scroll.Position.Y);
    }

    /// <summary>
    /// Deriving from HallPanel brings its FillRows within reach, and the empty callback leaves the
    /// rows as they are.
    /// </summary>
    private sealed class Names() : HallPanel("")
    {
        public static void Fill(SceneObject list, int count) => FillRows(list, "Empty_LuckyTorRankItem", Enumerable.Range(0, count), static (_, _) => { });
    }
}
