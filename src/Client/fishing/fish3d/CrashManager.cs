/*
 * Tests a bullet against the fish at its position and, if the bullet accepts the hit, plays its
 * hit action; the fish itself reacts only to own bullets.
 */
using System.Numerics;
using Define = Client.Tables.Fish3D.Define;

namespace Client.Fishing.Fish3D;

/// <summary>Finds the fish that a bullet hits. Only the fish in front is hit.</summary>
public sealed class CrashManager : GameFishRedPackage.CrashManager
{
    protected override void Test(GameFishRedPackage.BulletItem bullet)
    {
        // These bullets strike fish in BulletItem.Explode instead.
        if (bullet is BulletItem { FliesToPoint: true }) return;
        var data = bullet.m_bBulletData;
        var at = new Vector2(data.m_curPoint.X, data.m_curPoint.Y);
        // Clamping leaves only points within the screen unchanged, edges included.
        if (at != Vector2.Clamp(at, Vector2.Zero, Define.Screen)
            || (GameFishRedPackage.FishManager.Instance as FishManager)?.At(at) is not { m_fFishData: { } fish } hit)
            return;
        if (!bullet.OnCrashEnter(fish.m_nFishId)) return;
        bullet.OnPlayHitAction();
        if (GameFishRedPackage.BulletManager.IsOwn(data)) hit.OnCrashFishEnter();
    }
}
