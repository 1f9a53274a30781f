using Client.Hall;
using Engine;

namespace ClientTests.Ui;

public sealed class ListTests
{
    [Fact]
    public void AListThatIsFilledAnewBeginsAtItsTop()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var list = Bundles.Template("hall_prefab/Empty_LuckyTor.prefab").Clone(Scene.Find("Empty_Dialog")!).FindBelow("TorRankContent")!;
        Names.Fill(list, 30);
        game.Pass(0.1);
        var scroll = list.GetAbove<ScrollView>()!;
        scroll.Position = default;
        Names.Fill(list, 20);
        game.Pass(0.1);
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
        Assert.True(scroll.Position.Y < 1);
        game.Play($"click {close}", $"click {open}", "pause 1");
        Assert.Equal(1, scroll.Position.Y);
    }

    private sealed class Names() : HallPanel("")
    {
        public static void Fill(SceneObject list, int count) => FillRows(list, "Empty_LuckyTorRankItem", Enumerable.Range(0, count), static (_, _) => { });
    }
}
