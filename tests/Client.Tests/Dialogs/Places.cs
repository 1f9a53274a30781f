using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace ClientTests.Dialogs;

/// <summary>
/// Finds what a player would see in a wrong place: texts over each other, what leaves its frame, its row or the window, and bars that aren't
/// filled as the numbers on them say.
/// </summary>
internal static partial class Places
{
    /// <summary>Part of a text or picture that may lie outside of its frame, or over its neighbour.</summary>
    private const float Tolerance = 0.2f;

    /// <summary>Texts that roll through their frame or stand under its picture, labels and marbles that stick out of it, and what takes the place of a button.</summary>
    private static readonly string[] Free =
    [
        "Common_Broadcast_Item", "Text_WY_Count", "Fragment", "Button_Select1", "Button_Select2", "Button_Select5", "VL_GetUnLock", "Button_RC_Exchange_1",
        "Hall_FITDP_BtnAutomaticClose",
    ];

    /// <summary>Lists whose rows differ on purpose: seats around a table, and days that are over.</summary>
    private static readonly string[] Various = ["Empty_CV_item0", "Empty_CV_item1", "Empty_SI_Item", "Empty_SD_Content"];

    /// <summary>Part of a picture that has to lie in its cell. The best prizes reach over its edge.</summary>
    private const float InCell = 0.6f;

    private static Box Screen => new(0, 0, Window.Design.X, Window.Design.Y);

    public static IEnumerable<string> FaultsOf(SceneObject view)
    {
        var (texts, bars, faults) = (new List<(string Name, string Words, Box Box, Box? Button)>(), new List<(float Fill, Box Box)>(), new List<string>());
        Look(view, Screen, null);
        foreach (var (i, (name, words, box, _)) in texts.Index())
            foreach (var other in texts.Take(i))
                if (words != other.Words && box.Shares(other.Box) > Tolerance) faults.Add($"{name} lies over {other.Name}");
        return faults;

        void Look(SceneObject part, Box visible, SceneObject? frame)
        {
            var box = Box.Of(part, part.Rect);
            var picture = part.GetComponent<Image>();
            if (picture is { Sprite: { } sprite })
            {
                // What is drawn over a text hides it. The mark of the open page covers the button of that page, and repeats its label.
                foreach (var hidden in texts.FindAll(text => text.Box.Shares(box) > 1 - Tolerance && box.Size >= text.Box.Size))
                {
                    texts.Remove(hidden);
                    if (hidden.Button is { } button && box.IsIn(button) && button.IsIn(box) && !Free.Contains(part.Name)
                        && !sprite.Name.EndsWith("_grey", StringComparison.Ordinal)
                        && part.GetBelow<Text>() is { } mark && !mark.Value.Contains(hidden.Words))
                        faults.Add($"{part.Name} says \"{mark.Value}\" on a button that says \"{hidden.Words}\"");
                }
                if (part.Parent?.GetComponent<Image>()?.Sprite?.Name.StartsWith("cell", StringComparison.Ordinal) == true && sprite.Name != "glow"
                    && box.Cut(Box.Of(part.Parent, part.Parent.Rect)).Size < InCell * box.Size) faults.Add($"{part.Parent.Name}/{part.Name} leaves its cell");
            }
            if (picture is { Mode: ImageMode.Horizontal }) bars.Add((picture.FillAmount, box));
            if (part.GetComponent<Text>() is { Value: not "" } text)
            {
                var name = $"{part.Parent!.Name}/{part.Name} \"{text.Value.Split('\n')[0]}\"";
                var letters = Letters(part, text);
                if (Regex.Match(text.Value, @"^(\d+)/(\d+)$") is { Success: true, Groups: [_, var done, var all] }
                    && bars.FindLast(bar => letters.IsIn(bar.Box)) is { Box.Size: > 0 } bar
                    && Math.Abs(bar.Fill - Math.Min(1, float.Parse(done.Value) / float.Parse(all.Value))) > 0.01f)
                    faults.Add($"{name} stands on a bar that is filled to {bar.Fill:0.00}");
                if (letters.Cut(visible).Size > 0)
                {
                    Box? button = part.Parent.GetComponent<Button>() == null ? null : Box.Of(part.Parent, part.Parent.Rect);
                    texts.Add((name, text.Value, letters.Cut(visible), button));
                    if (visible == Screen && !letters.IsIn(Screen)) faults.Add($"{name} leaves the window");
                    else if (frame != null && !letters.IsIn(Box.Of(frame, frame.Rect)) && !Free.Contains(part.Name) && !IsInRibbon(part, letters))
                        faults.Add($"{name} leaves its frame {frame.Name}");
                }
            }
            if (part.GetComponent<Mask>() != null) (visible, frame) = (visible.Cut(box), null);
            if (picture?.Sprite is { Border: not { X: 0, Y: 0 } })
            {
                if (frame != null && picture.Sprite.Name is not ("ribbon" or "veil") && !Free.Contains(part.Parent!.Name) && !box.IsIn(Box.Of(frame, frame.Rect)))
                    faults.Add($"{part.Parent.Name}/{part.Name} leaves its frame {frame.Name}");
                frame = part;
            }
            var children = part.Children.Where(static child => child.Active).ToArray();
            if (part.GetComponent<Row>() != null || part.GetComponent<Column>() != null || part.GetComponent<Grid>() != null)
                foreach (var (one, next) in children.Zip(children.Skip(1)))
                    if (Box.Of(one, one.Rect).Shares(Box.Of(next, next.Rect)) > Tolerance) faults.Add($"{part.Name}: {next.Name} lies over {one.Name}");
            foreach (var child in children) Look(child, visible, frame);
        }
    }

    /// <summary>The rows of a list are equally large, and no single one of them has other letters or colours.</summary>
    public static IEnumerable<string> OddRowsIn(SceneObject view) =>
        view.Children.Where(static child => child.Active).SelectMany(OddRowsIn).Concat(OddRowsOf(view));

    /// <summary>Lists that go on below, but end between two rows, so that nobody looks for more.</summary>
    public static IEnumerable<string> SecretRowsIn(SceneObject view)
    {
        foreach (var list in view.GetAllBelow<ScrollView>())
        {
            if (list is not { Object.ActiveInHierarchy: true, Vertical: true, SeenPart: < 0.98f, Position.Y: > 0.99f, Content: { } content, Viewport: { } frame }) continue;
            var area = Box.Of(frame, frame.Rect);
            var rows = content.Children.Where(static row => row.Active).Select(static row => Box.Of(row, row.Rect));
            if (area.Size > 0 && !rows.Any(row => (row.Top - area.Bottom) / (row.Top - row.Bottom) is > 0.05f and < 0.96f))
                yield return $"{content.Name} goes on below, but doesn't show it";
        }
    }

    private static IEnumerable<string> OddRowsOf(SceneObject list)
    {
        if (Various.Contains(list.Name)) yield break;
        var lists = list.Children.Where(static row => row is { Active: true, Children.Count: > 0 })
            .GroupBy(static row => (Regex.Replace(row.Name, @"\d+", ""), row.GetAllBelow<Component>(inactiveToo: true).Count))
            .Where(static rows => rows.Count() > 3);
        foreach (var rows in lists)
        {
            if (rows.DistinctBy(static row => Vector2.Round(row.Size * new Vector2(row.LocalScale.X, row.LocalScale.Y))).Count() > 1)
                yield return $"{list.Name}: {rows.First().Name} and its neighbours differ in size";
            var parts = rows.SelectMany(static row => row.GetAllBelow<Graphic>().Where(static part => part.Object.ActiveInHierarchy && part is not Text { Value: "" })
                .Select(part => (Place: part.Object.Path[row.Path.Length..], Look: (part.Color, (part as Text)?.Top, (part as Text)?.FontSize), part.Object.Path)));
            foreach (var alike in parts.GroupBy(static part => part.Place).Where(static alike => alike.Count() > 3))
                if (alike.GroupBy(static part => part.Look).OrderBy(static same => same.Count()).ToArray() is [var odd, _] && odd.Count() == 1)
                    yield return $"{odd.First().Path} looks otherwise than in the other rows: {odd.Key}";
        }
    }

    /// <summary>Whether a text is the title in a ribbon, which reaches over the edge of its frame.</summary>
    private static bool IsInRibbon(SceneObject text, Box letters) => text.Parent!.Children.Any(other =>
        other.GetComponent<Image>()?.Sprite?.Name == "ribbon" && letters.IsIn(Box.Of(other, other.Rect)));

    /// <summary>The area that the letters of a text take.</summary>
    private static Box Letters(SceneObject part, Text text)
    {
        var rect = part.Rect;
        var width = text.Wrap || text.Shrink ? Math.Min(text.PreferredWidth, rect.Z) : text.PreferredWidth;
        var height = text.Shrink ? Math.Min(text.PreferredHeight(), rect.W) : text.PreferredHeight();
        return Box.Of(part, new(rect.X + ((rect.Z - width) * text.Align.X), rect.Y + ((rect.W - height) * text.Align.Y), width, height));
    }

    private readonly record struct Box(float Left, float Bottom, float Right, float Top)
    {
        public float Size => Math.Max(0, Right - Left) * Math.Max(0, Top - Bottom);

        /// <param name="rect">X and y of the lower left corner, width and height.</param>
        public static Box Of(SceneObject part, Vector4 rect)
        {
            var (one, other) = (Vector3.Transform(new(rect.X, rect.Y, 0), part.World), Vector3.Transform(new(rect.X + rect.Z, rect.Y + rect.W, 0), part.World));
            var (least, most) = (Vector3.Min(one, other), Vector3.Max(one, other));
            return new(least.X, least.Y, most.X, most.Y);
        }

        public Box Cut(Box other) => new(Math.Max(Left, other.Left), Math.Max(Bottom, other.Bottom), Math.Min(Right, other.Right), Math.Min(Top, other.Top));

        public bool IsIn(Box other) => Cut(other).Size >= Size * (1 - Tolerance);

        /// <summary>Part of the smaller box that lies in both.</summary>
        public float Shares(Box other) => Math.Min(Size, other.Size) is > 0 and var smaller ? Cut(other).Size / smaller : 0;
    }
}
