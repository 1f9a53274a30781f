using Protocol;

namespace Server;

/// <summary>How likely a shot catches a fish, and the bonuses to that and to the gold: VIP level, skills, equipment and runes.</summary>
public sealed partial class FishingTable
{
    /// <summary>Part of the price of shots that catches pay back. Red packets, treasures and drops bring the rest.</summary>
    internal const double PaysBack = 0.848;

    /// <summary>Part of the price that catches pay back in the 3D levels, where stars and the golden pig bring more.</summary>
    private const double PaysBackDeep = 0.815;

    /// <summary>
    /// Bonuses that raise the gold from catches by up to this part count in full. Beyond it, each further one adds less, and all together
    /// never reach <see cref="MostBonus"/>: the best equipment helps most, but nobody wins without end.
    /// </summary>
    private const double FullBonus = 0.08;
    private const double MostBonus = 0.085;

    /// <summary>With the rage rune, one catch in so many during rage pays several times as much.</summary>
    private const int CatchesForRage = 50;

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
        // Boxes and dice are won with any fish, and pay their part in gold.
        var part = (IsDeep ? PaysBackDeep : PaysBack) - (_collectingGame is Collection.Boxes or Collection.Dice ? CollectiblePart : 0);
        var chance = part / (species.Worth + (GiftOf(species, stake) / stake));
        if (TakesCriticalHits(species)) chance /= CriticalFactor;
        // Rage doubles the price of a shot, and therefore its chance.
        if (HasSkill(chair, Goods.Rage.Item)) chance *= 2;
        if (Table[chair]?.Player is not { } player) return chance;
        var bonus = VipLevel.LuckBonus(player) + Equipment.LuckOf(player, species) + (HasSkill(chair, Goods.LockFish.Item) ? LockBonus : 0);
        if (species.Group == Species.Small) bonus += GloryRune.BonusOf(player, RunePower.SmallFish);
        if (species.IsBoss) bonus += GloryRune.BonusOf(player, RunePower.Bosses);
        // The gold of a catch shows its bonus in full. What exceeds the limit makes catches rarer instead.
        var gold = 1 + MeanGoldBonus(chair, player);
        return chance * Limited((gold * (1 + (bonus / 10_000.0))) - 1) / gold;
    }

    /// <summary>The factor by which bonuses raise what shots bring back.</summary>
    private static double Limited(double bonus) => 1 + (bonus <= FullBonus ? bonus : MostBonus - ((MostBonus - FullBonus) * FullBonus / bonus));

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
        var most = MostTimesByRage(chair, player);
        return SteadyGoldBonus(player) + (most > 0 && Luck.Next(CatchesForRage) == 0 ? Luck.Next(1, most + 1) * 10_000 : 0);
    }

    /// <summary>Average part that bonuses add to the gold of a catch.</summary>
    private double MeanGoldBonus(int chair, Player player)
    {
        var most = MostTimesByRage(chair, player);
        return (SteadyGoldBonus(player) / 10_000.0) + (most > 0 ? (most + 1) / 2.0 / CatchesForRage : 0);
    }

    private int SteadyGoldBonus(Player player) =>
        Equipment.GoldBonusOf(player) + GloryRune.BonusOf(player, RunePower.Gold) + (_tide != null ? GloryRune.BonusOf(player, RunePower.Tides) : 0);

    private int MostTimesByRage(int chair, Player player) => HasSkill(chair, Goods.Rage.Item) ? GloryRune.BonusOf(player, RunePower.Rage) : 0;

    private static long With(int bonus, long sum) => sum + (sum * bonus / 10_000);
}
