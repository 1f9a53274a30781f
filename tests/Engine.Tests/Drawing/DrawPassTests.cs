/*
 * Runs draw passes over small scenes and checks the order, the opacity and the number of things
 * drawn. Squares write their names to a static list when they are drawn, and Draw empties the
 * list, runs one pass and returns the names as a text. The last tests check the camera's
 * conversion of points and its count of blurs. The scene is global, so it is reset before and
 * after a test.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Drawing;

public sealed class DrawPassTests : IDisposable
{
    private static readonly List<string> Drawn = [];

    private readonly Batch _batch = new();
    private readonly SceneObject _root;

    public DrawPassTests()
    {
        Scene.Reset();
        // The root's centre is the middle of the screen, so positions of children count from
        // there.
        _root = new SceneObject("Root") { Size = Window.Design, LocalPosition = new Vector3(Window.Design / 2, 0) };
    }

    public void Dispose() => Scene.Reset();

    /// <summary>A square of ten pixels that records when it is drawn, and with which opacity.</summary>
    private sealed class Square : Drawable
    {
        protected internal override void Draw(Batch batch, Color tint)
        {
            Drawn.Add(tint.A == 255 ? Name : $"{Name}:{tint.A}");
            batch.Quad(Texture.White, Object.World, new Vector4(-5, -5, 10, 10), new Vector4(0, 0, 1, 1), tint);
        }
    }

    private Square Add(string name, SceneObject? parent = null, int order = 0, float x = 0, float z = 0)
    {
        var square = new SceneObject(name, parent ?? _root) { LocalPosition = new Vector3(x, 0, z) }.AddComponent<Square>();
        square.Order = order;
        return square;
    }

    private string Draw()
    {
        Drawn.Clear();
        new DrawPass().Draw(_batch, Window.Design, View.Plain);
        return string.Join(' ', Drawn);
    }

    [Fact]
    public void OrderNumbersComeBeforeTheTreeAndLayersBeforeBoth()
    {
        Add("tip").Object.Layer = Layer.Tips;
        Add("top", order: 2);
        Add("a");
        Add("b");
        Add("below", order: -1);
        // The layer outweighs the order number: "sea" comes first in spite of its 9.
        Add("sea", order: 9).Object.Layer = Layer.Scene;

        Assert.Equal("sea below a b top tip", Draw());
    }

    [Fact]
    public void ASortingGroupIsDrawnTogether()
    {
        Add("first", order: 1);
        var group = new SceneObject("Group", _root);
        group.AddComponent<SortingGroup>().Order = 1;
        // The numbers 100 and -100 only sort within the group. Seen from outside, both squares
        // have the group's order of 1 and its place between "first" and "last".
        Add("high", group, order: 100);
        Add("low", group, order: -100);
        Add("last", order: 1);
        Add("bottom");

        Assert.Equal("bottom first low high last", Draw());
    }

    [Fact]
    public void ACameraCanDrawDistantObjectsFirst()
    {
        var camera = _root.AddComponent<Camera>();
        Add("near", z: 10);
        Add("far", z: 2000);
        Add("nearest", z: -10);
        // By its depth this square would come last, but the order number counts before the depth.
        Add("marked", order: -1, z: -20);

        // Without sorting by depth, the objects of equal order keep the order of the tree.
        Assert.Equal("near far nearest", Draw().Replace("marked ", ""));
        camera.SortsByDepth = true;
        Assert.Equal("marked far near nearest", Draw());
    }

    [Fact]
    public void GroupsFadeObjectsBelowThemAndHideThemAtZero()
    {
        var outer = new SceneObject("Outer", _root);
        outer.AddComponent<CanvasGroup>().Alpha = 0.5f;
        var inner = new SceneObject("Inner", outer);
        var fade = inner.AddComponent<CanvasGroup>();
        fade.Alpha = 0.5f;
        Add("a", outer);
        Add("b", inner);
        Add("flat").Object.LocalScale = new Vector3(0, 1, 1);

        // Opacities multiply down the tree: 255 * 0.5 gives 128, and 255 * 0.5 * 0.5 gives 64. The
        // square with a width of zero isn't drawn at all.
        Assert.Equal("b:64 a:128", Draw());
        fade.Alpha = 0;
        Assert.Equal("a:128", Draw());
    }

    [Fact]
    public void ObjectsOutsideTheirMasksNeedNoQuad()
    {
        var outer = new SceneObject("Outer", _root) { Size = new Vector2(100, 100) };
        outer.AddComponent<Mask>();
        var inner = new SceneObject("Inner", outer) { Size = new Vector2(100, 100), AnchoredPosition = new Vector2(60, 0) };
        inner.AddComponent<Mask>();
        // The masks overlap from 10 to 50, counted from the middle of the screen. This square is
        // at 60 - 30 = 30, inside both, while the next is at 90, inside the inner one alone.
        Add("in both", inner, x: -30);
        Add("in one only", inner, x: 30);
        Add("off screen", x: 600);

        Draw();

        Assert.Equal(1, _batch.QuadCount);
    }

    [Fact]
    public void ALayerIsHiddenOnlyByACameraThatIsOff()
    {
        Add("hall").Object.Layer = Layer.Scene;
        Add("dialog").Object.Layer = Layer.Dialogs;
        Assert.Equal("hall dialog", Draw());

        var camera = _root.AddComponent<Camera>();
        Assert.Equal("hall dialog", Draw());
        camera.Enabled = false;
        Assert.Equal("dialog", Draw());
        camera.Destroy();
        // The frame completes the removal. With no camera left the layer is shown again, unlike
        // with one that is switched off.
        Scene.Frame(0);
        Assert.Equal("hall dialog", Draw());
    }

    [Fact]
    public void ACameraFindsTheScreenPointOfWhatItShows()
    {
        var camera = new SceneObject("Camera", _root).AddComponent<Camera>();
        Assert.Equal(new Vector2(700, 400), camera.WorldToScreen(new Vector3(700, 400, 5)));

        camera.OrthographicSize = 2.5f;
        camera.Object.LocalPosition = new Vector3(10, 0, 0);
        // The camera is now at 578 and enlarges twofold: 90 to its right become 180 on the screen,
        // and 80 above it become 160.
        Assert.Equal(new Vector2(568 + 180, 320 + 160), camera.WorldToScreen(new Vector3(668, 400, 0)));
        Assert.Equal(new Vector2(100, 80), camera.ScreenToLocal(new Vector2(748, 480), _root));
    }

    [Fact]
    public void TheBlurLastsUntilTheLastDialogIsClosed()
    {
        var camera = _root.AddComponent<Camera>();
        // A call too many must not count below zero, or the two dialogs opened next would be
        // cancelled by a single close.
        camera.Blur(false);
        camera.Blur(true);
        camera.Blur(true);
        camera.Blur(false);
        Assert.True(camera.IsBlurred);
        camera.Blur(false);
        Assert.False(camera.IsBlurred);
    }
}
