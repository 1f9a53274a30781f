using System.Numerics;
using Client.Framework;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Shots that are locked on one fish.
public partial class TouchManager
{
    /// <summary>Seconds after its last shot until the search cannon releases its fish.</summary>
    private const double SearchSeconds = 0.5;

    /// <summary>Whether the player may choose a fish. <see cref="m_FouceShoot"/> tells whether one is chosen.</summary>
    private bool m_CanFouceShoot;
    private bool m_FouceShoot;

    /// <summary>Id of the chosen fish; below 1 for none.</summary>
    public int m_nFouceFishId { get; private set; } = -1;

    private static FishManager? Fm => FishManager.Instance;

    private void SetFouceShoot()
    {
        Log.Info($"启动锁定！！！m_nFouceFishId ={m_nFouceFishId}");
        isFouce = m_CanFouceShoot = m_FouceShoot = true;
        if (Fm?.IsInViewDic(m_nFouceFishId) != true) return;
        SendMsg(new MsgFishLock(RoomMessages.FishMarked, m_nFouceFishId, Chair, true));
        SetTarget(m_nFouceFishId);
        if (SeaRules.Current.SkillsFire) AutoFireBullte();
    }

    private void StopFouceShoot()
    {
        if (!isFouce && m_nFouceFishId < 1) return;
        Log.Info("停止锁定！！！");
        isFouce = m_CanFouceShoot = m_FouceShoot = false;
        ReleaseFish();
    }

    /// <summary>Locks on the highest kind of fish under a touch. On open water the lock ends and the cannon fires there.</summary>
    private bool Choose(Vector2 at)
    {
        var fish = FishAt(at);
        m_FouceShoot = fish != null;
        if (fish == null)
        {
            ReleaseFish();
            return false;
        }
        var id = fish.m_fFishData!.m_nFishId;
        if (id == m_nFouceFishId) return true;
        Log.Info("停止锁定！func！！");
        SendMsg(new MsgFishLock(RoomMessages.FishMarked, m_nFouceFishId, Chair, false));
        SendMsg(new MsgFishLock(RoomMessages.FishMarked, id, Chair, true));
        SetTarget(id);
        SeatManager.Instance?.GetMySelfSeat()?.ShowLockTip(false);
        return true;
    }

    /// <summary>The fish that a touch on the screen selects.</summary>
    protected virtual FishItem? FishAt(Vector2 at)
    {
        var touch = new OBBRect(at.X, at.Y, 1, 1, 0);
        return Fm?.m_dicViewItem.Values.OrderByDescending(fish => fish.m_fFishData?.m_nFishKind)
            .FirstOrDefault(fish => fish.m_fFishData?.m_ObbRect.intersects(touch) == true);
    }

    private void FouceFishOver(int fish)
    {
        Log.Info($"FouceFishOver 循环锁定中！FishID:{fish}");
        m_nFouceFishId = fish;
    }

    /// <summary>Turns the cannon towards the chosen fish, and fires when the next shot is due.</summary>
    private void LockFish()
    {
        if (Fm is not { } sea || !sea.m_dicViewItem.TryGetValue(m_nFouceFishId, out var fish)) return;
        m_curTouchPoint = fish.AimPoint;
        if (Fires && IsDue)
        {
            m_fLastTime = Time.Real;
            RoomMessages.FireAtFish.Send([m_curTouchPoint.X, m_curTouchPoint.Y, m_nFouceFishId]);
        }
        else
        {
            RoomMessages.TurnCannon.Send(new Vector3(m_curTouchPoint, 0));
        }
    }

    /// <summary>Lets the search cannon pick the nearest fish and aim at it.</summary>
    private void SearchFish()
    {
        var before = m_nFouceFishId;
        RoomMessages.FindFishNear.Send(new Vector3(m_curTouchPoint, 0));
        LockFish();
        if (before != m_nFouceFishId) SendMsg(new MsgFishLock(RoomMessages.FishMarked, before, Chair, false));
    }

    private void ReleaseFish()
    {
        if (m_nFouceFishId > 0) Fm?.SetFishFouce(m_nFouceFishId, Chair, false);
        SetTarget(-1);
    }

    private void SetTarget(int fish)
    {
        m_nFouceFishId = fish;
        if (SeatManager.Instance?.GetMySelfSeat() is { } seat) seat.m_SeatData.m_nLockFish = fish;
    }
}
