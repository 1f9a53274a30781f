using System.Numerics;
using System.Text.Json;
using Engine;

namespace Tour;

/// <summary>Something on a picture: the path of its object, what it shows, its tint, and its edges in design pixels from the upper left corner.</summary>
internal sealed record Sight(string Path, string What, Color Tint, int Left, int Top, int Right, int Bottom);

/// <summary>What the player sees on a picture, from back to front, and what was heard since the one before.</summary>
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

    /// <summary>Begins a picture, which shows everything that is drawn until <see cref="End"/>.</summary>
    public void Begin(string picture)
    {
        foreach (var player in Scene.RootObjects.SelectMany(static root => root.GetAllBelow<AudioPlayer>()))
            if (player is { Clip: { } music, IsPlaying: true, Volume: > 0 }) _sounds.Add($"the music {music.Name}");
        _pictures.Add(new Picture(picture, [], _sounds));
        _sounds = new SortedSet<string>(StringComparer.Ordinal);
        Drawable.Presented += Add;
    }

    public void End() => Drawable.Presented -= Add;

    private void Add(Drawable drawable, Color tint, Vector4 area)
    {
        if (Describe(drawable) is not { } what) return;
        if (drawable is Text text) tint *= text.Top;
        var top = Window.Design.Y;
        _pictures[^1].Sights.Add(new Sight(drawable.Object.Path, what, tint, (int)area.X, (int)(top - area.W), (int)area.Z, (int)(top - area.Y)));
    }

    private static string? Describe(Drawable drawable) => drawable switch
    {
        Text text => $"\"{text.Value.Replace("\n", "\\n", StringComparison.Ordinal)}\"",
        Image image => (image.OverrideSprite ?? image.Sprite) is { } sprite ? $"the picture {Name(sprite)}" : "a plain area",
        SpriteRenderer { Sprite: { } sprite } => $"the picture {Name(sprite)}",
        Particles { Sprite: { } sprite } => $"many small pictures {Name(sprite)}",
        Skeleton { Data: { } figure } => $"the figure {figure.Name}",
        ModelRenderer { Model: { } figure } => $"the figure {figure.Name}",
        RawImage => "a picture",
        _ => null,
    };

    /// <summary>The name of a picture. One that came from the practice server is named by its address, whose port is new in each game.</summary>
    private static string Name(Sprite sprite) => Uri.TryCreate(sprite.Name, UriKind.Absolute, out var address) ? address.PathAndQuery : sprite.Name;
}
