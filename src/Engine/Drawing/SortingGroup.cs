namespace Engine;

/// <summary>Draws its object and everything below as one group with one Order. The Order of parts counts only within the group.</summary>
public sealed class SortingGroup : Component
{
    public int Order { get; set; }
}
