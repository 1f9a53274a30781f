using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Coins and goods on their way to the seats.</summary>
public sealed partial class GoldManager : FishRedPackageBase
{
    public static GoldManager? Instance { get; private set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    protected override void OnCreated() => Instance = this;
}
