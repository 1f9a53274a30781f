using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The menu, the skills and everything else around the sea that can be pressed.</summary>
public sealed partial class ButtonManager : FishRedPackageBase
{
    public static ButtonManager? Instance { get; private set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    // Draw a skill's button anew from what the bag holds.
    public void InitICEButton()
    {
    }

    public void InitCallButton()
    {
    }

    public void InitLockButton()
    {
    }

    public void InitRageButton()
    {
    }

    public void InitCallPiraButton()
    {
    }

    public void InitCallBossButton(int item)
    {
    }

    public void InitYuleiButton()
    {
    }

    /// <summary>Uses the chosen torpedoes on a fish.</summary>
    public void SendUseYulei(int fishId)
    {
    }

    /// <summary>Whether another sea boss can be called.</summary>
    public void SetCallSeaFishBossBtnState(bool on)
    {
    }

    /// <summary>Red packets that wait to be opened.</summary>
    public int CurRedBagNum { get; set; }

    /// <summary>Offers a stronger cannon as long as there is one.</summary>
    public void FortUpgradeJudge()
    {
    }

    /// <summary>To the hall, and from there into another level.</summary>
    public void GoHighLevelRoom(GameServerServerLevel level)
    {
    }

    protected override void OnCreated()
    {
        Instance = this;
        LoadSpriteAtlas();
    }
}
