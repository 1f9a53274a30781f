/*
 * Checks the activities both as tables and as a player meets them. The first tests compute the
 * average return of the prize tables without a server; the others register a player, send requests
 * through a TestClient and compare the answers with the activity's page or with the player's state
 * on the server. Play sends the request that nearly all of these tests share. Where luck decides,
 * a test repeats the draw until the wanted result comes, and refills the player's stock so that no
 * draw is refused meanwhile.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

public class ActivityTests : ServerTest
{
    /// <summary>
    /// The last value is the stake for one draw of that table, in the unit of its prizes. For ore
    /// it is 500,000 + 1,500,000 + 1,000,000 = 3,000,000.
    /// </summary>
    public static TheoryData<string, Prize[], int> Tables => new()
    {
        { "rock", ActivityCentre.Mined, ActivityCentre.PickaxeWorth },
        { "ten hammers", ActivityCentre.DragonEggs[0], 10 * ActivityCentre.Token },
        { "three hammers", ActivityCentre.DragonEggs[1], 3 * ActivityCentre.Token },
        { "one hammer", ActivityCentre.DragonEggs[2], ActivityCentre.Token },
        { "board", ActivityCentre.LightBoard, ActivityCentre.Token },
        { "capsules", ActivityCentre.Capsules, ActivityCentre.Token },
        { "blessings", ActivityCentre.Blessings, ActivityCentre.Token },
        { "dragon", ActivityCentre.Dragon, ActivityCentre.Token },
        { "ore", ActivityCentre.Forged, (5 * 100_000) + (3 * 500_000) + 1_000_000 },
    };

    [Theory]
    [MemberData(nameof(Tables))]
    public void DrawsPayBackAlmostTheWholeStake(string name, Prize[] prizes, int stake)
    {
        // The share of the stake that an average draw returns. For ore, the mean prize must lie
        // between 2,640,000 and 3,150,000.
        var part = Prize.MeanOf(prizes) / stake;
        Assert.True(part is > 0.88 and < 1.05, $"{name}: {part:0.000}");
    }

    [Fact]
    public void EveryAnimalPaysTheSameInTheLongRun()
    {
        for (int animal = 0; animal < ActivityCentre.Zodiac.Length; animal++)
        {
            // Takes evenly spread points in place of random numbers, from 0.00005 to 0.99995, so
            // the average is the same in every run.
            var multiples = Enumerable.Range(0, 10_000).Select(i => ActivityCentre.MultipleOf(animal, (i + 0.5) / 10_000)).ToList();
            // Both ends of the announced range must really occur, not just limit it.
            Assert.Equal((ActivityCentre.Zodiac[animal].Least, ActivityCentre.Zodiac[animal].Most), (multiples.Min(), multiples.Max()));
            Assert.InRange(multiples.Average(), ActivityCentre.ZodiacMean - 0.6, ActivityCentre.ZodiacMean + 0.6);
        }
    }

    /// <summary>The texts about other players' wins stand on the same page as the prizes.</summary>
    [Fact]
    public void NeighboursWinWhatTheActivityGives()
    {
        using var client = Connect();
        uint user = Register(client, "xiaohai").dwUserID;
        var tree = client.Ask<CMD_GP_SendActivityUserInfo>(201, 471, new CMD_GP_LoadActivityUserInfo { dwUserID = user, wActivityID = Activities.MidAutumn }, 477)
            .MidAutumn!.MidAutumnTree;
        // The goods and the counts come in two parallel arrays, so they are joined by position.
        Check(Activities.MidAutumn, tree.wGoodsID.Zip(tree.i64MinCount, (goods, count) => ((int)goods, count)));
        Check(Activities.Dumplings, ActivityCentre.Dumplings.Select(kind => (Goods.Gold.ID, kind.Multiple * 100_000L)));
        Check(Activities.Mining, ActivityCentre.Mined.Select(prize => (prize.Goods, (long)prize.Count)));
        // Either of the two awards can come with or without the extra for the digit, which makes
        // four possible amounts.
        Check(Activities.Bunting, new[] { ActivityCentre.FlagAward, ActivityCentre.FlagComfort }
            .SelectMany(gold => new[] { gold, gold + ActivityCentre.DigitAward }, (_, gold) => (Goods.Gold.ID, (long)gold)));

        // Goods and count are compared as a pair: a right amount of the wrong goods fails. Only
        // the first goods of each record are looked at.
        void Check(ushort activity, IEnumerable<(int Goods, long Count)> prizes)
        {
            var records = client.Ask<CMD_GP_ActiveRecordResult>(201, 478, new CMD_GP_ActiveRecord { dwUserID = user, wActivityID = activity }, 479).RecordList;
            Assert.Equal(6, records.Length);
            Assert.All(records, record => Assert.Contains((record.GoodsInfo[0].dwPropertyID, record.GoodsInfo[0].lPropertyCount), prizes));
        }
    }

    [Fact]
    public void AMarblePaysWhatItsSlotShows()
    {
        using var client = Connect();
        uint user = Register(client, "xiaohai").dwUserID;
        // The board is read once before the draws, and each result is then compared with this
        // page.
        var marbles = client.Ask<CMD_GP_SendActivityUserInfo>(201, 471, new CMD_GP_LoadActivityUserInfo { dwUserID = user, wActivityID = 30 }, 477).Marbles!;
        for (int i = 0; i < 20; i++)
        {
            // Info 3 plays the third kind of marble, whose slots are in row 2 of the page's
            // arrays.
            var result = Play(client, user, 30, 3, 1);
            Assert.True(result.bSuccessed);
            // The answer counts in half slots: 14 means slot 7. The remainder must be 0, since an
            // odd number would point between two slots.
            int slot = result.wRecordIndex[1] / 2;
            Assert.Equal((0, marbles.cbStorage[2, slot] == 1), (result.wRecordIndex[1] % 2, result.cbStorage));
            // A slot that wins from the pool has no fixed amount on the page, so only the other
            // slots are compared.
            if (!result.cbStorage) Assert.Equal(marbles.i64GoldCount[2, slot], result.GoodsInfo[0].lPropertyCount);
        }
        // The twenty plays above use up what a new player has, so the next one is refused.
        Assert.False(Play(client, user, 30, 3, 1).bSuccessed);
    }

    [Theory]
    [InlineData("2026-08-31", "8月1日-8月31日")]
    [InlineData("2027-01-31", "1月1日-1月31日")]
    [InlineData("2027-02-01", "2月1日-2月28日")]
    public void ActivitiesLastAsLongAsTheirMonth(string day, string time)
    {
        // Moves the server from its current date to the wanted one. From 1 June 2026 to 31 August
        // this is "days 91".
        Server.Execute($"days {DateOnly.Parse(day).DayNumber - DateOnly.FromDateTime(Server.Now).DayNumber}");
        using var client = Connect();
        var list = client.Ask<CMD_GP_ActivityInfo>(201, 470, new CMD_GP_LoadActivityInfo(), 474).ActivityStatus;
        // Mining shows the first and last day of the current month, while recharges carry a text
        // without dates.
        Assert.Equal((time, "长期有效"), (Time(Activities.Mining), Time(Activities.Recharges)));

        string Time(int activity) => Array.Find(list, one => one.wActivityID == activity)!.szActiveTimeDes;
    }

    /// <summary>Sooner or later, a large marble falls into a slot that wins a part of the pool.</summary>
    [Fact]
    public void APoolTellsWhenItWasWonLast()
    {
        using var client = Connect();
        var player = Server.Accounts.Find(Register(client, "xiaohai").dwUserID)!;
        var opened = Last();
        // Time alone must not change the text. It also makes sure that the later win falls into
        // another minute than the opening.
        Server.Step(3_600);
        Assert.Equal(opened, Last());
        // Enough marbles to go on until the pool is hit, which takes an unknown number of plays.
        player.Bag[Goods.Marble.Item] = 100_000;
        while (!Play(client, player.UserID, Activities.Marbles, 3, 1).cbStorage) Server.Step(1);
        // The clock moves only after plays that miss the pool, so the current time is still that
        // of the win.
        Assert.Equal($"{Server.Now:yyyy-MM-dd HH:mm}", Last());

        string Last() => client.Ask<CMD_GP_SendActivityUserInfo>(201, 471, new CMD_GP_LoadActivityUserInfo { dwUserID = player.UserID, wActivityID = 30 }, 477)
            .Marbles!.szLastUpdateTime;
    }

    [Theory]
    [InlineData(9, 2, 1)]
    [InlineData(9, 9, 2)]
    [InlineData(9, 0, 5)]
    [InlineData(8, 1, 12)]
    [InlineData(3, 2, 1)]
    [InlineData(30, 4, 1)]
    [InlineData(18, -1, 1)]
    [InlineData(29, 19, 0)]
    [InlineData(12, 3, 0)]
    [InlineData(22, 15, 0)]
    [InlineData(13, -5, 0)]
    [InlineData(11, 1, 0)]
    [InlineData(999, 1, 0)]
    public void ActivitiesRefuseStakesThatThePlayerLacks(int activity, int info, int operation)
    {
        // The player is new and owns only what registration gives. The negative infos in the rows
        // above reach the server as huge unsigned numbers, -1 as 4,294,967,295, and must be
        // refused like the others, with a text that tells why.
        using var client = Connect();
        var result = Play(client, Register(client, "xiaohai").dwUserID, activity, info, operation);
        Assert.False(result.bSuccessed);
        Assert.NotEqual("", result.szNotifyContent);
    }

    /// <summary>What neighbours have won is invented when somebody first asks for it. He may already see the pool, and when it was last won.</summary>
    [Fact]
    public void OldWinsOfNeighboursDontChangeAPoolInView()
    {
        using var client = Connect();
        uint user = Register(client, "xiaohai").dwUserID;
        // Moves the clock on before the page is read, so that a win booked at the wrong time could
        // be noticed.
        Server.Step(120);
        var before = Pool();
        // The answer doesn't matter here. The request itself makes the server invent the
        // neighbours' wins, between the two looks at the pool.
        client.Ask<CMD_GP_ActiveRecordResult>(201, 478, new CMD_GP_ActiveRecord { dwUserID = user, wActivityID = Activities.DragonHunt }, 479);
        Assert.Equal(before, Pool());

        (long, string) Pool()
        {
            var page = client.Ask<CMD_GP_SendActivityUserInfo>(201, 471, new CMD_GP_LoadActivityUserInfo { dwUserID = user, wActivityID = Activities.DragonHunt }, 477);
            return (page.TuLong!.i64Storage, page.TuLong.szLastUpdateTime);
        }
    }

    /// <summary>Plays dinner, forging and the fortune cards until a part of the pool is won.</summary>
    [Theory]
    [InlineData(6, 5, 0)]
    [InlineData(9, 0, 5)]
    [InlineData(29, 1, 0)]
    public void EveryPoolCanBeWon(int activity, int info, int operation)
    {
        using var client = Connect();
        uint user = Register(client, "xiaohai").dwUserID;
        var player = Server.Accounts.Find(user)!;
        CMD_GP_ActivityResult result;
        do
        {
            // Restores before each round whatever one of the three activities uses up: the items,
            // the payments and the cards already turned. Every play must succeed, and the loop
            // ends only with a win from the pool.
            for (int item = 117; item <= 122; item++) player.Bag[item] = 10;
            player.Diary.Note(Deed.Payments, 10_000);
            player.Today.Cards.Clear();
            result = Play(client, user, activity, info, operation);
            Assert.True(result.bSuccessed);
        }
        while (!result.cbStorage);
        Assert.True(result.GoodsInfo[0].lPropertyCount > 150_000);
    }

    [Fact]
    public void WhatNoShopSellsComesWithPaymentsAndOutOfTheSea()
    {
        using var client = Connect();
        var player = Server.Accounts.Find(Register(client, "xiaohai").dwUserID)!;
        // A copy, because the payment changes the bag itself and the difference is needed
        // afterwards.
        var before = player.Bag.ToDictionary();
        var order = Server.Till.Order(player, $"{(int)Sale.Gift}", "1", "20").OrderID;
        Server.Till.Pay(order);
        // Keeps the items whose count has grown and turns them from item numbers into goods
        // numbers, the kind that FindRelic is compared by.
        var gifts = player.Bag.Where(item => item.Value > before.GetValueOrDefault(item.Key)).Select(item => Protocol.Goods.OfItem(item.Key)).ToHashSet();
        for (int fish = 0; fish < 100; fish++)
        {
            player.Diary.Note(Deed.Fish);
            gifts.Add(player.FindRelic());
        }
        // The first set must be contained in the second. Other gifts may come as well, and
        // duplicates vanish in the set.
        Assert.Superset(new HashSet<int> { 24, 25, 26, 27, 28, 29, 31 }, gifts);
    }

    /// <summary>Players get a wish card for every 10 yuan and a leaf, rice or straw for every 20, even if they pay in small amounts.</summary>
    [Theory]
    [InlineData(6, 5, 3, 1)]
    [InlineData(30, 2, 6, 3)]
    public void SmallPaymentsAddUpForTheFestivals(int price, int times, int cards, int things)
    {
        using var client = Connect();
        var player = Server.Accounts.Find(Register(client, "xiaohai").dwUserID)!;
        // Items from registration would otherwise be counted as gifts.
        player.Bag.Clear();
        // Five payments of 6 make 30, which gives three cards and one thing, although no single
        // payment reaches 10. Two of 30 make 60, which gives six cards and three things.
        for (var i = 0; i < times; i++) Server.Till.Pay(Server.Till.Order(player, $"{(int)Sale.Recharge}", "0", $"{price}").OrderID);
        // Leaf, rice and straw have consecutive item numbers. Which of them comes is open, so only
        // their sum is checked, and a missing one counts as 0.
        Assert.Equal((cards, things),
            (player.Bag[Protocol.Goods.WishCard.Item], Enumerable.Range(Protocol.Goods.Leaf.Item, 3).Sum(item => player.Bag.GetValueOrDefault(item))));
    }

    [Fact]
    public void ARewardIsGivenOnceAndReportedAtTheNextLogon()
    {
        using var client = Connect();
        var player = Register(client, "xiaohai");
        // The record is 1 while the reward waits and 2 once it is taken. The client learns the new
        // value from the next logon.
        Assert.Equal(1, player.wGunLvlUpAwardRecord[0]);
        Assert.True(Play(client, player.dwUserID, 12, 1, 0).bSuccessed);
        Assert.False(Play(client, player.dwUserID, 12, 1, 0).bSuccessed);
        Assert.Equal(2, client.Ask<Protocol.CMD_Login.CMD_MB_LogonSuccess>(192, 2, Logon("xiaohai", Password), 100).wGunLvlUpAwardRecord[0]);
    }

    [Fact]
    public void TheChestOfTheDayOpensOnceWhenAllItsTasksAreDone()
    {
        using var client = Connect();
        uint user = Register(client, "xiaohai").dwUserID;
        // Seven plays for the first three tasks: two, three and two. The fourth task is still
        // open, so the chest stays shut.
        foreach (var (activity, info, operation) in new[] { (9, 1, 1), (9, 1, 1), (8, 1, 0), (8, 1, 0), (8, 1, 0), (30, 3, 1), (30, 3, 1) })
            Assert.True(Play(client, user, activity, info, operation).bSuccessed);
        Assert.False(Play(client, user, 11, 1, 0).bSuccessed);
        // The second play is one more than the task asks for.
        for (var i = 0; i < 2; i++) Assert.True(Play(client, user, 15, 1, 0).bSuccessed);
        var progress = client.Ask<CMD_GP_UserActiveData>(201, 471, new CMD_GP_LoadActivityUserInfo { dwUserID = user, wActivityID = 11 }, 485);
        // 2 + 3 + 2 + 1 = 8: the surplus play of the last task adds nothing.
        Assert.Equal((1, 8), (progress.wStatus, progress.wProgress[1]));
        Assert.True(Play(client, user, 11, 1, 0).bSuccessed);
        Assert.False(Play(client, user, 11, 1, 0).bSuccessed);
    }

    /// <summary>
    /// The casts wrap negative numbers instead of failing, so tests can also send values out of
    /// range.
    /// </summary>
    private static CMD_GP_ActivityResult Play(TestClient client, uint user, int activity, int info, int operation) =>
        client.Ask<CMD_GP_ActivityResult>(201, 472, new CMD_GP_ActivityReward
        {
            wActivityID = (ushort)activity, dwUserID = user, dwFinishInfo = (uint)info, wOperateIndex = (ushort)operation, szPassword = Password,
        }, 475);
}
