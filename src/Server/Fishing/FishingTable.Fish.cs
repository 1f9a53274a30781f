using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Server;

/// <summary>The fish of the table: new schools and single fish keep coming.</summary>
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

    /// <summary>Whether another school may come. The sea is left to the fish of a tide, but never empty.</summary>
    private bool HasRoom => IsTideLeaving || (_tide != null ? !HasCompanions : !IsTideNear && _fish.Count <= Crowd);

    internal IEnumerable<Fish> Swimming => _fish.Values;

    private void Swim()
    {
        foreach (var fish in _fish.Values.Where(f => f.End < _now).ToArray())
        {
            _fish.Remove(fish.ID);
            if (fish.ID == _visitor) Table.Send(new CMD_S_FishBossLeave { nLeaveFishID = fish.ID });
        }
        if (IsBossScene && _god == null && _now > _nextVisit) Visit(VisitingKinds[Luck.Next(VisitingKinds.Length)]);
        if (_god != null || _now < _nextSchool || !HasRoom) return;
        _nextSchool = _now + (Table.Room.IsQuiet ? 6 : _fish.Count < Crowd / 2 ? 0.25 : 0.5 + (Luck.NextDouble() * 0.6));
        for (var schools = Table.Room.IsQuiet ? 12 : 1; schools > 0; schools--) SendSchool();
    }

    private void SendSchool()
    {
        // No boss comes into a tide, because none is among fish that have already set out.
        foreach (var fish in School(swum: _tide == null ? 0 : 0.05)) Announce(fish);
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

    /// <summary>Fills the sea for the first player with fish that are already on their way.</summary>
    private void Fill()
    {
        _fish.Clear();
        while (_fish.Count < Crowd) School(swum: 0.1 + (Luck.NextDouble() * 0.7));
    }

    /// <summary>Console command: a fish of this kind comes.</summary>
    public void Bring(int kind)
    {
        foreach (var fish in School(Species.Of(kind, IsDeep), 1, 0)) Announce(fish);
    }

    /// <summary>Starts a school of a random kind. Returns no fish if a boss was drawn too soon after the last one.</summary>
    private Fish[] School(double swum = 0)
    {
        var kinds = IsDeep ? Species.Deep : IsBossScene ? Species.BossScene : _collectingGame == Collection.Flowers ? Species.WithFlowers : Species.Common;
        var pick = Luck.Next(kinds.Sum(s => s.Often));
        var species = kinds.First(s => (pick -= s.Often) < 0);
        if (species.IsBoss || (IsDeep && species.Kind is (>= 20 and <= 22) or Species.SuperBoss))
        {
            // Bosses are announced to the player, so they have to stay rare.
            if (_now < _nextBoss || swum > 0) return [];
            _nextBoss = _now + (IsBossScene ? 20 : 60) + Luck.Next(30);
        }
        return School(species, Luck.Next(1, species.School + 1), swum);
    }

    /// <param name="swum">The part of their path, 0 to 1, that the fish have already behind them.</param>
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

    /// <summary>Sends a player who arrives the fish that are already there. Those of tides and gods are sent separately.</summary>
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
        // Ring bombs show a common fish inside, and nets one of the great ones.
        trace.Fun_fish_Kind = fish.Species.Kind == 38 ? fish.ID % 10 : 22;
        fish.Path!.Write(trace);
        return trace;
    }

    /// <summary>Postpones everything in a frozen sea. Only the super boss swims on.</summary>
    private void Postpone(double seconds)
    {
        foreach (var fish in _fish.Values.Where(f => f.Species.Kind != Species.SuperBoss).ToArray())
            _fish[fish.ID] = fish with { Start = fish.Start + seconds, End = fish.End + seconds };
        _nextTide += seconds;
        _tideStart += seconds;
    }
}
