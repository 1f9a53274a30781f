using Engine;

namespace Client.Framework;

/// <summary>Makes an object findable by its full name, and binds actions to the control on it.</summary>
public abstract class BaseBehaviour : Component
{
    private string? _fullName;

    /// <summary>
    /// Its name, or for a name that ends in "$N" the names of N ancestors before it, so that copies of one template get
    /// names of their own. Settled when first read.
    /// </summary>
    public string FullName => _fullName ??= MakeFullName();

    private string MakeFullName()
    {
        if (Name is not [.., _, '$', >= '0' and <= '9']) return Name;
        var full = Name;
        var above = Object.Parent;
        for (var n = Name[^1] - '0'; n > 0 && above != null; n--, above = above.Parent) full = $"{above.Name}.{full}";
        return full;
    }
}
