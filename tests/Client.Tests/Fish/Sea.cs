/*
 * Builds a small fishing room for tests and drives it only through messages and frames. The
 * constructor packs the bundle, starts the managers, fills the object pool with templates, stores
 * a game configuration and then creates the FishManager. A test sends a fish with Bring, lets time
 * pass with Play, and reads the result from Fish or from the messages in Heard. Configuration,
 * pool and room choice are static state, so Dispose must run before the next room is built.
 */
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using ClientTests.Boot;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Fish;

/// <summary>A fishing room with nothing but fish, made from the game's templates without pictures.</summary>
internal sealed class Sea : IDisposable
{
    private readonly BundleFolder _folder = new();
    private readonly Ear _ear;

    public Sea(int gameType = 1)
    {
        BundleFolder.PackContent("kit", "fish_redpackage_prefab");
        new SceneObject("boot").AddComponent<MsgCenter>().AddManagers();
        _ear = Ear.For();
        ObjectPool.GetSingleton().ResetPool();
        foreach (var template in new[] { "FishItem", "Image_Fouce" })
            ObjectPool.GetSingleton().SaveObjMode(template, Bundles.Template($"fish_redpackage_prefab/{template}.prefab"));
        // Stored under another name than its prefab has; the tests count the pooled objects by
        // this name.
        ObjectPool.GetSingleton().SaveObjMode("FishPZBaseMulti", Bundles.Template("fish_redpackage_prefab/FishBaseMulti.prefab"));
        foreach (var kind in new[] { 24, 38, 47 }) ObjectPool.GetSingleton().SaveObjMode($"FishItem{kind}", SceneObject.CreateHeld("special"));

        HallDataMgr.Instance.m_accountData.m_wChairID = 3;
        HallDataMgr.Instance.m_accountData.m_wTableID = 0;
        // The room and the tests share this one object, so a test can still change Config after
        // the room is built.
        FishDataMgrRedpackage.Instance.m_gameConfig = Config = new CMD_S_GameConfig { nGameType = gameType };
        Config.fish_speed.AsSpan().Fill(50);
        for (var kind = 0; kind < Config.fish_multiple.Length; kind++) Config.fish_multiple[kind] = kind + 0.5;
        Fish = new SceneObject("Empty_FishManager").AddComponent<FishManager>();
    }

    public CMD_S_GameConfig Config { get; }

    public FishManager Fish { get; }

    /// <summary>The messages heard so far, of the kinds that the test listens for.</summary>
    public List<MsgBase> Heard => _ear.Heard;

    public IEnumerable<int> Ids => _ear.Ids;

    public void Listen(params ushort[] ids) => _ear.Listen(ids);

    public static void Send<T>(ushort id, T value) => MsgCenter.Send(new Msg<T>(id, value));

    /// <summary>Sends a fish from x = 0 to 1000 at half height, in ten seconds.</summary>
    public FishItem? Bring(int id, int kind, Action<CMD_S_FishTrace>? change = null)
    {
        // The curve's points are listed end first: the fish starts at init_pos1[1]. The change
        // runs last and can override any value.
        var trace = new CMD_S_FishTrace { fish_id = id, fish_kind = kind, path_id_ = (ushort)id, init_count1 = 2 };
        trace.init_pos1[0] = new FPoint { x = 1000, y = 100 };
        trace.init_pos1[1] = new FPoint { x = 0, y = 100 };
        change?.Invoke(trace);
        Send(32010, trace);
        return Fish.m_dicFishItem.GetValueOrDefault(id);
    }

    public static void Play(double seconds)
    {
        // Time passes in whole frames, so Play(0.04) still runs one of 0.05 seconds. The small
        // limit keeps rounding from adding a frame.
        for (; seconds > 0.0001; seconds -= 0.05) Scene.Frame(0.05);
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
