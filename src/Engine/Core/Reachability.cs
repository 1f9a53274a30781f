namespace Engine;

/// <summary>The kind of network that the machine is in.</summary>
public enum Reachability
{
    None,
    Carrier,
    Lan,
}
