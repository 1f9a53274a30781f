using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// The cannon and the wings of the seat.
public sealed partial class SeatItem
{
    private const string Turret = "Seat_Fort$1/Obj_SeatCannon$2/Obj_SeatCannon$3/";
    private const double UpgradeTipSeconds = 5;

    private SceneObject _cannonRoot = null!;
    private SceneObject _wingRoot = null!;
    private SpriteRenderer _base = null!;
    private Skeleton? _universal;

    /// <summary>Whether the seat has the seven-barrel cannon, which replaces the player's own for a while.</summary>
    public bool WanNengPao { get; private set; }

    /// <summary>Whether the server has ended the seven-barrel cannon.</summary>
    public bool WanNengEnd { get; set; }

    /// <summary>The object of the cannon that is shown; null while it loads.</summary>
    public SceneObject? curCannon { get; private set; }

    private CannonFigure? _figure;

    /// <summary>The muzzles of a special cannon's three barrels.</summary>
    public IReadOnlyList<SceneObject> points { get; private set; } = [];

    /// <summary>The muzzle from which a bullet leaves the cannon.</summary>
    public SceneObject? ShootPoint(int bullet, bool scatter, bool rage) =>
        curCannon?.Find(scatter ? $"ScatterloaPoint_{bullet}" : rage ? "ShootPoint_Rage" : "ShootPoint");

    /// <summary>The muzzle of one barrel of the seven-barrel cannon.</summary>
    public SceneObject? UniversalShootPoint(int barrel) => _universal?.Object.Find($"pao{barrel}/ShootPoint");

    /// <summary>Changes the cannon's level or special type. For the player's own seat, skills that the new cannon lacks are stopped.</summary>
    public void RefreshFortUI(int Level, long _i64GunType)
    {
        var data = m_SeatData;
        if (_i64GunType != 0 && !Define.SpecialGunValue.ContainsKey(_i64GunType))
        {
            Log.Warn($"there is no special cannon {_i64GunType}");
            _i64GunType = 0;
        }
        data.Cannon = new Cannon(_i64GunType, Math.Clamp(Level, 0, Define.Max_VipLevel));
        data.wBulletCount = data.isScatterloa ? 3 : 1;
        data.FireType = GetFireType();
        if (!IsOwn) return;

        Account.dwFireID = data.Cannon.Id;
        if (!data.Cannon.Counts)
        {
            if (Define.LockFish || Define.RageFish) StopSkills();
            else if (IsAuto) RoomMessages.FireStarts.Send(data.m_nChairId);
            RoomMessages.ScatterOff.Send(data.m_nChairId);
        }
        ShowFortByLevel();
        var settings = Host.Current.Settings;
        settings.Set($"{SeaRules.Current.CannonSetting}{data.m_nPlayerId}", data.connonId);
        settings.Set($"{SeaRules.Current.GunSetting}{data.m_nPlayerId}", (int)data.Cannon.Gun);
        settings.Save();
    }

    /// <summary>Stores which multiples can be unlocked next, with their prices and awards.</summary>
    public void SetNextMultiple(CMD_S_UserGunInfo info) =>
        (m_SeatData.nNextBulletMul, m_SeatData.nNextPrice, m_SeatData.nNextAward) = (info.nNextBulletMul, info.nNextPrice, info.nNextAward);

    public void RefreshWingUI(long wingID)
    {
        if (wingID == m_SeatData.wingId) return;
        m_SeatData.wingId = wingID;
        var wing = Define.WingValue.GetValueOrDefault(wingID);
        if (IsOwn) Account.curUseWingId = wing;
        foreach (var old in _wingRoot.Children.ToArray()) old.DestroyNow();
        if (wing == 0) return;
        ResourceFactory.LoadRes(false, "hall_wings", $"wing{wing}.prefab", value =>
        {
            if (value is not [SceneObject template, ..] || !IsAlive) return;
            var shown = template.Clone(_wingRoot);
            shown.Name = $"wing{wing}";
            if (shown.GetBelow<Skeleton>() is { } figure)
                figure.Play(Define.WingEquipAnimName[wing], whenComplete: () => figure.Play(Define.WingIdleAnimName[wing], loop: true));
        });
    }

    public void RemoveWingUI() => RefreshWingUI(0);

    /// <summary>Shows for a few seconds which multiple was unlocked and how many coins came with it.</summary>
    public void ShowUpgrade(int multi, int coin)
    {
        var tip = Part(Infor + "upgrade_tip$2");
        tip.Find("multi$3")!.GetComponent<Text>()!.Value = multi.ToString();
        tip.Find("coin$3")!.GetComponent<Text>()!.Value = InCoins(coin).ToString();
        tip.Active = true;
        Tween.Kill(tip);
        Tween.After(UpgradeTipSeconds, () => tip.Active = false, realTime: true, this, id: tip);
    }

    /// <summary>Switches between the seven-barrel cannon and the player's own.</summary>
    public void SetWanNengStatueNew(bool flag)
    {
        WanNengPao = flag;
        _cannonRoot.Active = !flag;
        if (_universal is not { } figure) return;
        figure.Object.Active = flag;
        if (flag) figure.Play("10-1-3", whenComplete: () => figure.Play("10-1-1", loop: true));
    }

    private void PlayWanNeng() => _universal?.Play("10-1-2");

    private void FindCannon()
    {
        _pivot = Part("Seat_Fort$1/Obj_SeatCannon$2");
        _cannonRoot = Part(Turret + "Image_SeatCannon$4/CannonRoot$5");
        _wingRoot = Part(Turret + "Image_SeatWingRoot$4");
        _base = Part<SpriteRenderer>(Infor + "paotai_bgVIP10$2");
        _universal = Part(Turret + "Image_SeatCannon$4/Lv10").GetBelow<Skeleton>(inactiveToo: true);
        _mask = Part(Infor + "Image_Mask$2");
        _lockRing = Part(Infor + "lock_bg$2");
        _rage = Part(Infor + "Effect_Rage$2");
        _scatter = Part(Infor + "Effect_Scatterloa$2");
    }

    /// <summary>Shows the cannon of <see cref="m_SeatData"/>. For the player's own seat, also stops or resumes skills to match it.</summary>
    private void ShowFortByLevel()
    {
        var data = m_SeatData;
        var id = data.Cannon.Id;
        var isSame = id == data.connonId;
        if (isSame) PlayIdleAction();
        else LoadCannon(id);
        if (!IsOwn) return;

        if (data.Cannon.Pierces)
        {
            StopSkills();
            if (Define.IsScatterloa) RoomMessages.ScatterOff.Send(data.m_nChairId);
        }
        else if (!isSame || SeaRules.Current.SkillsFire)
        {
            ResumeSkills();
        }
    }

    private void LoadCannon(int id)
    {
        m_SeatData.connonId = id;
        if (IsOwn)
        {
            Account.curUseCannonId = id;
            RoomMessages.CannonChanged.Send(id);
        }
        StopBeams();
        foreach (var old in _cannonRoot.Children.ToArray()) old.Destroy();
        (curCannon, _figure, points) = (null, null, []);
        ResourceFactory.LoadRes(false, Define.CannonBundle(id), $"cannon{id}.prefab", value =>
        {
            if (value is not [SceneObject template, ..] || !IsAlive || m_SeatData.connonId != id) return;
            curCannon = template.Clone(_cannonRoot);
            curCannon.Name = $"Lv{id}";
            _figure = new CannonFigure(curCannon, id);
            points = curCannon.Find("Points")?.Children ?? [];
            PlayIdleAction();
        });
        var level = m_SeatData.Cannon.Level;
        _base.Sprite = ButtonManager.Instance?.GetButtonManagerSprite($"paotai_bgV{(level < 10 ? 0 : level)}");
        _base.FlipY = IsAtTop;
    }

    /// <summary>Stops lock and rage, which this cannon can't use. Automatic fire that the player has switched on goes on.</summary>
    private void StopSkills()
    {
        if (!Define.LockFish && !Define.RageFish) return;
        var chair = m_SeatData.m_nChairId;
        RoomMessages.OwnAimOff.Send();
        if (SeaRules.Current.SkillsFire && !IsAuto) RoomMessages.AutoFireOff.Send();
        if (Define.LockFish) RoomMessages.AimOff.Send(chair);
        if (Define.RageFish) RoomMessages.RageOff.Send(chair);
    }

    private void ResumeSkills()
    {
        var chair = m_SeatData.m_nChairId;
        if (Define.LockFish || Define.RageFish)
        {
            if (Define.LockFish || SeaRules.Current.SkillsFire) RoomMessages.OwnAimOn.Send();
            if (Define.LockFish) RoomMessages.AimOn.Send(chair);
            if (IsAuto || SeaRules.Current.SkillsFire) RoomMessages.AutoFireOn.Send();
            if (Define.RageFish)
            {
                RoomMessages.OwnRageOn.Send();
                RoomMessages.RageOn.Send(chair);
            }
        }
        if (Define.IsScatterloa) RoomMessages.ScatterOn.Send(chair);
    }
}
