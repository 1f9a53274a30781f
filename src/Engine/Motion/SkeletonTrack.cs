namespace Engine;

/// <summary>Plays animations of a skeleton one after the other. A skeleton can have several tracks at once.</summary>
internal sealed class SkeletonTrack
{
    private readonly Queue<(MotionClip Clip, bool Loop, long Delay)> _next = new();
    private long _eventsDone;
    private bool _completed;

    /// <summary>The frame in which the animation was set. It starts to move in the next one.</summary>
    private long _frame;

    /// <summary>Changes whenever another animation begins or the track is cleared.</summary>
    private int _version;

    public MotionClip? Clip { get; private set; }

    public bool Loop { get; private set; }

    public long Time { get; private set; }

    /// <summary>Called once when the current animation completes, then forgotten.</summary>
    public Action? WhenComplete { get; set; }

    public void Clear()
    {
        _version++;
        Clip = null;
        WhenComplete = null;
        _next.Clear();
    }

    public void Set(MotionClip clip, bool loop)
    {
        Clear();
        Begin(clip, loop, 0);
        _frame = Engine.Time.Frame;
    }

    public void Add(MotionClip clip, bool loop, double delay) => _next.Enqueue((clip, loop, Tween.Microseconds(delay)));

    /// <summary>Advances the animation and raises its events. If a handler changes the track, the remaining events are skipped.</summary>
    public void Advance(long by, Skeleton skeleton)
    {
        if (Clip == null || _frame == Engine.Time.Frame) return;
        Time += by;
        while (Clip is { } clip)
        {
            var version = _version;
            foreach (var (at, word) in clip.Events)
            {
                if (at <= _eventsDone || at > Time) continue;
                skeleton.Tell(SkeletonNotice.Event, word);
                if (version != _version) return;
            }
            _eventsDone = Math.Min(Time, clip.Length);
            if (Time < clip.Length) return;

            if (!_completed)
            {
                _completed = true;
                var whenComplete = WhenComplete;
                WhenComplete = null;
                skeleton.Tell(SkeletonNotice.Completed, clip.Name);
                whenComplete?.Invoke();
                if (version != _version) return;
            }
            var over = Time - clip.Length;
            if (_next.TryPeek(out var next))
            {
                if (over < next.Delay) return;
                _next.Dequeue();
                skeleton.TellEnd(clip.Name);
                if (version != _version) return;
                Begin(next.Clip, next.Loop, over - next.Delay);
                version = _version;
                skeleton.Tell(SkeletonNotice.Started, next.Clip.Name);
                if (version != _version) return;
            }
            else if (Loop)
            {
                Restart(over);
            }
            else
            {
                Time = clip.Length;
                return;
            }
        }
    }

    private void Begin(MotionClip clip, bool loop, long time)
    {
        _version++;
        Clip = clip;
        Loop = loop;
        Restart(time);
    }

    private void Restart(long time)
    {
        Time = time;
        _eventsDone = -1;
        _completed = false;
    }
}
