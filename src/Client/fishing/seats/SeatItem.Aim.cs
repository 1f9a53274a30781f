using Client.Ui;
using System.Numerics;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Aiming, firing and the effects of the cannon's modes. Angles are in degrees, counter-clockwise from the x axis.
public sealed partial class SeatItem
{
    /// <summary>Pixels between the cannon and the start of the aim line. The line ends as far behind the fish.</summary>
    private const float LineGap = 33;

    private const float LineHeight = 12;

    /// <summary>Seconds after another player's last shot until the laser beam ends: longer than the pause between two shots.</summary>
    private const double BeamSeconds = 0.5;

    private const int LaserCannon = 3001;
    private const int SearchCannon = 3002;

    private SceneObject _pivot = null!;
    private SceneObject _mask = null!;
    private SceneObject _lockRing = null!;
    private SceneObject _rage = null!;
    private SceneObject _scatter = null!;
    private SceneObject? _line;
    private bool _beamsAreOn;

    private int Barrels => Math.Max(m_SeatData.FireType, m_SeatData.wBulletCount);

    private static FishManager? Fm => FishManager.Instance;

    /// <summary>Turns the cannon to an angle in the sea's coordinates.</summary>
    public void RotateCannon(float _angle) => _pivot.WorldTurn = Window.Turned(_angle);

    /// <summary>Turns the cannon towards the fish it is locked on, and draws the aim line to it.</summary>
    private void UpdateFollowRotate()
    {
        if (!IsOwn && !SeaRules.Current.ShowsOthersAim) return;
        if (TargetPoint() is not { } target)
        {
            HideShootLine();
            return;
        }
        var from = Define.PointArray[Place];
        var distance = ((target - from) * Window.Stretch).Length();
        var angle = AngleTo(target);
        _line ??= GetHolon($"Image_ShootLine{m_SeatData.m_nChairId}");
        if (_line != null)
        {
            _line.Active = true;
            _line.SizeDelta = new Vector2(distance, LineHeight);
            _line.Pivot = new Vector2(LineGap / distance, 0.5f);
            _line.AnchoredPosition = target - (Define.Screen / 2);
            _line.LocalAngles = new Vector3(0, 0, angle + 180);
            _line.GetComponent<Image>()!.Color = Color.White.WithAlpha(IsOwn ? 1 : Motion.OthersCover);
        }
        RotateCannon(angle);
    }

    /// <summary>Shows a shot by another player or a robot.</summary>
    public void OnOtherFire(CMD_S_UserFire userFire)
    {
        if (userFire.lock_fishid > 0 && Fm?.IsInViewDic(userFire.lock_fishid) != true) return;
        if (!_fort.Active)
        {
            Log.Error("玩家炮台未显示，重新请求");
            (_fort.Active, _wait.Active) = (true, false);
        }
        var data = m_SeatData;
        if (SeaRules.Current.ShowsOthersAim && data.m_nLockFish != userFire.lock_fishid)
        {
            Fm?.SetFishFouce(data.m_nLockFish, data.m_nChairId, false);
            Fm?.SetFishFouce(userFire.lock_fishid, data.m_nChairId, true);
        }
        data.m_nLockFish = userFire.lock_fishid;
        SetLockGlissa(userFire.lock_fishid != 0);
        if (data.bRobot && userFire.android == 1 && TargetPoint() is { } target) RotateCannon(AngleTo(target));
        else RotateCannon(HallDataMgr.Instance.GetDisplayRotate(userFire.chair_id, userFire.angle + SeaRules.Current.ZeroAngle));

        UpdateCannonInfor();
        SetMultiple(userFire.game_mulriple);
        if (!WanNengPao)
        {
            var plain = new Cannon(userFire.i64GunType, 0).Pierces;
            if (plain) SetLockGlissa(false);
            ChangeRageEffect(!plain && userFire.bViolent);
            RefreshFortUI(userFire.mFortLevel, userFire.i64GunType);
            ChangeScatterloaEffect(!plain && SeaRules.Current.IsWide(userFire));
            SetLevel(userFire.bullet_mulriple, true);
        }
        PlayFireAction();
    }

    /// <summary>Plays the recoil of one shot.</summary>
    public void PlayFireAction()
    {
        if (WanNengPao) PlayWanNeng();
        else _figure?.Fire(Barrels);
    }

    public void PlayIdleAction() => _figure?.Wait(Barrels);

    /// <summary>Sets how many bullets a special cannon fires: 3 or 1. For the laser, also shows or hides the beams.</summary>
    public void Set3(bool enable)
    {
        m_SeatData.wBulletCount = enable ? 3 : 1;
        PlayFireAction();
        if (_beamsAreOn && m_SeatData.connonId == LaserCannon) ShowBeams(enable);
    }

    /// <summary>Starts continuous fire. Other players have no signal for its end, so it stops when no shot follows.</summary>
    public void OnStartFire()
    {
        if (!IsOwn && m_SeatData.connonId is LaserCannon or SearchCannon)
        {
            Tween.Kill(this);
            Tween.After(BeamSeconds, OnStopFire, realTime: true, this, id: this);
        }
        if (m_SeatData.connonId != LaserCannon || _beamsAreOn) return;
        _beamsAreOn = true;
        ShowBeams(true);
        CallEvery(0, 1, LaserAudio);
    }

    public void OnStopFire()
    {
        StopBeams();
        if (m_SeatData.connonId == SearchCannon && !IsOwn)
        {
            SendMsg(new MsgFishLock(RoomMessages.FishMarked, m_SeatData.m_nLockFish, m_SeatData.m_nChairId, false));
            m_SeatData.m_nLockFish = -1;
        }
        PlayIdleAction();
    }

    public void SetViolent() => m_SeatData.violent = !m_SeatData.violent;

    public void ChangeRageEffect(bool flag) => _rage.Active = flag;

    /// <summary>Changes the number of barrels immediately instead of with the next shot.</summary>
    public void ChangeScatterloaEffect(bool flag)
    {
        var before = Barrels;
        _scatter.Active = m_SeatData.isScatterloa = flag;
        m_SeatData.wBulletCount = flag ? 3 : 1;
        m_SeatData.FireType = GetFireType();
        if (Barrels != before) PlayIdleAction();
    }

    /// <summary>Shows the ring around a cannon that is locked on a fish. Switching it off also releases the fish.</summary>
    public void SetLockGlissa(bool flag)
    {
        _lockRing.Active = flag;
        if (flag || m_SeatData.m_nLockFish < 1) return;
        Fm?.SetFishFouce(m_SeatData.m_nLockFish, m_SeatData.m_nChairId, false);
        m_SeatData.m_nLockFish = -1;
    }

    private Vector2? TargetPoint()
    {
        var fish = m_SeatData.m_nLockFish;
        return fish > 0 && Fm is { } sea && sea.m_dicViewItem.TryGetValue(fish, out var item) ? item.AimPoint : null;
    }

    private float AngleTo(Vector2 target)
    {
        var way = target - Define.PointArray[Place];
        return MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
    }

    private void HideShootLine()
    {
        if (_line != null) _line.Active = false;
        _line = null;
    }

    private void LaserAudio() => SoundManager.PlayAt(Define.PointArray[Place].X, "fish_sound1/sfx_laser", GoldManager.LoudnessOf(Place));

    private void StopBeams()
    {
        if (!_beamsAreOn) return;
        _beamsAreOn = false;
        ShowBeams(false);
        CancelCalls(LaserAudio);
    }

    private void ShowBeams(bool on)
    {
        if (curCannon?.Find("lasers") is not { } lasers) return;
        lasers.GetOrAddComponent<CanvasGroup>().Alpha = IsOwn ? 1 : Motion.OthersCover;
        foreach (var beam in lasers.Children)
        {
            beam.LocalScale = beam.LocalScale with { X = on ? 1 : 0 };
            beam.Find("laser/fx")!.Active = on;
        }
    }
}
