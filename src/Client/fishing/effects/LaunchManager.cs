using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The sea behind the fish, and its tides.</summary>
public sealed partial class LaunchManager : FishRedPackageBase
{
    public static LaunchManager? Instance { get; private set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    /// <summary>From 1; a music belongs to each.</summary>
    public int bg_id { get; set; } = 1;

    /// <summary>The sea of the bosses, of fire while one of them is there.</summary>
    public void ShowBossSceneBG(bool b_bossscene, bool fire)
    {
    }

    protected override void OnCreated() => Instance = this;
}
