using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Server;

/// <summary>
/// The piranha horn. By turns it calls a boss that swims through, and one that stays in the middle of the sea. With the second one come
/// three small piranhas for every seat, which bite now and then; a bite that does harm pays gold.
/// </summary>
public sealed partial class FishingTable
{
    private const int SmallPiranha = 49;
    private const int GoldenPiranha = 50;
    private const int LastPiranha = 57;
    private const int PerSeat = 3;

    /// <summary>Seconds that a biting piranha takes to reach its seat.</summary>
    private const double LungeSeconds = 0.8;

    private static readonly int[] SwimThrough = [52, 53, 55, 56, 57];

    /// <summary>Kinds of bosses that stay; 51, the king of the piranhas, comes most often.</summary>
    private static readonly int[] Stay = [51, 51, 51, 51, 52, 53, 54, 55, 56];

    private readonly List<(double At, ushort Chair, int Harm)> _bites = [];

    /// <summary>The piranhas that are there. Small contains the ids of the small ones, three for each chair in turn.</summary>
    private (ushort Chair, int Boss, bool Stays, int[] Small)? _piranhas;
    private bool _bossStays;
    private double _nextBite;

    private string? WhyNoPiranhas => !Kind.HasHorn ? "该道具暂不能使用！" : _piranhas != null ? "食人鱼已经来了，请稍后再召唤！" : IsTideNear ? "鱼潮来袭，请稍后再召唤！" : null;

    private IEnumerable<int> SmallPiranhas => _piranhas?.Small.Where(_fish.ContainsKey) ?? [];

    private void CallPiranhas(CMD_S_UserPropertyStart start)
    {
        var kinds = _bossStays ? Stay : SwimThrough;
        var species = Species.Of(kinds[Luck.Next(kinds.Length)]);
        (start.nFishID, start.nFishKind, start.bBoss) = (++_lastFish, species.Kind, !_bossStays);
        if (_bossStays)
        {
            _fish.Clear();
            _fish[_lastFish] = new Fish(_lastFish, species, null, _now, _now + start.nTimes + 5, default);
        }
        else
        {
            SwimOff(start, species, _now);
        }
        _piranhas = (start.wChairID, _lastFish, _bossStays, []);
        _bossStays = !_bossStays;
        _nextBite = _now + 2;
        _nextTide = Math.Max(_nextTide, _now + start.nTimes + 10);
    }

    private void PlayPiranhas()
    {
        foreach (var bite in _bites.Where(b => b.At <= _now).ToArray())
        {
            Pay(bite.Chair, bite.Harm);
            _moneyChanged = true;
            _bites.Remove(bite);
        }
        if (_piranhas is not { } game) return;
        if (!HasSkill(game.Chair, Goods.CallSuperFish.Item) || !_fish.ContainsKey(game.Boss)) EndPiranhas();
        else if (game.Stays && !IsFrozen && _now >= _nextBite)
        {
            _nextBite = _now + 0.6 + Luck.NextDouble();
            if (game.Small.Length == 0) BringSmallPiranhas(game.Boss);
            else Bite(game.Small);
        }
    }

    private void BringSmallPiranhas(int boss)
    {
        var small = new int[Table.Chairs * PerSeat];
        for (var i = 0; i < small.Length; i++)
        {
            small[i] = ++_lastFish;
            _fish[_lastFish] = new Fish(_lastFish, Species.Of(SmallPiranha), null, _now, _fish[boss].End, default);
        }
        _piranhas = _piranhas!.Value with { Small = small };
        Table.Send(Lined(small));
    }

    private CMD_S_SmallPiranhaInfo Lined(int[] small) => new()
    {
        SmallInfo = [.. small.Chunk(PerSeat).Select((ids, chair) => new tagSmallPrianhaInfo
        {
            wChairID = (ushort)chair,
            nFishID = [.. ids.Select(id => _fish.ContainsKey(id) ? id : 0)],
            nFishKind = [.. ids.Select(id => _fish.GetValueOrDefault(id)?.Species.Kind ?? 0)],
        })],
    };

    private void Bite(int[] small)
    {
        var place = Luck.Next(small.Length);
        var chair = (ushort)(place / PerSeat);
        if (!_fish.TryGetValue(small[place], out var fish)) return;
        var harm = Luck.Next(3) == 0 ? MultipleOf(chair) * Luck.Next(1, 6) : 0;
        if (Table[chair] != null)
        {
            // Bites pay only a small part of what the player has shot: neither sitting still nor calling piranhas again and again must pay.
            harm = (int)Math.Min(harm, _chairs[chair].ShotSinceBite / 30);
            _chairs[chair].ShotSinceBite = 0;
        }
        if (harm > 0)
        {
            _fish[fish.ID] = fish with { Species = Species.Of(GoldenPiranha) };
            _bites.Add((_now + LungeSeconds, chair, harm));
        }
        Table.Send(new CMD_S_PiranhaAttack { wChairID = chair, nFishID = fish.ID, nIndexForPlayer = place % PerSeat, nHarmScore = harm });
    }

    /// <summary>Hits pay two thirds of what they cost, and the final catch the rest.</summary>
    private void HitPiranhaBoss(ushort chair, Fish fish, long stake, long cost)
    {
        if (Luck.NextDouble() < 0.3 * Chance(chair, fish.Species, stake)) Catch(chair, fish, stake * fish.Species.Worth);
        else if (Luck.Next(12) == 0) StrikeGold(chair, fish, cost * Luck.Next(3, 14));
    }

    /// <summary>Removes the piranhas: their boss was caught, the time is over, or a tide comes.</summary>
    private void EndPiranhas()
    {
        if (_piranhas is not { } game) return;
        foreach (var id in game.Small.Append(game.Boss)) _fish.Remove(id);
        _piranhas = null;
        _running.RemoveAll(s => s.Skill.Item == Goods.CallSuperFish.Item);
        Table.Send(Game, TableCommand.PiranhasOver);
    }

    /// <summary>Shows the piranhas to a player who arrives. The player's own horn is reported as a neighbour's, or the client would count it twice.</summary>
    private void TellPiranhas(Seat seat)
    {
        if (_piranhas is not { Stays: true } game || !_fish.TryGetValue(game.Boss, out var boss)) return;
        seat.Send(new CMD_S_UserPropertyStart
        {
            wChairID = game.Chair == seat.Chair ? (ushort)((game.Chair + 1) % Table.Chairs) : game.Chair,
            nPropertyID = Goods.CallSuperFish.Item,
            nTimes = (int)(_running.Find(s => s.Skill.Item == Goods.CallSuperFish.Item).End - _now),
            nFishID = boss.ID,
            nFishKind = boss.Species.Kind,
        });
        if (game.Small.Length > 0) seat.Send(Lined(game.Small));
    }
}
