/*
 * Binds table events to numbers and value types, so that listeners get typed reports of a round,
 * such as BetsOpen and RoundEnds, without handling raw numbers.
 */
using static Protocol.CMD_LonghuServer;

namespace Client.Framework;

/// <summary>Messages between the parts of dragon-and-tiger, and reports of its server.</summary>
public static class CardMessages
{
    // The table
    public static readonly Message Leave = new(35001);
    /// <summary>
    /// Goes out as MsgByteArray, which Read accepts because it is a Msg&lt;byte[]&gt;.
    /// </summary>
    public static readonly Message<byte[]> Scene = new(35003);
    public static readonly Message<uint> UserLeft = new(35004);
    public static readonly Message ServerLost = new(35011);
    public static readonly Message NetworkLost = new(35012);

    // A round
    public static readonly Message<CMD_S_GameFree> BetsOpenSoon = new(35006);
    public static readonly Message<CMD_S_GameStart> BetsOpen = new(35007);
    public static readonly Message<CMD_S_GameEnd> RoundEnds = new(35008);
    /// <summary>
    /// Of has no case for this array, so it travels as Msg&lt;tagServerGameRecord[]&gt;; a listener
    /// must cope with an empty one.
    /// </summary>
    public static readonly Message<tagServerGameRecord[]> Rounds = new(35009);
    public static readonly Message<CMD_S_PlaceBet> BetPlaced = new(35010);

    // Dialogs
    public static readonly Message OpenSettings = new(35015);
    public static readonly Message OpenRules = new(35016);
    public static readonly Message<HunkAssetResBack> CertificationLoaded = new(35017);
    public static readonly Message<bool> CoverTable = new(35018);
}
