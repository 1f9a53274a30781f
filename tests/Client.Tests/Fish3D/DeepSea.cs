/*
 * Sets up what a FishManager needs in the scene, so that a test can send it fish and look at what
 * it made. The constructor fills shared singletons in a fixed order: bundles are packed before
 * templates are taken from them, and the game configuration is set before the manager is created.
 * Bring sends a trace and picks the new fish out of the manager's dictionary, while Heard collects
 * the messages chosen with Listen. Dispose resets the shared state, so only one such room can be
 * open at a time.
 */
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using ClientTests.Boot;
using ClientTests.Fish;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using FishItem = Client.Fishing.Fish3D.FishItem;
using FishManager = Client.Fishing.Fish3D.FishManager;

namespace ClientTests.Fish3D;

/// <summary>A 3D room with nothing but fish, and with models for some kinds.</summary>
internal sealed class DeepSea : IDisposable
{
    public const ushort Me = 3;

    private readonly BundleFolder _folder = new();
    private readonly Ear _ear;

    public DeepSea(ushort chair = Me)
    {
        BundleFolder.PackContent("kit", "fish_redpackage_prefab", "fish_prefab", "fish3d_image5");
        new SceneObject("boot").AddComponent<MsgCenter>().AddManagers();
        _ear = Ear.For();
        ObjectPool.GetSingleton().ResetPool();
        ObjectPool.GetSingleton().SaveObjMode("FishItem", Bundles.Template("fish_prefab/Fish3DItem.prefab"));
        ObjectPool.GetSingleton().SaveObjMode("Image_Fouce", Bundles.Template("fish_redpackage_prefab/Image_Fouce.prefab"));
        foreach (var kind in new[] { 0, 5, 12, 19, 20, 31, 51, 66, 86, 89 })
            ObjectPool.GetSingleton().SaveObjMode(FishItem.ModelOf(kind), Bundles.Template($"fish3d_image5/{kind:00}.prefab"));

        RoomEntry.Current = new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Fish3D1);
        HallDataMgr.Instance.m_accountData.m_wChairID = chair;
        var config = FishDataMgrRedpackage.Instance.m_gameConfig = new CMD_S_GameConfig { nGameType = 1 };
        // Every entry gets the same speed, so the kind a test picks makes no difference to it.
        config.fish_speed.AsSpan().Fill(50);
        Fish = new SceneObject("Empty_FishManager") { LocalScale = new(1136 / 1920f, 640 / 1080f, 1) }.AddComponent<FishManager>();
    }

    public FishManager Fish { get; }

    public List<MsgBase> Heard => _ear.Heard;

    public void Listen(params ushort[] ids) => _ear.Listen(ids);

    /// <summary>Sends a fish from x = 0 to 1000 in the server's coordinates, at a height of 100, in ten seconds.</summary>
    public FishItem Bring(int id, int kind)
    {
        var trace = new CMD_S_FishTrace { fish_id = id, fish_kind = kind, path_id_ = 1, init_count1 = 2 };
        // The points stand in reverse: a path is walked from its last point to its first, so index
        // 0 is where the fish ends.
        trace.init_pos1[0] = new FPoint { x = 1000, y = 100 };
        trace.init_pos1[1] = new FPoint { x = 0, y = 100 };
        Sea.Send(32010, trace);
        // The trace is handled before Send returns, so the fish can be looked up without passing a
        // frame.
        return (FishItem)Fish.m_dicFishItem[id];
    }

    public void Dispose()
    {
        FishDataMgrRedpackage.Instance.m_gameConfig = null;
        Scene.Reset();
        ObjectPool.GetSingleton().ResetPool();
        RoomEntry.Current = RoomChoice.None;
        _folder.Dispose();
    }
}
