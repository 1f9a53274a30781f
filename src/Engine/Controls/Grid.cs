using System.Numerics;

namespace Engine;

/// <summary>Arranges children of equal size in rows.</summary>
public sealed class Grid : Layout
{
    /// <summary>Size of each child. A width or height of 0 is replaced by that of the first child.</summary>
    public Vector2 CellSize { get; set => Set(ref field, value); }

    /// <summary>Distance between columns and between rows. With a negative distance the cells overlap.</summary>
    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>Number of cells in a row. With 0 it follows from Rows, or from the available width.</summary>
    public int Columns { get; set => Set(ref field, value); }

    /// <summary>Number of rows, used if Columns is 0. With 0 there are as many as needed.</summary>
    public int Rows { get; set => Set(ref field, value); }

    private protected override void Arrange(List<SceneObject> children)
    {
        var cell = CellSize;
        if (children.Count > 0 && (cell.X <= 0 || cell.Y <= 0))
        {
            var first = children[0].Size;
            cell = new Vector2(cell.X > 0 ? cell.X : first.X, cell.Y > 0 ? cell.Y : first.Y);
        }
        var step = cell + Spacing;
        var columns = Math.Clamp(ColumnsFor(children.Count, step), 1, Math.Max(1, children.Count));
        var rows = (children.Count + columns - 1) / columns;
        var at = Fit(children.Count == 0 ? Vector2.Zero : (step * new Vector2(columns, rows)) - Spacing);
        for (var i = 0; i < children.Count; i++) Place(children[i], cell, at + (step * new Vector2(i % columns, i / columns)));
    }

    private int ColumnsFor(int count, Vector2 step)
    {
        if (Columns > 0) return Columns;
        if (Rows > 0) return (count + Rows - 1) / Rows;
        if (FitWidth || step.X <= 0) return count;
        return (int)((Object.Size.X - Padding.X - Padding.Z + Spacing.X + 0.01f) / step.X);
    }
}
