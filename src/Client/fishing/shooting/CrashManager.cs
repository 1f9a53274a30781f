using System.Collections;
using System.Numerics;
using Client.Framework;
using Client.Tables;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Finds the fish that bullets touch. Bullets that follow a fish detect their hit themselves.</summary>
public class CrashManager : FishRedPackageBase
{
    /// <summary>At most this many fish flash when a plain bullet hits.</summary>
    private const int MostTouched = 3;

    private readonly List<BulletItem> _bullets = [];

    private readonly List<FishItem> _fish = [];

    /// <summary>Circles around all live fish, in arrays so that several can be tested with one vector instruction.</summary>
    private float[] _x = [], _y = [], _radius = [];

    /// <summary>Runs as a routine, and therefore after all fish and bullets have moved, so that they are tested where they are drawn.</summary>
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
        Gather(sea);
        foreach (var seat in bullets.GetBulletItem())
        {
            // Hits remove bullets from the seat's dictionary, so a copy is used.
            _bullets.Clear();
            _bullets.AddRange(seat.Values);
            foreach (var bullet in _bullets)
                if (bullet.m_bBulletData.m_nFouceFishId < 1) Test(bullet);
        }
    }

    private void Gather(FishManager sea)
    {
        _fish.Clear();
        var room = sea.m_dicFishItem.Count + Vector<float>.Count;
        if (_x.Length < room) (_x, _y, _radius) = (new float[room * 2], new float[room * 2], new float[room * 2]);
        foreach (var fish in sea.m_dicFishItem.Values)
        {
            if (fish.m_fFishData is not { m_ObbRect: var box }) continue;
            var at = box.GetCenterPoint;
            (_x[_fish.Count], _y[_fish.Count], _radius[_fish.Count]) = (at.X, at.Y, box.GetRadius);
            _fish.Add(fish);
        }
        // The last vector is padded with circles that nothing touches.
        _radius.AsSpan(_fish.Count, Vector<float>.Count).Fill(float.NaN);
    }

    /// <summary>Index of the first fish from here on whose circle touches the given one; -1 if there is none.</summary>
    private int NextNear(int from, Vector2 at, float radius)
    {
        for (var group = from - (from % Vector<float>.Count); group < _fish.Count; group += Vector<float>.Count)
        {
            var (right, up, reach) = (new Vector<float>(_x, group) - new Vector<float>(at.X), new Vector<float>(_y, group) - new Vector<float>(at.Y),
                new Vector<float>(_radius, group) + new Vector<float>(radius));
            var touches = Vector.LessThan((right * right) + (up * up), reach * reach);
            if (touches == Vector<int>.Zero) continue;
            for (var i = Math.Max(0, from - group); i < Vector<float>.Count; i++)
                if (touches[i] != 0) return group + i;
        }
        return -1;
    }

    protected virtual void Test(BulletItem bullet)
    {
        var data = bullet.m_bBulletData;
        var touched = 0;
        var (at, radius) = (data.m_obbRect.GetCenterPoint, data.m_obbRect.GetRadius);
        for (var i = NextNear(0, at, radius); i >= 0; i = NextNear(i + 1, at, radius))
        {
            if (_fish[i] is not { m_fFishData: { } near } fish || !data.m_obbRect.intersects(near.m_ObbRect)) continue;
            var id = near.m_nFishId;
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
