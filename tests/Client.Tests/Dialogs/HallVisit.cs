namespace ClientTests.Dialogs;

/// <summary>A player in the hall, for all tests of a class, as a game takes a while to start. After a test that failed, it starts anew.</summary>
public sealed class HallVisit : IDisposable
{
    private SteppedGame? _game;

    /// <summary>Plays a test that ends in the hall.</summary>
    public void Play(Action<SteppedGame> test, Server.Habits habits = Server.Habits.None)
    {
        if (_game == null) (_game = new(habits: habits)).LogOn();
        try
        {
            test(_game);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public void Dispose()
    {
        _game?.Dispose();
        _game = null;
    }
}
