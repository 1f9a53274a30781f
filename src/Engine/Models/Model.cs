namespace Engine;

/// <summary>
/// A solid figure and the ways it moves, read from a text file. It looks along x, y is up, and the player sees it from
/// below z. Shapes hang on the joint above them; "twin" gives a joint or a shape a second one on the other side.
/// <code>
/// paint fins #C03020                            # a name for a colour; what a file names first, it may "use" another with
/// use swim.model                                # the lines of another file
/// tilt 25 10                                    # degrees by which its back and its nose turn towards the player
/// gloss 0.5                                     # of the shapes that follow; 0 dull, 1 like metal
/// loft #8E1B12/#F0563A/#FFD9C8 1,0,.02 0,0,.4,.2 -1,0,.1,.05     # back, side and belly; x,y[,z],height[,width]
/// band #FFFFFF 0.2:0.4                          # colours a part of the shape before, from x to x
/// joint tail at=-0.9,0
/// fin #C03020/#FFA080 0,.1>-.6,.5 0,-.1>-.6,-.5 # from root to edge, rib after rib
/// ball #FFFFFF 0.5,0.2,-0.1 0.1                 # its middle and its radius, or three of them
/// box #FFFFFF 0.5,0.2,-0.1 0.1,0.2,0.1          # the same with corners
/// eye 0.7,0.15,0.12 0.08 #30A0E0
/// clip move
/// wave 0.15 0 1 1.6                             # sideways and upwards at the tail, waves along the body, times a second
/// swing tail.y 20 1.6 0.2                       # axis, degrees, times a second, where it begins
/// clip behit 0.4
/// body.z turn 0:0 0.1:12 0.4:0                  # keys as timelines have them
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
        Reaches = new float[nodes.Count];
        foreach (var corner in mesh.Corners)
        {
            ref var reach = ref Reaches[(int)corner.Node];
            reach = Math.Max(reach, corner.At.Length());
        }
    }

    public string Name { get; }

    internal List<ModelNode> Nodes { get; }

    internal Mesh Mesh { get; }

    internal Dictionary<string, ModelClip> Clips { get; }

    // Bodies bend from the nose to the tail.
    internal float Nose { get; }

    internal float Length { get; }

    /// <summary>For each node, how far from its joint it reaches.</summary>
    internal float[] Reaches { get; }

    /// <exception cref="FormatException">Names the file, the line and what is wrong there.</exception>
    /// <param name="readOther">Files that it uses, by their names.</param>
    public static Model Parse(string text, string name, Func<string, string?> readOther) => new ModelReader(name, readOther).Read(text);
}
