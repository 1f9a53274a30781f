/*
 * Walks both names at once, taking a whole run of digits from each where both have one and single
 * characters otherwise, until something differs.
 */
namespace Pack;

/// <summary>Compares numbers in names by their value: "fish1_2" comes before "fish1_10".</summary>
internal sealed class NaturalOrder : IComparer<string>
{
    public static NaturalOrder Instance { get; } = new();

    public int Compare(string? x, string? y)
    {
        var (a, b) = (x ?? "", y ?? "");
        var (i, j) = (0, 0);
        while (i < a.Length && j < b.Length)
        {
            if (char.IsAsciiDigit(a[i]) && char.IsAsciiDigit(b[j]))
            {
                var (m, n) = (Number(a, ref i), Number(b, ref j));
                // Both positions are now behind the digits. Equal values, as in "a01" and "a1",
                // let the comparison go on with what follows.
                if (m != n) return m.CompareTo(n);
            }
            else if (a[i++] != b[j++])
            {
                return a[i - 1].CompareTo(b[j - 1]);
            }
        }
        // At least one name has run out, so the one with less left comes first: "fish" before
        // "fish1".
        return (a.Length - i).CompareTo(b.Length - j);
    }

    private static long Number(string text, ref int at)
    {
        long value = 0;
        while (at < text.Length && char.IsAsciiDigit(text[at])) value = (value * 10) + text[at++] - '0';
        return value;
    }
}
