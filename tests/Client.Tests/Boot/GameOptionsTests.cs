/*
 * Checks how GameOptions.Parse turns command-line words into options, and that a faulty list ends
 * in a StartException.
 */
using Game;

namespace ClientTests.Boot;

public sealed class GameOptionsTests
{
    [Fact]
    public void EveryOptionIsTaken() => Assert.Equal(
        new GameOptions { DataFolder = "here", Width = 1280, Height = 720, Speed = 0.5, Step = true, Seed = 7 },
        GameOptions.Parse(["--data", "here", "--size", "1280x720", "--speed", "0.5", "--step", "--seed", "7"]));

    /// <summary>
    /// A row's strings arrive as the args array, so args[0] is the option, as "--size" for "--size
    /// axb"; a message that repeats just the value fails.
    /// </summary>
    [Theory]
    [InlineData("--nothing")]
    [InlineData("file")]
    [InlineData("--data")]
    [InlineData("--size", "axb")]
    [InlineData("--size", "12")]
    [InlineData("--size", "0x720")]
    [InlineData("--speed", "fast")]
    [InlineData("--speed", "0")]
    [InlineData("--speed", "NaN")]
    [InlineData("--seed", "1.5")]
    public void AMistakeIsToldWithTheOptionsName(params string[] args) =>
        Assert.Contains(args[0], Assert.Throws<StartException>(() => GameOptions.Parse(args)).Message);
}
