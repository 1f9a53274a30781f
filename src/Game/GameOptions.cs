namespace Game;

/// <summary>What can be said on the command line.</summary>
public sealed record GameOptions
{
    /// <summary>Where the player's data lies; the usual place unless said.</summary>
    public string? DataFolder { get; init; }

    public int Width { get; init; } = 1136;

    public int Height { get; init; } = 640;

    public double Speed { get; init; } = 1;

    /// <summary>Frames follow one another as fast as they can, and are drawn only for pictures.</summary>
    public bool Step { get; init; }

    /// <summary>The same seed brings the same game, when it is stepped.</summary>
    public int? Seed { get; init; }

    /// <summary>The hall opens with the gifts that wait for the player. Tours do without, unless they ask for them.</summary>
    public bool Greets { get; init; } = true;

    public static GameOptions Parse(string[] args)
    {
        var options = new GameOptions();
        for (var i = 0; i < args.Length; i++)
        {
            options = args[i] switch
            {
                "--data" => options with { DataFolder = Value() },
                "--size" => Value().Split('x') is [var w, var h]
                    ? options with { Width = int.Parse(w), Height = int.Parse(h) }
                    : throw new ArgumentException("--size takes a size such as 1280x720"),
                "--speed" => options with { Speed = double.Parse(Value()) },
                "--step" => options with { Step = true },
                "--seed" => options with { Seed = int.Parse(Value()) },
                _ => throw new ArgumentException($"unknown option {args[i]}; there are --data FOLDER, --size 1280x720, --speed 2, --step and --seed 7"),
            };

            string Value() => ++i < args.Length ? args[i] : throw new ArgumentException($"{args[i - 1]} needs a value");
        }
        return options;
    }
}
