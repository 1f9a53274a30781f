using Client.Fishing.GameFishRedPackage;
using Engine;

namespace ClientTests.Room;

/// <summary>The cannon goes on catching fish behind the page of the treasure search.</summary>
public sealed class TreasureTests
{
    [Fact]
    public void TheOpenPageFollowsTheBonus()
    {
        using var game = new SteppedGame(habits: Server.Habits.Quiet);
        game.LogOn();
        game.Sit();
        game.Play("click Button_LuckDraw", "pause 0.5", "click GetAward_bg", "pause 0.5");
        var needed = ButtonManager.Instance!.SearchInfo!.nCondition;

        // As long as no search was earned, the player may look at any treasure.
        game.Play("click select6");
        Assert.Equal((6, "4/5"), Catch(4, needed[1]));

        // Then the best one is selected, and the next best when it has been earned, too.
        Assert.Equal((2, $"{needed[1]}/{needed[1]}"), Catch(5, needed[1]));
        Assert.Equal((3, $"{needed[2]}/{needed[2]}"), Catch(6, needed[2]));

        // What the player chooses now stays.
        game.Play("click select2");
        Assert.Equal((2, $"{needed[3]}/{needed[1]}"), Catch(7, needed[3]));
        game.Play("click Go", "wait Button_ok", "click Button_ok", "wait fish_searchtreasure 5");
        Assert.Equal(1, ButtonManager.Instance.CurSelect);

        (int Selected, string Progress) Catch(int count, long bonus)
        {
            game.Play($"server send CMD_S_ReachInfo nCatchCount={count} nReachCount=5 lCatchScore={bonus}", "pause 0.3");
            var page = Look.Find("Empty_SearchTreasure")!;
            Assert.Equal($"{bonus}", Look.Read(page, "cur_number"));
            var selected = Enumerable.Range(1, 6).Single(tier => page.FindBelow($"select{tier}")!.GetComponent<Image>()!.Sprite!.Name == "SearchTreasure18");
            return (selected, Look.Read(page, "cur") + Look.Read(page, "need"));
        }
    }
}
