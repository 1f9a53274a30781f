using Client.Framework;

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

    protected override void OnCreated() => Instance = this;
}
