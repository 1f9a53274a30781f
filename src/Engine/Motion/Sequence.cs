/*
 * Keeps steps sorted by their start and drives them from one position on a timeline in
 * microseconds. Steps are added through Put, while Interval only lengthens the timeline. During
 * playback, Show finishes the rounds that have passed, applies the ease and hands the position to
 * Play, which seeks the tweens and calls the callbacks between the old position and the new one.
 * _run and _at record how far that has got, and Rewind resets both.
 */
namespace Engine;

/// <summary>Tweens, pauses and callbacks on a common timeline. An ease applies to the timeline as a whole.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Step> _steps = [];
    private long _last;
    private int _run;
    /// <summary>
    /// -1 lies before the start, so that a callback at 0 still counts as ahead.
    /// </summary>
    private long _at = -1;

    public Sequence()
        : base(0, Ease.Linear, null)
    {
    }

    private readonly record struct Step(long At, Tween? Tween, Action? Callback)
    {
        public long End => Tween == null ? At : At + Tween.Length;
    }

    /// <summary>Adds a tween that begins when everything before it has ended.</summary>
    public Sequence Append(Tween tween) => Put(Duration, tween);

    /// <summary>Adds a tween that begins together with the last added step.</summary>
    public Sequence Join(Tween tween) => Put(_last, tween);

    public Sequence Insert(double at, Tween tween) => Put(Microseconds(at), tween);

    public Sequence Insert(double at, Action callback) => Put(new Step(Microseconds(at), null, callback));

    public Sequence Callback(Action callback) => Put(new Step(Duration, null, callback));

    public Sequence Interval(double seconds)
    {
        // Lets a following Join begin with the pause: if Duration is 2 s, Interval(1) makes it 3 s
        // and Join starts at 2 s.
        _last = Duration;
        Duration += Microseconds(seconds);
        return this;
    }

    internal override bool IsOrphan
    {
        get
        {
            if (base.IsOrphan) return true;
            // Ends the sequence if it still has tweens to play, but all their objects are gone. Without such tweens it goes on, for its callbacks.
            var runsAgain = IsEndless || _run < Runs - 1;
            var gone = false;
            foreach (var step in _steps)
            {
                if (step.Tween is not { } tween || (tween.HasCompleted && !runsAgain)) continue;
                if (!tween.WasKilled && !tween.IsOrphan) return false;
                gone = true;
            }
            return gone;
        }
    }

    internal override bool HasRunning(object id)
    {
        if (!Running) return false;
        if (base.HasRunning(id)) return true;
        foreach (var step in _steps)
            if (step.Tween?.HasRunning(id) == true) return true;
        return false;
    }

    internal override void KillOwn(object? id, object? target, bool complete)
    {
        base.KillOwn(id, target, complete);
        for (var i = 0; i < _steps.Count && Running; i++) _steps[i].Tween?.KillOwn(id, target, complete);
    }

    internal override void Rewind(bool show)
    {
        RewindSteps(show);
        _run = 0;
        base.Rewind(show: false);
    }

    internal override void ShowEnd()
    {
        foreach (var step in _steps)
            if (step.Tween is { WasKilled: false, IsOrphan: false } tween) tween.ShowEnd();
        // With an even number of yoyo runs the last one goes backwards, so the sequence ends at
        // its start.
        if (LoopKind == LoopKind.YoYo && Runs % 2 == 0) RewindSteps(show: true);
    }

    protected override void Show(int run, long at)
    {
        while (_run < run)
        {
            Play(IsReturning ? 0 : Duration);
            // A step can stop the sequence, and then no further round may be played.
            if (!Running) return;
            _run++;
            // Yoyo needs no rewind, since the next run plays back from here.
            if (LoopKind == LoopKind.YoYo) continue;
            RewindSteps(show: LoopKind == LoopKind.Restart);
            if (LoopKind != LoopKind.Incremental) continue;
            foreach (var step in _steps)
                if (step.Tween != null) step.Tween.Shift++;
        }
        _run = run;
        if (Curve != Ease.Linear && Duration > 0) at = (long)Math.Round(Curve.At((double)at / Duration) * Duration);
        // On the way back, 200 of 1000 means position 800.
        Play(IsReturning ? Duration - at : at);
    }

    private bool IsReturning => LoopKind == LoopKind.YoYo && _run % 2 == 1;

    private void Play(long to)
    {
        var from = _at;
        _at = to;
        if (to > from)
        {
            for (var i = 0; i < _steps.Count && _steps[i].At <= to && Running; i++)
            {
                var step = _steps[i];
                // The old position is excluded and the new one included: a callback at 300 is
                // called on the way from 200 to 300, but not again from 300 to 400.
                if (step.End <= from) continue;
                if (step.Tween == null) Call(step.Callback);
                else if (!step.Tween.IsOrphan) step.Tween.TrySeek(to - step.At);
            }
        }
        else if (to < from)
        {
            for (var i = _steps.Count - 1; i >= 0 && Running; i--)
            {
                var step = _steps[i];
                // The same rule backwards: going from 400 to 300 calls a callback at 300, going on
                // to 200 doesn't.
                if (step.At >= from || step.End < to) continue;
                if (step.Tween == null) Call(step.Callback);
                else if (!step.Tween.IsOrphan) step.Tween.TrySeek(to - step.At);
            }
        }
    }

    private void RewindSteps(bool show)
    {
        // Runs from last to first so that, of several tweens on one property, the earliest writes
        // its start last.
        for (var i = _steps.Count - 1; i >= 0; i--)
            if (_steps[i].Tween is { } tween) tween.Rewind(show && !tween.IsOrphan);
        _at = -1;
    }

    private Sequence Put(long at, Tween tween)
    {
        if (tween.IsEndless) throw new ArgumentException("an endless tween cannot be a step of a sequence");
        tween.IsStep = true;
        return Put(new Step(at, tween, null));
    }

    private Sequence Put(Step step)
    {
        // Searches from the end, so steps with equal times keep the order in which they were
        // added.
        var i = _steps.Count;
        while (i > 0 && _steps[i - 1].At > step.At) i--;
        _steps.Insert(i, step);
        _last = step.At;
        Duration = Math.Max(Duration, step.End);
        return this;
    }
}
