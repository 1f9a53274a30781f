using System.Numerics;

namespace Engine;

/// <summary>
/// A 3D model with animations, read from a text file. The model looks along x, y is up, and the player looks at it along z. Shapes
/// belong to the joint above them. "twin" adds a mirrored copy of a joint or a shape on the other side.
/// <code>
/// paint fins #C03020                            # names a colour; the first definition counts, so a file can set colours before "use"
/// use swim.model                                # inserts another file
/// tilt 25 10                                    # degrees by which back and nose are turned towards the player
/// gloss 0.5                                     # for the following shapes, from 0 (dull) to 1 (metal)
/// loft #8E1B12/#F0563A/#FFD9C8 1,0,.02 0,0,.4,.2 -1,0,.1,.05     # colours of back, side and belly; then x,y[,z],height[,width] for each ring
/// band #FFFFFF 0.2:0.4                          # colours a part of the last shape, between two x coordinates
/// joint tail at=-0.9,0
/// fin #C03020/#FFA080 0,.1>-.6,.5 0,-.1>-.6,-.5 # ribs, each from root to edge
/// ball #FFFFFF 0.5,0.2,-0.1 0.1                 # centre, and one radius or three
/// box #FFFFFF 0.5,0.2,-0.1 0.1,0.2,0.1          # like a ball, but with corners
/// eye 0.7,0.15,0.12 0.08 #30A0E0
/// clip move
/// wave 0.15 0 1 1.6                             # swing of the tail to the side and upwards, waves along the body, swings a second
/// swing tail.y 20 1.6 0.2                       # joint and axis, degrees, swings a second, phase from 0 to 1
/// clip behit 0.4
/// body.z turn 0:0 0.1:12 0.4:0                  # time:value pairs, as in timelines
/// </code>
/// </summary>
public sealed class Model
{
    internal Model(string name, List<ModelNode> nodes, Mesh mesh, Dictionary<string, ModelClip> clips)
    {
        Name = name;
        Nodes = nodes;
        Mesh = mesh;
        Clips = clips;
        var (from, to) = (float.MaxValue, float.MinValue);
        foreach (var corner in mesh.Corners) (from, to) = (Math.Min(from, corner.At.X), Math.Max(to, corner.At.X));
        (Nose, Length) = (to, Math.Max(0.01f, to - from));
        foreach (var part in mesh.Corners.GroupBy(static corner => (int)corner.Node, static corner => corner.At))
        {
            var (low, high) = (part.Aggregate(Vector3.Min), part.Aggregate(Vector3.Max));
            Boxes.Add((part.Key, (low + high) / 2, (high - low) / 2));
        }
    }

    public string Name { get; }

    internal List<ModelNode> Nodes { get; }

    internal Mesh Mesh { get; }

    internal Dictionary<string, ModelClip> Clips { get; }

    // The body bends between nose and tail.
    internal float Nose { get; }

    internal float Length { get; }

    /// <summary>The smallest boxes around the shapes of each node: their middle, and half of their size.</summary>
    internal List<(int Node, Vector3 Middle, Vector3 Half)> Boxes { get; } = [];

    /// <exception cref="FormatException">The text has a mistake. The message names the file and the line.</exception>
    /// <param name="readOther">Returns the text of a file that is named by "use", or null if there is none.</param>
    public static Model Parse(string text, string name, Func<string, string?> readOther) => new ModelReader(name, readOther).Read(text);
}
