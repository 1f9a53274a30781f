namespace Server;

/// <summary>What an identity number says of its holder's age; here nobody checks more than that.</summary>
public static class RealName
{
    private const int Adult = 18;

    /// <summary>0 for a number that cannot be, 1 for an adult's, 2 for a minor's.</summary>
    public static byte ViewOf(string card, DateOnly today)
    {
        var birth = card.Length == 18 ? card[6..14] : card.Length == 15 ? "19" + card[6..12] : "";
        if (!DateOnly.TryParseExact(birth, "yyyyMMdd", out var day)) return 0;
        return day.AddYears(Adult) <= today ? (byte)1 : (byte)2;
    }
}
