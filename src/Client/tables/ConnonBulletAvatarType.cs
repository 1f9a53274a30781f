namespace Client.Tables;

/// <summary>What a cannon's shots look like: bullets, or one beam.</summary>
public enum ConnonBulletAvatarType
{
    Normal,
    Laser,
}
