/*
 * Sets up the game table for tests that act as its server. The constructor loads the table and
 * delivers the opening scene; Say, Bet and End then send server messages through the message
 * centre. Bets the client asks for are collected by an Ear and read through Asked, while Read,
 * Shows and ChipsOn look at the result on the table.
 */
using Client.Boot;
using Client.Framework;
using Client.Games.LongHu;
using Client.Hall;
using ClientTests.Boot;
using Engine;
using static Protocol.CMD_LonghuServer;
using Record = Protocol.Record;

namespace ClientTests.Longhu;

/// <summary>The dragon-and-tiger table without pictures. The test plays the server.</summary>
internal sealed class LonghuRoom : IDisposable
{
    /// <summary>
    /// Chair numbers: the tested player's own, and one for everybody else.
    /// </summary>
    public const ushort Me = 2, Crowd = 9;

    private readonly BundleFolder _folder = new();
    private readonly Ear _ear;

    public LonghuRoom(State state, Record scene)
    {
        BundleFolder.PackContent("kit", "longhucombat_prefab");
        new SceneObject("boot").AddComponent<MsgCenter>().AddManagers();
        // Listens for message 15192, which carries the client's bets, before the table exists, so
        // none is missed.
        _ear = Ear.For(15192);
        HallDataMgr.Instance.m_accountData.m_wChairID = Me;
        // Chair and state are set before the table is created, and the scene packet follows after
        // a frame, when the components have started and can receive it.
        HallDataMgr.Instance.m_loginSetting.m_cbGameStatus = (byte)state;

        var room = Bundles.Template("longhucombat_prefab/LongHuCombat.prefab").Clone();
        room.AddComponent<Root>();
        room.AddComponent<CMD_ReceiveLonghu>();
        Game = room.AddComponent<GameplayManager>();
        ObjectPool.GetSingleton().SaveObjMode("Chip", Bundles.Template("longhucombat_prefab/Chip.prefab"));
        Scene.Frame(0.02);
        MsgCenter.Send(new MsgByteArray(15032, Packet(scene)));
    }

    public GameplayManager Game { get; }

    /// <summary>Area and amount of each bet that was sent to the server.</summary>
    public List<(byte Area, long Amount)> Asked => [.. _ear.Heard.Cast<Msg<byte, long>>().Select(bet => (bet.value1, bet.value2))];

    public static void Say(ushort sub, Record record) => MsgCenter.Send(new MsgUShortByteArray(15027, sub, Packet(record)));

    public static void Bet(ushort chair, int area, long amount) =>
        Say(101, new CMD_S_PlaceBet { wChairID = chair, cbBetArea = (byte)area, lBetScore = amount });

    /// <summary>
    /// Only the first card of each side is given. Amounts are in hundredths, so 1000 is shown as
    /// 10.
    /// </summary>
    public static void End(byte dragon, byte tiger, long won = 0, long revenue = 0) =>
        Say(102, new CMD_S_GameEnd
        {
            cbTimeLeave = 15, cbTableCardArray = new byte[,] { { dragon, 0, 0 }, { tiger, 0, 0 } }, lPlayAllScore = won, lRevenue = revenue,
        });

    public string Read(string name) => Game.GetUIComponent<Text>(name)!.Value;

    public bool Shows(string name) => Game.GetHolon(name)!.ActiveInHierarchy;

    public int ChipsOn(int area) => Game.GetHolon($"ChipPool_{area}")!.Children.Count;

    public void Dispose()
    {
        Scene.Reset();
        ObjectPool.GetSingleton().ResetPool();
        _folder.Dispose();
    }

    /// <summary>
    /// The receiver skips a header, so zero bytes of that size go in front of the record.
    /// </summary>
    private static byte[] Packet(Record record) => [.. new byte[Record.HeaderSize], .. record.ToBytes()];

    private sealed class Root : LongHuCombatBase
    {
        protected override void OnCreated() => AddBehaviour();
    }
}
