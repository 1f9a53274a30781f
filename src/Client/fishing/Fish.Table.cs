using System.Collections;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_GR_USER;

namespace Client.Fishing.GameFishRedPackage;

// What the server says of the table. Its arrays go by chair, the seats by their place on the screen.
public sealed partial class Fish
{
    private const int Chairs = 4;

    /// <summary>Who had frozen the sea when we came; looked at again when the fish are there.</summary>
    private bool[]? bFrostProperty;

    private static HallDataMgr Data => HallDataMgr.Instance;

    private static int Display(int chair) => Data.GetDisplayChairID(chair);

    private IEnumerator OnReceiveGameConfig(CMD_S_GameStatus status)
    {
        // The seats list themselves in their first frame.
        while (SeatManager.Instance is not { IsAlive: true, m_listSeat.Count: Chairs }) yield return null;
        var seats = SeatManager.Instance;
        var account = Data.m_accountData;
        account.i64CannonData = status.i64CannonData;
        account.i64WingData = status.i64WingData;
        SetPlayers(status);

        seats.InitSeatItems(status.szUserIcon, false);
        seats.SetTotalProgressPrecent((int)status._nRedPackageValue[account.m_wChairID]);
        BulletManager.Instance?.SetStartBulletId(status._nBulletIncrement);
        foreach (var item in status.tagGamePropInfo)
            if (item.nPropID > 0) Data.m_bag[item.nPropID] = item.i64PropCount;
        SendMsg(new MsgBase(32171));
        SendMsg(new MsgBase(32194));
        SendMsg(new MsgBase(15190));
        _touches.TakesTouches = true;

        Define.IsRandomRoll = false;
        Define.BaseInsureScore = status.nBaseInsureScore;
        for (var chair = 0; chair < Chairs; chair++) SetSeat(status, chair, seats.m_listSeat[Display(chair)]);
        seats.UpdateSeatUnderWater(status.bSeaHappy);
        seats.UpdateSeatBoxCard(status.bBoxFish);
        bFrostProperty = status.bFrostProperty;
        Fishes?.IceStatueCheck(bFrostProperty);
    }

    private FishManager? Fishes => GetUIComponent<FishManager>("Empty_FishManager");

    private static void SetPlayers(CMD_S_GameStatus status)
    {
        Data.m_dicMobileUserInfo.Clear();
        for (ushort chair = 0; chair < Chairs; chair++)
        {
            var id = status.dwUserID[chair];
            if (id == 0) continue;
            Data.m_dicMobileUserInfo[id] = new UserData(new tagMobileSmallUserInfo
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
                wTableID = Data.m_accountData.m_wTableID,
            });
            SeatManager.Instance?.SetRobot(Display(chair), status.bRobot[chair]);
        }
    }

    /// <summary>The seat's skills and its cannon. The own skills that have run out meanwhile are ended, since nobody else does.</summary>
    private void SetSeat(CMD_S_GameStatus status, int chair, SeatItem seat)
    {
        var own = chair == Data.m_accountData.m_wChairID;
        if (status.bUserLockProperty[chair] || !own) seat.SetLockGlissa(status.bUserLockProperty[chair]);
        else Fishes?.LockFishEnd(chair);
        if (status.bViolentProperty[chair] || !own) seat.ChangeRageEffect(status.bViolentProperty[chair]);
        else Fishes?.RageEnd(chair);
        if (status.bScatterloa[chair] || !own) seat.ChangeScatterloaEffect(status.bScatterloa[chair]);
        else Fishes?.ScatterloaEnd(chair);
        seat.SetWanNengStatue(status.bWanNengPao[chair]);

        var torpedo = status.bUsingTor[chair];
        seat.YuLeiStatue(torpedo, torpedo ? 10 : 0);
        if (own && !torpedo)
        {
            SendMsg(new MsgBase(32151));
            SendMsg(new MsgEffectData(32113, 35, 0, 0, chair, 0, 0, -1, -1, -1, 0));
            Fishes?.RemoveLockSkelda();
        }

        var gun = status.i64CannonValue[chair];
        seat.RefreshFortUI(gun != 0 ? 0 : status.wVipCannonValue[chair], gun);
        seat.RefreshWingUI(status.i64WingValue[chair]);
    }

    /// <summary>The seats' money, unless a catch that is being shown counts it up itself.</summary>
    private static void OnUpdateScene(CMD_S_UpdateFishRedpacketData money)
    {
        if (!Define.UpdateDataFromSever || SeatManager.Instance is not { m_listSeat.Count: Chairs } seats) return;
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
        if (LaunchManager.Instance is { IsAlive: true } sea) PlayMusic(SFXResName.Music_Game[sea.bg_id - 1]);
        AppConst.ReLink = true;
        if (bFrostProperty == null) return;
        Fishes?.IceStatueCheck(bFrostProperty);
        bFrostProperty = null;
    }
}
