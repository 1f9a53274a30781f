/*
 * Turns shots into cash and cash into tickets. CountShotForCash fills Player.CashShots up to 60,
 * DrawCash trades a full count for a random prize in Player.Cash, and ExchangeCash moves whole
 * units of that cash into RedPackets. The diary's count of draws limits how often this works.
 */
using static Protocol.CMD_FishRedPacketServer;

namespace Server;

/// <summary>Draws for cash red packets, which players earn by shooting.</summary>
public sealed partial class FishingTable
{
    private const int ShotsForDraw = 60;
    private const int DrawsPerDay = 3;

    private static readonly float[] CashPrizes = [0.5f, 1, 2, 5, 10];

    private static int DrawsLeft(Player player) => DrawsPerDay - (int)player.Diary.Count(Deed.CashDraws);

    private void TellCash(Seat seat)
    {
        seat.Send(new CMD_S_CashRedStatus
        {
            wTaskTimes = (ushort)DrawsLeft(seat.Player),
            fMeRedPacket = seat.Player.Cash,
            nAllFireMul = ShotsForDraw,
            nFireMul = seat.Player.CashShots,
            fRedPacket = CashPrizes,
            dtEndTime = SecondsOfToday(),
        });
    }

    /// <summary>
    /// Runs to the next midnight of World.Now, so 23:00 gives 3600.
    /// </summary>
    private int SecondsOfToday() => (int)(World.Now.Date.AddDays(1) - World.Now).TotalSeconds;

    private void CountShotForCash(Seat seat)
    {
        // Shots beyond 60 aren't saved up for the next draw.
        if (DrawsLeft(seat.Player) <= 0 || seat.Player.CashShots >= ShotsForDraw) return;
        // 60 is a multiple of 5, so the shot that completes a draw is reported at once.
        if (++seat.Player.CashShots % 5 == 0) TellCash(seat);
    }

    /// <summary>Console command: the first player has shot enough for a draw.</summary>
    public void EarnDraw()
    {
        var seat = Table.Players.First();
        seat.Player.CashShots = ShotsForDraw;
        TellCash(seat);
    }

    private void DrawCash(Seat seat)
    {
        var player = seat.Player;
        if (DrawsLeft(player) <= 0 || player.CashShots < ShotsForDraw) return;
        // The lower of two picks favours small prizes: 9 of 25 pairs give index 0, just one gives
        // index 4.
        var prize = Math.Min(Luck.Next(CashPrizes.Length), Luck.Next(CashPrizes.Length));
        // Must come before the reply, whose DrawsLeft has to include this draw.
        player.Diary.Note(Deed.CashDraws);
        (player.CashShots, player.Cash) = (0, player.Cash + CashPrizes[prize]);
        seat.Send(new CMD_S_CashRedResult
        {
            nResultIndex = prize,
            wTaskTimes = (ushort)DrawsLeft(player),
            nAllFireMul = ShotsForDraw,
            dtEndTime = SecondsOfToday(),
        });
    }

    private void ExchangeCash(Seat seat)
    {
        var player = seat.Player;
        // Cash of 2.5 gives 2 tickets and leaves 0.5.
        var tickets = MathF.Floor(player.Cash);
        player.RedPackets += tickets;
        player.Cash -= tickets;
        seat.Send(new CMD_S_CashRedPacketExchange
        {
            nResult = tickets > 0 ? 0 : 1, dAwardTicket = tickets, szErrorDescribe = tickets > 0 ? "" : player.Cash > 0 ? "满1元即可兑换！" : "还没有可以兑换的红包！",
        });
        // After an exchange, clients show 0: the rest has to be sent again.
        if (player.Cash > 0) TellCash(seat);
    }
}
