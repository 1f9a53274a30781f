/*
 * Pays nobles their daily gold and runs the hall of glory, where tasks earn points and points buy
 * boxes of fragments. GloryTab builds the tabs for display, while Claim picks the method that pays
 * out or changes something by the function number. TakeGloryTask and OpenGloryBox ask NoMember
 * first, which refuses when no days of glory membership are left. They share player.Glory, which
 * holds the score, the fragments and the runes worn. AddFragments turns enough fragments into an
 * owned cannon or wing, and letters with gifts use it too.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

// Gifts for nobles, and the hall of glory.
public sealed partial class HallService
{
    private const ushort NobleFunction = 1;
    /// <summary>
    /// What a season task brings on top of its points: this gold, and SeasonPieces fragments of the
    /// star rune.
    /// </summary>
    private const int SeasonGold = 50_000;
    private const int SeasonPieces = 5;

    /// <summary>
    /// The ids are the tab numbers that GloryTab switches on; tab 0 sends this list.
    /// </summary>
    private static readonly (byte ID, string Name)[] GloryTabs = [(1, "荣誉排行"), (2, "荣誉任务"), (3, "荣耀商店"), (4, "荣耀翅膀"), (5, "荣耀炮台"), (6, "荣耀符石")];

    /// <summary>Boxes with their price in glory points, and how many fragments they contain.</summary>
    private static readonly (string Name, int Price, int Least, int Most)[] GloryBoxes = [("青铜宝箱", 100, 2, 5), ("白银宝箱", 300, 8, 16), ("黄金宝箱", 800, 25, 45)];

    /// <summary>Equipment that players can only get as fragments, and how many of them it takes.</summary>
    private static readonly (byte Type, long Bit, int Pieces)[] GloryEquipment =
        [(Equipment.Wing, 32, 60), (Equipment.Wing, 16, 40), (Equipment.Cannon, 512, 60), (Equipment.Cannon, 1024, 40)];

    /// <summary>
    /// The key of a cannon or wing in player.Glory.Fragments. The type is part of it because bits
    /// are numbered within a type. Each reader and writer must use this form, or fragments already
    /// held won't be found.
    /// </summary>
    private static string PieceOf(byte type, long bit) => $"{type}/{bit}";

    private void RegisterNobles(Handlers handlers)
    {
        handlers.On<CMD_GP_QueryVipWelfare>(VipWelfare);
        handlers.On<CMD_GP_GetVipWelfare>(TakeVipWelfare);
        handlers.On<CMD_GP_LoadFuntion>(LoadFunction);
        handlers.On<CMD_GP_RewardFuntion>(Claim);
        handlers.On<CMD_GP_LoadGloryVip>(GloryTab);
        server.Till.Sell(NobleGifts.Offers);
    }

    private Record LoadFunction(Player player, CMD_GP_LoadFuntion request)
    {
        if (request.wFuntionID == NobleFunction)
            return new CMD_GP_LoadFuntionInfo { wFuntionID = NobleFunction, cbOperateID = request.cbOperateID, VipFuntion = NobleGifts.Of(player) };
        return new CMD_GP_LoadFuntionFailure { szDescribeString = "该功能未开放！" };
    }

    private Record Claim(Player player, CMD_GP_RewardFuntion request)
    {
        // The meaning of dwFinishInfo depends on the function: the id of a task, the number of a
        // box or the bit of a rune. For runes an operate index of 1 puts one on and any other
        // takes it off.
        var result = request.wFuntionID switch
        {
            NobleFunction => NobleGifts.Draw(player),
            2 => TakeGloryTask(player, request.dwFinishInfo),
            3 => OpenGloryBox(player, request.dwFinishInfo),
            4 => WearRune(player, request.dwFinishInfo, on: request.wOperateIndex == 1),
            5 => NobleGifts.TakeLevelGift(player, request.wOperateIndex),
            _ => NobleGifts.Refused("该功能未开放！"),
        };
        // Set once here for refusals as well, so the methods above needn't know their own number.
        result.wFuntionID = request.wFuntionID;
        return result;
    }

    // ---- the daily gift for nobles

    private void VipWelfare(Connection from, Player player, CMD_GP_QueryVipWelfare request)
    {
        // One request gets two replies, the gift and then whether it was taken today, so the
        // handler sends them itself.
        from.Send(new CMD_GP_VipWelfareConfigResult { VipWelfare = [WelfareOf(player)] });
        from.Send(new CMD_GP_VipWelfareUserInfo { dwUserID = player.UserID, cbAlreadyCount = player.Diary.Has(Span.Day, NobleGifts.Welfare) ? (byte)1 : (byte)0 });
    }

    private Record TakeVipWelfare(Player player, CMD_GP_GetVipWelfare _)
    {
        if (VipLevel.Of(player) == 0) return Failure("成为贵族后才能领取！");
        // Comes after the check of the level, so that a player who isn't a noble yet doesn't use
        // up the day's gift.
        if (!player.Diary.Take(Span.Day, NobleGifts.Welfare)) return Failure("今日奖励已领取，请明天再来！");
        // Gold rises by 10,000 for each level, so level 3 brings 30,000.
        player.Gold += WelfareOf(player).lItemQuota;
        return new CMD_GP_VipWelfareResult { dwUserID = player.UserID, VipWelfareItem = WelfareOf(player) };
    }

    /// <summary>The daily gift for the player's level. It is gold, which has the type 0.</summary>
    private static tagVipWelfare WelfareOf(Player player) => new() { lItemQuota = 10_000 * VipLevel.Of(player) };

    // ---- the hall of glory

    private Record? GloryTab(Player player, CMD_GP_LoadGloryVip request)
    {
        var result = new CMD_GP_LoadGloryVipResult { bSuccessed = true, cbTabIndex = request.cbTabIndex };
        switch (request.cbTabIndex)
        {
            case 0:
                result.GloryTabConfig = [.. GloryTabs.Select(tab => new tagGloryTabConfig { cbTabID = tab.ID, szGloryName = tab.Name, cbSortID = tab.ID })];
                break;
            case 1: result.GloryTopCount = GloryTop(player); break;
            case 2:
                result.GloryTaskCount = new() { TaskParameter = [.. Errand.OfGlory.Select(errand => TaskOf(errand, player, errand.Span == Span.Day ? 1 : 5))] };
                break;
            case 3:
                // The arrays are parallel and a box's id is its position plus 1, which
                // OpenGloryBox reverses. BoxId is written out by hand, so a new box in GloryBoxes
                // needs a new id here.
                result.GloryShopCount = new()
                {
                    BoxId = [1, 2, 3],
                    szBoxName = [.. GloryBoxes.Select(box => box.Name)],
                    wMinCount = [.. GloryBoxes.Select(box => (ushort)box.Least)],
                    wMaxCount = [.. GloryBoxes.Select(box => (ushort)box.Most)],
                    i64GloryScore = [.. GloryBoxes.Select(box => (long)box.Price)],
                };
                break;
            case 4:
                // All four arrays below follow the order of this one. Each wing in GloryEquipment
                // must also be in WingShop, because the lookup assumes a match and would otherwise
                // put null into the reply.
                var wings = GloryEquipment.Where(one => one.Type == Equipment.Wing).ToArray();
                result.GloryWingCount = new()
                {
                    WingInfo = [.. wings.Select(one => Array.Find(Equipment.WingShop(player), wing => wing.i64WingData == one.Bit)!)],
                    bExists = [.. wings.Select(one => player.Owns(one.Type, one.Bit))],
                    wFragmentCount = [.. wings.Select(one => (ushort)player.Glory.Fragments.GetValueOrDefault(PieceOf(one.Type, one.Bit)))],
                    wFullCount = [.. wings.Select(one => (ushort)one.Pieces)],
                };
                break;
            case 5:
                // Works as for wings, and each of these cannons must be in CannonShop.
                var cannons = GloryEquipment.Where(one => one.Type == Equipment.Cannon).ToArray();
                result.GloryCannonCount = new()
                {
                    CannonInfo = [.. cannons.Select(one => Array.Find(Equipment.CannonShop(player), cannon => cannon.i64CannonData == one.Bit)!)],
                    bExists = [.. cannons.Select(one => player.Owns(one.Type, one.Bit))],
                    wFragmentCount = [.. cannons.Select(one => (ushort)player.Glory.Fragments.GetValueOrDefault(PieceOf(one.Type, one.Bit)))],
                    wFullCount = [.. cannons.Select(one => (ushort)one.Pieces)],
                };
                break;
            case 6: result.GloryRunesCount = GloryRune.Of(player.Glory); break;
            // An unknown tab discards the prepared result and returns null.
            default: return null;
        }
        return result;
    }

    /// <summary>The rankings of this week and season, and of the last ones.</summary>
    private tagGloryTop GloryTop(Player player)
    {
        // The season is a month. Its last day is the start plus a month less a day, so a start on
        // 1 April gives 30 April.
        var season = Diary.Start(Span.Month, server.Today);
        var top = new tagGloryTop
        {
            i64GloryScore = player.Glory.Score,
            nGloryVipDay = player.Glory.DaysLeft(server.Now),
            szQuarterDate = [$"{season:yyyy.MM.dd}", $"{season.AddMonths(1).AddDays(-1):yyyy.MM.dd}"],
        };
        // The first index of the tables is the period, 0 for the week and 1 for the month. The
        // second, which, is 0 for the current ranking and 1 for the one before.
        foreach (var (period, span) in new[] { Span.Week, Span.Month }.Index())
        {
            for (var which = 0; which < 2; which++)
            {
                var ranking = server.Rankings.Of(Deed.Glory, span, before: which == 1);
                // The place is sent as a byte, so a place above 255 becomes 0.
                top.cbMyTopNum[period, which] = (byte)(Rankings.PlaceOf(ranking, player) is var place and <= byte.MaxValue ? place : 0);
                top.i64MyGloryScore[period, which] = ranking.Find(one => one.UserID == player.UserID)?.Score ?? 0;
                // Zip stops at the shorter side, so a short ranking leaves the remaining rows
                // unset. Names lie in a flat array: last month's is at 1 * 2 + 1 = 3.
                foreach (var (user, one) in top.GloryTopUser.Zip(ranking))
                {
                    user.wMemberOrder[period, which] = (ushort)one.VIP;
                    user.szNickName[(period * 2) + which] = one.Name;
                    user.i64GloryScore[period, which] = one.Score;
                }
            }
            foreach (var (place, award) in top.GloryTopAward.Index())
            {
                // Places count from 1 and the index from 0.
                var (goods, count, runes) = Glory.Prize(span, place + 1);
                (award.GoodsInfo[period], award.nExtremeRunes[period]) = (Offer.Item(goods, count), runes);
            }
        }
        return top;
    }

    private CMD_GP_RewardFuntionResult TakeGloryTask(Player player, long id)
    {
        if (NoMember(player) is { } refusal) return refusal;
        // Take runs only for a task that was found, and must agree before anything is paid.
        if (Array.Find(Errand.OfGlory, errand => errand.ID == id) is not { } errand || !errand.Take(player)) return NobleGifts.Refused("任务还没有完成，或奖励已经领取！");
        player.Glory.Score += errand.Count;
        // The same points are counted twice for different ends. Score is what boxes cost, while
        // the diary notes the deed that GloryTop ranks by. OpenGloryBox lowers Score and leaves
        // the diary alone.
        player.Diary.Note(Deed.Glory, errand.Count);
        var result = new CMD_GP_RewardFuntionResult { bSuccessed = true, wTaskID = errand.ID, cbAwardCount = 1 };
        result.GoodsInfo[0] = Offer.Item(Errand.GloryPoints, errand.Count);
        if (errand.Span == Span.Day) return result;

        // Tasks for the season also bring gold and fragments of a rune.
        (result.cbAwardCount, result.GoodsInfo[1]) = (2, Offer.Item(Goods.Gold.ID, SeasonGold));
        player.Gold += SeasonGold;
        // Runes are addressed by index here but by bit in the reply, hence the shift below: index
        // 3 would be sent as 8.
        player.Glory.AddRuneFragments(GloryRune.Star, SeasonPieces);
        (result.cbEquipInfoCount, result.EquipInfo[0]) = (1, new()
        {
            cbEquipType = GloryRune.Type, cbFragment = 1, i64EquipValue = 1L << GloryRune.Star, wFragmentCount = SeasonPieces,
        });
        return result;
    }

    /// <summary>Opens a box with fragments of runes, and of a cannon or wing that the player doesn't own yet.</summary>
    private CMD_GP_RewardFuntionResult OpenGloryBox(Player player, long id)
    {
        if (NoMember(player) is { } refusal) return refusal;
        // Must come before the lookup, which takes the id less 1 as its index.
        if (id < 1 || id > GloryBoxes.Length) return NobleGifts.Refused("没有这个宝箱！");
        var (_, price, least, most) = GloryBoxes[id - 1];
        if (player.Glory.Score < price) return NobleGifts.Refused("荣誉值不足，快去完成荣誉任务吧！");
        var missing = GloryEquipment.Where(one => !player.Owns(one.Type, one.Bit)).ToArray();
        // Runes at the top level need no more fragments. If none can grow and no equipment is
        // missing, the box is refused before the price is taken.
        var growing = Enumerable.Range(0, GloryRune.All.Length).Where(rune => player.Glory.RuneLevels[rune] < GloryRune.Levels).ToArray();
        if (missing.Length == 0 && growing.Length == 0) return NobleGifts.Refused("您已集齐全部装备和符石，宝箱里没有您需要的碎片了！");
        player.Glory.Score -= price;

        var result = new CMD_GP_RewardFuntionResult { bSuccessed = true };
        result.wRecordIndex[0] = (uint)id;
        // Next excludes its upper bound, so the 1 makes the greatest number possible: the first
        // box holds 2 to 5 fragments.
        var left = server.World.Random.Next(least, most + 1);
        if (missing.Length > 0)
        {
            var (type, bit, _) = missing[server.World.Random.Next(missing.Length)];
            // About a third goes to the cannon or wing, but at least 1, and everything if no rune
            // can grow. Of 5 fragments 1 goes here and 4 to runes; of 2 it is 1 and 1.
            var found = growing.Length == 0 ? left : Math.Max(1, left / 3);
            // Must run before AddFragments, because it fills entry 0. If the piece is then
            // complete, that entry is replaced by the whole piece and the count stays the same.
            Add(type, bit, found);
            if (AddFragments(player, type, bit, found)) result.EquipInfo[0] = new() { cbEquipType = type, i64EquipValue = bit };
            left -= found;
        }
        // Picks up to three different runes at random, and no more than there are fragments, so
        // each one gets at least 1.
        var runes = growing.OrderBy(_ => server.World.Random.Next()).Take(Math.Min(left, 3)).ToArray();
        foreach (var (i, rune) in runes.Index())
        {
            // Divides what is left by the runes still to come, so nothing is lost to rounding: 4
            // fragments for three runes become 1, 1 and 2.
            var found = left / (runes.Length - i);
            left -= found;
            player.Glory.AddRuneFragments(rune, found);
            Add(GloryRune.Type, 1L << rune, found);
        }
        return result;

        // Appends an entry and raises the count with it. A box needs at most four entries, one for
        // equipment and three for runes.
        void Add(byte type, long bit, int count) =>
            result.EquipInfo[result.cbEquipInfoCount++] = new() { cbEquipType = type, cbFragment = 1, i64EquipValue = bit, wFragmentCount = (ushort)count };
    }

    /// <summary>Adds fragments of a rune, cannon or wing. Returns whether they complete a cannon or wing, which the player then owns.</summary>
    private static bool AddFragments(Player player, byte type, long bit, int count)
    {
        // A rune's bit is 1 shifted by its index, so the logarithm gives the index back: 8 becomes
        // 3. Runes always return false, as they grow in levels and aren't owned as a piece.
        if (type == GloryRune.Type)
        {
            player.Glory.AddRuneFragments((int)long.Log2(bit), count);
            return false;
        }
        var held = player.Glory.Fragments[PieceOf(type, bit)] = player.Glory.Fragments.GetValueOrDefault(PieceOf(type, bit)) + count;
        // With 58 pieces held of a wing that takes 60, 3 more make 61 and complete it. Equipment
        // that is already owned or isn't in GloryEquipment still gains the fragments but returns
        // false.
        if (player.Owns(type, bit) || !GloryEquipment.Any(one => one.Type == type && one.Bit == bit && held >= one.Pieces)) return false;
        player.Equip(type, bit);
        return true;
    }

    private static CMD_GP_RewardFuntionResult WearRune(Player player, long bit, bool on)
    {
        var glory = player.Glory;
        // Accepts just one positive bit. Zero, negative numbers and mixtures such as 6 give -1,
        // which the next line refuses before it reads RuneLevels.
        var rune = bit > 0 && long.IsPow2(bit) ? (int)long.Log2(bit) : -1;
        if (rune < 0 || rune >= GloryRune.All.Length || glory.RuneLevels[rune] == 0) return NobleGifts.Refused("您还没有这个符石！");
        // The limit counts the bits set in Runes and applies only to a rune that isn't worn yet.
        // Taking one off, or putting on one already worn, passes.
        if (on && (glory.Runes & bit) == 0 && long.PopCount(glory.Runes) >= Glory.RunesWorn) return NobleGifts.Refused($"最多只能装备{Glory.RunesWorn}个符石！");
        // Sets or clears a single bit and leaves the others: with 5 worn, taking off 4 leaves 1.
        glory.Runes = on ? glory.Runes | bit : glory.Runes & ~bit;
        var result = new CMD_GP_RewardFuntionResult { bSuccessed = true, cbEquipInfoCount = 1 };
        result.EquipInfo[0] = new() { cbEquipType = GloryRune.Type, i64EquipValue = bit };
        result.wRecordIndex[0] = on ? 1u : 0;
        return result;
    }

    /// <summary>
    /// Null means that the player may go on. Otherwise the result is a finished refusal, which the
    /// caller returns as it is.
    /// </summary>
    private CMD_GP_RewardFuntionResult? NoMember(Player player) =>
        player.Glory.DaysLeft(server.Now) > 0 ? null : NobleGifts.Refused("您的荣耀会员已到期，续期后即可继续！");
}
