using System.Numerics;

namespace Engine;

/// <summary>A bone with the picture that it carries, if any.</summary>
/// <param name="Parent">The place of the bone it hangs on, or -1.</param>
/// <param name="Pivot">The point of the picture that lies on the bone, 0 to 1 from the lower left; the sprite's own if not given.</param>
internal sealed record SkeletonPart(string Name, int Parent, Vector2 At, float Turn, Vector2 Scale, Vector2? Pivot, int Order, Blend Blend, PartPose Pose);
