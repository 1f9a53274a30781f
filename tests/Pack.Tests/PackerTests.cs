using System.IO.Compression;
using Pack;

namespace PackTests;

public sealed class PackerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>Every player fetches every bundle whose bytes have changed.</summary>
    [Fact]
    public void TheTimeOfPackingIsNotInABundle()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "content", "kit", "sounds"));
        File.WriteAllText(Path.Combine(_folder, "content", "kit", "beep.sound"), "sine pitch 440 sustain 1 for 0.1");
        new Packer(Path.Combine(_folder, "content"), Path.Combine(_folder, "bundles")).Run();
        using var bundle = ZipFile.OpenRead(Path.Combine(_folder, "bundles", "kit"));
        Assert.Equal(2, bundle.Entries.Count);
        Assert.All(bundle.Entries, static entry => Assert.Equal(new DateTime(1980, 1, 1), entry.LastWriteTime.DateTime));
    }
}
