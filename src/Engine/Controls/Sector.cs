using System.Numerics;

namespace Engine;

/// <summary>Draws a sector of a picture, or all of it as a disc.</summary>
internal static class Sector
{
    /// <summary>Steps of a full turn. Eight are enough for a rectangle, because its corners lie at eighths of a turn.</summary>
    private const int EdgeSteps = 8, DiscSteps = 40;

    /// <summary>Draws clockwise from the top. A turn of 1 is the whole picture; below 0 it is drawn anticlockwise.</summary>
    public static void Draw(Batch batch, Texture texture, in Matrix4x4 world, Vector4 rect, Vector4 points, Color tint, float turn, bool round)
    {
        var matrix = world;
        var steps = round ? DiscSteps : EdgeSteps;
        var end = MathF.Abs(turn) * steps;
        var middle = At(new Vector2(0.5f));
        var before = At(Edge(0));
        for (var step = 1; step - 1 < end; step++)
        {
            var edge = At(Edge(Math.Min(step, end)));
            batch.Corners(texture, middle, before, edge, edge);
            before = edge;
        }

        Vector2 Edge(float step)
        {
            var (sin, cos) = MathF.SinCos(step / steps * MathF.Tau);
            var reach = round ? 0.5f : 0.5f / Math.Max(MathF.Abs(sin), MathF.Abs(cos));
            return new Vector2(0.5f + (MathF.Sign(turn) * sin * reach), 0.5f + (cos * reach));
        }

        Corner At(Vector2 part) => new(
            Vector3.Transform(new Vector3(rect.X + (part.X * rect.Z), rect.Y + (part.Y * rect.W), 0), matrix),
            new Vector2(points.X + (part.X * (points.Z - points.X)), points.W - (part.Y * (points.W - points.Y))),
            tint);
    }
}
