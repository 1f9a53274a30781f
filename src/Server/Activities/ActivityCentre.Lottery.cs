using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

// The recharge lottery (activity 4): every 100 yuan that a player pays bring a ticket. A number is drawn at midnight, and its last digits win.
public sealed partial class ActivityCentre
{
    private const int TicketOffer = 17, YuanPerTicket = 100, Numbers = 100_000_000;

    /// <summary>Part of the day's pool that the first prize consists of, in percent.</summary>
    private const int TopShare = 30;

    /// <summary>Prizes for five or more, four, three, two and one last digits that match.</summary>
    private static readonly (string Name, int Winners, int Gold, int Goods, int Count)[] TicketPrizes =
        [("特等奖", 1, 0, 8, 2), ("一等奖", 3, 2_000_000, 7, 1), ("二等奖", 10, 500_000, 6, 1), ("三等奖", 50, 100_000, 5, 1), ("入围奖", 200, 20_000, 4, 1)];

    private static int PeriodOf(DateOnly day) => (day.Year * 10_000) + (day.Month * 100) + day.Day;

    private static int DrawnIn(int period) => new Random(period).Next(Numbers);

    /// <summary>Gold in the pool of a day. It only depends on the date.</summary>
    private static int PoolIn(int period) => 20_000_000 + new Random(period).Next(9_000_000);

    private static int GoldFor(int rank, int period) => rank == 0 ? PoolIn(period) / 100 * TopShare : TicketPrizes[rank].Gold;

    /// <summary>Index of the prize that a number wins; -1 for none.</summary>
    private static int RankOf(int period, int number)
    {
        var (drawn, alike) = (DrawnIn(period), 0);
        for (; alike < 5 && drawn % 10 == number % 10; alike++) (drawn, number) = (drawn / 10, number / 10);
        return alike == 0 ? -1 : 5 - alike;
    }

    private Record Lottery(Player player, CMD_GP_LotteryTick request)
    {
        var result = new CMD_GP_LotteryTickResult { cbTypeID = request.cbTypeID };
        switch (request.cbTypeID)
        {
            case 0:
                result.tagRechargeStorage = new() { i64Storage = PoolIn(PeriodOf(server.Today)), i64UpdateTimes = SecondsToMidnight };
                result.tagRechargeAwardInfo = new()
                {
                    szRankName = [.. TicketPrizes.Select(p => p.Name)], wRanCount = [.. TicketPrizes.Select(p => (ushort)p.Winners)],
                };
                foreach (var (i, prize) in TicketPrizes.Index())
                    (result.tagRechargeAwardInfo.GoodsInfo[i, 0], result.tagRechargeAwardInfo.GoodsInfo[i, 1]) =
                        (Offer.Item(Goods.Gold.ID, i == 0 ? TopShare : prize.Gold), Offer.Item(prize.Goods, prize.Count));
                result.tagRechargeAwardInfo.bStorage[0] = true;
                break;
            case 1:
                result.UserLotteryNumber = [.. TicketsOf(player).AsEnumerable().Reverse().Take(30).Select(Show)];
                break;
            case 2:
                var last = PeriodOf(server.Today.AddDays(-1));
                result.szRecordDate = $"{last}";
                result.RechargeWinning = [.. TicketPrizes.Index().Select(p => Winner(last, p.Index))];
                break;
        }
        return result;
    }

    /// <summary>The player's tickets, including those for the latest payments.</summary>
    private List<Ticket> TicketsOf(Player player)
    {
        while (player.Tickets.Count < player.Paid / YuanPerTicket) player.Tickets.Add(new Ticket(PeriodOf(player.Diary.Day), _random.Next(Numbers)));
        return player.Tickets;
    }

    /// <summary>Sends a player the prizes of the day's tickets, at midnight.</summary>
    private void PayTickets(Player player)
    {
        foreach (var ticket in TicketsOf(player).Where(ticket => !ticket.Paid))
        {
            ticket.Paid = true;
            if (RankOf(ticket.Period, ticket.Number) is not (>= 0 and var rank)) continue;
            var prize = TicketPrizes[rank];
            server.Chat.Send(player, new Letter
            {
                Title = $"充值寻宝{prize.Name}",
                Text = $"恭喜！您的寻宝号码{ticket.Number:00000000}在{ticket.Period}期中获得{prize.Name}。",
                Gifts = [new(Goods.Gold.ID, GoldFor(rank, ticket.Period)), new(prize.Goods, prize.Count)],
            });
        }
    }

    private tagUserLotteryNumber Show(Ticket ticket)
    {
        var shown = new tagUserLotteryNumber { szPeriods = $"{ticket.Period}", szFindNumber = $"{ticket.Number:00000000}" };
        if (ticket.Period == PeriodOf(server.Today)) return shown;
        var rank = RankOf(ticket.Period, ticket.Number);
        shown.cbStatus = (byte)(rank < 0 ? 2 : 1);
        if (rank >= 0)
            (shown.lAwardScore, shown.wAwardProID, shown.wProCount) =
                (GoldFor(rank, ticket.Period), (ushort)TicketPrizes[rank].Goods, (ushort)TicketPrizes[rank].Count);
        return shown;
    }

    /// <summary>Invents a winner for the list: a neighbour whose number has as many matching digits as the prize takes.</summary>
    private tagRechargeWinning Winner(int period, int rank)
    {
        var payers = Array.FindAll(Neighbour.All, one => one.Paid >= YuanPerTicket);
        var neighbour = payers[(period + rank) % payers.Length];
        var unit = (int)Math.Pow(10, 5 - rank);
        var (drawn, other) = (DrawnIn(period), new Random(period + rank).Next(Numbers / unit));
        // The next digit must differ, or the number would win a better prize.
        if (other % 10 == drawn / unit % 10) other = (other / 10 * 10) + ((other + 1) % 10);
        return new()
        {
            wRankID = (ushort)(rank + 1),
            wMemberOrder = (ushort)LevelOf(neighbour),
            szNickName = neighbour.Name,
            wFindCount = (uint)Math.Min(15 - (2 * rank), neighbour.Paid / YuanPerTicket),
            szFindNumber = $"{(other * unit) + (drawn % unit):00000000}",
            lAwardScore = GoldFor(rank, period),
            wAwardProID = (ushort)TicketPrizes[rank].Goods,
            wProCount = (ushort)TicketPrizes[rank].Count,
        };
    }
}
