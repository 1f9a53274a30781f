using System.Numerics;
using System.Text.RegularExpressions;
using ClientTests.Boot;
using Engine;

namespace ClientTests.Tables;

/// <summary>Looks at each template of the game as it is laid out: everything written fits, nothing covers anything else, and rows are straight.</summary>
public sealed class TemplateLookTests : IDisposable
{
    private static readonly char[] Digits = [.. "0123456789"];

    /// <summary>Parts that stand beside their picture on purpose, take turns in nearly the same place, or are filled later.</summary>
    private static readonly string[] OnPurpose =
    [
        "WhacMole_MyCoin", "DiceMulti", "Text_GoodCount", "chatBg", "Empty_SD_Button_", "Empty_Charity", "Empty_Activity_FirstPay", "Text_Num_Info",
        "Image_Gonggao_Content", "Anywhere_n", "ArderRoom_Btn_", "Empty_Kickback/Panel_SC/Open",
        "Empty_SD_Taken", "AwardTip_", "Empty_Bankruptcy/bg", "TotalResult/Text", "CV_ButtonMask", "Marbles/Button_rule", "Marbles/AwardPoolBg", "Bg_HallMore",
        "SpecialView/Content/Button_Hall", "Offer_Prizes/Award/",
    ];

    /// <summary>Small pictures that stick to the edge of others.</summary>
    private static readonly Regex Badges = new("^(badge|dot|tag|check|tip|here|vip_plate|spark|icon_(crown|trophy))");

    /// <summary>Light, and scenes and figures that are put together from several pictures.</summary>
    private static readonly Regex Light = new("^(glow|burst|blast|white|boss_banner|carnival)");
    private static readonly Regex Scenery = new("^(star_|scene_|boss_|captain|rocks|reef|chest|coins|sunflower|whale|tide|(lock_)?ring)");

    /// <summary>Frames whose title, cross or picture sticks out.</summary>
    private static readonly string[] Frames = ["box", "dialog", "pill", "side_on"];

    private readonly SteppedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TextsFitAndNothingCoversAnythingElse()
    {
        var faults = new List<string>();
        foreach (var template in All())
            foreach (var part in template.GetAllBelow<Component>().Select(static part => part.Object).Distinct())
                faults.AddRange([.. Unfit(part), .. Beside(part), .. Covered(part), .. Crooked(part), .. HalfOn(part), .. BesidePlate(part)]);
        faults.RemoveAll(static fault => Array.Exists(OnPurpose, fault.Contains));
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Otherwise, the last parts of a line lie on what stands behind it.</summary>
    [Fact]
    public void LinesHaveRoomForTheirParts()
    {
        var faults = new List<string>();
        foreach (var template in All())
        {
            _game.Pass(0.05);
            faults.AddRange(
                from line in template.GetAllBelow<Line>()
                where line.Object.GetAbove<Mask>() == null
                from part in line.Object.Children
                where part.Active && Common(PlaceOf(line.Object), PlaceOf(part)) < 0.95f * Area(PlaceOf(part))
                select $"{part.Path} sticks out of its line");
        }
        faults.RemoveAll(static fault => Array.Exists(OnPurpose, fault.Contains));
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Each template in turn, as it is laid out.</summary>
    internal static IEnumerable<SceneObject> All()
    {
        var folder = BundleFolder.Content("");
        foreach (var file in Directory.GetFiles(folder, "*.prefab", SearchOption.AllDirectories))
        {
            var template = Bundles.Template(Path.GetRelativePath(folder, file).Replace('\\', '/')).Clone(SceneObject.CreateCanvas("page", Layer.Tips));
            // What appears starts small.
            foreach (var appears in template.GetAllBelow<Appears>(inactiveToo: true)) appears.Enabled = false;
            yield return template;
            template.DestroyNow();
        }
    }

    private static IEnumerable<string> Unfit(SceneObject part)
    {
        if (part.GetComponent<Text>() is not { Value: not "", Shrink: false } text || part.GetAbove<Mask>() != null) yield break;
        var isTooLong = text.Wrap ? text.PreferredHeight(part.Rect.Z) > part.Rect.W + 2 : text.PreferredWidth > part.Rect.Z + 2;
        if (isTooLong) yield return $"\"{text.Value}\" is too long for {part.Path}";
    }

    /// <summary>What belongs to a picture lies on it, or close by.</summary>
    private static IEnumerable<string> Beside(SceneObject part)
    {
        var place = PlaceOf(part);
        if (part.GetComponent<Image>() == null || place.Z - place.X < 1) return [];
        return from child in part.Children
            where child.Active && child.GetComponent<Graphic>() != null && Gap(place, PlaceOf(child)) > 20
            select $"{child.Path} lies {Gap(place, PlaceOf(child)):0} pixels beside its picture";
    }

    /// <summary>Texts and buttons leave each other room. Those with the same middle take turns.</summary>
    private static IEnumerable<string> Covered(SceneObject part)
    {
        var controls = part.Children.Where(static child => child.Active && (child.GetComponent<Button>() != null || child.GetComponent<Text>() is { Value: not "" }))
            .Select(static child => (child.Path, Place: PlaceOf(child))).ToArray();
        return from one in controls.Index()
            from other in controls.Skip(one.Index + 1)
            let common = Common(one.Item.Place, other.Place)
            where common > 0.15f * Math.Min(Area(one.Item.Place), Area(other.Place)) && Vector2.Distance(Middle(one.Item.Place), Middle(other.Place)) > 3
            select $"{one.Item.Path} and {other.Path} cover each other";
    }

    /// <summary>A picture or text lies on the one below it or beside it, not half on it.</summary>
    private static IEnumerable<string> HalfOn(SceneObject part)
    {
        var place = PlaceOf(part);
        if (!part.Active || (!IsText(part) && (PictureOf(part) is not { } own || Badges.IsMatch(own)))) yield break;
        foreach (var below in part.Parent?.Children.TakeWhile(other => other != part) ?? [])
        {
            if (!below.Active || PictureOf(below) is not { } picture || Light.IsMatch(picture) || (!IsText(part) && Scenery.IsMatch(picture))) continue;
            if (below.GetComponent<Image>()!.Sprite!.Border != Vector4.Zero && below.GetComponent<Button>() == null) continue;
            var shared = Common(place, PlaceOf(below)) / Math.Min(Area(place), Area(PlaceOf(below)));
            if (shared is > 0.25f and < 0.85f) yield return $"{part.Path} lies half on {below.Name} ({picture})";
        }
    }

    /// <summary>What stands on a plate doesn't stick out of it, and equal plates lie beside each other.</summary>
    private static IEnumerable<string> BesidePlate(SceneObject part)
    {
        var (place, own) = (PlaceOf(part), PictureOf(part));
        if (!part.Active || (!IsText(part) && (own is null or "ribbon" or "close" || Badges.IsMatch(own) || Light.IsMatch(own)))) yield break;
        foreach (var below in part.Parent?.Children.TakeWhile(other => other != part) ?? [])
        {
            if (!below.Active || PictureOf(below) is not { } plate || Frames.Contains(plate)) continue;
            if (below.GetComponent<Image>()!.Sprite!.Border == Vector4.Zero) continue;
            var inside = Common(place, PlaceOf(below)) / Area(place);
            if (Area(PlaceOf(below)) > 1.2f * Area(place) ? inside is > 0.2f and < 0.93f : own == plate && inside is > 0.15f and < 0.8f)
                yield return $"{part.Path} sticks out of {below.Name} ({plate})";
        }
    }

    /// <summary>The name of a picture that hides what is behind it.</summary>
    private static string? PictureOf(SceneObject part) =>
        part.GetComponent<Image>() is { Sprite: { } sprite, Blend: Blend.Normal, Color.A: > 100 } ? sprite.Name : null;

    private static bool IsText(SceneObject part) => part.GetComponent<Text>() is { Value: not "" };

    /// <summary>Of parts with numbers that stand in a row, none is moved aside: the steps before and after it would differ from all others.</summary>
    private static IEnumerable<string> Crooked(SceneObject part)
    {
        foreach (var row in part.Children.Where(static child => child.Active && char.IsDigit(child.Name[^1])).GroupBy(static child => child.Name.TrimEnd(Digits)))
        {
            var places = row.OrderBy(child => int.Parse(child.Name[row.Key.Length..])).Select(static child => child.LocalPosition).ToArray();
            var steps = places.Zip(places.Skip(1), static (a, b) => (MathF.Round(b.X - a.X), MathF.Round(b.Y - a.Y))).ToArray();
            var odd = steps.Index().Where(step => steps.Count(other => other == step.Item) == 1).Select(static step => step.Index).ToArray();
            if (steps.Length > 3 && odd is [var first, var second] && second == first + 1) yield return $"{part.Path}/{row.Key}{second} stands out of its row";
        }
    }

    private static float Gap(Vector4 a, Vector4 b) => Math.Max(Math.Max(a.X - b.Z, b.X - a.Z), Math.Max(a.Y - b.W, b.Y - a.W));

    private static float Common(Vector4 a, Vector4 b) =>
        Math.Max(0, Math.Min(a.Z, b.Z) - Math.Max(a.X, b.X)) * Math.Max(0, Math.Min(a.W, b.W) - Math.Max(a.Y, b.Y));

    private static float Area(Vector4 a) => (a.Z - a.X) * (a.W - a.Y);

    private static Vector2 Middle(Vector4 a) => new((a.X + a.Z) / 2, (a.Y + a.W) / 2);

    /// <summary>Left, lower, right and upper edge of a part; of a text, only what is written.</summary>
    private static Vector4 PlaceOf(SceneObject part)
    {
        var rect = part.Rect;
        if (part.GetComponent<Text>() is { } text)
        {
            var (width, height) = (Math.Min(text.PreferredWidth, rect.Z), Math.Min(text.PreferredHeight(rect.Z), rect.W));
            rect = new(rect.X + ((rect.Z - width) * text.Align.X), rect.Y + ((rect.W - height) * text.Align.Y), width, height);
        }
        return EdgesOf(part, rect);
    }

    internal static Vector4 EdgesOf(SceneObject part, Vector4 rect)
    {
        var (a, b) = (part.ToWorld(new(rect.X, rect.Y, 0)), part.ToWorld(new(rect.X + rect.Z, rect.Y + rect.W, 0)));
        return new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
    }
}
