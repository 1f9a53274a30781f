using System.Numerics;

namespace Pack;

/// <summary>A drawn sprite: ready-multiplied RGBA, top row first, with what its drawing says of it in design pixels.</summary>
/// <param name="Kind">The drawing: its frames are shown one after the other.</param>
internal sealed record Picture(string Atlas, string Kind, string Name, int Width, int Height, byte[] Pixels, Vector2 Size, Vector2 Pivot, Vector4 Border);
