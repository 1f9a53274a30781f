using Client.Framework;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Owns all fish of the room.</summary>
public sealed partial class FishManager : FishRedPackageBase
{
    /// <summary>While the player stays at the table, fish that swim out of sight are reported.</summary>
    public static bool LeaveTableFlag { get; set; }

    public Action<FishSoundType>? CallBackFishSound { get; set; }

    /// <summary>The frames of each kind.</summary>
    public Dictionary<int, List<Sprite>> m_dicSpritesActive { get; set; } = [];

    public Texture? IceTex { get; set; }

    /// <summary>Flowers, boxes (keys under 4) and gems that the player has caught.</summary>
    public Dictionary<int, int> MyFlowers { get; } = [];

    public Dictionary<int, int> MyBox { get; } = [];

    public List<byte> MyLuckStons { get; } = [];

    // A skill of a chair is over.
    public void LockFishEnd(int chair)
    {
    }

    public void RageEnd(int chair)
    {
    }

    public void ScatterloaEnd(int chair)
    {
    }

    /// <summary>Takes the torpedo's marks off the fish.</summary>
    public void RemoveLockSkelda()
    {
    }

    /// <summary>Freezes or thaws the sea as the chairs' skills say.</summary>
    public void IceStatueCheck(bool[] bFrostProperty)
    {
    }
}
