using Client.Framework;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Opens the bonus games and the treasure search.</summary>
public sealed class MiniGameManager : FishRedPackageBase
{
    public static MiniGameManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    /// <summary>Whether a bonus game is open that takes all touches.</summary>
    public bool CoversSea => Object.GetBelow<UnderWater>() != null || Object.GetBelow<RandomRoll>() != null;

    /// <summary>Whether the player has a bonus game, a treasure search, or the wheel of a turntable fish or its winnings before him.</summary>
    public bool IsPlaying => Object.GetBelow<BonusGame>() != null || Object.GetBelow<SearchTreasure>() != null
        || Scene.Find("Empty_TurnFish") != null || Scene.Find("Empty_TurnFishEffect") != null;

    /// <summary>Pictures of the rolling digits, by name.</summary>
    public Dictionary<string, Sprite> m_RollSprite { get; } = [];

    /// <summary>Opens the sea carnival.</summary>
    public void SetData(int[] nLotteryIndex, byte[,] nHappyIndex, float[] nAwardScore, byte[] cbLotteryType, CMD_S_CatchFish record) =>
        Open<UnderWater>("Fish_MiniGame").Play(nLotteryIndex, nHappyIndex, nAwardScore, cbLotteryType, record);

    /// <summary>Opens the random roll.</summary>
    public void SetRandomRollData(byte[] cbRandPoint, long score, int kind, CMD_S_CatchFish record) =>
        Open<RandomRoll>("Fish_Random").Play(cbRandPoint, score, kind, record);

    /// <summary>Opens the card game.</summary>
    public void SetBoxCardData(long[] i64BoxFish, CMD_S_CatchFish record) => Open<FishBoxCard>("Empty_FishBox").Play(i64BoxFish, record);

    protected override void OnCreated()
    {
        Instance = this;
        On(RoomMessages.TreasureStarts, prizes => Open<SearchTreasure>("fish_searchtreasure").Deal(prizes.m_nIntArray, prizes.m_nDIntArray));
        On(RoomMessages.TreasureResult, static result => ButtonManager.Instance?.RefreshStartAwardCount(result.nAwardStartCount));
        if (Bundles.Get("fish_minigame").Load<SpriteAtlas>("RandomRollAtlas.spriteatlas") is not { } digits) return;
        foreach (var digit in digits.Sprites) m_RollSprite[digit.Name] = digit;
    }

    private T Open<T>(string template)
        where T : Component, new()
    {
        var game = Util.Instantiate(Bundles.Template($"fish_redpackage_prefab/{template}.prefab"));
        game.SetParent(Object, keepWorld: false);
        Util.ChangeCanvas(game);
        // An open dialog would hide the game until it is over.
        if (Dialogs.IsAnyOpen) game.Layer = Layer.Tips;
        return game.AddComponent<T>();
    }
}
