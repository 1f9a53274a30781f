namespace Client.Fishing.GameFishRedPackage;

/// <summary>The sounds that the scene root plays for its managers.</summary>
public enum FishSoundType
{
    Click,
    Close,
    Coin,
    Shoot1,
    Shoot2,
    Shoot3,
    Fire,
    CoinBigFish,
    PositionedBoom,
    Through,
}
