/*
 * Sets up the whack-a-mole room for tests and plays the part of its server. The constructor packs
 * the bundles, adds the managers, clones the room and tells it the configuration and the scene, so
 * a test starts with moles 1, 2 and 3 in holes 0, 1 and 2. Tests then send packets with Tell or
 * Result, let time pass with Play, and read seats, holes and the strikes that were sent. Dispose
 * must follow, because the purse and the object pool outlive the room.
 */
using Client.Boot;
using Client.Framework;
using Client.Games.GameWhacMole;
using Client.Hall;
using ClientTests.Boot;
using Engine;
using static Protocol.CMD_WhacMoleServer;

namespace ClientTests.WhacMole;

/// <summary>The whack-a-mole room without pictures. The player sits on chair 2.</summary>
internal sealed class Garden : IDisposable
{
    public const ushort Me = 2;

    private readonly BundleFolder _folder = new();
    private readonly Ear _ear;

    public Garden()
    {
        BundleFolder.PackContent("kit", WhacMoleFour.Bundle);
        foreach (var sounds in new[] { "whac_mole_music", "fish_sound1" }) BundleFolder.Pack(sounds);
        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        boot.AddComponent<AssetBundleManager>();
        // Listening starts before the room exists, so that no strike is missed.
        _ear = Ear.For(15145, 15146);
        Bundles.Template("whac_mole/WhacMoleFour.prefab").Clone().AddComponent<WhacMoleFour>();
        Play(0.1);
        Tell(99, new CMD_PM_S_ServerConfigFour { wMyChairID = Me, i64Score = 5000, nBaseScore = [100, 200, 300, 400, 500], nBossBoxTask = 10 });
        Tell(98, new CMD_PM_S_SendMoleScene
        {
            bBossEnd = true, cbExists = [1, 1, 1, 0], i64Gold = [10, 20, 5000, 0], nHoleMoleInfo = [1, 2, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0],
        });
        // The moles need this time to come up before a test looks at them or strikes.
        Play(0.6);
    }

    /// <summary>Price and hole of each strike that was sent to the server.</summary>
    public IEnumerable<(int Cost, int Hole)> Strikes => _ear.Heard.OfType<Msg<int, int>>().Select(m => (m.value1, m.value2));

    /// <summary>Delivers a packet of the game server.</summary>
    public static void Tell(ushort sub, Protocol.Record record) =>
        MsgCenter.Send(new MsgUShortByteArray(15027, sub, [.. new byte[Protocol.Record.HeaderSize], .. record.ToBytes()]));

    /// <summary>
    /// Without changes this is a successful blow of the player on mole 1 in hole 0 that doesn't
    /// beat it. Unset fields stay zero, the total in UserScore too.
    /// </summary>
    public static void Result(Action<CMD_PM_S_AttackResult> change)
    {
        var result = new CMD_PM_S_AttackResult { bAttackSuccess = true, wChairID = Me, nMoleID = 1 };
        change(result);
        Tell(102, result);
    }

    public static void Play(double seconds)
    {
        // The small limit absorbs rounding errors, which could otherwise add a frame: 0.1 seconds
        // are five frames.
        for (; seconds > 0.0001; seconds -= 0.02) Scene.Frame(0.02);
    }

    public static string Read(string name) => WhacMoleFour.Instance!.Object.FindBelow(name)!.GetComponent<Text>()!.Value;

    public static SceneObject At(string path) => WhacMoleFour.Instance!.Find(path)!;

    /// <summary>
    /// These are the holes of the normal scene; the boss has Empty_CaveType2.
    /// </summary>
    public static SceneObject Hole(int hole) => At($"Empty_CaveManager/Empty_CaveType1/Cave{hole}/HamsterItem");

    /// <summary>
    /// Hidden moles may remain as children, so only active ones count.
    /// </summary>
    public static string[] Moles(int hole) => [.. Hole(hole).Children.Where(o => o.Active).Select(o => o.Name)];

    public void Dispose()
    {
        HallDataMgr.Instance.m_accountData.SetPurse(gold: 0);
        _folder.Dispose();
        ObjectPool.GetSingleton().ResetPool();
    }
}
