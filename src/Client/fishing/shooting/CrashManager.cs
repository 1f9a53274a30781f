using System.Collections;
using System.Numerics;
using Client.Framework;
using Client.Tables;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Finds the fish that bullets touch. Bullets that follow a fish find it by themselves.</summary>
public sealed class CrashManager : FishRedPackageBase
{
    /// <summary>A plain bullet makes no more fish than these flash.</summary>
    private const int MostTouched = 3;

    private readonly List<BulletItem> _bullets = [];

    /// <summary>Routines come after all frame steps, so that fish and bullets stand where they are drawn.</summary>
    protected override void OnEnabled() => StartRoutine(Watch());

    private static bool Touches(BulletData bullet, FishItem fish) =>
        fish.m_fFishData is { m_ObbRect: var box }
        && Vector2.Distance(box.GetCenterPoint, bullet.m_obbRect.GetCenterPoint) < box.GetRadius + bullet.m_obbRect.GetRadius
        && bullet.m_obbRect.intersects(box);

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
        foreach (var seat in bullets.GetBulletItem())
        {
            // Hits take bullets out of the seat's table.
            _bullets.Clear();
            _bullets.AddRange(seat.Values);
            foreach (var bullet in _bullets)
                if (bullet.m_bBulletData.m_nFouceFishId < 1) Test(bullet, sea);
        }
    }

    private static void Test(BulletItem bullet, FishManager sea)
    {
        var data = bullet.m_bBulletData;
        var touched = 0;
        foreach (var (id, fish) in sea.m_dicFishItem)
        {
            if (!Touches(data, fish)) continue;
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
