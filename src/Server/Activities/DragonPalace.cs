/*
 * Deals a random hand for a stake, rates it as one of ten legions and pays a multiple of the
 * stake, for the best three also a part of a common pool. Attack does this and counts attacks per
 * stake; OpenBox trades those counts for a bonus. Enter and Tell only report, except that Enter
 * claims the introduction and Tell fills an empty list of records. The pool and the records are
 * shared by all players and live in memory, while the counts are kept on the player.
 */
using static Protocol.CMD_GC_USER;

namespace Server;

/// <summary>The battle in the dragon palace (chat, main command 6). It is played with 5 of 48 cards, in four colours of twelve.</summary>
internal sealed class DragonPalace(World world)
{
    /// <summary>
    /// Special is the exclusive upper bound for the legions that Tell makes up.
    /// </summary>
    private const int Ranks = 12, Deck = 48, Cards = 5, AttacksForBox = 20, MostRecords = 30, LeastTold = 4, Special = 8;

    /// <summary>Key in the player's claims that marks the introduction to the dragon palace as seen.</summary>
    private const int Palace = 900;

    /// <summary>
    /// Clients name a stake by its level from 1, and the same level less one is the index into
    /// player.PalaceAttacks. Attack takes the last entry as the highest stake.
    /// </summary>
    private static readonly int[] Stakes = [10_000, 50_000, 100_000, 500_000];

    /// <summary>What each legion wins, in tenths of the stake, and its part of the pool in percent.</summary>
    public static readonly (int Tenths, int Pool)[] Legions =
    [
        (0, 0), (12, 0), (30, 0), (50, 0), (80, 0), (120, 0), (150, 0), (400, 1), (2_000, 5), (5_000, 20),
    ];

    private readonly Random _random = world.Luck();
    private readonly List<tagPalaceDBRecordInfo> _records = [];
    private long _pool = 58_000_000;

    public void Register(Handlers handlers)
    {
        handlers.On(6, 1, Enter);
        handlers.On<CMD_CS_C_ChangeAttackPalaceDB>((player, request) => Attack(player, request.nEnterValue));
        handlers.On<CMD_CS_C_OpenTreasureBoxPalaceDB>((player, request) => OpenBox(player, request.nEnterValue));
        handlers.On(6, 4, Tell);
    }

    private CMD_CS_S_EnterPalaceDB Enter(Player player)
    {
        if (VipLevel.Of(player) == 0) return new() { dwResult = 1, szDescribeString = "贵族1才可进入" };
        var isFirst = player.Claim(Palace, 0);
        return new()
        {
            cbFirst = isFirst ? (byte)1 : (byte)0,
            nAttackValue = Stakes,
            nTreasureBoxCondition = [.. Stakes.Select(_ => AttacksForBox)],
            nLastAttackTimes = player.PalaceAttacks,
            nEnterValue = 1,
            i64AwardStorage = _pool,
            i64UserScore = player.Gold,
        };
    }

    private CMD_CS_S_AttackPalaceDB Attack(Player player, int level)
    {
        if (level < 1 || level > Stakes.Length || player.Gold < Stakes[level - 1])
            return new() { dwResult = 1, szDescribeString = "您的金币不足！无法继续战斗！", i64UserScore = player.Gold, i64AwardStorage = _pool };
        var stake = Stakes[level - 1];
        // Sorting by random keys shuffles the deck, so the five cards are all different.
        var cards = Enumerable.Range(1, Deck).OrderBy(_ => _random.Next()).Take(Cards).ToArray();
        var legion = LegionOf(cards);
        // The pool gets its percent before the share is taken. With legion 10, a stake of 100,000
        // and 58,001,000 in the pool, 20 percent is 11,600,200, and a fifth of that, 2,320,040, is
        // won.
        _pool += stake / 100;
        // With a lower stake, players win a smaller part of the pool.
        var share = _pool * Legions[legion - 1].Pool / 100 * stake / Stakes[^1];
        _pool -= share;
        // The multiple includes the stake, which is taken off below: legion 2 at 10,000 pays
        // 12,000, a gain of 2,000.
        var won = ((long)stake * Legions[legion - 1].Tenths / 10) + share;
        player.Gold += won - stake;
        player.PalaceAttacks[level - 1]++;
        // Legion 1 wins nothing and is not counted, so index 0 stands for legion 2.
        if (legion > 1) player.PalaceLegions[legion - 2]++;
        if (legion >= LeastTold) Note(player.NickName, legion, won);
        return new()
        {
            i64AwardStorage = _pool,
            nAttackAwardIndex = legion,
            nAttackAwardScore = won,
            nEnterValue = level,
            i64AttackAwardStorage = share,
            nAttackTimes = player.PalaceAttacks[level - 1],
            i64UserScore = player.Gold,
            cbCardData = [.. cards.Select(card => (byte)card)],
        };
    }

    private CMD_CS_S_PalaceDBOpenTreasureBox OpenBox(Player player, int level)
    {
        if (level < 1 || level > Stakes.Length || player.PalaceAttacks[level - 1] < AttacksForBox)
            return new() { dwResult = 1, szDescribeString = "您还没有达到领取条件！" };
        // Subtracting keeps surplus attacks for the next box: 23 become 3.
        player.PalaceAttacks[level - 1] -= AttacksForBox;
        // Draws 5 to 15 tenths, so a box holds between half and one and a half times the stake.
        var won = Stakes[level - 1] * (long)_random.Next(5, 16) / 10;
        player.Gold += won;
        return new()
        {
            i64UserScore = player.Gold, nEnterValue = level, i64AwardScore = won, i64AwardStorage = _pool, nAttackTimes = player.PalaceAttacks[level - 1],
        };
    }

    /// <summary>The legion for a hand of cards, from 1 for nothing special to 10 for the five highest cards of one colour.</summary>
    public static int LegionOf(int[] cards)
    {
        // Cards run from 1 to 48, twelve to a colour: card 13 is the lowest rank of the second
        // colour.
        var ranks = cards.Select(card => (card - 1) % Ranks).Order().ToArray();
        // Five different ranks that span four steps must be consecutive. The highest rank does not
        // join up with the lowest.
        var isStraight = ranks.Distinct().Count() == Cards && ranks[^1] - ranks[0] == Cards - 1;
        var isOneColor = cards.Select(card => (card - 1) / Ranks).Distinct().Count() == 1;
        // Matches the sizes of groups of equal rank, largest first. The order of the cases
        // matters, as the wider patterns would otherwise catch better hands. Cards 1, 2, 13, 14
        // and 25 have ranks 0, 1, 0, 1 and 0, which gives [3, 2] and legion 7.
        return (ranks.GroupBy(rank => rank).Select(group => group.Count()).OrderDescending().ToArray(), isStraight, isOneColor) switch
        {
            (_, true, true) => ranks[^1] == Ranks - 1 ? 10 : 9,
            ([4, 1], _, _) => 8,
            ([3, 2], _, _) => 7,
            (_, _, true) => 6,
            (_, true, _) => 5,
            ([3, ..], _, _) => 4,
            ([2, 2, 1], _, _) => 3,
            ([2, ..], _, _) => 2,
            _ => 1,
        };
    }

    private CMD_GC_S_PalaceDBRecord Tell(Player player)
    {
        if (_records.Count == 0)
            foreach (var neighbour in Neighbour.All)
            {
                // Legions 4 to 7 have no part in the pool, so the multiple alone gives the whole
                // win.
                var legion = _random.Next(LeastTold, Special);
                Note(neighbour.Name, legion, (long)Stakes[_random.Next(Stakes.Length)] * Legions[legion - 1].Tenths / 10);
            }
        return new() { nMeAwardTimes = player.PalaceLegions, tagRecord = [.. _records] };
    }

    private void Note(string name, int legion, long won)
    {
        // The newest record goes first, so the one cut off at the end is the oldest.
        _records.Insert(0, new() { nAwardIndex = legion, i64AwardScore = won, szNickName = name, szDateTime = $"{world.Now:MM-dd HH:mm}" });
        if (_records.Count > MostRecords) _records.RemoveAt(MostRecords);
    }
}
