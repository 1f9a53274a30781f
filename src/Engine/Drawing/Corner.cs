using System.Numerics;

namespace Engine;

/// <summary>A corner of a quad: position in the world, and point of the texture from 0 to 1 from the upper left.</summary>
public readonly record struct Corner(Vector3 At, Vector2 Point, Color Color);
