using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Finds the fish that bullets touch.</summary>
public sealed partial class CrashManager : FishRedPackageBase
{
    public static CrashManager? Instance { get; private set; }

    protected override void OnCreated() => Instance = this;
}
