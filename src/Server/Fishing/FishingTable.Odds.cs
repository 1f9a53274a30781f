using Protocol;

namespace Server;

/// <summary>How likely a shot catches a fish, and the bonuses to that and to the gold: VIP level, skills, equipment and runes.</summary>
public sealed partial class FishingTable
{
    /// <summary>Part of the price of shots that catches pay back. Red packets, treasures and drops bring the rest.</summary>
    internal const double PaysBack = 0.94;

    /// <summary>Part of the price that catches pay back in the 3D levels, where stars and the golden pig bring more.</summary>
    private const double PaysBackDeep = 0.92;

    /// <summary>Average factor of critical hits on the gold from catches.</summary>
    private const double CriticalFactor = 1 + (1.25 / 8);

    /// <summary>Average value of the items that a catch drops, as a part of its gold, for each kind of item.</summary>
    private const double DroppedPart = 0.01;

    /// <summary>Average value of what a catch drops for the collecting game, as a part of its gold.</summary>
    private const double CollectiblePart = 0.02;

    /// <summary>Bonus of the lock-on skill, in hundredths of a percent like all bonuses.</summary>
    private const int LockBonus = 200;

    /// <param name="stake">Price of the shot. Tickets and items on a fish don't depend on it, so cheap shots catch such fish less often.</param>
    internal double Chance(int chair, Species species, long stake)
    {
        var chance = (IsDeep ? PaysBackDeep : PaysBack) / (species.Worth + (GiftOf(species, stake) / stake));
        if (Kind.IsCritical) chance /= CriticalFactor;
        // Rage doubles the price of a shot, and therefore its chance.
        if (HasSkill(chair, Goods.Rage.Item)) chance *= 2;
        if (Table[chair]?.Player is not { } player) return chance;
        var bonus = VipLevel.LuckBonus(player) + Equipment.LuckOf(player, species) + (HasSkill(chair, Goods.LockFish.Item) ? LockBonus : 0);
        if (species.Group == Species.Small) bonus += GloryRune.BonusOf(player, RunePower.SmallFish);
        if (species.IsBoss) bonus += GloryRune.BonusOf(player, RunePower.Bosses);
        return chance * (1 + (bonus / 10_000.0));
    }

    /// <summary>Average value in gold of what a fish carries.</summary>
    private double GiftOf(Species species, long stake) => species switch
    {
        { HasTickets: true } => (double)TicketsOn(species) * HallService.GoldPerTicket,
        { Kind: Species.TorpedoFish } => Item.OfGoods(Goods.BronzeTorpedo.ID)!.Gold,
        { Kind: Species.CandyFish } => ActivityCentre.CandyBombWorth,
        { IsBoss: true } when IsDeep => MeanTorpedoes * Item.OfGoods(TorpedoOf(species))!.Gold * PartOfDearest(stake),
        { Flower: > 0 } => FlowerWorth(species) * Unit * PartOfDearest(stake),
        _ => 0,
    };

    /// <summary>Number of tickets on a fish: the value of a catch with the highest multiple, but at least 1 and at most the fish's worth.</summary>
    private int TicketsOn(Species species) => (int)Math.Clamp((long)species.Worth * Unit / HallService.GoldPerTicket, 1, species.Worth);

    /// <summary>The stake as a part of the highest possible one: the chance that a flower card or a god's torpedo drops.</summary>
    private double PartOfDearest(long stake) => Math.Min(1, (double)stake / Unit);

    /// <summary>Whether an item of this value in gold drops. The less was won, the less likely it is.</summary>
    private bool Drops(long won, double worth, double part = DroppedPart) => Luck.NextDouble() * worth < won * part;

    /// <summary>Bonus to the gold of a catch, in hundredths of a percent.</summary>
    private int GoldBonus(int chair)
    {
        if (Table[chair]?.Player is not { } player) return 0;
        var bonus = Equipment.GoldBonusOf(player) + GloryRune.BonusOf(player, RunePower.Gold)
            + (_tide != null ? GloryRune.BonusOf(player, RunePower.Tides) : 0);
        var most = HasSkill(chair, Goods.Rage.Item) ? GloryRune.BonusOf(player, RunePower.Rage) : 0;
        // With the rage rune, one catch in fifty during rage pays several times as much.
        return most > 0 && Luck.Next(50) == 0 ? bonus + (Luck.Next(1, most + 1) * 10_000) : bonus;
    }

    private static long With(int bonus, long sum) => sum + (sum * bonus / 10_000);
}
