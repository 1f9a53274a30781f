namespace Server;

/// <summary>How a practice server is started. Port 0 is any free one.</summary>
public sealed record ServerOptions
{
    public int LoginPort { get; init; } = 18400;
    public int ChatPort { get; init; } = 18500;
    public int HttpPort { get; init; } = 18480;

    /// <summary>The file that keeps accounts, wallets and bags; without one they last as long as the server.</summary>
    public string? Database { get; init; }

    /// <summary>Told once, on any thread, when the players can't be saved, mostly as the disk is full.</summary>
    public Action? SavingFailed { get; init; }

    /// <summary>Bundles that clients shall fetch; without a folder they keep what they have.</summary>
    public string? Bundles { get; init; }

    /// <summary>The versions that clients must have to enter a game.</summary>
    public float AppVersion { get; init; } = 2.1f;
    public float ResVersion { get; init; } = 1f;

    /// <summary>How long a seat waits for a player whose connection broke.</summary>
    public TimeSpan SeatHold { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>How fast its games run, against a clock.</summary>
    public double Speed { get; init; } = 1;

    /// <summary>Players are met with the gifts that wait for them.</summary>
    public bool Greets { get; set; } = true;

    /// <summary>Players have to prove their age.</summary>
    public bool DemandsNames { get; set; }

    /// <summary>With a stepped one, the server moves only when it is told to.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The same seed brings the same fish, cards and prizes.</summary>
    public int? Seed { get; init; }

    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Hears of faults of the server itself: what was thrown, and what it was doing. Without it, the log has them.</summary>
    public Action<Exception, string>? Failed { get; init; }

    internal void Fail(Exception error, string doing)
    {
        if (Failed != null) Failed(error, doing);
        else Log($"{doing}: {error}");
    }
}
