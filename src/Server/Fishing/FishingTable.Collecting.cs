/*
 * Runs the table's collecting game, chosen by _collectingGame, along with the goods that catches
 * drop. Drop fills the catch record and the player's Collection together, so that what clients
 * show matches what the player holds. The exchange methods later take flowers, boxes, stones or
 * dice out of that Collection, pay through Reward or Player.Earn, and reply through Answer.
 * AddCollection sends clients the holdings and the offers, built from the same tables and helpers
 * that the exchanges pay from. Gold amounts are multiples of Unit, so they scale with the room's
 * highest multiple.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>The collecting game of the table: what catches drop for it, and what players get for their collection.</summary>
public sealed partial class FishingTable
{
    /// <summary>
    /// Marks a square that gives dice. ThrowDice checks for it before calling Earn, and adds to
    /// DiceHeld instead.
    /// </summary>
    private const int DiceGoods = 1000;

    /// <summary>Percent that a lucky bag adds to the gold for flowers. Clients show it beside each offer.</summary>
    private const int FlowersWithBag = 15;

    private static readonly int[] SkillCards = [Goods.Freeze.ID, Goods.CallFish.ID, Goods.LockFish.ID, Goods.Rage.ID, Goods.Scatter.ID];
    /// <summary>
    /// Keys needed for a box, indexed by its kind from 0 to 2. The length also serves as the number
    /// of box kinds; index 3 of BoxesAndKeys holds the keys themselves.
    /// </summary>
    private static readonly int[] KeysFor = [1, 3, 6];

    /// <summary>Cards that each flower combination takes, by suit, and the gold that it pays, in shots of the highest multiple.</summary>
    private static readonly (int[] Suits, int Times)[] Bouquets =
    [
        ([0, 1, 1, 1, 1], 20), ([0, 2, 2, 0, 0], 22), ([0, 0, 0, 2, 2], 22), ([0, 3, 0, 3, 0], 34), ([0, 0, 3, 0, 3], 34),
        ([1, 1, 1, 1, 1], 60), ([2, 0, 0, 0, 0], 80), ([1, 3, 3, 0, 0], 90), ([3, 3, 3, 3, 3], 260),
    ];

    /// <summary>The second reward of a flower combination: diamonds, points (type -1) or nothing.</summary>
    private static (int Type, int Least, int Most) SecondAward(int bouquet) => (bouquet % 3) switch
    {
        0 => (Goods.Diamond.ID, 1 + bouquet, 3 + (2 * bouquet)),
        1 => (-1, 10 * bouquet, 30 * bouquet),
        _ => default,
    };

    /// <summary>
    /// Gold for each combination of stones, in shots of the highest multiple, from the lowest combination up. Players can drop stones to wait
    /// for better ones: whoever does it perfectly gets 12 for each stone found.
    /// </summary>
    internal static readonly int[] StonesPay = [5, 10, 20, 35, 60, 80, 120, 250, 450];

    /// <summary>
    /// Picks the case in Drop and the lucky bag that WithBag applies. Changing it during play
    /// requires a new config for each seat, as PlayBeside does.
    /// </summary>
    private byte _collectingGame;

    /// <summary>Price of a shot of the highest multiple.</summary>
    private int Unit => _multiples[^1] * Coin;

    /// <summary>
    /// Goods that a catch drops; 0 for none. Torpedo fish always have a torpedo; piranhas, and the bosses and gods of the boss scene,
    /// sometimes. Other big fish sometimes have a skill card.
    /// </summary>
    private int GoodsOf(Species species, long won)
    {
        if (species.Kind == Species.TorpedoFish) return Goods.BronzeTorpedo.ID;
        // The torpedo is picked first and then tested against its own gold value. A failed test
        // gives 0, not a lesser torpedo.
        if (species.Kind is >= GoldenPiranha and <= LastPiranha) return Torpedo(Goods.GoldTorpedo.ID + Luck.Next(3));
        if (IsBossScene && (species.IsBoss || species.Kind >= FirstGod)) return Torpedo(Goods.BronzeTorpedo.ID + Luck.Next(2));
        return species.Worth >= 30 && Luck.Next(8) == 0 ? SkillCards[Luck.Next(SkillCards.Length)] : 0;

        int Torpedo(int goods) => Drops(won, Item.OfGoods(goods)!.Gold) ? goods : 0;
    }

    /// <summary>Average value of the card that a fish drops, in shots of the highest multiple.</summary>
    private static int FlowerWorth(Species species) => species.Flower == 1 ? 40 : 9;

    /// <summary>Console command: switches the table to another collecting game and gives the first player a large collection.</summary>
    public void PlayBeside(byte game)
    {
        _collectingGame = game;
        // Needs a player at the table, since First throws when there is none.
        Table.Players.First().Player.Collection = new Collection
        {
            Suits = [3, 7, 6, 5, 8], BoxesAndKeys = [6, 4, 2, 20], Stones = [0x13, 0x23, 0x03, 0x37, 0x17], DiceHeld = 9, Square = 36,
        };
        foreach (var seat in Table.Players) SendConfig(seat);
    }

    private void AddCollection(CMD_S_GameConfig config, Player player)
    {
        // The bag is looked up for the current game, so a bag for another game isn't shown.
        var (mine, bag) = (player.Collection, player.BagOf(_collectingGame));
        (config.cbLuckyBagType, config.szLuckBagTime) = ((byte)bag.Bag, bag.Text);
        config.cbSmallGameType = _collectingGame;
        config.nUserFlower = mine.Suits;
        config.wBoxAndKey = [.. mine.BoxesAndKeys.Select(n => (ushort)n)];
        config.cbGemston = mine.Stones;
        config.cbCurrentCardType = mine.Combination;
        config.wDiceInfo = [(ushort)mine.DiceHeld, (ushort)mine.Square];
        foreach (var (i, (suits, times)) in Bouquets.Index())
        {
            var (type, least, most) = SecondAward(i);
            config.FlowerChange[i] = new tagFlowerChange
            {
                nUseCount = suits, nFirstAward = times * Unit, nSecondType = type, nSecondMin = least, nSecondMax = most,
            };
        }
        // The limits have one more entry than KeysFor, for the keys. That entry gets a maximum but
        // no price or prizes, hence the check inside the loop.
        for (var i = 0; i < Collection.MostBoxesAndKeys.Length; i++)
        {
            config.BoxInfos[i] = new tagBoxInfo { nMaxCount = (ushort)Collection.MostBoxesAndKeys[i] };
            if (i < KeysFor.Length)
                (config.BoxInfos[i].wKeyCount, config.BoxInfos[i].nMinGold, config.BoxInfos[i].nMaxGold, config.BoxInfos[i].nMinBoxScore,
                    config.BoxInfos[i].nMaxBoxScore) = ((ushort)KeysFor[i], BoxGold(i) / 2, BoxGold(i) * 2, 10 * KeysFor[i], 50 * KeysFor[i]);
        }
        // Clients get combination numbers from 1, like Collection.Combination, where 0 means no
        // combination. ChangeStones subtracts 1 again to find the pay.
        for (var i = 0; i < StonesPay.Length; i++)
            config.LuckGemstons[i] = new tagLuckGemston
            {
                cbTypeID = (byte)(i + 1), nMinGold = StonesPay[i] * Unit, nMaxGold = StonesPay[i] * Unit, nMinLuckScore = StonesPay[i],
                nMaxLuckScore = StonesPay[i] * 2,
            };
        for (var i = 1; i < config.DiceConfig.wGoodsID.Length; i++) config.DiceConfig.wGoodsID[i] = (short)OnSquare(i).Goods;
        for (var i = 0; i < 5; i++)
        {
            // Relies on the five torpedoes having consecutive goods numbers, beginning with
            // bronze.
            var torpedo = Item.OfGoods(Goods.BronzeTorpedo.ID + i)!;
            (config.nChangeJade[i, 0], config.nChangeJade[i, 1], config.nChangeJade[i, 2]) = (torpedo.Goods, (int)torpedo.Gold, 1);
        }
    }

    /// <summary>
    /// Middle value for kinds 0 to 2. OpenBoxes pays from half of it up to twice as much, and Drop
    /// uses it to set how rare a box is.
    /// </summary>
    private int BoxGold(int kind) => Unit * new[] { 4, 14, 34 }[kind];

    /// <summary>
    /// The last digit of the square decides the prize, with a few exceptions by position. Square 0
    /// pays 20 units of gold, but 10, 20 and 30 pay 40; square 35 has a silver torpedo, while 5, 15
    /// and 25 have bronze. Square 36 falls to the last case and pays 2 units, as 36 % 4 is 0.
    /// </summary>
    private (int Goods, int Count) OnSquare(int square) => (square % 10) switch
    {
        0 => (Goods.Gold.ID, Unit * (square == 0 ? 20 : 40)),
        3 => (Goods.Diamond.ID, 5),
        5 => (square > 30 ? Goods.SilverTorpedo.ID : Goods.BronzeTorpedo.ID, 1),
        7 => (DiceGoods, 1),
        2 => (Goods.Freeze.ID, 1),
        8 => (Goods.CallFish.ID, 1),
        _ => (Goods.Gold.ID, Unit * (2 + (square % 4))),
    };

    /// <summary>Adds what a catch drops: goods, and items for the collecting game.</summary>
    private void Drop(CMD_S_CatchFish record, Species species, long stake)
    {
        var won = stake * species.Worth;
        var player = Table[record.chair_id]?.Player;
        // The record is filled even when the chair has no Player, so the table still sees the
        // drop, but nobody earns it.
        if (!IsDeep && GoodsOf(species, won) is > 0 and var goods)
        {
            (record.nGoodID, record.nPropertyCount) = (goods, 1);
            player?.Earn(goods, 1);
        }
        if (species.Kind == Species.CandyFish)
        {
            record.cbSugerCount = 1;
            player?.Earn(Goods.CandyBomb.ID, 1);
        }
        // What follows changes a player's own holdings, so a chair without a Player ends here.
        if (player == null) return;
        if (Drops(won, ActivityCentre.NutWorth)) (record.cbNutID, record.cbNutCount) = (player.FindNut(), 1);
        var mine = player.Collection;
        switch (_collectingGame)
        {
            // A species' suit counts from 1, with 0 for no flower, so the index into Suits is one
            // lower.
            case Collection.Flowers when species.Flower is > 0 and var suit && Luck.NextDouble() < PartOfDearest(stake):
                record.wFlowerIndex = (ushort)suit;
                record.wFlowerCount = 1;
                mine.Suits[suit - 1] = Math.Min(Collection.MostSuits[suit - 1], mine.Suits[suit - 1] + 1);
                break;
            case Collection.Boxes:
                // A worth of 9 gives kind 0, 10 to 50 gives kind 1, and 51 or more gives kind 2.
                var kind = species.Worth switch { < 10 => 0, <= 50 => 1, _ => 2 };
                // The rune bonus is in ten-thousandths: 500 makes the factor 1.05.
                var part = CollectiblePart * (1 + (GloryRune.BonusOf(player, RunePower.Boxes) / 10_000.0));
                // A box kind that is at its limit doesn't drop. The record numbers kinds from 1.
                if (Drops(won, 1.25 * BoxGold(kind), part) && mine.BoxesAndKeys[kind] < Collection.MostBoxesAndKeys[kind])
                    (record.wBoxType, record.wBoxCount) = ((byte)(kind + 1), 1);
                if (Drops(won, 3.0 * Unit, part) && mine.BoxesAndKeys[3] < Collection.MostBoxesAndKeys[3]) record.wKeyCount = 1;
                // Both counts come from the record, so they must be 0 on entry; otherwise a catch
                // without a drop would still add to the collection.
                mine.BoxesAndKeys[kind] += record.wBoxCount;
                mine.BoxesAndKeys[3] += record.wKeyCount;
                break;
            // A stone needs an empty place, marked by 0. With all places taken, none drops until
            // the player discards or exchanges.
            case Collection.Gems when Drops(won, 12.0 * Unit, CollectiblePart) && Array.IndexOf(mine.Stones, (byte)0) is >= 0 and var free:
                // The high four bits hold 0 to 3 and the low four 1 to 10, so 2 and 3 make 0x23.
                // The low part is at least 1, so a stone can't be mistaken for an empty place.
                mine.Stones[free] = record.cbLuckGemston = (byte)((Luck.Next(4) << 4) | Luck.Next(1, 11));
                // Read after the new stone is in place, so that it counts.
                record.cbCurrentType = mine.Combination;
                break;
            case Collection.Dice when Drops(won, 5.5 * Unit, CollectiblePart):
                mine.DiceHeld++;
                record.cbDice = 1;
                break;
        }
    }

    // ---- exchanges

    private void ChangeFlowers(Seat seat, CMD_C_ChangeFlower wish)
    {
        var mine = seat.Player.Collection;
        var result = new CMD_S_FlowerChange { wChairID = seat.Chair };
        var (diamonds, points) = (0, 0);
        // The most valuable combinations first, or only the requested one.
        var offers = wish.bOnekey != 0 ? Bouquets.Index().OrderByDescending(b => b.Item.Times) : Bouquets.Index().Where(b => b.Index == wish.cbChangeIndex - 1);
        // The requested index counts from 1. One that matches no combination leaves nothing to
        // loop over, and the player gets the refusal.
        foreach (var (place, (suits, times)) in offers)
        {
            var (type, least, most) = SecondAward(place);
            // Each suit must cover its own need. Exchanging all of 3, 7, 6, 5, 8 takes the 260
            // once, leaving 0, 4, 3, 2, 5, then one 34 and one 22, for 316 units and four cards
            // left over.
            while (suits.Zip(mine.Suits).All(s => s.First <= s.Second))
            {
                for (var i = 0; i < suits.Length; i++) (mine.Suits[i], result.nUseCount[i]) = (mine.Suits[i] - suits[i], result.nUseCount[i] + suits[i]);
                result.i64Gold += (long)times * Unit;
                // The added 1 makes the upper bound reachable. Combination 3 gives 4 to 9 diamonds
                // and combination 4 gives 40 to 120 points; a type of 0 skips both lines.
                if (type > 0) diamonds += Luck.Next(least, most + 1);
                if (type < 0) points += Luck.Next(least, most + 1);
                result.bChange = true;
                if (wish.bOnekey == 0) break;
            }
        }
        if (result.bChange)
        {
            if (diamonds > 0) (result.wGoodsID[0], result.nRewardCount[0]) = (Goods.Diamond.ID, diamonds);
            if (points > 0) (result.wGoodsID[1], result.nRewardCount[1]) = (-1, points);
            seat.Player.Diamonds += diamonds;
            // Taken before the bag raises the gold, so the score isn't increased twice.
            var score = WithBag(seat, (result.i64Gold / Unit) + points);
            if (seat.Player.BagOf(Collection.Flowers).Bag > 0) result.i64Gold += result.i64Gold * FlowersWithBag / 100;
            Reward(seat, Deed.Flowers, result.i64Gold, score);
        }
        else result.szErrorMsg = "您的花色不足！";
        Answer(seat, result, result.bChange);
    }

    private void OpenBoxes(Seat seat, CMD_C_OpenBox wish)
    {
        var held = seat.Player.Collection.BoxesAndKeys;
        var result = new CMD_S_OpenBox { wChairID = seat.Chair };
        // Dear boxes come first, so they get the keys when all are opened at once. With 6, 4 and 2
        // boxes and 20 keys, two of kind 2 take 12, two of kind 1 take 6, and two of kind 0 use
        // the rest.
        for (var kind = KeysFor.Length - 1; kind >= 0; kind--)
        {
            if (wish.bOnekey == 0 && wish.cbChangeIndex != kind + 1) continue;
            while (held[kind] > 0 && held[3] >= KeysFor[kind])
            {
                held[kind]--;
                held[3] -= KeysFor[kind];
                result.wBoxUse[kind]++;
                result.i64Gold += Luck.Next(BoxGold(kind) / 2, BoxGold(kind) * 2);
                result.nBoxScore += Luck.Next(10, 50) * KeysFor[kind];
                result.bChange = true;
                if (wish.bOnekey == 0) break;
            }
        }
        // Sent after a refusal too, so clients see the actual holdings either way.
        for (var i = 0; i < held.Length; i++) result.wBoxAndKey[i] = (ushort)held[i];
        // Applied before Reward, so the diary and the reply hold the same score.
        result.nBoxScore = (int)WithBag(seat, result.nBoxScore);
        if (result.bChange) Reward(seat, Deed.Boxes, result.i64Gold, result.nBoxScore);
        else result.szErrorMsg = "没有可以打开的宝箱！";
        Answer(seat, result, result.bChange);
    }

    private void DropStone(Seat seat, CMD_C_Discard request)
    {
        var mine = seat.Player.Collection;
        // Finds the first matching stone, or -1 if there is none, which is answered as a refusal.
        var place = Array.IndexOf(mine.Stones, request.cbDiscardValue);
        if (place >= 0) mine.Stones[place] = 0;
        AnswerStones(seat, place >= 0 ? (byte)1 : (byte)0, 0, 0);
    }

    private void ChangeStones(Seat seat)
    {
        var mine = seat.Player.Collection;
        var combination = mine.Combination;
        if (combination == 0)
        {
            AnswerStones(seat, 0, 0, 0);
            return;
        }
        var times = StonesPay[combination - 1];
        // Combination 3 pays 20 units of gold and 20 to 40 points, both ends included, before the
        // bag's bonus.
        var score = (int)WithBag(seat, Luck.Next(times, (2 * times) + 1));
        // Clears the places before AnswerStones reads them, so clients see the stones gone. The
        // combination had to be read earlier.
        mine.Stones = new byte[5];
        Reward(seat, Deed.Gems, (long)times * Unit, score);
        AnswerStones(seat, 2, (long)times * Unit, score);
    }

    /// <summary>
    /// The code is 0 for a refusal, 1 for a dropped stone and 2 for an exchange. Only 2 goes to the
    /// whole table, as a dropped stone pays nothing.
    /// </summary>
    private void AnswerStones(Seat seat, byte done, long gold, int score) => Answer(seat, new CMD_S_GemstonResult
    {
        cbOperateID = done,
        wChairID = seat.Chair,
        i64Gold = gold,
        nGemstonScore = score,
        cbChangeType = seat.Player.Collection.Combination,
        cbGemstonInfo = seat.Player.Collection.Stones,
        szErrorMsg = done == 0 ? "宝石不足五颗，无法兑换！" : "",
    }, done == 2);

    private void ThrowDice(Seat seat)
    {
        var mine = seat.Player.Collection;
        // Starts out as a refusal, which is overwritten once there is a die to throw.
        var result = new CMD_S_DiceResult { wChairID = seat.Chair, szErrorMsg = "骰子数量不足！" };
        if (mine.DiceHeld > 0)
        {
            result.cbOperateID = 1;
            result.szErrorMsg = "";
            result.cbStepNumber = (byte)Luck.Next(1, 7);
            mine.DiceHeld--;
            // The board is a ring of 40 squares: a 6 from square 36 leads to square 2.
            mine.Square = (mine.Square + result.cbStepNumber) % 40;
            var (goods, count) = OnSquare(mine.Square);
            if (goods == DiceGoods) mine.DiceHeld += count;
            else seat.Player.Earn(goods, count);
            (result.wGoodsID, result.i64GoodsCount) = ((short)goods, count);
            result.nDiceScore = (int)WithBag(seat, 10 * result.cbStepNumber);
            // Notes the score directly instead of through Reward, because the prize has already
            // been given above.
            seat.Player.Diary.Note(Deed.Dice, result.nDiceScore);
        }
        // The reply has one byte for the dice, so it shows at most 255, while the collection keeps
        // the full number.
        result.wDiceInfo = [(byte)Math.Min(255, mine.DiceHeld), (byte)mine.Square];
        Answer(seat, result, result.cbOperateID == 1);
    }

    private void ChangeJade(Seat seat, CMD_C_ChangeJade wish)
    {
        var player = seat.Player;
        var result = new CMD_S_ChangeJade
        {
            wChairID = seat.Chair, cbChangeType = wish.cbChangeType, wGoodsID = wish.wUsePropID, nUseCount = wish.nChangeCount,
        };
        // A negative count would reverse both transfers, so only positive ones pass.
        if (Item.OfGoods(wish.wUsePropID) is { } item && Torpedo.Is(item.ID) && wish.nChangeCount > 0)
        {
            // The price is for buying, type 2. Selling, type 1, pays by Torpedo.MeanOf instead.
            var (held, price) = (player.Bag.GetValueOrDefault(item.ID), item.Gold * wish.nChangeCount);
            // The exchange of points sells torpedoes for less than their list price, so they can't be sold here for more than they win.
            if (wish.cbChangeType == 1 && held >= wish.nChangeCount)
                (player.Bag[item.ID], player.Gold) = (held - wish.nChangeCount, player.Gold + (Torpedo.MeanOf(item.ID) * wish.nChangeCount));
            else if (wish.cbChangeType == 2 && player.Gold >= price) (player.Bag[item.ID], player.Gold) = (held + wish.nChangeCount, player.Gold - price);
            else (result.wReusltID, result.szErrorMsg) = (1, "数量不足，无法兑换！");
        }
        else (result.wReusltID, result.szErrorMsg) = (1, "该道具不能兑换！");
        // Carries the player's gold after the exchange, or the unchanged amount after a refusal.
        result.i64Jade = player.Gold;
        seat.Send(result);
    }

    /// <summary>Adds the bonus of the player's lucky bag to the points.</summary>
    private long WithBag(Seat seat, long score) => score + (score * ActivityCentre.PercentOf(seat.Player.BagOf(_collectingGame).Bag) / 100);

    /// <summary>
    /// Callers pass amounts with the bag's bonus already added; nothing is added here.
    /// </summary>
    private static void Reward(Seat seat, Deed game, long gold, long score)
    {
        seat.Player.Gold += gold;
        seat.Player.Diary.Note(game, score);
    }

    /// <summary>Shows winnings to the whole table, and a refusal only to the player.</summary>
    private void Answer(Seat seat, Record result, bool success)
    {
        if (success) Table.Send(result);
        else seat.Send(result);
    }
}
