namespace Engine;

/// <summary>One line of a skeleton's animations, played one after the other.</summary>
internal sealed class SkeletonTrack
{
    private readonly Queue<(MotionClip Clip, bool Loop, long Delay)> _next = new();
    private long _heard;
    private bool _told;

    /// <summary>The frame in which it was set; it stands at its start until the next.</summary>
    private long _frame;

    /// <summary>Changes whenever another animation begins or all is cleared.</summary>
    private int _version;

    public MotionClip? Clip { get; private set; }

    public bool Loop { get; private set; }

    public long Time { get; private set; }

    /// <summary>Called at the next completion and forgotten.</summary>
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

    /// <summary>Goes on and calls out what lies on the way. A handler may change the track: then nothing more of this one is heard.</summary>
    public void Advance(long by, Skeleton skeleton)
    {
        if (Clip == null || _frame == Engine.Time.Frame) return;
        Time += by;
        while (Clip is { } clip)
        {
            var version = _version;
            foreach (var (at, word) in clip.Events)
            {
                if (at <= _heard || at > Time) continue;
                skeleton.Tell(SkeletonNotice.Event, word);
                if (version != _version) return;
            }
            _heard = Math.Min(Time, clip.Length);
            if (Time < clip.Length) return;

            if (!_told)
            {
                _told = true;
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
        _heard = -1;
        _told = false;
    }
}
