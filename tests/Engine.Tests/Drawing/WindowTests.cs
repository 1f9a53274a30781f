/*
 * Draws a scene in a real window, saves screenshots and compares their pixels with calculated
 * colours. The helpers put pictures into a grid and add the expected colour to a list, and the
 * index in that list is also the place in the grid. After a few seconds of scene time one shot is
 * checked against the whole list. Further shots then look at a moving model, depth, shine and
 * blur, and the end checks the loading of slow textures. The window, the scene and the screenshot
 * file are shared by all steps, so their order matters.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace EngineTests.Drawing;

public sealed class WindowTests : IDisposable
{
    /// <summary>
    /// One file with a unique name, overwritten by each screenshot.
    /// </summary>
    private readonly string _file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.png");

    public void Dispose()
    {
        Window.Close();
        Scene.Reset();
        File.Delete(_file);
    }

    /// <summary>
    /// Squares of 20 pixels on a blue background, each drawn in a different way. One test does it all, because a process can open
    /// only one window.
    /// </summary>
    [ScreenFact]
    public void EveryWayToShowAPictureGivesItsColour()
    {
        Scene.Reset();
        Window.Open("test");
        var root = new SceneObject("Root") { Size = Window.Design, LocalPosition = new Vector3(Window.Design / 2, 0) };
        var page = Picture(new SKColor(200, 100, 0));
        var ground = root.AddComponent<Image>();
        // The ground lies in the lowest layer used here. A place where nothing is drawn shows this
        // colour.
        ground.Color = new Color(0, 0, 100);
        ground.Object.Layer = Layer.Scene;

        var expected = new List<(string What, SKColor Colour)>();
        Add("plain", new SKColor(200, 100, 0));
        // The tint multiplies the picture: 200 * 128 / 255 gives 100.
        Add("tinted", new SKColor(100, 100, 0)).Color = new Color(128, 255, 255);
        // Half of the picture and half of the ground: 200 becomes 100, 100 becomes 50, and the
        // ground's blue of 100 becomes 50.
        Add("half seen", new SKColor(100, 50, 50)).Color = new Color(255, 255, 255, 128);
        Add("adding", new SKColor(200, 100, 100)).Blend = Blend.Add;
        // In each channel either the picture or the ground is 0, so the product is black.
        Add("multiplied", new SKColor(0, 0, 0)).Blend = Blend.Multiply;
        // Grey is weighted by brightness: 0.299 * 200 + 0.587 * 100 is about 119.
        Add("grey", new SKColor(119, 119, 119)).Material = Material.Grey;
        Add("flashing", new SKColor(255, 255, 255)).MakeOwnMaterial(Shader.Own("flash")).SetColor("flash", Color.White);
        Add("not frozen yet", new SKColor(200, 100, 0)).MakeOwnMaterial(Shader.Own("ice")).SetFloat("ice", 0);
        // A shader that can't be compiled must leave the picture visible as usual.
        Add("broken shader", new SKColor(200, 100, 0)).MakeOwnMaterial(new Shader("broken", "vec4 shade() { return nonsense; }"));
        Add("framed", new SKColor(200, 100, 0)).Sprite = Framed();
        // The middle of each square is looked at: what is moved shows another part there.
        Fill(Add("filled from below", new SKColor(200, 100, 0), up: 5), ImageMode.Vertical, 0.5f);
        // Moved down by 5, the square shows a point 5 above its centre, where the half filled from
        // below has ended.
        Fill(Add("empty above", new SKColor(0, 0, 100), up: -5), ImageMode.Vertical, 0.5f);
        Fill(Add("filled from the left", new SKColor(200, 100, 0), right: 5), ImageMode.Horizontal, 0.5f);
        Fill(Add("empty on the right", new SKColor(0, 0, 100), right: -5), ImageMode.Horizontal, 0.5f);
        // The point seen is at the upper right, an eighth of a turn clockwise from the top. 0.3 of
        // a turn covers it, but doesn't reach the lower left of the next square.
        Fill(Add("first quarter of a turn", new SKColor(200, 100, 0), right: -5, up: -5), ImageMode.Radial, 0.3f);
        Fill(Add("third quarter of a turn", new SKColor(0, 0, 100), right: 5, up: 5), ImageMode.Radial, 0.3f);
        Fill(Add("filled from the right", new SKColor(200, 100, 0), right: -5), ImageMode.Horizontal, 0.5f, reverse: true);
        Fill(Add("empty on the left", new SKColor(0, 0, 100), right: 5), ImageMode.Horizontal, 0.5f, reverse: true);
        Fill(Add("filled from above", new SKColor(200, 100, 0), up: -5), ImageMode.Vertical, 0.5f, reverse: true);
        Fill(Add("last quarter of a turn backwards", new SKColor(200, 100, 0), right: 5, up: -5), ImageMode.Radial, 0.3f, reverse: true);
        // The point is 8 to the left and 8 below the centre, a distance of 11.3, and so outside
        // the radius of 10.
        Add("corner of a round picture", new SKColor(0, 0, 100), right: 8, up: 8).Round = true;
        // The point is 6 pixels from the left edge. In a tile of 8 pixels that is the right, white
        // half.
        Tile(Add("right half of the first tile", new SKColor(255, 255, 255), right: 4), Halves());
        // Half a tile is 4 pixels, so the point shows column 10, which is column 2 of the next
        // tile and coloured.
        Tile(Add("a tile moved to the left", new SKColor(200, 100, 0), right: 4), Halves()).TileOffset = new Vector2(0.5f, 0);
        Tile(Add("a tile moved down", new SKColor(255, 255, 255), up: 2), Framed()).TileOffset = new Vector2(0, 0.25f);
        // The square picture fills 20 of the 36 pixels in the middle. The point is 14 from the
        // centre, beyond the picture but within the object.
        var wide = Add("beside a picture that keeps its shape", new SKColor(0, 0, 100), right: 14);
        wide.KeepShape = true;
        wide.Object.Size = new Vector2(36, 20);
        // The left half of this picture has another colour than the right one.
        Add("not turned", new SKColor(200, 100, 0), right: 5).Sprite = Halves();
        // A quarter turn to the left brings the coloured left half to the bottom, where the point
        // is.
        TurnedTo(Add("turned to the left", new SKColor(200, 100, 0), up: 5), 90, 1);
        TurnedTo(Add("mirrored", new SKColor(255, 255, 255), right: 5), 0, -1);
        Write("a text", "■", new SKColor(255, 255, 255));
        Write("the middle of a thin letter", "|", new SKColor(255, 255, 255)).FontSize = 60;
        Write("a coloured text", "<color=#C86400>■</color>", new SKColor(200, 100, 0));
        // The point is 11 to the right of the centre, past the letter's half width of 10, so only
        // the outline can colour it.
        var outlined = Write("the outline of a text", "■", new SKColor(200, 0, 0), right: 11);
        (outlined.Outline, outlined.OutlineWidth) = (new Color(200, 0, 0), 4);
        // At full size the first line would cover the point 24 above the centre. Shrunk to its box
        // of 30, the text ends at 15.
        Write("above a tall text that shrinks", "■\n■\n■", new SKColor(0, 0, 100), up: -24).Shrink = true;
        Write("beside a wide text that shrinks", "■■■", new SKColor(0, 0, 100), right: -24).Shrink = true;
        var unused = Add("out of use", new SKColor(100, 100, 0)).AddComponent<Button>();
        (unused.DisabledColor, unused.Interactable) = (new Color(128, 255, 255), false);
        var timeline = Add("coloured by a timeline", new SKColor(200, 50, 0)).AddComponent<Timeline>();
        timeline.Keys = ". color 0:#FF80FF 1:#FF80FF";
        timeline.Play();
        // The picture itself is 15 above the place, and its shadow falls back onto it. The
        // shadow's colour multiplies the picture: 100 * 200 / 255 gives 78.
        var high = new SceneObject("High", root) { AnchoredPosition = Place(expected.Count) + new Vector2(0, 15) }.AddComponent<SpriteRenderer>();
        (high.Sprite, high.PixelsPerUnit, high.Shadow, high.ShadowColor) = (page, 1, new Vector2(0, -15), new Color(0, 200, 0));
        expected.Add(("the shadow of a picture", new SKColor(0, 78, 0)));
        // The arm begins 15 below the place. Turned by 90 degrees, it lifts the hand from 15 to
        // the right to 15 above, onto the place. The blue part would cover it there, but its key
        // at 999 is never reached.
        var figure = new SceneObject("Figure", root) { AnchoredPosition = Place(expected.Count) - new Vector2(0, 15) }.AddComponent<Skeleton>();
        var limbs = SkeletonData.Parse("""
            part arm
            part hand in=arm at=15,0 sprite=page
            part late in=arm at=15,0 sprite=page color=#0000FF hidden
            animation lift 1
              arm turn 0:0 0.001:90
              late show 999:yes
            animation rest 1
              arm show 0:yes
            """, "figure.anim");
        limbs.UseSprites(_ => page);
        (figure.Data, figure.PixelsPerUnit) = (limbs, 1);
        figure.Play("lift");
        expected.Add(("lifted by an arm", new SKColor(200, 100, 0)));
        // This figure begins 15 to the left instead. It hits its place only if "rest", played
        // later, takes back the turn that "lift" made.
        var other = new SceneObject("Other", root) { AnchoredPosition = Place(expected.Count) - new Vector2(15, 0) }.AddComponent<Skeleton>();
        (other.Data, other.PixelsPerUnit) = (limbs, 1);
        other.Play("lift");
        expected.Add(("lowered again", new SKColor(200, 100, 0)));
        var mask = new SceneObject("Mask", root) { Size = new Vector2(20), AnchoredPosition = Place(expected.Count) };
        // The mask's shape is fully transparent, so nothing of the child may be seen.
        mask.AddComponent<Mask>().Shape = Sprite.Whole("clear", Texture.FromPixels(4, 4, new byte[64]));
        // Add picks the place of the mask, as the list hasn't grown since, and the new parent
        // leaves the picture there.
        Add("cut away", new SKColor(0, 0, 100)).Object.SetParent(mask);

        // The sparks fly to the right at 20 pixels a second. In the three seconds before the shot
        // they get 60 pixels far and cover the next place at 40, while the place on the left stays
        // empty.
        expected.Add(("left of the sparks", new SKColor(0, 0, 100)));
        var sparks = new SceneObject("Sparks", root) { AnchoredPosition = Place(expected.Count) }.AddComponent<Particles>();
        (sparks.Sprite, sparks.PixelsPerUnit, sparks.Rate, sparks.Most, sparks.Life, sparks.FadeIn) = (page, 1, 60, 1000, new Vector2(100), 0);
        (sparks.Direction, sparks.Spread, sparks.Speed) = (0, 0, new Vector2(20));
        expected.Add(("the source of the sparks", new SKColor(200, 100, 0)));
        expected.Add(("right of the sparks", new SKColor(200, 100, 0)));

        var reads = 0;
        var rare = Add("unseen for minutes", SKColors.White);
        // Counts how often the pixels are asked for: once for the first frame, and again after the
        // picture was out of sight for 200 seconds and its texture was dropped.
        rare.Sprite = Sprite.Whole("rare", new Texture(8, 8, () =>
        {
            reads++;
            return new MemoryStream(Enumerable.Repeat((byte)255, 8 * 8 * 4).ToArray());
        }));

        var fish = new SceneObject("Fish", root) { AnchoredPosition = new Vector2(0, -200), LocalScale = new Vector3(60) }.AddComponent<ModelRenderer>();
        fish.Model = Model.Parse("""
            loft #FF8000 1,0,.1 0,0,.4 -1,0,.1
            clip move
            wave 0 0.5 1 2
            clip rise 1
            root move 0:0,1 1:0,1
            """, "fish.model", static _ => null);

        Log.ToConsole = false;
        // The picture must be drawn once before it is hidden, or there would be no first read to
        // count.
        Window.Frame();
        rare.Object.Active = false;
        Scene.Frame(200);
        rare.Object.Active = true;
        other.Play("rest");
        sparks.Play();
        // Three seconds in small steps, as the sparks are spread along their way by the frames.
        for (var frame = 0; frame < 180; frame++) Scene.Frame(1 / 60.0);
        // Shoot only asks for a picture. The next window frame draws and saves it, so the file
        // can't be read before that.
        Window.Shoot(_file);
        Window.Frame();
        Log.ToConsole = true;
        Assert.Equal(2, reads);

        using var picture = SKBitmap.Decode(_file);
        for (var i = 0; i < expected.Count; i++)
        {
            // Places count from the middle of the design, and the screenshot can have another
            // size, so the point is scaled. Rows of the picture count from the top, hence the
            // reversed Y below.
            var at = (Place(i) + (Window.Design / 2)) * new Vector2(picture.Width, picture.Height) / Window.Design;
            var seen = picture.GetPixel((int)at.X, picture.Height - (int)at.Y);
            var wanted = expected[i].Colour;
            // Allows a difference of 2 per channel for rounding.
            Assert.True(
                Math.Abs(seen.Red - wanted.Red) < 3 && Math.Abs(seen.Green - wanted.Green) < 3 && Math.Abs(seen.Blue - wanted.Blue) < 3,
                $"{expected[i].What}: {seen} instead of {wanted}");
        }

        // The fish bends while it swims. Ice holds it, and turns it blue.
        var looks = Enumerable.Range(0, 4).Select(_ =>
        {
            // Moves the swimming on between the shots, so that at least two of the four differ.
            Scene.Frame(0.07);
            return LookAtFish();
        }).ToArray();
        Assert.True(looks[0].Count > 500 && looks.Distinct().Count() > 1, string.Join(" ", looks));
        (fish.TimeScale, fish.Ice) = (0, 1);
        var frozen = LookAtFish();
        Scene.Frame(0.15);
        // The light on it still moves, so only the shape stays the same.
        Assert.Equal(frozen with { Blue = 0 }, LookAtFish() with { Blue = 0 });
        Assert.True(frozen.Blue > looks[0].Blue + 30, $"the frozen fish has a blue of {frozen.Blue}, the other of {looks[0].Blue}");

        fish.Ice = 0;
        fish.Play("rise");
        var risen = LookAtFish();
        // Places divided by Count is the average row of the fish. The clip lifts it by one unit,
        // which its scale makes 60 design pixels, and rows get smaller upwards.
        Assert.Equal(60f * picture.Height / Window.Design.Y, ((float)frozen.Places / frozen.Count) - ((float)risen.Places / risen.Count), 8f);

        // A sign lies on a green ball. A long model above them is drawn later, but leaves the sign in front.
        Solid("ball #00FF00 0,0,0 1", 200);
        var sign = Square(-200, Layer.Scene);
        Solid("box #00FF00 0,0,0 5,.2,.2", 260);
        // The sign has a red of 200 and the ball none, so this tells which of them is in front.
        Assert.Equal(200, ColourAt(sign, below: 0).Red);

        // A white reflection crosses a button, so slowly that it is still in the middle. The picture itself has hardly any blue.
        var button = Square(0, Layer.Dialogs);
        var shine = button.AddComponent<Shine>();
        (shine.Speed, shine.Width, shine.Seconds) = (1, 400, 10000);
        Assert.True(ColourAt(button, below: 0).Blue > 100, "a button doesn't shine");
        button.AddComponent<Button>().Interactable = false;
        Assert.True(ColourAt(button, below: 0).Blue < 50, "a button out of use shines");

        // Behind a dialog, the edges of pictures are blurred. Those of the dialog aren't.
        var (behind, dialog) = (Square(-100, Layer.Scene), Square(100, Layer.Dialogs));
        // The point is 12 below the centre of a square that ends at 10. Red there can only have
        // come from a blurred edge.
        Assert.Equal((0, 0), (RedBeside(behind), RedBeside(dialog)));
        new SceneObject("Camera", root).AddComponent<Camera>().Blur(true);
        Assert.True(RedBeside(behind) > 10, "the picture behind the dialog is sharp");
        Assert.Equal(0, RedBeside(dialog));

        // A dialog waits for its pictures. The sea goes on, and shows them later.
        var pages = new[] { Layer.Scene, Layer.Dialogs }.Select(layer =>
        {
            var slow = new Texture(8, 8, () =>
            {
                // Makes loading slower than a frame, so that it shows who waits.
                Thread.Sleep(100);
                return new MemoryStream(new byte[8 * 8 * 4]);
            });
            Square(0, layer).GetComponent<Image>()!.Sprite = Sprite.Whole("slow", slow);
            return slow;
        }).ToArray();
        // A single frame: it returns only when the dialog's texture is loaded, but leaves that of
        // the sea for later.
        Window.Frame();
        Assert.Equal([false, true], pages.Select(slow => slow.IsHere));

        void Solid(string shape, float y) =>
            new SceneObject("Solid", root) { AnchoredPosition = new Vector2(-200, y), LocalScale = new Vector3(20) }.AddComponent<ModelRenderer>().Model =
                Model.Parse(shape + "\nclip move", "solid.model", static _ => null);

        SceneObject Square(float x, Layer layer)
        {
            var square = new SceneObject("Square", root) { Size = new Vector2(20), AnchoredPosition = new Vector2(x, 200), Layer = layer };
            square.AddComponent<Image>().Sprite = page;
            return square;
        }

        // The blue background has no red.
        int RedBeside(SceneObject square) => ColourAt(square, below: 12).Red;

        SKColor ColourAt(SceneObject square, float below)
        {
            Window.Shoot(_file);
            Window.Frame();
            using var shot = SKBitmap.Decode(_file);
            var at = (square.AnchoredPosition - new Vector2(0, below) + (Window.Design / 2)) * new Vector2(shot.Width, shot.Height) / Window.Design;
            return shot.GetPixel((int)at.X, shot.Height - (int)at.Y);
        }

        // The places and the average blue of all pixels that aren't background.
        (int Count, int Places, int Blue) LookAtFish()
        {
            Window.Shoot(_file);
            Window.Frame();
            using var shot = SKBitmap.Decode(_file);
            // Skips the upper six tenths of the picture, which hold the grid and the squares. The
            // index is taken before that, so divided by the width it is still the row in the whole
            // picture.
            var below = shot.Pixels.Index().Skip(shot.Width * shot.Height * 6 / 10).Where(static pixel => pixel.Item is not { Red: 0, Green: 0, Blue: 100 }).ToArray();
            return (below.Length, below.Sum(pixel => pixel.Index / shot.Width), below.Sum(static pixel => pixel.Item.Blue) / Math.Max(below.Length, 1));
        }

        Text Write(string what, string value, SKColor colour, float right = 0, float up = 0)
        {
            // A positive "right" moves the text to the left, so the point seen is to the right of
            // its centre. In Add it moves the picture itself to the right.
            var place = Place(expected.Count) + new Vector2(-right, up);
            var text = new SceneObject(what, root) { Size = new Vector2(30), AnchoredPosition = place }.AddComponent<Text>();
            (text.Value, text.FontSize, text.Align) = (value, 20, new Vector2(0.5f));
            expected.Add((what, colour));
            return text;
        }

        static void TurnedTo(Image image, float degrees, float width) =>
            (image.Sprite, image.Object.LocalAngles, image.Object.LocalScale) = (Halves(), new Vector3(0, 0, degrees), new Vector3(width, 1, 1));

        static void Fill(Image image, ImageMode mode, float amount, bool reverse = false) =>
            (image.Mode, image.FillAmount, image.Reverse) = (mode, amount, reverse);

        static Image Tile(Image image, Sprite sprite)
        {
            (image.Mode, image.Sprite) = (ImageMode.Tiled, sprite);
            return image;
        }

        Image Add(string what, SKColor colour, float right = 0, float up = 0)
        {
            // Has to be read before the list grows, so that the place and the index of the
            // expected colour agree.
            var place = Place(expected.Count) + new Vector2(right, up);
            var image = new SceneObject(what, root) { Size = new Vector2(20), AnchoredPosition = place }.AddComponent<Image>();
            image.Sprite = page;
            expected.Add((what, colour));
            return image;
        }
    }

    /// <summary>
    /// Twenty places to a row, 40 apart, and rows 60 apart going up. Place 41 is at (-360, 120).
    /// </summary>
    private static Vector2 Place(int i) => new(-400 + (i % 20 * 40), i / 20 * 60);

    /// <summary>A white picture with a stripe below the centre. Its lower border keeps its height and begins at the stripe.</summary>
    private static Sprite Framed()
    {
        var pixels = new byte[20 * 20 * 4];
        pixels.AsSpan().Fill(255);
        // Colours the rows 9 to 18 from the top and leaves the last one white.
        for (var i = 9 * 20 * 4; i < 19 * 20 * 4; i += 4) (pixels[i], pixels[i + 1], pixels[i + 2]) = (200, 100, 0);
        return Sprite.Whole("framed", Texture.FromPixels(20, 20, pixels)) with { Border = new Vector4(1, 1, 1, 11) };
    }

    private static Sprite Halves()
    {
        var pixels = new byte[8 * 8 * 4];
        pixels.AsSpan().Fill(255);
        for (var i = 0; i < pixels.Length; i += 4)
            if (i / 4 % 8 < 4) (pixels[i], pixels[i + 1], pixels[i + 2]) = (200, 100, 0);
        return Sprite.Whole("halves", Texture.FromPixels(8, 8, pixels));
    }

    private static Sprite Picture(SKColor colour)
    {
        var pixels = new byte[8 * 8 * 4];
        for (var i = 0; i < pixels.Length; i += 4) (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (colour.Red, colour.Green, colour.Blue, 255);
        return Sprite.Whole("page", Texture.FromPixels(8, 8, pixels));
    }
}
