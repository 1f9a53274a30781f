using Client.Boot;
using Client.Hall;
using Engine;
using Game;
using Server;
using Tour;

namespace ClientTests;

/// <summary>
/// The whole game without a window: client and practice server move in turn, in game time, so that half a minute of
/// waiting takes a moment and ends the same each time. What the player does is written as in a tour:
/// <code>
/// using var game = new SteppedGame();
/// game.LogOn();
/// game.Server.Execute("late 20");
/// game.Play("click Button_HallMail", "wait Panel_Mail");
/// game.Pass(21);
/// </code>
/// A line that can't be carried out fails the test and says what was found instead. <see cref="Pass"/> lets time go by.
/// </summary>
public sealed class SteppedGame : IDisposable
{
    private readonly string _folder;
    private readonly bool _isKept;

    /// <summary>Errors from the log, shown in the message of a failed test.</summary>
    private readonly List<string> _errors = [];
    private readonly Host _before = Host.Current;
    private readonly ClientSettings _settings = ClientSettings.Current;

    /// <param name="prepare">Puts something into the data folder before the game starts.</param>
    /// <param name="folder">Data folder, kept for the next game. Without one, the game gets a new folder, which is deleted at the end.</param>
    /// <param name="habits">What the server does otherwise than usual.</param>
    public SteppedGame(int seed = 1, Action<string>? prepare = null, string? folder = null, Habits habits = Habits.None)
    {
        _isKept = folder != null;
        _folder = folder ?? Directory.CreateTempSubdirectory("game").FullName;
        prepare?.Invoke(_folder);
        Scene.Reset();
        // What an earlier test was given, and never shown, would be shown in this one.
        ReceiveDialog.items.Clear();
        // An earlier test may have turned the sound off.
        AppConst.MusicVolume = AppConst.EffectVolume = 0.5f;
        // A client that has just started doesn't know the server's version yet.
        AppConst.versionDic.Clear();
        Log.ToConsole = false;
        Log.Written += Hear;
        var options = new GameOptions { Step = true, Seed = seed, Greets = false, DataFolder = _folder, Habits = habits };
        GameProgram.Begin(options);
        GameProgram.Build(options);
    }

    /// <summary>Raised where a tour takes a picture, with the picture's name.</summary>
    public event Action<string>? Shot;

    public PracticeServer Server => GameProgram.Server!;

    /// <summary>Logs on as a new visitor and closes the dialogs that greet players in the hall.</summary>
    public void LogOn() => Play("wait Button_Login_Visitor 60", "click Button_Login_Visitor", "wait Text_PlayerName 20", "pause 1", "clear Empty_Dialog");

    /// <summary>Goes from the hall to a table, by the name of a button in the hall and the number of a level.</summary>
    public void Sit(string way = "Button_HallClassic", int level = 2) => Play("clear Empty_Dialog", $"click {way}", $"wait FishRoom_Btn_{level}", "pause 1",
        $"click FishRoom_Btn_{level}", "wait Empty_SeatManager 20", "gone loading_canvas", "pause 2");

    public void Play(params string[] lines)
    {
        var player = new TourPlayer(_folder, "line", lines);
        var ended = false;
        player.Ended += () => ended = true;
        player.Shot += name => Shot?.Invoke(name);
        while (!ended) Window.Frame();
        Assert.True(player.Failure == null, $"{player.Failure}\n{string.Join("\n", _errors)}");
    }

    /// <summary>Plays until a condition holds, and fails after a minute.</summary>
    public void PlayUntil(Func<bool> done, string what)
    {
        for (var end = Time.Real + 60; !done(); Window.Frame())
            Assert.True(Time.Real < end, $"Not within a minute: {what}\n{string.Join("\n", _errors)}");
    }

    public void Pass(double seconds) => Play($"pause {seconds}");

    private void Hear(LogKind kind, string text, string stack)
    {
        if (kind == LogKind.Error) _errors.Add($"{text}\n{stack}");
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        Scene.Reset();
        Window.TakeShape(Window.Least);
        HallDataMgr.Instance.Clear();
        Bundles.CloseAll();
        GameProgram.End();
        RoomEntry.Current = RoomChoice.None;
        (Host.Current, ClientSettings.Current) = (_before, _settings);
        if (!_isKept) Directory.Delete(_folder, recursive: true);
    }
}
