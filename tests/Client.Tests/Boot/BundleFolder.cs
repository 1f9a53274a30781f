using System.IO.Compression;
using Engine;

namespace ClientTests.Boot;

/// <summary>A host of its own with a folder for packed bundles, and a scene that starts empty.</summary>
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

    /// <summary>Makes a bundle of texts and templates, each a name and what it holds.</summary>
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

    public static void PlayUntil(Func<bool> done)
    {
        for (var end = DateTime.UtcNow.AddSeconds(40); !done(); Thread.Sleep(1))
        {
            Assert.True(DateTime.UtcNow < end, "it did not happen");
            Scene.Frame(0.016);
        }
    }
}
