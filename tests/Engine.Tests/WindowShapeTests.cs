/*
 * Gives the window different shapes and checks the design area, the canvas and the objects laid
 * out in it. Window.TakeShape changes static state, and objects that already exist must follow it,
 * so the tests keep their canvas and view while the shape changes. Dispose brings back the least
 * shape for whichever test runs next.
 */
using System.Numerics;
using ClientTests.Boot;
using Engine;

namespace EngineTests;

/// <summary>The design area grows until it has the window's shape, so that every window is filled.</summary>
public sealed class WindowShapeTests : IDisposable
{
    /// <summary>
    /// Twice as wide as the least shape of 1136 by 640 and equally high, so expected changes are in
    /// X alone.
    /// </summary>
    private static readonly Vector2 Wide = new(2272, 640);

    private readonly BundleFolder _folder = new();
    private readonly SceneObject _canvas = SceneObject.CreateCanvas("Canvas", Layer.RoomControls);

    public void Dispose()
    {
        Window.TakeShape(Window.Least);
        _folder.Dispose();
    }

    /// <summary>
    /// The area is at least 1136 by 640 and grows in one direction: 2560 by 1600 is 1.6 wide for 1
    /// high, so the height becomes 1136 / 1.6 = 710. Exact arithmetic would give 1137.8 for the
    /// first row, but so small a difference is ignored.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 1136, 640)] // almost the design's own shape
    [InlineData(2560, 1600, 1136, 710)]
    [InlineData(1024, 768, 1136, 852)]
    [InlineData(3440, 1440, 1528.9f, 640)]
    [InlineData(500, 1000, 1136, 2272)]
    public void AWindowOfAnotherShapeShowsMoreAndNeverLess(float width, float height, float designWidth, float designHeight)
    {
        Window.TakeShape(new(width, height));
        Assert.Equal(designWidth, Window.Design.X, 0.1f);
        Assert.Equal(designHeight, Window.Design.Y, 0.1f);
        Assert.Equal(Window.Design, _canvas.Size);
        Assert.Equal(new Vector3(Window.Design / 2, 0), _canvas.WorldPosition);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EverythingFollowsTheWindowWhateverShapeItHadAtFirst(bool wideAtFirst)
    {
        // The view is then cloned in a wide window, and the same places are expected as when it is
        // cloned in the least one.
        if (wideAtFirst) Window.TakeShape(Wide);
        BundleFolder.Pack("kit", ("looks.xml", "<looks/>"));
        BundleFolder.Pack("one", ("View.prefab", """
            <Object name="View">
              <Object name="Group">
                <Object name="Corner" at="right top 10 20" size="100 40"/>
                <Object name="Plain" at="68 0" size="100 40"/>
              </Object>
              <Object name="Sea" fit="spreads"><Object name="Fish" center="284 160" size="50 50" turn="45"/></Object>
            </Object>
            """));
        var view = Bundles.Template("one/View.prefab").Clone(_canvas);
        var fish = view.FindBelow("Fish")!;

        Window.TakeShape(Window.Least);
        // The centre is half the size further in than the margin: 10 + 50 from the right and 20 +
        // 20 from the top.
        Assert.Equal(new Vector3(1136 - 60, 640 - 40, 0), PlaceOf("Corner"));
        Assert.Equal(new Vector3(118, 620, 0), PlaceOf("Plain"));
        Assert.Equal(new Vector3(568 + 284, 480, 0), PlaceOf("Fish"));
        Assert.Equal(45, fish.WorldTurn, 0.01f);

        Window.TakeShape(Wide);
        Assert.Equal(new Vector3(2272 - 60, 640 - 40, 0), PlaceOf("Corner"));
        // Without a named edge an object stays in the middle 1136 units, which begin at 568 here.
        Assert.Equal(new Vector3(568 + 118, 620, 0), PlaceOf("Plain"));

        // The fish's position follows the window, its shape stays, and its direction follows its path.
        Assert.Equal(new Vector3(1136 + 568, 480, 0), PlaceOf("Fish"));
        // The width has doubled, so a path that rose 1 for each 1 across now rises 1 for each 2.
        Assert.Equal(MathF.Atan2(1, 2) * (180 / MathF.PI), fish.WorldTurn, 0.01f);
        Assert.Equal(50, Vector3.Distance(fish.ToWorld(Vector3.Zero), fish.ToWorld(new(0, 50, 0))), 0.01f);
        Assert.Equal(new Vector3(284, 160, 0), view.Find("Sea")!.ToLocal(fish.WorldPosition));

        Vector3 PlaceOf(string name) => view.FindBelow(name)!.WorldPosition;
    }
}
