/*
 * Pairs message numbers with the type of value each carries, so that code and scripts agree on
 * both.
 */
using static Protocol.CMD_GR_STATUS;
using static Protocol.CMD_GR_USER;

namespace Client.Framework;

/// <summary>Messages to rooms that exist only in scripts: an older fishing game (28000) and card games (29000).</summary>
public static class OlderRoomMessages
{
    public static readonly Message ToHall = new(28023);
    public static readonly Message<MsgEffectData> ShowEffect = new(28043);
    public static readonly Message AutoFireOff = new(28050);
    public static readonly Message AimOff = new(28052);
    public static readonly Message<bool> TouchesOn = new(28060);
    /// <summary>
    /// StartMatch and GiveUpTable lie in the 15000 group, where TableRequests uses 15199 and 15200
    /// as well; a listener registered for either number gets both kinds of message.
    /// </summary>
    public static readonly Message<int> StartMatch = new(15199);
    public static readonly Message GiveUpTable = new(15200);

    public static readonly Message WalletChanged = new(29012);
    public static readonly Message<CMD_GR_TableInfoMatchFish> Tables = new(29013);
    public static readonly Message<CMD_GR_TableMatchRulesValue> TableRules = new(29014);
    public static readonly Message<CMD_GR_UserStatus> UserStatus = new(29015);
}
