using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Client.Fishing.GameFishRedPackage;

// Firing: the cannon turns, the cost is checked, bullets get their ids, and the server is informed.
public partial class SeatManager
{
    private const int MostOwnBullets = 100;

    /// <summary>Within this distance (in pixels) from the cannon's joint, a touch gives no direction.</summary>
    private const float OnCannon = 12;

    private float _angle = 90;

    public int GetMaxBulletMullti() => Config is { bullet_number: > 0 } config ? config.bullet_multiple.Take(config.bullet_number).Max() : 0;

    public bool HaveUpgradeMax() => GetMySelfSeat()?.m_SeatData.m_nBullentSelectMax >= GetMaxBulletMullti();

    /// <summary>Handles a shot that the player can't pay: chooses a cheaper multiple, or opens the shop.</summary>
    public virtual void NoBullent()
    {
        if (GetMySelfSeat() is not { } seat || Config is not { } config) return;
        var cheapest = (long)config.bullet_multiple[0] * Math.Max(1, config.exchange_ratio_userscore);
        if (seat.m_SeatData.m_nCoinNum >= cheapest * SeaRules.Current.CheapShots && seat.StakeLeast())
        {
            GlobalTip.Instance?.ShowFlyTips(SeaRules.Current.CheaperCannon);
            return;
        }
        if (seat.IsAuto) TableRequests.ShootAlone.Send(0);
        RoomMessages.AutoFireOff.Send();
        GlobalTip.Instance?.ShowFlyTips("炮弹已用光，不能开炮了！");
        if (config.nGameType != 3 && SceneManager.Instance.m_waitAddGame != GameServerKindID.FishCash)
            Dialogs.Open(HallButtonClick.Shop);
    }

    /// <summary>Angle from the player's cannon to a point, above -90 and up to 270 degrees. On the cannon itself the last angle is kept.</summary>
    private float Aim(SeatItem seat, float x, float y)
    {
        var way = new Vector2(x, y) - Define.PointArray[seat.Place];
        if (way.Length() < OnCannon) return _angle;
        var angle = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
        return _angle = angle <= -90 ? angle + 360 : angle;
    }

    private void OnRotateCannon(Vector3 at)
    {
        if (GetMySelfSeat() is { } seat) seat.RotateCannon(Aim(seat, at.X, at.Y));
    }

    private void OnFireBullte(Vector3 at)
    {
        if (!FishManager.LeaveTableFlag || GetMySelfSeat() is not { } seat || BulletManager.Instance is not { } bullets || IsFull(seat, bullets)) return;
        if (Shoot(seat, bullets, at.X, at.Y, 0) is not { } shot) return;
        TableRequests.Shoot.Send(shot);
        seat.PlayFireAction();
        RoomMessages.OwnBullet.Send([at.X, at.Y, shot.bullet_kind, shot.bullet_mulriple]);
    }

    /// <summary>Whether the limit of own bullets in flight is reached.</summary>
    private static bool IsFull(SeatItem seat, BulletManager bullets)
    {
        if (bullets.m_SelfBulletCount <= MostOwnBullets) return false;
        if (!seat.IsAuto) GlobalTip.Instance?.ShowFlyGameTips("屏幕子弹过多哦");
        return true;
    }

    /// <summary>Fires at the fish that the player is locked on.</summary>
    private void FouceRotateAndFire(double[] shotAt)
    {
        if (GetMySelfSeat() is not { } seat || BulletManager.Instance is not { } bullets || IsFull(seat, bullets)) return;
        if (Shoot(seat, bullets, (float)shotAt[0], (float)shotAt[1], (int)shotAt[2]) is not { } shot) return;
        seat.PlayFireAction();
        RoomMessages.OwnAimedBullet.Send([shotAt[0], shotAt[1], shot.bullet_kind, shot.bullet_mulriple, shotAt[2]]);
        TableRequests.Shoot.Send(shot);
    }

    /// <summary>Turns the cannon and prepares the request for a shot. Returns null if the player can't pay.</summary>
    private CMD_C_UserFire? Shoot(SeatItem seat, BulletManager bullets, float x, float y, int fish)
    {
        var data = seat.m_SeatData;
        var angle = Aim(seat, x, y);
        seat.RotateCannon(angle);

        var cost = seat.isFreeTime ? 0 : data.GetOneBullentExpendRedPacket();
        if (Define.RageFish) cost *= 2;
        if (Define.IsScatterloa && !data.Cannon.Pierces) cost *= 3;
        if (data.m_nCoinNum < cost)
        {
            NoBullent();
            return null;
        }

        var count = seat.WanNengPao ? 7 : Define.IsScatterloa ? 3 : 1;
        var last = bullets.m_nBulletCnt[seat.Place];
        var ids = new int[7];
        if (SeaRules.Current.PiercingShotsHaveIds || !data.Cannon.Pierces)
            for (var i = 0; i < count; i++) ids[i] = last + 1 + i;
        if (seat.WanNengPao || data.Cannon.Counts) bullets.m_SelfBulletCount += count;
        return new CMD_C_UserFire
        {
            bullet_kind = data.m_nCannonSelected,
            angle = SeaRules.Current.ToWire(angle),
            bullet_mulriple = data.m_nBullentMultiple,
            game_mulriple = data.m_nGameMulriple,
            lock_fishid = fish,
            wBulletCount = (ushort)count,
            BulletId = ids,
            fortLevel = (ushort)data.Cannon.Level,
            i64GunType = data.Cannon.Gun,
        };
    }

    /// <summary>Switches the seven-barrel cannon on or off after a hit, if the server has ended it.</summary>
    private static void ChangeWanNengPao(SeatItem seat, bool on)
    {
        if (seat.WanNengEnd && seat.WanNengPao != on) seat.SetWanNengStatue(on);
    }

    private void ReciveOtherFireBullet(CMD_S_UserFire userFire)
    {
        var seat = OfChair(userFire.chair_id);
        seat.WanNengEnd = userFire.bWangNengEnd;
        if (userFire.bWangNengEnd) seat.SetWanNengStatue(false);
        if (userFire.chair_id != Account.m_wChairID) seat.OnOtherFire(userFire);
    }
}
