using System.Numerics;
using Client.Tables;

namespace Client.Fishing.Fish3D;

/// <summary>A bullet of the 3D room. Bullets of a heavy cannon fly to a point, explode there, and hit all fish nearby.</summary>
public sealed class BulletItem : GameFishRedPackage.BulletItem
{
    private const float NearTarget = 69.3f;
    private const float Reach = 281;
    private const float WideReach = 421;
    private const int MostHits = 100;

    /// <summary>The point where the bullet explodes; null if it doesn't fly to one.</summary>
    public Vector2? boomPosition { get; set; }

    /// <summary>0 for a bullet that disappears at its point, 1 for one that explodes, 2 for a larger explosion on behalf of three bullets.</summary>
    public int level { get; set; } = 1;

    /// <summary>Whether the bullet flies to a point and ignores the fish on its way.</summary>
    internal bool FliesToPoint => bulletBehaviourType == ConnonBulletBehaviourType.PositionedBoom && boomPosition != null;

    protected override void Move()
    {
        if (!FliesToPoint)
        {
            base.Move();
            return;
        }
        var angle = m_bBulletData.m_curPoint.Z;
        var from = new Vector2(m_bBulletData.m_curPoint.X, m_bBulletData.m_curPoint.Y);
        var next = Next(angle);
        MoveTo(next, angle);

        // A bullet that starts beyond its point explodes immediately.
        var rest = boomPosition!.Value - next;
        if (rest.Length() > NearTarget && Vector2.Dot(rest, next - from) > 0) return;
        if (level > 0) Explode(next, level > 1 ? WideReach : Reach);
        Recycle();
    }

    private void Explode(Vector2 at, float reach)
    {
        if (GameFishRedPackage.FishManager.Instance is not { } sea) return;
        foreach (var fish in sea.m_dicFishItem.Values.Where(fish => fish.m_fFishData?.m_ObbRect.DistanceTo(at) < reach).Take(MostHits).ToArray())
        {
            fish.OnCrashFishEnter();
            OnCrashEnter(fish.m_fFishData!.m_nFishId);
        }
        (GameFishRedPackage.BulletManager.Instance as BulletManager)?.Explode(m_bBulletData.m_nSeatId, at, reach / Reach);
    }
}
