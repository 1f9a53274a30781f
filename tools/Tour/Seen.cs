using System.Numerics;
using System.Text.Json;
using Engine;

namespace Tour;

/// <summary>Something on a picture: the path of its object, its centre in design pixels from the upper left corner, and what it shows.</summary>
internal sealed record Sight(string Path, int X, int Y, string What);

/// <summary>What the player sees on a picture, and what was heard since the one before.</summary>
internal sealed record Picture(string Name, List<Sight> Sights, SortedSet<string> Sounds);

/// <summary>Writes down in words what the pictures of a tour show and what was heard before each, so that two states of the game can be compared.</summary>
internal sealed class Seen
{
    private const string FileName = "seen.json";

    private readonly List<Picture> _pictures = [];
    private SortedSet<string> _sounds = new(StringComparer.Ordinal);

    public Seen() => AudioClip.Heard += (clip, side) => _sounds.Add($"{clip.Name}{(side < -0.1f ? " at the left" : side > 0.1f ? " at the right" : "")}");

    /// <summary>Reads what a tour has shown. Returns nothing if it was never played.</summary>
    public static List<Picture> Read(string folder)
    {
        var file = Path.Combine(folder, FileName);
        return File.Exists(file) ? JsonSerializer.Deserialize<List<Picture>>(File.ReadAllText(file))! : [];
    }

    public void Save(string folder)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, FileName), JsonSerializer.Serialize(_pictures));
    }

    public void Add(string picture)
    {
        var sights = new List<Sight>();
        foreach (var root in Scene.RootObjects) Look(root, sights);
        _pictures.Add(new Picture(picture, sights, _sounds));
        _sounds = new SortedSet<string>(StringComparer.Ordinal);
    }

    private static void Look(SceneObject part, List<Sight> sights)
    {
        if (!part.Active) return;
        var what = string.Join(", ", part.Components.Select(Describe).Where(static words => words != ""));
        if (what != "" && Eyes.MiddleOf(part) is var at && Eyes.IsInside(at))
            sights.Add(new Sight(part.Path, (int)at.X, (int)(Window.Design.Y - at.Y), what));
        foreach (var child in part.Children) Look(child, sights);
    }

    private static string Describe(Component component) => component switch
    {
        Drawable { Enabled: false } or Drawable { Color.A: 0 } => "",
        Text { Value: not "" } text => $"\"{text.Value.Replace("\n", "\\n", StringComparison.Ordinal)}\"",
        Image { Sprite: { } sprite } image => $"picture {Name(image.OverrideSprite ?? sprite)}{(image.FillAmount < 1 ? $", filled to {image.FillAmount:P0}" : "")}",
        SpriteRenderer { Sprite: { } sprite } => $"picture {Name(sprite)}",
        Selectable { Interactable: false } => "grey",
        _ => "",
    };

    /// <summary>The name of a picture. One that came from the practice server is named by its address, whose port is new in each game.</summary>
    private static string Name(Sprite sprite) => Uri.TryCreate(sprite.Name, UriKind.Absolute, out var address) ? address.PathAndQuery : sprite.Name;
}
