/*
 * Checks that a text measures itself anew as soon as a property changes, and that layouts pass its
 * size on to the parent. Sizes are compared with those of a shorter text, not with fixed numbers,
 * so the tests don't depend on the font's exact measures.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Controls;

public sealed class TextTests : ControlTests
{
    private static Text Words(string value, float width, float height = 30)
    {
        var text = Box("text", 0, 0, width, height).AddComponent<Text>();
        text.Value = value;
        return text;
    }

    [Fact]
    public void SizesOfATextAreUpToDateAtOnce()
    {
        var text = Words("四个汉字", 500);
        var four = text.PreferredWidth;
        text.Value = "<color=yellow>四个汉字</color>四个汉字";
        // Eight characters are twice as wide as four, as the tags take no room. At the width of
        // four they need two lines.
        Assert.Equal(four * 2, text.PreferredWidth, 0.1f);
        Assert.Equal(8, text.RenderedLength);
        Assert.Equal(text.PreferredHeight() * 2, text.PreferredHeight(four), 0.1f);
        text.FontSize *= 2;
        Assert.Equal(four * 4, text.PreferredWidth, 0.1f);
    }

    [Fact]
    public void AnObjectGrowsWithItsText()
    {
        var row = Box("row", 0, 0, 10, 10).AddComponent<Row>();
        row.FitWidth = row.FitHeight = true;
        var text = Words("海", 10);
        text.Object.SetParent(row.Object);
        text.FitWidth = true;
        Layouts.Finish();
        var one = row.Object.Size.X;
        text.Value = "海海海";
        Layouts.Finish();
        Assert.Equal(one * 3, row.Object.Size.X, 2f);

        // A width of one and a half characters leaves room for one per line, so the row grows to
        // three lines.
        text.FitWidth = false;
        text.Object.Size = new Vector2(one * 1.5f, 10);
        text.Wrap = text.FitHeight = true;
        Layouts.Finish();
        Assert.Equal(text.PreferredHeight(one * 1.5f), row.Object.Size.Y, 1f);
        Assert.True(row.Object.Size.Y > 3 * text.FontSize);
    }
}
