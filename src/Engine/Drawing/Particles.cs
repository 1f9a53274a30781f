using System.Numerics;

namespace Engine;

/// <summary>
/// Many small moving pictures, such as bubbles, sparks or coins. Sizes are design pixels if the object's total scale is 100, as for
/// other sprites in the world. The effect starts whenever its object is activated.
/// </summary>
public sealed class Particles : Drawable
{
    private Particle[] _all = [];
    private int _count;
    private float _due;
    private double _playedFor;

    public Sprite? Sprite { get; set; }

    /// <summary>New particles per second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>Number of particles that appear at once at the start.</summary>
    public int Burst { get; set; }

    /// <summary>Seconds until no more particles appear; 0 for endless.</summary>
    public float Duration { get; set; }

    /// <summary>Seconds that are simulated before the start, so that the effect is already under way.</summary>
    public float Before { get; set; }

    public int Most { get; set; } = 200;

    /// <summary>Minimum and maximum of the lifetime in seconds. Speed, Scale, Angle and Spin are such pairs, too.</summary>
    public Vector2 Life { get; set; } = Vector2.One;

    public Vector2 Speed { get; set; } = new(100);

    /// <summary>Direction of flight in degrees; 90 is up.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>Range of directions around Direction, in degrees; 360 for all directions.</summary>
    public float Spread { get; set; } = 30;

    /// <summary>Size of the rectangle, or ellipse, in which particles appear.</summary>
    public Vector2 Area { get; set; }

    public bool IsRound { get; set; }

    /// <summary>Acceleration in pixels per second squared.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>Part of the speed that is lost in a second.</summary>
    public float Drag { get; set; }

    /// <summary>Size at the start, relative to the sprite's own.</summary>
    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Size at the end of the lifetime, relative to that at the start.</summary>
    public float EndScale { get; set; } = 1;

    public Color EndColor { get; set; } = Color.White;

    /// <summary>Part of the lifetime in which a particle fades in.</summary>
    public float FadeIn { get; set; } = 0.1f;

    public float FadeOut { get; set; } = 0.4f;

    /// <summary>Angle at the start, in degrees.</summary>
    public Vector2 Angle { get; set; }

    /// <summary>Rotation in degrees per second.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>Whether particles stay where they are when the object moves.</summary>
    public bool InWorld { get; set; }

    public float PixelsPerUnit { get; set; } = 100;

    public bool IsPlaying { get; private set; }

    public int Count => _count;

    /// <summary>Restarts the effect and all others below its object.</summary>
    public void Play()
    {
        foreach (var particles in Object.GetAllBelow<Particles>()) particles.Begin();
    }

    /// <summary>Stops new particles. Existing ones stay until the end of their lifetime.</summary>
    public void Stop()
    {
        foreach (var particles in Object.GetAllBelow<Particles>(inactiveToo: true)) particles.IsPlaying = false;
    }

    public void Clear() => _count = 0;

    protected override void OnEnabled() => Begin();

    protected override void OnFrame() => Step(Time.Delta);

    protected internal override void Draw(Batch batch, Color tint)
    {
        if (_count == 0 || Sprite is not { } sprite) return;
        var place = InWorld ? Matrix4x4.Identity : Unit * Object.World;
        var growth = InWorld ? WorldGrowth : 1;
        var rect = new Vector4(-sprite.Pivot * sprite.Size, sprite.Size.X, sprite.Size.Y);
        foreach (ref var p in _all.AsSpan(0, _count))
        {
            var part = p.Age / p.Life;
            var cover = Math.Min(1, Math.Min(FadeIn > 0 ? part / FadeIn : 1, FadeOut > 0 ? (1 - part) / FadeOut : 1));
            var color = EndColor == Color.White ? tint : tint * Color.Lerp(Color.White, EndColor, part);
            var size = p.Scale * float.Lerp(1, EndScale, part) * growth;
            var (sin, cos) = MathF.SinCos(p.Angle * (MathF.PI / 180));
            var own = new Matrix4x4(cos * size, sin * size, 0, 0, -sin * size, cos * size, 0, 0, 0, 0, 1, 0, p.At.X, p.At.Y, 0, 1);
            batch.Quad(sprite, InWorld ? own : own * place, rect, color with { A = (byte)(color.A * Math.Max(0, cover)) });
        }
    }

    private Matrix4x4 Unit => Matrix4x4.CreateScale(1 / PixelsPerUnit);

    private float WorldGrowth => MathF.Abs(Object.WorldScale.Y) / PixelsPerUnit;

    private void Begin()
    {
        IsPlaying = true;
        _count = 0;
        _due = 0;
        _playedFor = 0;
        for (var i = 0; i < Burst; i++) Emit();
        for (var before = Before; before > 0; before -= 0.1f) Step(0.1f);
    }

    private void Step(float seconds)
    {
        var slower = MathF.Max(0, 1 - (Drag * seconds));
        for (var i = 0; i < _count; i++)
        {
            ref var p = ref _all[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                p = _all[--_count];
                i--;
                continue;
            }
            p.Speed = (p.Speed + (Gravity * seconds)) * slower;
            p.At += p.Speed * seconds;
            p.Angle += p.Spin * seconds;
        }
        if (!IsPlaying) return;
        _playedFor += seconds;
        if (Duration > 0 && _playedFor > Duration)
        {
            IsPlaying = false;
            return;
        }
        for (_due += Rate * seconds; _due >= 1; _due--) Emit();
    }

    private void Emit()
    {
        if (_count >= Most) return;
        if (_all.Length < Most) Array.Resize(ref _all, Most);
        var random = Host.Current.Random;
        var at = new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f);
        if (IsRound)
        {
            var (y, x) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            at = new Vector2(x, y) * (MathF.Sqrt(random.NextSingle()) / 2);
        }
        at *= Area;
        var (up, right) = MathF.SinCos((Direction + ((random.NextSingle() - 0.5f) * Spread)) * (MathF.PI / 180));
        var speed = new Vector2(right, up) * Between(Speed);
        if (InWorld)
        {
            var place = Unit * Object.World;
            at = Vector2.Transform(at, place);
            speed = Vector2.TransformNormal(speed, place);
        }
        _all[_count++] = new Particle
        {
            At = at, Speed = speed, Life = Math.Max(0.01f, Between(Life)), Scale = Between(Scale), Angle = Between(Angle), Spin = Between(Spin),
        };

        float Between(Vector2 range) => range.X + ((range.Y - range.X) * random.NextSingle());
    }

    private struct Particle
    {
        public Vector2 At, Speed;
        public float Age, Life, Scale, Angle, Spin;
    }
}
