using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>What swims: schools and single fish without end, and now and then a tide that changes the sea.</summary>
public sealed partial class FishingTable
{
    private const int Crowd = 34;
    private const int Crest = 60;

    /// <summary>How many fish clients lay out for each kind of tide, and which.</summary>
    private static readonly (int Kind, int[] Fish)[] s_tides =
    [
        (0, [.. Enumerable.Range(0, 225).Select(i => (i % 45) switch { 0 => 40, <= 10 => 12, _ => 2 })]),
        (2, Rows([6, 19, 19, 25, 25, 45, 45], [31, 12, 12, 4, 4, 0, 0])),
        (3, Rows([5, 6, 6, 15, 15, 20, 20], [28, 20, 20, 7, 7, 3, 3])),
    ];

    private readonly Dictionary<int, Fish> _fish = [];
    private int _lastFish;
    private double _nextSchool;
    private double _nextTide;
    private (int Kind, double End)? _tide;

    private static int[] Rows(int[] counts, int[] kinds) => [.. counts.Zip(kinds).SelectMany(row => Enumerable.Repeat(row.Second, row.First))];

    private void Swim()
    {
        foreach (var fish in _fish.Values.Where(f => f.End < _now).ToArray()) _fish.Remove(fish.ID);
        if (_tide != null || _now > _nextTide - 6 || _now < _nextSchool || _fish.Count > Crowd) return;
        _nextSchool = _now + (_fish.Count < 12 ? 0.25 : 0.6 + (_random.NextDouble() * 0.8));

        int pick = _random.Next(Species.Common.Sum(s => s.Often));
        var species = Species.Common.First(s => (pick -= s.Often) < 0);
        var path = SwimPath.Any(species, _random);
        int count = _random.Next(1, species.School + 1);
        double seconds = 500.0 / species.Speed;
        for (int i = 0; i < count; i++)
        {
            double wait = i / 2 * 0.55 * 42 / species.Speed;
            var offset = count == 1 ? default : new FPoint { x = 0, y = (i % 2 * 46) - 23 };
            var fish = new Fish(++_lastFish, species, path, _now + wait, _now + wait + seconds, offset);
            _fish[fish.ID] = fish;
            Table.Send(Game, 101, Trace(fish));
        }
    }

    private CMD_S_FishTrace Trace(Fish fish)
    {
        var trace = new CMD_S_FishTrace
        {
            fish_id = fish.ID,
            fish_kind = fish.Species.Kind,
            path_delay_ = (int)(Math.Max(0, fish.Start - _now) * 1000),
            path_offset_ = fish.Offset,
            nBaseMul = fish.Species.Worth,
        };
        fish.Path!.Write(trace);
        return trace;
    }

    private void TurnTide()
    {
        if (_tide is { } tide)
        {
            if (_now < tide.End) return;
            _tide = null;
            _nextTide = _now + 150 + _random.Next(60);
            return;
        }
        if (_now < _nextTide) return;
        var (kind, fish) = s_tides[_random.Next(s_tides.Length)];
        _fish.Clear();
        _tide = (kind, _now + Crest);
        Table.Send(Game, 110, new CMD_S_NewSwitchScene { scene_kind = kind, fish_count = fish.Length, fish_strat_id = _lastFish + 1 });
        foreach (int one in fish) _fish[++_lastFish] = new Fish(_lastFish, Species.Of(one), null, _now, _now + Crest, default);
    }

    /// <summary>The sea stands still: everything that would happen in it happens later.</summary>
    private void Hold(double seconds)
    {
        foreach (var fish in _fish.Values.ToArray()) _fish[fish.ID] = fish with { Start = fish.Start + seconds, End = fish.End + seconds };
        _nextTide += seconds;
        if (_tide is { } tide) _tide = (tide.Kind, tide.End + seconds);
    }
}
