namespace Server;

/// <summary>A formation of fish with consecutive ids, which clients arrange themselves.</summary>
/// <param name="Kind">The number by which clients know the formation.</param>
/// <param name="Seconds">Duration, until the last fish has left the screen.</param>
/// <param name="Fish">Kinds of the fish, in the order of their ids.</param>
/// <param name="Stages">Number of fish in each stage, if the server starts them one after the other; otherwise empty.</param>
public sealed record Tide(int Kind, int Seconds, int[] Fish, int[] Stages)
{
    /// <summary>Seconds from one stage to the next.</summary>
    public const double StageSeconds = 5;

    public static readonly Tide[] All =
    [
        new(0, 121, [.. Enumerable.Range(0, 225).Select(i => (i % 45) switch { 0 => 40, <= 10 => 12, _ => 2 })], []),
        Staged(1, 42, [16, 16, 12, 12, 6, 6, 4], [0, 8, 11, 12, 15, 16, 31]),
        new(2, 77, Rows([6, 19, 19, 25, 25, 45, 45], [31, 12, 12, 4, 4, 0, 0]), []),
        new(3, 88, Rows([5, 6, 6, 15, 15, 20, 20], [28, 20, 20, 7, 7, 3, 3]), []),
    ];

    private static Tide Staged(int kind, int seconds, int[] counts, int[] kinds) => new(kind, seconds, Rows(counts, kinds), counts);

    private static int[] Rows(int[] counts, int[] kinds) => [.. counts.Zip(kinds).SelectMany(row => Enumerable.Repeat(row.Second, row.First))];
}
