/*
 * Skeleton.ToSetupPose fills the poses, then Skeleton.Pose overwrites them through Set, one
 * keyframed property at a time; the others keep their last value.
 */
using System.Numerics;

namespace Engine;

/// <summary>The properties of a part that keyframes can change.</summary>
internal struct PartPose
{
    public Vector2 Move;
    public float Turn;
    public Vector2 Scale;
    public Color Color;
    public int Sprite;
    public bool Shown;

    public void Set(MotionKind kind, Vector4 value)
    {
        switch (kind)
        {
            case MotionKind.Move: Move = new Vector2(value.X, value.Y); break;
            case MotionKind.Turn: Turn = value.X; break;
            case MotionKind.Scale: Scale = new Vector2(value.X, value.Y); break;
            case MotionKind.Color: Color = ToColor(value); break;
            // Replaces the alpha alone, whereas a Color key sets the alpha too, so the later of
            // two such tracks wins.
            case MotionKind.Alpha: Color = Color.WithAlpha(value.X); break;
            case MotionKind.Sprite: Sprite = (int)value.X; break;
            case MotionKind.Show: Shown = value.X > 0; break;
        }
    }

    public static Color ToColor(Vector4 value) => new(Part(value.X), Part(value.Y), Part(value.Z), Part(value.W));

    /// <summary>
    /// Adding 0.5 before the cast rounds to the nearest number: 127.6 gives 128.
    /// </summary>
    private static byte Part(float value) => (byte)Math.Clamp(value + 0.5f, 0, 255);
}
