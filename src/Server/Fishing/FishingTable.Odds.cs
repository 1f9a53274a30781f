using Protocol;

namespace Server;

/// <summary>How likely a shot is to catch, and what a catch pays: what the player is, has switched on and wears does for him what he was promised.</summary>
public sealed partial class FishingTable
{
    private const double PaysBack = 0.96;
    private const double PaysBackCritical = 0.83;

    /// <summary>In hundredths of a percent, as all bonuses are counted.</summary>
    private const int LockBonus = 200;

    internal double Chance(int chair, Species species)
    {
        var chance = (Kind.IsCritical ? PaysBackCritical : PaysBack) / species.Worth;
        // The shot has cost twice as much.
        if (HasSkill(chair, Goods.Rage.Item)) chance *= 2;
        if (Table[chair]?.Player is not { } player) return chance;
        var bonus = VipLevel.LuckBonus(player) + Equipment.LuckOf(player, species) + (HasSkill(chair, Goods.LockFish.Item) ? LockBonus : 0);
        if (species.Group == Species.Small) bonus += GloryRune.BonusOf(player, RunePower.SmallFish);
        if (species.IsBoss) bonus += GloryRune.BonusOf(player, RunePower.Bosses);
        return chance * (1 + (bonus / 10_000.0));
    }

    /// <summary>How much more gold this catch brings.</summary>
    private int GoldBonus(int chair)
    {
        if (Table[chair]?.Player is not { } player) return 0;
        var bonus = Equipment.GoldBonusOf(player) + GloryRune.BonusOf(player, RunePower.Gold)
            + (_tide != null ? GloryRune.BonusOf(player, RunePower.Tides) : 0);
        var most = HasSkill(chair, Goods.Rage.Item) ? GloryRune.BonusOf(player, RunePower.Rage) : 0;
        // Now and then the rage of who wears its rune pays several times.
        return most > 0 && Luck.Next(50) == 0 ? bonus + (Luck.Next(1, most + 1) * 10_000) : bonus;
    }

    private static long With(int bonus, long sum) => sum + (sum * bonus / 10_000);
}
