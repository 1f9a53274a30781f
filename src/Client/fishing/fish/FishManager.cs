using System.Numerics;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Manages all fish of the room: their arrival, catches, and which can be aimed at.</summary>
public partial class FishManager : FishRedPackageBase
{
    /// <summary>Kinds of fish that are bosses.</summary>
    public static readonly HashSet<int> BossKindId = [34, 35, 36, 37, 39];

    /// <summary>Kinds of the bosses that the piranha horn calls.</summary>
    public static readonly HashSet<int> PirahaBoos = [52, 53, 55, 56, 57];

    public static FishManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    /// <summary>Whether the player is still at the table. Only then are shots fired and fish that leave reported.</summary>
    public static bool LeaveTableFlag { get; set; }

    /// <summary>Animation frames of each kind of fish.</summary>
    public Dictionary<int, List<Sprite>> m_dicSpritesActive { get; set; } = [];

    public Texture? IceTex { get; set; }

    /// <summary>All live fish by id.</summary>
    public Dictionary<int, FishItem> m_dicFishItem { get; } = [];

    // Items that the player has caught. In `MyBox`, 1 to 3 are boxes and 4 is keys.
    public Dictionary<int, int> MyFlowers { get; } = [];

    public Dictionary<int, int> MyBox { get; } = [];

    public List<byte> MyLuckStons { get; } = [];

    public Dictionary<int, int> MyDicesData { get; } = [];

    protected static CMD_S_GameConfig? Config => FishDataMgrRedpackage.Instance.m_gameConfig;

    protected static CAccountData Account => HallDataMgr.Instance.m_accountData;

    /// <summary>Converts sea coordinates, which are finer in the 3D room, to screen coordinates.</summary>
    internal Vector2 ToScreen(Vector2 at) => at * new Vector2(Object.LocalScale.X, Object.LocalScale.Y);

    public Dictionary<int, FishItem> GetFishDic() => m_dicFishItem;

    /// <summary>Returns all fish to the pool.</summary>
    public void ClearAllFishs()
    {
        foreach (var fish in m_dicFishItem.Values.ToArray()) fish.Recycle();
        m_dicFishItem.Clear();
        m_dicViewItem.Clear();
    }

    /// <summary>Clears the sea after a lost connection. The server will send its fish again, including a called god.</summary>
    private void LeaveSea()
    {
        ClearAllFishs();
        CallSeaBossFishEnd();
    }

    /// <summary>Restores the normal music after the last boss has gone.</summary>
    internal void OnFishGone(int kind)
    {
        if ((IsBoss(kind) || PirahaBoos.Contains(kind)) && !(IsBossScene && BossInViewDic())) Object.GetAbove<Fish>()?.PlayGameMusic();
    }

    protected override void OnCreated()
    {
        Instance = this;
        LeaveTableFlag = true;
        Define.RageFish = Define.LockFish = Define.FrogenFish = Define.IsScatterloa = false;
        AddMessages();

        // The template has decorative fish, which don't belong in a room where fish are caught.
        Object.Parent?.FindBelow("Shoal_n")?.Destroy();
    }

    protected virtual void AddMessages()
    {
        On(RoomMessages.TableStatus, () => _statusCount++);
        On(RoomMessages.FishTrace, CreateFishes);
        On(RoomMessages.FishCaught, ReciveFishDead);
        On(RoomMessages.SweepFishCaught, ReciveSweepFishDead);
        On(RoomMessages.SweepResult, ReciveSweepResult);
        if (SeaRules.Current.HasTides)
        {
            On(RoomMessages.TideComes, CreateFishWave);
            On(RoomMessages.TideStarts, StartCreateFishWave);
            On(RoomMessages.SceneStage, StartSceneStage);
            On(RoomMessages.FishArray, CreateNowFishWave);
        }
        if (SeaRules.Current.HasPiranhas) AddPiranhas();
        On(RoomMessages.PiranhaBossHit, ReciveHitPiranhaBoss);
        On(RoomMessages.SkillStarts, PropertyStart);
        On(RoomMessages.SkillEnds, PropertyEnd);
        On(RoomMessages.SkillRefused, PropertyError);
        On(RoomMessages.GodCalled, PropertySeaFishBossStart);
        On(RoomMessages.GodEnds, PropertySeaFishBossEnd);
        On(RoomMessages.GodRefused, PropertySeaFishBossError);
        On(RoomMessages.PufferHit, OnHitPZ);
        On(RoomMessages.GameConfig, OnGameConfig);
        On(RoomMessages.TableCleared, LeaveSea);
        On(RoomMessages.FishMarked, m => SetFishFouce(m.fishId, m.chairId, m.locked));
        On(RoomMessages.AimedFish, SetFouceFireState);
        On(RoomMessages.FindFishNear, GetLockFishNear);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Define.AllIceUser.Clear();
        Define.FrogenFish = false;
        GlobalTip.Instance?.GameBroadcastInit(false);
    }

    private void OnHitPZ(CMD_S_HitFishPengZhang hit)
    {
        if (m_dicFishItem.TryGetValue(hit.fish_id, out var fish)) fish.SetPZMulti(hit.fish_mulriple);
    }

    private void OnGameConfig()
    {
        if (Config is not { } config) return;
        foreach (var cannon in config.CannonFireValue)
        {
            if (cannon.wAddFire == 0 || !Define.SpecialGunValue.TryGetValue(cannon.i64CannonData, out var id)) continue;
            Log.Info($"cannonId:{id},火力加成：{cannon.wAddFire}%");
            HallDataMgr.Instance.CannonAddFireInfo[id] = cannon.wAddFire;
        }
        foreach (var number in list_FishPopItems)
            dic_FishPopItemsDetail[number] = new FishPopMuiltData(config.fish_multiple[number - 1], config.dFishMaxMultiple[number - 1]);
    }
}
