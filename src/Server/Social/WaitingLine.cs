namespace Server;

/// <summary>A chat line for a player who was offline.</summary>
public sealed record WaitingLine(uint Sender, string Text);
