using Server;

namespace Game;

/// <summary>The command line options.</summary>
public sealed record GameOptions
{
    public const string Help = """
        Options:
          --data FOLDER     keeps accounts, settings and the practice server's data in this folder
          --size 1280x720   size of the window
          --speed 2         plays at twice the speed
          --step            plays frame by frame, as fast as the machine can, without drawing
          --seed 7          makes a stepped game repeatable
        """;

    /// <summary>The folder for the player's data; null for the default folder.</summary>
    public string? DataFolder { get; init; }

    public int Width { get; init; } = 1136;

    public int Height { get; init; } = 640;

    public double Speed { get; init; } = 1;

    /// <summary>Whether frames follow one another as fast as possible. They are drawn only for screenshots.</summary>
    public bool Step { get; init; }

    /// <summary>Seed for random numbers. A stepped game with the same seed always runs in the same way.</summary>
    public int? Seed { get; init; }

    /// <summary>Whether the player is greeted as a new one: he has to agree to the terms, and the practice server offers gifts. Off in most tours.</summary>
    public bool Greets { get; init; } = true;

    /// <summary>What the practice server does otherwise than usual.</summary>
    public Habits Habits { get; init; }

    /// <exception cref="StartException">An option is unknown, or its value is missing or wrong.</exception>
    public static GameOptions Parse(string[] args)
    {
        var options = new GameOptions();
        for (var i = 0; i < args.Length; i++)
        {
            var option = args[i];
            options = option switch
            {
                "--data" => options with { DataFolder = Value() },
                "--size" => Value().Split('x') is [var w, var h] && int.TryParse(w, out var width) && int.TryParse(h, out var height) && width > 0 && height > 0
                    ? options with { Width = width, Height = height }
                    : throw new StartException("--size needs a size such as 1280x720"),
                "--speed" => double.TryParse(Value(), out var speed) && speed is > 0 and <= 1000
                    ? options with { Speed = speed }
                    : throw new StartException("--speed needs a number above 0, such as 2"),
                "--step" => options with { Step = true },
                "--seed" => int.TryParse(Value(), out var seed) ? options with { Seed = seed } : throw new StartException("--seed needs a whole number"),
                _ => throw new StartException($"There is no option {option}; --help lists them all."),
            };

            string Value() => ++i < args.Length && args[i] != "" ? args[i] : throw new StartException($"{option} needs a value");
        }
        return options;
    }
}
