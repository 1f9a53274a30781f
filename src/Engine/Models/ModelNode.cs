using System.Numerics;

namespace Engine;

/// <summary>A joint of a model. The shapes that belong to it are rotated, moved and scaled around it.</summary>
/// <param name="Parent">Index of the parent node, or -1.</param>
internal sealed record ModelNode(string Name, int Parent, Vector3 At, Vector3 Turn);
