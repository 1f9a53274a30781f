using System.Numerics;

namespace Engine;

/// <summary>
/// A text with its lines broken and its letters placed. It needs no window: sizes are exact as soon as a property is set.
/// Known tags are "&lt;color=#RRGGBB&gt;", "&lt;color=yellow&gt;", "&lt;size=20&gt;" and "&lt;b&gt;", each with its end tag.
/// </summary>
public sealed partial class TextLayout
{
    public string Text { get; set; } = "";

    /// <summary>Off for what players typed: then tags are letters like others.</summary>
    public bool Markup { get; set; } = true;

    /// <summary>Height of the letters in design pixels.</summary>
    public float Size { get; set; } = 20;

    public bool Bold { get; set; }

    /// <summary>The rectangle in which it stands, like <see cref="SceneObject.Rect"/>: x, y of the lower left corner, width, height.</summary>
    public Vector4 Rect { get; set; }

    /// <summary>Whether lines are broken at the rectangle's width.</summary>
    public bool Wrap { get; set; }

    /// <summary>Where it stands in the rectangle, 0 to 1 from the lower left; (0, 1) is the upper left corner.</summary>
    public Vector2 Align { get; set; } = new(0.5f);

    /// <summary>Added after each letter, in design pixels.</summary>
    public float LetterSpacing { get; set; }

    /// <summary>The distance of lines, 1 being the font's own.</summary>
    public float LineSpacing { get; set; } = 1;

    /// <summary>The upper end of the gradient; multiplied with the tint it is drawn with.</summary>
    public Color Top { get; set; } = Color.White;

    public Color Bottom { get; set; } = Color.White;

    public Color Outline { get; set; } = Color.Clear;

    /// <summary>In design pixels; 0 for none.</summary>
    public float OutlineWidth { get; set; }

    /// <summary>The width of the longest line when none is broken but by line breaks.</summary>
    public float PreferredWidth => throw new NotImplementedException();

    /// <summary>The height at the rectangle's present width.</summary>
    public float PreferredHeight => throw new NotImplementedException();

    /// <summary>The height when lines are broken at a width.</summary>
    public float HeightAt(float width) => throw new NotImplementedException();

    public int LineCount => throw new NotImplementedException();

    /// <summary>How many characters (UTF-16) are seen; tags do not count.</summary>
    public int Length => throw new NotImplementedException();

    public float LineHeight => throw new NotImplementedException();

    /// <summary>The lower end of a caret before a character of <see cref="Text"/>, in the rectangle's space; it is <see cref="LineHeight"/> high.</summary>
    public Vector2 CaretAt(int index) => throw new NotImplementedException();

    /// <summary>The index in <see cref="Text"/> whose caret lies nearest to a point of the rectangle's space.</summary>
    public int IndexAt(Vector2 point) => throw new NotImplementedException();

    /// <summary>Submits its quads. Letters without a colour tag take the whole tint, the others its cover.</summary>
    public void Draw(Batch batch, in Matrix4x4 world, Color tint) => throw new NotImplementedException();

    /// <summary>Makes foreign text safe between tags of our own.</summary>
    public static string Escape(string text) => throw new NotImplementedException();
}
