using System.Globalization;
using System.Xml.Linq;

namespace Pack.Fish;

/// <summary>
/// Moves single parts of a drawing. Any element can have one or more of the following attributes. Points are in the element's
/// own coordinates. "late" is a delay within the cycle, from 0 to 1, and can be left out:
/// <code>
/// data-swing="degrees x y late"   swings around a point: tails, jaws, claws, legs
/// data-fold="amount x y late"     shrinks towards the point and back: a fin that beats towards the viewer
/// data-swell="amount x y late"    grows and shrinks around a point
/// data-float="dx dy late"         moves back and forth
/// data-spin="turns x y"           full turns in each cycle
/// data-glow="least late"          fades to the lowest opacity and back
/// data-show="from to"             visible only for a part of the cycle: blinking lids, sparks
/// </code>
/// </summary>
public sealed class Pose
{
    private readonly List<(XElement Part, string Placed, Func<float, string> Move)> _moving = [];
    private readonly List<(XElement Part, Func<float, float> Opacity)> _fading = [];

    public bool HasParts => _moving.Count + _fading.Count > 0;

    public Pose(XElement drawing)
    {
        foreach (var part in drawing.Descendants())
        {
            var moves = new List<Func<float, string>>();
            foreach (var attribute in part.Attributes())
            {
                if (!attribute.Name.LocalName.StartsWith("data-")) continue;
                var n = attribute.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
                    .Select(word => float.Parse(word, CultureInfo.InvariantCulture)).ToArray();
                switch (attribute.Name.LocalName)
                {
                    case "data-swing": moves.Add(t => $"rotate({n[0] * Wave(t, n, 3)} {n[1]} {n[2]})"); break;
                    case "data-spin": moves.Add(t => $"rotate({360 * n[0] * t} {n[1]} {n[2]})"); break;
                    case "data-fold": moves.Add(t => Scale(1, 1 - n[0] * (1 + Wave(t, n, 3)) / 2, n)); break;
                    case "data-swell": moves.Add(t => Scale(1 + n[0] * Wave(t, n, 3), 1 + n[0] * Wave(t, n, 3), n)); break;
                    case "data-float": moves.Add(t => $"translate({n[0] * Wave(t, n, 2)} {n[1] * Wave(t, n, 2)})"); break;
                    case "data-glow": _fading.Add((part, t => n[0] + (1 - n[0]) * (1 + Wave(t, n, 1)) / 2)); break;
                    case "data-show": _fading.Add((part, t => t >= n[0] && t < n[1] ? 1 : 0)); break;
                    default: throw new InvalidDataException($"{attribute.Name} is unknown");
                }
            }
            if (moves.Count > 0)
                _moving.Add((part, (string?)part.Attribute("transform") ?? "", t => string.Concat(moves.Select(move => move(t)))));
        }
    }

    public void Take(float phase)
    {
        foreach (var (part, placed, move) in _moving)
            part.SetAttributeValue("transform", placed + move(phase));
        foreach (var (part, opacity) in _fading)
            part.SetAttributeValue("opacity", opacity(phase));
    }

    private static float Wave(float phase, float[] numbers, int late) =>
        MathF.Sin(MathF.Tau * (phase - (numbers.Length > late ? numbers[late] : 0)));

    private static string Scale(float x, float y, float[] n) =>
        $"translate({n[1]} {n[2]})scale({x} {y})translate({-n[1]} {-n[2]})";
}
