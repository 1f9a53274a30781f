using System.Numerics;

namespace Engine;

/// <summary>
/// Animates the objects below its own by keyframes, for example
/// <code>keys="Rays turn 0:0 8:360:Linear; Title scale 0:0 0.3:1:OutBack; event 0.3:ding"</code>
/// Objects are named by their path; "." is the timeline's own object. All kinds of <see cref="MotionKind"/> are possible, except
/// Sprite. Move, Turn and Scale are added to what code does with the objects.
/// </summary>
public sealed class Timeline : Component
{
    private static readonly Dictionary<string, MotionClip> Read = [];

    private readonly List<(MotionTrack Track, SceneObject Object, Stir Stir)> _moved = [];
    private MotionClip? _clip;
    private double _start;
    private long _eventsDone;

    /// <summary>Raised when the timeline has reached its end or was stopped.</summary>
    public event Action? Stopped;

    /// <summary>Raised for each event in the keyframes, with its word.</summary>
    public event Action<string>? Event;

    public string Keys
    {
        get;
        set
        {
            field = value;
            _clip = Parse(value);
        }
    } = "";

    /// <summary>Whether the timeline starts whenever its object is shown.</summary>
    public bool Auto { get; set; } = true;

    public bool Loop { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Length in seconds.</summary>
    public double Seconds => _clip?.Seconds ?? 0;

    /// <summary>The words of all events, for example sounds that another object will have to play.</summary>
    public IEnumerable<string> Words => _clip?.Events.Select(e => e.Word).Distinct() ?? [];

    /// <summary>Plays the timeline from the start.</summary>
    public void Play()
    {
        ToStart();
        _start = Time.Now;
        IsPlaying = _clip != null;
    }

    /// <summary>Stops the timeline at the current position.</summary>
    public void Stop()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        Stopped?.Invoke();
    }

    /// <summary>Stops the timeline and shows the state at its start.</summary>
    public void ToStart()
    {
        IsPlaying = false;
        _eventsDone = -1;
        Bind();
        Show(0);
    }

    protected override void OnEnabled()
    {
        if (Auto) Play();
    }

    protected override void OnDisabled()
    {
        IsPlaying = false;
        Release();
    }

    protected override void OnFrame()
    {
        if (!IsPlaying || _clip is not { } clip) return;
        var time = Tween.Microseconds(Time.Now - _start);
        while (Loop && time >= clip.Length)
        {
            Call(clip.Length);
            if (!IsPlaying) return;
            time -= clip.Length;
            _start += clip.Seconds;
            _eventsDone = -1;
        }
        Show(Math.Min(time, clip.Length));
        if (!IsPlaying) return;
        Call(time);
        if (time >= clip.Length) Stop();
    }

    private static MotionClip Parse(string keys)
    {
        if (Read.TryGetValue(keys, out var known)) return known;
        var reader = new MotionReader("keys");
        foreach (var words in reader.Lines(keys))
            reader.ReadTrack(words, _ => 0, _ => throw reader.Error("a timeline can't change sprites"));
        return Read[keys] = reader.TakeClip("", 0);
    }

    private void Call(long time)
    {
        foreach (var (at, word) in _clip!.Events)
        {
            if (at <= _eventsDone || at > time) continue;
            Event?.Invoke(word);
            if (!IsPlaying) return;
        }
        _eventsDone = time;
    }

    private void Bind()
    {
        Release();
        if (_clip == null) return;
        foreach (var track in _clip.Tracks)
        {
            if ((track.Part == "." ? Object : Object.Find(track.Part)) is not { } obj)
            {
                Log.Error($"the timeline of \"{Object.Path}\" finds no object \"{track.Part}\"");
                continue;
            }
            var stir = new Stir();
            if (track.Kind is MotionKind.Move or MotionKind.Turn or MotionKind.Scale) obj.Add(stir);
            _moved.Add((track, obj, stir));
        }
    }

    private void Release()
    {
        foreach (var (_, obj, stir) in _moved) obj.Remove(stir);
        _moved.Clear();
    }

    private void Show(long time)
    {
        // A keyframe may hide the timeline's own object, which clears the list.
        for (var i = 0; i < _moved.Count; i++)
        {
            var (track, obj, stir) = _moved[i];
            if (!obj.IsAlive) continue;
            var value = track.At(time);
            switch (track.Kind)
            {
                case MotionKind.Move: stir.Move = new Vector2(value.X, value.Y); break;
                case MotionKind.Turn: stir.Turn = value.X; break;
                case MotionKind.Scale: stir.Scale = new Vector2(value.X, value.Y); break;
                case MotionKind.Alpha: obj.GetOrAddComponent<CanvasGroup>().Alpha = value.X; break;
                case MotionKind.Show: obj.Active = value.X > 0; break;
                case MotionKind.Color:
                    if (obj.GetComponent<Drawable>() is { } drawable) drawable.Color = PartPose.ToColor(value);
                    break;
            }
            obj.Stirred();
        }
    }
}
