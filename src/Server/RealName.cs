namespace Server;

/// <summary>Reads the age of its owner from an identity number. Nothing else about the number is checked.</summary>
public static class RealName
{
    private const int Adult = 18;

    /// <summary>Returns 0 for an invalid number, 1 for an adult, 2 for a minor.</summary>
    public static byte ViewOf(string card, DateOnly today)
    {
        var birth = card.Length == 18 ? card[6..14] : card.Length == 15 ? "19" + card[6..12] : "";
        if (!DateOnly.TryParseExact(birth, "yyyyMMdd", out var day)) return 0;
        return day.AddYears(Adult) <= today ? (byte)1 : (byte)2;
    }
}
