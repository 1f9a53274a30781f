using System.IO.Compression;
using System.Numerics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;

namespace Tour;

/// <summary>
/// Something that the player sees: the path of its object, what it shows, its tint, the degrees by which it is turned, whether it is
/// mirrored, and its edges in design pixels from the upper left corner.
/// </summary>
internal sealed record Sight(string Path, string What, Color Tint, int Turn, bool Mirrored, int Left, int Top, int Right, int Bottom);

/// <summary>What the player sees at a moment of a tour, from back to front, and how often each sound was heard since the step before.</summary>
/// <param name="Time">Seconds since the start of the game.</param>
/// <param name="Width">Width of the window in design pixels.</param>
internal sealed record Moment(string Step, double Time, float Width, List<Sight> Sights, SortedDictionary<string, int> Sounds);

/// <summary>
/// Writes down in words what the player sees whenever a tour takes a picture or presses something, and every second in between, and
/// what is heard meanwhile, so that two states of the game can be compared.
/// </summary>
internal sealed class Seen
{
    public const string FileName = "seen.json.gz";

    /// <summary>First words for bubbles, sparks and the like.</summary>
    public const string Cloud = "many small pictures";

    /// <summary>The game logs this, with the address, instead of opening the browser.</summary>
    public const string Browsed = "a page was opened in the browser: ";

    /// <summary>The numbers of orders and the signatures of addresses are new ones in each game.</summary>
    private const string LongNumber = "[0-9a-f]{12,}";

    /// <summary>Last word for the moment of a step that was tried in vain.</summary>
    public const string Failed = " fails";

    private readonly List<Moment> _moments = [];
    private SortedDictionary<string, int> _sounds = new(StringComparer.Ordinal);

    public Seen()
    {
        AudioClip.Heard += (clip, side) => Hear($"{clip.Name}{(side < -0.1f ? " at the left" : side > 0.1f ? " at the right" : "")}");
        Log.Written += (_, text, _) =>
        {
            if (text.StartsWith(Browsed, StringComparison.Ordinal)) Hear($"the browser with {Regex.Replace(WithoutPort(text[Browsed.Length..]), LongNumber, "…")}");
        };
    }

    /// <summary>Names of the music that is playing.</summary>
    public static IEnumerable<string> Music =>
        from root in Scene.RootObjects
        from player in root.GetAllBelow<AudioPlayer>()
        where player is { Clip: not null, IsPlaying: true, Volume: > 0 }
        select player.Clip!.Name;

    /// <summary>Reads what a tour has shown. Returns nothing if it was never played.</summary>
    public static List<Moment> Read(string folder)
    {
        var file = Path.Combine(folder, FileName);
        if (!File.Exists(file)) return [];
        using var packed = new GZipStream(File.OpenRead(file), CompressionMode.Decompress);
        return JsonSerializer.Deserialize<List<Moment>>(packed)!;
    }

    public void Save(string folder)
    {
        Directory.CreateDirectory(folder);
        using var packed = new GZipStream(File.Create(Path.Combine(folder, FileName)), CompressionLevel.Fastest);
        JsonSerializer.Serialize(packed, _moments);
    }

    /// <summary>Begins the moment of a step, with everything that was heard before it.</summary>
    /// <param name="draws">Whether the step takes a picture. For other moments, nothing is sent to the graphics card.</param>
    public void Begin(string step, bool draws)
    {
        foreach (var music in Music) Hear($"the music {music}");
        Begin(step, _sounds, draws);
        _sounds = new SortedDictionary<string, int>(StringComparer.Ordinal);
    }

    /// <summary>Begins a moment between two steps.</summary>
    public void Glance(string when) => Begin(when, [], draws: false);

    public void End()
    {
        Drawable.Presented -= Add;
        Window.IsRehearsal = false;
    }

    /// <summary>Begins a moment, which contains everything that is shown until <see cref="End"/>.</summary>
    private void Begin(string when, SortedDictionary<string, int> sounds, bool draws)
    {
        _moments.Add(new Moment(when, Time.Real, Window.Design.X, [], sounds));
        Window.IsRehearsal = !draws;
        Drawable.Presented += Add;
    }

    private void Hear(string sound) => _sounds[sound] = _sounds.GetValueOrDefault(sound) + 1;

    private void Add(Drawable drawable, Color tint, Vector4 area)
    {
        if (Describe(drawable) is not { } what) return;
        if (drawable is Text text) tint *= text.Top;
        var world = drawable.Object.World;
        var turn = MathF.Atan2(-world.M21, world.M22) * (180 / MathF.PI);
        var mirrored = world.M11 * world.M22 < world.M12 * world.M21;
        if (drawable is SpriteRenderer { FlipX: true } or Skeleton { ScaleX: < 0 }) mirrored = !mirrored;
        if (drawable is SpriteRenderer { FlipY: true }) (turn, mirrored) = (turn + 180, !mirrored);
        var top = Window.Design.Y;
        _moments[^1].Sights.Add(
            new Sight(drawable.Object.Path, what, tint, (int)turn, mirrored, (int)area.X, (int)(top - area.W), (int)area.Z, (int)(top - area.Y)));
    }

    private static string? Describe(Drawable drawable)
    {
        var what = drawable switch
        {
            Text text => $"\"{WithoutPort(text.Value.Replace("\n", "\\n", StringComparison.Ordinal))}\"",
            Image image => (image.OverrideSprite ?? image.Sprite) is { } sprite ? $"the picture {NameOf(sprite, image)}" : "a plain area",
            SpriteRenderer { Sprite: { } sprite } => $"the picture {NameOf(sprite, drawable)}",
            Particles { Sprite: { } sprite } => $"{Cloud} {sprite.Name}",
            Skeleton { Data: not null } figure => $"the figure {NameOf(figure)} ({figure.Playing ?? "still"})",
            ModelRenderer { Model: { } model } figure => $"the figure {model.Name} ({figure.Playing ?? "still"})",
            RawImage => "a picture",
            _ => null,
        };
        if (what != null && drawable.Blend != Blend.Normal) what += drawable.Blend == Blend.Add ? " as light" : " as shadow";
        return what != null && drawable.Material is { Shader.Name: not "plain" and var look } ? $"{what} ({look})" : what;
    }

    /// <summary>The name of a picture. Those of an animation, such as fish3_1, are named without their last number.</summary>
    public static string NameOf(Sprite sprite, Drawable drawable)
    {
        var moves = drawable.GetComponent<Flipbook>() != null || Regex.IsMatch(sprite.Name, @"\d_\d+$");
        return moves ? sprite.Name.TrimEnd([.. "0123456789"]) : WithoutPort(sprite.Name);
    }

    /// <summary>The name of a figure, with its skin if it has several. All cannons are one figure.</summary>
    public static string NameOf(Skeleton figure) => figure.Skin == "" ? figure.Data!.Name : $"{figure.Data!.Name}:{figure.Skin}";

    /// <summary>The practice server's port is a new one in each game.</summary>
    private static string WithoutPort(string text) => Regex.Replace(text, @"(127\.0\.0\.1):\d+", "$1");
}
