/*
 * Checks which seconds CountTime reports and how often it ends, with time passed by Garden.Play.
 */
using Client.Games.GameWhacMole;
using ClientTests.Boot;

namespace ClientTests.WhacMole;

public sealed class CountTimeTests : IDisposable
{
    private readonly BundleFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData(true, true, new[] { 2f, 1, 0 })]
    [InlineData(true, false, new[] { 3f, 2, 1 })]
    [InlineData(false, false, new[] { 1f, 2, 3 })]
    public void ACountdownReportsEverySecondAndEndsOnce(bool down, bool toZero, float[] told)
    {
        var heard = new List<float>();
        var ends = 0;
        var count = CountTime.Count(3, StoonUpdateLevel.S)!.OnUpdate(heard.Add).OnEnd(() => ends++);
        (count.IsDown, count.IsShowZero) = (down, toZero);
        count.Begin();
        // A second Begin while it runs must neither double the reports nor the end.
        count.Begin();
        Garden.Play(5);
        Assert.Equal(told, heard);
        Assert.Equal(1, ends);

        // A finished count can begin again. Stopped halfway through its three seconds, it doesn't
        // report an end, so the number stays 1.
        count.Begin();
        Garden.Play(1.5);
        count.Stop();
        Garden.Play(5);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void NoCountdownStartsForZeroSeconds() => Assert.Null(CountTime.Count(0, StoonUpdateLevel.S));
}
