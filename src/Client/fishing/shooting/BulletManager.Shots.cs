using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Turns a shot into bullets. Their number and muzzles depend on the cannon and its skills.
public partial class BulletManager
{
    private const int RageLevel = 14;
    private const int UniversalBarrels = 7;
    private const int ThroughCannon = 2001;

    // Size and centre of the strip in front of the cannon in which the laser hits.
    private const float BeamLength = 2048;
    private const float BeamWidth = 90;
    private const float BeamCentre = 880;
    private const int MostLaserHits = 100;

    private void CreateBulletBySelf(float[] shot) => CreateOwn(new Vector2(shot[0], shot[1]), (int)shot[2], (int)shot[3], 0);

    private void CreateFouceBulletBySelf(double[] shot) => CreateOwn(new Vector2((float)shot[0], (float)shot[1]), (int)shot[2], (int)shot[3], (int)shot[4]);

    private void CreateOwn(Vector2 target, int kind, int multiple, int fish)
    {
        if (SeatManager.Instance?.GetMySelfSeat() is not { } seat) return;
        var data = seat.m_SeatData;
        Create(new Shot(seat, kind, multiple, data.m_nGameMulriple, fish, Define.RageFish, Define.IsScatterloa, BarrelsOf(data), target, []), seat.WanNengPao);
    }

    /// <summary>Plays the sound of a shot, deeper for higher stakes. Other players are heard only with two special cannons; the laser hums by itself.</summary>
    private protected virtual void PlayShot(Shot shot)
    {
        FishSoundType? sound = shot.Cannon.Data.behaviourTpye switch
        {
            ConnonBulletBehaviourType.Laser => null,
            ConnonBulletBehaviourType.Through => FishSoundType.Through,
            ConnonBulletBehaviourType.SearchLock => FishSoundType.Fire,
            _ when !shot.IsOwn => null,
            _ => shot.Multiple switch { <= 100 => FishSoundType.Shoot1, <= 1000 => FishSoundType.Shoot2, _ => FishSoundType.Shoot3 },
        };
        if (sound is not { } heard) return;
        if (shot.IsOwn) CallBackFishSound?.Invoke(heard);
        else SeatSound?.Invoke(heard, shot.Seat.Place);
    }

    /// <summary>Number of barrels that fire together, each with a net of its own.</summary>
    private static int BarrelsOf(SeatPlayerData data) => SeaRules.Current.StakesAddBarrels ? data.FireType : 1;

    private void CreateBulletByOther(CMD_S_UserFire fire)
    {
        if (fire.chair_id == HallDataMgr.Instance.m_accountData.m_wChairID || fire.wFireType > 3) return;
        if (fire.lock_fishid >= 1 && FishManager.Instance?.IsInViewDic(fire.lock_fishid) != true) return;
        if (SeatManager.Instance?.m_listSeat.ElementAtOrDefault(HallDataMgr.Instance.GetDisplayChairID(fire.chair_id)) is not { } seat) return;
        // For other players only bullets of the search cannon carry the cannon's id.
        var kind = !fire.bFireWanNeng && seat.m_SeatData.Cannon is { Data.behaviourTpye: ConnonBulletBehaviourType.SearchLock } search ? search.Id : 0;
        Create(new Shot(seat, kind, fire.bullet_mulriple, fire.game_mulriple, fire.lock_fishid, fire.bViolent, SeaRules.Current.IsWide(fire),
            BarrelsOf(seat.m_SeatData), null, fire.bullet_idArray), fire.bFireWanNeng);
        RoomMessages.FireStarts.Send(fire.chair_id);
    }

    private void Create(Shot shot, bool universal)
    {
        PlayShot(shot);
        if (universal)
        {
            for (var i = 0; i < UniversalBarrels; i++) Create(shot with { Barrels = 1 }, i, shot.Seat.UniversalShootPoint(i), Universal);
            return;
        }
        var cannon = shot.Cannon.Id;
        var pool = Define.HasOwnBullet(cannon) ? OwnPool(cannon) : Plain;
        var wide = shot.Scatter || SeaRules.Current.StakesAddBarrels;
        switch (shot.Cannon.Data.behaviourTpye)
        {
            case ConnonBulletBehaviourType.Laser:
                Laser(shot, cannon);
                shot.Seat.OnStartFire();
                shot.Seat.Set3(true);
                break;
            case ConnonBulletBehaviourType.Through:
                shot.Seat.Set3(wide);
                Through(shot, pool, wide ? 3 : 1);
                break;
            case ConnonBulletBehaviourType.PositionedBoom:
                shot.Seat.Set3(wide);
                for (var i = 0; i < shot.Bullets; i++) Create(shot, i, shot.Seat.points.ElementAtOrDefault(i), pool);
                break;
            default:
                for (var i = 0; i < shot.Bullets; i++) Create(shot, i, shot.Seat.ShootPoint(i, shot.Scatter, shot.Rage), pool);
                break;
        }
    }

    /// <summary>A piercing shot shows three bullets; only the first is tested for hits.</summary>
    private void Through(Shot shot, string pool, int bullets)
    {
        shot = shot with { Barrels = 1, Fish = 0 };
        for (var i = 0; i < Math.Min(bullets, shot.Seat.points.Count); i++)
        {
            var bullet = Create(shot, i, shot.Seat.points[i], pool);
            if (i > 0 && bullet != null) RemoveBullet(bullet);
        }
    }

    /// <summary>Fires the laser, which hits all fish in its strip at once, without bullets.</summary>
    private void Laser(Shot shot, int cannon)
    {
        if (shot.Seat.points.FirstOrDefault() is not { } muzzle || FishManager.Instance is not { } sea) return;
        var angle = Window.Unturned(muzzle.WorldTurn + 90) * (MathF.PI / 180);
        var (sin, cos) = MathF.SinCos(angle);
        var from = Object.ToLocal(muzzle.WorldPosition);

        // The strip has the same length in every window, but the same way through the sea is drawn longer in a large one.
        var way = new Vector2(cos, sin) * (BeamCentre * Fineness / (new Vector2(cos, sin) * Window.Stretch).Length());
        var beam = new OBBRect(from.X + way.X, from.Y + way.Y, BeamLength * Fineness, BeamWidth * Fineness, angle);
        var data = new BulletData
        {
            m_nBulletId = m_nBulletCnt[shot.Seat.Place],
            m_nSeatId = shot.Seat.Place,
            m_nBlletKind = cannon,
            m_nBlletMultiple = shot.Multiple,
            nGameMulriple = shot.GameMultiple,
            i64GunType = shot.Cannon.Gun,
            isRobot = shot.Seat.m_SeatData.bRobot,
        };
        foreach (var fish in sea.m_dicFishItem.Values.Where(fish => fish.m_fFishData?.m_ObbRect.intersects(beam) == true).Take(MostLaserHits).ToArray())
        {
            if (shot.IsOwn) fish.OnCrashFishEnter();
            BulletItemCollide(data, fish.m_fFishData!.m_nFishId);
        }
    }

    private BulletItem? Create(Shot shot, int index, SceneObject? muzzle, string pool)
    {
        if (muzzle == null || ObjectPool.GetSingleton().GetOut(pool) is not { } obj)
        {
            Log.Error("池中没有获取到bulletitem!");
            Lose(new BulletData { m_nSeatId = shot.Seat.Place, i64GunType = shot.Cannon.Gun });
            return null;
        }
        if (obj.Parent != Object) obj.SetParent(Object, keepWorld: false);

        var seat = shot.Seat;
        var level = shot.Rage && pool == Plain ? RageLevel : shot.Cannon.Id;
        var from = Object.ToLocal(muzzle.WorldPosition);
        var data = new BulletData
        {
            m_nBulletId = shot.Ids.ElementAtOrDefault(index) is > 0 and var id ? id : ++m_nBulletCnt[seat.Place],
            m_nSeatId = seat.Place,
            m_nBlletKind = shot.Kind,
            m_nBlletMultiple = shot.Multiple,
            m_nBlletActorKind = level,
            bulletGuanCount = shot.Barrels,
            m_nFouceFishId = shot.Fish,
            i64GunType = pool == Universal ? 0 : shot.Cannon.Gun,
            isRobot = seat.m_SeatData.bRobot,
            m_curPoint = new Vector3(from.X, from.Y, AngleOf(shot, muzzle)),
        };
        var bullet = Prepare(obj, shot, index);
        bullet.init(data, pool, pool == Plain ? GetBulletSprite(level, shot.Barrels) : null, SizeOf(shot));
        m_bulletArray[seat.Place][data.m_nBulletId] = bullet;
        return bullet;
    }

    /// <summary>Size of the hit box of a shot's bullets.</summary>
    private static Vector2 SizeOf(Shot shot) => shot.Cannon.Id == ThroughCannon ? new Vector2(shot.IsOwn ? 70 : 150) : Box(shot.Barrels);

    /// <summary>Turns an object from the pool into a bullet.</summary>
    private protected virtual BulletItem Prepare(SceneObject obj, Shot shot, int index) => obj.GetOrAddComponent<BulletItem>();

    /// <summary>Direction of a bullet: that of the barrel. For another player's shot at a fish, the direction to where the fish is on this screen.</summary>
    private static float AngleOf(Shot shot, SceneObject muzzle)
    {
        if (shot.IsOwn || FishManager.Instance?.m_dicFishItem.GetValueOrDefault(shot.Fish) is not { } fish) return Window.Unturned(muzzle.WorldTurn + 90);
        var way = fish.AimPoint - Define.PointArray[shot.Seat.Place];
        return MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
    }
}
