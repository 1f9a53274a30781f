/*
 * Gives the outcomes of login separate numbers, so a view that listens only to LoggedOn hears
 * nothing of LogonRefused, TooOld or NoConnection.
 */
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Client.Framework;

/// <summary>Messages to the login view.</summary>
public static class LoginMessages
{
    /// <summary>Tells scripts that the hall can be shown.</summary>
    public static readonly Message Complete = new(25003);
    public static readonly Message<HunkAssetResProgressBack> BundlesOpen = new(25007);
    public static readonly Message VersionsKnown = new(25011);
    public static readonly Message<CMD_MB_PlatFormGameResConfig> BundlesListed = new(25012);
    public static readonly Message<CMD_MB_LogonSuccess> LoggedOn = new(25014);
    public static readonly Message<CMD_MB_LogonFailure> LogonRefused = new(25015);
    public static readonly Message TooOld = new(25016);
    public static readonly Message<byte[]> GameList = new(25018);
    /// <summary>
    /// Carries no bytes: a view that wants the list at this point must have kept what GameList,
    /// 25018, brought before.
    /// </summary>
    public static readonly Message GameListComplete = new(25019);
    public static readonly Message NoConnection = new(25020);
    public static readonly Message<CMD_GP_OperateSuccess> PasswordReset = new(25021);
    public static readonly Message<CMD_GP_NoticeInfo> News = new(25022);
}
