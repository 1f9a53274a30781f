/*
 * Handles the replies of the login server and leads from the logon to the hall. LoginSuccess
 * copies the reply into the shared objects Me and Setting, and empties the lists of the hall.
 * LoginUpdateListGame then adds the kinds of games, and LoginUpdateListFinish starts EnterHall,
 * which preloads pictures and asks for the hall. The success must be handled before the lists,
 * because it would clear what they added. LoginFailure ends the attempt and closes the connection.
 */
using System.Collections;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_Login;
using static Protocol.CMD_Server_List;

namespace Client.Login;

// Replies of the login server, until the hall opens.
public sealed partial class Login
{
    /// <summary>Longest time in seconds for which the hall waits for its pictures.</summary>
    private const double LongestLoading = 1;

    /// <summary>
    /// FillAccount has to run before the account is saved, because the saved name and digest are
    /// taken from Me.
    /// </summary>
    private void LoginSuccess(CMD_MB_LogonSuccess logon)
    {
        FillAccount(Me, logon);
        FillSetting(Setting, logon);

        // Lists from an earlier logon may contain servers that no longer exist.
        var data = HallDataMgr.Instance;
        data.m_listGameKind.Clear();
        data.m_dicRoom.Clear();
        data.m_SmallGame.Clear();
        Util.WaitLoadingText("登录完成");

        // Visitors and players from other platforms have no password to remember. For them, the
        // account files and the last used account stay unchanged.
        if (Setting.m_loginType != LoginType.Load_Account) return;
        AccountRecord.AddOrUpdateAccountItem(Me.m_pAccounts, Me.m_szPassword);
        // ReadAccounts looks up this name to preselect the account in the list.
        Host.Current.Settings.Set("CurAccount", Me.m_pAccounts);
        Host.Current.Settings.Save();
    }

    /// <summary>
    /// Me outlives a logon, so a field that is left out here would keep the value of the player
    /// before.
    /// </summary>
    private static void FillAccount(CAccountData me, CMD_MB_LogonSuccess logon)
    {
        me.m_wFaceID = logon.wFaceID;
        me.m_cbGender = logon.cbGender;
        me.m_wCustom = (short)logon.cbCustomID;
        me.m_dwUserID = logon.dwUserID;
        me.m_dwGameID = logon.dwGameID;
        me.m_szPassword = logon.szPassword;
        me.m_dynamicpass = logon.szDynamicPasswd;
        me.m_pAccounts = logon.szAccounts;
        me.m_pNickName = logon.szNickName;
        me.m_pUserIcon = logon.szUserIcon;
        me.m_netSupervise = logon.szNetSupervise;
        me.m_pPhoneNum = logon.szMobile;
        me.m_Channel = logon.dwPlatformId;

        me.SetPurse(logon.lUserScore, diamonds: logon.lUserIngot, redPackets: logon.lUserRedPackage);
        me.ForgetBank();
        me.m_AwardTicket = logon.dAwardTicket;
        me.m_RoomCard = logon.lUserRoomCard;
        me.m_PayCurrency = logon.lPayCurrency;
        me.m_TodayPayCurrency = logon.lTodayPayCurrency;
        me.m_FirstPay = logon.FirstPay;
        me.FirstExchangePacket2 = logon.FirstExchangePacket2;
        me.FirstExchangePacket5 = logon.FirstExchangePacket5;
        // Not part of the reply: it starts from zero at each logon.
        me.HaveCatchFishScore = 0;

        me.m_MemberOrder = logon.dwMemberOrder;
        me.dwGrowLevelID = logon.dwGrowLevelID;
        me.dwExperience = logon.dwExperience;
        me.wlively = logon.wlively;
        me.OffLineTimes = logon.OffLineTimes;
        me.cbVipLotteryTimes = logon.cbVipLotteryTimes;
        me.bOnceGift = logon.bOnceGift;
        me.bDayGiftShop = logon.bDayGiftShop;
        me.bWiseManGift = logon.bWiseManGift;
        me.bMysteriousGift = logon.bMysteriousGift;
        me.dwRecommendID = logon.dwRecommendID;

        // The room that the player has not left yet.
        me.m_dwKindID = (ushort)logon.lKindID;
        me.m_dwServer = logon.lServerID;

        me.nUserGunMul = logon.nUserGunMul;
        // The id follows from the member level: level 3 gives 1003.
        me.dwFireID = logon.dwMemberOrder + 1000;
        me.i64CannonData = logon.i64CannonData;
        me.i64WingData = logon.i64WingData;
        // Only a negative i64VipCannonValue counts as no choice. With -1 and member level 3, level
        // 3 is used, while 0 is a choice of its own and is passed on as 0.
        me.curUseCannonId = CannonInUse(logon);
        // A wing value that the table doesn't contain gives the default value instead of an
        // exception.
        me.curUseWingId = Define.WingValue.GetValueOrDefault(logon.i64WingValue);
    }

    /// <summary>
    /// Besides copying the reply, this resets the state of the last session and passes two switches
    /// on to AppConst.
    /// </summary>
    private static void FillSetting(LoginSetting setting, CMD_MB_LogonSuccess logon)
    {
        setting.m_bCancel = false;
        setting.m_bStartGame = GameState.Login;
        setting.m_cbInsureEnable = logon.cbInsureEnable;
        setting.m_cbBindEnabled = logon.cbBindEnabled;
        setting.m_cbSeeEmailCount = logon.cbSeeEmailCount;
        setting.m_cbNewRegister = logon.cbNewRegister;
        setting.m_fExtractRedPacket = logon.fExtractRedPacket;
        setting.m_lExtractScore = logon.lExtractScore;
        setting.dwRechargeChannel = logon.dwRechargeChannel;
        // "a$b$c" becomes three parts. A text without "$" becomes an array with one part.
        setting.szRechargeParam = logon.szRechargeParam.Split('$');
        setting.dwRechargeChannelAlipay = logon.dwRechargeChannelZFB;
        setting.szRechargeParamAlipay = logon.szRechargeZFBParam.Split('$');
        // The reply spells line breaks as a backslash and an "n". Only a pair of them is turned
        // into two real line breaks, and a single one stays as it is.
        setting.wxgzh = logon.wxgzh.Replace(@"\n\n", "\n\n");
        setting.cbUserView = logon.cbUserView;
        setting.bCertification = logon.bCertification;
        setting.bVisitorMode = logon.bVisitorMode;
        setting.bTodayGive = logon.bTodayGive;
        setting.bShowGiftForDay = logon.bShowGiftForDay;
        setting.bChenckIN = logon.bChenckIN;
        // The reply has no values for these two, so they are cleared. Otherwise a second logon
        // would keep the sign-in and the tasks of the first.
        setting.HasSignedIn = false;
        setting.FinishedTasks = [];
        setting.bTaskFinish = logon.bTaskFinish;
        setting.bResiterGift = logon.bResiterGift;
        setting.wGunLvlUpAwardRecord = logon.wGunLvlUpAwardRecord;
        setting.wPlayLvlUpAwardRecord = logon.wPlayLvlUpAwardRecord;
        setting.bMissileSwitch = logon.bMissileSwitch;
        setting.bShowFishScoreTop = logon.bShowFishScoreTop;
        setting.bPing = logon.bPing;
        setting.i64FuntionOnOff = logon.i64FuntionOnOff;
        AppConst.EnablePIng = logon.bPing;
        // Only 1 turns reconnecting on. Any other value turns it off.
        AppConst.EnableReconnect = logon.cbReLink == 1;
    }

    /// <summary>Id of the cannon in use. Players who haven't chosen one use the cannon of their VIP level.</summary>
    private static int CannonInUse(CMD_MB_LogonSuccess logon) =>
        Define.CannonId(logon.i64CannonValue, logon.i64VipCannonValue < 0 ? logon.dwMemberOrder : (int)logon.i64VipCannonValue);

    /// <summary>
    /// An error code of 0 ends the attempt without a message. The connection is closed in both
    /// cases, and the next logon opens a new one.
    /// </summary>
    private void LoginFailure(CMD_MB_LogonFailure reply)
    {
        HiddenLoginWait();
        if (reply.lErrorCode != 0) Tell(reply.szDescribeString);
        _line.Disconnect();
    }

    /// <summary>
    /// A packet can hold several records. They are appended, so the kinds from several packets add
    /// up until the next successful logon clears the list.
    /// </summary>
    private static void LoginUpdateListGame(byte[] packet) => HallDataMgr.Instance.m_listGameKind.AddRange(Record.ReadAll<tagGameKind>(packet));

    private void LoginUpdateListFinish()
    {
        Setting.m_bStartGame = GameState.HallResLoad;
        // The server has answered completely, so a pending OnNoAnswer must not interrupt the
        // loading of the hall.
        CancelCalls(OnNoAnswer);
        LoginWait(0, "正在进入大厅…");
        Util.WaitLoadingText("显示大厅");
        StartRoutine(EnterHall());
    }

    /// <summary>
    /// Loads the pictures of the hall and of its first dialog before the hall. Pictures are dropped when nobody has seen them for a
    /// while, and without them the window would stand still until the hall is complete.
    /// </summary>
    private IEnumerator EnterHall()
    {
        // Both loads are started before the wait, so they share the one second.
        foreach (var view in new[] { "Empty_NewHall", HallPanelKind.Of(Main.FirstDialog)!.Template }) Ahead.Show($"hall_prefab/{view}.prefab");
        // If the loading starts at 20.0 seconds, the wait ends at the first check after 21.0, even
        // if pictures are still missing.
        var latest = Time.Real + LongestLoading;
        // If nothing has to be loaded, the routine goes on without a pause.
        if (Ahead.IsBusy) yield return Wait.Until(() => !Ahead.IsBusy || Time.Real > latest);
        // Sent after a timeout too, so slow pictures delay the hall but never keep it closed.
        SendMsg(new HunkAssetRes(true, AssetMessages.Load, "hall_prefab", "Empty_NewHall.prefab", ViewMessages.HallLoaded));
    }
}
