using System.Numerics;

namespace Engine;

/// <summary>A corner of a figure in the world, with its place in the texture, 0 to 1 from the upper left.</summary>
public readonly record struct Corner(Vector3 At, Vector2 Point, Color Color);
