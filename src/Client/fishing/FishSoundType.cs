namespace Client.Fishing.GameFishRedPackage;

/// <summary>Sounds that the room's root object plays for its managers.</summary>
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
