using Protocol;

namespace Server;

/// <summary>How likely a shot is to catch: what the player is, has switched on and wears makes him as much luckier as he was promised.</summary>
public sealed partial class FishingTable
{
    private const double PaysBack = 0.96;
    private const double PaysBackCritical = 0.83;

    /// <summary>In hundredths of a percent, as all bonuses are counted.</summary>
    private const int LockBonus = 200;

    internal double Chance(int chair, Species species)
    {
        var chance = (IsCritical ? PaysBackCritical : PaysBack) / species.Worth;
        // The shot has cost twice as much.
        if (HasSkill(chair, Goods.Rage.Item)) chance *= 2;
        if (Table[chair]?.Player is not { } player) return chance;
        var bonus = VipLevel.LuckBonus(player) + Equipment.LuckOf(player, species) + (HasSkill(chair, Goods.LockFish.Item) ? LockBonus : 0);
        return chance * (1 + (bonus / 10_000.0));
    }
}
