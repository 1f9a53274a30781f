namespace Tour;

/// <summary>The steps of a tour.</summary>
/// <param name="First">Name of the tour that is played first, and whose data this one continues with. Null if there is none.</param>
/// <param name="Seed">Sets the random numbers of the tour.</param>
public sealed record Script(string[] Lines, string? First, int Seed)
{
    /// <summary>Reads "after NAME" from the first line, and "seed 7" from any line.</summary>
    public static Script Of(string[] lines)
    {
        lines = [.. lines];
        var first = Take(static line => line.StartsWith("after ", StringComparison.Ordinal));
        var seed = Take(static line => line.StartsWith("seed ", StringComparison.Ordinal));
        return new Script(lines, first, int.Parse(seed ?? "1"));

        // The line stays, so that the others keep their numbers.
        string? Take(Predicate<string> isWanted)
        {
            var at = Array.FindIndex(lines, isWanted);
            if (at < 0) return null;
            var value = lines[at].Split(' ')[1];
            lines[at] = "";
            return value;
        }
    }
}
