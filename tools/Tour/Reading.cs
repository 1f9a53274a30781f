using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace Tour;

/// <summary>What a player reads in a part of the screen, as one line.</summary>
internal static class Reading
{
    /// <summary>Parts of one line may differ in height by this many pixels.</summary>
    private const float LineHeight = 14;

    private const int Faint = 12;

    /// <summary>A mask may end where a figure stands.</summary>
    private const float Feet = 3;

    /// <summary>Pictures that decorate others, and the cross that most dialogs have.</summary>
    private static readonly string[] Decorations = ["glow", "burst", "avatar_back", "close"];

    /// <summary>
    /// Texts, [pictures] and (labels of buttons that can't be pressed), from top to bottom and from left to right, and at the end how far each bar
    /// is filled, as in [40%]. Frames, plates and light say nothing.
    /// </summary>
    public static string Of(SceneObject view)
    {
        var seen = new List<(Vector2 Middle, string What)>();
        var bars = new List<(Vector2 Middle, float Part)>();
        Look(view, new Vector4(Vector2.Zero, Window.Design.X, Window.Design.Y), alpha: 1, isGrey: false);
        var lines = new List<List<(Vector2 Middle, string What)>>();
        foreach (var one in seen.OrderByDescending(static one => one.Middle.Y))
        {
            if (lines.Count == 0 || lines[^1][0].Middle.Y - one.Middle.Y > LineHeight) lines.Add([]);
            lines[^1].Add(one);
        }
        return string.Join(' ', lines.SelectMany(static line => line.OrderBy(static one => one.Middle.X)).Select(static one => one.What)
            .Concat(bars.OrderByDescending(static bar => bar.Middle.Y).ThenBy(static bar => bar.Middle.X).Select(static bar => $"[{MathF.Round(bar.Part * 10) * 10}%]")));

        void Look(SceneObject part, Vector4 visible, float alpha, bool isGrey)
        {
            // Some pages are hidden by shrinking them to nothing.
            if (!part.Active || part.LocalScale.X == 0) return;
            alpha *= part.GetComponent<CanvasGroup>()?.Alpha ?? 1;
            isGrey |= part.GetComponent<Selectable>() is { Interactable: false };
            var area = AreaOf(part);
            var middle = new Vector2(area.X + area.Z, area.Y + area.W) / 2;
            if (middle.X > visible.X && middle.Y > visible.Y - (part.GetComponent<Skeleton>() == null ? 0 : Feet) && middle.X < visible.Z && middle.Y < visible.W)
            {
                foreach (var drawable in part.GetComponents<Drawable>())
                    if (drawable.Enabled && alpha * drawable.Color.A > Faint && Describe(drawable) is { } what)
                        seen.Add((middle, isGrey && drawable is Text ? $"({what})" : what));
                if (part.GetComponent<Slider>() is { } slider) bars.Add((middle, slider.Part));
                if (part.GetComponent<Image>() is { Mode: ImageMode.Horizontal, Enabled: true } bar) bars.Add((middle, bar.FillAmount));
            }
            if (part.GetComponent<Mask>() != null)
                visible = new(Math.Max(visible.X, area.X), Math.Max(visible.Y, area.Y), Math.Min(visible.Z, area.Z), Math.Min(visible.W, area.W));
            foreach (var child in part.Children) Look(child, visible, alpha, isGrey);
        }
    }

    /// <summary>
    /// Whether this was read. In what was expected, a * stands for anything, or for nothing. Bars can be left out, and figures can be named without
    /// their skins.
    /// </summary>
    public static bool Is(string read, string expected)
    {
        if (!expected.EndsWith("%]", StringComparison.Ordinal)) read = Regex.Replace(read, @"( ?\[\d+%\])+$", "");
        var pattern = Regex.Escape($" {expected} ").Replace(@"\ \*\ ", @"\ (.*\ )?").Replace(@"\*", ".*").Replace(@"\.anim]", @"\.anim(:[^]]*)?]");
        return Regex.IsMatch($" {read} ", $"^{pattern}$");
    }

    private static string? Describe(Drawable drawable) => drawable switch
    {
        Text { Value: not "" } text => Regex.Replace(text.Value, @"\s+", " ").Trim(),
        { Blend: not Blend.Normal } => null,
        Image image => Describe(image.OverrideSprite ?? image.Sprite, image),
        SpriteRenderer picture => Describe(picture.Sprite, picture),
        Skeleton { Data: not null } figure => $"[{Seen.NameOf(figure)}]",
        ModelRenderer { Model: { } figure } => $"[{figure.Name}]",
        _ => null,
    };

    private static string? Describe(Sprite? picture, Drawable drawable) =>
        picture == null || picture.Border != Vector4.Zero || Decorations.Contains(picture.Name) ? null : $"[{Seen.NameOf(picture, drawable)}]";

    /// <summary>Left, lower, right and upper edge in design coordinates.</summary>
    private static Vector4 AreaOf(SceneObject part)
    {
        var (one, other) = (Eyes.PointIn(part, 0), Eyes.PointIn(part, 1));
        return new(Vector2.Min(one, other), Math.Max(one.X, other.X), Math.Max(one.Y, other.Y));
    }
}
