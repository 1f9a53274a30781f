using System.Globalization;

namespace Protocol;

/// <summary>Rules for nicknames. Blanks and invisible characters don't count towards the shortest length.</summary>
public static class NickNames
{
    private const int Shortest = 2, Longest = 30;

    public static bool IsGood(string name) => name.Length <= Longest && name.Count(IsSeen) >= Shortest;

    private static bool IsSeen(char letter) =>
        !char.IsWhiteSpace(letter) && !char.IsControl(letter) && char.GetUnicodeCategory(letter) != UnicodeCategory.Format;
}
