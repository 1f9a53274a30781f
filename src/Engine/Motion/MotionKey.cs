using System.Numerics;

namespace Engine;

/// <summary>A value at a moment; the ease is that of the way towards it.</summary>
public readonly record struct MotionKey(long At, Vector4 Value, Ease Ease);
