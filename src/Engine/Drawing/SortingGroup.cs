namespace Engine;

/// <summary>Keeps what is on and below its object together and draws it at one order number; the numbers within count only among themselves.</summary>
public sealed class SortingGroup : Component
{
    public int Order { get; set; }
}
