/*
 * Searches the templates of the dialogs for parts that look different from their like. One pass
 * goes through each template's parts in order: the helpers for shape, place, line, symmetry and
 * money report faults at once, while colours, button labels and texts are collected. After the
 * pass these collections are compared across all templates, since what is usual is known only
 * then. Faults named in OnPurpose are dropped, and the rest make up the message of the failed
 * test. The order of parts matters, because what comes earlier is taken to lie below.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace ClientTests.Tables;

/// <summary>What a player knows from one dialog looks the same in all others. Each part of a template is compared with its like.</summary>
public sealed class SameLookTests : IDisposable
{
    /// <summary>Lights and planes without a shape of their own, which are stretched and coloured as needed.</summary>
    private static readonly string[] Soft = ["glow", "white", "burst", "boss_banner", "tide", "ray", "ring", "rainbow", "SearchTreasure17", "confetti"];

    /// <summary>
    /// Figures that are turned or far away, handles and lists that reach over their plate, crosses of windows that are smaller than their
    /// template, pictures that are coloured to stand out, and offers with a button of another colour.
    /// </summary>
    private static readonly string[] OnPurpose =
    [
        "Dice1", "rime", "frost", "Button_FishBtnsArrow", "Empty_RicePudding_BG", "Empty_Activity_KillDragon/Image", "slider_handle", "Button_NP_Close", "Empty_AwardTip_Close",
        "Empty_Bankruptcy/bg/close", "Empty_Intro", "Empty_LuckBuning_BG",
        "Empty_FortUpgrade", "Empty_Mail_Item/Gift", "Fish_MiniGame/Machine_n/Ring_n", "Empty_FZ_Progress", "blast", "boss_hat",
        "pic_lunpanboss6", "Sea_n/Water_n", "ArderRoom_Btn_", "PaySearchPay/Pay", "Empty_Activity_SuperGift_Item",
    ];

    /// <summary>
    /// Created before the test method runs, so that a started game exists while the templates are
    /// read, and ended by Dispose.
    /// </summary>
    private readonly SteppedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheSameThingsLookTheSameInAllTemplates()
    {
        var faults = new List<string>();
        var colours = new List<(string Picture, Color Colour, string Path)>();
        var labels = new List<(string Words, string Picture, string Path)>();
        var writings = new List<(string Ground, Writing Kind, string Path)>();
        foreach (var template in TemplateLookTests.All())
        {
            // An object with several components would come up once for each, hence Distinct.
            // Hidden parts are included, as they can be shown later.
            var parts = template.GetAllBelow<Component>(inactiveToo: true).Select(static part => part.Object).Distinct().ToList();
            foreach (var (i, part) in parts.Index())
            {
                // Take(i) hands over only the parts before this one, among which its ground is
                // searched.
                faults.AddRange([.. Distorted(part, parts.Take(i)), .. Misplaced(part), .. OutOfLine(part), .. Uneven(part), .. WrongMoney(part)]);
                if (part.GetComponent<Image>() is { Sprite: { } picture, Color: { A: > 0 } colour } && !Soft.Contains(picture.Name))
                    colours.Add((picture.Name, colour, part.Path));
                // Digits become 5, so that labels differing only in a number count as the same
                // words. The plate's colour is the second piece of its name: button_grey gives
                // grey.
                if (part.GetComponent<Text>() is { Value: not "" } label && part.Parent?.GetComponent<Image>()?.Sprite is { } plate
                    && Regex.IsMatch(plate.Name, "^(button|big)_"))
                    labels.Add((Regex.Replace(label.Value, @"\d+", "5"), plate.Name.Split('_')[1], part.Path));
                // Only texts on a ground count. Their kind is compared with that of other texts on
                // the same picture.
                if (part.GetComponent<Image>() == null && part.GetComponent<Text>() is { } text && GroundOf(part, parts.Take(i)) is { } ground)
                    writings.Add((ground.GetComponent<Image>()!.Sprite!.Name, KindOf(text), part.Path));
            }
        }
        // Reports a picture used more than four times in exactly two colours, if the rarer colour
        // occurs in one place only. Paths that differ just in digits, such as the rows of a list,
        // are one place.
        foreach (var alike in colours.GroupBy(static part => part.Picture).Where(static alike => alike.Count() > 4))
            if (alike.GroupBy(static part => part.Colour, static part => part.Path).OrderBy(static paths => paths.Count()).ToArray() is [var odd, _]
                && odd.DistinctBy(static path => Regex.Replace(path, @"\d", "")).Count() == 1)
                faults.Add($"{alike.Key} has another colour than elsewhere in {odd.First()}");
        // Labels that say something is already done, with or without today or this month before
        // it, need a grey button.
        foreach (var (words, colour, path) in labels)
            if (Regex.IsMatch(words, "^(今日|本月)?已") && colour != "grey") faults.Add($"{path} says {words}, but looks as if it could be pressed");
        // A label that is only a number says nothing about its button and is left out. One button
        // that differs from at least four others with the same words is a fault.
        foreach (var alike in labels.Where(static label => label.Words != "5").GroupBy(static label => label.Words))
            foreach (var odd in alike.GroupBy(static label => label.Picture).Where(odd => odd.Count() == 1 && alike.Count() > 4))
                faults.Add($"{odd.First().Path} is {odd.Key}, unlike other buttons that say {alike.Key}");
        foreach (var ground in writings.GroupBy(static text => text.Ground).Where(static ground => ground.Count() > 5))
        {
            var dark = ground.Count(static text => text.Kind == Writing.Dark) / (float)ground.Count();
            // The majority decides what can be read. With one dark text among 21 the share is
            // 0.048, so the dark one is reported; with nine dark ones among ten, the light one is.
            // Between these limits both are accepted, for which Outlined stands here.
            var unreadable = dark < 0.05f ? Writing.Dark : dark > 0.8f ? Writing.Light : Writing.Outlined;
            if (unreadable != Writing.Outlined)
                faults.AddRange(ground.Where(text => text.Kind == unreadable).Select(text => $"{text.Path} can hardly be read on {ground.Key}"));
        }
        // An entry matches anywhere in the message, not just in the path, so a short one can hide
        // more faults than intended.
        faults.RemoveAll(static fault => Array.Exists(OnPurpose, fault.Contains));
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>Pictures keep their proportions, stand upright, and aren't much larger than the plate on which they lie.</summary>
    private static IEnumerable<string> Distorted(SceneObject part, IEnumerable<SceneObject> before)
    {
        if (part.GetComponent<Image>() is not { Sprite: { } picture, KeepShape: false, Mode: ImageMode.Plain } || Soft.Contains(picture.Name)) yield break;
        var (size, scale) = (new Vector2(part.Rect.Z, part.Rect.W), part.LocalScale);
        // A picture with a border is a plate made for stretching, so its proportions don't matter.
        var isPlate = picture.Border != Vector4.Zero;
        // Divides the proportions on the screen by those of the picture. A square picture shown
        // 150 by 100 gives 1.5 and is reported. The limits are nearly reciprocal, so too narrow
        // and too wide are treated alike, and the absolute value admits mirrored pictures.
        if (!isPlate && size.X * scale.X * picture.Size.Y / (size.Y * scale.Y * picture.Size.X) is var width && MathF.Abs(width) is < 0.74f or > 1.34f)
            yield return $"{part.Path}: {picture.Name} is {width:0.0} times as wide as it should be";
        // The second row of the matrix is where the picture's upward direction points. It counts
        // as upside down if that is nearer to straight down than to either side.
        if (part.World.M22 < -MathF.Abs(part.World.M21)) yield return $"{part.Path}: {picture.Name} is upside down";
        if (isPlate || GroundOf(part, before) is not { } plate || plate.GetComponent<Image>()!.Sprite!.Border == Vector4.Zero) yield break;
        var (own, under) = (EdgesOf(part), EdgesOf(plate));
        // Half as much again as the plate is allowed in each direction, for ornaments that reach
        // over its edge.
        if (own.Z - own.X > 1.5f * (under.Z - under.X) || own.W - own.Y > 1.5f * (under.W - under.Y))
            yield return $"{part.Path}: {picture.Name} is larger than {plate.GetComponent<Image>()!.Sprite!.Name} below it";
    }

    /// <summary>A cross is a button in the upper right corner. Arrows at the sides point away from each other.</summary>
    private static IEnumerable<string> Misplaced(SceneObject part)
    {
        var name = part.GetComponent<Image>()?.Sprite?.Name;
        if (name == "close")
        {
            var (own, frame) = (EdgesOf(part), EdgesOf(part.Parent!));
            // The right and the upper edge may each be up to 15 away from those of the parent.
            if (part.GetComponent<Button>() == null || MathF.Abs(frame.Z - own.Z) > 15 || MathF.Abs(frame.W - own.W) > 15)
                yield return $"{part.Path} is no cross in a corner";
        }
        // The picture points to the right unless a negative scale mirrors it, and the parent's
        // name tells the side. Under a parent named left, a positive scale is therefore wrong.
        if (name == "arrow_gold" && Regex.Match(part.Parent!.Name, "left|right", RegexOptions.IgnoreCase) is { Success: true, Value: var side }
            && part.LocalScale.X > 0 != side.Equals("right", StringComparison.OrdinalIgnoreCase))
            yield return $"{part.Path} points to the wrong side";
    }

    /// <summary>Neighbours of the same size stand exactly beside or below each other.</summary>
    private static IEnumerable<string> OutOfLine(SceneObject part)
    {
        // Only visible direct children are neighbours, and below only those with the same type of
        // graphic are compared.
        var parts = part.Children.Where(static child => child.Active && child.GetComponent<Graphic>() != null)
            .Select(static child => (child.Path, Kind: child.GetComponent<Graphic>()!.GetType(), Edges: EdgesOf(child))).ToArray();
        foreach (var (i, (path, kind, one)) in parts.Index())
            foreach (var (_, _, other) in parts.Skip(i + 1).Where(next => next.Kind == kind))
            {
                var (size, step) = (new Vector2(one.Z - one.X, one.W - one.Y), Vector2.Abs(new(one.X - other.X, one.Y - other.Y)));
                if (Vector2.Distance(size, new(other.Z - other.X, other.W - other.Y)) > 0.5f) continue;
                // Small shifts are taken for mistakes, large ones for a layout. Two parts of 100
                // by 40 that stand 120 apart are reported if one is 5 higher, but not if it is 20
                // higher, since the limit is 18. For parts below each other the limit is a fifth
                // of the width.
                if ((step.X >= size.X && step.Y > 0.6f && step.Y < size.Y * 0.45f) || (step.Y >= size.Y && step.X > 0.6f && step.X < size.X * 0.2f))
                    yield return $"{path} stands {step} from its neighbour";
            }
    }

    /// <summary>What stands at the left and at the right, or above and below, is equally large, and has the same colour.</summary>
    private static IEnumerable<string> Uneven(SceneObject part)
    {
        if (part.Parent is not { } parent) yield break;
        if (TwinOf(part) is { } left && left.GetComponent<Graphic>()?.Color != part.GetComponent<Graphic>()?.Color)
            yield return $"{part.Path} has another colour than at the left";
        // The parent's middle is doubled so that a subtraction mirrors a point: with the middle at
        // 100, a part at 130 has its counterpart at 200 - 130 = 70.
        var (own, middle) = (MiddleOf(part), MiddleOf(parent) * 2);
        // Looks only at earlier siblings, so that a pair is compared once.
        foreach (var other in parent.Children.TakeWhile(other => other != part))
        {
            var far = MiddleOf(other);
            var isBeside = Vector2.Distance(own with { X = middle.X - own.X }, far) < 1;
            if (other == TwinOf(part) && !isBeside) yield return $"{other.Path} and {part.Name} don't stand opposite each other";
            if (part.GetComponent<Image>() is not { } picture || other.GetComponent<Image>() is not { } twin || picture.Sprite != twin.Sprite) continue;
            // Skips parts in the same place, and those that lie opposite neither sideways nor up
            // and down.
            if (Vector2.Distance(own, far) < 1 || (!isBeside && Vector2.Distance(own with { Y = middle.Y - own.Y }, far) > 1)) continue;
            // Scales are compared without their signs, because a counterpart may be mirrored.
            var isAlike = (picture.Color, picture.Blend, part.Size, Vector3.Abs(part.LocalScale)) == (twin.Color, twin.Blend, other.Size, Vector3.Abs(other.LocalScale));
            if (!isAlike && WithoutNumber(part) == WithoutNumber(other)) yield return $"{other.Path} looks otherwise than its counterpart {part.Name}";
        }
    }

    /// <summary>The same part at the left, if this one belongs to something at the right.</summary>
    private static SceneObject? TwinOf(SceneObject part)
    {
        if (part.Parent is not { } parent) return null;
        var left = part.Name.Replace("Right", "Left", StringComparison.Ordinal).Replace("right", "left", StringComparison.Ordinal);
        // A part without right in its own name goes by its parent: the twin is the child with the
        // same index under the parent's twin. The search climbs until a name fits, and ends with
        // null at the top.
        return left != part.Name ? parent.Children.FirstOrDefault(other => other.Name == left) : TwinOf(parent)?.Children.ElementAtOrDefault(part.SiblingIndex);
    }

    private static string WithoutNumber(SceneObject part) => Regex.Replace(part.Name, @"\d", "");

    private static Vector2 MiddleOf(SceneObject part) => EdgesOf(part) is var edges ? new Vector2(edges.X + edges.Z, edges.Y + edges.W) / 2 : default;

    /// <summary>Beside an amount of coins, diamonds or red packets lies the picture of these.</summary>
    private static IEnumerable<string> WrongMoney(SceneObject part)
    {
        if (part.GetComponent<Text>() == null) yield break;
        if (Regex.Match(part.Name, "coin|gold|diamond|hongbao|redpack", RegexOptions.IgnoreCase) is not { Success: true, Value: var word }) yield break;
        // The plain names also cover variants, since the comparison below looks at the beginning:
        // coins fits coin.
        var money = word.ToLowerInvariant() switch { "diamond" => "diamond", "hongbao" or "redpack" => "redpacket", _ => "coin" };
        var place = EdgesOf(part);
        // Searches the parent, the grandparent and their direct children. The distance covers all
        // four edges, so a picture of similar size is preferred to a larger one around the same
        // place.
        var nearest = new[] { part.Parent, part.Parent?.Parent }.SelectMany(static above => above?.Children.Append(above) ?? [])
            .Where(static other => other.GetComponent<Image>()?.Sprite?.Name is "coin" or "coins" or "diamond" or "redpacket")
            .MinBy(other => Vector4.Distance(EdgesOf(other), place))?.GetComponent<Image>()!.Sprite!.Name;
        // Without such a picture nearby, nearest is null and nothing is reported.
        if (nearest?.StartsWith(money, StringComparison.Ordinal) == false) yield return $"beside {part.Path} lies a {nearest}";
    }

    /// <summary>The picture on which something stands: the last one below it that doesn't belong to another control.</summary>
    private static SceneObject? GroundOf(SceneObject on, IEnumerable<SceneObject> before)
    {
        var edges = EdgesOf(on);
        var middle = new Vector2(edges.X + edges.Z, edges.Y + edges.W) / 2;
        // The parents of the part at every height. One of them can be its ground even if it is a
        // button, but a sibling of theirs only if it is active and no button.
        var above = new HashSet<SceneObject>();
        for (var part = on.Parent; part != null; part = part.Parent) above.Add(part);
        // The last match lies on top of the others. It must be fairly opaque, with an alpha over
        // 100 of 255, and contain the middle of the part.
        return before.LastOrDefault(part => part.GetComponent<Image>() is { Sprite: not null, Color.A: > 100 }
            && (above.Contains(part) || (part.Active && part.GetComponent<Button>() == null && above.Contains(part.Parent!)))
            && EdgesOf(part) is var ground && ground.X < middle.X && middle.X < ground.Z && ground.Y < middle.Y && middle.Y < ground.W);
    }

    private static Writing KindOf(Text text)
    {
        // An outline sets a text off from its ground, so its colour no longer matters.
        if (text.OutlineWidth > 0) return Writing.Outlined;
        // The text's colour is multiplied by the mean of its gradient. White running from white to
        // black gives 1 * (1 + 0) / 2 = 0.5, which is just light.
        return Brightness(text.Color) * (Brightness(text.Top) + Brightness(text.Bottom)) / 2 < 0.5f ? Writing.Dark : Writing.Light;

        static float Brightness(Color colour) => ((0.3f * colour.R) + (0.59f * colour.G) + (0.11f * colour.B)) / 255;
    }

    /// <summary>
    /// Gives left, lower, right and upper edge as X, Y, Z and W, so that parts with different
    /// parents can be compared.
    /// </summary>
    private static Vector4 EdgesOf(SceneObject part) => TemplateLookTests.EdgesOf(part, part.Rect);

    private enum Writing
    {
        Dark,
        Light,
        Outlined,
    }
}
