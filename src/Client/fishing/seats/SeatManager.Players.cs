/*
 * Keeps the seats in step with the players at the table. Player data is first stored in the shared
 * directory m_dicMobileUserInfo, and Sit then fills a seat from such an entry. A single arrival
 * runs through RefreshUserEnterTable, which stores the entry, has the player seated and then adds
 * the equipment. After a reconnect, RefreshAllUserStatue empties the occupied seats, rebuilds the
 * directory, seats everyone and restores their states, in that order. Leaving empties the seat but
 * keeps the directory entry.
 */
using Client.Framework;
using Client.Hall;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_GR_USER;

namespace Client.Fishing.GameFishRedPackage;

// Players who sit down and leave.
public partial class SeatManager
{
    /// <summary>Reads the players, their money and which of them are robots from the table's status.</summary>
    public virtual void SetPlayers(CMD_S_GameStatus status)
    {
        // The directory is rebuilt from nothing, so players missing from the status disappear from
        // it.
        var users = HallDataMgr.Instance.m_dicMobileUserInfo;
        users.Clear();
        // The status lists are indexed by chair and need an entry for every seat, even a free one.
        for (ushort chair = 0; chair < m_listSeat.Count; chair++)
        {
            var id = status.dwUserID[chair];
            // User id 0 marks a free chair.
            if (id == 0) continue;
            users[id] = new UserData(new tagMobileSmallUserInfo
            {
                dwUserID = id,
                wChairID = chair,
                cbMemberOrder = (byte)status.wMemberOrder[chair],
                lScore = status._nFish_Score[chair],
                lIngot = status.lIngot[chair],
                dAwardTicket = status.dAwardTicket[chair],
                lRedPackage = status._lRedPackage[chair],
                szNickName = status.szNickName[chair],
                szUserIcon = status.szUserIcon[chair],
                wTableID = Account.m_wTableID,
            });
            // SetRobot expects a screen position, so the chair is converted first.
            SetRobot(Place(chair), status.bRobot[chair]);
        }
        var own = Account.m_wChairID;
        // The own chair may not be known yet, and it serves as an index into the lists here.
        if (FishingDoor.IsChair(own)) SetTotalProgressPrecent(status._nRedPackageValue[own], status.fBoxValue[own]);
    }

    /// <summary>Seats all players known to be at the table.</summary>
    /// <param name="szUserIcon">Picture addresses, indexed by chair.</param>
    /// <param name="isReset">Whether the players sat here before a reconnect.</param>
    public void InitSeatItems(string[] szUserIcon, bool isReset)
    {
        foreach (var user in HallDataMgr.Instance.GetMyTableAllUserInfo().Values)
        {
            var chair = user.m_tagUserInfo.wChairID;
            if (!FishingDoor.IsChair(chair)) continue;
            // Written into the directory entry before Sit, which hands that entry to the seat.
            user.m_tagUserInfo.szUserIcon = szUserIcon[chair];
            Sit(user, ismy: true, isReset);
            if (OfChair(chair).IsOwn) ButtonManager.Instance?.FortUpgradeJudge();
        }
    }

    public void UserEnter(MsgUInt msg)
    {
        Log.Info("玩家进入游戏更新炮台状态");
        // A repeated arrival is ignored, since seating the player again would initialise the
        // seat's data anew.
        if (m_listSeat.Exists(seat => seat.m_SeatData.m_nPlayerId == msg.value))
        {
            Log.Info("座位上已经有这个人了！");
            return;
        }
        // Without a directory entry and a valid chair nobody can be seated, so the player list is
        // requested instead.
        if (!HallDataMgr.Instance.m_dicMobileUserInfo.TryGetValue(msg.value, out var user) || !FishingDoor.IsChair(user.m_tagUserInfo.wChairID))
        {
            TableRequests.AskPlayers.Send();
            return;
        }
        Sit(user, ismy: false, isReset: false);
    }

    public void UserExit(MsgUInt msg)
    {
        Log.Info("玩家退出游戏更新炮台状态");
        if (m_listSeat.Find(seat => seat.m_SeatData.m_nPlayerId == msg.value) is not { } seat) return;
        Leave(seat);
        // In a match, players who come back begin without points.
        seat.m_SeatData.i64MatchScore = 0;
    }

    /// <summary>Empties all seats.</summary>
    public void ResetSeatItem()
    {
        foreach (var seat in m_listSeat) seat.SeatItemReset();
    }

    /// <summary>
    /// Takes the screen position, not the server's chair.
    /// </summary>
    public void SetRobot(int display, bool bRobot) => m_listSeat[display].m_SeatData.bRobot = bRobot;

    private void Sit(UserData user, bool ismy, bool isReset)
    {
        var seat = OfChair(user.m_tagUserInfo.wChairID);
        // The data is filled before OnUserEnter runs. Without a config the multiple starts at 1.
        seat.m_SeatData.Init(user, Config?.def_bullet_multiple ?? 1);
        seat.OnUserEnter(ismy, isReset);
    }

    /// <summary>Empties a seat. A robot's remaining bullets fly on, but their hits are no longer reported.</summary>
    private static void Leave(SeatItem seat)
    {
        // The order matters: the robot flag and the bullets are looked at while the seat still has
        // its data, and Reset comes last.
        seat.OnUserExit();
        if (seat.m_SeatData.bRobot && BulletManager.Instance is { } bullets)
        {
            foreach (var bullet in bullets.GetBulletItem()[seat.Place].Values) bullet.m_bBulletData.isRobot = false;
        }
        seat.m_SeatData.Reset();
    }

    private void RefreshUserEnterTable(CMD_S_UserEnterTable r)
    {
        Log.Info($"玩家{Place(r.wChairID)}是机器人？：{r.bRobot}");
        SetRobot(Place(r.wChairID), r.bRobot);
        // The indexer replaces an older entry of the same user, so a player who returns gets
        // current money and chair.
        HallDataMgr.Instance.m_dicMobileUserInfo[r.dwUserID] = new UserData(new tagMobileSmallUserInfo
        {
            dwUserID = r.dwUserID,
            wChairID = r.wChairID,
            cbMemberOrder = (byte)r.wMemberOrder,
            lScore = r.lFishScore,
            lIngot = r.lIngot,
            dAwardTicket = r.dAwardTicket,
            lRedPackage = r.lRedPackage,
            szNickName = r.szNickName,
            szUserIcon = r.szUserIcon,
            wTableID = Account.m_wTableID,
        });

        // The message is handled synchronously: afterwards the player has a seat.
        RoomRequests.UserCame.Send(r.dwUserID);
        // Equipment follows the seating, because Sit initialises the seat's data.
        Equip(OfChair(r.wChairID), r.wVipCannonValue, r.i64CannonValue, r.i64WingValue);
    }

    /// <summary>Rebuilds all seats from the table's status after a reconnect.</summary>
    private void RefreshAllUserStatue(CMD_S_GameStatus p)
    {
        Log.Info("收到状态数据");
        // Old players leave before SetPlayers runs. Leave needs the old robot flags for the
        // bullets, and its Reset must not touch data that SetPlayers has just written.
        foreach (var seat in m_listSeat)
            if (seat.m_SeatData.m_nPlayerId != 0) Leave(seat);
        SetPlayers(p);
        InitSeatItems(p.szUserIcon, true);
        // Runs after the seating, for free chairs too, so that skills and equipment are applied to
        // seats that are already initialised.
        for (var chair = 0; chair < m_listSeat.Count; chair++) RestoreSeat(p, chair, isReset: true);
        UpdateSeatUnderWater(p.bSeaHappy);
        UpdateSeatBoxCard(p.bBoxFish);
        Fishes?.IceStatueCheck(p.bFrostProperty);
    }
}
