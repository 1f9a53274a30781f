using Client.Framework;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Opens the bonus games.</summary>
public sealed partial class MiniGameManager : FishRedPackageBase
{
    public static MiniGameManager? Instance { get; private set; }

    /// <summary>The sea carnival.</summary>
    public void SetData(int[] nLotteryIndex, byte[,] nHappyIndex, float[] nAwardScore, byte[] cbLotteryType, CMD_S_CatchFish record)
    {
    }

    /// <summary>The random roll.</summary>
    public void SetRandomRollData(byte[] cbRandPoint, long score, int kind, CMD_S_CatchFish record)
    {
    }

    /// <summary>The cards that hide boxes.</summary>
    public void SetBoxCardData(long[] i64BoxFish, CMD_S_CatchFish record)
    {
    }

    /// <summary>The digits that roll, by their names.</summary>
    public Dictionary<string, Sprite> m_RollSprite { get; } = [];

    protected override void OnCreated()
    {
        Instance = this;
        if (Bundles.Get("fish_minigame").Load<SpriteAtlas>("RandomRollAtlas.spriteatlas") is not { } digits) return;
        foreach (var digit in digits.Sprites) m_RollSprite[digit.Name] = digit;
    }
}
