using System.Numerics;

namespace Engine;

/// <summary>Base class of layouts that arrange children in a line.</summary>
public abstract class Line : Layout
{
    /// <summary>Distance between two children. With a negative distance they overlap.</summary>
    public float Spacing { get; set => Set(ref field, value); }

    /// <summary>Whether the children are stretched to the full height of a row, or width of a column.</summary>
    public bool Stretch { get; set => Set(ref field, value); }

    private protected abstract Vector2 Direction { get; }

    private protected override void Arrange(List<SceneObject> children)
    {
        var along = Direction;
        var across = Vector2.One - along;
        var length = Spacing * Math.Max(0, children.Count - 1);
        var breadth = 0f;
        foreach (var child in children)
        {
            var size = child.Size;
            length += Vector2.Dot(size, along);
            breadth = Math.Max(breadth, Vector2.Dot(size, across));
        }

        var at = Fit((along * length) + (across * breadth));
        var room = Vector2.Dot(Object.Size - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W), across);
        var side = Vector2.Dot(new Vector2(Align.X, 1 - Align.Y), across);
        var edge = Vector2.Dot(new Vector2(Padding.X, Padding.Y), across);
        at *= along;
        foreach (var child in children)
        {
            var size = child.Size;
            if (Stretch) size = (size * along) + (across * room);
            Place(child, size, at + (across * (edge + ((room - Vector2.Dot(size, across)) * side))));
            at += along * (Vector2.Dot(size, along) + Spacing);
        }
    }
}
