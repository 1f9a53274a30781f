using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using static Protocol.CMD_GR_CONFIG;
using static Protocol.CMD_GR_Login;
using static Protocol.CMD_GR_STATUS;

namespace Client.Room;

// From the logon to the moment at which the room or the game can be shown.
public sealed partial class GameService
{
    private static GameServerKindID Room => SceneManager.Instance.m_waitAddRoom;

    private void AddReplies()
    {
        Reply<CMD_GR_LogonFailure>(OnLogonRefused);
        _replies[(133, 102)] = _ => OnLogonFinish();
        Reply<CMD_GR_LogonFailure_Disconnect>(OnLockedElsewhere);
        Reply<CMD_PM_S_LogonResult>(OnSmallGameLogon);

        Reply<CMD_GR_ConfigServer>(static config =>
        {
            Session.m_Gametype = config.wServerType;
            Session.m_RoomRule = config.dwServerRule;
            Session.m_TableCount = config.wTableCount;
            Session.m_ChairCount = config.wChairCount;
        });
        _replies[(2, 103)] = static _ => LogToFile.LogServer("[S]CMD_GR_CONFIG.SUB_GR_CONFIG_FINISH");
        Reply<CMD_GR_TableInfo>(static _ => { });

        Reply<CMD_GR_TableInfoMatchFish>(tables =>
        {
            Data.tableInfoMatchFish.Clear();
            for (var i = 0; i < tables.TableStatus.Length; i++) Data.tableInfoMatchFish[i] = tables.TableStatus[i].mobileMatchRulesValue;
            SendMsg(new Msg<CMD_GR_TableInfoMatchFish>(29013, tables));
        });
        Reply<CMD_GR_TableMatchRulesValue>(rules =>
        {
            Data.tableInfoMatchFish[rules.wTableID] = rules.mobileMatchRulesValue;
            SendMsg(new Msg<CMD_GR_TableMatchRulesValue>(29014, rules));
        });
    }

    /// <summary>Asks whoever leads the player there to load the room or the game.</summary>
    private void Load()
    {
        (ushort Done, ushort Progress) loader = Session.m_bStartGame switch
        {
            GameState.Hall => (HallMessages.RoomReady, HallMessages.RoomProgress),
            GameState.CardRoom => (29006, 29003),
            GameState.FishRoom => (LevelMessages.RoomReady, LevelMessages.RoomProgress),
            GameState.ReadpacketRoom => (LevelMessages.RedPacketRoomReady, LevelMessages.RedPacketRoomProgress),
            GameState.GameLoading => (HallMessages.GameReady, 0),
            _ => default,
        };
        if (loader.Done != 0) SendMsg(new MsgBase(loader.Done));
        if (loader.Progress != 0) SendMsg(new HunkAssetResProgressBack { msgId = loader.Progress });
        // The loader may have brought the player on already.
        if (Session.m_bStartGame != GameState.Game) Session.m_bStartGame = GameState.GameResLoad;
    }

    private void OnLogonRefused(CMD_GR_LogonFailure failure)
    {
        GlobalTip.Instance?.ShowErrorTip(failure.szDescribeString, ReturnToHall);
        GlobalTip.Instance?.HideLoadingTip();
        Account.m_dwKindID = 0;
        Account.m_dwServer = 0;
        Disconnect();
        // A table that was lost must not go on counting while the player reads.
        RoomMessages.ConnectionLost.Send();
        HallMessages.EntryGivenUp.Send();
    }

    private void OnLogonFinish()
    {
        var status = Account.m_cbStatus;
        var staysSeated = Room switch
        {
            GameServerKindID.FishCard or GameServerKindID.FishMatch => status >= Seated,
            _ => status == Playing,
        };
        if (staysSeated)
        {
            Account.m_dwKindID = (ushort)Room;
            Load();
            Account.m_isBanker = Account.m_wChairID == 0 ? 1 : 0;
        }
        else if (Session.m_bStartGame != GameState.CardRoom)
        {
            Account.m_isBanker = string.IsNullOrEmpty(Account.m_roomCardId) ? 1 : 0;
            if (status < Seated) SendMsg(new MsgBase(15182));
        }
        else if (Session.m_bGameLoginThenSit)
        {
            Session.m_bGameLoginThenSit = false;
            SendMsg(new MsgString(15184, Account.m_roomCardId));
        }
        if (status == Playing) OpenTable();
    }

    /// <summary>Asks for the table's scene; once for each seating.</summary>
    private void OpenTable()
    {
        if (!AppConst.ReLink) return;
        AppConst.ReLink = false;
        SendMsg(new MsgBase(15183));
    }

    /// <summary>The player still sits in another room: the hall finds its server, and brings him there.</summary>
    private void OnLockedElsewhere(CMD_GR_LogonFailure_Disconnect locked)
    {
        Disconnect();
        GlobalTip.Instance?.HideLoadingTip();
        Session.m_bGameLoginThenSit = true;
        Account.m_dwKindID = (ushort)locked.dwLockKindID;
        Account.m_dwServer = locked.dwLockServerID;
        HallMessages.EntryGivenUp.Send();
        ReturnToHall();
        SendMsg(new Msg<ushort, ushort, byte>(15069, Any, (ushort)locked.dwLockServerID, 1));
    }

    private void OnSmallGameLogon(CMD_PM_S_LogonResult result)
    {
        if (result.lErrorCode == 0)
        {
            Load();
            return;
        }
        GlobalTip.Instance?.ShowErrorTip(result.szDescribeString, LeaveGame);
        Disconnect();
        HallMessages.EntryGivenUp.Send();
    }
}
