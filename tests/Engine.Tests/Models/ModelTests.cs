/*
 * Parses small models from text and checks the resulting mesh, nodes and clips, then plays clips
 * on a ModelRenderer by stepping the scene. Read supplies the one extra file a model can use, so
 * nothing comes from disk. The geometry tests look for properties such as mirrored sides, outward
 * normals and closed surfaces instead of comparing stored meshes.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Models;

public sealed class ModelTests : IDisposable
{
    private const string Fish = """
        paint back #FF0000
        use body.part
        joint fin at=0.2,0,0.5 twin
        fin back 0,0,0>0,0,0.4 -0.2,0,0>-0.2,0,0.4
        clip move 0.5
        swing fin.y 20 2
        clip dive 1
        body turn 0:0 1:90:Linear
        """;

    public ModelTests() => Scene.Reset();

    public void Dispose() => Scene.Reset();

    /// <summary>
    /// The lookup returns null for any name but body.part, which the parser reports as a missing
    /// file.
    /// </summary>
    private static Model Read(string text) =>
        Model.Parse(text, "fish.model", file => file == "body.part" ? "paint back #00FF00\nloft back 1,0,.1 0,0,.4 -1,0,.1" : null);

    [Fact]
    public void AModelUsesOtherFilesWithItsOwnColoursAndHasTwinsOnTheOtherSide()
    {
        var model = Read(Fish);

        // The used part paints "back" green and the model paints it red; the model's colour has to
        // win, so this byte must be 0 in each corner.
        Assert.All(model.Mesh.Corners, corner => Assert.Equal(0u, (corner.Color >> 8) & 255u));
        Assert.Equal(["root", "body", "fin", "fin'"], model.Nodes.Select(node => node.Name));
        Assert.Equal(-0.5f, model.Nodes[3].At.Z);
        // The joint and its twin are nodes 2 and 3. Their corners must match in order, with Z
        // negated.
        var fins = model.Mesh.Corners.Where(corner => corner.Thin > 0).ToLookup(corner => corner.Node, corner => corner.At);
        Assert.Equal(fins[2].Select(at => at with { Z = -at.Z }), fins[3]);
        // The body's points run from x = 1 to x = -1, which gives a nose at 1 and a length of 2.
        Assert.Equal((1f, 2f), (model.Nose, model.Length));
        Assert.Equal([(2, 20f), (3, -20f)], model.Clips["move"].Swings.Select(static swing => (swing.Node, swing.Degrees)));
    }

    /// <summary>Eyes on both sides look away from each other.</summary>
    [Fact]
    public void EyesAreMirrored()
    {
        var (left, right) = (Eye("0.2"), Eye("-0.2"));
        // Matched by distance, not by position in the list, so the two eyes may list their corners
        // in different orders.
        Assert.All(right.Select(static at => at with { Z = -at.Z }), at => Assert.Contains(left, other => Vector3.Distance(at, other) < 0.001f));

        static Vector3[] Eye(string side) => [.. Read($"eye 0.7,0.1,{side} 0.08 #30A0E0").Mesh.Corners.Select(static corner => corner.At)];
    }

    [Fact]
    public void SurfacesLookOutwardsOnBothSides()
    {
        foreach (var corner in Read("loft #FFFFFF 0,0,1,.1,.1 -1,0,1,.3,.3 -2,0,1,.1,.1 twin").Mesh.Corners)
        {
            // The loft lies along x at z = 1 and its twin at z = -1, so the sign of Z picks the
            // axis that the corner belongs to. The ends are skipped, as normals there may point
            // along x.
            var middle = new Vector3(corner.At.X, 0, MathF.Sign(corner.At.Z));
            if (corner.At.X is > -1.8f and < -0.2f) Assert.True(Vector3.Dot(corner.At - middle, corner.Normal) > 0);
        }
    }

    /// <summary>Wherever a surface ends, another one goes on.</summary>
    [Theory]
    [InlineData("ball #FFFFFF 0,0,0 1,1,1")]
    [InlineData("box #FFFFFF 0,0,0 1,1,1")]
    public void BodiesHaveNoHoles(string body)
    {
        var mesh = Read(body).Mesh;
        // Corners are compared by place, since several can share one. Adding 0 turns a rounded -0
        // into 0.
        var places = mesh.Corners.Select(static corner => (MathF.Round(corner.At.X, 4) + 0, MathF.Round(corner.At.Y, 4) + 0, MathF.Round(corner.At.Z, 4) + 0)).ToArray();
        var edges = mesh.Triangles.Chunk(3).SelectMany(three => new[] { (three[0], three[1]), (three[1], three[2]), (three[2], three[0]) })
            .Select(edge => (From: places[edge.Item1], To: places[edge.Item2])).Where(static edge => edge.From != edge.To).ToHashSet();
        Assert.All(edges, edge => Assert.Contains((edge.To, edge.From), edges));
    }

    [Fact]
    public void TheFirstClipRepeatsAndTheOthersArePlayedOnce()
    {
        var figure = new SceneObject("Fish").AddComponent<ModelRenderer>();
        figure.Model = Read(Fish);
        Play(2);
        Assert.True(figure.IsPlaying("move"));

        figure.CrossFade("dive");
        figure.Queue("move");
        // An unknown clip is ignored and disturbs neither "dive" nor the queue. "dive" lasts 1
        // second, so it still plays after 0.9 and has given way to "move" after 1.1.
        figure.Play("missing");
        Play(0.9);
        Assert.True(figure.IsPlaying("dive"));
        Play(0.2);
        Assert.True(figure.IsPlaying("move"));
        Assert.Equal((1.0, 0.0), (figure.Length("dive"), figure.Length("missing")));

        static void Play(double seconds)
        {
            for (var i = 0; i < seconds * 10; i++) Scene.Frame(0.1);
        }
    }

    [Theory]
    [InlineData("loft #FFFFFF 1,0,.1 0,0,.1\nfin #QQQQQQ 0,0>1,1 0,1>1,2", "fish.model(2): \"#QQQQQQ\" is not a colour")]
    [InlineData("loft #FFFFFF 1,0,.1", "fish.model(1): a loft needs colours and more points")]
    [InlineData("use nothing.part", "fish.model(1): there is no file \"nothing.part\"")]
    [InlineData("clip move\nswing wing.x 1 1", "fish.model(2): there is no joint \"wing\"")]
    public void ErrorsNameFileAndLine(string text, string message) => Assert.Equal(message, Assert.Throws<FormatException>(() => Read(text)).Message);
}
