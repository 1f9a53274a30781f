namespace Engine;

/// <summary>
/// Something that runs for a while: a change of a value, a sequence of them, or just a wait. It starts by itself in
/// the frame in which it was made. Its settings (ease, loops, id, callbacks) are chained to the call that makes it.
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

    /// <summary>False from the moment it is killed, or just before its completion callback.</summary>
    public bool Running => !_killed && !_completed;

    // Times are whole microseconds, so that equal sums of seconds end in the same frame.
    internal long Duration { get; set; }

    internal long Pause { get; set; }

    internal int Runs { get; set; } = 1;

    internal LoopKind LoopKind { get; set; }

    internal Ease Curve { get; set; }

    internal object? Key { get; set; }

    /// <summary>What it changes. It ends silently when that is destroyed.</summary>
    internal object? TargetObject { get; set; }

    /// <summary>It also ends silently when this is destroyed.</summary>
    internal object? OwnerObject { get; set; }

    /// <summary>Whether a sequence plays it.</summary>
    internal bool IsStep { get; set; }

    /// <summary>In an incremental sequence: how many whole ways it stands further than in the first run.</summary>
    internal int Shift { get; set; }

    internal bool IsEndless => Runs < 0;

    internal bool WasKilled => _killed;

    internal bool HasCompleted => _completed;

    internal long Length => IsEndless ? long.MaxValue : Pause + (Duration * Runs);

    internal Action? Started { get; set; }

    internal Action? Updated { get; set; }

    internal Action? Completed { get; set; }

    /// <summary>Ends it where it stands and calls nothing; or puts it to its end and calls its completion.</summary>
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

    /// <summary>As <see cref="Seek"/>; one that fails ends alone, or it would fail in every frame.</summary>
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

    /// <summary>An error in a callback stops nothing else.</summary>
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

    /// <summary>Brings it to a moment of its life, forwards or, within a sequence, backwards.</summary>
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

    /// <summary>Back to the start for the next run of its sequence; calls nothing.</summary>
    internal virtual void Rewind(bool show)
    {
        if (_begun && show && !_killed) Show(0, -1);
        _completed = false;
    }

    /// <summary>Its state after the last run.</summary>
    internal virtual void ShowEnd()
    {
        if (!_begun) ReadStart();
        _begun = true;
        Show(IsEndless ? 0 : Runs - 1, Duration);
    }

    protected virtual void ReadStart()
    {
    }

    /// <summary>Shows a moment of one of its runs; less than 0 is before the start.</summary>
    protected abstract void Show(int run, long at);

    private static bool IsGone(object? what) => what switch
    {
        SceneObject obj => !obj.IsAlive,
        Component component => !component.IsAlive,
        _ => false,
    };
}
