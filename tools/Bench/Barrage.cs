using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Engine;

namespace Bench;

/// <summary>Keeps a number of bullets in flight, each of which is tested against all fish.</summary>
internal sealed class Barrage : Component
{
    private const int FramesOfFlight = 20;

    private readonly List<BulletItem> _bullets = [];
    private Sprite? _sprite;
    private int _frame;

    public void Shoot(int count)
    {
        var manager = BulletManager.Instance!;
        _sprite = manager.GetBulletSprite(1, 1);
        for (var i = 0; i < count; i++)
        {
            var obj = ObjectPool.GetSingleton().GetOut("BulletItem")!;
            obj.SetParent(Object, keepWorld: false);
            var bullet = obj.GetOrAddComponent<BulletItem>();
            Shoot(bullet, new BulletData { m_nBulletId = i, m_nSeatId = i % 4, m_curPoint = new Vector3(100 + (i * 4), 320, i * 7) });
            manager.GetBulletItem()[i % 4][i] = bullet;
            _bullets.Add(bullet);
        }
    }

    /// <summary>A bullet ends after it has bounced a few times, so each one is shot again before that.</summary>
    protected override void OnFrame()
    {
        _frame++;
        for (var i = _frame % FramesOfFlight; i < _bullets.Count; i += FramesOfFlight) Shoot(_bullets[i], _bullets[i].m_bBulletData);
    }

    /// <summary>The bullet has no hit box, so it never hits a fish.</summary>
    private void Shoot(BulletItem bullet, BulletData data) => bullet.init(data, "BulletItem", _sprite, Vector2.Zero);
}
