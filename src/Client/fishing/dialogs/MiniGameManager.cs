using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Opens the bonus games.</summary>
public sealed partial class MiniGameManager : FishRedPackageBase
{
    public static MiniGameManager? Instance { get; private set; }

    protected override void OnCreated() => Instance = this;
}
