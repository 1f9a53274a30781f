using System.Numerics;

namespace Engine;

/// <summary>
/// Plays the animations of a figure that consists of parts. It belongs in the game's world, where 100 pixels are one unit;
/// <see cref="SkeletonGraphic"/> is for views.
/// </summary>
public class Skeleton : Drawable
{
    private readonly List<SkeletonTrack> _tracks = [];
    private PartPose[] _poses = [];
    private Matrix3x2[] _places = [];
    private Color[] _tints = [];
    private Sprite?[] _sprites = [];

    /// <summary>Raised when an animation begins. All events pass the animation's name.</summary>
    public event Action<string>? Started;

    /// <summary>Raised when another animation replaces this one before its end.</summary>
    public event Action<string>? Interrupted;

    public event Action<string>? Ended;

    public event Action<string>? Disposed;

    /// <summary>
    /// Raised when an animation has reached its end, after each round if it loops. Handlers can remove themselves and play the next
    /// animation.
    /// </summary>
    public event Action<string>? Completed;

    /// <summary>Raised for each event in the animation's keyframes, with its word.</summary>
    public event Action<string>? Event;

    public SkeletonData? Data
    {
        get;
        set
        {
            field = value;
            _sprites = value?.SpritesOf(Skin) ?? [];
            ClearTracks();
            ToSetupPose();
        }
    }

    /// <summary>Selects the pictures for sprite names with a *. A running animation continues.</summary>
    public string Skin
    {
        get;
        set
        {
            field = value;
            _sprites = Data?.SpritesOf(value) ?? [];
        }
    } = "";

    /// <summary>Name of the animation that is played from the start.</summary>
    public string Animation { get; set; } = "";

    public bool Loop { get; set; } = true;

    public float TimeScale { get; set; } = 1;

    /// <summary>Horizontal scale. A negative one mirrors the figure.</summary>
    public float ScaleX { get; set; } = 1;

    /// <summary>Design pixels for each unit.</summary>
    public float PixelsPerUnit { get; set; } = 100;

    /// <summary>Name of the running animation.</summary>
    public string? Playing => _tracks.FirstOrDefault()?.Clip?.Name;

    public bool Has(string animation) => Data?.Animations.ContainsKey(animation) == true;

    /// <summary>Resets all parts to their normal position. A running animation continues from there.</summary>
    public void ToSetupPose()
    {
        var parts = Data?.Parts;
        var count = parts?.Count ?? 0;
        if (_poses.Length != count) (_poses, _places, _tints) = (new PartPose[count], new Matrix3x2[count], new Color[count]);
        for (var i = 0; i < count; i++) _poses[i] = parts![i].Pose;
    }

    /// <summary>Stops all running and waiting animations without further events. The parts stay where they are.</summary>
    public void ClearTracks()
    {
        foreach (var track in _tracks) track.Clear();
    }

    /// <summary>Plays an animation and replaces the track's current one.</summary>
    /// <exception cref="ArgumentException">There is no such animation.</exception>
    public void Set(int track, string animation, bool loop) => Set(track, ClipOf(animation), loop, null);

    /// <summary>Plays an animation after the track's current one has ended or, if that loops, finished its round.</summary>
    /// <exception cref="ArgumentException">There is no such animation.</exception>
    public void Add(int track, string animation, bool loop, double delay = 0)
    {
        var clip = ClipOf(animation);
        if (TrackAt(track).Clip == null) Set(track, clip, loop, null);
        else TrackAt(track).Add(clip, loop, delay);
    }

    /// <summary>
    /// Resets all parts, plays one animation alone, and calls an action once when it completes. If there is no such animation, that
    /// is logged and the action is called at once, so that no caller waits forever.
    /// </summary>
    public void Play(string animation, bool loop = false, Action? whenComplete = null)
    {
        ClearTracks();
        ToSetupPose();
        if (Has(animation))
        {
            Set(0, ClipOf(animation), loop, whenComplete);
            return;
        }
        Log.Warn($"skeleton \"{Data?.Name}\" of \"{Object.Path}\" has no animation \"{animation}\"");
        Completed?.Invoke(animation);
        whenComplete?.Invoke();
    }

    protected override void OnCreated()
    {
        if (Animation != "" && _tracks.Count == 0) Play(Animation, Loop);
    }

    protected override void OnFrame()
    {
        var by = Tween.Microseconds(Time.Delta * TimeScale);
        for (var i = 0; i < _tracks.Count; i++) _tracks[i].Advance(by, this);
        Pose();
    }

    protected internal override void Draw(Batch batch, Color tint)
    {
        if (Data is not { } data) return;
        var world = Object.World;
        var root = Matrix3x2.CreateScale(ScaleX / PixelsPerUnit, 1 / PixelsPerUnit);
        for (var i = 0; i < _poses.Length; i++)
        {
            var part = data.Parts[i];
            ref var pose = ref _poses[i];
            var local = Matrix3x2.CreateScale(part.Scale * pose.Scale) * Matrix3x2.CreateRotation((part.Turn + pose.Turn) * (MathF.PI / 180));
            local.Translation = part.At + pose.Move;
            _places[i] = local * (part.Parent < 0 ? root : _places[part.Parent]);
            _tints[i] = pose.Shown ? pose.Color * (part.Parent < 0 ? tint : _tints[part.Parent]) : default;
        }
        foreach (var i in data.DrawOrder)
        {
            var shown = _poses[i].Sprite;
            if (_tints[i].A == 0 || shown < 0 || _sprites[shown] is not { } sprite) continue;
            var part = data.Parts[i];
            var place = _places[i];
            batch.Blend = part.Blend == Blend.Normal ? Blend : part.Blend;
            var corner = -(part.Pivot ?? sprite.Pivot) * sprite.Size;
            batch.Quad(sprite, new Matrix4x4(place) * world, new Vector4(corner, sprite.Size.X, sprite.Size.Y), _tints[i]);
        }
    }

    internal void Tell(SkeletonNotice notice, string word)
    {
        var handlers = notice switch
        {
            SkeletonNotice.Started => Started,
            SkeletonNotice.Interrupted => Interrupted,
            SkeletonNotice.Ended => Ended,
            SkeletonNotice.Disposed => Disposed,
            SkeletonNotice.Completed => Completed,
            _ => Event,
        };
        handlers?.Invoke(word);
    }

    internal void TellEnd(string animation)
    {
        Tell(SkeletonNotice.Ended, animation);
        Tell(SkeletonNotice.Disposed, animation);
    }

    private void Set(int index, MotionClip clip, bool loop, Action? whenComplete)
    {
        var track = TrackAt(index);
        var before = track.Clip;
        track.Set(clip, loop);
        track.WhenComplete = whenComplete;
        Pose();
        if (before != null)
        {
            Tell(SkeletonNotice.Interrupted, before.Name);
            TellEnd(before.Name);
        }
        Tell(SkeletonNotice.Started, clip.Name);
    }

    private SkeletonTrack TrackAt(int index)
    {
        while (_tracks.Count <= index) _tracks.Add(new SkeletonTrack());
        return _tracks[index];
    }

    private MotionClip ClipOf(string animation)
    {
        if (Data != null && Data.Animations.TryGetValue(animation, out var clip)) return clip;
        throw new ArgumentException($"skeleton \"{Data?.Name}\" of \"{Object.Path}\" has no animation \"{animation}\"");
    }

    private void Pose()
    {
        foreach (var track in _tracks)
        {
            if (track.Clip == null) continue;
            foreach (var keys in track.Clip.Tracks)
            {
                ref var pose = ref _poses[keys.Index];
                // Before its first keyframe, a part is shown or hidden as in its normal position.
                if (keys.Kind == MotionKind.Show && track.Time < keys.Keys[0].At) pose.Shown = Data!.Parts[keys.Index].Pose.Shown;
                else pose.Set(keys.Kind, keys.At(track.Time));
            }
        }
    }
}
