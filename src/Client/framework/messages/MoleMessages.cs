/*
 * Connects the reports of the mole server with the parts that show holes, hammers, coins and
 * effects. Reports carry protocol types, while messages between the client's own parts carry plain
 * values, callbacks or ready-made messages. For ready-made ones the number comes from the object,
 * not from the field here.
 */
using System.Numerics;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Framework;

/// <summary>Messages between the parts of whack-a-mole, and reports of its server.</summary>
public static class MoleMessages
{
    // The table
    public static readonly Message<CMD_PM_S_SendMoleScene> Scene = new(36001);
    public static readonly Message<CMD_PM_S_ServerConfigFour> Config = new(36002);
    public static readonly Message<CMD_PM_S_UserAction> UserCameOrLeft = new(36009);
    public static readonly Message<CMD_PM_S_UpdateScore> Scores = new(36010);
    public static readonly Message<CMD_GC_UserDomePayResult> PurchaseDelivered = new(36013);
    public static readonly Message ToHall = new(36014);
    public static readonly Message ServerLost = new(36035);
    public static readonly Message NetworkLost = new(36036);
    public static readonly Message PoorNetwork = new(36038);

    // Moles and strikes
    public static readonly Message ClearHoles = new(36003);
    public static readonly Message<CMD_PM_S_SendMole> Moles = new(36004);
    public static readonly Message<CMD_PM_S_SendBossMole> BossMoles = new(36005);
    public static readonly Message<CMD_PM_S_AttackResult> Struck = new(36006);
    public static readonly Message<CMD_PM_S_SceneEnd> SceneEnds = new(36007);
    public static readonly Message<CMD_PM_S_OpenBox> BoxOpened = new(36008);
    public static readonly Message<int> ShowDeadMole = new(36022);
    public static readonly Message<int> ShowFoundBox = new(36023);
    /// <summary>
    /// Four values have no Message type of their own, so the sender builds the Msg itself, with
    /// 36028 as its first argument.
    /// </summary>
    public static readonly Message<Msg<int, int, int, int>> ShowHammer = new(36028);
    public static readonly Message<MsgMoleDeadData> DropCoins = new(36033);
    public static readonly Message<MsgInt64Int> ShowWonCoins = new(36034);

    // Scenes
    public static readonly Message<Action> CountToBoss = new(36016);
    public static readonly Message StopCount = new(36017);
    public static readonly Message<int> HammerChanged = new(36024);
    public static readonly Message<int> SetScene = new(36025);
    public static readonly Message<int, int> CountScene = new(36026);
    /// <summary>
    /// Goes out as Msg&lt;int, Action&gt;. Sending passes the Action on without running it; calling
    /// it is up to the listener.
    /// </summary>
    public static readonly Message<int, Action> ShowCheckPoint = new(36018);

    // Effects
    public static readonly Message<ushort> ShowIce = new(36011);
    public static readonly Message<Vector3> ShowCrown = new(36012);
    public static readonly Message ClearEffects = new(36015);
    public static readonly Message<Msg<int[], long, long, int>> ShowThunder = new(36019);
    /// <summary>
    /// The same type as ShowThunder: a Msg built with 36019 goes out as thunder even if it is sent
    /// through this field.
    /// </summary>
    public static readonly Message<Msg<int[], long, long, int>> ShowBomb = new(36020);
    public static readonly Message<MsgDiceMoleEffect> ShowDice = new(36021);
    /// <summary>
    /// With three loose values, Of puts in 36029 itself, so the sender builds no Msg as it does for
    /// ShowBomb.
    /// </summary>
    public static readonly Message<long, long, int> ShowBossBomb = new(36029);
    public static readonly Message Shake = new(36030);
    public static readonly Message OpenRules = new(36031);
}
