/*
 * Turns the scene into text that tests can compare. At walks down from an object and records each
 * visible text or picture under its path, with place and tint; Find and Read look up single
 * objects. Opacity and movement are handed down from parent to child, while inactive parts are
 * skipped with all their children.
 */
using System.Numerics;
using Engine;

namespace ClientTests;

/// <summary>What a player sees, without a window.</summary>
internal static class Look
{
    /// <summary>
    /// Opacity from 0 to 255 up to which a drawable counts as invisible.
    /// </summary>
    private const int Faint = 5;

    /// <summary>Movements of up to this many pixels don't count.</summary>
    private const float Step = 8;

    /// <summary>The first object with a name, wherever it is.</summary>
    public static SceneObject? Find(string name) => Scene.RootObjects.Select(root => root.FindBelow(name)).FirstOrDefault(static found => found != null);

    /// <summary>
    /// A missing object or one without a text reads as an empty string, so this can't tell absent
    /// from empty.
    /// </summary>
    public static string Read(string text) => Read(Find(text));

    public static string Read(SceneObject? within, string text) => Read(within?.FindBelow(text));

    private static string Read(SceneObject? text) => text?.GetComponent<Text>()?.Value ?? "";

    /// <summary>Each text and picture of a part of the screen with its place and its tint, by its path.</summary>
    public static Dictionary<string, string> At(SceneObject root)
    {
        var seen = new Dictionary<string, string>();
        Walk(root, root.Name, alpha: 1, moves: false);
        return seen;

        void Walk(SceneObject part, string path, float alpha, bool moves)
        {
            if (!part.Active) return;
            // Anything below an Ambient object keeps changing its place, so "moving" is recorded
            // instead of coordinates.
            moves |= part.GetComponent<Ambient>() != null;
            alpha *= part.GetComponent<CanvasGroup>()?.Alpha ?? 1;
            foreach (var drawable in part.GetComponents<Drawable>())
            {
                var tint = drawable.Color.WithAlpha(alpha * drawable.Color.A / 255f);
                // Dividing by 16 leaves one hex digit per channel and hides small differences: an
                // opacity of 102 becomes 6. If an object has several visible drawables, the last
                // one is kept.
                if (drawable.Enabled && tint.A > Faint && IsOnScreen(part) && Describe(drawable) is { } what)
                    seen[path] = $"{what}, {(moves ? "moving" : PlaceOf(part))}, #{tint.R / 16:X}{tint.G / 16:X}{tint.B / 16:X}{tint.A / 16:X}";
            }
            foreach (var (i, child) in part.Children.Index())
                Walk(child, $"{path}/{child.Name}{(part.Children.Count(other => other.Name == child.Name) > 1 ? $"[{i}]" : "")}", alpha, moves);
        }
    }

    /// <summary>
    /// The order matters: an override hides the normal sprite, and a partly filled image must be
    /// caught before the general case. Null keeps the drawable out of the result.
    /// </summary>
    private static string? Describe(Drawable drawable) => drawable switch
    {
        Text { Value: "" } => null,
        Text text => $"\"{text.Value}\"",
        Image { OverrideSprite: { } picture } => picture.Name,
        Image { Sprite: { } picture, FillAmount: < 1 and var part } => $"{picture.Name} filled to {part:0.0}",
        Image { Sprite: { } picture } => picture.Name,
        SpriteRenderer { Sprite: { } picture } => picture.Name,
        _ => null,
    };

    private static bool IsOnScreen(SceneObject part)
    {
        var (low, high) = Corners(part);
        // A mirrored object has its corners swapped, so they are sorted before the comparison with
        // the screen.
        var (left, right) = (Vector3.Min(low, high), Vector3.Max(low, high));
        return right is { X: > 0, Y: > 0 } && left.X < Window.Design.X && left.Y < Window.Design.Y;
    }

    private static string PlaceOf(SceneObject part)
    {
        var (low, high) = Corners(part);
        return $"from {Round(low)} to {Round(high)}";

        // Places are counted in steps: 800 and 803 both become 100.
        static string Round(Vector3 at) => $"{MathF.Round(at.X / Step)} {MathF.Round(at.Y / Step)}";
    }

    private static (Vector3 Low, Vector3 High) Corners(SceneObject part)
    {
        var rect = part.Rect;
        // Z and W of the rectangle are its width and height.
        return (part.ToWorld(new(rect.X, rect.Y, 0)), part.ToWorld(new(rect.X + rect.Z, rect.Y + rect.W, 0)));
    }
}
