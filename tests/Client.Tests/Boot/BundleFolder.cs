using System.Diagnostics;
using System.IO.Compression;
using Engine;

namespace ClientTests.Boot;

/// <summary>Gives a test its own host, a folder for packed bundles and an empty scene.</summary>
public sealed class BundleFolder : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("bundles").FullName;
    private readonly Host _before = Host.Current;

    public BundleFolder()
    {
        Scene.Reset();
        Log.ToConsole = false;
        Host.Current = new Host { DataFolder = Path.Combine(_folder, "data"), BundleFolder = Path.Combine(_folder, "packed") };
    }

    public void Dispose()
    {
        Scene.Reset();
        Bundles.CloseAll();
        Host.Current = _before;
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Path of the folder with a bundle's sources.</summary>
    public static string Content(string bundle)
    {
        var top = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(top.FullName, "Fishing.slnx"))) top = top.Parent!;
        return Path.Combine(top.FullName, "content", bundle);
    }

    /// <summary>Packs some of the game's own bundles, without their pictures.</summary>
    public static void PackContent(params string[] bundles)
    {
        foreach (var bundle in bundles)
            Pack(bundle, [.. Directory.GetFiles(Content(bundle)).Where(f => Path.GetExtension(f) != ".svg")
                .Select(f => (Path.GetFileName(f), File.ReadAllText(f)))]);
    }

    /// <summary>Packs a bundle of texts and templates.</summary>
    public static void Pack(string bundle, params (string Name, string Text)[] files) => PackInto(Host.Current.BundleFolder, bundle, files);

    public static void PackInto(string folder, string bundle, params (string Name, string Text)[] files)
    {
        Directory.CreateDirectory(folder);
        using var archive = new ZipArchive(File.Create(Path.Combine(folder, bundle)), ZipArchiveMode.Create);
        foreach (var (name, text) in files)
        {
            using var writer = new StreamWriter(archive.CreateEntry(name).Open());
            writer.Write(text);
        }
    }

    /// <summary>Plays at real speed until something has happened: a faster clock would let requests time out on a busy machine.</summary>
    public static void PlayUntil(Func<bool> done)
    {
        var time = Stopwatch.StartNew();
        for (var last = 0.0; !done(); Thread.Sleep(1))
        {
            var now = time.Elapsed.TotalSeconds;
            Assert.True(now < 40, "What the test waits for did not happen within 40 seconds.");
            Scene.Frame(now - last);
            last = now;
        }
    }
}
