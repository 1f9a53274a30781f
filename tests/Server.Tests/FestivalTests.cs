/*
 * Checks the prices, limits and awards of the festival activities and of the aquarium. Some tests
 * only calculate with the prize tables or cards, while the others register a player and often set
 * gold, tokens or the bag directly on the account. Show then fetches the state of an activity and
 * Play makes one move in it, and tests compare the state before and after. The aquarium is reached
 * over the chat connection with packets of its own. For the moon cake shop the order matters: a
 * purchase refers to the list last shown, so Show must come before Play on a new day.
 */
using Protocol;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

public class FestivalTests : ServerTest
{

    [Fact]
    public void WheelsPayBackALittleLessThanTheyCost()
    {
        // Letters bring further awards for each round of draws.
        var letters = ActivityCentre.TorTasks.Sum(task => new Prize(task.Goods, task.Count, 1).Worth) / ActivityCentre.TorRound;
        // The mean prize of a draw and its share of the letters are set against the price. A
        // result above 1 would let players gain gold by drawing on and on.
        Assert.InRange((Prize.MeanOf(ActivityCentre.TorPrizes) + letters) / ActivityCentre.TorPrice, 0.9, 1);
        Assert.InRange(Prize.MeanOf(PrizeWheel.Prizes) / PrizeWheel.Price, 0.9, 1);
        // Each fish is checked by itself: its multiple times its part of all chances is what a
        // stake brings back on average. A multiple of 5 with 19 chances in 100 would give 0.95.
        // Entries with multiple 0 pay nothing and are left out.
        Assert.All(Aquarium.Multiples.Zip(Aquarium.Chances).Where(fish => fish.First > 0),
            fish => Assert.InRange(fish.First * fish.Second / (double)Aquarium.Chances.Sum(), 0.9, 1));
    }

    /// <summary>
    /// The first number is the legion and the rest are the five cards. Cards 12 apart are of the
    /// same rank: 1, 13, 25 and 37 make four alike (legion 8), and 1, 13, 25 with 2, 14 make three
    /// and two (legion 7). The cards 1 to 5 are a run within one suit (legion 9), while 1, 14, 27,
    /// 40, 5 are the same run across suits (legion 5).
    /// </summary>
    [Theory]
    [InlineData(1, 1, 15, 30, 45, 7)]
    [InlineData(2, 1, 13, 5, 30, 8)]
    [InlineData(5, 1, 14, 27, 40, 5)]
    [InlineData(6, 1, 3, 5, 8, 11)]
    [InlineData(7, 1, 13, 25, 2, 14)]
    [InlineData(8, 1, 13, 25, 37, 2)]
    [InlineData(9, 1, 2, 3, 4, 5)]
    [InlineData(10, 8, 9, 10, 11, 12)]
    public void CardsMakeALegion(int legion, params int[] cards) => Assert.Equal(legion, DragonPalace.LegionOf(cards));

    /// <summary>Tries counts that are zero or too high, and goods that don't exist.</summary>
    [Theory]
    [InlineData(23, 2, 0)]
    [InlineData(24, 1, 1)]
    [InlineData(24, 0, 1)]
    [InlineData(27, 1, 1)]
    [InlineData(27, 99, 2)]
    [InlineData(28, 5, 0)]
    [InlineData(32, 10, 0)]
    [InlineData(32, 0, 0)]
    [InlineData(33, 1, 2)]
    [InlineData(33, 8, 2)]
    [InlineData(33, 0, 1)]
    [InlineData(34, 5, 0)]
    [InlineData(35, 0, 2)]
    public void FestivalsRefuseWhatThePlayerCannotPay(int activity, int info, int operation)
    {
        using var client = Connect();
        var user = Register(client, "xiaohai").dwUserID;
        // The row 27, 99, 2 needs an earlier move of the same operation. Its result isn't checked,
        // only that of the move after it.
        if (activity == 27 && operation == 2) Play(client, user, 27, 0, 2);
        var result = Play(client, user, activity, info, operation);
        Assert.False(result.bSuccessed);
        Assert.NotEqual("", result.szNotifyContent);
    }

    [Fact]
    public void EachBlowAtThePumpkinLordCostsMoreUntilTheNextOneComes()
    {
        using var client = Connect();
        var user = Register(client, "xiaohai").dwUserID;
        Server.Accounts.Find(user)!.Tokens[Goods.CandyBomb.ID] = 1_000;
        var before = Show(client, user, 35).AllSaintsInfo!.AllSaintsUser;
        for (var health = (int)before.wCurrentBossHP; health > 0;)
        {
            var blow = Play(client, user, 35, 0, 1);
            // Arguments are evaluated from left to right: the expected value still uses the old
            // health, then the assignment stores the new one. That assignment is also what ends
            // the loop, so the order of the two must stay.
            Assert.Equal(health - blow.wRecordIndex[1], health = blow.wRecordIndex[0]);
            Assert.Equal(health == 0, blow.wRecordIndex[2] == 1);
            var now = Show(client, user, 35).AllSaintsInfo!.AllSaintsUser;
            // The price of a blow is the nCurrentUse that was shown before it.
            Assert.Equal(before.nPropCount - before.nCurrentUse, now.nPropCount);
            // While the lord lives, the next blow costs one more. With his last health gone, level
            // 2 begins and the price is 4.
            Assert.Equal(health == 0 ? (2, 4) : (1, before.nCurrentUse + 1), (now.wCurrentLvl, now.nCurrentUse));
            before = now;
        }
    }

    [Fact]
    public void MissilesAreTicketsForAPrize()
    {
        using var client = Connect();
        var user = Register(client, "xiaohai").dwUserID;
        var player = Server.Accounts.Find(user)!;
        player.Bag[Goods.NuclearTorpedo.Item] = 5;
        var before = Show(client, user, 24).LuckTreasureCycle!.LuckTreasureNew[1];
        Assert.Equal([2, 3, 0], Play(client, user, 24, 3, 2).wRecordIndex.Select(index => (int)index));
        var after = Show(client, user, 24).LuckTreasureCycle!.LuckTreasureNew[1];
        // Three of the five torpedoes are spent, and both the player's own tickets and the total
        // grow by three. Operation 2 stands for the treasure at index 1.
        Assert.Equal((2, 3, before.wFinishTimes + 3), (player.Bag[Goods.NuclearTorpedo.Item], after.wMeBetTimes, after.wFinishTimes));
        Assert.Equal(3, client.Ask<CMD_GP_LuckTreasureRecordResult>(201, 833, new CMD_GP_LuckTreasureRecord { dwUserID = user },
            834).selfRecord.Single().wBetTimes);

        // Whoever has taken part is told the result, whatever it is.
        var letters = player.Letters.Count;
        Server.Step(301);
        Assert.Equal(letters + 1, player.Letters.Count);
    }

    [Fact]
    public void MoonCakesCostNutsAndBuyGoodsSoManyTimesADay()
    {
        using var client = Connect();
        var user = Register(client, "xiaohai").dwUserID;
        Assert.True(Play(client, user, 33, 2, 1).bSuccessed);
        var festival = Show(client, user, 33).MidAutumn!;
        // Info 2 names the recipe at index 1, as places are counted from 1 in requests.
        Assert.Equal((12L, 9, 3), (festival.i64MoonCakeCount, (int)festival.MakeMoonCake[1].wChangeCount, festival.nNutFruitCount[3]));
        // With this many cakes, the refusal after the loop comes from the daily count and not from
        // the price.
        Server.Accounts.Find(user)!.Tokens[Goods.MoonCake.ID] = 1_000;
        // The limit is read from the state fetched before the first purchase, so it doesn't shrink
        // while the loop buys. Place 7 is index 6.
        for (var i = 0; i < festival.MoonCakeChange[6].wChangeCount; i++) Assert.True(Play(client, user, 33, 7, 2).bSuccessed);
        Assert.False(Play(client, user, 33, 7, 2).bSuccessed);
    }

    [Fact]
    public void WhoHasTheMoonCannonForGoodPaysNoCakesForAWeekOfIt()
    {
        using var client = Connect();
        var player = Server.Accounts.Find(Register(client, "xiaohai").dwUserID)!;
        player.Tokens[Goods.MoonCake.ID] = 400;
        Show(client, player.UserID, 33);
        Assert.True(Play(client, player.UserID, 33, 1, 2).bSuccessed);
        Server.Execute("days 1");
        // The player now owns the very equipment that today's list offers. This Show also makes
        // the new list the known one. Without it, the purchase would be refused because the list
        // is out of date.
        player.Equip(Equipment.Cannon, Show(client, player.UserID, 33).MidAutumn!.MoonCakeChange[0].EquipInfo.i64EquipValue);
        Assert.False(Play(client, player.UserID, 33, 1, 2).bSuccessed);
        // The first purchase cost 400 - 212 = 188 cakes, and the refused one took none.
        Assert.Equal(212, player.Tokens[Goods.MoonCake.ID]);
    }

    /// <summary>Requests only name a place in the list, where another day has other goods.</summary>
    [Fact]
    public void MoonCakesBuyNothingFromTheListOfYesterday()
    {
        using var client = Connect();
        var player = Server.Accounts.Find(Register(client, "xiaohai").dwUserID)!;
        player.Tokens[Goods.MoonCake.ID] = 100;
        Show(client, player.UserID, 33);
        Server.Execute("days 1");
        Assert.Equal((false, "兑换物品已刷新，请重新选择！"), Of(Play(client, player.UserID, 33, 4, 2)));
        Assert.Equal(100, player.Tokens[Goods.MoonCake.ID]);
        // Once the new list has been shown, the same request for place 4 is accepted and must
        // bring the goods and the price at index 3.
        var offer = Show(client, player.UserID, 33).MidAutumn!.MoonCakeChange[3];
        var result = Play(client, player.UserID, 33, 4, 2);
        Assert.Equal((offer.GoodsInfo.dwPropertyID, 100 - offer.nChangePrice), (result.GoodsInfo[0].dwPropertyID, player.Tokens[Goods.MoonCake.ID]));

        static (bool, string) Of(CMD_GP_ActivityResult result) => (result.bSuccessed, result.szNotifyContent);
    }

    [Fact]
    public void MoonCakesBuyOtherGoodsEveryDay()
    {
        using var client = Connect();
        var user = Register(client, "xiaohai").dwUserID;
        var days = new List<tagMoonCakeChange[]>();
        for (var day = 0; day < 8; day++)
        {
            days.Add(Show(client, user, 33).MidAutumn!.MoonCakeChange);
            Server.Execute("days 1");
        }
        // Pairs each day with the next one, which makes seven comparisons for eight days.
        Assert.All(days.Zip(days.Skip(1)), pair => Assert.NotEqual(GoodsOf(pair.First), GoodsOf(pair.Second)));
        Assert.All(days, goods => Assert.Equal(6, GoodsOf(goods).Distinct().Count()));
        Assert.Equal([16L, 1024L], days.Select(goods => goods[0].EquipInfo.i64EquipValue).Distinct().Order());

        // The first place is skipped because it offers equipment, which is checked by its own
        // value above.
        static IEnumerable<ushort> GoodsOf(tagMoonCakeChange[] trades) => trades.Skip(1).Select(trade => trade.GoodsInfo.dwPropertyID);
    }

    [Fact]
    public void ManyDrawsOfTheLuckyWheelBringLetters()
    {
        using var client = Connect();
        var player = Server.Accounts.Find(Register(client, "xiaohai").dwUserID)!;
        player.Gold = 100_000_000;
        for (var draws = 0; draws < 210; draws += 10) Assert.True(Play(client, player.UserID, 23, 10, 0).bSuccessed);
        // Reverse makes the expected counts begin with the last of these letters in the player's
        // list. The 21 rounds of ten draws must bring exactly four.
        Assert.Equal([50_000, 100_000, 2, 50_000], player.Letters.Where(letter => letter.Title.StartsWith("幸运转转乐")).Reverse().Select(letter => letter.Gifts[0].Count));
    }

    [Fact]
    public void StayingOnlineIsRewardedOnce()
    {
        using var client = Connect();
        var user = Register(client, "xiaohai").dwUserID;
        Assert.Equal(0, Show(client, user, 100).OnlinePre!.cbGiveStatus[0]);
        Assert.False(Play(client, user, 100, 1, 0).bSuccessed);
        // 86,400 is the number of seconds in a day, enough online time for the first award.
        Server.Accounts.Find(user)!.Diary.Note(Deed.Time, 86_400);
        Assert.True(Play(client, user, 100, 1, 0).bSuccessed);
        Assert.False(Play(client, user, 100, 1, 0).bSuccessed);
    }

    /// <summary>The first and the last fish can't be fed, and nobody can give more than the bag contains.</summary>
    [Theory]
    [InlineData(1, 36, 3, true)]
    [InlineData(0, 36, 3, false)]
    [InlineData(7, 36, 3, false)]
    [InlineData(1, 36, 999, false)]
    [InlineData(1, 1, 1, false)]
    [InlineData(1, 2, 1, false)]
    public void FishAreFedFromTheBag(int fish, int goods, int count, bool can)
    {
        using var client = Connect();
        var logon = Register(client, "xiaohai");
        using var chat = ConnectToChat(logon.dwUserID, logon.szDynamicPasswd);
        // A bet has to name the draw it is meant for, so the cycle is asked for first and sent
        // back with the bet.
        var cycle = chat.Ask<tagAquariumConfig>(8, 1, null, 100).szCycleInfo;
        var bet = new CMD_GP_AqueriumBet { dwUserID = logon.dwUserID, szCycleInfo = cycle };
        (bet.wUserGoodsID[fish, 0], bet.wUserGoodsCount[fish, 0]) = ((ushort)goods, (ushort)count);
        var result = chat.Ask<CMD_CS_S_AqueriumBetResult>(8, 2, bet, 200);
        Assert.Equal((can, can ? count : 0), (result.bSuccessed, result.wMeBet[fish]));
        // The bag starts with 12 of item 136, which requests call goods 36. A refused bet must
        // leave all 12 there.
        Assert.Equal(can ? 12 - count : 12, Server.Accounts.Find(logon.dwUserID)!.Bag[136]);
    }

    [Fact]
    public void FoodIsShownUntilTheDrawIsOver()
    {
        using var client = Connect();
        var logon = Register(client, "xiaohai");
        using var chat = ConnectToChat(logon.dwUserID, logon.szDynamicPasswd);
        var bet = new CMD_GP_AqueriumBet { dwUserID = logon.dwUserID, szCycleInfo = State().szCycleInfo };
        (bet.wUserGoodsID[1, 0], bet.wUserGoodsCount[1, 0]) = (36, 3);
        chat.Ask<CMD_CS_S_AqueriumBetResult>(8, 2, bet, 200);
        Server.Step(61);
        // After 61 the status is 2 and the three pieces still show. Another 8 bring back status 1,
        // with nothing fed yet.
        Assert.Equal((2, 3), (State().cbStatus, State().wMeBet[1]));
        Server.Step(8);
        Assert.Equal((1, 0), (State().cbStatus, State().wMeBet[1]));

        tagAquariumConfig State() => chat.Ask<tagAquariumConfig>(8, 1, null, 100);
    }

    /// <summary>
    /// The answer has a separate part for each kind of activity, so callers pick the one that
    /// belongs to the number they ask for.
    /// </summary>
    private static CMD_GP_SendActivityUserInfo Show(TestClient client, uint user, int activity) =>
        client.Ask<CMD_GP_SendActivityUserInfo>(201, 471, new CMD_GP_LoadActivityUserInfo { dwUserID = user, wActivityID = (ushort)activity }, 477);

    /// <summary>
    /// Info and operation depend on the activity. For 23 info is the number of draws, for 24 it is
    /// the number of tickets, and for 33 it is a place counted from 1, where operation 1 makes
    /// cakes and 2 spends them. A refusal comes as the same answer 475, with bSuccessed false.
    /// </summary>
    private static CMD_GP_ActivityResult Play(TestClient client, uint user, int activity, int info, int operation) =>
        client.Ask<CMD_GP_ActivityResult>(201, 472, new CMD_GP_ActivityReward
        {
            wActivityID = (ushort)activity, dwUserID = user, dwFinishInfo = (uint)info, wOperateIndex = (ushort)operation, szPassword = Password,
        }, 475);
}
