using System.Numerics;

namespace Pack;

/// <summary>A drawn sprite: RGBA pixels from the top row, with colours multiplied by opacity, and its settings in design pixels.</summary>
/// <param name="Kind">Name of the drawing. Its frames are shown one after the other.</param>
internal sealed record Picture(string Atlas, string Kind, string Name, int Width, int Height, byte[] Pixels, Vector2 Size, Vector2 Pivot, Vector4 Border);
