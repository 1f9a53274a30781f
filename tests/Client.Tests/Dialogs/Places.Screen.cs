using System.Text.RegularExpressions;
using Engine;

namespace ClientTests.Dialogs;

/// <summary>Finds what lies over a control or a text, what sticks out of the window, and controls that can't be pressed.</summary>
internal static partial class Places
{
    /// <summary>Part of a picture's colour that hides what is behind.</summary>
    private const float Solid = 0.4f;

    /// <summary>Pictures that mark the control below them, frame what is in it, or have no clear edge.</summary>
    private static readonly Regex Mark = new(
        @"^(glow|burst|white|blast|ring|here|dot|multiple|(carnival_)?light|tag_\w+|(tab|side)_on|scene_\w+|vip_frame\d+|(boss_)?(hole|pit)_(rim|front))$");

    private static readonly Regex OnPurpose = new(string.Join('|',
    [
        // What flies or swims over everything, or is shown for a moment.
        "Effect|CoinManager|CoinGroup|coinNumber|GoldManager|GlodScore|Piece_n|Broadcast|FlyTip|GameMsg|NetError|BoxAward|MiniGame|PointTime",
        "Boss_(Come|Image)|Big_Fish|FishItem|Text_Multiple|Badge_n|Dinner/Result|WinTip|hammer",

        // What is drawn out over others, reaches over its neighbour, or takes the place of a cannon or a button.
        "Panel_LeftRank|Room_Type_Menu|star_drake|Hoe|yulei_|FirstPay|Button_Select|GuildForm|Button_Creat",

        // Moles, a box above its bar, a password with an eye, an area with entries, and bars that only show something.
        "HamsterItem|FITDP_Box|InputField_Password|Cannon_.*Select|Slider_(Load|Task|BetTimes)|Progress_Slider|progress_txt",

        // Lists whose entries grow in turn, or have a state each.
        "ActionObj|AwardTip_|CaveType|BoomGroup|TP_Box",

        // Long texts, which have no rows: the edge cuts a line of letters.
        "^(Text_GameIntroduce_1|Empty_IntroduceTxt) goes on below",
    ]));

    /// <summary>What a player would notice at once, whatever is open.</summary>
    public static IEnumerable<string> FaultsOnScreen() =>
        Scene.RootObjects.Where(static root => root.Active && root.Layer is not (Layer.Scene or Layer.Fish))
            .SelectMany(static root => FaultsOf(root).Concat(OddRowsIn(root)).Concat(SecretRowsIn(root)))
            .Concat(Hindered()).Where(static fault => !OnPurpose.IsMatch(fault));

    /// <summary>What something else covers, pictures that are missing, and controls that can't be pressed.</summary>
    private static IEnumerable<string> Hindered()
    {
        var parts = new List<Part>();
        foreach (var root in Scene.RootObjects) Collect(root, Screen, alpha: 1, order: 0);
        var (shown, blank) = (new List<Part>(), new List<Part>());
        foreach (var part in parts.OrderBy(static part => part.Layer).ThenBy(static part => part.Order))
        {
            // A window or menu lies over others on purpose.
            if (part.IsPlate)
                shown.RemoveAll(other => part.Box.Cut(other.Box).Size > 0 && part.Box.Size > 2 * other.Box.Size && !IsIn(part.Object, other.Object));
            if (part.Picture is { } picture && !Mark.IsMatch(picture.Name))
                foreach (var other in shown.Where(other => Covers(part, other)))
                    yield return $"{part.Object.Path} ({picture.Name}) lies over {other.Object.Path}";
            if (part.IsBlank) blank.Add(part);
            else if (part.Picture != null) blank.RemoveAll(other => other.Box.IsIn(part.Box));
            if (part.Component is Text { Value: not "" } || (part.Component is Selectable && part.Box.Size < Screen.Size / 2)) shown.Add(part);
        }
        foreach (var part in blank) yield return $"{part.Object.Path} has no picture";
        foreach (var (control, component, box) in shown)
        {
            if (component is not Selectable { Interactable: true }) continue;
            var whole = Box.Of(control, control.Rect);
            if (box.Size < (1 - Tolerance) * whole.Size)
            {
                if (control.GetAbove<Mask>() == null) yield return $"{control.Path} sticks out of the window";
            }
            else if (Pointer.Hit(new((box.Left + box.Right) / 2, (box.Bottom + box.Top) / 2)) is var hit && (hit == null || !IsIn(hit, control)))
            {
                yield return $"{control.Path} can't be pressed{(hit == null ? "" : $", because {hit.Path} lies in front of it")}";
            }
        }

        void Collect(SceneObject part, Box visible, float alpha, int order)
        {
            if (!part.Active || part.LocalScale.X == 0 || part.LocalScale.Y == 0 || part.Layer is Layer.Scene or Layer.Fish) return;
            if (part.GetComponent<CanvasGroup>() is { Enabled: true } group) alpha *= group.Alpha;
            if (part.GetComponent<SortingGroup>() is { } sorted) order = sorted.Order;
            var box = Box.Of(part, part.Rect).Cut(visible);
            foreach (var component in part.Components.Where(static component => component.IsRunning))
            {
                var area = component is Text text ? Letters(part, text).Cut(visible) : box;
                if (component is Graphic graphic) parts.Add(new(part, component, area, alpha * graphic.Color.A / 255, part.Layer, order + graphic.Order));
                else if (component is Selectable && box.Size > 0 && IsVisible(part)) parts.Add(new(part, component, box, alpha, part.Layer, order));
            }
            if (part.GetComponent<Mask>() is { Enabled: true }) visible = visible.Cut(box);
            foreach (var child in part.Children) Collect(child, visible, alpha, order);
        }
    }

    /// <summary>Whether a picture covers a part of something else. What it covers exactly, it replaces.</summary>
    private static bool Covers(Part part, Part other) =>
        part.Box.Shares(other.Box) > Tolerance && !(part.Box.IsIn(other.Box) && other.Box.IsIn(part.Box)) && !IsIn(part.Object, other.Object);

    private static bool IsVisible(SceneObject control) => control.GetAllBelow<Graphic>().Any(static part => part.Color.A > 0);

    private static bool IsIn(SceneObject part, SceneObject whole)
    {
        for (var above = part; above != null; above = above.Parent)
            if (above == whole) return true;
        return false;
    }

    private readonly record struct Part(SceneObject Object, Component Component, Box Box, float Alpha, Layer Layer, int Order)
    {
        public void Deconstruct(out SceneObject part, out Component component, out Box box) => (part, component, box) = (Object, Component, Box);

        public Sprite? Picture => Component is Image { Blend: Blend.Normal, Sprite: { } sprite } && Alpha > Solid ? sprite : null;

        /// <summary>Whether this is an image without a picture, of which nothing is drawn.</summary>
        public bool IsBlank => Component is Image { Sprite: null, OverrideSprite: null, Color: { R: 255, G: 255, B: 255 } } && Alpha > Solid && Box.Size > 0;

        /// <summary>Whether this hides what is behind: the frame of a window, or something that fills the screen.</summary>
        public bool IsPlate => Picture?.Border is { X: not 0 } || (Component is Graphic { CatchesTouches: true } && Box.Size > (1 - Tolerance) * Screen.Size);
    }
}
