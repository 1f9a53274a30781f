/*
 * Checks what a catch shows and pays: coins that burst from the fish and fly to a seat, the money
 * messages that follow, and the number above the fish. The constructor sets a fixed random source
 * and puts a gold manager on a simulated sea. A test sends a dead-fish message through Catch,
 * moves time on with Sea.Play, then reads the manager's children or the messages the sea has
 * recorded.
 */
using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using ClientTests.Fish;
using Engine;

namespace ClientTests.Effects;

public sealed class CoinTests : IDisposable
{
    private readonly Sea _sea = new();
    private readonly SceneObject _coins;

    public CoinTests()
    {
        // Fixed draws make the start positions and flight times asserted below the same on each
        // run.
        Host.Current.Random = new Still();
        new SceneObject("assets").AddComponent<AssetBundleManager>();
        Bundles.Get("fish_redpackage_prefab");
        _coins = new SceneObject("Empty_GoldManager");
        _coins.AddComponent<GoldManager>();
        // Listed ids are recorded in order of arrival; 32220 is listened to as well, so its
        // absence from the final list is also checked.
        _sea.Listen(32117, 32118, 32220);
        Sea.Play(0.1);
    }

    public void Dispose() => _sea.Dispose();

    private IEnumerable<SceneObject> Flying => _coins.Children.Where(c => c.Active && c.GetComponent<SpriteRenderer>() != null);

    private static void Catch(int kind, int seat, long score, float x = 500) =>
        MsgCenter.Send(new MsgDeadFishData(32214, x, 300, seat, score, 0, 0, kind, false, true, 7, 2));

    [Theory]
    [InlineData(0, 10)]
    [InlineData(5, 14)]
    [InlineData(22, 30)]
    [InlineData(40, 30)]
    [InlineData(-1, 0)]
    public void GreaterFishBurstIntoMoreCoinsWhichAllReachTheSeat(int kind, int coins)
    {
        Catch(kind, 2, 100);
        Assert.Equal(coins, Flying.Count());
        Assert.All(Flying, coin => Assert.Equal(new Vector3(500, 300, 0), coin.LocalPosition));
        Sea.Play(1.9);
        var goal = new Vector3(Define.PointCoinArray[2], 0);
        var ways = Flying.Select(coin => Vector3.Distance(coin.LocalPosition, goal)).ToList();
        // Math.Max lets the row without coins pass, as 0 < 1. For kind 0, at most 9 of the 10
        // coins may still be flying.
        Assert.True(ways.Count < Math.Max(coins, 1), "No coin has landed yet, although they land one after the other.");
        Assert.All(ways, way => Assert.True(way < 420));
        Sea.Play(0.25);
        Assert.DoesNotContain(_coins.Children, c => c.Active);
    }

    [Fact]
    public void ACatchThatTakesOverTheCoinsOfAnotherLeavesItsMoneyAlone()
    {
        Catch(5, 2, 100);
        Sea.Play(2.05);
        Assert.Empty(_sea.Heard);
        // The first coins are about to land when the second catch starts. Seat 2 must still get
        // its 100 within 0.1 seconds, and seat 1 its own 999 later.
        Catch(5, 1, 999);
        Sea.Play(0.1);
        Assert.Equal((2, 100), Assert.Single(_sea.Heard.OfType<MsgTowInt64>()) is var first ? (first.m_nSeatId, first.m_nCoinNum) : default);
        Sea.Play(2.1);
        Assert.Equal((1, 999), _sea.Heard.OfType<MsgTowInt64>().Last() is var last ? (last.m_nSeatId, last.m_nCoinNum) : default);
        Assert.Equal([32117, 32118, 32117, 32118], _sea.Ids);
    }

    [Fact]
    public void TheNumberOverAFishStaysOnTheScreen()
    {
        Catch(5, 2, 123456789, x: 1100);
        var label = _coins.FindBelow("Text_GlodScore")!;
        Assert.Equal("+123456789", label.GetComponent<Text>()!.Value);
        Sea.Play(0.4);
        var half = label.GetComponent<Text>()!.PreferredWidth * label.LocalScale.X / 2;
        // The catch lies at x = 1100, the right bound used here, so a label centred on the fish
        // would stick out by half its scaled width.
        Assert.InRange(label.LocalPosition.X, half, 1100 - half);
    }

    /// <summary>A generator that always returns the smallest possible number.</summary>
    private sealed class Still : Random
    {
        public override double NextDouble() => 0;

        public override float NextSingle() => 0;

        public override int Next(int minValue, int maxValue) => minValue;
    }
}
