using Protocol;

namespace Server;

/// <summary>How likely a shot is to catch, and what a catch pays: what the player is, has switched on and wears does for him what he was promised.</summary>
public sealed partial class FishingTable
{
    /// <summary>Of the gold that shots cost, what catches bring. Red packets, treasures and what falls bring the rest.</summary>
    internal const double PaysBack = 0.94;

    /// <summary>Stars and the golden pig bring more.</summary>
    private const double PaysBackDeep = 0.92;

    /// <summary>So much more do catches pay where shots can hit harder.</summary>
    private const double HarderPays = 1 + (1.25 / 8);

    /// <summary>What else falls from catches is worth so much of their gold, each kind of thing.</summary>
    private const double Falling = 0.01;

    /// <summary>Flowers, boxes, stones and dice: they have a game of their own.</summary>
    private const double FallingBeside = 0.02;

    /// <summary>In hundredths of a percent, as all bonuses are counted.</summary>
    private const int LockBonus = 200;

    /// <param name="stake">What the shot is worth: what hangs on a fish is the same for every shot, and has to be paid, too.</param>
    internal double Chance(int chair, Species species, long stake)
    {
        var chance = (IsDeep ? PaysBackDeep : PaysBack) / (species.Worth + (GiftOf(species, stake) / stake));
        if (Kind.IsCritical) chance /= HarderPays;
        // The shot has cost twice as much.
        if (HasSkill(chair, Goods.Rage.Item)) chance *= 2;
        if (Table[chair]?.Player is not { } player) return chance;
        var bonus = VipLevel.LuckBonus(player) + Equipment.LuckOf(player, species) + (HasSkill(chair, Goods.LockFish.Item) ? LockBonus : 0);
        if (species.Group == Species.Small) bonus += GloryRune.BonusOf(player, RunePower.SmallFish);
        if (species.IsBoss) bonus += GloryRune.BonusOf(player, RunePower.Bosses);
        return chance * (1 + (bonus / 10_000.0));
    }

    /// <summary>What hangs on a fish, in gold.</summary>
    private double GiftOf(Species species, long stake) => species switch
    {
        { HasTickets: true } => (double)TicketsOn(species) * HallService.GoldPerTicket,
        { Kind: Species.TorpedoFish } => Item.OfGoods(Goods.BronzeTorpedo.ID)!.Gold,
        { Kind: Species.CandyFish } => ActivityCentre.CandyBombWorth,
        { IsBoss: true } when IsDeep => MeanTorpedoes * Item.OfGoods(TorpedoOf(species))!.Gold * PartOfDearest(stake),
        { Flower: > 0 } => FlowerWorth(species) * Unit * PartOfDearest(stake),
        _ => 0,
    };

    /// <summary>As many as the dearest shot would win in gold, but one at least, and no more than the fish is worth.</summary>
    private int TicketsOn(Species species) => (int)Math.Clamp((long)species.Worth * Unit / HallService.GoldPerTicket, 1, species.Worth);

    /// <summary>A flower or a god's torpedo is only left to so many of the catches.</summary>
    private double PartOfDearest(long stake) => Math.Min(1, (double)stake / Unit);

    /// <summary>Whether something falls that is worth so much gold: the more seldom, the less was won.</summary>
    private bool Falls(long won, double worth, double part = Falling) => Luck.NextDouble() * worth < won * part;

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
