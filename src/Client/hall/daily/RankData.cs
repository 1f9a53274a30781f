namespace Client.Hall;

/// <summary>An entry of the hall's rankings, as the web service sends it.</summary>
/// <param name="UserIcon">Address of the player's picture, or null without one.</param>
public sealed record RankData(string NickName, int UserID, string? UserIcon, double RankCount, int MemberOrder)
{
    public string UserIcon { get; } = UserIcon ?? "";
}
