using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Aims and shoots where the player touches the sea.</summary>
public sealed partial class TouchManager : FishRedPackageBase
{
    public static TouchManager? Instance { get; private set; }

    protected override void OnCreated() => Instance = this;
}
