using static Protocol.CMD_FishRedPacketServer;

namespace Server;

/// <summary>Shots earn draws for cash red packets.</summary>
public sealed partial class FishingTable
{
    private const int ShotsForDraw = 60;
    private const int DrawsPerDay = 3;

    private static readonly float[] CashPrizes = [0.5f, 1, 2, 5, 10];

    private readonly (int Shots, int Drawn, float Cash)[] _cash = new (int, int, float)[Table.Chairs];

    private void TellCash(Seat seat)
    {
        var (shots, drawn, cash) = _cash[seat.Chair];
        seat.Send(new CMD_S_CashRedStatus
        {
            wTaskTimes = (ushort)(DrawsPerDay - drawn),
            fMeRedPacket = cash,
            nAllFireMul = ShotsForDraw,
            nFireMul = shots,
            fRedPacket = CashPrizes,
            dtEndTime = SecondsOfToday(),
        });
    }

    private int SecondsOfToday() => (int)(World.Now.Date.AddDays(1) - World.Now).TotalSeconds;

    private void CountShotForCash(Seat seat)
    {
        ref var cash = ref _cash[seat.Chair];
        if (cash.Drawn >= DrawsPerDay || cash.Shots >= ShotsForDraw) return;
        if (++cash.Shots % 5 == 0) TellCash(seat);
    }

    /// <summary>The first player has shot enough for a draw.</summary>
    public void EarnDraw()
    {
        var seat = Table.Players.First();
        _cash[seat.Chair].Shots = ShotsForDraw;
        TellCash(seat);
    }

    private void DrawCash(Seat seat)
    {
        ref var cash = ref _cash[seat.Chair];
        if (cash.Drawn >= DrawsPerDay || cash.Shots < ShotsForDraw) return;
        var prize = Math.Min(Luck.Next(CashPrizes.Length), Luck.Next(CashPrizes.Length));
        cash = (0, cash.Drawn + 1, cash.Cash + CashPrizes[prize]);
        seat.Send(new CMD_S_CashRedResult
        {
            nResultIndex = prize,
            wTaskTimes = (ushort)(DrawsPerDay - cash.Drawn),
            nAllFireMul = ShotsForDraw,
            dtEndTime = SecondsOfToday(),
        });
    }

    private void ExchangeCash(Seat seat)
    {
        ref var cash = ref _cash[seat.Chair];
        var tickets = Math.Floor(cash.Cash * 10);
        if (tickets > 0)
        {
            seat.Player.RedPackets += tickets;
            cash.Cash = 0;
        }
        seat.Send(new CMD_S_CashRedPacketExchange { nResult = tickets > 0 ? 0 : 1, dAwardTicket = tickets, szErrorDescribe = tickets > 0 ? "" : "还没有可以兑换的红包！" });
    }
}
