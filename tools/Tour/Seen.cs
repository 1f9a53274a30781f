using System.Numerics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;

namespace Tour;

/// <summary>Something that the player sees: the path of its object, what it shows, its tint, and its edges in design pixels from the upper left corner.</summary>
internal sealed record Sight(string Path, string What, Color Tint, int Left, int Top, int Right, int Bottom);

/// <summary>What the player sees at a step of a tour, from back to front, and has heard since the one before.</summary>
internal sealed record Moment(string Step, List<Sight> Sights, SortedSet<string> Sounds);

/// <summary>
/// Writes down in words what the player sees whenever a tour takes a picture or presses something, and what was heard before, so that
/// two states of the game can be compared.
/// </summary>
internal sealed class Seen
{
    public const string FileName = "seen.json";

    private readonly List<Moment> _moments = [];
    private SortedSet<string> _sounds = new(StringComparer.Ordinal);

    public Seen() => AudioClip.Heard += (clip, side) => _sounds.Add($"{clip.Name}{(side < -0.1f ? " at the left" : side > 0.1f ? " at the right" : "")}");

    /// <summary>Reads what a tour has shown. Returns nothing if it was never played.</summary>
    public static List<Moment> Read(string folder)
    {
        var file = Path.Combine(folder, FileName);
        return File.Exists(file) ? JsonSerializer.Deserialize<List<Moment>>(File.ReadAllText(file))! : [];
    }

    public void Save(string folder)
    {
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, FileName), JsonSerializer.Serialize(_moments));
    }

    /// <summary>Begins a moment, which contains everything that is drawn until <see cref="End"/>.</summary>
    public void Begin(string step)
    {
        foreach (var player in Scene.RootObjects.SelectMany(static root => root.GetAllBelow<AudioPlayer>()))
            if (player is { Clip: { } music, IsPlaying: true, Volume: > 0 }) _sounds.Add($"the music {music.Name}");
        _moments.Add(new Moment(step, [], _sounds));
        _sounds = new SortedSet<string>(StringComparer.Ordinal);
        Drawable.Presented += Add;
    }

    public void End() => Drawable.Presented -= Add;

    private void Add(Drawable drawable, Color tint, Vector4 area)
    {
        if (Describe(drawable) is not { } what) return;
        if (drawable is Text text) tint *= text.Top;
        var top = Window.Design.Y;
        _moments[^1].Sights.Add(new Sight(drawable.Object.Path, what, tint, (int)area.X, (int)(top - area.W), (int)area.Z, (int)(top - area.Y)));
    }

    private static string? Describe(Drawable drawable) => drawable switch
    {
        Text text => $"\"{text.Value.Replace("\n", "\\n", StringComparison.Ordinal)}\"",
        Image image => (image.OverrideSprite ?? image.Sprite) is { } sprite ? $"the picture {NameOf(sprite, image)}" : "a plain area",
        SpriteRenderer { Sprite: { } sprite } => $"the picture {NameOf(sprite, drawable)}",
        Particles { Sprite: { } sprite } => $"many small pictures {sprite.Name}",
        Skeleton { Data: { } figure } => $"the figure {figure.Name}",
        ModelRenderer { Model: { } figure } => $"the figure {figure.Name}",
        RawImage => "a picture",
        _ => null,
    };

    /// <summary>
    /// The name of a picture. One that came from the practice server is named by its address, whose port is new in each game; those of
    /// an animation, such as fish3_1, are named without their last number.
    /// </summary>
    private static string NameOf(Sprite sprite, Drawable drawable)
    {
        if (Uri.TryCreate(sprite.Name, UriKind.Absolute, out var address)) return address.PathAndQuery;
        var moves = drawable.GetComponent<Flipbook>() != null || Regex.IsMatch(sprite.Name, @"\d_\d+$");
        return moves ? sprite.Name.TrimEnd([.. "0123456789"]) : sprite.Name;
    }
}
