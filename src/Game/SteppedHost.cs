using Engine;
using Server;

namespace Game;

/// <summary>Runs game and practice server in turn on one thread, frame by frame, so that runs can be repeated exactly.</summary>
public sealed class SteppedHost : Host, IDisposable
{
    private const string Played = "played";
    private static readonly DateTime FirstMorning = new(2026, 6, 1, 10, 0, 0);

    private readonly SteppedClock _clock;

    /// <summary>Creates the host. Its clock continues where the last game with these settings ended.</summary>
    public SteppedHost(Settings settings)
    {
        Settings = settings;
        _clock = new SteppedClock(FirstMorning.AddSeconds(settings.GetInt(Played)));
        Window.BeforeFrame += Step;
    }

    public override TimeProvider Clock => _clock;

    public override bool IsStepped => true;

    /// <summary>Always connected, because the practice server runs in the same process.</summary>
    public override Reachability Reachability => Reachability.Lan;

    /// <summary>The practice server, which is reached without a socket.</summary>
    public PracticeServer? Server { get; set; }

    public void Dispose()
    {
        Window.BeforeFrame -= Step;
        Settings.Set(Played, (int)Math.Ceiling((_clock.Now - FirstMorning).TotalSeconds));
    }

    public override Task<Stream> Connect(string address, int port, CancellationToken cancelled)
    {
        if (Server == null) return base.Connect(address, port, cancelled);
        try
        {
            return Task.FromResult(Server.Connect(port));
        }
        catch (IOException refused)
        {
            return Task.FromException<Stream>(refused);
        }
    }

    /// <summary>Only logs the address, because nobody would see the page.</summary>
    protected override void Browse(string address) => Log.Info($"a page was opened in the browser: {address}");

    private void Step()
    {
        if (Server != null) Server.Step(Window.Step);
        else _clock.Advance(Window.Step);
    }
}
