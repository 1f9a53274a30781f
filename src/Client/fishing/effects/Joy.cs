namespace Client.Fishing.GameFishRedPackage;

/// <summary>How great a catch is, which decides how it is celebrated.</summary>
public enum Joy
{
    Small,
    Good,
    Great,
}
