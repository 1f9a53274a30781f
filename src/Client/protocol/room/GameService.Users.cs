/*
 * Keeps the player data and the own seat in step with the server. OnStatus updates the stored
 * user, then hands a change of the own player to OnOwnStatus, which compares it with the old
 * status in Account and uses the session's state to decide whether to load the game, stay
 * connected or leave. Departures go through PassToGame, in line with the game's packets. A refused
 * request ends in OnRefused, which also stops the timer of a table change.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_GR_USER;

namespace Client.Room;

// The players in the room, and changes to the player's own seat.
public sealed partial class GameService
{
    /// <summary>
    /// Must run before OnCreated registers its handlers, because it takes the main command numbers
    /// from the keys of _replies.
    /// </summary>
    private void AddUserReplies()
    {
        Reply<tagMobileUserInfoHead>(static user =>
        {
            // This handler stores nobody else, so the updates below use TryGetValue and skip
            // unknown ids.
            if (user.dwUserID != Account.m_dwUserID) return;
            // Replaces the whole object, so a reference to the earlier UserData gets no later
            // updates.
            Data.m_dicMobileUserInfo[user.dwUserID] = new UserData(user);
            (Account.m_cbStatus, Account.m_wChairID, Account.m_wTableID) = (user.cbUserStatus, user.wChairID, user.wTableID);
        });
        Reply<CMD_GR_MobileUserScore>(static score =>
        {
            if (Data.m_dicMobileUserInfo.TryGetValue(score.dwUserID, out var user)) user.UpdateData(score);
        });
        Reply<CMD_GR_UserStatus>(OnStatus);
        Reply<CMD_GR_RequestFailure>(OnRefused);
        // AnySeat may send this as the password of a later request.
        Reply<CMD_GR_UserTablePassword>(static password => Account.m_roomCardId = password.szDescribeString);
        Reply<CMD_GR_S_SendTrumpet>(OnTrumpet);
        Reply<CMD_GR_RewardMoneyTop>(top => HallMessages.WeekRanking.Send(top));
        Reply<CMD_GR_MerberOrder>(order =>
        {
            NobleLevels.Change(order.cbMemberOrder);
            RoomMessages.VipChanged.Send();
        });
    }

    private void OnStatus(CMD_GR_UserStatus message)
    {
        if (Data.m_dicMobileUserInfo.TryGetValue(message.dwUserID, out var user)) user.UpdateData(message);
        var seated = message.UserStatus.cbUserStatus >= Seated;
        if (message.dwUserID == Account.m_dwUserID) OnOwnStatus(message, seated);
        else if (!seated && Session.m_bStartGame == GameState.Game) PassToGame(RoomRequests.UserLeft.Of(message.dwUserID));
        // Sent for each player, after an own change has reached Account.
        OlderRoomMessages.UserStatus.Send(message);
    }

    private void OnOwnStatus(CMD_GR_UserStatus message, bool seated)
    {
        // Has to precede the assignment below, which overwrites the old status. A change from 1 to
        // 2 opens the table, one from 2 to 5 doesn't.
        if (seated && Account.m_cbStatus < Seated) OpenTable();
        var status = message.UserStatus;
        (Account.m_cbStatus, Account.m_wTableID, Account.m_wChairID) = (status.cbUserStatus, status.wTableID, status.wChairID);

        // Other combinations, such as a seated player in state Game, change only Account.
        switch (seated, Session.m_bStartGame)
        {
            case (false, GameState.Game):
                Account.m_dwKindID = 0;
                Account.m_dwServer = 0;
                Data.m_dicMobileUserInfo.Clear();
                RoomMessages.OwnSeatLost.Send(message.dwUserID);
                Disconnect();
                // Must follow Disconnect, which clears _undelivered and would drop this departure
                // if it were waiting there.
                LeaveTable(message.dwUserID);
                break;
            // The connection stays open for the new seat, and the timer from SendTableChange keeps
            // running.
            case (false, GameState.TabelChange):
                LeaveTable(message.dwUserID);
                GlobalTip.Instance?.HideLoadingTip();
                break;
            case (false, GameState.GameAccount):
                Data.m_dicMobileUserInfo.Clear();
                Disconnect();
                break;
            case (false, GameState.GameResLoad):
                GlobalTip.Instance?.ShowFlyTips("您要进入的房间已经不存在，您将返回游戏大厅!");
                Disconnect();
                LogToFile.Log("OnTCPNetworkMainRoomUser+ExitGame!!!!!!!");
                ViewMessages.ExitGame.Send(Room);
                break;
            // TabelChange isn't listed: its view is already loaded, and Load would return at once.
            case (true, GameState.FishRoom or GameState.CardRoom or GameState.ReadpacketRoom or GameState.Hall or GameState.GameLoading):
                GlobalTip.Instance?.HideLoadingTip();
                Load();
                break;
        }
    }

    private void LeaveTable(uint id)
    {
        // Uses the queue of the game's packets, so the view hears of the departure after whatever
        // arrived before it.
        PassToGame(RoomRequests.UserLeft.Of(id));
        if (Room == GameServerKindID.WhacMole) MoleMessages.ToHall.Send();
    }

    private void OnRefused(CMD_GR_RequestFailure refusal)
    {
        // Keeps a later AnySeat from sending the refused id again.
        Account.m_roomCardId = "";
        // Otherwise a refused table change would show a second error when the timer ends.
        CancelCalls(OnNoOtherTable);
        GlobalTip.Instance?.ShowErrorTip(refusal.szDescribeString, LeaveGame);
        GlobalTip.Instance?.HideLoadingTip();
        // In the card room the line stays open, so another code can be tried without a new logon.
        if (Session.m_bStartGame != GameState.CardRoom) Disconnect();
        if (Session.m_bStartGame == GameState.ReadpacketRoom) ViewMessages.ExitRoom.Send();
        HallMessages.EntryGivenUp.Send();
    }

    /// <summary>Shows an announcement "who$text$text$goods". Other formats are ignored.</summary>
    private static void OnTrumpet(CMD_GR_S_SendTrumpet trumpet)
    {
        // Escaped before the color tags are added, so that those tags keep working.
        var parts = TextLayout.Escape(trumpet.szTrumpetContent).Split('$');
        if (parts.Length < 4) return;
        var goods = parts[3];
        // "101" becomes the name of torpedo 101, an unknown "7" stays "7", and text that isn't a
        // number is shown unchanged.
        if (int.TryParse(goods, out var id)) goods = id switch
        {
            0 => "金币",
            2 => "红包",
            _ => BoomConfig.boomConfigs.TryGetValue(id, out var boom) ? boom.name : goods,
        };
        GlobalTip.Instance?.ShowFlyGameTips($"{parts[0]}<color=#00FFFF>{parts[1]}</color>{parts[2]}<color=#FF0000>{goods}</color>");
    }
}
