namespace Client.Tables;

/// <summary>How a cannon's shots look: like bullets or like a single beam.</summary>
public enum ConnonBulletAvatarType
{
    Normal,
    Laser,
}
