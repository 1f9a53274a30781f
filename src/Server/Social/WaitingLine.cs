namespace Server;

/// <summary>A line of a private chat whose reader was not there.</summary>
public sealed record WaitingLine(uint Sender, string Text);
