/*
 * Parses the text of a model line by line and gathers joints, shapes and clips for one Model.
 * ReadLines hands each line to Use, ReadShape or ReadMotion; a "clip" line switches from shapes to
 * motion, which lasts until the file ends or inserts another. Use calls ReadLines again for the
 * inserted text, so its contents land in the same collections. New shapes pass through
 * OnBothSides, which sets joint and side on the MeshBuilder. The fields hold the state of a single
 * model, so each text needs a new instance.
 */
using System.Numerics;

namespace Engine;

/// <summary>Reads the format that <see cref="Model"/> describes.</summary>
internal sealed class ModelReader(string name, Func<string, string?> readOther)
{
    /// <summary>Number of track indices for each joint: its three axes, and the joint as a whole.</summary>
    public const int Parts = 4;

    /// <summary>
    /// The position is the number of the axis, and mirrored swings rely on 2 being z. Each suffix
    /// has two characters, which JointAndAxis cuts off.
    /// </summary>
    private static readonly string[] Axes = [".x", ".y", ".z"];

    private readonly Dictionary<string, Color> _paints = [];
    private MotionReader _reader = new(name);
    /// <summary>
    /// Node 0 takes the tilt. Node 1 is the parent of joints without "in=" and owns the shapes that
    /// come before the first joint.
    /// </summary>
    private readonly List<ModelNode> _nodes = [new("root", -1, default, default), new("body", 0, default, default)];
    private readonly Dictionary<string, ModelClip> _clips = [];
    private readonly List<ModelSwing> _swings = [];
    private readonly MeshBuilder _mesh = new();
    /// <summary>
    /// Leads from the index of a joint to that of its mirrored copy.
    /// </summary>
    private readonly Dictionary<int, int> _twins = [];
    /// <summary>
    /// Name of the open clip, or null while lines are read as shapes. The seconds, swings and wave
    /// belong to this clip.
    /// </summary>
    private string? _clip;
    private double _seconds;
    private Vector4 _wave;
    private int _node = 1;

    public Model Read(string text)
    {
        ReadLines(text);
        // No line follows the last clip to close it, so it is stored here.
        EndClip();
        return new Model(name, _nodes, _mesh.Build(), _clips);
    }

    private void ReadLines(string text)
    {
        foreach (var words in _reader.Lines(text))
        {
            if (words[0] == "use") Use(words);
            else if (_clip == null) ReadShape(words);
            else ReadMotion(words);
        }
    }

    /// <summary>Reads another file as if its lines stood here.</summary>
    private void Use(string[] words)
    {
        if (words.Length != 2 || readOther(words[1]) is not { } text) throw _reader.Error($"there is no file \"{words.ElementAtOrDefault(1)}\"");
        var reader = _reader;
        // Clips can't continue across files, so the current one ends here.
        EndClip();
        // Makes the inserted file start with shapes. It also keeps the EndClip below from storing
        // the old clip a second time, with keys from the other reader.
        _clip = null;
        // The inserted file gets its own reader, so that mistakes are reported under both names.
        // The old reader must have given up its keys in EndClip before this.
        _reader = new MotionReader($"{name}: {words[1]}");
        ReadLines(text);
        EndClip();
        _clip = null;
        _reader = reader;
    }

    private void ReadShape(string[] words)
    {
        switch (words[0])
        {
            // Replaces the turn of the root, so a later tilt wins over an earlier one.
            case "tilt": _nodes[0] = _nodes[0] with { Turn = new Vector3(-Number(words, 1), Number(words, 2), 0) }; break;
            case "paint":
                if (words.Length != 3) throw _reader.Error("a paint needs a name and a colour");
                // The first definition counts, so that a file can set its own colours before it uses another.
                _paints.TryAdd(words[1], Colors(words[2])[0]);
                break;
            case "gloss": _mesh.Gloss = Number(words, 1); break;
            case "joint": ReadJoint(words); break;
            case "loft": Add(words, 2, (mesh, colors, rest) => mesh.Loft(colors, [.. rest.Select(Station)])); break;
            case "fin": Add(words, 2, (mesh, colors, rest) => mesh.Fin(colors, [.. rest.Select(Rib)])); break;
            case "ball": Add(words, 1, (mesh, colors, rest) => mesh.Ball(colors, Point(rest[0]), Radii(rest.ElementAtOrDefault(1)))); break;
            case "box": Add(words, 1, (mesh, colors, rest) => mesh.Ball(colors, Point(rest[0]), Radii(rest.ElementAtOrDefault(1)), square: true)); break;
            case "eye":
                var ahead = words.Length == 5 && words[4] == "ahead";
                if (words.Length != (ahead ? 5 : 4)) throw _reader.Error("an eye needs a point, a radius and a colour, and can end with ahead");
                var (at, radius, iris) = (Point(words[1]), Number(words, 2), Colors(words[3])[0]);
                // Eyes come in pairs without the word "twin". The values are parsed before, so
                // both sides share them.
                OnBothSides(true, mesh => mesh.Eye(at, radius, iris, ahead));
                break;
            case "band":
                var range = words.Length == 3 ? words[2].Split(':') : [];
                if (range.Length != 2) throw _reader.Error("a band needs a colour and from:to");
                _mesh.Band(Colors(words[1])[0], _reader.Number(range[0]), _reader.Number(range[1]));
                break;
            case "clip": BeginClip(words); break;
            default: throw _reader.Error($"a model has no \"{words[0]}\"");
        }
    }

    private void ReadJoint(string[] words)
    {
        if (words.Length < 2) throw _reader.Error("a joint needs a name");
        if (IndexOf(words[1]) >= 0) throw _reader.Error($"there are two joints \"{words[1]}\"");
        var (parent, at, turn, twin) = (1, Vector3.Zero, Vector3.Zero, false);
        foreach (var word in words.Skip(2))
        {
            // Finds only joints that were already read, so a parent has a lower index than its
            // children.
            if (word.StartsWith("in=")) parent = Joint(word[3..]);
            else if (word.StartsWith("at=")) at = Point(word[3..]);
            else if (word.StartsWith("turn=")) turn = Point(word[5..]);
            else if (word == "twin") twin = true;
            else throw _reader.Error($"a joint has no \"{word}\"");
        }
        _node = _nodes.Count;
        _nodes.Add(new ModelNode(words[1], parent, at, turn));
        // Children of a mirrored joint are mirrored too: after "joint arm twin", "joint hand
        // in=arm" also adds "hand'", whose parent is "arm'".
        if (twin || _twins.ContainsKey(parent))
        {
            _twins[_node] = _nodes.Count;
            // Mirroring at the plane z = 0 negates z of the place. Turns around x and y change
            // their sign, while those around z stay.
            _nodes.Add(new ModelNode(words[1] + "'", _twins.GetValueOrDefault(parent, parent), at with { Z = -at.Z }, turn * new Vector3(-1, -1, 1)));
        }
        if (_nodes.Count > Solid.MostNodes) throw _reader.Error($"a model has at most {Solid.MostNodes} joints");
    }

    private void Add(string[] words, int least, Action<MeshBuilder, Color[], string[]> add)
    {
        var twin = words[^1] == "twin";
        // Drops the command, the colours and a final "twin". If words are missing, the count is
        // zero or negative and the result is empty, so the check below also guards words[1].
        var rest = words.Skip(2).Take(words.Length - (twin ? 3 : 2)).ToArray();
        if (rest.Length < least) throw _reader.Error($"a {words[0]} needs colours and more points");
        OnBothSides(twin, mesh => add(mesh, Colors(words[1]), rest));
    }

    private void OnBothSides(bool twin, Action<MeshBuilder> add)
    {
        (_mesh.Node, _mesh.Mirrored) = (_node, false);
        add(_mesh);
        // A second copy is made if the shape asks for it or its joint has a twin. It belongs to
        // the twin if there is one, otherwise to the same joint.
        if (!twin && !_twins.ContainsKey(_node)) return;
        (_mesh.Node, _mesh.Mirrored) = (_twins.GetValueOrDefault(_node, _node), true);
        add(_mesh);
        _mesh.Mirrored = false;
    }

    // ---- animations

    private void ReadMotion(string[] words)
    {
        switch (words[0])
        {
            case "clip":
                // Has to come first, as BeginClip overwrites the name and length and clears the
                // swings. It also lets the check for double names see the clip just read.
                EndClip();
                BeginClip(words);
                break;
            case "wave":
                // Waves along the body become radians, so 1 is stored as 6.28. The rate stays in
                // swings a second.
                _wave = new Vector4(Number(words, 1), Number(words, 2), Number(words, 3) * MathF.Tau, Number(words, 4));
                break;
            case "swing":
                if (words.Length < 4) throw _reader.Error("a swing needs a joint with an axis, degrees and a rate");
                var (node, axis) = JointAndAxis(words[1]);
                var phase = words.Length > 4 ? Number(words, 4) : 0;
                var degrees = Number(words, 2);
                _swings.Add(new ModelSwing(node, axis, degrees, Number(words, 3), phase));
                // The twin moves as a mirror image, with the same signs as in ReadJoint: 20
                // degrees around y become -20, but around z they stay 20.
                if (_twins.TryGetValue(node, out var twin)) _swings.Add(new ModelSwing(twin, axis, axis == 2 ? degrees : -degrees, Number(words, 3), phase));
                break;
            default:
                // Other lines are keyframes of the part they name. Twins aren't looked up here, so
                // a mirrored joint is moved by its own name, such as "hand'.x".
                _reader.ReadTrack(words, PartOf, _ => throw _reader.Error("a model can't show sprites"));
                break;
        }
    }

    private void BeginClip(string[] words)
    {
        if (words.Length is not (2 or 3)) throw _reader.Error("a clip needs a name, and can have a length in seconds");
        if (_clips.ContainsKey(words[1])) throw _reader.Error($"there are two clips \"{words[1]}\"");
        _clip = words[1];
        _seconds = words.Length == 3 ? Number(words, 2) : 1;
        // Clearing the list doesn't touch earlier clips, because EndClip stores a copy.
        _swings.Clear();
        _wave = default;
    }

    private void EndClip()
    {
        // Does nothing without an open clip. It leaves _clip set, so the caller has to begin
        // another clip or set it to null.
        if (_clip != null) _clips[_clip] = new ModelClip(_reader.TakeClip(_clip, _seconds), [.. _swings], _wave);
    }

    // ---- names and values

    private int IndexOf(string joint) => _nodes.FindIndex(node => node.Name == joint);

    /// <summary>
    /// Gives the track index of a joint or of one of its axes. For body, which is node 1, "body.z"
    /// is 1 * 4 + 2 = 6 and "body" is 7.
    /// </summary>
    private int PartOf(string text)
    {
        if (IndexOf(text) is >= 0 and var whole) return (whole * Parts) + Axes.Length;
        var (node, axis) = JointAndAxis(text);
        return (node * Parts) + axis;
    }

    private int Joint(string joint) => IndexOf(joint) is >= 0 and var index ? index : throw _reader.Error($"there is no joint \"{joint}\"");

    /// <summary>
    /// Splits "tail.y" into the index of "tail" and axis 1. An unknown joint and a missing axis are
    /// different errors.
    /// </summary>
    private (int Node, int Axis) JointAndAxis(string text) =>
        Array.FindIndex(Axes, text.EndsWith) is >= 0 and var axis ? (Joint(text[..^2]), axis) : throw _reader.Error($"\"{text}\" is not a joint with an axis");

    private float Number(string[] words, int index) =>
        index < words.Length ? _reader.Number(words[index]) : throw _reader.Error($"\"{words[0]}\" needs more numbers");

    /// <summary>
    /// A paint wins over a colour that is written the same way. Split returns at least one part, so
    /// callers can take the first colour without a check.
    /// </summary>
    private Color[] Colors(string text) =>
        [.. text.Split('/').Select(part => _paints.TryGetValue(part, out var color) || Color.TryParse(part, out color)
            ? color
            : throw _reader.Error($"\"{part}\" is not a colour"))];

    private float[] Numbers(string text) => [.. text.Split(',').Select(_reader.Number)];

    private Vector3 Point(string text) => Numbers(text) switch
    {
        [var x, var y] => new Vector3(x, y, 0),
        [var x, var y, var z] => new Vector3(x, y, z),
        _ => throw _reader.Error($"\"{text}\" is not a point"),
    };

    private Vector3 Radii(string? text) => text == null ? throw _reader.Error("a ball needs a radius") : Numbers(text) switch
    {
        [var all] => new Vector3(all),
        [var x, var y, var z] => new Vector3(x, y, z),
        _ => throw _reader.Error($"\"{text}\" is neither one radius nor three"),
    };

    /// <summary>
    /// The count decides the meaning: three numbers give a round ring, four are x, y, height and
    /// width, and z is only read if there are five.
    /// </summary>
    private MeshBuilder.Station Station(string text) => Numbers(text) switch
    {
        [var x, var y, var size] => new(new Vector3(x, y, 0), size, size),
        [var x, var y, var height, var width] => new(new Vector3(x, y, 0), height, width),
        [var x, var y, var z, var height, var width] => new(new Vector3(x, y, z), height, width),
        _ => throw _reader.Error($"\"{text}\" is not a ring of a loft: x,y[,z],height[,width]"),
    };

    private (Vector3 Root, Vector3 Edge) Rib(string text) =>
        text.Split('>') is [var root, var edge] ? (Point(root), Point(edge)) : throw _reader.Error($"\"{text}\" is not a rib of a fin: root>edge");
}
