using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Engine;

namespace Bench;

/// <summary>Keeps so many bullets in flight, each tested against all fish.</summary>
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

    /// <summary>A bullet ends after a few walls: each is shot again before that.</summary>
    protected override void OnFrame()
    {
        _frame++;
        for (var i = _frame % FramesOfFlight; i < _bullets.Count; i += FramesOfFlight) Shoot(_bullets[i], _bullets[i].m_bBulletData);
    }

    /// <summary>Without a hit box, it never ends in a net.</summary>
    private void Shoot(BulletItem bullet, BulletData data) => bullet.init(data, "BulletItem", _sprite, Vector2.Zero);
}
