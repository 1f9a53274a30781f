/*
 * Moves an account to another one with a code and checks what goes along and what can't be had
 * again. The constructor registers both over one connection and keeps their Player objects, which
 * the tests fill and read directly. Each test prepares the old account, calls Move, and then looks
 * at the new one. Gifts are requested as a client would, through TakeAll with its helpers Play and
 * Answer.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server.Tests;

/// <summary>A player who moves an older account gets everything that it has, but no gift a second time.</summary>
public sealed class MovedAccountTests : ServerTest
{
    private readonly TestClient _client;
    private readonly Player _old;
    private readonly Player _new;

    public MovedAccountTests()
    {
        // Has to come before the two accounts, which are registered over this connection.
        _client = Connect();
        (_old, _new) = (Join("ahai"), Join("xiaohai"));

        Player Join(string name) => Server.Accounts.Find(Register(_client, name).dwUserID)!;
    }

    [Fact]
    public void GiftsForPaymentsAreGivenOnce()
    {
        (_old.Paid, _old.GunMultiple) = (100_000, 10_000);
        // Marks month card 4 as bought now, so that its gift is due.
        _old.Bought[Offer.KeyOf(Sale.MonthCard, 4)] = Server.Now;
        // The results are negated, so eight times false means that all eight gifts were given.
        // Only then does the refusal of all eight after the move say anything.
        Assert.Equal(new bool[8], Array.ConvertAll(TakeAll(_old), static taken => !taken));
        Move();
        Assert.Equal(new bool[8], TakeAll(_new));
    }

    /// <summary>Tries to take each kind of gift that payments bring, and returns which of them were given.</summary>
    private bool[] TakeAll(Player player) =>
    [
        Play(player, Activities.Recharges, 14),
        Play(player, Activities.CannonGoals, 5),
        Play(player, Activities.NobleWheel, 1, times: 1 + (VipLevel.Of(player) / 3)),
        NobleGifts.TakeLevelGift(player, 12).bSuccessed,
        NobleGifts.Draw(player).bSuccessed,
        _client.Ask<CMD_GP_TaskResult>(201, 242, new CMD_GP_TaskReward { wTaskID = 45, dwUserID = player.UserID, szPassword = Password }, 245).bSuccessed,
        Answer(player, new CMD_GP_GetVipWelfare { dwUserID = player.UserID }),
        Answer(player, new CMD_GP_ReceiveMonthCard { dwUserID = player.UserID, dwCardID = 4 }),
    ];

    private bool Play(Player player, int activity, uint reward, int times = 1, ushort place = 0)
    {
        var play = new CMD_GP_ActivityReward { wActivityID = (ushort)activity, dwUserID = player.UserID, dwFinishInfo = reward, wOperateIndex = place, szPassword = Password };
        // ToArray sends every request before the results are examined. Without it, Contains would
        // stop at the first success and leave turns of the wheel that the new account could still
        // take.
        return Enumerable.Range(0, times).Select(_ => _client.Ask<CMD_GP_ActivityResult>(201, 472, play, 475).bSuccessed).ToArray().Contains(true);
    }

    private bool Answer(Player player, Protocol.Record request)
    {
        // The answers to these requests differ in type, so success is read from the gold, which
        // must have grown by the time the answer has come.
        var gold = player.Gold;
        request.Proof = Password;
        _client.Send(201, PacketAttribute.Of(request.GetType()).Sub, request);
        _client.Next();
        return player.Gold > gold;
    }

    /// <summary>What was bought, collected and staked is the player's property, too.</summary>
    [Fact]
    public void NothingStaysBehind()
    {
        Server.Till.Pay(Server.Till.Order(_old, $"{(int)Sale.Pack}", "14", "68").OrderID);
        // One card is unread and one read; both must move. They are counted by the end of their
        // titles, so other letters don't matter.
        _old.Letters = [new() { Title = "10元京东卡" }, new() { Title = "50元京东卡", Read = true }];
        (_old.Collection.Suits, _old.Collection.BoxesAndKeys, _old.Collection.DiceHeld) = ([3, 7, 6, 5, 18], [6, 4, 2, 20], 9);
        (_old.Collection.Stones, _new.Collection.Stones) = ([0x13, 0, 0x03, 0x37, 0], [0, 0x21, 0, 0, 0]);
        // Together the accounts have 18 + 12 = 30 of the fifth suit, but one can hold only 20: the
        // new account is filled up to 20 and 10 stay with the old one.
        _new.Collection.Suits[4] = 12;
        (_old.MoleBoxes[2], _old.Diary.Tank, _old.PalaceAttacks[1]) = (3, 7_000, 19);
        _old.Bag[Goods.NuclearTorpedo.Item] = 5;
        _client.Ask<CMD_GP_SendActivityUserInfo>(201, 471, new CMD_GP_LoadActivityUserInfo { dwUserID = _old.UserID, wActivityID = Activities.Treasure }, 477);
        // Stakes the five tickets that are added up at the end.
        Play(_old, Activities.Treasure, 5, place: 1);
        Move();
        // The stones are set in hexadecimal and listed in decimal: 0x13 is 19, 0x21 is 33 and 0x37
        // is 55. The 33 was the new account's own and must survive the move.
        Assert.Equal("bag 2, cards 2, suits 3 7 6 5 20, boxes 6 4 2 20, dice 12, stones 19 33 3 55 0, mole boxes 3, tank 7000, attacks 19, tickets 5",
            $"bag {_new.BagOf(2).Bag}, cards {_new.Letters.Count(letter => letter.Title.EndsWith("京东卡"))}, suits {string.Join(' ', _new.Collection.Suits)}, "
            + $"boxes {string.Join(' ', _new.Collection.BoxesAndKeys)}, dice {_new.Collection.DiceHeld}, stones {string.Join(' ', _new.Collection.Stones)}, "
            + $"mole boxes {_new.MoleBoxes[2]}, tank {_new.Diary.Tank}, attacks {_new.PalaceAttacks[1]}, tickets {_new.TreasureStakes.Sum(stake => stake.Count)}");
        // The old account is left with nothing of these but the 10 suits that found no room.
        Assert.Equal((0, 10, 0L, 0, 0), (_old.BagOf(2).Bag, _old.Collection.Suits[4], _old.Diary.Tank, _old.Letters.Count, _old.TreasureStakes.Count));
    }

    private void Move()
    {
        // The console ties the code to the old account, so this must precede the request in which
        // the new account redeems it.
        Server.Execute("migrate ahai code");
        _client.Ask<CMD_GP_OperateSuccess>(201, 106, new CMD_GP_TRANS_USER { dwUserID = _new.UserID, szPassword = Password, szGUID = "code" }, 500);
    }

    public override void Dispose()
    {
        // The connection is closed before the base class cleans up.
        _client.Dispose();
        base.Dispose();
    }
}
