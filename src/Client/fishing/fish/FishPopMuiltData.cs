namespace Client.Fishing.GameFishRedPackage;

/// <summary>What a kind of fish pays at this table: the least and the most.</summary>
public sealed record FishPopMuiltData(double minMuilt, double maxMuilt);
