using ClientTests.Boot;
using ClientTests.Dialogs;
using Tour;

namespace ClientTests;

/// <summary>
/// Plays each tour without a window, and so checks everything that it says about what the player sees and hears. Wherever a tour takes a
/// picture, nothing may lie in a wrong place.
/// </summary>
public sealed class TourTests : IDisposable
{
    private static readonly string Top = Path.GetFullPath(BundleFolder.Content(".."));
    private static readonly string Folder = Path.Combine(Top, "tests", "tours");

    private readonly string _data = Directory.CreateTempSubdirectory("tour").FullName;
    private readonly string _before = Environment.CurrentDirectory;

    // Tours name files by their paths in the repository.
    public TourTests() => Environment.CurrentDirectory = Top;

    public static TheoryData<string> Tours => [.. Directory.GetFiles(Folder, "*.tour").Select(static file => Path.GetFileNameWithoutExtension(file)).Order()];

    public void Dispose()
    {
        Environment.CurrentDirectory = _before;
        Directory.Delete(_data, recursive: true);
    }

    [Theory]
    [MemberData(nameof(Tours))]
    public void IsPlayedToItsEnd(string tour)
    {
        var script = Script.Of(File.ReadAllLines(Path.Combine(Folder, $"{tour}.tour")));
        if (script.First != null) IsPlayedToItsEnd(script.First);
        using var game = new SteppedGame(script.Seed, folder: _data);
        var faults = new List<string>();
        game.Shot += moment => faults.AddRange(Places.FaultsOnScreen().Select(fault => $"{moment}: {fault}"));
        game.Play(script.Lines);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
