using System.IO.Compression;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// An open bundle with templates, pictures, sounds, animations and texts. Each asset is created when it is first requested, even if
/// an update has replaced the file meanwhile.
/// </summary>
public sealed class Bundle : IDisposable
{
    /// <summary>Longest list of pictures that is unpacked. A download isn't checked yet when it is opened; the game's own lists have 40 KB at most.</summary>
    private const int MostIndexBytes = 4 << 20;

    // Each reader needs a stream of its own, because pages are read on other threads.
    private readonly Func<Stream> _open;
    private readonly SafeFileHandle? _file;
    private readonly ZipArchive _archive;
    private readonly Dictionary<string, object> _assets = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, SpriteAtlas> _atlases = new(StringComparer.OrdinalIgnoreCase);
    private readonly SpriteAtlas _own = new("");
    private readonly List<Texture> _pages = [];
    private readonly HashSet<string> _making = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, Task<byte[]>> _reading = new(StringComparer.OrdinalIgnoreCase);

    private Bundle(string name, Func<Stream> open, SafeFileHandle? file)
    {
        Name = name;
        (_open, _file) = (open, file);
        _archive = new ZipArchive(open(), ZipArchiveMode.Read);
        if (_archive.GetEntry(BundleIndex.FileName) is { } entry) ReadPictures(entry);
    }

    public string Name { get; }

    /// <summary>Names of all files, in the form that Load and ReadText expect.</summary>
    public IEnumerable<string> Files => _archive.Entries.Select(e => e.FullName);

    /// <summary>Total size of all files in bytes, as the archive states it. Reading never exceeds the stated size.</summary>
    public long Length => _archive.Entries.Sum(static entry => entry.Length);

    public IEnumerable<string> Templates => Files.Where(static file => file.EndsWith(".prefab"));

    /// <summary>Opens a bundle. If the file is missing or damaged, the exception names the bundle.</summary>
    public static Bundle Open(string name, string file)
    {
        SafeFileHandle? handle = null;
        try
        {
            // Downloads are replaced while the game runs, and Windows can't replace a file that is open.
            if (OperatingSystem.IsWindows() && Path.GetDirectoryName(file) != Host.Current.BundleFolder)
            {
                var bytes = HeldFile.Read(file, File.ReadAllBytes);
                return new Bundle(name, () => new MemoryStream(bytes, writable: false), null);
            }
            handle = HeldFile.Read(file, static path => File.OpenHandle(path));
            var own = handle.DangerousGetHandle();
            return new Bundle(name, () => new FileStream(new SafeFileHandle(own, ownsHandle: false), FileAccess.Read), handle);
        }
        catch (Exception error)
        {
            handle?.Dispose();
            throw new AssetException($"bundle \"{name}\" cannot be opened: {error.Message}", error);
        }
    }

    /// <summary>
    /// Loads an asset by its file name. ".prefab" is a template to clone, ".png" a sprite, ".spriteatlas" an atlas, ".mp3" and ".wav"
    /// a sound, ".anim" a skeleton, ".model" a 3D model, ".mat" a material, ".shader" a shader, everything else a text. Null if the
    /// bundle doesn't contain it.
    /// </summary>
    public object? Load(string asset)
    {
        if (_assets.TryGetValue(asset, out var known)) return known;
        if (!_making.Add(asset)) throw new AssetException($"\"{asset}\" of bundle \"{Name}\" is a part of itself");
        object? made;
        try
        {
            made = Make(asset);
        }
        catch (Exception error) when (error is not AssetException)
        {
            throw new AssetException($"\"{asset}\" of bundle \"{Name}\" is damaged: {error.Message}", error);
        }
        finally
        {
            _making.Remove(asset);
        }
        if (made != null) _assets[asset] = made;
        return made;
    }

    /// <summary>Reads music on another thread, so that <see cref="Load(string)"/> doesn't hold up a frame.</summary>
    public Task Prepare(string asset)
    {
        const int Large = 1 << 18;
        var file = Path.ChangeExtension(asset, ".sound");
        if (!asset.EndsWith(".mp3") || _assets.ContainsKey(asset) || _archive.GetEntry(file) is not { Length: > Large }) return Task.CompletedTask;
        if (!_reading.TryGetValue(file, out var reading))
            _reading[file] = reading = Scene.Background(Task.Run(() => Read(new ZipArchive(_open()).GetEntry(file)!)));
        return reading;
    }

    public T? Load<T>(string asset)
        where T : class => Load(asset) as T;

    /// <summary>Loads an asset with its parts: an atlas is followed by its sprites. For a picture, this is its texture and then its sprite.</summary>
    public IReadOnlyList<object> LoadWithParts(string asset) => Load(asset) switch
    {
        null => [],
        SpriteAtlas atlas => [atlas, .. atlas.Sprites],
        Sprite sprite => [sprite.Texture, sprite],
        { } single => [single],
    };

    public Sprite? FindSprite(string name)
    {
        if (_own.Get(name) is { } own) return own;
        foreach (var atlas in _atlases.Values)
            if (atlas.Get(name) is { } sprite) return sprite;
        return null;
    }

    public string? ReadText(string file) => ReadBytes(file) is { } bytes ? Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF') : null;

    public byte[]? ReadBytes(string file)
    {
        if (_reading.Remove(file, out var reading)) return reading.GetAwaiter().GetResult();
        return _archive.GetEntry(file) is { } entry ? Read(entry) : null;
    }

    private static byte[] Read(ZipArchiveEntry entry)
    {
        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        return bytes;
    }

    public void Dispose()
    {
        foreach (var page in _pages) page.Dispose();
        foreach (var template in _assets.Values.OfType<SceneObject>()) template.DestroyNow();
        foreach (var clip in _assets.Values.OfType<AudioClip>()) clip.Unload();
        _archive.Dispose();
        _file?.Dispose();
    }

    private object? Make(string asset)
    {
        var stem = Path.GetFileNameWithoutExtension(asset);
        switch (Path.GetExtension(asset).ToLowerInvariant())
        {
            case ".prefab":
                return ReadText(stem + ".prefab") is { } xml ? new TemplateReader(Name, stem + ".prefab").Read(xml) : null;
            case ".png":
                return FindSprite(stem);
            case ".spriteatlas":
                return _atlases.GetValueOrDefault(stem);
            case ".anim":
                if (ReadText(asset) is not { } text) return null;
                var skeleton = SkeletonData.Parse(text, $"{Name}/{asset}");
                skeleton.UseSprites(sprite => Bundles.Sprite(sprite, Name));
                return skeleton;
            case ".model":
                return ReadText(asset) is { } figure ? Model.Parse(figure, $"{Name}/{asset}", ReadText) : null;
            case ".mp3":
            case ".wav":
                return ReadBytes(stem + ".sound") is { } sound ? new AudioClip(stem, sound) : null;
            case ".mat":
                return ReadText(asset) is { } material ? MaterialReader.Read(material, $"{Name}/{asset}") : null;
            case ".shader":
                return ReadText(asset) is { } code ? new Shader(stem, code) : null;
            default:
                return ReadText(asset);
        }
    }

    private void ReadPictures(ZipArchiveEntry entry)
    {
        if (entry.Length > MostIndexBytes) throw new InvalidDataException($"the list of pictures has {entry.Length} bytes");
        var index = BundleIndex.Read(new MemoryStream(Read(entry)));
        foreach (var page in index.Pages)
            _pages.Add(new Texture(page.Width, page.Height,
                () => new ZipArchive(_open()).GetEntry(page.File)?.Open() ?? throw new AssetException($"bundle \"{Name}\" has no page \"{page.File}\"")));
        foreach (var s in index.Sprites)
        {
            var atlas = _own;
            if (s.Atlas != "" && !_atlases.TryGetValue(s.Atlas, out atlas)) _atlases[s.Atlas] = atlas = new SpriteAtlas(s.Atlas);
            atlas.Add(new Sprite(s.Name, _pages[s.Page], s.Source, s.Size) { Pivot = s.Pivot, Border = s.Border });
        }
    }
}
