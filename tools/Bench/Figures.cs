namespace Bench;

/// <summary>One figure a line, and what was promised of it.</summary>
internal static class Figures
{
    public static void Figure(this TextWriter output, string what, string figure, string promise = "") =>
        output.WriteLine($"{what,-62}{figure,-24}{promise}".TrimEnd());
}
