namespace Client.Hall;

/// <summary>A place in one of the hall's lists, as the web service tells it.</summary>
/// <param name="UserIcon">Nothing for a player without a picture.</param>
public sealed record RankData(string NickName, int UserID, string? UserIcon, double RankCount, int MemberOrder)
{
    public string UserIcon { get; } = UserIcon ?? "";
}
