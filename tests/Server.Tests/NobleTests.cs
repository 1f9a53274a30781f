/*
 * Checks the gifts for nobles, the packs they can buy, and the points, boxes, wings, runes and
 * rankings of the hall of glory. Every test begins with a newly registered player of noble level 4
 * and uses the console to change level, points or date. Nobles and Glory fetch what the client
 * would show, and Claim asks for a gift; the results are compared with these pages or with the
 * Player on the server.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

/// <summary>Gifts for nobles and for members of the hall of glory, and who is refused them.</summary>
public sealed class NobleTests : ServerTest
{
    private readonly TestClient _client;
    private readonly uint _me;

    public NobleTests()
    {
        _client = Connect();
        _me = Register(_client, "xiaohai").dwUserID;
        Server.Execute("vip xiaohai 4");
    }

    public override void Dispose()
    {
        _client.Dispose();
        base.Dispose();
    }

    [Fact]
    public void TheMonthlyDrawPaysAnUnlockedPrizeTimesItsMultiple()
    {
        // Fetched before the draw, because the prize is checked against these tables.
        var draw = Nobles().VipMonthLuckGift;
        var won = Claim(1);
        // The answer counts prizes and multiples from 1, the tables from 0.
        var (gift, multiple) = (won.wRecordIndex[0] - 1, won.wRecordIndex[1] - 1);
        Assert.True(won.bSuccessed);
        // Level 4 may draw only what is open to level 4 or lower, in both tables.
        Assert.True(draw.wGoodsVipRight[gift] <= 4 && draw.wMulVipRight[multiple] <= 4);
        Assert.Equal(draw.GoodsInfo[gift].lPropertyCount * draw.wAwardMul[multiple], won.GoodsInfo[0].lPropertyCount);
        Assert.False(Claim(1).bSuccessed);
        Assert.Equal(1, Nobles().cbVipLuckGiftStatus);
    }

    /// <summary>Noble 9 is promised 500,000 gold a day. Hiding gold brings no more, and torpedoes are none.</summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0, 500_000)]
    [InlineData(100_000, 200_000, 0, 0, 0, 200_000)]
    [InlineData(0, 9_000_000, 0, 0, 0, 0)]
    [InlineData(0, 0, 9, 0, 0, 500_000)]
    [InlineData(0, 0, 0, 9, 0, 500_000)]
    [InlineData(0, 0, 0, 0, 400_000, 100_000)]
    public void ThePoorestOfHighNoblesGetGoldEachDay(long gold, long bank, int nuclear, int inGuild, long inLetter, long gift)
    {
        // The gift fills up what the player has: 500,000 - 100,000 - 200,000 = 200,000. With
        // 9,000,000 in the bank it is 0, not negative.
        Server.Execute("vip xiaohai 9");
        var player = Server.Accounts.Find(_me)!;
        // Removes what a new player starts with, so that the bag holds only the torpedoes of the
        // case.
        player.Bag.Clear();
        (player.Gold, player.Bank, player.Bag[Goods.NuclearTorpedo.Item]) = (gold, bank, nuclear);
        player.Guild = new Guild { ID = player.UserID, Deposits = [new Deposit { Item = Goods.NuclearTorpedo.Item, Count = inGuild }] };
        // Replaces the letters as well, since gold waiting in them counts as owned: 400,000 there
        // leave a gift of 100,000.
        player.Letters = [new Letter { Gifts = [new(Goods.Gold.ID, inLetter)] }];
        // The gift comes with the first logon of a new day, so a day has to pass first.
        Server.Execute("days 1");
        _client.Ask<CMD_Login.CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", Password), 100);
        Assert.Equal(gold + gift, player.Gold);
    }

    [Fact]
    public void ALevelsGiftIsGivenOnceAndOnlyToWhoHasReachedIt()
    {
        // The calls run from left to right: level 3 is given, then refused as already taken; level
        // 5 is above the player's 4, and 999 doesn't exist.
        Assert.Equal((true, false, false, false), (Take(3), Take(3), Take(5), Take(999)));
        // The third place stands for level 3, the only gift taken.
        Assert.Equal([0, 0, 1, 0, 0], Nobles().VipLevelGift.Take(5).Select(gift => (int)gift.cbGiveStatus));
        Server.Execute("vip xiaohai 5");
        Assert.True(Take(5));

        bool Take(ushort level) => Claim(5, option: level).bSuccessed;
    }

    /// <summary>There is a pack for every level, which is cheaper or contains torpedoes in some months.</summary>
    [Fact]
    public void ThePacksOfNoblesChangeWithTheMonth()
    {
        Server.Execute("vip xiaohai 15");
        var player = Server.Accounts.Find(_me)!;
        // Collects each pack with its price. Over five months, 15 packs make 75 offers but only 30
        // different pairs, two prices for each pack on average.
        var prices = new HashSet<(int, int)>();
        for (var month = 0; month < 5; month++)
        {
            var packs = Nobles().WalfareGift;
            Assert.Equal(Enumerable.Range(1, 15), packs.Select(pack => (int)pack.wMemberOrder));
            foreach (var pack in packs)
            {
                prices.Add((pack.wGiftID, pack.nPayPrice));
                Assert.True(pack.nPayPrice < pack.nSysPrice, "A pack costs more than the price that is crossed out.");
                // An order names the kind of sale, the pack and the price as text, and an empty
                // refusal means that it was accepted.
                var (order, refusal) = Server.Till.Order(player, $"{(int)Sale.Pack}", $"{pack.wGiftID}", $"{pack.nPayPrice}");
                Assert.Equal("", refusal);
                // Only the first wItemCount entries are filled. What is handed over on payment
                // must be just what was shown.
                Assert.Equal(pack.GoodsInfo.Take(pack.wItemCount).Select(goods => goods.lPropertyCount), Server.Till.Pay(order).Paid!.Goods.Select(goods => goods.lPropertyCount));
            }
            Assert.Equal(3, packs.Count(pack => (int)pack.GoodsInfo[1].dwPropertyID is >= Goods.BronzeTorpedo.ID and <= Goods.NuclearTorpedo.ID));
            // No month is longer than 31 days, so this always leads out of the current one.
            Server.Execute("days 31");
        }
        Assert.Equal(30, prices.Count);
        Assert.NotEqual("", Server.Till.Order(player, $"{(int)Sale.Pack}", "71", "5").Refusal);
    }

    [Fact]
    public void GloryBoxesCostPointsThatTasksBring()
    {
        // The task isn't done yet, so its reward is refused; after the check-in it is given once.
        Assert.False(Claim(2, 101).bSuccessed);
        _client.Ask<CMD_GP_CheckInResult>(201, 222, new CMD_GP_CheckInDone { dwUserID = _me, szLogonPass = Password }, 223);
        Assert.Equal((true, false), (Claim(2, 101).bSuccessed, Claim(2, 101).bSuccessed));
        Assert.Equal(520, Glory(1).GloryTopCount!.i64GloryScore);

        var box = Claim(3, 2);
        var shop = Glory(3).GloryShopCount!;
        Assert.Equal((true, 2u), (box.bSuccessed, box.wRecordIndex[0]));
        // The limits of box 2 are in the second place. The pieces are added up only as far as the
        // answer says they are filled.
        Assert.InRange(box.EquipInfo.Take(box.cbEquipInfoCount).Sum(piece => piece.wFragmentCount), shop.wMinCount[1], shop.wMaxCount[1]);
        // The box has cost 300 of the 520 points.
        Assert.Equal(220, Glory(1).GloryTopCount!.i64GloryScore);
        // Box 3 costs more than the 220 points left, and there is no box 0.
        Assert.Equal((false, false), (Claim(3, 3).bSuccessed, Claim(3, 0).bSuccessed));
    }

    [Fact]
    public void AGloryBoxHoldsOnlyWhatItsOwnerCanUse()
    {
        var player = Server.Accounts.Find(_me)!;
        (player.Cannons, player.Wings, player.Glory.Score) = (-1, -1, 1_600);
        // All cannons and wings are owned, as -1 sets every bit, and all runes are complete. Rune
        // 3 is then set back and is the only thing left for a box to contain.
        Array.Fill(player.Glory.RuneLevels, GloryRune.Levels);
        player.Glory.RuneLevels[3] = 1;
        var box = Claim(3, 3);
        // A rune is named by its bit, so rune 3 has the value 1 << 3 = 8.
        Assert.Equal([1L << 3], box.EquipInfo.Take(box.cbEquipInfoCount).Select(piece => piece.i64EquipValue));
        player.Glory.RuneLevels[3] = GloryRune.Levels;
        // With nothing left to win the box is refused and costs nothing: 800 of the 1,600 points
        // remain from the first one.
        Assert.Equal((false, 800L), (Claim(3, 3).bSuccessed, player.Glory.Score));
    }

    /// <summary>Whoever takes the fragments sees them in the hall of glory, and the last ones bring the whole wing.</summary>
    [Fact]
    public void FragmentsFromLettersBecomeAWing()
    {
        var player = Server.Accounts.Find(_me)!;
        var gift = Assert.Single(Letter.Welcome(), letter => letter.Equipment != null).Equipment!;
        var all = new CMD_GP_ReciveEmailAdjunctAll { dwUserID = _me, szPassword = Password };
        // The fragments are taken before the page is read, as the parts of a tuple are evaluated
        // in order.
        Assert.Equal((1, gift.Count), (Take().cbFragment, Wing().Held));

        // One fragment fewer than still needed, so the wing must remain unfinished. The letters
        // are replaced each time, because Take expects exactly one piece.
        player.Letters = [new() { ID = 1, Equipment = gift with { Count = Wing().Needed - gift.Count - 1 } }];
        Assert.Equal((1, false), (Take().cbFragment, Wing().IsOwned));
        player.Letters = [new() { ID = 1, Equipment = gift with { Count = 1 } }];
        // The last fragment completes the wing, and the answer then shows a whole piece instead of
        // fragments.
        Assert.Equal((0, true), (Take().cbFragment, Wing().IsOwned));
        player.Letters = [new() { ID = 1, Equipment = gift }];
        Assert.Equal(1, Take().cbFragment);

        tagEquipInfo Take() => _client.Ask<CMD_GP_ReciveEmailAdjunctAllResult>(201, 387, all, 388).EquipInfo.Single();

        (int Held, int Needed, bool IsOwned) Wing()
        {
            var page = Glory(4).GloryWingCount!;
            // The page keeps its values in parallel arrays, so the place of the wing serves for
            // all of them.
            var place = Array.FindIndex(page.WingInfo, wing => wing.i64WingData == gift.Value);
            return (page.wFragmentCount[place], page.wFullCount[place], page.bExists[place]);
        }
    }

    [Fact]
    public void TwoRunesAreWornAtATimeAndNoneThatHasNoLevel()
    {
        var glory = new Glory();
        glory.AddRuneFragments(0, 17);
        // Two levels use up 15 of the 17 fragments, and 2 are kept towards the next.
        Assert.Equal((2, 2), (glory.RuneLevels[0], glory.RuneFragments[0]));

        Assert.False(Claim(4, 1, 1).bSuccessed);
        // Boxes hold random pieces, so they are bought until three runes have a level. The console
        // pays the 800 points for each.
        while (Glory(6).GloryRunesCount!.wRunesLvl.Count(level => level > 0) < 3)
        {
            Server.Execute("glory xiaohai 800");
            Assert.True(Claim(3, 3).bSuccessed);
        }
        var runes = Glory(6).GloryRunesCount!;
        var bits = runes.RunesInfo.Where((_, i) => runes.wRunesLvl[i] > 0).Select(rune => rune.i64RunesData).Take(3).ToArray();
        // Evaluated in order: two runes go on, the third is refused, the first comes off, and now
        // the third fits.
        Assert.Equal([true, true, false, true, true], [Wear(0, 1), Wear(1, 1), Wear(2, 1), Wear(0, 0), Wear(2, 1)]);

        bool Wear(int rune, ushort on) => Claim(4, bits[rune], on).bSuccessed;
    }

    [Fact]
    public void PlacesInTheHallOfGloryAreRewardedWhenTheirWeekOrSeasonIsOver()
    {
        var player = Server.Accounts.Find(_me)!;
        player.Letters.Clear();
        player.Diary.Note(Deed.Glory, 1_000_000);
        Assert.Equal([new(Goods.Gold.ID, 900_000)], Pass(days: 7).SelectMany(letter => letter.Gifts));
        // With the 7 days before, this makes 30 and ends the season. No glory was noted after the
        // first week, so no other week's reward is among the letters.
        var season = Pass(days: 23);
        Assert.Equal([new(Goods.Diamond.ID, 3_000)], season.SelectMany(letter => letter.Gifts));
        var runes = season.Single(letter => letter.Equipment != null);
        Assert.Equal(new GiftEquipment(GloryRune.Type, 1L << GloryRune.Star, Fragments: true, 10), runes.Equipment);
        _client.Ask<CMD_GP_ReciveEmailAdjunctResult>(201, 337,
            new CMD_GP_ReciveEmailAdjunct { dwUserID = _me, szPassword = Password, dwEmailID = (uint)runes.ID }, 338);
        // The ten fragments from the letter are enough to lift the rune from nothing to level 1.
        Assert.Equal(1, player.Glory.RuneLevels[GloryRune.Star]);

        Letter[] Pass(int days)
        {
            Server.Execute($"days {days}");
            Letter[] letters = [.. player.Letters.Where(letter => letter.Title.StartsWith("荣誉排行"))];
            // Clears the week's letters so that they aren't counted again with the season's. Those
            // of the season must stay, as the runes are still to be taken from theirs.
            if (days == 7) player.Letters.Clear();
            return letters;
        }
    }

    private tagVipFuntion Nobles() => _client.Ask<CMD_GP_LoadFuntionInfo>(201, 900, new CMD_GP_LoadFuntion { wFuntionID = 1, dwUserID = _me }, 901).VipFuntion!;

    /// <summary>
    /// The tab decides which part of the answer is filled: 1 the points, 3 the shop, 4 the wings, 6
    /// the runes. Callers may read only the part they asked for.
    /// </summary>
    private CMD_GP_LoadGloryVipResult Glory(byte tab) =>
        _client.Ask<CMD_GP_LoadGloryVipResult>(201, 905, new CMD_GP_LoadGloryVip { dwUserID = _me, cbTabIndex = tab }, 906);

    /// <summary>
    /// The meaning of info and option depends on the function: 2 takes a task and 3 a box in info,
    /// 4 the bit of a rune in info and on or off in option, and 5 a level in option.
    /// </summary>
    private CMD_GP_RewardFuntionResult Claim(ushort function, long info = 0, ushort option = 0) =>
        _client.Ask<CMD_GP_RewardFuntionResult>(201, 903,
            new CMD_GP_RewardFuntion { wFuntionID = function, dwUserID = _me, dwFinishInfo = info, wOperateIndex = option }, 904);
}
