using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Creates the bullets of all seats, keeps track of those in flight, and reports hits.</summary>
public partial class BulletManager : FishRedPackageBase
{
    private const string Plain = "BulletItem";
    private const string Universal = "BulletItem_10";

    // Hit boxes, indexed by the number of barrels - 1.
    private static readonly int[] Bulletwidth = [55, 120, 140];
    private static readonly int[] Bulletheight = [90, 90, 120];

    private readonly Dictionary<int, BulletItem>[] m_bulletArray = [[], [], [], []];
    private SpriteAtlas? bulletSa;

    public static BulletManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    /// <summary>Plays a sound at a seat, quieter for other players.</summary>
    internal Action<FishSoundType, int>? SeatSound { get; set; }

    /// <summary>Id of the last bullet of each seat, indexed by screen position.</summary>
    public int[] m_nBulletCnt { get; } = new int[4];

    /// <summary>Number of the player's bullets in flight, for the limit. Those of some special cannons don't count.</summary>
    public int m_SelfBulletCount { get; set; }

    /// <summary>Bullets in flight that can hit, by id, for each seat in the order of the screen.</summary>
    public Dictionary<int, BulletItem>[] GetBulletItem() => m_bulletArray;

    /// <summary>Ratio of the sea's units to screen pixels.</summary>
    private static float Fineness => SeaRules.Current.Screen.X / Define.Screen.X;

    /// <summary>Sets the number from which the player's bullets are counted on, as the server has it.</summary>
    public void SetStartBulletId(int id)
    {
        if (SeatManager.Instance?.GetMySelfSeat() is { } seat) m_nBulletCnt[seat.Place] = id;
    }

    /// <param name="level">Level of the cannon that fires.</param>
    /// <param name="Guan">Number of barrels.</param>
    public Sprite? GetBulletSprite(int level, int Guan) => bulletSa?.Get($"zidan{level + 1}_{Guan}");

    public void ClearBullet()
    {
        foreach (var child in Object.Children)
            if (child.Active) child.GetComponent<BulletItem>()?.Recycle();
        m_SelfBulletCount = 0;
    }

    protected override void OnCreated()
    {
        Instance = this;
        AddMessages();
        var pool = ObjectPool.GetSingleton();
        pool.Load("fish_redpackage_prefab", "BulletItem_0", Plain);
        pool.Load("fish_redpackage_prefab", "BulletItem_10", Universal);
        foreach (var cannon in SeaRules.Current.Cannons.Values)
            if (Define.HasOwnBullet(cannon.id) && cannon.bulletTpye == ConnonBulletAvatarType.Normal)
                pool.Load("fish3d_image2", $"bullet{cannon.id}", OwnPool(cannon.id));
        pool.Load("fish3d_image2", "fishnet2001", ThroughNet);
        ResourceFactory.LoadRes(true, "fish_image2", "Canon_sp.spriteatlas", value => bulletSa = value[0] as SpriteAtlas);
    }

    private void AddMessages()
    {
        On(RoomMessages.OwnBullet, CreateBulletBySelf);
        On(RoomMessages.OwnAimedBullet, CreateFouceBulletBySelf);
        On(RoomMessages.OtherShot, CreateBulletByOther);
        On(RoomMessages.TouchesOff, ClearBullet);
        On(RoomMessages.TableCleared, ClearBullet);
    }

    private static string OwnPool(int cannon) => $"BulletItem_{cannon}";

    private static Vector2 Box(int barrels) => new(Bulletwidth[Math.Clamp(barrels, 1, 3) - 1], Bulletheight[Math.Clamp(barrels, 1, 3) - 1]);
}
