namespace Client.Tables;

public enum ConnonBulletBehaviourType
{
    Normal,
    Laser,

    /// <summary>Bullets fly through fish.</summary>
    Through,

    /// <summary>The shot explodes at the point where the player aims.</summary>
    PositionedBoom,

    /// <summary>The shot follows a fish.</summary>
    SearchLock,
}
