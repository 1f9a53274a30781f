using System.Numerics;

namespace Engine;

/// <summary>
/// Draws a 3D model in the game's world, in the same units as <see cref="SpriteRenderer"/>. The model's first clip is repeated; the
/// others are played once.
/// </summary>
public sealed class ModelRenderer : Drawable
{
    private const float FadeSeconds = 0.18f;

    /// <summary>How far loose edges move, in the model's units.</summary>
    private const float Flutter = 0.035f;

    /// <summary>Room for the outline in the world, also in a small window.</summary>
    private const float OutlineWidth = 4;

    private readonly Queue<string> _next = new();
    private Solid? _solid;
    private ModelPose[] _poses = [], _from = [];
    private Matrix4x4[] _places = [];
    private ModelClip? _clip, _first;
    private Vector4 _wave, _waveFrom;
    private float _clock, _phase, _time, _fade = 1;

    public Model? Model
    {
        get;
        set
        {
            field = value;
            _solid = value == null ? null : new Solid { Mesh = value.Mesh };
            _poses = new ModelPose[value?.Nodes.Count ?? 0];
            _from = new ModelPose[_poses.Length];
            _places = new Matrix4x4[_poses.Length];
            _first = value?.Clips.Values.FirstOrDefault();
            // A random start keeps fish of one school from moving in step.
            _clock = Host.Current.Random.NextSingle() * 20;
            _phase = _clock;
            Play();
        }
    }

    /// <summary>How far the model is frozen, from 0 to 1.</summary>
    public float Ice { get; set; }

    /// <summary>Speed of the animation; 1 is normal.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Width of the dark outline in pixels.</summary>
    public float Outline { get; set; } = 1.6f;

    /// <summary>A rectangle in the world that contains the model as last drawn: its lower left and its upper right corner.</summary>
    internal (Vector2 From, Vector2 To) Surroundings
    {
        get
        {
            if (Model is not { } model) return default;
            var world = Turn(model.Nodes[0].Turn) * Object.World;
            var (from, to) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var (node, middle, half) in model.Boxes)
            {
                var (at, reach) = (Vector3.Transform(middle, _places[node]), Extent(half, _places[node]));

                // The body bends towards the tail as in the shader, and its loose edges flutter.
                var along = Math.Clamp((model.Nose - at.X + reach.X) / model.Length, 0, 1.6f);
                reach += new Vector3(0, Math.Abs(_wave.Y), Math.Abs(_wave.X)) * ((along * along) + 0.06f) + new Vector3(Flutter);
                (at, reach) = (Vector3.Transform(at, world), Extent(reach, world) + new Vector3(OutlineWidth));
                (from, to) = (Vector2.Min(from, new Vector2(at.X - reach.X, at.Y - reach.Y)), Vector2.Max(to, new Vector2(at.X + reach.X, at.Y + reach.Y)));
            }
            return (from, to);
        }
    }

    public bool Has(string clip) => Model?.Clips.ContainsKey(clip) == true;

    /// <summary>Length of a clip in seconds; 0 if the model doesn't have it.</summary>
    public double Length(string clip) => Model?.Clips.GetValueOrDefault(clip)?.Keys.Seconds ?? 0;

    /// <summary>Name of the running clip.</summary>
    public string? Playing => _clip?.Keys.Name;

    public bool IsPlaying(string clip) => Playing == clip;

    /// <summary>Plays the first clip, repeatedly.</summary>
    public void Play()
    {
        _next.Clear();
        Begin(_first, fade: false);
    }

    /// <summary>Plays a clip once. Does nothing if the model doesn't have it.</summary>
    public void Play(string clip) => Play(clip, fade: false);

    /// <summary>Plays a clip once, with a smooth transition from the current movement.</summary>
    public void CrossFade(string clip) => Play(clip, fade: true);

    /// <summary>Plays a clip after the current one has ended.</summary>
    public void Queue(string clip)
    {
        if (Has(clip)) _next.Enqueue(clip);
    }

    protected override void OnFrame()
    {
        if (_clip is not { } clip) return;
        var by = Time.Delta * TimeScale;
        _clock += by;
        _time += by;
        _fade = Math.Min(1, _fade + (by / FadeSeconds));
        _wave = Vector4.Lerp(_waveFrom, clip.Wave, _fade);
        _phase += _wave.W * MathF.Tau * by;
        var seconds = (float)clip.Keys.Seconds;
        if (_time < seconds) return;
        if (_next.TryDequeue(out var next)) Play(next, fade: true, keepQueue: true);
        else if (clip == _first) _time %= seconds;
        else _time = seconds;
    }

    protected internal override void Draw(Batch batch, Color tint)
    {
        if (_solid is not { } solid || Model is not { } model) return;
        Pose(_poses);
        for (var i = 0; i < _places.Length; i++)
        {
            var node = model.Nodes[i];
            var pose = _fade < 1 ? ModelPose.Mix(_from[i], _poses[i], _fade) : _poses[i];
            var place = Matrix4x4.CreateScale(pose.Scale.X, pose.Scale.Y, pose.Scale.X) * Turn((i == 0 ? default : node.Turn) + pose.Turn);
            place.Translation = node.At + new Vector3(pose.Move, 0);
            if (i > 0) place *= _places[node.Parent];
            _places[i] = place;
            solid.Set(i, place);
        }
        solid.Tilt = Turn(model.Nodes[0].Turn);
        solid.World = Object.World;
        solid.Wave = new Vector4(_wave.X, _wave.Y, _wave.Z, _phase);
        solid.Body = new Vector4(model.Nose, model.Length, Flutter, _clock * 5);
        solid.Ice = Ice;
        solid.Outline = Outline;
        batch.Figure(solid, tint);
    }

    /// <summary>Half of the size of a turned box's surroundings.</summary>
    /// <param name="half">Half of the box's size.</param>
    private static Vector3 Extent(Vector3 half, in Matrix4x4 place) =>
        (Vector3.Abs(new Vector3(place.M11, place.M12, place.M13)) * half.X)
        + (Vector3.Abs(new Vector3(place.M21, place.M22, place.M23)) * half.Y)
        + (Vector3.Abs(new Vector3(place.M31, place.M32, place.M33)) * half.Z);

    private static Matrix4x4 Turn(Vector3 degrees)
    {
        if (degrees == Vector3.Zero) return Matrix4x4.Identity;
        var radians = degrees * (MathF.PI / 180);
        return Matrix4x4.CreateRotationZ(radians.Z) * Matrix4x4.CreateRotationY(radians.Y) * Matrix4x4.CreateRotationX(radians.X);
    }

    private void Play(string clip, bool fade, bool keepQueue = false)
    {
        if (Model?.Clips.GetValueOrDefault(clip) is not { } found) return;
        if (!keepQueue) _next.Clear();
        Begin(found, fade);
    }

    private void Begin(ModelClip? clip, bool fade)
    {
        if (fade)
        {
            Pose(_poses);
            for (var i = 0; i < _poses.Length; i++) _from[i] = _fade < 1 ? ModelPose.Mix(_from[i], _poses[i], _fade) : _poses[i];
        }
        _waveFrom = fade ? _wave : clip?.Wave ?? default;
        _wave = _waveFrom;
        (_clip, _time, _fade) = (clip, 0, fade ? 0 : 1);
    }

    private void Pose(ModelPose[] poses)
    {
        for (var i = 0; i < poses.Length; i++) poses[i] = new ModelPose { Scale = Vector2.One };
        if (_clip is not { } clip) return;
        foreach (var swing in clip.Swings)
            poses[swing.Node].Turn[swing.Axis] += swing.Degrees * MathF.Sin(((_clock * swing.Rate) + swing.Phase) * MathF.Tau);
        foreach (var track in clip.Keys.Tracks)
        {
            var value = track.At(Tween.Microseconds(_time));
            var (node, axis) = (track.Index / ModelReader.Parts, track.Index % ModelReader.Parts);
            switch (track.Kind)
            {
                case MotionKind.Turn: poses[node].Turn[Math.Min(axis, 2)] += value.X; break;
                case MotionKind.Move: poses[node].Move += new Vector2(value.X, value.Y); break;
                case MotionKind.Scale: poses[node].Scale *= new Vector2(value.X, value.Y); break;
            }
        }
    }
}
