using System.Numerics;

namespace Engine;

/// <summary>A joint of a model: what hangs on it turns, moves and grows about it.</summary>
/// <param name="Parent">Its place among the nodes, or -1.</param>
internal sealed record ModelNode(string Name, int Parent, Vector3 At, Vector3 Turn);
