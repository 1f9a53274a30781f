using Client.Framework;
using Client.Hall;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Skills, torpedoes and bonus games that the seats show.
public sealed partial class SeatManager
{
    private const int TorpedoEffect = 35;
    private const int TorpedoSeconds = 10;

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
        var plain = isReset && gun is SeatItem.LaserGun or SeatItem.ThroughGun;
        Restore(status.bUserLockProperty[chair], seat.SetLockGlissa, Fishes is { } fish ? fish.LockFishEnd : null);
        Restore(status.bViolentProperty[chair], seat.ChangeRageEffect, Fishes is { } sea ? sea.RageEnd : null);
        Restore(status.bScatterloa[chair], seat.ChangeScatterloaEffect, Fishes is { } all ? all.ScatterloaEnd : null);
        seat.SetWanNengStatue(status.bWanNengPao[chair]);

        var torpedo = status.bUsingTor[chair];
        seat.YuLeiStatue(torpedo, torpedo ? TorpedoSeconds : 0);
        if (own && !torpedo)
        {
            SendMsg(new MsgBase(32151));
            SendMsg(new MsgEffectData(32113, TorpedoEffect, 0, 0, 0, 0, -1, -1, -1, -1, -1));
            Fishes?.RemoveLockSkelda();
        }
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
    }

    public void UpdateSeatBoxCard(bool[] bBoxFish)
    {
    }

    /// <summary>Shows what another player's random roll brought.</summary>
    public void OpenSeatRoll(int display, byte[] cbRandPoint, long score)
    {
    }

    /// <summary>Rolls the four digits of what another player's sea boss brought.</summary>
    public void OpenSeaBossRoll(int display, byte[] digits, long score)
    {
    }
}
