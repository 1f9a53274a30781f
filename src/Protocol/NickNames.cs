using System.Globalization;

namespace Protocol;

/// <summary>What players may call themselves. A name of blanks would be none.</summary>
public static class NickNames
{
    private const int Shortest = 2, Longest = 30;

    public static bool IsGood(string name) => name.Length <= Longest && name.Count(IsSeen) >= Shortest;

    private static bool IsSeen(char letter) =>
        !char.IsWhiteSpace(letter) && !char.IsControl(letter) && char.GetUnicodeCategory(letter) != UnicodeCategory.Format;
}
