using System.Numerics;

namespace Engine;

/// <summary>A keyframe: the value at a time in microseconds. The ease applies to the change from the previous keyframe.</summary>
public readonly record struct MotionKey(long At, Vector4 Value, Ease Ease);
