using System.Numerics;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>
/// A rotated rectangle for collision tests between fish and bullets. An empty one touches nothing. Places are given in the sea's
/// coordinates, and kept as they are drawn: a window that isn't 16:9 moves fish apart, but they keep their shape.
/// </summary>
public sealed class OBBRect
{
    private Vector2 _centre;
    private Vector2 _half;
    private Vector2 _along;
    private Vector2 _across;

    public OBBRect()
    {
    }

    public OBBRect(float x, float y, float width, float height, float rotation) => UpdateObbRect(x, y, width, height, rotation);

    /// <summary>Radius of the circle around the rectangle.</summary>
    public float GetRadius { get; private set; }

    /// <summary>The centre as it is drawn.</summary>
    public Vector2 GetCenterPoint => _centre;

    /// <param name="rotation">Angle in radians, counter-clockwise.</param>
    public void UpdateObbRect(float x, float y, float width, float height, float rotation)
    {
        _centre = new Vector2(x, y) * Window.Stretch;
        if (_half.X * 2 != width || _half.Y * 2 != height)
        {
            _half = new Vector2(width, height) / 2;
            GetRadius = _half.Length();
        }
        var (sin, cos) = MathF.SinCos(rotation);
        _along = Vector2.Normalize(new Vector2(cos, sin) * Window.Stretch);
        _across = new Vector2(-_along.Y, _along.X);
    }

    public void Reset()
    {
        _centre = _half = _along = _across = Vector2.Zero;
        GetRadius = 0;
    }

    /// <summary>Whether two rectangles overlap. Touching edges don't count.</summary>
    public bool intersects(OBBRect other)
    {
        var way = other._centre - _centre;
        return Reaches(_along) && Reaches(other._along) && Reaches(_across) && Reaches(other._across);

        bool Reaches(Vector2 axis) => MathF.Abs(Vector2.Dot(way, axis)) < Reach(axis) + other.Reach(axis);
    }

    /// <summary>Distance from a point of the sea to the rectangle; 0 inside it.</summary>
    public float DistanceTo(Vector2 point)
    {
        var way = (point * Window.Stretch) - _centre;
        var outside = new Vector2(MathF.Abs(Vector2.Dot(way, _along)), MathF.Abs(Vector2.Dot(way, _across))) - _half;
        return Vector2.Max(outside, Vector2.Zero).Length();
    }

    private float Reach(Vector2 axis) => (_half.X * MathF.Abs(Vector2.Dot(_along, axis))) + (_half.Y * MathF.Abs(Vector2.Dot(_across, axis)));
}
