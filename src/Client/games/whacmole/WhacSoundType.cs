namespace Client.Games.GameWhacMole;

public enum WhacSoundType
{
    Click,
    Close,
    BoxOpen,
    HummerClick,
    Dice,
    Dead,
    KillBoss,

    /// <summary>One of seven voices, at random.</summary>
    RandomDead,
    Thunder,
    MaskTime,
    MaskTip,
    Bomb,
    BossBomb,
    BoxAward,
}
