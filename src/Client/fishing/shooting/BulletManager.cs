using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Owns all bullets, and reports what they hit.</summary>
public sealed partial class BulletManager : FishRedPackageBase
{
    public static BulletManager? Instance { get; private set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    /// <summary>The server counts on from here.</summary>
    public void SetStartBulletId(int id)
    {
    }

    protected override void OnCreated() => Instance = this;
}
