using System.Numerics;

namespace Engine;

/// <summary>
/// Reads keyframes from text. A line is "part kind time:value time:value:ease …", for example "arm turn 0:0 0.2:40:OutBack 1:0".
/// "event time:word" raises an event. Lines can also be separated by semicolons, and a # followed by a space begins a comment.
/// </summary>
internal sealed class MotionReader(string name)
{
    private readonly List<MotionTrack> _tracks = [];
    private readonly List<(long At, string Word)> _events = [];
    private long _length;

    public int Line { get; private set; }

    /// <summary>Splits each line that isn't empty into words.</summary>
    public IEnumerable<string[]> Lines(string text)
    {
        Line = 0;
        foreach (var line in text.Split('\n'))
        {
            Line++;
            var end = line.AsSpan().IndexOf("# ");
            if (line.StartsWith('#')) continue;
            foreach (var part in (end < 0 ? line : line[..end]).Split(';'))
            {
                var words = part.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
                if (words.Length > 0) yield return words;
            }
        }
    }

    public FormatException Error(string what) => new($"{name}({Line}): {what}");

    /// <summary>Creates an animation from everything that was read since the last call.</summary>
    public MotionClip TakeClip(string clip, double seconds)
    {
        var taken = new MotionClip(clip, Math.Max(_length, Tween.Microseconds(seconds)), [.. _tracks], [.. _events.OrderBy(e => e.At)]);
        _tracks.Clear();
        _events.Clear();
        _length = 0;
        return taken;
    }

    /// <param name="indexOf">Returns the index of a part by its name, or a negative number if there is none.</param>
    /// <param name="spriteOf">Returns the number of a sprite by its name.</param>
    public void ReadTrack(string[] words, Func<string, int> indexOf, Func<string, int> spriteOf)
    {
        if (words[0] == "event")
        {
            foreach (var word in words.AsSpan(1))
            {
                var (at, rest) = Moment(word);
                _events.Add((at, rest));
            }
            return;
        }
        var index = indexOf(words[0]);
        if (index < 0) throw Error($"there is no part \"{words[0]}\"");
        if (words.Length < 3) throw Error("a line of keyframes needs a part, a kind and at least one keyframe");
        if (!Enum.TryParse<MotionKind>(words[1], ignoreCase: true, out var kind))
            throw Error($"\"{words[1]}\" is not one of {string.Join(", ", Enum.GetNames<MotionKind>()).ToLowerInvariant()}");

        var keys = new MotionKey[words.Length - 2];
        for (var i = 0; i < keys.Length; i++)
        {
            var (at, rest) = Moment(words[i + 2]);
            if (i > 0 && at <= keys[i - 1].At) throw Error($"\"{words[i + 2]}\" does not come after the previous keyframe");
            var colon = rest.IndexOf(':');
            var ease = Ease.InOutSine;
            if (colon >= 0 && !Enum.TryParse(rest[(colon + 1)..], ignoreCase: true, out ease)) throw Error($"\"{rest[(colon + 1)..]}\" is not an ease");
            var value = colon < 0 ? rest : rest[..colon];
            keys[i] = new MotionKey(at, kind == MotionKind.Sprite ? new Vector4(spriteOf(value)) : Value(kind, value), ease);
        }
        _tracks.Add(new MotionTrack(words[0], kind, keys) { Index = index });
    }

    public Vector4 Value(MotionKind kind, string text)
    {
        switch (kind)
        {
            case MotionKind.Show:
                return text is "yes" or "no" ? new Vector4(text == "yes" ? 1 : 0) : throw Error($"\"{text}\" is neither yes nor no");
            case MotionKind.Color:
                return Color.TryParse(text, out var color) ? new Vector4(color.R, color.G, color.B, color.A) : throw Error($"\"{text}\" is not a colour");
            case MotionKind.Move or MotionKind.Scale:
                var comma = text.IndexOf(',');
                if (comma >= 0) return new Vector4(Number(text[..comma]), Number(text[(comma + 1)..]), 0, 0);
                return kind == MotionKind.Scale ? new Vector4(Number(text)) : throw Error($"\"{text}\" is not two numbers with a comma between them");
            default:
                return new Vector4(Number(text));
        }
    }

    public float Number(string text) => float.TryParse(text, out var number) && float.IsFinite(number) ? number : throw Error($"\"{text}\" is not a number");

    private (long At, string Value) Moment(string key)
    {
        var colon = key.IndexOf(':');
        if (colon <= 0) throw Error($"\"{key}\" is not a keyframe: time:value or time:value:ease");
        var at = Tween.Microseconds(Number(key[..colon]));
        _length = Math.Max(_length, at);
        return (at, key[(colon + 1)..]);
    }
}
