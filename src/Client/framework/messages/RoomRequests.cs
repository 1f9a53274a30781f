using static Protocol.CMD_GR_STATUS;

namespace Client.Framework;

/// <summary>Requests to the server of any game, and the packets that are passed on to the game's view.</summary>
public static class RoomRequests
{
    // Entering a room
    public static readonly Message<ushort[]> FindServers = new(15068);

    /// <summary>Searches for game servers by level and server ID (65535 for any). The last value says whether to list tables.</summary>
    public static readonly Message<ushort, ushort, byte> FindServer = new(15069);
    public static readonly Message EnterSmallGame = new(15065);
    public static readonly Message Enter = new(15066);
    public static readonly Message EndLogon = new(15067);

    // At a table
    public static readonly Message SitDown = new(15182);
    public static readonly Message TellReady = new(15183);
    public static readonly Message<string> SitAtCode = new(15184);
    public static readonly Message<ushort> SitAtTable = new(15185);
    public static readonly Message<tagMobileMatchRules> OpenMatch = new(15186);
    public static readonly Message ChangeTable = new(15187);
    public static readonly Message<string, string> Certify = new(15188);
    public static readonly Message StandUp = new(15150);
    public static readonly Message<byte> AskWeekRanking = new(15178);

    // Whack-a-mole
    public static readonly Message<int, int> Strike = new(15145);
    public static readonly Message<int> OpenMoleBox = new(15146);
    public static readonly Message AskMoleConfig = new(15147);
    public static readonly Message AskMoles = new(15148);
    public static readonly Message<ushort, ushort> SwitchMoleTable = new(15149);

    // Received packets and changes
    public static readonly Message<MsgUShortByteArray> GamePacket = new(15027);
    public static readonly Message<uint> UserCame = new(15030);
    public static readonly Message<uint> UserLeft = new(15031);
    public static readonly Message<byte[]> Scene = new(15032);
}
