using Protocol;
using static Protocol.CMD_GR_USER;
using static Protocol.CMD_LonghuServer;

namespace Server;

/// <summary>
/// Dragon-and-tiger: one round after the other, for the players at the table and a simulated crowd. Each round is dealt from a full pack,
/// and the players' red packets change when it is settled.
/// </summary>
public sealed class LonghuTable : TableGame
{
    private const int Free = 0, Betting = 100, Settled = 101;
    /// <summary>Seconds between two rounds, and seconds for betting and again for showing the result.</summary>
    private const int Pause = 6, Round = 15;

    /// <summary>Seconds that the table may wait for a second player. It doesn't announce them.</summary>
    private const int Wait = 50;
    private const int Remembered = 20;
    private const int CrowdSize = 40;

    private readonly Dictionary<Player, Stakes> _stakes = [];
    private readonly long[] _bets = new long[Areas];
    private readonly Queue<tagServerGameRecord> _history = [];
    private byte _state;
    private double _secondsLeft = Pause;
    private double _nextBet;

    /// <summary>Whether the table is empty. No rounds are played then.</summary>
    private bool _idle = true;

    /// <summary>Cards for the next round, if the console has set them.</summary>
    private (byte Dragon, byte Tiger)? _nextCards;

    public LonghuTable(Table table)
        : base(table) => On<CMD_C_PlaceBet>(Bet);

    public override byte Status => _state;

    private byte SecondsLeft => (byte)(_secondsLeft > Round ? 0 : Math.Max(0, _secondsLeft));

    /// <summary>Console command: sets the cards of the next round.</summary>
    public void Order(byte dragon, byte tiger) => _nextCards = (dragon, tiger);

    public override void Enter(Seat seat)
    {
        if (_idle) while (_history.Count < Remembered) Remember(Deal());
        SendScene(seat);
        seat.Send(new CMD_S_GameRecords { Rounds = [.. _history] });
        if (!_idle) return;
        _idle = false;
        Begin(Free, Table.Room.Has(Habits.Uncaused) ? Wait : Pause);
    }

    /// <summary>A player who leaves before the result gets the stakes back.</summary>
    public override void Leave(Seat seat)
    {
        if (_stakes.Remove(seat.Player, out var stakes)) ReturnStake(seat.Player, stakes.Total);
        if (Table.Players.Any(other => other != seat)) return;
        _idle = true;
        (_state, _secondsLeft) = (Free, Pause);
        Array.Clear(_bets);
    }

    public override void Tick(TimeSpan passed)
    {
        if (_idle) return;
        _secondsLeft -= passed.TotalSeconds;
        if (_state == Betting && !Table.Room.IsQuiet) BetAsCrowd(passed.TotalSeconds);
        if (_secondsLeft > 0) return;
        switch (_state)
        {
            case Free: Begin(Betting, Round); break;
            case Betting: Begin(Settled, Round); break;
            default: Begin(Free, Pause); break;
        }
    }

    private void Begin(byte state, int seconds)
    {
        (_state, _secondsLeft) = (state, seconds);
        switch (state)
        {
            case Free:
                Array.Clear(_bets);
                Table.Send(new CMD_S_GameFree { cbTimeLeave = SecondsLeft });
                break;
            case Betting:
                _nextBet = 0.5;
                Tell(seat => new CMD_S_GameStart { cbTimeLeave = SecondsLeft, lPlayFreeSocre = Purse(seat.Player), nListUserCount = CrowdSize });
                break;
            default:
                Settle();
                break;
        }
    }

    private void Settle()
    {
        var (dragon, tiger) = _nextCards ?? Deal();
        _nextCards = null;
        Remember((dragon, tiger));
        var winner = Math.Sign((tiger & 15) - (dragon & 15)) + 1;
        Tell(seat =>
        {
            var (won, revenue) = _stakes.TryGetValue(seat.Player, out var stakes) ? stakes.Settle(winner) : default;
            return new CMD_S_GameEnd
            {
                cbTimeLeave = SecondsLeft,
                cbCardCount = [1, 1],
                cbTableCardArray = new byte[,] { { dragon, 0, 0 }, { tiger, 0, 0 } },
                lPlayAllScore = won,
                lRevenue = revenue,
                lWinAreaScore = Stakes.Pays(winner, _bets[winner]),
            };
        });
        foreach (var (player, stakes) in _stakes)
        {
            var (won, revenue) = stakes.Settle(winner);
            var purse = Purse(player) + won - revenue;
            ReturnStake(player, stakes.Total);
            player.RedPackets = purse / 100.0;
            if (player.Seat is { IsReady: true } seat)
                seat.Send(new CMD_GR_MobileUserScore { dwUserID = player.UserID, UserScore = new tagMobileUserScore { lScore = purse } });
        }
        _stakes.Clear();
    }

    private void ShowBet(int chair, int area, long amount)
    {
        _bets[area] += amount;
        Table.Send(new CMD_S_PlaceBet { wChairID = (ushort)chair, cbBetArea = (byte)area, lBetScore = amount });
    }

    /// <summary>Places bets of the crowd: more of them at the beginning and the end of the betting time, and mostly small chips.</summary>
    private void BetAsCrowd(double passed)
    {
        _nextBet -= passed;
        while (_nextBet <= 0 && _secondsLeft > 0.6)
        {
            _nextBet += Luck.NextDouble() * (_secondsLeft is > 11 or < 4 ? 0.28 : 0.6);
            var area = Luck.Next(16) switch { < 7 => 0, < 9 => 1, _ => 2 };
            var chip = Stakes.Chips[(int)(Stakes.Chips.Length * Math.Pow(Luck.NextDouble(), 2))];
            ShowBet(Table.Chairs + Luck.Next(CrowdSize), area, chip);
        }
    }

    private (byte Dragon, byte Tiger) Deal()
    {
        byte[] pack = [.. Enumerable.Range(0, 64).Where(IsCard).Select(card => (byte)card)];
        Luck.Shuffle(pack);
        return (pack[0], pack[1]);
    }

    private void Remember((byte Dragon, byte Tiger) cards)
    {
        _history.Enqueue(new tagServerGameRecord { cbPlayerCount = (byte)(cards.Dragon & 15), cbBankerCount = (byte)(cards.Tiger & 15) });
        if (_history.Count > Remembered) _history.Dequeue();
    }

    private void SendScene(Seat seat)
    {
        var purse = Purse(seat.Player);
        if (_state == Free)
        {
            seat.Send(new CMD_S_StatusFree { cbTimeLeave = SecondsLeft, lPlayFreeSocre = purse });
            return;
        }
        var scene = new CMD_S_StatusPlay { cbTimeLeave = SecondsLeft, cbGameStatus = _state, lPlayFreeSocre = purse };
        _bets.CopyTo(scene.lAllBet, 0);
        if (_state == Betting && _stakes.TryGetValue(seat.Player, out var stakes))
        {
            for (var area = 0; area < Areas; area++) scene.lPlayBet[area] = stakes[area];
            scene.lPlayBetScore = stakes.Total;
        }
        seat.Send(scene);
    }

    private void Bet(Seat seat, CMD_C_PlaceBet bet)
    {
        if (_state != Betting) return;
        if (!_stakes.TryGetValue(seat.Player, out var stakes)) _stakes[seat.Player] = stakes = new Stakes();
        if (!stakes.Place(bet.cbBetArea, bet.lBetScore, Purse(seat.Player))) return;
        ReturnStake(seat.Player, -bet.lBetScore);
        ShowBet(seat.Chair, bet.cbBetArea, bet.lBetScore);
    }

    /// <summary>Returns a stake to the player, or takes it if it is negative. Staked money can't be spent elsewhere.</summary>
    private static void ReturnStake(Player player, long stake)
    {
        player.RedPackets += stake / 100.0;
        player.Owe(Goods.RedPacket.ID, -stake / 100);
    }

    private void Tell(Func<Seat, Record> record)
    {
        foreach (var seat in Table.Players)
            if (seat.IsReady) seat.Send(record(seat));
    }

    /// <summary>The player's red packets in hundredths, including the current stakes: clients subtract those themselves.</summary>
    private long Purse(Player player) => (long)Math.Round(player.RedPackets * 100) + (_stakes.GetValueOrDefault(player)?.Total ?? 0);
}
