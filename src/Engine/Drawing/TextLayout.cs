using System.Globalization;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// Arranges the letters of a text in lines. Works without a window, and sizes are correct as soon as a property is set. Known tags
/// are "&lt;color=#RRGGBB&gt;", "&lt;color=yellow&gt;", "&lt;size=20&gt;" and "&lt;b&gt;", each with an end tag.
/// </summary>
public sealed partial class TextLayout
{
    // Height of a line above and below the baseline, at size 1. Chinese characters are centred in it.
    private const float Above = 1.03f, Below = 0.27f;

    private const string CloseColor = "</color>", CloseSize = "</size>", CloseBold = "</b>";

    private static readonly List<(string Close, Style Before)> Open = [];

    private Placed[] _letters = [];
    private Line[] _lines = [];
    private int _letterCount, _lineCount, _length;
    private float _preferredWidth, _height;
    private bool _read, _broken, _cutsWords;

    public string Text
    {
        get;
        set
        {
            if (field == value) return;
            field = value ?? "";
            _read = false;
        }
    } = "";

    /// <summary>Whether tags are interpreted. Has to be off for anything that players have typed.</summary>
    public bool Markup
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>Height of the letters in design pixels.</summary>
    public float Size
    {
        get;
        set => Change(ref field, value);
    } = 20;

    public bool Bold
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Extra space after each letter, in design pixels.</summary>
    public float LetterSpacing
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Line height relative to the font's own.</summary>
    public float LineSpacing
    {
        get;
        set => Change(ref field, value);
    } = 1;

    /// <summary>Whether lines are wrapped at the rectangle's width.</summary>
    public bool Wrap
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Maximum width. A longer line is cut and ends in "…".</summary>
    public float Widest
    {
        get;
        set => Change(ref field, value);
    } = float.PositiveInfinity;

    /// <summary>The rectangle that contains the text, like <see cref="SceneObject.Rect"/>: x and y of the lower left corner, width, height.</summary>
    public Vector4 Rect
    {
        get;
        set
        {
            if (Wrap && field.Z != value.Z) _broken = false;
            field = value;
        }
    }

    /// <summary>Position of the text in the rectangle, from 0 to 1 from the lower left; (0, 1) is the upper left corner.</summary>
    public Vector2 Align
    {
        get;
        set
        {
            if (Wrap && field.X != value.X) _broken = false;
            field = value;
        }
    } = new(0.5f);

    /// <summary>Width of the longest line without wrapping.</summary>
    public float PreferredWidth
    {
        get
        {
            Read();
            return _preferredWidth;
        }
    }

    /// <summary>Height of the text at the rectangle's current width.</summary>
    public float PreferredHeight
    {
        get
        {
            BreakLines();
            return _height;
        }
    }

    public int LineCount
    {
        get
        {
            BreakLines();
            return _lineCount;
        }
    }

    /// <summary>Number of visible characters in UTF-16 units, without tags.</summary>
    public int Length
    {
        get
        {
            Read();
            return _length;
        }
    }

    public float LineHeight => (Above + Below) * Size;

    /// <summary>Height of the text if wrapped at the given width.</summary>
    public float HeightAt(float width)
    {
        Read();
        var height = BreakLines(width);
        _broken = false;
        return height;
    }

    /// <summary>Width of the longest line if the text is centred and wrapped at the given width.</summary>
    public float EvenWidth(float widest)
    {
        Read();
        BreakEvenly(widest);
        _broken = false;
        var width = 0f;
        for (var i = 0; i < _lineCount; i++) width = Math.Max(width, _lines[i].Width);
        return width;
    }

    /// <summary>
    /// Lower end of a caret before a character of <see cref="Text"/>, in the rectangle's coordinates. Its height is
    /// <see cref="LineHeight"/>.
    /// </summary>
    public Vector2 CaretAt(int index)
    {
        BreakLines();
        var top = Rect.Y + (Rect.W * Align.Y) + (_height * (1 - Align.Y));
        for (var i = 0; i < _lineCount; i++)
        {
            ref var line = ref _lines[i];
            if (i < _lineCount - 1 && IndexOf(line.End) <= index) continue;
            var at = line.Start;
            while (at < line.End && _letters[at].Index < index) at++;
            return new Vector2(Left(line) + XOf(line, at), top - line.Baseline - (Below * Size));
        }
        return default;
    }

    /// <summary>Index in <see cref="Text"/> of the caret position that is nearest to a point.</summary>
    public int IndexAt(Vector2 point)
    {
        BreakLines();
        var fromTop = Rect.Y + (Rect.W * Align.Y) + (_height * (1 - Align.Y)) - point.Y;
        var number = 0;
        while (number < _lineCount - 1 && fromTop > _lines[number].Baseline + (Below * Size)) number++;
        ref var line = ref _lines[number];

        var x = point.X - Left(line);
        var best = line.Start;
        // The position after a line's last letter counts as the start of the next line, except at the end of the text.
        var last = number == _lineCount - 1 ? line.End : line.End - 1;
        for (var at = line.Start + 1; at <= last; at++)
            if (MathF.Abs(XOf(line, at) - x) < MathF.Abs(XOf(line, best) - x)) best = at;
        return IndexOf(best);
    }

    /// <summary>Makes a text without tags safe to insert into one with tags, for example a player's name.</summary>
    public static string Escape(string text) => text.Replace("<", "<\u200B");

    /// <summary>Index in <see cref="Text"/> of a letter, or of the end after the last one.</summary>
    private int IndexOf(int letter) => letter < _letterCount ? _letters[letter].Index : Text.Length;

    private float Left(in Line line) => Rect.X + ((Rect.Z - line.Width) * Align.X);

    private float XOf(in Line line, int letter) =>
        letter < line.End ? _letters[letter].X - line.StartX
        : letter > line.Start ? _letters[letter - 1].X + _letters[letter - 1].Advance - line.StartX
        : 0;

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _read = false;
    }

    // ---- reading the text

    /// <summary>Turns the text into letters and places them in one line for each paragraph, before wrapping.</summary>
    private void Read()
    {
        if (_read) return;
        _read = true;
        _broken = false;
        _letterCount = _length = 0;
        _preferredWidth = 0;
        Open.Clear();
        var text = Text;
        if (_letters.Length < text.Length) _letters = new Placed[Math.Max(text.Length, 16)];
        var style = new Style(Size, Bold, null);
        var x = 0f;
        for (var i = 0; i < text.Length;)
        {
            if (Markup && text[i] == '<' && ReadTag(text.AsSpan(i), ref style) is var tag and > 0)
            {
                i += tag;
                continue;
            }
            if (Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var taken) != System.Buffers.OperationStatus.Done) rune = Rune.ReplacementChar;
            var letter = Face.Of(style.Bold).Find(rune.Value);
            var advance = letter.Width * style.Size;
            if (x + advance > Widest)
            {
                EndInDots(style, i);
                return;
            }
            if (advance > 0) advance += LetterSpacing;
            _letters[_letterCount++] = new Placed
            {
                Letter = letter, Index = i, Code = rune.Value, X = x, Advance = advance, Size = style.Size, Color = style.Color,
            };
            x += advance;
            if (advance > 0) _preferredWidth = Math.Max(_preferredWidth, x - LetterSpacing);
            if (rune.Value == '\n') x = 0;
            i += taken;
            _length += taken;
        }
    }

    private void EndInDots(Style style, int index)
    {
        var dots = Face.Of(style.Bold).Find('…');
        var advance = dots.Width * style.Size;
        while (_letterCount > 1 && End() + advance > Widest) _letterCount--;
        var x = End();
        if (_letterCount == _letters.Length) Array.Resize(ref _letters, _letterCount + 1);
        _letters[_letterCount++] = new Placed { Letter = dots, Index = index, Code = '…', X = x, Advance = advance, Size = style.Size, Color = style.Color };
        _preferredWidth = x + advance;

        float End() => _letterCount == 0 ? 0 : _letters[_letterCount - 1].X + _letters[_letterCount - 1].Advance;
    }

    /// <summary>Reads a tag at the start of the text. Returns its length, or 0 if there is no known tag.</summary>
    private static int ReadTag(ReadOnlySpan<char> text, ref Style style)
    {
        var end = text.IndexOf('>');
        if (end < 0) return 0;
        var tag = text[..(end + 1)];
        var before = style;
        if (tag.StartsWith("</"))
        {
            if (Open.Count == 0 || !tag.Equals(Open[^1].Close, StringComparison.OrdinalIgnoreCase)) return 0;
            style = Open[^1].Before;
            Open.RemoveAt(Open.Count - 1);
            return tag.Length;
        }
        if (tag.StartsWith("<color=", StringComparison.OrdinalIgnoreCase))
        {
            if (!Color.TryParse(tag[7..^1].Trim('"'), out var color)) return 0;
            style = style with { Color = color };
            Open.Add((CloseColor, before));
            return tag.Length;
        }
        if (tag.StartsWith("<size=", StringComparison.OrdinalIgnoreCase))
        {
            if (!float.TryParse(tag[6..^1], NumberStyles.Float, CultureInfo.InvariantCulture, out var size) || size is not (> 0 and < 1000)) return 0;
            style = style with { Size = size };
            Open.Add((CloseSize, before));
            return tag.Length;
        }
        if (!tag.Equals("<b>", StringComparison.OrdinalIgnoreCase)) return 0;
        style = style with { Bold = true };
        Open.Add((CloseBold, before));
        return tag.Length;
    }

    // ---- line breaks

    private void BreakLines()
    {
        Read();
        if (_broken) return;
        _height = !Wrap ? BreakLines(float.PositiveInfinity) : Align.X == 0.5f ? BreakEvenly(Rect.Z) : BreakLines(Rect.Z);
        _broken = true;
    }

    /// <summary>
    /// Wraps a centred text so that no single letter is left in the last line. Lines end at punctuation or have about the same
    /// length, if that needs no more lines.
    /// </summary>
    private float BreakEvenly(float widest)
    {
        var height = BreakLines(widest);
        var lines = _lineCount;
        if (lines == 1) return height;
        height = BreakLines(widest, clauses: true);
        if (Fits()) return height;
        var (tooNarrow, width) = (0f, widest);
        while (width - tooNarrow > 1)
        {
            var middle = (width + tooNarrow) / 2;
            BreakLines(middle);
            if (Fits()) width = middle;
            else tooNarrow = middle;
        }
        return BreakLines(width);

        bool Fits() => _lineCount == lines && !_cutsWords;
    }

    private float BreakLines(float width, bool clauses = false)
    {
        _lineCount = 0;
        _cutsWords = false;
        var height = 0f;
        var start = 0;
        var breakAt = 0;
        for (var i = 0; i < _letterCount; i++)
        {
            ref var letter = ref _letters[i];
            if (letter.Code == '\n')
            {
                AddLine(start, i + 1, ref height);
                start = breakAt = i + 1;
                continue;
            }
            if (i > start && MayBreak(_letters[i - 1].Code, letter.Code) && (!clauses || IsOneOf(_letters[i - 1].Code, "，。；：？！,.;:?!"))) breakAt = i;
            // The extra hundredth avoids rounding errors when the rectangle has exactly the preferred width.
            if (i == start || letter.Code == ' ' || letter.X + letter.Advance - LetterSpacing - _letters[start].X <= width + 0.01f) continue;
            if (breakAt == start) (breakAt, _cutsWords) = (i, true);
            AddLine(start, breakAt, ref height);
            start = breakAt;
        }
        AddLine(start, _letterCount, ref height);
        return height;
    }

    private void AddLine(int start, int end, ref float height)
    {
        if (_lineCount == _lines.Length) Array.Resize(ref _lines, Math.Max(4, _lineCount * 2));
        var size = start == end ? Size : 0;
        var seen = end;
        if (end < _letterCount)
            while (seen > start && _letters[seen - 1].Code is ' ' or '\n') seen--;
        for (var i = start; i < end; i++) size = Math.Max(size, _letters[i].Size);
        var startX = start < _letterCount ? _letters[start].X : 0;
        var width = seen > start ? _letters[seen - 1].X + _letters[seen - 1].Advance - LetterSpacing - startX : 0;
        var full = (Above + Below) * size;
        if (_lineCount > 0) height += full * (LineSpacing - 1);
        _lines[_lineCount++] = new Line(start, end, startX, width, height + (Above * size));
        height += full;
    }

    /// <summary>
    /// Whether a line may end between two characters. Words stay whole, Chinese text can be wrapped anywhere, and punctuation stays
    /// with its text.
    /// </summary>
    private static bool MayBreak(int before, int after)
    {
        if (after == ' ' || IsOneOf(after, "，。、；：？！）》」』】”’…％,.;:?!)]}%") || IsOneOf(before, "（《「『【“‘([{")) return false;
        return before == ' ' || before >= 0x2E80 || after >= 0x2E80;
    }

    private static bool IsOneOf(int code, string marks) => code <= char.MaxValue && marks.Contains((char)code);

    private readonly record struct Style(float Size, bool Bold, Color? Color);

    /// <summary>A line of letters. Baseline is its distance from the top of the text.</summary>
    private readonly record struct Line(int Start, int End, float StartX, float Width, float Baseline);

    private struct Placed
    {
        public Face.Letter Letter;
        public int Index, Code;
        public float X, Advance, Size;
        public Color? Color;
        public int Quarters;
        public Glyph? Fill, Outline;
    }
}
