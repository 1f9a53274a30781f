namespace Engine;

/// <summary>
/// Base class of everything that runs for a while: a changing value, a sequence, or a delay. It starts in the frame in which it was
/// created. Settings such as ease, loops, id and callbacks are chained to the call that creates it.
/// </summary>
public abstract partial class Tween
{
    private double _born = Time.Now;
    private bool _begun;
    private bool _completed;
    private bool _killed;

    protected Tween(double seconds, Ease curve, object? target)
    {
        Duration = Microseconds(seconds);
        Curve = curve;
        TargetObject = target;
        Add(this);
    }

    /// <summary>Whether the tween isn't over yet. False after Kill, and in the callback of its completion.</summary>
    public bool Running => !_killed && !_completed;

    // Times are whole microseconds, so that rounding can't make equal durations end in different frames.
    internal long Duration { get; set; }

    internal long Pause { get; set; }

    internal int Runs { get; set; } = 1;

    internal LoopKind LoopKind { get; set; }

    internal Ease Curve { get; set; }

    internal object? Key { get; set; }

    /// <summary>The object that is changed. If it is destroyed, the tween ends without callbacks.</summary>
    internal object? TargetObject { get; set; }

    /// <summary>Another object whose destruction ends the tween without callbacks.</summary>
    internal object? OwnerObject { get; set; }

    /// <summary>Whether the tween is part of a sequence.</summary>
    internal bool IsStep { get; set; }

    /// <summary>Number of finished runs of an incremental sequence. The value continues from there.</summary>
    internal int Shift { get; set; }

    internal bool IsEndless => Runs < 0;

    internal bool WasKilled => _killed;

    internal bool HasCompleted => _completed;

    internal long Length => IsEndless ? long.MaxValue : Pause + (Duration * Runs);

    internal Action? Started { get; set; }

    internal Action? Updated { get; set; }

    internal Action? Completed { get; set; }

    /// <summary>Ends the tween. With complete, its end value is set and OnComplete is called; otherwise it stops where it is, without callbacks.</summary>
    public void Kill(bool complete = false)
    {
        if (!Running) return;
        _killed = true;
        if (!complete || IsOrphan) return;
        ShowEnd();
        Call(Completed);
    }

    internal static long Microseconds(double seconds) => (long)Math.Round(Math.Max(seconds, 0) * 1e6);

    internal void UseRealTime()
    {
        _usesRealTime = true;
        _born = Time.Real;
    }

    internal virtual bool IsOrphan => IsGone(TargetObject) || IsGone(OwnerObject);

    /// <summary>Calls <see cref="Seek"/>. After an exception the tween ends; otherwise it would fail again in each frame.</summary>
    internal void TrySeek(long time)
    {
        try
        {
            Seek(time);
        }
        catch (Exception error)
        {
            _killed = true;
            Log.Error(error, $"a tween of {TargetObject ?? Key ?? "nothing"}");
        }
    }

    /// <summary>Calls a callback. An exception is logged, so that other tweens go on.</summary>
    private protected static void Call(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception error)
        {
            Log.Error(error, "a tween's callback");
        }
    }

    /// <summary>Shows the state at a time since the start. In a sequence the time can also go backwards.</summary>
    private void Seek(long time)
    {
        time -= Pause;
        if (_killed || (time < 0 && !_begun)) return;
        if (!_begun)
        {
            _begun = true;
            Call(Started);
            if (_killed) return;
            ReadStart();
            if (IsEndless && Duration == 0) Duration = Microseconds(1.0 / Time.TargetFrameRate);
        }
        var atEnd = !IsEndless && time >= Duration * Runs;
        if (atEnd && _completed) return;
        _completed = false;
        if (atEnd) Show(Runs - 1, Duration);
        else if (time < 0) Show(0, -1);
        else Show((int)(time / Duration), time % Duration);
        if (_killed) return;
        Updated?.Invoke();
        if (_killed || !atEnd) return;
        _completed = true;
        Call(Completed);
    }

    /// <summary>Returns to the start for the next run of a sequence, without callbacks.</summary>
    internal virtual void Rewind(bool show)
    {
        if (_begun && show && !_killed) Show(0, -1);
        _completed = false;
    }

    /// <summary>Shows the state after the last run.</summary>
    internal virtual void ShowEnd()
    {
        if (!_begun) ReadStart();
        _begun = true;
        Show(IsEndless ? 0 : Runs - 1, Duration);
    }

    protected virtual void ReadStart()
    {
    }

    /// <summary>Shows a moment of a run. A negative time is before the start.</summary>
    protected abstract void Show(int run, long at);

    private static bool IsGone(object? what) => what switch
    {
        SceneObject obj => !obj.IsAlive,
        Component component => !component.IsAlive,
        _ => false,
    };
}
