using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;

namespace Pack.Fish;

/// <summary>
/// How the body of a fish moves. The drawing's root element names it: <c>data-motion="swim"</c>, with <c>data-strength</c> (1 is
/// normal) and <c>data-waves</c> (number of waves along the body). Each movement is a cycle, with the phase from 0 to 1.
/// </summary>
public abstract class Motion
{
    protected float Width { get; private set; }

    protected float Height { get; private set; }

    protected float Strength { get; private set; }

    protected float Waves { get; private set; }

    /// <summary>Returns the new position of a point relative to the centre, and its brightness.</summary>
    public abstract (float X, float Y, float Light) Move(float x, float y, float phase);

    public static Motion Of(XElement drawing, SKSize size)
    {
        var name = (string?)drawing.Attribute("data-motion") ?? "still";
        Motion motion = name switch
        {
            "swim" => new Swim(),
            "wind" => new Wind(),
            "flap" => new Flap(),
            "pulse" => new Pulse(),
            "hover" => new Hover(),
            "still" => new Still(),
            _ => throw new InvalidDataException($"there is no motion \"{name}\""),
        };
        motion.Width = size.Width;
        motion.Height = size.Height;
        motion.Strength = Number("data-strength", 1);
        motion.Waves = Number("data-waves", 0.8f);
        return motion;

        float Number(string attribute, float usual) =>
            drawing.Attribute(attribute) is { } given ? float.Parse(given.Value, CultureInfo.InvariantCulture) : usual;
    }

    protected static float Sin(float cycles) => MathF.Sin(MathF.Tau * cycles);

    protected static float Cos(float cycles) => MathF.Cos(MathF.Tau * cycles);

    /// <summary>A fish seen from the side. Its tail moves away from the viewer and back.</summary>
    private sealed class Swim : Motion
    {
        private const int Steps = 48;

        public override (float, float, float) Move(float x, float y, float phase)
        {
            var along = 0.5f - x / Width;
            float depth = Depth(along, phase), turn = Turn(along, phase);
            // Parts that turn away from the viewer look shorter. The centre of the body stays in place.
            float shortened = 0, step = (along - 0.5f) / Steps;
            for (var i = 0; i < Steps; i++) shortened += step * MathF.Cos(Turn(0.5f + (i + 0.5f) * step, phase));
            var near = 1 + 0.35f * depth;
            return (-shortened * Width, y * near + 0.1f * depth * Width, 1 + 0.25f * MathF.Min(0, MathF.Sin(turn)));
        }

        private float Reach(float along) => Strength * 0.16f * (0.18f - 0.3f * along + 1.1f * along * along);

        private float Depth(float along, float phase) => Reach(along) * Sin(Waves * along - phase);

        private float Turn(float along, float phase)
        {
            const float d = 0.01f;
            return MathF.Atan((Depth(along + d, phase) - Depth(along - d, phase)) / (2 * d) * 1.6f);
        }
    }

    /// <summary>Eels and dragons: waves run along the body.</summary>
    private sealed class Wind : Motion
    {
        public override (float, float, float) Move(float x, float y, float phase)
        {
            const float d = 0.01f;
            var along = 0.5f - x / Width;
            var slope = (Rise(along + d, phase) - Rise(along - d, phase)) / (2 * d * Width);
            var turn = MathF.Atan(slope);
            return (x + y * MathF.Sin(turn), Rise(along, phase) + y * MathF.Cos(turn), 1 - 0.12f * MathF.Abs(slope));
        }

        private float Rise(float along, float phase) =>
            Strength * 0.045f * Width * (0.25f + 0.75f * along) * Sin(Waves * along - phase);
    }

    /// <summary>Rays seen from above: the wings beat, and their tips follow.</summary>
    private sealed class Flap : Motion
    {
        public override (float, float, float) Move(float x, float y, float phase)
        {
            float outward = MathF.Abs(y) / (Height / 2), tail = Math.Clamp(-x / Width, 0, 0.5f);
            var beat = Sin(phase - 0.22f * outward - 0.35f * tail);
            var lift = Strength * outward * outward * beat;
            var sway = tail * tail * 0.35f * Strength * Width * Sin(phase - tail * 1.2f);
            return (x * (1 + 0.1f * lift) - 0.035f * Width * lift, y * (1 - 0.17f * Strength * outward * (1 + beat)) + sway * (1 - outward),
                0.92f + 0.1f * lift * MathF.Sign(-y));
        }
    }

    /// <summary>Jellyfish: the bell contracts, and the tentacles follow.</summary>
    private sealed class Pulse : Motion
    {
        public override (float, float, float) Move(float x, float y, float phase)
        {
            var down = 0.5f + y / Height;
            var squeeze = Strength * 0.13f * Sin(phase - 0.45f * down) * MathF.Min(1, 0.25f + down * 1.6f);
            var sway = Strength * 0.06f * Width * MathF.Max(0, down - 0.4f) * Sin(phase - Waves * down);
            return (x * (1 + squeeze) + sway, y * (1 - 0.35f * squeeze) - 0.02f * Strength * Height * Sin(phase), 1);
        }
    }

    /// <summary>Floating things: they move up and down and tilt slightly.</summary>
    private sealed class Hover : Motion
    {
        public override (float, float, float) Move(float x, float y, float phase)
        {
            var tilt = Strength * 0.07f * Cos(phase);
            return (x * MathF.Cos(tilt) - y * MathF.Sin(tilt),
                x * MathF.Sin(tilt) + y * MathF.Cos(tilt) + Strength * 0.025f * Height * Sin(phase), 1);
        }
    }

    /// <summary>Only single parts of the drawing move.</summary>
    private sealed class Still : Motion
    {
        public override (float, float, float) Move(float x, float y, float phase) => (x, y, 1);
    }
}
