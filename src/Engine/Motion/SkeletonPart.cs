using System.Numerics;

namespace Engine;

/// <summary>A part of a skeleton, with its sprite if it has one.</summary>
/// <param name="Parent">Index of the part to which this part is attached, or -1.</param>
/// <param name="Pivot">Point of the sprite at the part's position, from 0 to 1 from the lower left. Null for the sprite's own pivot.</param>
internal sealed record SkeletonPart(string Name, int Parent, Vector2 At, float Turn, Vector2 Scale, Vector2? Pivot, int Order, Blend Blend, PartPose Pose);
