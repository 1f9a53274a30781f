using System.Text.Json;

namespace Engine;

/// <summary>What a bundle says about its pictures; written when packing, read when it is opened.</summary>
public sealed class BundleIndex
{
    public const string FileName = "index.json";

    public List<PageEntry> Pages { get; init; } = [];

    public List<SpriteEntry> Sprites { get; init; } = [];

    public void Write(Stream to) => JsonSerializer.Serialize(to, this, BundleJson.Default.BundleIndex);

    public static BundleIndex Read(Stream from) => JsonSerializer.Deserialize(from, BundleJson.Default.BundleIndex) ?? new BundleIndex();

    /// <summary>One atlas page: its pixels are ready-multiplied RGBA, top row first.</summary>
    public sealed record PageEntry(string File, int Width, int Height);

    /// <summary>Source in page pixels from the top left; the rest in design pixels. A sprite of a bundle's own has no atlas.</summary>
    public sealed record SpriteEntry(string? Atlas, string Name, int Page, int X, int Y, int Width, int Height, float DesignWidth, float DesignHeight)
    {
        public float PivotX { get; init; } = 0.5f;

        public float PivotY { get; init; } = 0.5f;

        /// <summary>Left, top, right, bottom.</summary>
        public float[]? Border { get; init; }
    }
}
