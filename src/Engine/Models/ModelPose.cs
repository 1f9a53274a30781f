using System.Numerics;

namespace Engine;

/// <summary>Rotation, movement and scale that a clip adds to a joint.</summary>
internal struct ModelPose
{
    public Vector3 Turn;
    public Vector2 Move;
    public Vector2 Scale;

    public static ModelPose Mix(in ModelPose a, in ModelPose b, float t) => new()
    {
        Turn = Vector3.Lerp(a.Turn, b.Turn, t),
        Move = Vector2.Lerp(a.Move, b.Move, t),
        Scale = Vector2.Lerp(a.Scale, b.Scale, t),
    };
}
