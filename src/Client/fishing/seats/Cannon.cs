using Client.Tables;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A special cannon by its bit, or, without one, that of a VIP level.</summary>
public readonly record struct Cannon(long Gun, int Level)
{
    private const long Laser = 1, Heavy = 128;

    /// <summary>Its number in the tables of the present sea, and in the names of its pictures.</summary>
    public int Id => SeaRules.Current.CannonId(Gun, Level);

    public ConnonData Data => DataOf(Id);

    /// <summary>Its shots go through whatever they hit. It neither aims by itself nor rages nor scatters.</summary>
    public bool Pierces => Gun is Laser or Heavy;

    /// <summary>Its shots are bullets in flight until they hit.</summary>
    public bool Counts => !Define.PositionCannons.Contains(Gun);

    /// <summary>The cannon of an id, and the first cannon for an id that is none.</summary>
    public static ConnonData DataOf(int id) => SeaRules.Current.Cannons.GetValueOrDefault(id) ?? SeaRules.Current.Cannons.Values.First();

    /// <summary>The same the other way round; the plainest for an id that is none.</summary>
    public static Cannon Of(int id) =>
        SeaRules.Current.VipCannons.TryGetValue(id, out var level) ? new(0, level) : new(Define.SpecialGeti64GunType.GetValueOrDefault(id), 0);
}
