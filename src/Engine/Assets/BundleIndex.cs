using System.Numerics;

namespace Engine;

/// <summary>The list of a bundle's pictures. The packer writes it; the game reads it when it opens the bundle.</summary>
public sealed class BundleIndex
{
    public const string FileName = "index";

    public List<PageEntry> Pages { get; } = [];

    public List<SpriteEntry> Sprites { get; } = [];

    public void Write(Stream to)
    {
        using var writer = new BinaryWriter(to);
        writer.Write(Pages.Count);
        foreach (var page in Pages)
        {
            writer.Write(page.File);
            writer.Write(page.Width);
            writer.Write(page.Height);
        }
        writer.Write(Sprites.Count);
        foreach (var sprite in Sprites)
        {
            writer.Write(sprite.Atlas);
            writer.Write(sprite.Name);
            writer.Write(sprite.Page);
            Write(sprite.Source);
            writer.Write(sprite.Size.X);
            writer.Write(sprite.Size.Y);
            writer.Write(sprite.Pivot.X);
            writer.Write(sprite.Pivot.Y);
            Write(sprite.Border);
        }

        void Write(Vector4 v)
        {
            for (var i = 0; i < 4; i++) writer.Write(v[i]);
        }
    }

    public static BundleIndex Read(Stream from)
    {
        using var reader = new BinaryReader(from);
        var index = new BundleIndex();
        for (var left = reader.ReadInt32(); left > 0; left--)
            index.Pages.Add(new PageEntry(reader.ReadString(), reader.ReadInt32(), reader.ReadInt32()));
        for (var left = reader.ReadInt32(); left > 0; left--)
            index.Sprites.Add(new SpriteEntry(reader.ReadString(), reader.ReadString(), reader.ReadInt32(), Four(), Two(), Two(), Four()));
        return index;

        Vector2 Two() => new(reader.ReadSingle(), reader.ReadSingle());

        Vector4 Four() => new(Two(), reader.ReadSingle(), reader.ReadSingle());
    }

    /// <summary>A page of an atlas: RGBA pixels from the top row, with colours multiplied by opacity.</summary>
    public sealed record PageEntry(string File, int Width, int Height);

    /// <summary>
    /// Source is the left, top, width and height in pixels of the page. The other values are in design pixels. The border is left,
    /// top, right and bottom. Atlas is empty for a sprite that belongs to no atlas.
    /// </summary>
    public sealed record SpriteEntry(string Atlas, string Name, int Page, Vector4 Source, Vector2 Size, Vector2 Pivot, Vector4 Border);
}
