/*
 * Checks how pictures are laid on atlas pages and that packing gives repeatable bundles. The first
 * test lays blank pictures of twelve sizes and reads their places back from the index. The second
 * packs a real folder with one sound and opens the result as a zip file. Each test has its own
 * temporary folder, which Dispose deletes.
 */
using System.IO.Compression;
using System.Numerics;
using Engine;
using Pack;

namespace PackTests;

public sealed class PackerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>The game loads a page as a whole, so a fish should bring its own frames and few others.</summary>
    [Fact]
    public void AllFramesOfAFishShareOnePageAndPagesAreSmall()
    {
        List<Picture> pictures = [];
        for (var kind = 0; kind < 12; kind++)
            for (var frame = 1; frame <= 10; frame++)
                pictures.Add(new Picture("sea", $"fish{kind}", $"fish{kind}_{frame}", 60 + (25 * kind), 40 + (12 * kind),
                    new byte[(60 + (25 * kind)) * (40 + (12 * kind)) * 4], new(1), default, default));
        var index = new BundleIndex();
        // Lay fills the index as it makes the pages, so ToArray must finish before the index is
        // read.
        var pages = AtlasPages.Lay(pictures, index).ToArray();

        Assert.Equal(pictures.Count, index.Sprites.Count);
        Assert.All(index.Sprites.GroupBy(sprite => sprite.Name.Split('_')[0]), static kind => Assert.Single(kind.Select(sprite => sprite.Page).Distinct()));
        // With 4 bytes per pixel this allows 1100 by 1100. The largest fish needs 335 * 172 * 10
        // pixels, less than half of that.
        Assert.All(pages, static page => Assert.InRange(page.Data.Length, 0, 1100 * 1100 * 4));
        Assert.All(index.Sprites, sprite =>
        {
            var page = index.Pages[sprite.Page];
            // X and Y are the corner, Z and W the size. Using the size as the lower bound also
            // proves that the corner is not negative.
            Assert.InRange(sprite.Source.X + sprite.Source.Z, sprite.Source.Z, page.Width);
            Assert.InRange(sprite.Source.Y + sprite.Source.W, sprite.Source.W, page.Height);
            Assert.DoesNotContain(index.Sprites, other => other != sprite && other.Page == sprite.Page && Overlap(other.Source, sprite.Source));
        });
    }

    /// <summary>
    /// Rectangles that merely touch don't overlap: one from 0 to 10 and one starting at 10 are
    /// fine.
    /// </summary>
    private static bool Overlap(Vector4 a, Vector4 b) => a.X < b.X + b.Z && b.X < a.X + a.Z && a.Y < b.Y + b.W && b.Y < a.Y + a.W;

    /// <summary>Players download every bundle whose bytes have changed.</summary>
    [Fact]
    public void TheTimeOfPackingIsNotInABundle()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "content", "kit", "sounds"));
        File.WriteAllText(Path.Combine(_folder, "content", "kit", "beep.sound"), "sine pitch 440 sustain 1 for 0.1");
        new Packer(Path.Combine(_folder, "content"), Path.Combine(_folder, "bundles")).Run();
        using var bundle = ZipFile.OpenRead(Path.Combine(_folder, "bundles", "kit"));
        Assert.Equal(2, bundle.Entries.Count);
        // The earliest date a zip entry can hold. A fixed date keeps the bytes equal when the
        // content is.
        Assert.All(bundle.Entries, static entry => Assert.Equal(new DateTime(1980, 1, 1), entry.LastWriteTime.DateTime));
    }
}
