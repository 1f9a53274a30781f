using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>Now and then, a tide replaces all fish by a formation and changes the background.</summary>
public sealed partial class FishingTable
{
    /// <summary>Seconds in which clients clear the sea before the formation comes.</summary>
    private const double ClearSeconds = 4;

    /// <summary>Seconds until a fish of a tide with stages has reached the edge of the screen.</summary>
    private const double BurstSeconds = 11;

    /// <summary>Seconds before the end of a tide in which the next fish set out, so that they arrive as its last ones leave.</summary>
    private const double LeavingSeconds = 8;

    /// <summary>
    /// The least number of other schools that cross the sea during a tide. Its own fish come late, and players may catch them all. A
    /// single school isn't enough, because some paths leave the screen for seconds.
    /// </summary>
    private const int Companions = 4;

    private Tide? _tide;
    private double _tideStart;
    private double _nextTide;
    private int _tideFirstFish;
    private int _tideStage;

    /// <summary>Index of the background. Clients work out the next one themselves.</summary>
    private int _sea;

    private bool HasTides => !IsBossScene && !IsDeep;

    private bool IsTideLeaving => _tide != null && _now > _tideStart + _tide.Seconds - LeavingSeconds;

    private bool HasCompanions => _fish.Values.Select(static fish => fish.Path).Where(static path => path != null).Distinct().Count() >= Companions;

    private bool IsTideNear => _tide != null || (_now > _nextTide - 6 && HasTides);

    /// <summary>Console command: a tide comes at once.</summary>
    public void CallTide(int kind)
    {
        if (!HasTides) return;
        _tide = null;
        StartTide(Tide.All[kind % Tide.All.Length]);
    }

    private void TurnTide()
    {
        if (_tide == null)
        {
            if (_now >= _nextTide && HasTides) StartTide(Tide.All[Luck.Next(Tide.All.Length)]);
            return;
        }
        if (_tideStage < _tide.Stages.Length && _now >= _tideStart + (_tideStage * Tide.StageSeconds))
        {
            var before = _tide.Stages.Take(_tideStage).Sum();
            AddTideFish(before, _tide.Stages[_tideStage]);
            Table.Send(new CMD_S_SceneStage { nStageIndex = ++_tideStage });
        }
        if (_now < _tideStart + _tide.Seconds) return;
        _tide = null;
        _nextTide = _now + 150 + Luck.Next(60);
    }

    private void StartTide(Tide tide)
    {
        EndPiranhas();
        _fish.Clear();
        (_tide, _tideStart, _tideStage, _tideFirstFish) = (tide, _now + ClearSeconds, 0, _lastFish + 1);
        _lastFish += tide.Fish.Length;
        _sea = _sea >= 3 ? 2 : _sea + 1;
        Table.Send(Scene(tide));
        while (!HasCompanions) SendSchool();
        if (tide.Stages.Length == 0) AddTideFish(0, tide.Fish.Length);
    }

    private CMD_S_NewSwitchScene Scene(Tide tide) => new() { scene_kind = tide.Kind, fish_count = tide.Fish.Length, fish_strat_id = _tideFirstFish };

    private void AddTideFish(int from, int count)
    {
        for (var i = from; i < from + count; i++)
            _fish[_tideFirstFish + i] = new Fish(_tideFirstFish + i, Species.Of(_tide!.Fish[i]), null, _now, _tideStart + _tide.Seconds, default);
    }

    /// <summary>
    /// Shows a running tide to a player who arrives: how long it has been there and which fish were caught. For a tide with stages, those
    /// that are still on the screen follow.
    /// </summary>
    private void SendTide(Seat seat)
    {
        if (_tide is not { } tide) return;
        var come = tide.Stages.Length == 0 ? tide.Fish.Length : tide.Stages.Take(_tideStage).Sum();
        int[] dead = [.. Enumerable.Range(_tideFirstFish, come).Where(id => !_fish.ContainsKey(id))];
        var running = new CMD_S_FishArrayInfo
        {
            isFishArray = 1, sceneKind = tide.Kind, initSwitchScene = Scene(tide), dieFishCount = dead.Length,
            passTime = (uint)((_now - _tideStart + ClearSeconds) * 1000),
        };
        dead.CopyTo(running.dieFishId, 0);
        seat.Send(running);
        for (var stage = 0; stage < _tideStage; stage++)
        {
            var age = _now - _tideStart - (stage * Tide.StageSeconds);
            if (age < BurstSeconds) seat.Send(new CMD_S_SceneStage { nStageIndex = stage + 1, nTimeSpan = (uint)(age * 1000) });
        }
    }
}
