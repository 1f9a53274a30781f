namespace Engine;

/// <summary>The machine's kind of network connection.</summary>
public enum Reachability
{
    None,
    Carrier,
    Lan,
}
