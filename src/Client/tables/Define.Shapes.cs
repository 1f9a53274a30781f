using System.Numerics;
using Engine;

namespace Client.Tables;

public static partial class Define
{
    /// <summary>Part of a fish's size in which bullets hit it.</summary>
    private const float HitPart = 0.75f;

    private const int FirstCalledBoss = 52;
    private const int FirstAnchoredKind = 15;

    // Full width and height of the fish in pixels, by kind.
    public static readonly int[] fish_bounding_box_width =
    [
        50, 60, 58, 79, 76, 70, 97, 83, 100, 100,
        110, 180, 137, 90, 188, 220, 250, 180, 240, 250,
        270, 450, 200, 284, 270, 250, 280, 480, 300, 300,
        260, 200, 180, 400, 190, 290, 470, 250, 85, 250,
        120, 350, 134, 134, 134, 108, 124, 145, 150, 120,
        170, 230, 230, 230, 100, 150, 150, 0, 101, 140,
        140, 140, 140, 140, 140, 140, 300, 200, 250, 290,
        270, 122, 121, 160, 106, 300, 122, 121, 160, 106,
        122, 122, 121, 160,
    ];

    public static readonly int[] fish_bounding_box_height =
    [
        35, 30, 30, 30, 40, 50, 50, 65, 50, 50,
        50, 60, 135, 130, 85, 85, 100, 150, 90, 135,
        60, 70, 80, 120, 50, 150, 80, 35, 80, 100,
        160, 200, 240, 100, 300, 220, 230, 200, 85, 250,
        120, 120, 96, 96, 96, 112, 155, 145, 125, 50,
        80, 110, 110, 110, 60, 100, 100, 0, 166, 80,
        80, 80, 80, 80, 80, 80, 250, 170, 60, 290,
        270, 208, 171, 180, 176, 400, 122, 121, 160, 106,
        122, 122, 121, 160,
    ];

    // Full size of the kinds 52 to 57 when they are called as bosses.
    public static readonly int[] fishboss_bounding_box_width = [350, 380, 380, 430, 310, 400];
    public static readonly int[] fishboss_bounding_box_height = [350, 380, 380, 370, 280, 400];

    /// <summary>Head and tail of the kinds 52 to 57 when they are called as bosses.</summary>
    public static readonly Vector2[][] fishboss_bounding_box_anchor_extend =
        [.. Enumerable.Range(0, 6).Select(_ => Ends(300, -300))];

    /// <summary>Head and tail of the kinds from 15 on, as distances from the centre along the body.</summary>
    public static readonly Vector2[][] fish_bounding_box_anchor_extend =
    [
        Ends(125, -100), Ends(125, -100), Ends(90, -70), Ends(120, -100), Ends(130, -100),
        Ends(140, -120), Ends(260, -190), Ends(120, -80), Ends(130, -90), Ends(170, -170),
        Ends(120, -80), Ends(120, -100), Ends(300, -300), Ends(140, -120), Ends(180, -120),
        Ends(180, -180), Ends(100, -100), Ends(80, -80), Ends(200, -200), Ends(70, -100),
        Ends(140, -120), Ends(220, -210), Ends(150, -130), Ends(50, -50), Ends(150, -140),
        Ends(80, -90), Ends(180, -150), Ends(60, -60), Ends(60, -60), Ends(60, -60),
        Ends(50, -50), Ends(60, -60), Ends(80, -80), Ends(70, -70), Ends(0, 0),
        Ends(0, 0), Ends(170, -120), Ends(170, -120), Ends(170, -120), Ends(0, 0),
        Ends(0, 0), Ends(0, 0), Ends(0, 0), Ends(0, 0), Ends(70, -70),
        Ends(70, -70), Ends(70, -70), Ends(70, -70), Ends(70, -70), Ends(70, -70),
        Ends(70, -70), Ends(0, 0), Ends(0, 0), Ends(150, -120), Ends(160, -160),
        Ends(120, -120), Ends(0, 0), Ends(0, 0), Ends(0, 0), Ends(0, 0),
        Ends(0, 0), Ends(0, 0), Ends(0, 0), Ends(0, 0), Ends(0, 0),
        Ends(0, 0), Ends(0, 0), Ends(0, 0), Ends(0, 0), Ends(0, 0),
        Ends(0, 0),
    ];

    public static readonly Vector3[][] fish_bounding_box_anchor_extend_3D =
        [[new(0, 0, 1.875f), new(0, 0, -1.5625f)], [new(0, 0, 1.875f), new(0, 0, -1.5625f)]];

    public static readonly Vector2[] fish_bounding_box_pivot =
    [
        new(0.4682925f, 0.3855459f), new(0.4942211f, 0.3814531f), new(0.4577385f, 0.4726695f), new(0.4850437f, 0.3822863f),
        new(0.4850437f, 0.3822863f), new(0.4850437f, 0.3822863f), new(0.4850437f, 0.3822863f), new(0.4545744f, 0.4271016f),
        new(0.5173424f, 0.4566739f), new(0.5173424f, 0.4566739f), new(0.6347318f, 0.4914642f), new(0.5077202f, 0.4583875f),
        new(0.5094982f, 0.5473388f), new(0.4451657f, 0.3804195f), new(0.5330819f, 0.4868745f), new(0.5110208f, 0.4781797f),
        new(0.4650527f, 0.4387467f), new(0.5094948f, 0.4524463f), new(0.4890287f, 0.5069207f), new(0.4890287f, 0.5069207f),
        new(0.4307259f, 0.4870528f), new(0.5057814f, 0.4171305f), new(0.5057814f, 0.4171305f),
    ];

    public static readonly Vector3[] fishLocalPosition2D =
    [
        new(-0.044f, 0.01f, 0), new(-0.05f, 0.076f, 0), new(-0.026f, 0, 0), new(0.03900024f, -0.001f, 0),
        new(0.045f, -0.001f, 0), new(0.042f, -0.001f, 0), new(0.03900024f, -0.001f, 0), new(0.033f, -0.007f, 0),
        new(-0.019f, -4.172325e-7f, 0), new(-0.019f, -4.172325e-7f, 0), new(0.075f, -0.003f, 0), new(0.048f, 0.116f, 0),
        new(-0.013f, 0.054f, 0.1f), new(0, 0.007f, 0), new(-0.079f, 0, 0), new(-0.017f, 0.061f, 0),
        new(0, 0.022f, 0), new(-0.029f, 0.13f, 0), new(0.132f, 0.097f, 0), new(0.132f, 0.097f, 0),
    ];

    /// <summary>Rotation of each kind's 3D model in the 2D room, in degrees.</summary>
    public static readonly Vector3[] fishLocalRotation2D =
    [
        new(-26, 0, 0), new(13.3f, 112.78f, -46), new(4.8f, 126.4f, -18.78f), new(10.1f, 115.3f, -43.87f),
        new(0, 124.2f, -31.5f), new(0, 124.2f, -31.5f), new(47.01f, 203.5f, 11.8f), new(2.3f, 85.7f, -20.41f),
        new(0, 90, -40), new(0, 90, -70), new(0, 90, -60), new(0, -90, 60),
        new(8, 90, -30), new(-47.6697f, 0, 0), new(0, 90, -60), new(16, 110, -21),
        new(11.5f, 123.85f, -53), new(0, 90, -35), new(0, 90, -30), new(0, 90, -60),
        new(0, 180, 0), new(10, 120, 0), new(15, 120, 0),
    ];

    /// <summary>Whether a fish is a boss that a player has called. Piranha rooms have none.</summary>
    public static bool IsCalledBoss(int kind, bool smallPiranha) => !smallPiranha && kind is >= FirstCalledBoss and <= 57;

    /// <summary>Size of the rectangle in which bullets hit a fish.</summary>
    public static (int Width, int Height) HitBox(int kind, bool smallPiranha)
    {
        if (IsCalledBoss(kind, smallPiranha))
            return (fishboss_bounding_box_width[kind - FirstCalledBoss], fishboss_bounding_box_height[kind - FirstCalledBoss]);
        var (width, height) = kind >= 0 && kind < fish_bounding_box_width.Length
            ? (fish_bounding_box_width[kind], fish_bounding_box_height[kind])
            : (150, 100);
        return ((int)(width * HitPart), (int)(height * HitPart));
    }

    /// <summary>Head and tail of a fish; empty for small ones. Bosses called by the horn (<paramref name="hornBoss"/>) have their own.</summary>
    public static Vector2[] Anchors(int kind, bool hornBoss)
    {
        var (rows, row) = hornBoss
            ? (fishboss_bounding_box_anchor_extend, kind - FirstCalledBoss)
            : (fish_bounding_box_anchor_extend, kind - FirstAnchoredKind);
        return row >= 0 && row < rows.Length ? rows[row] : [];
    }

    /// <summary>Visible point of a fish whose centre has left the screen, for cannons to aim at; null if no part is visible.</summary>
    /// <param name="angle">Direction of the fish in degrees, 0 to 360. Fish that swim to the left are mirrored.</param>
    public static Vector2? VisibleAnchor(Vector2[] anchors, Vector2 centre, float angle, float scale, Vector2 screen)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Window.Turned(angle)));
        foreach (var anchor in anchors)
        {
            var x = anchor.X * scale;
            var y = anchor.Y * scale * (angle is > 90 and < 270 ? -1 : 1);
            var point = centre + (new Vector2(x * cos - y * sin, x * sin + y * cos) / Window.Stretch);
            if (point.X >= 0 && point.X <= screen.X && point.Y >= 0 && point.Y <= screen.Y)
                return point;
        }
        return null;
    }

    private static Vector2[] Ends(float head, float tail) => [new(head, 0), new(tail, 0)];
}
