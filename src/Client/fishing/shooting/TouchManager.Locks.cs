using System.Numerics;
using Client.Framework;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Shots at one chosen fish.
public partial class TouchManager
{
    /// <summary>The search cannon lets its fish go this long after its last shot.</summary>
    private const double SearchSeconds = 0.5;

    /// <summary>The player may choose a fish, and has one.</summary>
    private bool m_CanFouceShoot;
    private bool m_FouceShoot;

    /// <summary>Below 1 for none.</summary>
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
        LetGo();
    }

    /// <summary>The highest fish under a touch becomes the target. Open water leaves none, and is shot at.</summary>
    private bool Choose(Vector2 at)
    {
        var fish = FishAt(at);
        m_FouceShoot = fish != null;
        if (fish == null)
        {
            LetGo();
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

    /// <summary>The fish that a touch of the screen means.</summary>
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

    /// <summary>The cannon follows the fish, and shoots at it when it is time.</summary>
    private void LockFish()
    {
        if (Fm is not { } sea || !sea.m_dicViewItem.TryGetValue(m_nFouceFishId, out var fish)) return;
        m_curTouchPoint = fish.AimPoint;
        if (m_bIsFire && IsDue)
        {
            m_fLastTime = Time.Real;
            RoomMessages.FireAtFish.Send([m_curTouchPoint.X, m_curTouchPoint.Y, m_nFouceFishId]);
        }
        else
        {
            RoomMessages.TurnCannon.Send(new Vector3(m_curTouchPoint, 0));
        }
    }

    /// <summary>This cannon looks for the nearest fish itself.</summary>
    private void SearchFish()
    {
        var before = m_nFouceFishId;
        RoomMessages.FindFishNear.Send(new Vector3(m_curTouchPoint, 0));
        LockFish();
        if (before != m_nFouceFishId) SendMsg(new MsgFishLock(RoomMessages.FishMarked, before, Chair, false));
    }

    private void LetGo()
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
