using System.Numerics;

namespace Engine;

/// <summary>An animation of a model: continuous swings, and keyframes that are played once in each round.</summary>
/// <param name="Wave">How the body bends: swing to the side, swing upwards, waves along the body, swings a second.</param>
internal sealed record ModelClip(MotionClip Keys, ModelSwing[] Swings, Vector4 Wave);
