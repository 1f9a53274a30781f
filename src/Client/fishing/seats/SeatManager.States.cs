using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Skills, torpedoes and bonus games that the seats show.
public partial class SeatManager
{
    private const int TorpedoSeconds = 10;
    private const int SeaCarnival = 0;
    private const int BoxCards = 1;
    private const int BossRoom = 2;

    private static FishManager? Fishes => FishManager.Instance;

    /// <summary>
    /// Skills, cannon, multiple and wings of a chair, as the table's status has them. The own skills that have run out meanwhile are
    /// ended, since nobody else does.
    /// </summary>
    /// <param name="isReset">The room was open before: special cannons without skills show none.</param>
    public void RestoreSeat(CMD_S_GameStatus status, int chair, bool isReset)
    {
        var seat = OfChair(chair);
        var own = chair == Account.m_wChairID;
        var gun = status.i64CannonValue[chair];
        var plain = isReset && new Cannon(gun, 0).Pierces;
        Restore(status.bUserLockProperty[chair], seat.SetLockGlissa, Fishes is { } fish ? fish.LockFishEnd : null);
        Restore(status.bViolentProperty[chair], seat.ChangeRageEffect, Fishes is { } sea ? sea.RageEnd : null);
        Restore(status.bScatterloa[chair], seat.ChangeScatterloaEffect, Fishes is { } all ? all.ScatterloaEnd : null);
        seat.SetWanNengStatue(status.bWanNengPao[chair]);

        var torpedo = status.bUsingTor[chair];
        seat.YuLeiStatue(torpedo, torpedo ? TorpedoSeconds : 0);
        if (own && !torpedo) seat.StopAiming();
        Dress(seat, status.wVipCannonValue[chair], gun, status.i64WingValue[chair]);
        if (status.nLastBulletMul[chair] is > 0 and var multiple) seat.SetLevel(multiple, false);

        void Restore(bool on, Action<bool> show, Action<int>? end)
        {
            if (on || !own) show(on && !plain);
            else end?.Invoke(chair);
        }
    }

    public void UpdateSeatUnderWater(bool[] bSeaHappy)
    {
        foreach (var (chair, on) in bSeaHappy.Index()) OfChair(chair).ShowUnderWater(on);
        Define.IsUnderWater = bSeaHappy.ElementAtOrDefault(Account.m_wChairID);
    }

    public void UpdateSeatBoxCard(bool[] bBoxFish)
    {
        foreach (var (chair, on) in bBoxFish.Index()) OfChair(chair).ShowBoxCardAnimation(on);
    }

    /// <summary>Shows what another player's random roll brought.</summary>
    public void OpenSeatRoll(int display, byte[] cbRandPoint, long score) => m_listSeat[display].StartRandomRoll(cbRandPoint, score);

    /// <summary>Rolls the four digits of what another player's sea boss brought.</summary>
    public void OpenSeaBossRoll(int display, byte[] digits, long score) => m_listSeat[display].StartSeaBossRoll(digits);

    /// <summary>A player may aim a torpedo, or has done so.</summary>
    private void SeatYuleiStatue(CMD_S_TorStatus r)
    {
        var seat = OfChair(r.wChairID);
        seat.YuLeiStatue(r.bUsing, r.nEffectTime);
        if (r.wChairID != Account.m_wChairID) return;
        if (r.bUsing)
        {
            RoomMessages.TorpedoTaken.Send();
            EffectMananger.Show(EffectId.Yulei1);
            Fishes?.AddLockSkelda();
        }
        else
        {
            seat.StopAiming();
        }
        RoomMessages.TouchesOn.Send(!r.bUsing);
        if (seat.IsAuto) RoomMessages.AutoFireOn.Send();
    }

    /// <summary>A torpedo goes off.</summary>
    protected virtual void ReciveBoom(CMD_S_UserFireTorpedo r)
    {
        var display = Place(r.chairId);
        m_listSeat[display].PlayBombAnimation(r.nPropertyID, r.mFishID == 0);
        Fishes?.ReciveYuLeiFishDead(r.mFishID, r.nTorpedoGold, r.chairId);
        SendMsg(new MsgTowInt64(RoomMessages.SeatWinsCoins, display, r.nTorpedoGold));
        if (r.chairId != Account.m_wChairID) return;

        Tween.After(1, () => EffectMananger.Show(EffectId.ShowAward, seat: r.chairId, score: r.nTorpedoGold), realTime: true, this);
        Spend(r);
    }

    /// <summary>The own torpedoes are gone, and what they won counts.</summary>
    protected static void Spend(CMD_S_UserFireTorpedo r)
    {
        HallDataMgr.Instance.m_bag.IncrementalUpdate(r.nPropertyID, -r.nUseProCount);
        RoomMessages.TorpedoesChanged.Send();
        Fishes?.CountCatch(r.nLastTorpedoScore);
    }

    /// <summary>A player's bonus game is over.</summary>
    private void OnHideSeatUnderWater(CMD_S_SeeHappyEnd r)
    {
        var seat = OfChair(r.wChairID);
        if (r.nEndType == BoxCards) seat.ShowBoxCardAnimation(false);
        if (r.nEndType == SeaCarnival) seat.ShowUnderWater(false);
        if (r.i64AwardScore <= 0) return;
        if (Config?.nGameType == BossRoom)
        {
            seat.m_SeatData.m_nCoinNum += r.i64AwardScore;
            seat.UpdateCannonInfor();
        }
        else if (r.nEndType is SeaCarnival or BoxCards)
        {
            EffectMananger.Show(EffectId.FishDead22_65, seat: seat.Place, score: r.i64AwardScore, kind: r.nEndType == BoxCards ? 48 : 70);
        }
    }
}
