namespace Bench;

/// <summary>Writes measured figures, one in each line, with their limits.</summary>
internal static class Figures
{
    private const string Mark = "  <-- missed";

    /// <summary>Number of figures that have missed their limit.</summary>
    public static int Missed { get; private set; }

    /// <param name="format">Format of the figure and its limit, for example "0.00 ms".</param>
    public static void Figure(this TextWriter output, string what, double figure, string format, double? atMost = null, double? atLeast = null)
    {
        var limit = atMost is { } most ? $"at most {most.ToString(format)}" : atLeast is { } least ? $"at least {least.ToString(format)}" : "";
        var isMissed = figure > atMost || figure < atLeast;
        output.Copy($"{what,-62}{figure.ToString(format),-24}{limit}{(isMissed ? Mark : "")}".TrimEnd());
    }

    /// <summary>Writes a line, possibly from another process, and counts it if it is marked.</summary>
    public static void Copy(this TextWriter output, string line)
    {
        output.WriteLine(line);
        if (line.EndsWith(Mark, StringComparison.Ordinal)) Missed++;
    }
}
