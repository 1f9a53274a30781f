using System.Collections;
using Engine;

namespace Client.Games.GameWhacMole;

/// <summary>A counter that counts up or down with time. After a stop it still ticks once, but doesn't call the end action.</summary>
public sealed class CountTimeModel
{
    private readonly float _aimTime;
    private readonly float _updateValue;
    private float _currentTime;
    private Action<float>? _updateAction;
    private Action? _endAction;
    private bool _isPlaying;
    private bool _isStopped;

    public CountTimeModel(float cTime, StoonUpdateLevel level)
    {
        _aimTime = cTime;
        _updateValue = level switch
        {
            StoonUpdateLevel.S => 1,
            StoonUpdateLevel.S00 => 0.01f,
            _ => 0.1f,
        };
    }

    public bool IsDown { get; set; }

    /// <summary>Whether a countdown ends at 0 instead of 1.</summary>
    public bool IsShowZero { get; set; }

    /// <summary>Sets the action that is called with the current value after each tick.</summary>
    public CountTimeModel OnUpdate(Action<float> action)
    {
        _updateAction = action;
        return this;
    }

    /// <summary>Sets the action that is called when the counter reaches its end.</summary>
    public CountTimeModel OnEnd(Action action)
    {
        _endAction = action;
        return this;
    }

    /// <summary>Starts the counter from its first value. Does nothing if it is already running.</summary>
    public void Begin()
    {
        if (_isPlaying) return;
        _isPlaying = true;
        _isStopped = false;
        _currentTime = !IsDown ? 0 : IsShowZero ? _aimTime : _aimTime + 1;
        CountTime.Runner.StartRoutine(Run());
    }

    public void Stop() => _isStopped = _isPlaying;

    private bool JudgeCondition() => IsDown ? _currentTime > (IsShowZero ? 0 : 1) : _currentTime < _aimTime;

    private IEnumerator Run()
    {
        while (JudgeCondition() && !_isStopped)
        {
            yield return Wait.Seconds(_updateValue);
            _currentTime += IsDown ? -_updateValue : _updateValue;
            _updateAction?.Invoke(_currentTime);
        }
        _isPlaying = false;
        if (!_isStopped) _endAction?.Invoke();
    }
}
