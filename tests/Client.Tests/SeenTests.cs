/*
 * Plays the game through SteppedGame and compares what the scene shows with the state behind it.
 * Each test starts logged on in the hall, opens a view or sits down at a table, and then reads
 * texts, sprites and positions from scene objects. Steps must let time pass before reading, hence
 * the pauses.
 */
using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Tables;
using Engine;

namespace ClientTests;

/// <summary>What the player sees and hears matches what has happened: pictures, places, lights, sounds, and where coins fly.</summary>
public sealed class SeenTests : IDisposable
{
    private readonly SteppedGame _game = new();

    public SeenTests() => _game.LogOn();

    public void Dispose() => _game.Dispose();

    private static IEnumerable<SceneObject> Rows(string list) => Scene.Find(list)!.Children.Where(row => row.Active);

    [Fact]
    public void TheRankingGoesOnBehindThePodium()
    {
        _game.Play("click Button_HallRank", "pause 2");
        Assert.Equal("4 5 6", string.Join(" ", Rows("ScrollRect_Rank_Content").Take(3).Select(row => row.Find("Text_Rank4")!.GetComponent<Text>()!.Value)));
    }

    [Fact]
    public void EachItemOfTheBagHasItsOwnPicture()
    {
        _game.Play("click Button_HallBag", "pause 1");
        // Slots whose icon is inactive are skipped, so only visible pictures have to differ.
        var pictures = Rows("Panel_Grid_Content_Bag").Select(slot => slot.Find("Empty_ItemIcon")!).Where(icon => icon.Active)
            .Select(icon => icon.Find("Image_Icon")!.GetComponent<Image>()!.Sprite).ToArray();
        Assert.Equal(pictures.Length, pictures.Distinct().Count());
    }

    [Fact]
    public void TheTableShowsWhatHappens()
    {
        _game.Sit();
        var auto = SeatManager.Instance!.GetMySelfSeat()!.Object.GetAllBelow<Button>().First(button => button.Name.StartsWith("Btn_auto", StringComparison.Ordinal));
        var shots = 0;
        BulletManager.Instance!.CallBackFishSound += _ => shots++;
        var lights = new List<string>();
        // The sprite is read before each click, so the first one stands for "off". Four presses
        // must alternate, and they leave automatic fire off again.
        for (var press = 0; press < 4; press++)
        {
            lights.Add(auto.GetComponent<Image>()!.Sprite!.Name);
            auto.Click();
            _game.Pass(1);
        }
        Assert.Equal("off on off on", string.Join(" ", lights.Select(light => light == lights[0] ? "off" : "on")));
        Assert.True(shots > 0, "The player's own shots are silent.");

        _game.Play("click Button_110", "wait Effect_Ice 2", "gone Mask_110 20", "pause 3", "gone Effect_Ice 1");

        // Coins fly to the seat whose cannon is nearest.
        Assert.Equal("0 1 2 3", string.Join(" ", Enumerable.Range(0, 4).Select(static seat =>
        {
            // For each seat, finds the cannon nearest to its purse. The result "0 1 2 3" means
            // that each purse lies closest to its own seat's cannon.
            var purse = GoldManager.Instance!.PurseOf(seat);
            return Enumerable.Range(0, 4).MinBy(near => Vector2.Distance(Define.PointArray[near], new(purse.X, purse.Y)));
        })));
    }
}
