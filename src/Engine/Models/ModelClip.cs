using System.Numerics;

namespace Engine;

/// <summary>One way for a model to move: swings that go on, and keys that are played once a round.</summary>
/// <param name="Wave">How the body bends: sideways, upwards, waves along it, and times a second.</param>
internal sealed record ModelClip(MotionClip Keys, ModelSwing[] Swings, Vector4 Wave);
