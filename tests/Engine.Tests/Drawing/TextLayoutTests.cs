/*
 * Checks the measuring, line breaking, caret positions and drawing of a text layout without a
 * window. Most tests get their layout from Of, with a size of 20, at which a Chinese character is
 * 20 wide, so expected widths can be counted in characters. Y grows upwards, and a caret's
 * position is the lower end of its line.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Drawing;

public sealed class TextLayoutTests
{
    /// <summary>
    /// A width of zero means a text that isn't wrapped. The alignment (0, 1) is left and top.
    /// </summary>
    private static TextLayout Of(string text, float width = 0) =>
        new() { Text = text, Size = 20, Wrap = width > 0, Rect = new Vector4(0, 0, width, 100), Align = new Vector2(0, 1) };

    [Theory]
    [InlineData("<color=#FF0000>渔夫</color>", 40, 2)]
    [InlineData("<color=yellow>渔<b>夫</b></color>", 40, 2)]
    [InlineData("渔<size=40>夫</size>", 60, 2)]
    [InlineData("𠮷渔", 40, 3)]
    [InlineData("渔夫\n渔", 40, 4)]
    [InlineData("", 0, 0)]
    public void KnownTagsTakeNoRoom(string text, float width, int length)
    {
        var layout = Of(text);
        Assert.Equal(width, layout.PreferredWidth, 0.01f);
        // The length counts UTF-16 units, so a character outside the basic plane counts as two,
        // and a line break as one.
        Assert.Equal(length, layout.Length);
    }

    [Theory]
    [InlineData(false, 67.38f)]
    [InlineData(true, 71.1f)]
    public void LettersAreThoseOfTheGamesFontOnEveryMachine(bool bold, float width)
    {
        var layout = Of("2D Fish");
        layout.Bold = bold;
        Assert.Equal(width, layout.PreferredWidth, 0.01f);
    }

    [Theory]
    [InlineData("<color=nothing>")]
    [InlineData("<link>a</link>")]
    [InlineData("a < b </color>")]
    [InlineData("<size=-3><size=>")]
    public void OtherTagsAreText(string text) => Assert.Equal(text.Length, Of(text).Length);

    [Fact]
    public void ATextThatIsTooWideEndsInDotsUntilItFitsAgain()
    {
        var layout = Of("<color=yellow>一个很长很长的名字</color>");
        var whole = layout.PreferredWidth;
        layout.Widest = 100;
        Assert.InRange(layout.PreferredWidth, 80, 100);
        // Even where nothing fits, something remains to be seen.
        layout.Widest = 1;
        Assert.InRange(layout.PreferredWidth, 1, 40);
        // A limit of exactly the text's width must not shorten it.
        layout.Widest = whole;
        Assert.Equal(whole, layout.PreferredWidth);
    }

    [Fact]
    public void EscapedTextCannotColourWhatFollows()
    {
        const string Name = "<color=red><b>";
        var layout = Of($"<color=blue>{TextLayout.Escape(Name)}</color>");
        var plain = Of(Name);
        // Without markup the tags are measured as plain letters, which is what the escaped name
        // has to look like.
        plain.Markup = false;
        Assert.Equal(plain.PreferredWidth, layout.PreferredWidth, 0.01f);
    }

    [Theory]
    [InlineData("渔夫渔夫渔", 40, 3)]
    [InlineData("渔夫，渔夫", 40, 3)]
    [InlineData("one two", 60, 2)]
    [InlineData("abcdefghijklmnop", 50, 4)]
    [InlineData("渔\n\n夫", 40, 3)]
    [InlineData("渔夫\n", 40, 2)]
    public void BreaksLinesAtAWidth(string text, float width, int lines)
    {
        var layout = Of(text, width);
        // A break at the end of the text opens an empty line that counts too, and a word wider
        // than the line is split.
        Assert.Equal(lines, layout.LineCount);
        Assert.Equal(lines * layout.LineHeight, layout.PreferredHeight, 0.01f);
        Assert.Equal(layout.PreferredHeight, layout.HeightAt(width), 0.01f);
    }

    [Theory]
    [InlineData("渔夫渔夫渔夫渔", 120, 4)]
    [InlineData("渔夫渔夫渔\n夫渔夫渔夫", 130, 6)]
    [InlineData("a treasure", 88, 2)]
    [InlineData("渔夫，渔夫渔夫渔", 130, 3)]
    [InlineData("渔夫渔夫渔夫渔夫，渔夫", 170, 6)]
    public void NoLetterIsLeftAloneBelowAFullLineInTheMiddle(string text, float width, int second)
    {
        // Seven characters at a width of 120 would break into six and one, but are evened out to
        // four and three. A break after a comma is preferred if it fits, and a break in the text
        // itself stays where it is. "second" is the index at which the second line begins.
        var layout = Of(text, width);
        layout.Align = new Vector2(0.5f);
        Assert.Equal(2, layout.LineCount);
        Assert.Equal(layout.CaretAt(0).Y, layout.CaretAt(second - 1).Y);
        Assert.Equal(layout.CaretAt(text.Length).Y, layout.CaretAt(second).Y);
    }

    [Fact]
    public void ATextStandsOnOneLineInItsOwnPreferredWidth()
    {
        var layout = Of("恭喜 VIP 玩家 获得 88 万金币！", 10);
        // Rounding must not make the text a little wider than the width it asked for, or its end
        // would wrap.
        layout.Rect = layout.Rect with { Z = layout.PreferredWidth };
        Assert.Equal(1, layout.LineCount);
    }

    [Fact]
    public void EveryCaretIsFoundByItsPosition()
    {
        const string Text = "海底 treasure\n𠮷三";
        var layout = Of(Text, 90);
        for (var i = 0; i <= Text.Length; i++)
        {
            // The index between the two halves of a surrogate pair is no place for a caret.
            if (i > 0 && char.IsHighSurrogate(Text[i - 1])) continue;
            var caret = layout.CaretAt(i);
            // Looks slightly to the right of the caret and at half the height of the line, to stay
            // clear of the borders between letters and lines.
            Assert.Equal(i, layout.IndexAt(caret + new Vector2(0.1f, layout.LineHeight / 2)));
        }
        Assert.Equal(Text.Length, layout.IndexAt(new Vector2(1000, -1000)));
    }

    [Theory]
    [InlineData("渔夫\n")]
    [InlineData("渔夫渔夫渔夫渔夫渔夫渔夫渔夫渔夫渔夫\n")]
    public void AfterALineBreakAtTheEndTheCaretIsInTheNextLine(string text)
    {
        var layout = Of(text, 1000);
        var (start, last, end) = (layout.CaretAt(0), layout.CaretAt(text.Length - 1), layout.CaretAt(text.Length));
        Assert.Equal(start.Y, last.Y);
        // The caret behind the break is at the start of a new line, below the line that holds the
        // break.
        Assert.Equal(start.X, end.X);
        Assert.True(end.Y < last.Y);
    }

    /// <summary>Free space to the left and right of a text, and above and below it.</summary>
    [Theory]
    [InlineData(0, 1, 0, 160, 0, 70)]
    [InlineData(1, 0, 160, 0, 70, 0)]
    [InlineData(0.5f, 0.5f, 80, 80, 35, 35)]
    public void ATextIsAlignedToItsSides(float across, float up, float left, float right, float above, float below)
    {
        var layout = new TextLayout { Text = "渔夫", Size = 20, Rect = new Vector4(0, 0, 200, 100), Align = new Vector2(across, up) };
        var (first, last) = (layout.CaretAt(0), layout.CaretAt(2));
        Assert.Equal(left, first.X, 0.1f);
        Assert.Equal(right, 200 - last.X, 0.1f);
        // The free height depends on the line height of the font, hence the wide tolerance.
        Assert.Equal(above, 100 - first.Y - layout.LineHeight, 5f);
        Assert.Equal(below, first.Y, 5f);
    }

    /// <summary>Much red, green and blue, or none.</summary>
    [Theory]
    [InlineData("red", "100")]
    [InlineData("lime", "010")]
    [InlineData("blue", "001")]
    [InlineData("yellow", "110")]
    [InlineData("cyan", "011")]
    [InlineData("magenta", "101")]
    [InlineData("white", "111")]
    [InlineData("black", "000")]
    [InlineData("#FF8000", "110")]
    [InlineData("#0080FF20", "011")]
    public void AColourIsWhatItsNameSays(string name, string parts)
    {
        Assert.True(Color.TryParse(name, out var color));
        // A part above 100 counts as much, so 80 in hexadecimal, which is 128, gives a 1. The
        // opacity in the last two digits isn't compared.
        Assert.Equal(parts, string.Concat(new[] { color.R, color.G, color.B }.Select(static part => part > 100 ? 1 : 0)));
    }

    [Fact]
    public void ATextScaledToZeroDrawsNoLetters()
    {
        var batch = new Batch();
        var layout = Of("海风渔夫");
        // At a scale of zero there is nothing to see, so not even empty quads may reach the batch.
        layout.Draw(batch, Matrix4x4.CreateScale(0), Color.White);
        Assert.Equal(0, batch.QuadCount);
        layout.Draw(batch, Matrix4x4.CreateScale(0.5f), Color.White);
        Assert.Equal(4, batch.QuadCount);
    }

    [Fact]
    public void LettersOfAStillTextAreNotDrawnTwice()
    {
        var layout = Of("海风渔夫");
        layout.Outline = Color.White;
        layout.OutlineWidth = 2;
        var batch = new Batch();
        layout.Draw(batch, Matrix4x4.Identity, Color.White);
        // Four letters take two quads each, one for the outline and one for the letter.
        Assert.Equal(8, batch.QuadCount);
        layout.Draw(batch, Matrix4x4.Identity, Color.White);

        // All letters used below have been drawn by now. Changing between known texts must not
        // allocate managed memory, not even a byte in twenty rounds.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++)
        {
            layout.Text = i % 2 == 0 ? "渔夫" : "海风";
            layout.Draw(batch, Matrix4x4.Identity, Color.White);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
