namespace Client.Tables;

/// <summary>A cannon's name, description and animations, and the skills that it can use.</summary>
public sealed record ConnonData(
    int id,
    string name,
    string description,
    string animIdle,
    string animFire,
    ConnonBulletAvatarType bulletTpye = ConnonBulletAvatarType.Normal,
    ConnonBulletBehaviourType behaviourTpye = ConnonBulletBehaviourType.Normal,
    bool enable瞄准 = true,
    bool enable自动 = true,
    bool enable狂暴 = true,
    bool enable多管 = true,
    bool enable散射 = true);
