using System.Collections;
using System.Numerics;
using System.Runtime.InteropServices;
using Client.Framework;
using Client.Tables;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Finds the fish that bullets touch. Bullets that follow a fish find it by themselves.</summary>
public class CrashManager : FishRedPackageBase
{
    /// <summary>A plain bullet makes no more fish than these flash.</summary>
    private const int MostTouched = 3;

    private readonly List<BulletItem> _bullets = [];

    /// <summary>The circles of all live fish, side by side: each bullet looks at every one of them.</summary>
    private readonly List<Circle> _fish = [];

    private readonly record struct Circle(Vector2 At, float Radius, FishItem Fish, FishItemData Data);

    /// <summary>Routines come after all frame steps, so that fish and bullets stand where they are drawn.</summary>
    protected override void OnEnabled() => StartRoutine(Watch());

    private IEnumerator Watch()
    {
        while (true)
        {
            if (BulletManager.Instance is { } bullets && FishManager.Instance is { m_dicFishItem.Count: > 0 } sea) Test(bullets, sea);
            yield return null;
        }
    }

    private void Test(BulletManager bullets, FishManager sea)
    {
        _fish.Clear();
        foreach (var fish in sea.m_dicFishItem.Values)
            if (fish.m_fFishData is { m_ObbRect: var box } data) _fish.Add(new Circle(box.GetCenterPoint, box.GetRadius, fish, data));
        foreach (var seat in bullets.GetBulletItem())
        {
            // Hits take bullets out of the seat's table.
            _bullets.Clear();
            _bullets.AddRange(seat.Values);
            foreach (var bullet in _bullets)
                if (bullet.m_bBulletData.m_nFouceFishId < 1) Test(bullet);
        }
    }

    protected virtual void Test(BulletItem bullet)
    {
        var data = bullet.m_bBulletData;
        var touched = 0;
        var (at, radius) = (data.m_obbRect.GetCenterPoint, data.m_obbRect.GetRadius);
        foreach (ref readonly var near in CollectionsMarshal.AsSpan(_fish))
        {
            var reach = near.Radius + radius;
            if (Vector2.DistanceSquared(near.At, at) >= reach * reach || !data.m_obbRect.intersects(near.Data.m_ObbRect)) continue;
            var (fish, id) = (near.Fish, near.Data.m_nFishId);
            touched++;
            if (BulletManager.IsOwn(data)) fish.OnCrashFishEnter();
            switch (bullet.bulletBehaviourType)
            {
                case ConnonBulletBehaviourType.Through:
                    if (bullet.OnCrashEnter(id)) bullet.OnPlayHitAction();
                    if (IsOutside(data)) return;
                    break;
                case ConnonBulletBehaviourType.PositionedBoom:
                    bullet.OnCrashEnter(id);
                    if (touched == 1) bullet.OnPlayHitAction();
                    break;
                default:
                    if (touched == 1)
                    {
                        bullet.OnCrashEnter(id);
                        bullet.OnPlayHitAction();
                    }
                    if (touched == MostTouched) return;
                    break;
            }
        }
    }

    private static bool IsOutside(BulletData bullet)
    {
        var at = bullet.m_curPoint;
        return at.X < 0 || at.X > Define.Screen.X || at.Y < 0 || at.Y > Define.Screen.Y;
    }
}
