using System.Numerics;

namespace Engine;

/// <summary>Children of one size, row by row.</summary>
public sealed class Grid : Layout
{
    /// <summary>The size of each child; where it is 0, that of the first one.</summary>
    public Vector2 CellSize { get; set => Set(ref field, value); }

    /// <summary>Between the columns and between the rows; below 0 the cells overlap.</summary>
    public Vector2 Spacing { get; set => Set(ref field, value); }

    /// <summary>How many cells stand side by side; 0 for as many as the rows need, or as there is room for.</summary>
    public int Columns { get; set => Set(ref field, value); }

    /// <summary>How many rows there are when the columns are not given; 0 for as many as are needed.</summary>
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
