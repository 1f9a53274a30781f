using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Login;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Turns touches of the sea into aiming and shots, at the cannon's rate of fire. Also handles automatic fire.</summary>
public partial class TouchManager : FishRedPackageBase
{
    private const float m_fDurTime = 0.2f;
    private const float PlainSpeed = 1.25f;
    private const float SkillSpeed = 1.3f;
    private const float ThroughSpeed = 18 * 1.15f / 30;
    private const int ThroughCannon = 2001;
    private const double DoubleClickSeconds = 0.4;
    private const float DoubleClickDistance = 8;

    private Image _sea = null!;
    private double m_fLastTime;

    /// <summary>Time of the last press anywhere, also in a dialog.</summary>
    private double _pressedAt;
    private Vector2 _pressedPlace;

    /// <summary>Time of the last press on the sea.</summary>
    private double _touchedAt;
    private Vector2 m_curTouchPoint = Define.Screen / 2;
    private bool m_bIsFire;

    /// <summary>Whether there was a press since the last shot was due. A tap can end before the next one is.</summary>
    private bool _owesShot;
    private bool m_AutoShoot;
    private bool m_BoomPrepare;
    private bool idleExitTipShowed;
    private bool isViolent;
    private bool isFouce;
    private bool _asksForAge;

    public static TouchManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    private static ushort Chair => HallDataMgr.Instance.m_accountData.m_wChairID;

    private static bool HasSearchCannon =>
        Cannon.DataOf(HallDataMgr.Instance.m_accountData.curUseCannonId).behaviourTpye == ConnonBulletBehaviourType.SearchLock;

    private bool Fires => m_bIsFire || _owesShot;

    private bool IsDue => Time.Real - m_fLastTime > m_fDurTime / Speed;

    /// <summary>Whether the sea takes no touches, because of a torpedo that is being aimed or a bonus game that covers it.</summary>
    private static bool IsBlocked => MiniGameManager.Instance?.CoversSea == true || SeatManager.Instance?.GetMySelfSeat()?.IsUseYulei == true;

    /// <summary>Whether the wheels of a god cover the sea. It is empty then, so shots would only cost gold.</summary>
    private static bool HitsNothing => SeaRules.Current.CallsGods && EffectMananger.Instance is { CoversRoom: true };

    private float Speed
    {
        get
        {
            var cannon = SeatManager.Instance?.GetMySelfSeat()?.m_SeatData.connonId ?? 0;
            return SpeedOf(cannon, HallDataMgr.Instance.CannonAddFireInfo.GetValueOrDefault(cannon) / 100f, isViolent, isFouce);
        }
    }

    /// <summary>Rate of fire of a cannon. Lock and rage raise it, except for the piercing cannon.</summary>
    /// <param name="bonus">The cannon's own bonus to its rate of fire: 0.1 is 10 %.</param>
    protected virtual float SpeedOf(int cannon, float bonus, bool rages, bool aims) =>
        cannon == ThroughCannon ? ThroughSpeed : (rages || aims ? SkillSpeed : PlainSpeed) * (1 + bonus);

    /// <summary>Enables or disables touches and shots. They stay off while a torpedo is aimed or a bonus game covers the sea.</summary>
    public void SwitchTouchEnable(bool isEnable)
    {
        if (Enabled == isEnable || (isEnable && IsBlocked)) return;
        Enabled = _sea.CatchesTouches = isEnable;
        _asksForAge = _owesShot = false;

        // `OnFrame` doesn't run while touches are off, so an open idle warning is closed here.
        _pressedAt = Time.Real;
        WatchIdleness();
        if (!isEnable)
        {
            StopAutoFireBullte();
            StopFouceShoot();
            if (m_BoomPrepare) PutTorpedoDown();
        }
        else if (Define.LockFish || (Define.RageFish && SeaRules.Current.SkillsFire))
        {
            SetFouceShoot();
            if (SeaRules.Current.SkillsFire) AutoFireBullte();
        }
    }

    /// <summary>A press on the sea opens the form for the player's real name, until touches are on again.</summary>
    public void AskForAge() => _asksForAge = _sea.CatchesTouches = true;

    protected override void OnCreated()
    {
        Instance = this;
        m_fLastTime = Time.Real;
        _sea = GetUIComponent<Image>("Image_TouchBg")!;
        var touches = EventTriggerListener.Get(_sea.Object);
        touches.onDownEventData = (_, touch) =>
        {
            var wasForControl = EndsDoubleClick(touch.Position);
            _touchedAt = Time.Real;
            if (!wasForControl) OnTouchDown(InSea(touch));
        };
        touches.onDragEventData = (_, touch) => OnTouchDrag(InSea(touch));
        touches.onUp = _ => OnTouchUp();
        AddMessages();
    }

    private void AddMessages()
    {
        On(RoomMessages.AutoFireOn, AutoFireBullte);
        On(RoomMessages.AutoFireOff, StopAutoFireBullte);
        On(RoomMessages.OwnAimOn, SetFouceShoot);
        On(RoomMessages.OwnAimOff, StopFouceShoot);
        On(RoomMessages.OwnRageOn, () => isViolent = true);
        On(RoomMessages.OwnRageOff, () => isViolent = false);
        On(RoomMessages.TorpedoTaken, () => m_BoomPrepare = true);
        On(RoomMessages.TorpedoGone, () => m_BoomPrepare = false);
        On(RoomMessages.FishToAim, FouceFishOver);
        On(RoomMessages.CannonChanged, _ =>
        {
            // Only the search cannon aims by itself, so another cannon releases its fish.
            if (!isFouce) ReleaseFish();
        });
        On(RoomMessages.TouchesOff, () => SwitchTouchEnable(false));
        On(RoomMessages.TouchesOn, SwitchTouchEnable);
    }

    protected override void OnFrame()
    {
        if (Host.Current.Input.Pressed) (_pressedAt, _pressedPlace) = (Time.Real, Pointer.Data.Position);
        WatchIdleness();
        if (HasSearchCannon && Time.Real - m_fLastTime > SearchSeconds) StopFouceShoot();
        var wasDue = IsDue;
        if (m_FouceShoot)
        {
            RoomMessages.AimedFish.Send(m_nFouceFishId);
            LockFish();
        }
        else if (Fires && HasSearchCannon)
        {
            SearchFish();
        }
        else if (Fires && wasDue && !HitsNothing)
        {
            m_fLastTime = Time.Real;
            RoomMessages.Fire.Send(new Vector3(m_curTouchPoint, 0));
        }
        if (wasDue) _owesShot = false;
    }

    /// <summary>The place of a touch in the sea, which keeps its size while its picture is stretched to the window.</summary>
    private static Vector2 InSea(PointerData touch) => touch.Position / Window.Stretch;

    /// <summary>Whether a press is the second of a double click on a control that has closed or moved away. It would cost a shot.</summary>
    private bool EndsDoubleClick(Vector2 at) =>
        _pressedAt > _touchedAt && Time.Real - _pressedAt < DoubleClickSeconds && Vector2.Distance(at, _pressedPlace) < DoubleClickDistance;

    private void OnTouchDown(Vector2 at)
    {
        if (_asksForAge) Dialogs.Open<CertificationDialog>();
        if (m_BoomPrepare)
        {
            AimTorpedo();
            return;
        }
        if (!Enabled) return;
        if (!m_CanFouceShoot || !Choose(at)) m_curTouchPoint = at;
        m_bIsFire = _owesShot = true;
        if (!m_AutoShoot) RoomMessages.FireStarts.Send(Chair);
    }

    /// <summary>Called when the player touches the sea while aiming a torpedo. In the 2D room the fish handle such touches.</summary>
    protected virtual void AimTorpedo()
    {
    }

    /// <summary>Called when touches are switched off while a torpedo is aimed. In the 2D room that is part of aiming.</summary>
    protected virtual void PutTorpedoDown()
    {
    }

    private void OnTouchDrag(Vector2 at)
    {
        if (!m_bIsFire || m_FouceShoot) return;
        m_curTouchPoint = at;
        RoomMessages.TurnCannon.Send(new Vector3(at, 0));
    }

    private void OnTouchUp()
    {
        if (m_AutoShoot) return;
        m_bIsFire = false;
        RoomMessages.FireStops.Send(Chair);
    }

    private void AutoFireBullte()
    {
        m_AutoShoot = m_bIsFire = true;
        RoomMessages.FireStarts.Send(Chair);
    }

    private void StopAutoFireBullte()
    {
        m_AutoShoot = m_bIsFire = false;
        RoomMessages.FireStops.Send(Chair);
    }

    /// <summary>Shows a warning to players who haven't fired or pressed anything for a long time.</summary>
    private void WatchIdleness()
    {
        var idle = Time.Real - Math.Max(m_fLastTime, _pressedAt);
        var isIdle = AppConst.IdleTime > 0 && idle > AppConst.IdleTime;
        if (isIdle == idleExitTipShowed) return;
        idleExitTipShowed = !idleExitTipShowed;
        (idleExitTipShowed ? RoomMessages.ShowIdleTip : RoomMessages.HideIdleTip).Send();
    }
}
