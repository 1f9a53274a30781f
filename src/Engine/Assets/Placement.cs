/*
 * Turns the placement attributes of a template object into anchors, size and position. Set applies
 * scale, angles, pivot and z at once but only stores size and position, which depend on the parent
 * and on each other. Settle works these out: TemplateReader calls it with final false for each
 * look, then with final true for the element itself. Stored values stay between the calls, so the
 * last one recomputes them with the latest pivot.
 */
using System.Numerics;

namespace Engine;

/// <summary>
/// Sets position and size of an object in a template, once its size is known. Coordinates of "at" start in the parent's upper left
/// corner.
/// </summary>
internal sealed class Placement(SceneObject obj)
{
    private readonly Dictionary<string, string> _values = [];

    public void Set(string what, string value)
    {
        switch (what)
        {
            case "scale":
                obj.LocalScale = TemplateValues.Numbers(value) switch
                {
                    [var all] => new Vector3(all, all, 1),
                    [var x, var y] => new Vector3(x, y, 1),
                    [var x, var y, var z] => new Vector3(x, y, z),
                    _ => throw new FormatException("one to three numbers"),
                };
                break;
            case "turn": obj.LocalAngles = new Vector3(0, 0, float.Parse(value)); break;
            case "angles": obj.LocalAngles = TemplateValues.Three(value); break;
            case "pivot": obj.Pivot = TemplateValues.Two(value); break;
            case "z": obj.LocalPosition = obj.LocalPosition with { Z = float.Parse(value) }; break;
            case "size" or "at" or "center" or "stretch":
                // These three exclude each other, so the last one set wins, such as an element's
                // "at" over its look's "stretch".
                if (what != "size") _ = _values.Remove("at") | _values.Remove("center") | _values.Remove("stretch");
                _values[what] = value;
                break;
        }
    }

    public void Settle(bool final)
    {
        var parentSize = SizeInTemplate(obj.Parent);
        if (_values.TryGetValue("stretch", out var stretch))
        {
            // With left 10, right 30 and a pivot of 0.5, the width is the parent's minus 40 and X
            // is 10 - 20 = -10. A stored "size" has no effect here.
            var (left, top, right, bottom) = stretch == "" ? default : TemplateValues.Four(stretch);
            obj.AnchorMin = Vector2.Zero;
            obj.AnchorMax = Vector2.One;
            obj.SizeDelta = new Vector2(-left - right, -top - bottom);
            obj.AnchoredPosition = new Vector2(left - ((left + right) * obj.Pivot.X), bottom - ((top + bottom) * obj.Pivot.Y));
            return;
        }
        if (_values.TryGetValue("size", out var size))
        {
            obj.SizeDelta = TemplateValues.Numbers(size) is [var side] ? new Vector2(side) : TemplateValues.Two(size);
        }
        else if (final && obj.SizeDelta == Vector2.Zero)
        {
            // Waits for the last call, because the element can still change the text or picture
            // after its looks. A size other than zero is kept.
            SetNaturalSize(parentSize);
        }
        if (_values.TryGetValue("center", out var center))
        {
            // The look may have set another anchor.
            obj.AnchorMin = obj.AnchorMax = new Vector2(0.5f);
            obj.AnchoredPosition = TemplateValues.Two(center);
        }
        else if (_values.TryGetValue("at", out var at))
        {
            SetAt(at, parentSize);
        }
    }

    /// <summary>The size that templates are written for, independent of the window's current shape.</summary>
    private static Vector2 SizeInTemplate(SceneObject? obj) => obj switch
    {
        null or { Fit: WindowFit.Covers } => Window.Least,
        _ when obj.AnchorMin == obj.AnchorMax => obj.SizeDelta,
        _ => (SizeInTemplate(obj.Parent) * (obj.AnchorMax - obj.AnchorMin)) + obj.SizeDelta,
    };

    /// <summary>Uses the size of the object's text or picture. Without either, a group has the size of its parent.</summary>
    private void SetNaturalSize(Vector2 parentSize)
    {
        if (obj.GetComponent<Text>() is { } text) obj.SizeDelta = new Vector2(text.PreferredWidth, text.PreferredHeight());
        else if (obj.GetComponent<Image>() is { Sprite: { } sprite }) obj.SizeDelta = sprite.Size;
        else if (obj.Components.OfType<Drawable>().Any(d => d is not Graphic)) obj.SizeDelta = Vector2.Zero;
        else if (obj.Fit == WindowFit.None && obj.Parent is null or { Fit: WindowFit.Covers } && !_values.ContainsKey("at") && !_values.ContainsKey("center"))
            obj.Fit = WindowFit.Covers;
        else obj.SizeDelta = parentSize;
    }

    private void SetAt(string at, Vector2 parentSize)
    {
        var words = at.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var size = obj.SizeDelta;
        // A side changes only its own axis, so "right" alone means the upper right corner.
        var anchor = new Vector2(0, 1);
        var named = false;
        var numbers = new List<float>();
        foreach (var word in words)
        {
            switch (word)
            {
                case "left": anchor.X = 0; break;
                case "right": anchor.X = 1; break;
                case "top": anchor.Y = 1; break;
                case "bottom": anchor.Y = 0; break;
                // Sets both axes, so a side has to follow it: "center left" is the middle of the
                // left edge, "left center" just the centre.
                case "center": anchor = new Vector2(0.5f); break;
                case "middle": anchor.Y = 0.5f; break;
                default: numbers.Add(float.Parse(word)); continue;
            }
            named = true;
        }
        if (!named && numbers.Count != 2) throw new FormatException("two numbers, or sides such as \"right top\"");
        var inset = new Vector2(numbers.ElementAtOrDefault(0), numbers.ElementAtOrDefault(1));
        var corner = parentSize * (anchor - new Vector2(0.5f));
        // Numbers lead away from a named edge. From the middle they lead right and down.
        var inward = new Vector2(anchor.X == 1 ? -1 : 1, anchor.Y == 0 ? 1 : -1);
        var own = size * (anchor - obj.Pivot);
        // For "right top 10 20", a parent of 800 by 600, a size of 100 by 50 and a centred pivot,
        // this is 400 - 10 - 50 = 340 and 300 - 20 - 25 = 255, counted from the parent's middle.
        var at0 = corner + (inset * inward) - own;
        // Named sides also become the anchor, so the position is relative to that corner: 340 -
        // 400 = -60. Plain numbers stay relative to the middle.
        obj.AnchorMin = obj.AnchorMax = named ? anchor : new Vector2(0.5f);
        obj.AnchoredPosition = named ? at0 - corner : at0;
    }
}
