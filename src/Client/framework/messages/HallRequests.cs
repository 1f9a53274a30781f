using static Protocol.CMD_GC_USER;

namespace Client.Framework;

/// <summary>
/// What the hall and the chat server are asked by the way, where nobody waits for the answer. Scripts have a number for every
/// other question, too; the client's own dialogs ask with records.
/// </summary>
public static class HallRequests
{
    // The hall
    public static readonly Message SendHeartbeat = new(15023);
    public static readonly Message LogOnAsVisitor = new(15036);
    public static readonly Message AskVersion = new(15040);
    public static readonly Message<bool> AskProfile = new(15072);
    public static readonly Message AskActivities = new(15102);
    public static readonly Message ReadPurse = new(15118);
    public static readonly Message AskNews = new(15119);
    public static readonly Message<int, bool> AskShopPage = new(15122);
    public static readonly Message AskPigStock = new(15125);

    // The chat server
    public static readonly Message LogOnToChat = new(15042);
    public static readonly Message AskPalaceRecords = new(15144);
    public static readonly Message<CMD_GC_UserChat> WriteToFriend = new(15166);
    public static readonly Message AskFriends = new(15167);
    public static readonly Message LookIntoAquarium = new(15171);
    public static readonly Message LeaveAquarium = new(15173);
}
