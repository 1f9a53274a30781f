using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>
/// Fish that start a mini game. Its result is decided with the catch, and paid when the player has seen it. Robots are paid after the
/// time that the game takes.
/// </summary>
public sealed partial class FishingTable
{
    private const int BoxCards = 48;
    private const int RandomRoll = 66;
    private const int TwoDice = 69;
    private const int SeaCarnival = 70;

    /// <summary>Factors on the ring of the sea carnival, by place. <see cref="RingPictures"/> has them in the order of their pictures.</summary>
    private static readonly double[] Ring = [80, 0.5, 500, 25, 50, 200, 0, 80, 25, 10, 300, 0, 100, 50, 0.5, 80, 200, 100, 0, 25, 10, 50, 300, 0];
    private static readonly double[] RingPictures = [0.5, 10, 25, 50, 80, 100, 200, 300, 500];

    // Prizes of the carnival. Tickets are worth as much as the gold that they replace.
    private const byte InGold = 1;
    private const byte InTickets = 2;

    private static readonly int[] Plate = [50, 300, 80, 150, 60, 500, 100];

    internal static bool IsGame(int kind) => kind is BoxCards or RandomRoll or TwoDice or SeaCarnival;

    /// <summary>Starts the mini game of a caught fish and returns the gold that it wins.</summary>
    private long SettleGame(CMD_S_CatchFish record, long stake)
    {
        PayPrize(record.chair_id);
        var (endType, score, seconds) = record.fish_kind switch
        {
            BoxCards => (1, HideBoxes(record, stake), 12),
            RandomRoll => (3, Roll(record, stake), 16),
            TwoDice => (2, ThrowTwo(record, stake), 8),
            _ when IsDeep => (0, TurnPlate(record, stake), 12),
            _ => (0, PlayCarnival(record, stake), 45),
        };
        var tickets = (int)record.nAwardScore.Where((_, turn) => record.cbLotteryType[turn] == InTickets).Sum();
        Table[record.chair_id]?.Player.Owe(Goods.Gold.ID, score);
        Table[record.chair_id]?.Player.Owe(Goods.RedPacket.ID, tickets);
        _chairs[record.chair_id].Prize = (endType, score, tickets, _now + (Table[record.chair_id] == null ? seconds : 120));
        return score;
    }

    private long HideBoxes(CMD_S_CatchFish record, long stake)
    {
        var boxes = Luck.Next(5, 11);
        for (var i = 0; i < boxes; i++) record.i64BoxFish[i] = stake * Luck.Next(5, 30);
        return record.i64BoxFish.Sum();
    }

    private long Roll(CMD_S_CatchFish record, long stake)
    {
        var times = Luck.Next(10) == 0 ? Luck.Next(300, 800) : Luck.Next(30, 160);
        for (int i = 3, rest = times; i >= 0; i--, rest /= 10) record.cbRandPoint[i] = (byte)(rest % 10);
        return stake * times;
    }

    private long ThrowTwo(CMD_S_CatchFish record, long stake)
    {
        var (first, second) = (Luck.Next(1, 7), Luck.Next(1, 7));
        (record.cbRandPoint[0], record.cbRandPoint[1]) = ((byte)first, (byte)second);
        return stake * (IsDeep ? (first + second) * 10 : first == second ? 30 : first + second);
    }

    /// <summary>Sends seven amounts, and the index of the one that is won.</summary>
    private long TurnPlate(CMD_S_CatchFish record, long stake)
    {
        for (var i = 0; i < 7; i++) record.i64LottryFish[i] = stake * Plate[i];
        record.i64LottryFish[7] = Luck.Next(7);
        return record.i64LottryFish[record.i64LottryFish[7]];
    }

    private long PlayCarnival(CMD_S_CatchFish record, long stake)
    {
        double sum = 0;
        for (var turn = 0; turn < 3; turn++)
        {
            var place = Luck.Next(Ring.Length);
            var picture = Array.IndexOf(RingPictures, Ring[place]) + 1;
            record.nLotteryIndex[turn] = place;
            var gold = stake * Ring[place];
            var tickets = Math.Round(gold / HallService.GoldPerTicket);
            var kind = record.cbLotteryType[turn] = tickets > 0 && Luck.Next(5) == 0 ? InTickets : InGold;
            record.nAwardScore[turn] = (float)(kind == InGold ? gold : tickets);
            if (kind == InGold) sum += gold;
            // All four reels show the picture from the ring if it pays; otherwise they differ.
            for (var reel = 0; reel < 4; reel++) record.nHappyIndex[turn, reel] = (byte)(picture > 0 ? picture : 1 + ((turn + reel * 2) % RingPictures.Length));
        }
        return (long)sum;
    }

    private void SeeGameEnd(Seat seat, CMD_C_SeeHappyEnd end)
    {
        if (_chairs[seat.Chair].Prize?.EndType == end.nEndType) PayPrize(seat.Chair);
    }

    private void PayPrize(ushort chair)
    {
        if (_chairs[chair].Prize is not { } prize) return;
        _chairs[chair].Prize = null;
        if (Table[chair]?.Player is { } player)
        {
            player.Owe(Goods.Gold.ID, -prize.Score);
            player.Owe(Goods.RedPacket.ID, -prize.Tickets);
            player.RedPackets += prize.Tickets;
        }
        else if (_chairs[chair].Robot is { } robot) robot.RedPackets += prize.Tickets;
        Pay(chair, prize.Score);
        _moneyChanged = true;
        if (_chairs[chair].PrizeNews is { } news) Table.Room.News.Tell(news);
        _chairs[chair].PrizeNews = null;
        Table.Send(new CMD_S_SeeHappyEnd { wChairID = chair, i64AwardScore = prize.Score, nEndType = prize.EndType }, except: Table[chair]);
    }

    private void PayRobotsPrizes()
    {
        for (ushort chair = 0; chair < Table.Chairs; chair++)
        {
            // While a new player is loading, the prize of the robot that sat there before must not be paid to that player.
            if (_chairs[chair].Prize?.Until <= _now && Table[chair] is null or { HasPlayed: true }) PayPrize(chair);
        }
    }
}
