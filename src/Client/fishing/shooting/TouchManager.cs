using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Aims where the player touches the sea and asks for shots at the cannon's pace, by hand or by itself.</summary>
public partial class TouchManager : FishRedPackageBase
{
    private const float m_fDurTime = 0.2f;
    private const float PlainSpeed = 1.25f;
    private const float SkillSpeed = 1.3f;
    private const float ThroughSpeed = 18 * 1.15f / 30;
    private const int ThroughCannon = 2001;

    private Image _sea = null!;
    private double m_fLastTime;

    /// <summary>When the player last pressed anything, here or in a dialog.</summary>
    private double _pressedAt;
    private Vector2 m_curTouchPoint = Define.Screen / 2;
    private bool m_bIsFire;
    private bool m_AutoShoot;
    private bool m_BoomPrepare;
    private bool idleExitTipShowed;
    private bool isViolent;
    private bool isFouce;

    public static TouchManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    private static ushort Chair => HallDataMgr.Instance.m_accountData.m_wChairID;

    private static bool HasSearchCannon =>
        Cannon.DataOf(HallDataMgr.Instance.m_accountData.curUseCannonId).behaviourTpye == ConnonBulletBehaviourType.SearchLock;

    private bool IsDue => Time.Real - m_fLastTime > m_fDurTime / Speed;

    /// <summary>The player aims a torpedo, or a game covers the sea.</summary>
    private static bool IsTaken => MiniGameManager.Instance?.CoversSea == true || SeatManager.Instance?.GetMySelfSeat()?.IsUseYulei == true;

    private float Speed
    {
        get
        {
            var cannon = SeatManager.Instance?.GetMySelfSeat()?.m_SeatData.connonId ?? 0;
            return SpeedOf(cannon, HallDataMgr.Instance.CannonAddFireInfo.GetValueOrDefault(cannon) / 100f, isViolent, isFouce);
        }
    }

    /// <summary>Skills hurry every cannon but the heavy one.</summary>
    /// <param name="bonus">By which the cannon itself is faster.</param>
    protected virtual float SpeedOf(int cannon, float bonus, bool rages, bool aims) =>
        cannon == ThroughCannon ? ThroughSpeed : (rages || aims ? SkillSpeed : PlainSpeed) * (1 + bonus);

    /// <summary>Without it the sea takes no touch, and nothing shoots. It comes back when nothing else wants the touches.</summary>
    public void SwitchTouchEnable(bool isEnable)
    {
        if (Enabled == isEnable || (isEnable && IsTaken)) return;
        Enabled = _sea.CatchesTouches = isEnable;

        // Nobody watches while something else has the touches, so a question that is open would stay.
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

    protected override void OnCreated()
    {
        Instance = this;
        m_fLastTime = Time.Real;
        _sea = GetUIComponent<Image>("Image_TouchBg")!;
        var touches = EventTriggerListener.Get(_sea.Object);
        touches.onDownEventData = (_, touch) => OnTouchDown(touch.Position);
        touches.onDragEventData = (_, touch) => OnTouchDrag(touch.Position);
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
            // The search cannon aims by itself, another one doesn't.
            if (!isFouce) LetGo();
        });
        On(RoomMessages.TouchesOff, () => SwitchTouchEnable(false));
        On(RoomMessages.TouchesOn, SwitchTouchEnable);
    }

    protected override void OnFrame()
    {
        if (Host.Current.Input.Pressed) _pressedAt = Time.Real;
        WatchIdleness();
        if (HasSearchCannon && Time.Real - m_fLastTime > SearchSeconds) StopFouceShoot();
        if (m_FouceShoot)
        {
            RoomMessages.AimedFish.Send(m_nFouceFishId);
            LockFish();
        }
        else if (m_bIsFire && HasSearchCannon)
        {
            SearchFish();
        }
        else if (m_bIsFire && IsDue)
        {
            m_fLastTime = Time.Real;
            RoomMessages.Fire.Send(new Vector3(m_curTouchPoint, 0));
        }
    }

    private void OnTouchDown(Vector2 at)
    {
        if (m_BoomPrepare)
        {
            AimTorpedo();
            return;
        }
        if (!Enabled) return;
        if (!m_CanFouceShoot || !Choose(at)) m_curTouchPoint = at;
        m_bIsFire = true;
        if (!m_AutoShoot) RoomMessages.FireStarts.Send(Chair);
    }

    /// <summary>The player touches the sea while he aims a torpedo. Here the fish themselves take such touches.</summary>
    protected virtual void AimTorpedo()
    {
    }

    /// <summary>Something else takes the touches while he aims one. Here that is part of aiming.</summary>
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

    /// <summary>Who neither shoots nor presses anything for long is asked whether he is still there.</summary>
    private void WatchIdleness()
    {
        var idle = Time.Real - Math.Max(m_fLastTime, _pressedAt);
        var isIdle = AppConst.IdleTime > 0 && idle > AppConst.IdleTime;
        if (isIdle == idleExitTipShowed) return;
        idleExitTipShowed = !idleExitTipShowed;
        (idleExitTipShowed ? RoomMessages.ShowIdleTip : RoomMessages.HideIdleTip).Send();
    }
}
