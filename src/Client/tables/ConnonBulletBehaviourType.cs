namespace Client.Tables;

public enum ConnonBulletBehaviourType
{
    Normal,
    Laser,

    /// <summary>The bullet goes on through fish.</summary>
    Through,

    /// <summary>The shot explodes where the player points.</summary>
    PositionedBoom,

    /// <summary>The shot seeks a locked fish.</summary>
    SearchLock,
}
