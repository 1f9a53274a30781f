using Protocol;

namespace Server;

// Moving an older account: all that it has, but no gift a second time.
public sealed partial class Player
{
    /// <summary>Moves everything from another account to this one.</summary>
    public void Take(Player other)
    {
        Gold += other.Gold;
        Bank += other.Bank;
        Diamonds += other.Diamonds;
        RedPackets += other.RedPackets;
        Paid += other.Paid;
        FishPoints += other.FishPoints;
        Cash += other.Cash;
        Rebate += other.Rebate;
        Diary.Tank += other.Diary.Tank;
        GunMultiple = Math.Max(GunMultiple, other.GunMultiple);
        (other.Gold, other.Bank, other.Diamonds, other.RedPackets, other.Paid) = (0, 0, 0, 0, 0);
        (other.FishPoints, other.Cash, other.Rebate, other.Diary.Tank, other.GunMultiple) = (0, 0, 0, 0, FirstMultiple);
        TakeEquipment(other);
        Earned.Take(other.Earned);
        EarnedIn3D.Take(other.EarnedIn3D);
        Glory.Take(other.Glory, World.Now);
        Collection.Take(other.Collection);
        Add(MoleBoxes, other.MoleBoxes);
        Add(PalaceAttacks, other.PalaceAttacks);
        foreach (var (item, count) in other.Bag) Bag[item] = Bag.GetValueOrDefault(item) + count;
        foreach (var (level, energy) in other.EnergyIn3D) EnergyIn3D[level] = EnergyIn3D.GetValueOrDefault(level) + energy;
        foreach (var (token, count) in other.Tokens) Tokens[token] = Tokens.GetValueOrDefault(token) + count;
        foreach (var (game, bag) in other.LuckyBags)
            if (bag.Until > World.Now && bag.Bag >= BagOf(game).Bag) LuckyBags[game] = bag;
        // If both accounts have bought the same card, the later purchase counts.
        foreach (var (offer, time) in other.Bought) Bought[offer] = Bought.TryGetValue(offer, out var own) && own > time ? own : time;
        Tickets.AddRange(other.Tickets);
        TreasureStakes.InsertRange(0, other.TreasureStakes.Where(stake => stake.Open));
        other.TreasureStakes.RemoveAll(stake => stake.Open);
        other.Bag.Clear();
        other.Tokens.Clear();
        other.EnergyIn3D.Clear();
        other.LuckyBags.Clear();
        other.Bought.Clear();
        other.Tickets.Clear();
        NoteGiftsOf(other);
    }

    /// <summary>Adds the numbers of another account to those of this one.</summary>
    private static void Add(int[] own, int[] others)
    {
        for (var i = 0; i < own.Length; i++) own[i] += others[i];
        Array.Clear(others);
    }

    /// <summary>Marks the gifts for payments that the other account has taken as taken here, too: the payments have moved.</summary>
    private void NoteGiftsOf(Player other)
    {
        Claims.UnionWith(other.Claims.Where(claim => claim / ClaimsPerActivity is Activities.Recharges or Activities.CannonGoals));
        for (var span = 0; span < Diary.Taken.Length; span++)
            Diary.Taken[span].UnionWith(other.Diary.Taken[span].Where(static award => award == Errand.ForNobles || NobleGifts.IsOne(award)));
        foreach (var (card, day) in other.CardAwards) if (day > CardAwards.GetValueOrDefault(card)) CardAwards[card] = day;
        Today.Plays[Activities.NobleWheel] = Today.Plays.GetValueOrDefault(Activities.NobleWheel) + other.Today.Plays.GetValueOrDefault(Activities.NobleWheel);
    }
}
