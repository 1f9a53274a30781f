using Engine;

namespace Client.Ui;

/// <summary>Says which item of a long list an object shows at present.</summary>
public sealed class ScrollGridCell : Component
{
    /// <summary>Column in the whole list.</summary>
    public int x { get; private set; }

    /// <summary>Row in the whole list.</summary>
    public int y { get; private set; }

    /// <summary>The item.</summary>
    public int index { get; private set; } = -1;

    internal void UpdatePos(int x, int y, int index) => (this.x, this.y, this.index) = (x, y, index);
}
