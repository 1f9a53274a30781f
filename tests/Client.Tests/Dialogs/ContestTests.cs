/*
 * Compares the contest page of the hall with the server's own Contest data, so a prize or rule
 * changed on one side alone makes a test fail. The constructor logs on and opens the page; both
 * tests then press its buttons through Press and read the texts. Expected prizes and points are
 * computed by server code rather than written down here, and PointsFor finds those of a torpedo by
 * firing one.
 */
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using Server;

namespace ClientTests.Dialogs;

/// <summary>The contests show the prizes and rules by which the server pays.</summary>
public sealed class ContestTests : IDisposable
{
    private static readonly (string Name, int Item)[] Torpedoes =
    [
        ("青铜导弹", Goods.BronzeTorpedo.Item), ("白银导弹", Goods.SilverTorpedo.Item), ("黄金导弹", Goods.GoldTorpedo.Item), ("紫金导弹", Goods.PurpleTorpedo.Item),
        ("核导弹", Goods.NuclearTorpedo.Item),
    ];

    private readonly SteppedGame _game = new();
    private readonly HallPages _hall;
    private readonly SceneObject _page;

    public ContestTests()
    {
        _hall = new(_game);
        _game.LogOn();
        _page = _hall.Open(Array.Find(HallPanelKind.All, static kind => kind.Template == "Empty_FishingContest")!)!.Object;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EachPlaceShowsItsPrize()
    {
        foreach (var (i, (span, _)) in Contest.Periods.Index())
        {
            Press($"FC_Button_{i + 1}");
            var rows = _page.FindBelow("Empty_FC_Content")!.Children.Where(static row => row.Active).ToArray();
            Assert.True(rows.Length > 10);
            // A place that wins a card shows the card's number, and any other shows its amount
            // from Contest.Prize. Places count from one.
            var prizes = Enumerable.Range(1, rows.Length).Select(place => Contest.Card(span, place) is > 0 and var card ? card : Contest.Prize(span, place));
            Assert.Equal(prizes, rows.Select(static row => (long)HallPages.Numbers(Look.Read(row, "number")).Single()));
            // The top three are left out: rank texts are compared from the fourth row on, which
            // has to read 4.
            Assert.Equal(Enumerable.Range(4, rows.Length - 3).Select(static place => $"{place}"), rows.Skip(3).Select(static row => Look.Read(row, "rank")));
        }
    }

    [Fact]
    public void EachContestHasItsOwnRules()
    {
        foreach (var contest in Contest.All.Where(static contest => contest.Top != Contest.Riches))
        {
            Press($"RankType{contest.Top}");
            Press("Button_FC_Rule");
            Assert.Contains(contest.Name, Look.Read(_page, "Empty_FC_Instructions_Tag"));
            var rules = Look.Read(_page, "Empty_FC_Instructions");
            if (contest.Deed == Deed.TorpedoPoints)
                foreach (var (name, torpedo) in Torpedoes) Assert.Contains($"1x{name}:{PointsFor(torpedo)}积分", rules);
            if (contest.Top == Contest.Tycoons) Assert.Contains($"达到{Contest.TycoonThreshold}，前{Contest.TycoonPlaces}名", rules);
            Press("Button_FC_CloseRule");
        }
    }

    /// <summary>
    /// Finds the points by difference: a single torpedo is put into the bag and fired, and what the
    /// diary gained is returned, whatever earlier shots had noted.
    /// </summary>
    private long PointsFor(int torpedo)
    {
        var (player, before) = (_hall.Player, _hall.Player.Diary.Count(Deed.TorpedoPoints));
        player.Bag[torpedo] = 1;
        Torpedo.Fire(new Random(1), player, torpedo, 1);
        return player.Diary.Count(Deed.TorpedoPoints) - before;
    }

    private void Press(string button)
    {
        _page.FindBelow(button)!.GetComponent<Button>()!.Click();
        _game.Pass(0.7);
    }
}
