using System.Numerics;

namespace Engine;

/// <summary>Words in a rectangle, with tags for colours and sizes. It lets the pointer through unless its object has a control.</summary>
public class Text : Graphic, ILayout
{
    private const float SmallestLetters = 13;

    private readonly TextLayout _layout = new();
    private Vector4 _rect;
    private bool _changed = true;

    public Text() => CatchesTouches = false;

    public string Value
    {
        get => _layout.Text;
        set
        {
            if (_layout.Text == value) return;
            _layout.Text = value ?? "";
            Changed();
        }
    }

    /// <summary>Height of the letters in design pixels.</summary>
    public float FontSize
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    } = 20;

    public bool Bold
    {
        get => _layout.Bold;
        set
        {
            _layout.Bold = value;
            Changed();
        }
    }

    /// <summary>Off for what players typed: then tags are letters like others.</summary>
    public bool Markup
    {
        get => _layout.Markup;
        set
        {
            _layout.Markup = value;
            Changed();
        }
    }

    /// <summary>Whether long lines are broken at the object's width.</summary>
    public bool Wrap
    {
        get => _layout.Wrap;
        set
        {
            _layout.Wrap = value;
            Changed();
        }
    }

    /// <summary>Whether the letters become smaller, as far as they can be read, until all fit. A line that is still too long ends in "…".</summary>
    public bool Shrink
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    public float LetterSpacing
    {
        get => _layout.LetterSpacing;
        set
        {
            _layout.LetterSpacing = value;
            Changed();
        }
    }

    /// <summary>The distance of lines, 1 being the font's own.</summary>
    public float LineSpacing
    {
        get => _layout.LineSpacing;
        set
        {
            _layout.LineSpacing = value;
            Changed();
        }
    }

    /// <summary>Where it stands in the object's rectangle, 0 to 1 from the lower left.</summary>
    public Vector2 Align { get => _layout.Align; set => _layout.Align = value; }

    /// <summary>The upper end of a gradient, multiplied with the colour.</summary>
    public Color Top { get => _layout.Top; set => _layout.Top = value; }

    public Color Bottom { get => _layout.Bottom; set => _layout.Bottom = value; }

    public Color Outline { get => _layout.Outline; set => _layout.Outline = value; }

    /// <summary>In design pixels; 0 for none.</summary>
    public float OutlineWidth { get => _layout.OutlineWidth; set => _layout.OutlineWidth = value; }

    /// <summary>Whether the object is as wide as its words.</summary>
    public bool FitWidth
    {
        get;
        set
        {
            field = value;
            Enlist();
        }
    }

    /// <summary>Whether the object is as high as its lines.</summary>
    public bool FitHeight
    {
        get;
        set
        {
            field = value;
            Enlist();
        }
    }

    /// <summary>The width of the longest line when none is broken.</summary>
    public float PreferredWidth => Unshrunk.PreferredWidth;

    /// <summary>How many characters (UTF-16) are seen; tags do not count.</summary>
    public int RenderedLength => _layout.Length;

    int ILayout.Arranged { get; set; }

    /// <summary>The letters in their places, up to date.</summary>
    private protected TextLayout Laid
    {
        get
        {
            var rect = Object.Rect;
            if (!_changed && rect == _rect) return _layout;
            _changed = false;
            _layout.Rect = _rect = rect;
            (_layout.Size, _layout.Widest) = (FontSize, float.PositiveInfinity);
            while (Shrink && _layout.Size > SmallestLetters && (_layout.PreferredHeight > rect.W || (!Wrap && _layout.PreferredWidth > rect.Z))) _layout.Size--;
            if (Shrink && !Wrap && _layout.PreferredWidth > rect.Z) _layout.Widest = rect.Z;
            return _layout;
        }
    }

    private TextLayout Unshrunk
    {
        get
        {
            (_layout.Size, _layout.Widest) = (FontSize, float.PositiveInfinity);
            _changed = true;
            return _layout;
        }
    }

    /// <summary>The height of its lines when they are broken at a width; without one, as they stand now.</summary>
    public float PreferredHeight(float? width = null)
    {
        var layout = Unshrunk;
        if (width is { } given) return layout.HeightAt(given);
        layout.Rect = Object.Rect;
        return layout.PreferredHeight;
    }

    /// <summary>Up to the given width, as wide as its longest line.</summary>
    public float EvenWidth(float widest) => Unshrunk.EvenWidth(widest);

    void ILayout.Arrange()
    {
        var size = Object.Size;
        if (FitWidth) size.X = MathF.Ceiling(PreferredWidth);
        if (FitHeight) size.Y = MathF.Ceiling(PreferredHeight(Wrap ? size.X : null));
        if (size != Object.Size) Object.Size = size;
    }

    protected internal override void Draw(Batch batch, Color tint) => Laid.Draw(batch, Object.World, tint);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Enlist();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Layouts.Remove(this);
    }

    private void Changed()
    {
        _changed = true;
        if ((FitWidth || FitHeight) && Object is not null) Object.LayoutChanged();
    }

    private void Enlist()
    {
        if (Object is null || !IsRunning) return;
        Layouts.Remove(this);
        if (FitWidth || FitHeight) Layouts.Add(this);
    }
}
