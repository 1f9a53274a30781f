using System.Numerics;

namespace Client.Tables.Fish3D;

public static partial class Define
{
    /// <summary>Number of swimming frames, by kind.</summary>
    public static readonly int[] ActiveFish =
    [
        15, 13, 15, 14, 14, 14, 14, 14, 35, 35,
        34, 22, 24, 18, 26, 20, 16, 25, 17, 17,
        9, 16, 16, 16, 16,
    ];

    /// <summary>Number of frames of the death animation, by kind.</summary>
    public static readonly int[] DeadFish = [.. Tables.Define.DeadFish, 0, 0];

    /// <summary>Ends of large fish (kinds from 18 on), relative to the centre. The sea itself takes them from the size of each model.</summary>
    public static readonly Vector2[][] fish_bounding_box_anchor_extend =
    [
        .. Enumerable.Repeat(Ends(120), 2),
        [new(60, 80), new(104, -84), new(-104, -84)],
        .. Enumerable.Repeat(Ends(306), 2),
        .. Enumerable.Repeat(Ends(300), 2),
        .. Enumerable.Repeat(Ends(360), 26),
        Ends(206),
        .. Enumerable.Repeat(Ends(360), 48),
    ];

    /// <summary>Points that cannons aim at on fish of the 3D world, by kind and in its units.</summary>
    public static readonly Dictionary<int, Vector3[]> fish_bounding_box_anchor_extend_3D =
        new[] { 34, 35, 36, 59, 66, 69, 70 }.Concat(Enumerable.Range(84, 10))
            .ToDictionary(kind => kind, _ => Tables.Define.fish_bounding_box_anchor_extend_3D[0]);

    /// <summary>Rotation of each kind's model, in degrees.</summary>
    public static readonly Vector3[] fishLocalRotation2D =
    [
        .. Tables.Define.fishLocalRotation2D[..20],
        new(0, 90, -60), new(0, 90, -90), new(0, 90, -60), new(0, 90, -60), new(0, 90, -30),
        new(0, 90, -30), new(0, 120, -30), new(0, 90, -30), new(0, 90, -30), new(0, 90, -30),
        new(0, 90, -30), new(0, 90, -30), new(0, 90, -30), new(0, 90, -30), new(0, 90, -30),
        new(0, 90, -30), new(0, 90, -60), new(0, 90, -30), new(0, -90, 120), new(-20, 0, 0),
        new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60),
        new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60),
        new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60),
        new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60),
        new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60),
        new(0, 90, -60), new(20, -100, 0), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60),
        new(0, 120, -30), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60),
        new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60),
        new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 30, 0),
        new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, -180, 0), new(0, 60, 0),
        new(0, 60, 0), new(0, 35, -12), new(0, 45, -45), new(0, 72, -45), new(0, 90, -60),
        new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60), new(0, 90, -60),
    ];

    public static readonly Dictionary<int, Vector3> fishLocalRotation3D = [];

    private static Vector2[] Ends(float reach) => [new(reach, 0), new(-reach, 0)];
}
