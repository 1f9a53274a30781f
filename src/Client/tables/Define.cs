using System.Numerics;
using Engine;

namespace Client.Tables;

/// <summary>Fixed tables of the hall and the 2D game, and the state of the sea. The methods also accept numbers that the tables lack.</summary>
public static partial class Define
{
    // State of the sea. It outlives a room, so the fish manager resets the flags of the skills.
    public static float _TmepTime;
    public static bool FrogenFish;
    public static bool UpdateDataFromSever = true;
    public static bool IsUnderWater;
    public static bool IsRandomRoll;
    public static bool RageFish;
    public static bool LockFish;
    public static bool IsScatterloa;
    public static int BaseInsureScore;
    public static bool AutoLock;
    public static bool HaveEnterGame;

    /// <summary>Cameras of the hall and of the running game, which are blurred behind dialogs.</summary>
    public static SceneObject? goMainCamera;
    public static SceneObject? goFishCamera;

    /// <summary>Chairs that have frozen the sea, each at most once.</summary>
    public static readonly List<int> AllIceUser = new(4);

    /// <summary>Angles of the three bullets of a scattered shot, in degrees.</summary>
    public static readonly Dictionary<int, float> ScatterloaPoint = new() { [0] = 0, [1] = 10, [2] = -10 };

    public const int BulletSpeedOffcet = 17;

    /// <summary>Lowest VIP level at which a player's arrival is announced to the table.</summary>
    public const int VipEffectLevel = 7;

    public const int Max_VipLevel = 14;

    /// <summary>Size of the 2D room's coordinate system, which starts at the bottom left.</summary>
    public static readonly Vector2 Screen = new(1136, 640);

    // Points by seat: top left, top right, bottom right, bottom left. The player's own seat is always at the bottom.
    public static readonly Vector2[] PointArray = [new(344, 605), new(795, 605), new(795, 35), new(344, 35)];
    public static readonly Vector2[] PointCoinArray = [new(40, 550), new(960, 550), new(960, 90), new(45, 90)];
    public static readonly Vector2[] PointArrayCard = [new(326, 605), new(810, 605), new(810, 35), new(326, 35)];

    public static readonly string[] strArrayFolderB =
        [.. Enumerable.Repeat("fish_image6_1920_1080", 20), .. Enumerable.Repeat("fish_image7", 3)];

    public static readonly string[] strArrayFolder = strArrayFolderB;

    public const float ActiveTime = 0;
    public const float UpdatePointTime = 1f / 30;
    public const int RAND_MAX = 32767;

    public static readonly int[][] Bullet_w = [[42, 93, 105], [49, 101, 111], [43, 96, 104]];
    public static readonly int[][] Bullet_h = [[81, 83, 112], [88, 88, 120]];
}
