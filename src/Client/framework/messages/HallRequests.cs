/*
 * Pairs the numbers of requests with the values they need. Send hands the message to its listeners
 * through MsgCenter and returns nothing, so an answer can only be met by listening to another
 * number. The fields hold no state and enforce no order among themselves; a caller has to keep it,
 * such as opening a line before sending over it.
 */
using Client.Net;
using static Protocol.CMD_GC_USER;

namespace Client.Framework;

/// <summary>
/// Requests to the hall and the chat server: those of scripts, and some of the client whose answers nobody waits for. The
/// client's dialogs use the Ask methods of ViewBase instead.
/// </summary>
public static class HallRequests
{
    // Connections, for scripts that control them themselves
    public static readonly Message<TCPConnectMsg> OpenLine = new(15001);
    public static readonly Message<TCPMsg> SendOverLine = new(15002);
    /// <summary>
    /// With MsgBase as T, Of passes on whichever message it is given, with that message's own
    /// number, so the caller must have built it with 15003.
    /// </summary>
    public static readonly Message<MsgBase> CloseLine = new(15003);
    public static readonly Message SendNext = new(15010);
    public static readonly Message DropFirst = new(15024);
    public static readonly Message DropAll = new(15025);
    public static readonly Message ProveClient = new(15035);
    public static readonly Message SendNextOfGame = new(15019);
    public static readonly Message DropFirstOfGame = new(15021);
    public static readonly Message SendHeartbeatOfGame = new(15022);
    public static readonly Message ProveClientOfGame = new(15043);
    public static readonly Message OpenChatLine = new(15004);
    public static readonly Message<TCPMsg> SendOverChatLine = new(15005);
    public static readonly Message CloseChatLine = new(15006);

    // The login server
    public static readonly Message<MsgWXLogin> LogOnByPlatform = new(15034);
    public static readonly Message LogOnAsVisitor = new(15036);
    public static readonly Message<MsgRegister> Register = new(15037);
    /// <summary>
    /// The value is a message of its own type, so Of sends it unchanged. Build it with this name's
    /// number, 15038, as its first argument.
    /// </summary>
    public static readonly Message<MsgPhoneLogin> LogOn = new(15038);
    /// <summary>
    /// Carries the password as bytes, where LogOn takes a string; the types keep the two from being
    /// mixed.
    /// </summary>
    public static readonly Message<MsgRecordLogin> LogOnRemembered = new(15039);

    // The hall
    public static readonly Message SendHeartbeat = new(15023);
    public static readonly Message AskVersion = new(15040);
    public static readonly Message<bool> AskProfile = new(15072);
    public static readonly Message AskActivities = new(15102);
    public static readonly Message ReadPurse = new(15118);
    public static readonly Message AskNews = new(15119);
    public static readonly Message<int, bool> AskShopPage = new(15122);
    public static readonly Message AskPigStock = new(15125);

    // The chat server
    public static readonly Message LogOnToChat = new(15042);
    public static readonly Message AskPalace = new(15046);
    public static readonly Message AskWealth = new(15141);
    public static readonly Message<int> AttackPalace = new(15142);
    public static readonly Message<int> OpenPalaceBox = new(15143);
    public static readonly Message AskPalaceRecords = new(15144);
    public static readonly Message<string> FindGuilds = new(15151);
    public static readonly Message<CMD_GC_CreateFishClubID> CreateGuild = new(15152);
    public static readonly Message<uint> JoinGuild = new(15153);
    public static readonly Message<byte> AskMembers = new(15154);
    /// <summary>
    /// Shares its type with CreateGuild. Only the number, 15155 against 15152, tells changing from
    /// creating.
    /// </summary>
    public static readonly Message<CMD_GC_CreateFishClubID> ChangeGuild = new(15155);
    public static readonly Message LeaveGuild = new(15156);
    public static readonly Message<CMD_GC_AuditMember> DecideOnMember = new(15157);
    public static readonly Message<CMD_GC_ClubProp> AskGuildBag = new(15159);
    /// <summary>
    /// Of has no case for uint[], so this goes out as a plain Msg&lt;uint[]&gt;. A receiver must
    /// not cast it to MsgDwordArray, which is a derived type.
    /// </summary>
    public static readonly Message<uint[]> UseGuildBag = new(15160);
    public static readonly Message SuggestFriends = new(15161);
    public static readonly Message<uint> FindPlayer = new(15162);
    public static readonly Message<uint, byte> AskForFriendship = new(15163);
    public static readonly Message<uint, byte> DropFriend = new(15164);
    /// <summary>
    /// The two bytes stand side by side with the same type, so the compiler can't catch them in the
    /// wrong order.
    /// </summary>
    public static readonly Message<uint, byte, byte> AnswerFriend = new(15165);
    public static readonly Message<CMD_GC_UserChat> WriteToFriend = new(15166);
    public static readonly Message AskFriends = new(15167);
    public static readonly Message LookIntoAquarium = new(15171);
    public static readonly Message BetInAquarium = new(15172);
    public static readonly Message LeaveAquarium = new(15173);
    public static readonly Message<CMD_GC_UserAnswer> AnswerQuiz = new(15174);
}
