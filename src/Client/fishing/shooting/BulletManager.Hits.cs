using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// What becomes of a bullet that hits, or that hits nothing.
public partial class BulletManager
{
    private const string ThroughNet = "fishnet_2001";
    private const int HitsPerSecond = 8;

    private double _lastHit = double.NegativeInfinity;

    public static bool IsOwn(BulletData bullet) => HallDataMgr.Instance.GetDisplayChairID(HallDataMgr.Instance.m_accountData.m_wChairID) == bullet.m_nSeatId;

    /// <summary>The net of a plain bullet has the colours of its cannon; rage has those of the highest.</summary>
    public static string NetSkin(int level) => $"fish_image2/net{(level == RageLevel ? 24 : level)}";

    /// <summary>
    /// A bullet has hit a fish. The server is told of the own hits, and of those of robots, which have no client of their
    /// own; it decides about the catch.
    /// </summary>
    public void BulletItemCollide(BulletData bullet, int fishId)
    {
        if (!FishManager.LeaveTableFlag) return;
        var own = IsOwn(bullet);
        if (own || bullet.isRobot)
        {
            var chair = HallDataMgr.Instance.GetDisplayChairID(bullet.m_nSeatId);
            SendMsg(new MsgCatchFishData(TableRequests.Hit, (short)chair, fishId, bullet.m_nBlletKind, bullet.m_nBulletId, bullet.m_nBlletMultiple,
                bullet.i64GunType, bullet.nGameMulriple, 1, [fishId]));
        }
        if (new Cannon(bullet.i64GunType, 0).Pierces) return;
        Lose(bullet);
        m_bulletArray[bullet.m_nSeatId].Remove(bullet.m_nBulletId);
    }

    /// <summary>An own bullet is in flight no more.</summary>
    public void Lose(BulletData bullet)
    {
        if (IsOwn(bullet) && new Cannon(bullet.i64GunType, 0).Counts) m_SelfBulletCount = Math.Max(0, m_SelfBulletCount - 1);
    }

    public void RemoveBullet(BulletItem bullet)
    {
        var (seat, id) = (m_bulletArray[bullet.m_bBulletData.m_nSeatId], bullet.m_bBulletData.m_nBulletId);
        if (seat.GetValueOrDefault(id) == bullet) seat.Remove(id);
    }

    /// <summary>An own net opens: no more often than one can hear it.</summary>
    public void PlayHit(float worldX)
    {
        if (Time.Real - _lastHit < 1.0 / HitsPerSecond) return;
        _lastHit = Time.Real;
        SoundManager.PlayAt(worldX / Window.Stretch.X, "fish_sound1/hit");
    }

    /// <summary>A net that stays behind when the bullet flies on.</summary>
    public void OpenNet(Vector3 at)
    {
        if (ObjectPool.GetSingleton().GetOut(ThroughNet) is not { } net) return;
        if (net.Parent != Object) net.SetParent(Object, keepWorld: false);
        net.LocalPosition = at;
        net.GetBelow<Skeleton>()?.Play("wang1", whenComplete: () => ObjectPool.GetSingleton().RecoverObj(ThroughNet, net));
    }
}
