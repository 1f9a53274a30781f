using Client.Framework;
using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Engine;
using Define = Client.Tables.Fish3D.Define;

namespace Client.Fishing.Fish3D;

/// <summary>The bullets of the 3D room, which uses finer coordinates. Some explode at the point where the player has aimed.</summary>
public sealed class BulletManager : GameFishRedPackage.BulletManager
{
    private const string BlastPool = "fx-positionedBoom";
    private const double BlastSeconds = 1;

    /// <summary>Shows an explosion and plays its sound.</summary>
    /// <param name="place">Screen position of the seat that fired, 0 to 3.</param>
    /// <param name="size">Scale of the explosion; 1 is normal.</param>
    public void Explode(int place, Vector2 at, float size)
    {
        SeatSound?.Invoke(FishSoundType.PositionedBoom, place);
        if (ObjectPool.GetSingleton().GetOut(BlastPool) is not { } blast) return;
        blast.SetParent(Object, keepWorld: false);
        blast.LocalPosition = new Vector3(at, 0);
        blast.LocalScale = new Vector3(size, size, 1);
        Tween.After(BlastSeconds, () => ObjectPool.GetSingleton().RecoverObj(BlastPool, blast), realTime: true, this);
    }

    /// <summary>Plays the sound of the cannon, for all players. The laser hums by itself.</summary>
    private protected override void PlayShot(Shot shot)
    {
        var sound = shot.Cannon.Id switch { >= 1000 and <= 1006 => "shoot1", 2001 => "through", 3001 => null, _ => "shoot2" };
        if (sound != null)
            SoundManager.PlayAt(Tables.Define.PointArray[shot.Seat.Place].X, $"fish3d_sound1/sfx_{sound}",
                GameFishRedPackage.GoldManager.LoudnessOf(shot.Seat.Place));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ObjectPool.GetSingleton().Load("fish3d_effect", BlastPool, BlastPool);
    }

    private protected override GameFishRedPackage.BulletItem Prepare(SceneObject obj, Shot shot, int index)
    {
        var bullet = obj.GetOrAddComponent<BulletItem>();
        bullet.boomPosition = shot.Target * (Define.Screen / Tables.Define.Screen);
        bullet.level = index > 0 ? 0 : shot.Scatter ? 2 : 1;
        return bullet;
    }
}
