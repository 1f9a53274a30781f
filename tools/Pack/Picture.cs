using System.Numerics;

namespace Pack;

/// <summary>A drawn sprite: ready-multiplied RGBA, top row first, with what its drawing says of it in design pixels.</summary>
internal sealed record Picture(string Atlas, string Name, int Width, int Height, byte[] Pixels, Vector2 Size, Vector2 Pivot, Vector4 Border);
