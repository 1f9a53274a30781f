namespace Client.Hall;

/// <summary>An awarded cannon, wing or rune: either complete, for a number of days, or a number of its fragments.</summary>
public sealed record AwardFragmentData(bool IsFragment, double AwardCount);
