using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using static Protocol.CMD_GR_CONFIG;
using static Protocol.CMD_GR_Login;
using static Protocol.CMD_GR_STATUS;

namespace Client.Room;

// The logon to a room, until the room or the game can be shown.
public sealed partial class GameService
{
    /// <summary>Most tables that a room can have. A list with more is invalid.</summary>
    private const int MostTables = 512;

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
            if (tables.wTableCount > MostTables) return;
            Data.tableInfoMatchFish.Clear();
            for (var i = 0; i < tables.TableStatus.Length; i++) Data.tableInfoMatchFish[i] = tables.TableStatus[i].mobileMatchRulesValue;
            OlderRoomMessages.Tables.Send(tables);
        });
        Reply<CMD_GR_TableMatchRulesValue>(rules =>
        {
            Data.tableInfoMatchFish[rules.wTableID] = rules.mobileMatchRulesValue;
            OlderRoomMessages.TableRules.Send(rules);
        });
    }

    /// <summary>Loads the game, because the player has a seat.</summary>
    private void Load()
    {
        if (IsInGame) return;
        Session.m_bStartGame = GameState.GameResLoad;
        HallMessages.RoomReady.Send();
    }

    private void OnLogonRefused(CMD_GR_LogonFailure failure)
    {
        GlobalTip.Instance?.ShowErrorTip(failure.szDescribeString, ReturnToHall);
        GlobalTip.Instance?.HideLoadingTip();
        Account.m_dwKindID = 0;
        Account.m_dwServer = 0;
        Disconnect();
        // Stops the countdown of the lost table while the player reads the message.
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
            if (status < Seated) RoomRequests.SitDown.Send();
        }
        else if (Session.m_bGameLoginThenSit)
        {
            Session.m_bGameLoginThenSit = false;
            RoomRequests.SitAtCode.Send(Account.m_roomCardId);
        }
        if (status == Playing) OpenTable();
    }

    /// <summary>Requests the state of the table, once after sitting down.</summary>
    private void OpenTable()
    {
        if (!AppConst.ReLink) return;
        AppConst.ReLink = false;
        RoomRequests.TellReady.Send();
        // A new room says this itself as soon as its moles are loaded. After a lost connection they still are.
        if (Room == GameServerKindID.WhacMole && HasView) RoomRequests.AskMoles.Send();
    }

    /// <summary>Takes the player to another room, in which the player still has a seat.</summary>
    private void OnLockedElsewhere(CMD_GR_LogonFailure_Disconnect locked)
    {
        Disconnect();
        HallMessages.EntryGivenUp.Send();
        ReturnToHall();
        Session.m_bGameLoginThenSit = true;
        Account.m_dwServer = locked.dwLockServerID;
        RoomEntry.Enter(new RoomChoice((GameServerKindID)locked.dwLockKindID, GameServerServerLevel.Undefined, Server: (ushort)locked.dwLockServerID));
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
