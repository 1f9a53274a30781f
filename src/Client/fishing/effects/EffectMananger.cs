using Client.Framework;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Shows what happens, by its number.</summary>
public sealed partial class EffectMananger : FishRedPackageBase
{
    public static EffectMananger? Instance { get; private set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    /// <summary>The catch was so big that the sea trembles.</summary>
    public void ShakeCramer()
    {
    }

    // What a boss of bosses brings is counted up while it dies, and flies to the seat when it is gone.
    public void ResetBossBossSpescialScoreTips(int bossId, int chair)
    {
    }

    public void BossBossSpescialScoreTips(long score, long total)
    {
    }

    public void HideBossBossSpescialScoreTips(long sum, int chair)
    {
    }

    protected override void OnCreated() => Instance = this;
}
