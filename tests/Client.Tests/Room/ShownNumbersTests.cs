/*
 * Compares texts and pictures on the client's screen with the records of the server that runs
 * beside it in the same test. The constructor logs a player on, and each test then sits down at a
 * table or opens a hall page, often after changing the player's record. What is shown is read by
 * the name of its object and held against the server's own value, so few amounts are written down
 * here. Anything that the client should know from the start has to be set before the player sits
 * down.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using Protocol;
using Server;
using static Protocol.CMD_FishRedPacketServer;

namespace ClientTests.Room;

/// <summary>The names and numbers around the sea are those that the server knows.</summary>
public sealed class ShownNumbersTests : IDisposable
{
    private readonly SteppedGame _game = new();

    /// <summary>
    /// Each test needs the account that logging on creates, since the player's record is looked up
    /// by the number the client has received.
    /// </summary>
    public ShownNumbersTests() => _game.LogOn();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Looked up anew at each use, by the user number that the client holds, so it works only after
    /// logging on. Tests both read this record and change it to prepare a case.
    /// </summary>
    private Player Me => _game.Server.Accounts.Find(HallDataMgr.Instance.m_accountData.m_dwUserID)!;

    [Theory]
    [InlineData("Button_HallClassic", 2)]
    [InlineData("Button_HallFish3DNormal", 7)]
    public void EachSeatShowsItsOwnPlayer(string way, int level)
    {
        _game.Sit(way, level);
        // Listening has to begin before the request is sent, or the answer could pass unheard.
        var told = Ear.For(RoomMessages.UsersStatus.Id).Heard;
        TableRequests.AskPlayers.Send();
        _game.PlayUntil(() => told.Count > 0, "the table's players");
        var table = ((Msg<CMD_S_GameStatus>)told[0]).value;
        // Both sides are sorted, because the order of the client's seats need not be that of the
        // server's chairs. Each line joins all four values of one seat, so a name beside another
        // player's gold still fails.
        Assert.Equal(
            Enumerable.Range(0, 4).Select(chair =>
                $"{table.szNickName[chair]}: gold {table._nFish_Score[chair]}, diamonds {table.lIngot[chair]}, multiple {table.nLastBulletMul[chair]}").Order(),
            SeatManager.Instance!.m_listSeat.Select(static seat => seat.Object).Select(static seat =>
                $"{Look.Read(seat, "Text_SeatName_n")}: gold {Look.Read(seat, "Text_SeatCoin$3")}, diamonds {Look.Read(seat, "Text_SeatDiamond$3")}, "
                + $"multiple {Look.Read(seat, "Text_SeatCannon$2")}").Order());
    }

    [Theory]
    [InlineData("Button_HallClassic", 2)]
    [InlineData("Button_HallFish3DNormal", 7)]
    public void EachButtonShowsHowManyAreLeft(string way, int level)
    {
        (string Text, int Item)[] counters =
        [
            ("Text_110", Goods.Freeze.Item), ("Text_111", Goods.CallFish.Item), ("Text_Lock", Goods.LockFish.Item), ("Text_Rage", Goods.Rage.Item),
            ("Text_Scatterloa", Goods.Scatter.Item), ("Text_CallPrianha", Goods.CallSuperFish.Item), ("Text_100", Goods.BronzeTorpedo.Item),
            ("Text_101", Goods.SilverTorpedo.Item), ("Text_102", Goods.GoldTorpedo.Item), ("Text_103", Goods.PurpleTorpedo.Item),
            ("Text_104", Goods.NuclearTorpedo.Item),
        ];
        // Gives the eleven goods the counts 2 to 12, all different, so a button that shows the
        // count of another item is found out. This happens before sitting down, so that the table
        // starts with these counts.
        foreach (var (i, (_, item)) in counters.Index()) Me.Bag[item] = i + 2;
        _game.Sit(way, level);
        // A room has only some of these buttons, and the others are passed over. The name stands
        // in both strings so that a failure tells which button is wrong.
        foreach (var (text, item) in counters)
            if (Look.Find(text) != null) Assert.Equal($"{text}: {Me.Bag[item]}", $"{text}: {Look.Read(text)}");
    }

    /// <summary>Table and chat server may report a purchase at the same time: the one with the new balance, the other with what is added.</summary>
    [Fact]
    public void APurchaseAtTheTableIsCountedOnce()
    {
        _game.Sit();
        for (var purchases = 0; purchases < 30; purchases++)
        {
            // Each round adds a million, so counting it twice would put the client a million above
            // the server.
            _game.Server.Execute($"give {Me.UserID} {Goods.Gold.ID} 1000000");
            // Checks at every frame for half a second of real time, since a wrong sum may show
            // only until the next report. Less than the server's gold is allowed while the news is
            // on its way, but never more.
            for (var end = Time.Real + 0.5; Time.Real < end; Window.Frame())
                Assert.InRange(HallDataMgr.Instance.m_accountData.m_UserScore, 0, Me.Gold);
        }
    }

    /// <summary>The book of fish names each kind, and says what the server pays for it.</summary>
    [Fact]
    public void TheBookSaysWhatEachFishPays()
    {
        _game.Sit("Button_HallFish3DNormal", 7);
        _game.Play("click Button_FishBtnsArrow", "pause 0.5", "click Button_FishBtnsBaike", "pause 1");
        // The number after the first underscore in a row's name is the kind of fish. A kind listed
        // twice would make the dictionary throw.
        var rows = Look.Find("List_PopFish")!.Children.Concat(Look.Find("List_PopFishSP")!.Children).ToDictionary(static row => int.Parse(row.Name.Split('_')[1]));
        // Without this, an empty book would pass, as the loop below would check nothing.
        Assert.True(rows.Count > 20);
        foreach (var (kind, row) in rows)
        {
            Assert.Equal(Define.Fish3DNameForKind[kind], Look.Read(row, "Name"));
            var species = Species.Of(kind, deep: true);
            // Kinds that pay tickets, or have no highest multiple, are checked by name only.
            if (!species.HasTickets && species.Most > 0) Assert.Contains($"{species.Most}倍", Look.Read(row, "Text"));
        }
    }

    [Fact]
    public void EachPigShowsItsOwnStock()
    {
        _game.Play("click Button_HallFish3DNormal", "wait FishRoom_Btn_6", "pause 7");
        string[] stocks = [.. new[] { PigPool.Silver, PigPool.Gold }.Select(static pig => Look.Read($"Text_PigAward_{pig}"))];
        Assert.All(stocks, static stock => Assert.InRange(stock.Length, 4, 12));
        // Two labels fed from the same stock would read alike.
        Assert.NotEqual(stocks[0], stocks[1]);
    }

    /// <summary>Free automatic fire shows its light, and one press ends it.</summary>
    [Fact]
    public void FreeFireEndsWithOnePress()
    {
        _game.Server.Execute($"free {Me.UserID} 60");
        _game.Sit();
        var light = SeatManager.Instance!.GetMySelfSeat()!.Object.FindBelow("Btn_auto$2")!.GetComponent<Image>()!;
        // Remembered before the press, because the test knows the lit picture only as the one
        // shown while free fire is on.
        var lit = light.Sprite;
        _game.Play("click Btn_auto$2", "pause 1");
        Assert.NotEqual(lit, light.Sprite);
    }

    /// <summary>What a room lets players collect: flowers, boxes and keys, gems, or dice.</summary>
    [Fact]
    public void WhatThePlayerHasCollectedIsShown()
    {
        _game.Sit();
        _game.Play("server beside 1", "pause 1");
        Assert.Equal(Me.Collection.Suits, Enumerable.Range(1, 5).Select(static suit => int.Parse(Look.Read($"Text_MyFlower_{suit}"))));
        _game.Play("server beside 2", "pause 1");
        Assert.Equal(Me.Collection.BoxesAndKeys, Enumerable.Range(1, 4).Select(static box => int.Parse(Look.Read($"Text_MyBox_{box}"))));
        _game.Play("server beside 3", "pause 1");
        // Gems are compared by how many there are and how many differ, not by order: stones of
        // kinds 1, 1 and 2 need three pictures, two of them different.
        string[] gems = [.. Look.Find("Empty_LuckSton_Root")!.GetAllBelow<Image>().Select(static gem => gem.Sprite!.Name)];
        Assert.Equal((Me.Collection.Stones.Length, Me.Collection.Stones.Distinct().Count()), (gems.Length, gems.Distinct().Count()));
        _game.Play("server beside 4", "pause 1");
        Assert.Equal($"{Me.Collection.DiceHeld}", Look.Read("Text_MyLuckDice_Count"));
    }

    [Fact]
    public void TheCardCountsTheCatchesTowardsATreasure()
    {
        _game.Sit();
        for (var caught = 1; caught < 4; caught++)
        {
            _game.Play("server fish 24", "pause 3", "server catch 24", "pause 1");
            // Only the count before the slash is checked, so the number needed for a treasure may
            // change.
            Assert.StartsWith($"{caught}/", Look.Read(Look.Find("GetAward_bg"), "progress_txt"));
        }
    }
}
