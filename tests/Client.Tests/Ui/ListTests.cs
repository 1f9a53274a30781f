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

    private sealed class Names() : HallPanel("")
    {
        public static void Fill(SceneObject list, int count) => FillRows(list, "Empty_LuckyTorRankItem", Enumerable.Range(0, count), static (_, _) => { });
    }
}
