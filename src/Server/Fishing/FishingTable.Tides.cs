using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>Now and then a tide sweeps the fish away and changes the sea.</summary>
public sealed partial class FishingTable
{
    /// <summary>Clients clear the sea before the formation comes.</summary>
    private const double ClearSeconds = 4;

    private Tide? _tide;
    private double _tideStart;
    private double _nextTide;
    private int _tideFirstFish;
    private int _tideStage;

    private bool HasTides => !IsBossScene && !IsDeep;

    private bool IsTideNear => _tide != null || (_now > _nextTide - 6 && HasTides);

    /// <summary>Lets a tide come at once.</summary>
    public void CallTide(int kind)
    {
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
        _fish.Clear();
        (_tide, _tideStart, _tideStage, _tideFirstFish) = (tide, _now + ClearSeconds, 0, _lastFish + 1);
        _lastFish += tide.Fish.Length;
        Table.Send(Scene(tide));
        if (tide.Stages.Length == 0) AddTideFish(0, tide.Fish.Length);
    }

    private CMD_S_NewSwitchScene Scene(Tide tide) => new() { scene_kind = tide.Kind, fish_count = tide.Fish.Length, fish_strat_id = _tideFirstFish };

    private void AddTideFish(int from, int count)
    {
        for (var i = from; i < from + count; i++)
            _fish[_tideFirstFish + i] = new Fish(_tideFirstFish + i, Species.Of(_tide!.Fish[i]), null, _now, _tideStart + _tide.Seconds, default);
    }

    /// <summary>For a player who comes while a tide runs: how far it is, and who was caught.</summary>
    private void SendTide(Seat seat)
    {
        if (_tide is not { } tide || _now < _tideStart) return;
        var come = tide.Stages.Length == 0 ? tide.Fish.Length : tide.Stages.Take(_tideStage).Sum();
        int[] dead = [.. Enumerable.Range(_tideFirstFish, come).Where(id => !_fish.ContainsKey(id))];
        var running = new CMD_S_FishArrayInfo { isFishArray = 1, sceneKind = tide.Kind, initSwitchScene = Scene(tide), dieFishCount = dead.Length, passTime = (uint)((_now - _tideStart) * 1000) };
        dead.CopyTo(running.dieFishId, 0);
        seat.Send(running);
    }
}
