namespace Client.Fishing.GameFishRedPackage;

/// <summary>How loudly a catch is celebrated.</summary>
public enum Joy
{
    Small,
    Good,
    Great,
}
