/*
 * Shows one text at a time in a tip object cloned on demand. Without a living tip, Show only
 * stores the text and calls the request action; Create then clones the template and calls Show
 * again. A completed flight destroys the tip.
 */
using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>A short text that floats across the screen. A new text replaces the one that is visible.</summary>
internal sealed class FloatingTip(SceneObject parent, Action request, Func<SceneObject, CanvasGroup, Sequence> fly)
{
    private const float MaxWidth = 820;

    private SceneObject? _tip;
    private Sequence? _flight;
    private string _text = "";

    public void Show(string text)
    {
        if (text == "") return;
        // Stored before the request, so that Create shows the latest text if several arrive
        // meanwhile.
        _text = text;
        if (!_tip.Lives())
        {
            request();
            return;
        }
        var words = _tip.GetBelow<Text>()!;
        words.Value = text;
        words.Wrap = words.PreferredWidth > MaxWidth;
        var width = MathF.Ceiling(words.EvenWidth(MaxWidth));
        words.Object.Size = new Vector2(width, MathF.Ceiling(words.PreferredHeight(width)));

        var group = _tip.GetOrAddComponent<CanvasGroup>();
        group.Alpha = 0;
        // The old flight must end first, as its completion would destroy the tip that is reused
        // here.
        _flight?.Kill();
        _tip.SetAsLastSibling();
        _flight = fly(_tip, group).Target(_tip).OnComplete(_tip.Destroy);
    }

    public void Hide()
    {
        _flight?.Kill();
        if (_tip.Lives()) _tip.Destroy();
    }

    public void Create(SceneObject template)
    {
        if (!_tip.Lives()) _tip = template.Clone(parent);
        Show(_text);
    }
}
