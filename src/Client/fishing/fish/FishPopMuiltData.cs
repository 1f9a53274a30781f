namespace Client.Fishing.GameFishRedPackage;

/// <summary>Lowest and highest payout of a kind of fish at this table.</summary>
public sealed record FishPopMuiltData(double minMuilt, double maxMuilt);
