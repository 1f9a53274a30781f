using System.Numerics;

namespace Engine;

/// <summary>Scale and offset from world or design coordinates to pixels of the window (y up).</summary>
public readonly record struct View(Vector2 Scale, Vector2 Offset)
{
    public static View Plain { get; } = new(Vector2.One, Vector2.Zero);

    public Vector2 ToWindow(Vector2 world) => (world * Scale) + Offset;

    public Vector2 ToWorld(Vector2 window) => (window - Offset) / Scale;

    /// <summary>Combines this view with the zoom and movement of a camera.</summary>
    public View After(Vector2 scale, Vector2 offset) => new(Scale * scale, (offset * Scale) + Offset);
}
