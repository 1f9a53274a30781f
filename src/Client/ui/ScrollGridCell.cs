using Engine;

namespace Client.Ui;

/// <summary>A cell of a <see cref="ScrollGrid"/>. It knows which item it shows.</summary>
public sealed class ScrollGridCell : Component
{
    /// <summary>Column in the whole list.</summary>
    public int x { get; private set; }

    /// <summary>Row in the whole list.</summary>
    public int y { get; private set; }

    /// <summary>Number of the item that is shown; -1 before the first.</summary>
    public int index { get; private set; } = -1;

    internal void UpdatePos(int x, int y, int index) => (this.x, this.y, this.index) = (x, y, index);
}
