using System.Numerics;
using Engine;

namespace Client.Tables.Fish3D;

/// <summary>
/// The fixed tables of the 3D fishing game, and the flags of its sea. What equals the 2D game's is the 2D game's.
/// </summary>
public static partial class Define
{
    // Flags and state of the sea. They outlive a room; the fish manager resets what belongs to one.
    public static bool FrogenFish;
    public static bool IsUnderWater;
    public static bool IsRandomRoll;
    public static bool RageFish;
    public static bool LockFish;
    public static bool AutoLock;
    public static bool IsScatterloa;
    public static bool HaveEnterGame;
    public static int BaseInsureScore;
    public static SceneObject? goMainCamera;
    public static SceneObject? goFishCamera;

    /// <summary>The chairs whose freeze is running.</summary>
    public static readonly List<int> AllIceUser = new(4);

    /// <summary>The design space of the 3D room, in which its points are given, from the bottom left.</summary>
    public static readonly Vector2 Screen = new(1920, 1080);

    // Points by displayed seat: top left, top right, bottom right, bottom left. The own seat is always at the bottom.
    public static readonly Vector2[] PointArray = [new(585, 1030), new(1335, 1030), new(1335, 50), new(585, 50)];
    public static readonly Vector2[] PointCoinArray = [new(145, 1048), new(1548, 1047), new(1548, 89), new(145, 89)];
    public static readonly Vector2[] PointArrayCard = Tables.Define.PointArrayCard;

    public static readonly int[] LevelConnonMap = [1, .. Enumerable.Range(1, 10)];

    public static readonly string[] strArrayFolderB = Tables.Define.strArrayFolderB;
    public static readonly string[] strArrayFolder = strArrayFolderB;

    public const float ActiveTime = Tables.Define.ActiveTime;
    public const float UpdatePointTime = Tables.Define.UpdatePointTime;
    public const int RAND_MAX = Tables.Define.RAND_MAX;
}
