using System.Numerics;

namespace Engine;

/// <summary>
/// Plays the animations of a figure made of parts. As other world things it counts in units of 100 pixels;
/// <see cref="SkeletonGraphic"/> is the form for views.
/// </summary>
public class Skeleton : Drawable
{
    private readonly List<SkeletonTrack> _tracks = [];
    private PartPose[] _poses = [];
    private Matrix3x2[] _places = [];
    private Color[] _tints = [];
    private Sprite?[] _sprites = [];

    /// <summary>An animation begins to play; all notices bring the animation's name.</summary>
    public event Action<string>? Started;

    /// <summary>Another animation takes its place before it was stopped.</summary>
    public event Action<string>? Interrupted;

    public event Action<string>? Ended;

    public event Action<string>? Disposed;

    /// <summary>An animation reached its end, once a round if it loops. A handler may remove itself and play the next one.</summary>
    public event Action<string>? Completed;

    /// <summary>A word that the animation calls out.</summary>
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

    /// <summary>The pictures it wears, where its data leaves the choice. What plays goes on.</summary>
    public string Skin
    {
        get;
        set
        {
            field = value;
            _sprites = Data?.SpritesOf(value) ?? [];
        }
    } = "";

    /// <summary>What it plays by itself from its creation on.</summary>
    public string Animation { get; set; } = "";

    public bool Loop { get; set; } = true;

    public float TimeScale { get; set; } = 1;

    /// <summary>Negative, it looks the other way.</summary>
    public float ScaleX { get; set; } = 1;

    /// <summary>Design pixels to a unit.</summary>
    public float PixelsPerUnit { get; set; } = 100;

    public bool Has(string animation) => Data?.Animations.ContainsKey(animation) == true;

    /// <summary>Every part as it stands when nothing plays; what plays goes on from there.</summary>
    public void ToSetupPose()
    {
        var parts = Data?.Parts;
        var count = parts?.Count ?? 0;
        if (_poses.Length != count) (_poses, _places, _tints) = (new PartPose[count], new Matrix3x2[count], new Color[count]);
        for (var i = 0; i < count; i++) _poses[i] = parts![i].Pose;
    }

    /// <summary>Stops all that plays or waits, where it stands. Nothing more is heard of it.</summary>
    public void ClearTracks()
    {
        foreach (var track in _tracks) track.Clear();
    }

    /// <summary>Plays an animation in place of what the track played.</summary>
    /// <exception cref="ArgumentException">There is no such animation.</exception>
    public void Set(int track, string animation, bool loop) => Set(track, ClipOf(animation), loop, null);

    /// <summary>Plays an animation after the end, or after the present round, of what the track plays.</summary>
    /// <exception cref="ArgumentException">There is no such animation.</exception>
    public void Add(int track, string animation, bool loop, double delay = 0)
    {
        var clip = ClipOf(animation);
        if (TrackAt(track).Clip == null) Set(track, clip, loop, null);
        else TrackAt(track).Add(clip, loop, delay);
    }

    /// <summary>
    /// Plays one animation alone, from the set-up pose, and calls once when it completes. A missing one is logged and
    /// completes at once, so that nobody waits for it.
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
            foreach (var keys in track.Clip.Tracks) _poses[keys.Index].Set(keys.Kind, keys.At(track.Time));
        }
    }
}
