using Client.Tables;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A cannon: a special one, given by its bit, or the plain one of a VIP level.</summary>
public readonly record struct Cannon(long Gun, int Level)
{
    private const long Laser = 1, Heavy = 128;

    /// <summary>Id in the cannon table of the present sea, and in the names of its pictures.</summary>
    public int Id => SeaRules.Current.CannonId(Gun, Level);

    public ConnonData Data => DataOf(Id);

    /// <summary>Whether the shots go through the fish that they hit. Such a cannon can't lock on, rage or scatter.</summary>
    public bool Pierces => Gun is Laser or Heavy;

    /// <summary>Whether its bullets count towards the limit of own bullets in flight.</summary>
    public bool Counts => !Define.PositionCannons.Contains(Gun);

    /// <summary>The cannon with this id, or the first one if the id is unknown.</summary>
    public static ConnonData DataOf(int id) => SeaRules.Current.Cannons.GetValueOrDefault(id) ?? SeaRules.Current.Cannons.Values.First();

    /// <summary>The cannon with this id, or the plainest one if the id is unknown.</summary>
    public static Cannon Of(int id) =>
        SeaRules.Current.VipCannons.TryGetValue(id, out var level) ? new(0, level) : new(Define.SpecialGeti64GunType.GetValueOrDefault(id), 0);
}
