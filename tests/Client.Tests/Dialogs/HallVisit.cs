namespace ClientTests.Dialogs;

/// <summary>A player in the hall, for all tests of a class, as a game takes a while to start.</summary>
public sealed class HallVisit : IDisposable
{
    public HallVisit() => Game.LogOn();

    public SteppedGame Game { get; } = new();

    public void Dispose() => Game.Dispose();
}
