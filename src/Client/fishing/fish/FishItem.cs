using System.Numerics;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A fish from the pool. It follows its path, moves its hit box, and tells the manager when it becomes visible, hidden, or leaves.</summary>
public partial class FishItem : FishRedPackageBase
{
    /// <summary>Factor for the speed of a fish that flees.</summary>
    private const float FleeFactor = 50;

    /// <summary>Part of a curve between two points that show the direction of the fish.</summary>
    private const float Shortly = 0.002f;

    private static readonly Vector3 OutOfSight = new(-1000, -1000, 0);

    private FishManager _manager = null!;
    private Vector2[] _anchors = [];
    private int _curve;
    private Vector2? _lastPoint;
    private bool _inView;

    /// <summary>Data of the fish; null while it is in the pool.</summary>
    public FishItemData? m_fFishData { get; private set; }

    /// <summary>The curves of the path, in order. Without any, the fish stays in place.</summary>
    public BezierTool[] bezierGroup { get; set; } = [];

    /// <summary>Completed part of the last curve, 0 to 1; 0 on earlier curves.</summary>
    protected float LastPart => m_fFishData is { } data && _curve + 1 >= bezierGroup.Length ? data.m_fDelayTime * data.m_fSpeedScale : 0;

    /// <summary>Point that cannons aim at: the middle of the fish, or of its visible part.</summary>
    public Vector2 lockPoint { get; private set; }

    /// <summary><see cref="lockPoint"/> in screen coordinates.</summary>
    public Vector2 AimPoint => _manager.ToScreen(lockPoint);

    /// <summary>Position of the fish in screen coordinates.</summary>
    public Vector3 Place => new(_manager.ToScreen(new Vector2(Object.LocalPosition.X, Object.LocalPosition.Y)), 0);

    public bool m_bIsCatch { get; private set; }

    public bool m_bIsFrozen { get; private set; }

    /// <summary>Whether the fish has been sent away by <see cref="AccelerateSpeed"/>.</summary>
    internal bool IsHurrying { get; private set; }

    private bool IsHornBoss => m_fFishData is { m_CallBoss: true } data && FishManager.PirahaBoos.Contains(data.m_nFishKind);

    /// <summary>Points of the fish for <see cref="Define.VisibleAnchor"/>; empty for small ones.</summary>
    protected virtual Vector2[] AnchorsOf(FishItemData data) => Define.Anchors(data.m_nFishKind, IsHornBoss);

    /// <summary>Places a fish from the pool in the sea.</summary>
    /// <param name="z">Depth; of two small fish the one with the lower value is in front.</param>
    public void InitFishItem(FishManager manager, FishItemData data, float z)
    {
        _manager = manager;
        m_fFishData = data;
        Object.LocalPosition = OutOfSight with { Z = z };
        Object.LocalAngles = Vector3.Zero;
        Object.LocalScale = Upright;
        if (!Dress(data, z))
        {
            Disappear();
            return;
        }
        _anchors = AnchorsOf(data);
        if (Define.FrogenFish) OnFrozenSelf();
    }

    /// <summary>Sends the fish quickly to the end of its curve, even if it is frozen. Hidden fish and those without a path disappear at once.</summary>
    public void AccelerateSpeed()
    {
        if (m_fFishData is not { } data) return;
        if (bezierGroup.Length == 0 || !_inView)
        {
            Disappear();
            return;
        }
        OnActiveSelf();
        IsHurrying = true;
        data.m_fSpeedScale *= FleeFactor;
        data.m_fDelayTime /= FleeFactor;
    }

    /// <summary>Whether ice stops the fish.</summary>
    protected virtual bool Freezes => true;

    public void OnFrozenSelf()
    {
        if (!Freezes) return;
        m_bIsFrozen = true;
        PauseLook(true);
    }

    public void OnActiveSelf()
    {
        m_bIsFrozen = false;
        PauseLook(false);
    }

    /// <summary>Removes the fish without an animation.</summary>
    public void Disappear()
    {
        if (m_fFishData is not { } data) return;
        ClearFouce();
        _manager.CallBackFishDead(data.m_nFishId);
        Recycle();
    }

    protected override void OnFrame()
    {
        if (m_fFishData is not { } data) return;
        if (IsMovedByOthers(data)) Follow(data);
        else if (!m_bIsCatch && (_lastPoint == null || !m_bIsFrozen)) Swim(data); // A fish that arrives in a frozen sea is placed once.
        Animate();
        FadeFlash();
        Die();
    }

    /// <summary>Whether other code moves the fish.</summary>
    private static bool IsMovedByOthers(FishItemData data) => SeaRules.Current.CallsGods && (data.m_PiranhaBoss || data.m_nFishKind is 49 or 50 or > 75);

    private void Follow(FishItemData data)
    {
        var at = Object.LocalPosition;
        data.UpdateObbRect(at.X, at.Y, Object.LocalAngles.Z * (MathF.PI / 180));
        Aim(new Vector2(at.X, at.Y));
    }

    private void Swim(FishItemData data)
    {
        if (bezierGroup.Length == 0)
        {
            MoveInPlace();
            if (m_bIsCatch) return;
            var place = Object.LocalPosition;
            Look(data, new Vector2(place.X, place.Y), Vector2.Zero, Object.LocalAngles.Z);
            return;
        }

        data.m_fDelayTime += Time.RealDelta;
        var part = data.m_fDelayTime * data.m_fSpeedScale;
        if (part >= 1)
        {
            EndCurve(data);
            return;
        }

        // While the game is paused, only the time on the path goes on.
        if (Time.Delta == 0) return;
        var point = PointAt(part);
        if (!float.IsFinite(point.X + point.Y))
        {
            Boot.LogToFile.Log($"鱼坐标异常X或Y为NaN ID:{data.m_nFishId} 种类：{(FishKind)data.m_nFishKind}");
            Disappear();
            return;
        }

        // On the first frame, the direction comes from a point shortly before on the curve.
        var heading = Heading(_lastPoint ?? PointAt(part - Shortly), point);
        _lastPoint = point;
        var place2 = point + data.m_offSet;
        Object.LocalPosition = new Vector3(place2, Object.LocalPosition.Z);
        Turn(data.m_nFishKind, heading);
        Look(data, point, data.m_offSet, heading);
    }

    private Vector2 PointAt(float part)
    {
        var point = bezierGroup[_curve].GetPointAtTime(part);
        return new Vector2(point.X, HallDataMgr.Instance.m_accountData.NeedFilp ? SeaRules.Current.Screen.Y - point.Y : point.Y);
    }

    /// <summary>Whether the fish has just come, or will still be visible in a few seconds. One without a path stays until it flees.</summary>
    internal bool Stays()
    {
        const float Seconds = 3;
        if (m_fFishData is not { } data || IsHurrying || _isFleeing) return false;
        if (bezierGroup.Length == 0 || (_curve == 0 && data.m_fDelayTime < Seconds)) return true;
        var part = (data.m_fDelayTime + Seconds) * data.m_fSpeedScale;
        return part < 1 && VisiblePoint(PointAt(part), Vector2.Zero, Heading(PointAt(part - Shortly), PointAt(part))) != null;
    }

    /// <summary>Seconds that the fish has already covered on the next curve when one ends.</summary>
    protected virtual float TimeOnNextCurve(FishItemData data) => 0;

    private void EndCurve(FishItemData data)
    {
        if (_curve + 1 < bezierGroup.Length)
        {
            data.m_fDelayTime = TimeOnNextCurve(data);
            _curve++;
            return;
        }
        if (FishManager.PirahaBoos.Contains(data.m_nFishKind) && FishManager.LeaveTableFlag) TableRequests.FishLeft.Send(data.m_nFishId);
        Disappear();
    }

    /// <summary>Direction in degrees, 0 to 360.</summary>
    private static float Heading(Vector2 from, Vector2 to)
    {
        var angle = MathF.Atan2(to.Y - from.Y, to.X - from.X) * (180 / MathF.PI);
        return angle < 0 ? angle + 360 : angle;
    }

    /// <summary>Moves the hit box and checks whether the fish is still visible.</summary>
    private void Look(FishItemData data, Vector2 at, Vector2 offset, float heading)
    {
        var place = at + offset;
        data.UpdateObbRect(place.X, place.Y, heading * (MathF.PI / 180));
        var seen = VisiblePoint(at, offset, heading);
        Aim(seen ?? lockPoint);
        if (seen.HasValue == _inView) return;
        _inView = seen.HasValue;
        if (!_inView) ClearFouce();
        _manager.CallBackFishInView(data.m_nFishId, _inView);
    }

    /// <summary>The middle of the fish, or a visible point of it if the middle isn't on the screen.</summary>
    private Vector2? VisiblePoint(Vector2 at, Vector2 offset, float heading)
    {
        var screen = SeaRules.Current.Screen;
        var inside = at.X >= 0 && at.X <= screen.X && at.Y >= 0 && at.Y <= screen.Y;
        return inside ? at + offset : Define.VisibleAnchor(_anchors, at, heading, SeaRules.Current.AnchorPart, screen);
    }
}
