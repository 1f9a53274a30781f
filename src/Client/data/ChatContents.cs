namespace Client.Hall;

/// <summary>One line of a private chat; the sender is named by his user id.</summary>
public sealed record ChatContents(string sender, string message);
