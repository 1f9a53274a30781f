namespace Tour;

/// <summary>A line of a tour: the command and its arguments.</summary>
internal sealed record Step(string Kind, string Text)
{
    private readonly string[] _words = Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The first argument, usually the name of an object.</summary>
    public string Name => Word(0) ?? "";

    /// <summary>Everything after the first argument.</summary>
    public string Rest => After(1);

    public static Step Parse(string line)
    {
        var space = line.IndexOf(' ');
        return space < 0 ? new Step(line, "") : new Step(line[..space], line[space..].Trim());
    }

    public string? Word(int at) => _words.ElementAtOrDefault(at);

    /// <summary>The text after a number of words, with its original spaces.</summary>
    public string After(int words)
    {
        var rest = Text;
        for (; words > 0; words--) rest = rest.IndexOf(' ') is var space and >= 0 ? rest[space..].Trim() : "";
        return rest;
    }

    public double Number(int at, double missing) => Word(at) is { } word ? double.Parse(word) : missing;
}
