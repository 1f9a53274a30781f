using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Skills, torpedoes and bonus games shown at the seats.
public partial class SeatManager
{
    private const int TorpedoSeconds = 10;

    /// <summary>Seconds until a torpedo explodes.</summary>
    private const double TorpedoFlies = 1;

    private const int SeaCarnival = 0;
    private const int BoxCards = 1;
    private const int BossRoom = 2;

    private static FishManager? Fishes => FishManager.Instance;

    /// <summary>Restores skills, cannon, multiple and wings of a chair from the table's status, and ends own skills that have run out.</summary>
    /// <param name="isReset">Whether this is a reconnect. Then special cannons that can't use skills show none.</param>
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
        Equip(seat, status.wVipCannonValue[chair], gun, status.i64WingValue[chair]);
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

    /// <summary>Shows the result of another player's random roll.</summary>
    public void OpenSeatRoll(int display, byte[] cbRandPoint, long score) => m_listSeat[display].StartRandomRoll(cbRandPoint, score);

    /// <summary>Rolls the four digits that another player won with a sea boss.</summary>
    public void OpenSeaBossRoll(int display, byte[] digits, long score) => m_listSeat[display].StartSeaBossRoll(digits);

    /// <summary>Starts or ends the aiming of a torpedo.</summary>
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

    /// <summary>Shows a torpedo that was fired, with its fish and winnings.</summary>
    protected virtual void ReciveBoom(CMD_S_UserFireTorpedo r)
    {
        var display = Place(r.chairId);
        m_listSeat[display].PlayBombAnimation(r.nPropertyID, r.mFishID == 0);
        Fishes?.ReciveYuLeiFishDead(r.mFishID, r.nTorpedoGold, r.chairId);
        PayTorpedo(m_listSeat[display], r.nTorpedoGold);
        if (r.chairId != Account.m_wChairID) return;

        Tween.After(TorpedoFlies, () => EffectMananger.Show(EffectId.ShowAward, seat: r.chairId, score: r.nTorpedoGold), realTime: true, this);
        Spend(r);
    }

    /// <summary>Adds what a torpedo has won. The purse tells it when the torpedo has exploded.</summary>
    protected static void PayTorpedo(SeatItem seat, long gold)
    {
        seat.Await(gold, TorpedoFlies);
        RoomMessages.SeatWinsCoins.Send(new MsgTowInt64(RoomMessages.SeatWinsCoins, seat.Place, gold));
    }

    /// <summary>Removes the player's used torpedoes from the bag and counts their winnings.</summary>
    protected static void Spend(CMD_S_UserFireTorpedo r)
    {
        HallDataMgr.Instance.m_bag.IncrementalUpdate(r.nPropertyID, -r.nUseProCount);
        RoomMessages.TorpedoesChanged.Send();
        Fishes?.CountCatch(r.nLastTorpedoScore);
    }

    /// <summary>Ends a player's bonus game and adds its winnings.</summary>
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
