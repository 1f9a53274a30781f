using Engine;

namespace Client.Fishing.Fish3D;

/// <summary>The bullets of the 3D room, which count in its finer space.</summary>
public sealed class BulletManager : GameFishRedPackage.BulletManager
{
    protected override GameFishRedPackage.BulletItem Prepare(SceneObject obj) => obj.GetOrAddComponent<BulletItem>();
}
