using System.Numerics;

namespace Engine;

/// <summary>A text with optional tags for colours and sizes. The pointer passes through it unless another component on its object handles events.</summary>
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

    /// <summary>Whether tags are interpreted. Has to be off for anything that players have typed.</summary>
    public bool Markup
    {
        get => _layout.Markup;
        set
        {
            _layout.Markup = value;
            Changed();
        }
    }

    /// <summary>Whether long lines are wrapped at the object's width.</summary>
    public bool Wrap
    {
        get => _layout.Wrap;
        set
        {
            _layout.Wrap = value;
            Changed();
        }
    }

    /// <summary>Whether the letters become smaller until the text fits, down to a readable size. A line that is still too long ends in "…".</summary>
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

    /// <summary>Line height relative to the font's own.</summary>
    public float LineSpacing
    {
        get => _layout.LineSpacing;
        set
        {
            _layout.LineSpacing = value;
            Changed();
        }
    }

    /// <summary>Position of the text in the object's rectangle, from 0 to 1 from the lower left.</summary>
    public Vector2 Align { get => _layout.Align; set => _layout.Align = value; }

    /// <summary>Colour at the top of a gradient, multiplied with Color.</summary>
    public Color Top { get => _layout.Top; set => _layout.Top = value; }

    public Color Bottom { get => _layout.Bottom; set => _layout.Bottom = value; }

    public Color Outline { get => _layout.Outline; set => _layout.Outline = value; }

    /// <summary>Width in design pixels; 0 for no outline.</summary>
    public float OutlineWidth { get => _layout.OutlineWidth; set => _layout.OutlineWidth = value; }

    /// <summary>Whether the object's width follows from the text.</summary>
    public bool FitWidth
    {
        get;
        set
        {
            field = value;
            Enlist();
        }
    }

    /// <summary>Whether the object's height follows from the text.</summary>
    public bool FitHeight
    {
        get;
        set
        {
            field = value;
            Enlist();
        }
    }

    /// <summary>Width of the longest line without wrapping.</summary>
    public float PreferredWidth => Unshrunk.PreferredWidth;

    /// <summary>Number of visible characters in UTF-16 units, without tags.</summary>
    public int RenderedLength => _layout.Length;

    int ILayout.Arranged { get; set; }

    /// <summary>The current layout of the letters.</summary>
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

    /// <summary>Height of the text if wrapped at the given width, or at the object's width if none is given.</summary>
    public float PreferredHeight(float? width = null)
    {
        var layout = Unshrunk;
        if (width is { } given) return layout.HeightAt(given);
        layout.Rect = Object.Rect;
        return layout.PreferredHeight;
    }

    /// <summary>Width of the longest line if the text is wrapped at the given width into lines of similar length.</summary>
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
