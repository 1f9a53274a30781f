namespace Client.Tables;

/// <summary>A cannon as players see it, and which ways of shooting it allows: aimed, automatic, rage, three barrels, scattered.</summary>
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
