using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Applies the table's status. Its arrays are indexed by chair, the seats by their position on the screen.
public partial class Fish
{
    private const int Chairs = 4;

    /// <summary>Chairs that had frozen the sea when the player arrived; checked again when the fish have been sent.</summary>
    private bool[]? bFrostProperty;

    protected static HallDataMgr Data => HallDataMgr.Instance;

    protected static int Display(int chair) => Data.GetDisplayChairID(chair);

    private void OnReceiveGameConfig(CMD_S_GameStatus status)
    {
        if (SeatManager.Instance is not { } seats) return;
        var account = Data.m_accountData;
        account.i64CannonData = status.i64CannonData;
        account.i64WingData = status.i64WingData;
        AppConst.IdleTime = status.wIdleTime;
        Define.BaseInsureScore = status.nBaseInsureScore;
        seats.SetPlayers(status);
        // After a reconnect the room is already open, and players aren't announced again.
        seats.InitSeatItems(status.szUserIcon, isReset: _touches.TakesTouches);
        BulletManager.Instance?.SetStartBulletId(status._nBulletIncrement);
        foreach (var item in status.tagGamePropInfo)
            if (item.nPropID > 0) Data.m_bag[item.nPropID] = item.i64PropCount;
        RoomMessages.TorpedoesChanged.Send();
        RoomMessages.SkillsChanged.Send();
        TableRequests.BringGold.Send();
        _touches.TakesTouches = true;

        Define.IsRandomRoll = false;
        for (var chair = 0; chair < Chairs; chair++) seats.RestoreSeat(status, chair, isReset: false);
        seats.UpdateSeatUnderWater(status.bSeaHappy);
        seats.UpdateSeatBoxCard(status.bBoxFish);
        bFrostProperty = status.bFrostProperty;
        Fishes?.IceStatueCheck(bFrostProperty);
    }

    private FishManager? Fishes => GetUIComponent<FishManager>("Empty_FishManager");

    /// <summary>Updates the money of all seats, except while a bonus game is still counting its winnings.</summary>
    private static void OnUpdateScene(CMD_S_UpdateFishRedpacketData money)
    {
        if (!Define.UpdateDataFromSever || SeatManager.Instance is not { } seats) return;
        for (var chair = 0; chair < Chairs; chair++)
        {
            var seat = seats.m_listSeat[Display(chair)];
            seat.m_SeatData.m_nCoinNum = money._nDwUserGoldNum[chair];
            seat.m_SeatData.m_nRedPacketNum = money.dwUserRedPackageValue[chair];
            seat.m_SeatData.m_nAwardNum = money.dAwardTicket[chair];
            seat.m_SeatData.m_nDiamond = money.i64UserIgot[chair];
            seat.UpdateCannonInfor();
        }
    }

    private void OnSceneInfoEnd()
    {
        SoundManager.instance?.PlayBGMusic(null, true);
        PlayGameMusic();
        AppConst.ReLink = true;
        if (bFrostProperty == null) return;
        Fishes?.IceStatueCheck(bFrostProperty);
        bFrostProperty = null;
    }
}
