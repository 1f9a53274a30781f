namespace Client.Hall;

/// <summary>A place in one of the hall's lists, as the web service tells it.</summary>
public sealed record RankData(string NickName, int UserID, string UserIcon, double RankCount, int MemberOrder);
