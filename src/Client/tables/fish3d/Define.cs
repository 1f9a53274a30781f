using System.Numerics;
using Engine;

namespace Client.Tables.Fish3D;

/// <summary>Fixed tables of the 3D game, and the state of its sea. Tables that don't differ are those of the 2D game.</summary>
public static partial class Define
{
    // Both seas share one state, but scripts use it under both names.
    public static bool FrogenFish { get => Tables.Define.FrogenFish; set => Tables.Define.FrogenFish = value; }
    public static bool IsUnderWater { get => Tables.Define.IsUnderWater; set => Tables.Define.IsUnderWater = value; }
    public static bool IsRandomRoll { get => Tables.Define.IsRandomRoll; set => Tables.Define.IsRandomRoll = value; }
    public static bool RageFish { get => Tables.Define.RageFish; set => Tables.Define.RageFish = value; }
    public static bool LockFish { get => Tables.Define.LockFish; set => Tables.Define.LockFish = value; }
    public static bool AutoLock { get => Tables.Define.AutoLock; set => Tables.Define.AutoLock = value; }
    public static bool IsScatterloa { get => Tables.Define.IsScatterloa; set => Tables.Define.IsScatterloa = value; }
    public static bool HaveEnterGame { get => Tables.Define.HaveEnterGame; set => Tables.Define.HaveEnterGame = value; }
    public static int BaseInsureScore { get => Tables.Define.BaseInsureScore; set => Tables.Define.BaseInsureScore = value; }
    public static SceneObject? goMainCamera { get => Tables.Define.goMainCamera; set => Tables.Define.goMainCamera = value; }
    public static SceneObject? goFishCamera { get => Tables.Define.goFishCamera; set => Tables.Define.goFishCamera = value; }

    /// <summary>Chairs that have frozen the sea.</summary>
    public static List<int> AllIceUser => Tables.Define.AllIceUser;

    /// <summary>Size of the 3D room's coordinate system, which starts at the bottom left.</summary>
    public static readonly Vector2 Screen = new(1920, 1080);

    // Points by seat: top left, top right, bottom right, bottom left. The player's own seat is always at the bottom.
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
