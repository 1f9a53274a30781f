namespace Server;

/// <summary>Settings of a practice server. Port 0 means any free port.</summary>
public sealed record ServerOptions
{
    public int LoginPort { get; init; } = 18400;
    public int ChatPort { get; init; } = 18500;
    public int HttpPort { get; init; } = 18480;

    /// <summary>The file in which players are saved. Without one, they last as long as the server.</summary>
    public string? Database { get; init; }

    /// <summary>Called once, on any thread, if players can't be saved, mostly because the disk is full.</summary>
    public Action<AccountsProblem>? SavingFailed { get; init; }

    /// <summary>Folder with bundles that clients have to download. Without one, they keep what they have.</summary>
    public string? Bundles { get; init; }

    /// <summary>The versions that clients must have to enter a game.</summary>
    public float AppVersion { get; init; } = 2.1f;
    public float ResVersion { get; init; } = 1f;

    /// <summary>How long a seat is kept for a player who has lost the connection.</summary>
    public TimeSpan SeatHold { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>Speed of the games in relation to real time.</summary>
    public double Speed { get; init; } = 1;

    /// <summary>Whether clients show notices and welcome gifts after the logon.</summary>
    public bool Greets { get; set; } = true;

    /// <summary>Whether players have to prove their age.</summary>
    public bool DemandsNames { get; set; }

    /// <summary>With a <see cref="SteppedClock"/>, time only passes when <see cref="PracticeServer.Step"/> is called.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The same seed gives the same fish, cards and prizes.</summary>
    public int? Seed { get; init; }

    /// <summary>Lets the server behave as others may, to test clients.</summary>
    public Habits Habits { get; init; }

    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Called for errors in the server itself, with the exception and what was being done. Without it, they are logged.</summary>
    public Action<Exception, string>? Failed { get; init; }

    internal void Fail(Exception error, string doing)
    {
        if (Failed != null) Failed(error, doing);
        else Log($"{doing}: {error}");
    }
}
