using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Server;

/// <summary>What swims: schools and single fish without end.</summary>
public sealed partial class FishingTable
{
    private const int Crowd = 50;
    private const int VisitSeconds = 25;

    private static readonly int[] VisitingKinds = [34, 35, 36, 37, 39];

    private readonly Dictionary<int, Fish> _fish = [];
    private int _lastFish;
    private double _nextSchool;
    private double _nextBoss;
    private int _visitor;
    private double _nextVisit;

    private bool IsDeep => Kind.Sea == Sea.Deep;

    private bool IsBossScene => Kind.Sea == Sea.Bosses;

    internal IEnumerable<Fish> Swimming => _fish.Values;

    private void Swim()
    {
        foreach (var fish in _fish.Values.Where(f => f.End < _now).ToArray())
        {
            _fish.Remove(fish.ID);
            if (fish.ID == _visitor) Table.Send(new CMD_S_FishBossLeave { nLeaveFishID = fish.ID });
        }
        if (IsBossScene && _god == null && _now > _nextVisit) Visit(VisitingKinds[Luck.Next(VisitingKinds.Length)]);
        if (IsTideNear || _god != null || _now < _nextSchool || _fish.Count > Crowd) return;
        _nextSchool = _now + (_fish.Count < Crowd / 2 ? 0.25 : 0.5 + (Luck.NextDouble() * 0.6));
        foreach (var fish in School()) Announce(fish);
    }

    /// <summary>In the boss scene, some bosses come to the middle of the sea and stay there for a while.</summary>
    public void Visit(int kind)
    {
        if (!IsBossScene || _fish.ContainsKey(_visitor)) return;
        _nextVisit = _now + VisitSeconds + 60 + Luck.Next(60);
        _visitor = ++_lastFish;
        _fish[_visitor] = new Fish(_visitor, Species.Of(kind), null, _now, _now + VisitSeconds, default);
        Table.Send(Visitor!);
    }

    private CMD_S_FishBossComing? Visitor => _fish.TryGetValue(_visitor, out var fish)
        ? new() { wBossLeaveTimes = (ushort)(fish.End - _now), nFishKind = fish.Species.Kind, nFishID = fish.ID }
        : null;

    /// <summary>Whoever opens a table finds its sea alive.</summary>
    private void Fill()
    {
        _fish.Clear();
        while (_fish.Count < Crowd) School(swum: 0.1 + (Luck.NextDouble() * 0.7));
    }

    /// <summary>Lets a fish of a kind come.</summary>
    public void Bring(int kind)
    {
        foreach (var fish in School(Species.Of(kind, IsDeep), 1, 0)) Announce(fish);
    }

    /// <summary>Some fish of a kind that come together.</summary>
    private Fish[] School(double swum = 0)
    {
        var kinds = IsDeep ? Species.Deep : IsBossScene ? Species.BossScene : _beside == Collection.Flowers ? Species.WithFlowers : Species.Common;
        var pick = Luck.Next(kinds.Sum(s => s.Often));
        var species = kinds.First(s => (pick -= s.Often) < 0);
        if (species.IsBoss || (IsDeep && species.Kind is (>= 20 and <= 22) or Species.SuperBoss))
        {
            // Each is announced, and should stay something special.
            if (_now < _nextBoss || swum > 0) return [];
            _nextBoss = _now + (IsBossScene ? 20 : 60) + Luck.Next(30);
        }
        return School(species, Luck.Next(1, species.School + 1), swum);
    }

    /// <param name="swum">The part of their way that they have behind them.</param>
    private Fish[] School(Species species, int count, double swum)
    {
        var path = IsDeep && species.IsBoss && Luck.Next(2) == 0 ? SwimPath.FromWithin(Luck) : SwimPath.Any(species, Luck);
        var seconds = 500.0 / species.Speed * path.Legs;
        var school = new Fish[count];
        for (var i = 0; i < count; i++)
        {
            var start = _now - (swum * seconds) + (i / 2 * 0.55 * 42 / species.Speed);
            var offset = count == 1 ? default : new FPoint { x = 0, y = (i % 2 * 46) - 23 };
            school[i] = new Fish(++_lastFish, species, path, start, start + seconds, offset);
            _fish[_lastFish] = school[i];
        }
        return school;
    }

    private void Announce(Fish fish) => Table.Send(Game, fish.Species.IsBoss ? TableCommand.BossComes : TableCommand.FishComes, Trace(fish));

    /// <summary>What swims already, for a player who comes, but for those of a tide and gods.</summary>
    private void SendFish(Seat seat)
    {
        if (Visitor is { } visitor) seat.Send(visitor);
        foreach (var fish in _fish.Values)
        {
            if (fish.Path is not { } path) continue;
            var turn = fish.Start + ((fish.End - fish.Start) / path.Legs);
            seat.Send(Game, fish.Species.IsBoss ? TableCommand.BossComes : TableCommand.FishIsThere,
                Trace(_now > turn && path.WayBack is { } back ? fish with { Path = back, Start = turn } : fish));
        }
    }

    private CMD_S_FishTrace Trace(Fish fish)
    {
        var trace = fish.Species.IsBoss ? new CMD_S_FishBossTrace() : new CMD_S_FishTrace();
        trace.fish_id = fish.ID;
        trace.fish_kind = fish.Species.Kind;
        trace.path_delay_ = (int)((_now - fish.Start) * 1000);
        trace.path_offset_ = fish.Offset;
        trace.nBaseMul = fish.Species.Worth;
        // Rings of bombs hold a common fish; a net shows one of the great ones.
        trace.Fun_fish_Kind = fish.Species.Kind == 38 ? fish.ID % 10 : 22;
        fish.Path!.Write(trace);
        return trace;
    }

    /// <summary>The sea stands still but for the super boss: everything that would happen in it happens later.</summary>
    private void Hold(double seconds)
    {
        foreach (var fish in _fish.Values.Where(f => f.Species.Kind != Species.SuperBoss).ToArray())
            _fish[fish.ID] = fish with { Start = fish.Start + seconds, End = fish.End + seconds };
        _nextTide += seconds;
        _tideStart += seconds;
    }
}
