/*
 * Packs small templates into bundles, clones them and checks the size, place, parts and click
 * handlers of the resulting objects. The constructor packs the looks that the templates build on,
 * so it must run before Make, which packs one template as one/A.prefab and clones it. Mistakes in
 * a template arrive as log messages, which Listen gathers in _errors. Dispose stops listening and
 * gives up the bundle folder.
 */
using System.Numerics;
using System.Text;
using ClientTests.Boot;
using Engine;

namespace EngineTests;

public sealed class TemplateTests : IDisposable
{
    private readonly BundleFolder _folder = new();
    private readonly List<string> _errors = [];

    public TemplateTests()
    {
        // This lets a template name the Clerk component below as an element.
        ComponentNames.Add(typeof(TemplateTests).Assembly);
        Log.Written += Listen;
        BundleFolder.Pack("kit", ("looks.xml", """
            <looks>
              <Panel><image color="#102030"/></Panel>
              <Panel look="wide" size="300 100"><Text slot="title" at="10 10" size="80 20"/></Panel>
              <Text><text/></Text>
              <Button size="40 20"><button/></Button>
              <Button look="corner" size="40 20" at="right top"><button/></Button>
            </looks>
            """));
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        _folder.Dispose();
    }

    private void Listen(LogKind kind, string text, string stack) => _errors.Add(text);

    private static SceneObject Make(string template)
    {
        BundleFolder.Pack("one", ("A.prefab", template));
        return Bundles.Template("one/A.prefab").Clone();
    }

    [Fact]
    public void LooksDefineSizeAndPartsAndTemplatesCanOverrideThem()
    {
        var panel = Make("""
            <Panel name="Bank" look="wide" title="保险箱" color="white">
              <Button name="B{0}" at="right bottom 5 5" repeat="2" step="-50 0"/>
              <Button name="Close" look="corner" center="30 20"/>
            </Panel>
            """);
        Assert.Equal((new Vector2(300, 100), Color.White), (panel.Size, panel.GetComponent<Image>()!.Color));
        Assert.Equal("保险箱", panel.GetBelow<Text>()!.Value);
        // Places count from the panel's centre. The right edge is at 150, so a button 40 wide and
        // 5 away from it has its centre at 150 - 5 - 20 = 125; vertically it is -50 + 5 + 10 =
        // -35. The step moves the second one by -50.
        Assert.Equal(new Vector3(125, -35, 0), panel.Find("B0")!.LocalPosition);
        Assert.Equal(new Vector3(75, -35, 0), panel.Find("B1")!.LocalPosition);
        Assert.Equal(new Vector3(30, 20, 0), panel.Find("Close")!.LocalPosition);
        Assert.Empty(_errors);
    }

    /// <summary>Distances from the left, top, right and bottom edge of a panel of 300 by 100.</summary>
    [Theory]
    [InlineData("stretch='10 20 30 40'", 10, 20, 30, 40)]
    [InlineData("at='10 20'", 10, 20, 250, 60)]
    [InlineData("at='left bottom 10 20'", 10, 60, 250, 20)]
    [InlineData("at='right middle 10 0'", 250, 40, 10, 40)]
    [InlineData("at='center top 0 5'", 130, 5, 130, 75)]
    [InlineData("center='100 30'", 230, 10, 30, 70)]
    public void APartStandsWhereItsTemplateSays(string place, float left, float top, float right, float bottom)
    {
        var part = Make($"<Panel look='wide'><Button {place}/></Panel>").GetBelow<Button>()!.Object;
        // Rect holds the lower left corner in X and Y and the size in Z and W. The panel is
        // centred on the world's origin, so its edges lie at 150 and 50 on either side, and the
        // sums below turn corners into distances.
        var (low, high) = (part.ToWorld(new(part.Rect.X, part.Rect.Y, 0)), part.ToWorld(new(part.Rect.X + part.Rect.Z, part.Rect.Y + part.Rect.W, 0)));
        Assert.Equal((left, top, right, bottom), (low.X + 150, 50 - high.Y, 150 - high.X, low.Y + 50));
    }

    [Theory]
    [InlineData("<Panel look='narrow'/>", "narrow")]
    [InlineData("<Panel>\n<Button at='left 3 x'/></Panel>", "x")]
    [InlineData("<Panel center='5'/>", "two numbers")]
    [InlineData("<Panel colour='red'/>", "colour")]
    [InlineData("<Panel><Button repeat='2' step='5'/></Panel>", "two numbers")]
    [InlineData("<Panel><Button click='NoSuchMethod'/></Panel>", "NoSuchMethod")]
    [InlineData("<Panel><Object use='A.prefab'/></Panel>", "part of itself")]
    public void MistakesAreReportedWithTheirLine(string template, string what)
    {
        Make(template);
        Assert.Matches($@"^one/A\.prefab\({(template.Contains('\n') ? 2 : 1)}\): .*{what}", Assert.Single(_errors));
    }

    [Fact]
    public void AClickCallsTheNearestMethodAboveAndThrowsItsOriginalError()
    {
        var panel = Make("<Panel><clerk/><Button click='Pay 5'/></Panel>");
        // Assert.Throws accepts this exact type only, so an error wrapped by a call through
        // reflection would fail here.
        Assert.Throws<InvalidOperationException>(panel.GetBelow<Button>()!.Click);
        Assert.Equal(5, panel.GetComponent<Clerk>()!.Paid);
    }

    [Fact]
    public void ABundleWithADamagedIndexCannotBeOpened()
    {
        var index = new BundleIndex();
        // The entry carries the number 3 while the index has no pages at all.
        index.Sprites.Add(new BundleIndex.SpriteEntry("", "a", 3, default, default, default, default));
        var bytes = new MemoryStream();
        index.Write(bytes);
        // Latin1 maps each byte to the character of the same number, so the binary index passes
        // through a text parameter unchanged.
        BundleFolder.Pack("bad", (BundleIndex.FileName, Encoding.Latin1.GetString(bytes.ToArray())));
        Assert.Contains("bad", Assert.Throws<AssetException>(() => Bundles.Get("bad")).Message);
    }

    public sealed class Clerk : Component
    {
        [NotCopied]
        public int Paid { get; private set; }

        public void Pay(int amount)
        {
            // Set before the throw, so the test can see that the argument arrived as a number.
            Paid = amount;
            throw new InvalidOperationException("on purpose");
        }
    }
}
