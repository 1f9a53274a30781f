/*
 * Sends requests about accounts to the server's hall and compares the answers with the accounts
 * behind them: the bank, goods and torpedoes, gifts, and the move of one account onto another. Ask
 * names the number of the request and that of the awaited answer. Success and failure have
 * different numbers, so the choice of the awaited number is a check in itself. Gold can be moved
 * through the bank here only after request 160 has set a bank password. The last test needs no
 * client and calls the check of identity numbers directly.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

public class HallTests : ServerTest
{
    private const string BankPassword = "ffffffffffffffffffffffffffffffff";

    [Theory]
    [InlineData(100, "存入成功！", 100)]
    [InlineData(0, "请输入正确的金额！", 0)]
    [InlineData(-100, "请输入正确的金额！", 0)]
    [InlineData(long.MaxValue, "您的金币不足！", 0)]
    public void OnlyGoldThatIsThereGoesIntoTheBank(long amount, string message, long banked)
    {
        using var client = Connect();
        var player = Register(client, "xiaohai");
        client.Ask<CMD_GP_UserInsureEnableResult>(201, 160, new CMD_GP_UserEnableInsure
        {
            dwUserID = player.dwUserID, szLogonPass = Password, szInsurePass = BankPassword,
        }, 170);

        var deposit = new CMD_GP_UserSaveScore { dwUserID = player.dwUserID, lSaveScore = amount };
        // Deposits that succeed are answered with 166, refused ones with 167, so the expected
        // amount in the bank decides which to wait for.
        if (banked > 0) Assert.Equal(message, client.Ask<CMD_GP_UserInsureSuccess>(201, 161, deposit, 166).szDescribeString);
        else Assert.Equal(message, client.Ask<CMD_GP_UserInsureFailure>(201, 161, deposit, 167).szDescribeString);

        var state = client.Ask<CMD_GP_UserInsureInfo>(201, 165, new CMD_GP_QueryInsureInfo { dwUserID = player.dwUserID, szPassword = BankPassword }, 164);
        // Purse and bank are compared together, because gold must neither vanish nor be doubled on
        // its way. Refused deposits leave both as they were.
        Assert.Equal((player.lUserScore - banked, banked), (state.lUserScore, state.lUserInsure));
    }

    [Theory]
    [InlineData(100, "取出成功！", 900)]
    [InlineData(0, "请输入正确的金额！", 1000)]
    [InlineData(-100, "请输入正确的金额！", 1000)]
    [InlineData(1001, "您的银行余额不足！", 1000)]
    public void OnlyGoldThatLiesInTheBankComesOutOfIt(long amount, string message, long left)
    {
        using var client = Connect();
        var player = Register(client, "xiaohai");
        client.Ask<CMD_GP_UserInsureEnableResult>(201, 160, new CMD_GP_UserEnableInsure
        {
            dwUserID = player.dwUserID, szLogonPass = Password, szInsurePass = BankPassword,
        }, 170);
        // Fills the bank with 1000, so that the withdrawal of 1001 exceeds it by just one.
        client.Ask<CMD_GP_UserInsureSuccess>(201, 161, new CMD_GP_UserSaveScore { dwUserID = player.dwUserID, lSaveScore = 1000 }, 166);

        var withdrawal = new CMD_GP_UserTakeScore { dwUserID = player.dwUserID, lTakeScore = amount, szPassword = BankPassword };
        if (left < 1000) Assert.Equal(message, client.Ask<CMD_GP_UserInsureSuccess>(201, 162, withdrawal, 166).szDescribeString);
        else Assert.Equal(message, client.Ask<CMD_GP_UserInsureFailure>(201, 162, withdrawal, 167).szDescribeString);

        var state = client.Ask<CMD_GP_UserInsureInfo>(201, 165, new CMD_GP_QueryInsureInfo { dwUserID = player.dwUserID, szPassword = BankPassword }, 164);
        Assert.Equal($"{player.lUserScore - left} in the purse, {left} in the bank", $"{state.lUserScore} in the purse, {state.lUserInsure} in the bank");
    }

    [Fact]
    public void NobodyReadsOrSpendsForSomebodyElse()
    {
        using var client = Connect();
        var user = Register(client, "xiaohai").dwUserID;
        // As long as the other passwords in use here, so the refusal must come from its content.
        string wrong = new('0', 32);
        client.Ask<CMD_GP_OperateFailure>(201, 450, new CMD_GP_QueryUserGold { dwUserID = user, szPassword = wrong }, 501);
        client.Ask<CMD_GP_UserInsureFailure>(201, 162, new CMD_GP_UserTakeScore { dwUserID = user, lTakeScore = 1, szPassword = wrong }, 167);
        // This request carries no password. It names an account that this connection hasn't
        // registered, and that must be enough to refuse it.
        client.Ask<CMD_GP_OperateFailure>(201, 161, new CMD_GP_UserSaveScore { dwUserID = user + 1, lSaveScore = 1 }, 501);
    }

    [Fact]
    public void PlayersCannotUseOrGiveAwayMoreItemsThanTheyOwn()
    {
        using var client = Connect();
        var player = Register(client, "xiaohai");
        var friend = Register(client, "ahai");
        Server.Execute("vip xiaohai 2");
        client.Ask<CMD_GP_UserInsureEnableResult>(201, 160, new CMD_GP_UserEnableInsure
        {
            dwUserID = player.dwUserID, szLogonPass = Password, szInsurePass = BankPassword,
        }, 170);

        var bought = client.Ask<CMD_GP_PayGoodsResult>(201, 383, new CMD_GP_PayGoods { dwUserID = player.dwUserID, nGoodsID = 9, nGoodsCount = 40 }, 384);
        // Forty pieces cost 200 diamonds, five each. The total of 60 includes 20 that the player
        // already had.
        Assert.Equal($"diamonds {player.lUserIngot - 200}, goods 60, result 0", $"diamonds {bought.lIngot}, goods {bought.nGoodsCount}, result {bought.nResultID}");
        // A negative count must not turn the purchase into a sale that pays diamonds.
        bought = client.Ask<CMD_GP_PayGoodsResult>(201, 383, new CMD_GP_PayGoods { dwUserID = player.dwUserID, nGoodsID = 9, nGoodsCount = -40 }, 384);
        Assert.Equal(1, bought.nResultID);

        var use = new CMD_GP_UserFireTorpedo { dwUserID = player.dwUserID, szLogonPass = Password, dwPropertyID = 102 };
        // Despite its name, lPropertyCount holds the player's gold after the shot, so the range
        // starts from the gold at registration.
        Assert.InRange(client.Ask<CMD_GP_UserFireTorpedoResult>(201, 385, use, 386).lPropertyCount, player.lUserScore + 85_000, player.lUserScore + 2_500_000);
        Assert.Equal(1, Server.Accounts.Find(player.dwUserID)!.Diary.Count(Deed.Torpedoes));
        // The new player has only one torpedo of this kind, and it is gone.
        Assert.False(client.Ask<CMD_GP_UserFireTorpedoResult>(201, 385, use, 386).bSuccess);

        var gift = new CMD_GP_PresentedProperty
        {
            dwsSendGameID = (uint)player.dwGameID, dwsRecvGameID = (uint)friend.dwGameID, szPassword = BankPassword,
            GamePropertyID = 100, GamePropertyCount = 3,
        };
        // The gift takes all three pieces of item 100, which is why the same request fails when it
        // is repeated below.
        Assert.Equal(3, client.Ask<CMD_GP_OperateSuccess>(201, 382, gift, 500).wModeID);
        var letter = Server.Accounts.Find(friend.dwUserID)!.Letters[0];
        // Letters name goods by another number than the bag does: item 100 arrives as goods 4.
        Assert.Equal(("xiaohai的礼物", new Gift(4, 3)), (letter.Title, letter.Gifts.Single()));
        client.Ask<CMD_GP_OperateFailure>(201, 382, gift, 501);
        // Were a negative count accepted, it would take items from the friend.
        gift.GamePropertyCount = -3;
        client.Ask<CMD_GP_OperateFailure>(201, 382, gift, 501);
    }

    /// <summary>Two bronze torpedoes are worth less than a silver one, so some gold comes with them.</summary>
    [Fact]
    public void ATorpedoSplitsIntoTwoOfTheNextLowerKindAndNothingIsLost()
    {
        using var client = Connect();
        var player = Server.Accounts.Find(Register(client, "xiaohai").dwUserID)!;
        var gold = player.Gold;
        // A new bag holds 3, 2 and 1 pieces. Splitting the single 102 adds two of 101, so 2
        // becomes 4.
        Assert.Equal("gold 0, bag 3 4 0", Split(102));
        client.Ask<CMD_GP_OperateFailure>(201, 391, Request(102), 501);
        // There is no lower kind than 100, so it can't be split even though the player has three.
        client.Ask<CMD_GP_OperateFailure>(201, 391, Request(100), 501);
        // One of 101 becomes two of 100: 4 falls to 3 and 3 rises to 5. The gold makes up for the
        // difference in worth.
        Assert.Equal("gold 27000, bag 5 3 0", Split(101));

        string Split(ushort kind)
        {
            client.Ask<CMD_GP_OperateSuccess>(201, 391, Request(kind), 500);
            // Gold is given as the gain since the start of the test, while the bag shows what it
            // holds now.
            return $"gold {player.Gold - gold}, bag {player.Bag[100]} {player.Bag[101]} {player.Bag[102]}";
        }

        CMD_GP_SplitTorpedo Request(ushort kind) => new() { dwUserID = player.UserID, szLogonPass = Password, dwPropertyID = kind };
    }

    [Fact]
    public void AnAccountMovesOntoAnotherOneOnce()
    {
        using var client = Connect();
        var player = Register(client, "xiaohai");
        var old = Register(client, "ahai").lUserScore;
        Server.Execute("migrate ahai code");
        var move = new CMD_GP_TRANS_USER { dwUserID = player.dwUserID, szPassword = Password, szGUID = "code" };
        // Players don't see the text of operation 0.
        Assert.NotEqual(0, client.Ask<CMD_GP_OperateSuccess>(201, 106, move, 500).wModeID);
        client.Ask<CMD_GP_OperateFailure>(201, 106, move, 501);
        // The gold is added to what the player has, and the old account is left empty. A second
        // move with the same code must not change this.
        Assert.Equal((player.lUserScore + old, 0), (Server.Accounts.Find("xiaohai")!.Gold, Server.Accounts.Find("ahai")!.Gold));
    }

    [Fact]
    public void AllThatWasPaidForMovesWithAnAccount()
    {
        using var client = Connect();
        var (mine, old) = (Server.Accounts.Find(Register(client, "xiaohai").dwUserID)!, Server.Accounts.Find(Register(client, "ahai").dwUserID)!);
        const int Year = 4;
        var (order, _) = Server.Till.Order(old, $"{(int)Sale.MonthCard}", $"{Year}", "298");
        // Buys the card through the till, as Bought is what must move along later.
        Assert.NotNull(Server.Till.Pay(order).Paid);
        (old.GunMultiple, old.Tokens[Goods.CandyBomb.ID], old.Cash, old.Glory.RuneLevels[2]) = (5_000, 70, 1.5f, 3);
        old.Glory.Extend(Server.Now, 100);
        Server.Chat.Send(old, new() { Title = "gift", Gifts = [new(Goods.Gold.ID, 7)] });

        Server.Execute("migrate ahai code");
        client.Ask<CMD_GP_OperateSuccess>(201, 106, new CMD_GP_TRANS_USER { dwUserID = mine.UserID, szPassword = Password, szGUID = "code" }, 500);
        // The old account had 70 candy bombs, so the 100 include 30 that don't come from it. The
        // invariant format keeps the point in 1.5 whatever the language of the machine.
        Assert.Equal("multiple 5000, candy bombs 100, cash 1.5, rune level 3",
            FormattableString.Invariant($"multiple {mine.GunMultiple}, candy bombs {mine.Tokens[Goods.CandyBomb.ID]}, cash {mine.Cash}, rune level {mine.Glory.RuneLevels[2]}"));
        // The days of the old account are moved, not copied. The 114 are 14 more than this test
        // has added.
        Assert.Equal((114, 0), (mine.Glory.DaysLeft(Server.Now), old.Glory.DaysLeft(Server.Now)));
        Assert.Contains(mine.Letters, letter => letter.Title == "gift");
        // A gift that stayed behind could be collected twice, once from each account.
        Assert.DoesNotContain(old.Letters, letter => letter.HasGift);
        Assert.Equal((true, false), (HasCard(mine), HasCard(old)));

        static bool HasCard(Player player) => player.Bought.ContainsKey(Offer.KeyOf(Sale.MonthCard, Year));
    }

    /// <summary>
    /// The date of birth starts at the seventh digit, with a year of four digits in long numbers
    /// and of two in those with 15. On the fixed day, someone born in 1990 is an adult (1) and
    /// someone born in 2024 a minor (2). Month 13 and a number that is too short give 0. With
    /// today's date instead, the minor would grow up one day and the test would fail.
    /// </summary>
    [Theory]
    [InlineData("110101199003077758", 1)]
    [InlineData("110101900307775", 1)]
    [InlineData("110101202403077758", 2)]
    [InlineData("110101199013077758", 0)]
    [InlineData("1", 0)]
    public void AnIdentityNumberTellsMinorsFromAdults(string card, byte view) => Assert.Equal(view, RealName.ViewOf(card, new DateOnly(2026, 6, 1)));
}
