using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Shows what happens, by its number.</summary>
public sealed partial class EffectMananger : FishRedPackageBase
{
    public static EffectMananger? Instance { get; private set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    protected override void OnCreated() => Instance = this;
}
