/*
 * Checks the geometry behind the paths and formations of fish: Bezier curves, splines through
 * waypoints, lines and circles. Each test feeds a few points whose result can be worked out by
 * hand.
 */
using System.Numerics;
using Client.Framework;
using Protocol;

namespace ClientTests.Framework;

public class CurveTests
{
    /// <summary>
    /// Parts outside 0 to 1 are held at the ends: -0.5 gives the last point, 10, and 1.5 the first,
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(-0.5, 10)]
    [InlineData(0.5, 5)]
    [InlineData(0.25, 7.5)]
    [InlineData(1.5, 0)]
    public void ABezierCurveLeadsFromItsLastPointToItsFirst(float part, float x)
    {
        var straight = new BezierTool([Vector3.Zero, new Vector3(10, 0, 0)]);
        Assert.Equal(x, straight.GetPointAtTime(part).X, 0.01);
    }

    [Fact]
    public void ACurveIsWalkedAtAnEvenPace()
    {
        // With three equal points the plain formula moves with the cube of its parameter: of 20
        // equal steps, the smallest would cover 1/8000 of the way and the largest about 14%. The
        // tool has to even this out to within 10%.
        var curve = new BezierTool([new(0, 0, 0), new(0, 0, 0), new(0, 0, 0), new(100, 50, 0)]);
        var steps = Enumerable.Range(0, 20).Select(i => Vector3.Distance(curve.GetPointAtTime(i / 20f), curve.GetPointAtTime((i + 1) / 20f))).ToArray();
        Assert.InRange(steps.Max() / steps.Min(), 1, 1.1);
    }

    /// <summary>
    /// The pace of a spline is not even: at half the time, 0.375 of the way is covered.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5, 0.375)]
    [InlineData(1, 1)]
    public void ASplineGoesThroughItsWaypoints(float part, float x) =>
        Assert.Equal(x, new GlissaPathTool([Vector3.Zero, Vector3.UnitX]).GetPoint(part).X, 0.0001);

    [Theory]
    [InlineData(3, "0 3 6 9 10")]
    [InlineData(5, "0 5 10")]
    [InlineData(0, "")]
    public void ALineOfFishReachesBothEnds(float distance, string expected)
    {
        // The entry that is already there must be gone afterwards, even when a distance of 0
        // yields no fish.
        var line = new List<FPointAngle> { default };
        MathAide.BuildLinear([0, 10], [0, 0], 2, line, distance, 1);
        Assert.Equal(expected, string.Join(' ', line.Select(p => MathF.Round(p.x, 3))));
    }

    [Fact]
    public void FishAreLinedUpInACircle()
    {
        var fish = new List<FPointAngle> { default };
        MathAide.BuildCircle(0, 0, 1, fish, 4);
        Assert.Equal([(0, 1), (1, 0), (0, -1), (-1, 0)], fish.Select(p => ((int)MathF.Round(p.x), (int)MathF.Round(p.y))));

        // Fish that swim in a circle look along it: the one at the right end looks up.
        MathAide.BuildCircle(0, 0, 100, fish, 2, 0, 0.01f);
        // This call adds to the list: the four fish from above stay, and the new ones are at 4 and
        // 5.
        Assert.Equal(6, fish.Count);
        Assert.Equal(MathF.PI / 2, fish[4].angle, 0.01);
        Assert.Equal(-MathF.PI / 2, fish[5].angle, 0.01);
    }
}
