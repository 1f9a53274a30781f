namespace Client.Hall;

/// <summary>A line of a private chat. The sender is a user ID.</summary>
public sealed record ChatContents(string sender, string message);
