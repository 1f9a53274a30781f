using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Hits, nets, and bullets that disappear.
public partial class BulletManager
{
    private const string ThroughNet = "fishnet_2001";
    private const int HitsPerSecond = 8;

    private double _lastHit = double.NegativeInfinity;

    public static bool IsOwn(BulletData bullet) => HallDataMgr.Instance.GetDisplayChairID(HallDataMgr.Instance.m_accountData.m_wChairID) == bullet.m_nSeatId;

    /// <summary>Skin of a plain bullet's net, in the colours of its cannon. Rage uses those of the highest cannon.</summary>
    public static string NetSkin(int level) => $"fish_image2/net{(level == RageLevel ? 24 : level)}";

    /// <summary>Reports a hit to the server, which decides about the catch. Robots have no client, so their hits are reported here, too.</summary>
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

    /// <summary>Removes a bullet from the count of own bullets in flight.</summary>
    public void Lose(BulletData bullet)
    {
        if (IsOwn(bullet) && new Cannon(bullet.i64GunType, 0).Counts) m_SelfBulletCount = Math.Max(0, m_SelfBulletCount - 1);
    }

    public void RemoveBullet(BulletItem bullet)
    {
        var (seat, id) = (m_bulletArray[bullet.m_bBulletData.m_nSeatId], bullet.m_bBulletData.m_nBulletId);
        if (seat.GetValueOrDefault(id) == bullet) seat.Remove(id);
    }

    /// <summary>Plays the sound of an own net, at most eight times a second.</summary>
    public void PlayHit(float worldX)
    {
        if (Time.Real - _lastHit < 1.0 / HitsPerSecond) return;
        _lastHit = Time.Real;
        SoundManager.PlayAt(worldX / Window.Stretch.X, "fish_sound1/hit");
    }

    /// <summary>Opens the net of a piercing bullet, which flies on.</summary>
    public void OpenNet(Vector3 at)
    {
        if (ObjectPool.GetSingleton().GetOut(ThroughNet) is not { } net) return;
        if (net.Parent != Object) net.SetParent(Object, keepWorld: false);
        net.LocalPosition = at;
        net.GetBelow<Skeleton>()?.Play("wang1", whenComplete: () => ObjectPool.GetSingleton().RecoverObj(ThroughNet, net));
    }
}
