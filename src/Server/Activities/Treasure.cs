/*
 * Runs a raffle in rounds of 180 seconds. The first request for records or call of Show makes Open
 * start it; from then on Begin reschedules itself, and each round ends with Draw before the next
 * one begins. Tickets are kept in each player's TreasureStakes, and count while the stake is open
 * and bears the current _cycle. That string must therefore stay the same from staking until Draw
 * has closed the stakes. GiveBack refunds stakes whose round was never drawn.
 */
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>
/// Treasures that are drawn every few minutes. Each nuclear missile staked on one is a ticket. Neighbours take part, too, and have all their
/// tickets from the start, so that the chance that a player reads is the true one.
/// </summary>
internal sealed class Treasure(PracticeServer server)
{
    private const int Seconds = 180;

    private const int MostTickets = 1_000;
    private const int MostRecords = 30;

    /// <summary>The treasures, with the number of neighbours' tickets: these are worth a little more than the treasure.</summary>
    public static readonly (int Goods, int Count, int Others)[] Prizes =
    [
        (1, 9_500_000, 10), (8, 19, 20), (2, 12_000, 20), (1, 28_500_000, 30), (7, 38, 20), (8, 95, 100),
    ];

    private readonly Random _random = server.World.Luck();
    private readonly List<tagLuckTreasureRecord> _winners = [];
    private string _cycle = "";
    private int _number;
    private DateTime _start;

    public void Register(Handlers handlers)
    {
        handlers.OnAnybody<CMD_GP_LuckTreasureRecord>((from, request) =>
        {
            Open();
            // User id 0 asks for the public list of winners and needs no proof. Any other id gets
            // the player's own stakes, and only if the request is proven.
            if (request.dwUserID == 0) from.Send(new CMD_GP_LuckTreasureRecordResult { cbRecordType = 1, otherRecord = [.. _winners] });
            else if (server.Proven(from, request) is { } player)
            {
                from.Send(new CMD_GP_LuckTreasureRecordResult
                {
                    cbRecordType = 2,
                    selfRecord = [.. player.TreasureStakes.Select(stake => new tagMyLuckTreasureRecord
                    {
                        wBetTimes = (ushort)stake.Count, szCycleInfo = stake.Cycle, szTime = $"{stake.Time:MM-dd HH:mm}",
                    })],
                });
            }
        });
        // Stakes are stored with the player but the timer of a round is not, so open stakes of an
        // earlier run would never be drawn.
        server.After(0, () =>
        {
            foreach (var player in server.Accounts.All()) GiveBack(player);
        });
    }

    public tagLuckTreasureCycle Show(Player player)
    {
        Open();
        // The time is what is left of the round in whole seconds, rounded up: 170.5 seconds after
        // the start it is 10. The chance is in hundredths of a percent: 5 own tickets among 15
        // give 10,000 * 5 / 15 = 3,333.
        return new()
        {
            szCycleInfo = _cycle,
            i64LutteryDrawTime = (long)Math.Ceiling(Math.Clamp(Seconds - (server.Now - _start).TotalSeconds, 0, Seconds)),
            LuckTreasureNew = [.. Prizes.Select((prize, i) =>
            {
                var (own, all) = (TicketsOf(player, i), AllTickets(i));
                return new tagLuckTreasureNew
                {
                    wIndex = (ushort)(i + 1),
                    GoodsInfo = Offer.Item(prize.Goods, prize.Count),
                    wMeBetTimes = (ushort)own,
                    wFinishTimes = (ushort)all,
                    wPro = (ushort)(10_000 * own / Math.Max(1, all)),
                };
            })],
        };
    }

    /// <summary>
    /// The prize is numbered from 1 here but from 0 in the stakes. Its range is checked before it
    /// is used as an index, and missiles are spent last, so that a refusal by an earlier check
    /// costs nothing.
    /// </summary>
    public CMD_GP_ActivityResult Stake(Player player, int count, int prize)
    {
        if (_cycle == "" || prize < 1 || prize > Prizes.Length) return new() { szNotifyContent = "本期夺宝已结束！" };
        if (TicketsOf(player, prize - 1) + count > MostTickets) return new() { szNotifyContent = $"每件奖品每期最多投入{MostTickets}枚核导弹！" };
        if (count < 1 || !HallService.Spend(player, Goods.NuclearTorpedo.Item, count))
            return new() { szNotifyContent = "您的核导弹不足！" };
        player.TreasureStakes.Insert(0, new(_cycle, prize - 1, count, server.Now, Open: true));
        // Only closed stakes may be dropped, because open ones are tickets of a coming draw. New
        // stakes go to the front, so the last closed one is the oldest.
        if (player.TreasureStakes.Count(stake => !stake.Open) > MostRecords)
            player.TreasureStakes.RemoveAt(player.TreasureStakes.FindLastIndex(stake => !stake.Open));
        return new() { bSuccessed = true, wRecordIndex = [(ushort)prize, (ushort)count, 0] };
    }

    private int TicketsOf(Player player, int prize) =>
        player.TreasureStakes.Where(stake => stake.Open && stake.Cycle == _cycle && stake.Prize == prize).Sum(stake => stake.Count);

    private int AllTickets(int prize) =>
        Prizes[prize].Others + server.Accounts.All().Sum(player => TicketsOf(player, prize));

    /// <summary>Starts the first cycle, and invents the winners of two earlier ones.</summary>
    private void Open()
    {
        if (_cycle != "") return;
        // The invented rounds start 360 and 180 seconds ago, so the second ends just now. Name
        // comes first because NoteWinner reads _cycle and _start.
        for (var ago = 2; ago > 0; ago--)
        {
            Name(server.Now.AddSeconds(-Seconds * ago));
            foreach (var (goods, count, _) in Prizes) NoteWinner(goods, count);
        }
        Begin();
    }

    private void Name(DateTime start)
    {
        _start = start;
        // The start to the minute, then a running number in two digits, which goes from 99 to 00.
        // The invented rounds use 01 and 02, so the first real one ends in 03.
        _cycle = $"{_start:yyMMddHHmm}{++_number % 100:00}";
    }

    private void NoteWinner(int goods, int count) =>
        _winners.Insert(0, new() { GoodsInfo = Offer.Item(goods, count), szCycleInfo = _cycle, szTime = $"{_start.AddSeconds(Seconds):MM-dd HH:mm}" });

    private void Begin()
    {
        Name(server.Now);
        server.After(Seconds, () =>
        {
            // Draw has to come first: Begin changes _cycle, and the tickets of the old round would
            // no longer be found.
            Draw();
            Begin();
        });
    }

    private void Draw()
    {
        // Collected before any draw. Winning one treasure takes a player off this set, so nobody
        // who won gets the letter for losers as well.
        var losers = server.Accounts.All().Where(player => player.TreasureStakes.Exists(stake => stake.Open && stake.Cycle == _cycle)).ToHashSet();
        foreach (var (i, (goods, count, others)) in Prizes.Index())
        {
            var players = server.Accounts.All().Select(player => (Player: player, Tickets: TicketsOf(player, i))).Where(one => one.Tickets > 0).ToArray();
            // Players' tickets come first in the range, and the rest are the neighbours'. With 10
            // others and players holding 3 and 2, rolls 0 to 2 and 3 to 4 win for them; 5 to 14
            // leave Find with a default whose Player is null, and no letter is sent.
            var ticket = _random.Next(others + players.Sum(one => one.Tickets));
            if (Array.Find(players, one => (ticket -= one.Tickets) < 0).Player is { } winner)
            {
                losers.Remove(winner);
                server.Chat.Send(winner, new()
                {
                    Title = "恭喜您夺宝成功",
                    Text = $"您在第{_cycle}期幸运夺宝中获得了大奖，请查收附件！",
                    Gifts = [new(goods, count)],
                });
            }
            NoteWinner(goods, count);
        }
        foreach (var loser in losers) server.Chat.Send(loser, new() { Title = "夺宝结果", Text = $"很遗憾，您在第{_cycle}期幸运夺宝中没有中奖。祝您下次好运！" });
        if (_winners.Count > MostRecords) _winners.RemoveRange(MostRecords, _winners.Count - MostRecords);
        // Closing waits until all treasures are drawn, since TicketsOf ignores closed stakes.
        foreach (var player in server.Accounts.All()) Close(player, _cycle);
    }

    /// <summary>Returns missiles by letter if the server ended before their draw.</summary>
    private void GiveBack(Player player)
    {
        // One letter for each round returns the sum of its stakes, and closing them keeps them
        // from being returned again. A round that has already been opened in this run is left
        // alone.
        foreach (var cycle in player.TreasureStakes.Where(stake => stake.Open && stake.Cycle != _cycle).GroupBy(stake => stake.Cycle).ToArray())
        {
            server.Chat.Send(player, new() { Title = "夺宝取消", Text = $"第{cycle.Key}期幸运夺宝没有开奖，您的核导弹已退还。", Gifts = [new(8, cycle.Sum(stake => stake.Count))] });
            Close(player, cycle.Key);
        }
    }

    private static void Close(Player player, string cycle)
    {
        // Stakes are immutable records, so each is replaced in its place, which keeps the newest
        // first.
        for (var i = 0; i < player.TreasureStakes.Count; i++)
            if (player.TreasureStakes[i].Cycle == cycle) player.TreasureStakes[i] = player.TreasureStakes[i] with { Open = false };
    }
}
