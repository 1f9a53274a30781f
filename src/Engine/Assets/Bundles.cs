namespace Engine;

/// <summary>All open bundles. A downloaded file is preferred to the one that comes with the game.</summary>
public static class Bundles
{
    private static readonly Dictionary<string, Bundle> Open = new(StringComparer.OrdinalIgnoreCase);
    private static readonly Dictionary<string, Task<Bundle>> Opening = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Folder for downloaded bundles. Has to be set before the first bundle is opened.</summary>
    public static string? DownloadFolder { get; set; }

    /// <summary>Called when a downloaded file can't be opened, on any thread.</summary>
    public static Action? DownloadFailed { get; set; }

    public static bool IsOpen(string name) => Open.ContainsKey(name);

    /// <summary>Whether the bundle has a file, either downloaded or part of the game.</summary>
    public static bool Exists(string name) => FilesOf(name).Length > 0;

    /// <summary>Returns a bundle and opens it if necessary. Throws <see cref="AssetException"/> if it is missing or damaged.</summary>
    public static Bundle Get(string name)
    {
        if (Open.TryGetValue(name, out var open)) return open;
        return Open[name] = Opening.Remove(name, out var opening) ? opening.GetAwaiter().GetResult() : OpenFile(name, FilesOf(name));
    }

    /// <summary>Opens a bundle on another thread, so that <see cref="Get"/> doesn't hold up a frame. Get also throws the exception if that fails.</summary>
    public static Task Prepare(string name)
    {
        if (Open.ContainsKey(name)) return Task.CompletedTask;
        if (Opening.TryGetValue(name, out var opening)) return opening;
        var files = FilesOf(name);
        return Opening[name] = Scene.Background(Task.Run(() => OpenFile(name, files)));
    }

    /// <summary>Closes a bundle and destroys all assets that were loaded from it.</summary>
    public static void Close(string name)
    {
        Opening.Remove(name);
        if (!Open.Remove(name, out var bundle)) return;
        bundle.Dispose();
        if (name == LookBook.Bundle) LookBook.Forget();
    }

    public static void CloseAll()
    {
        Ahead.Forget();
        Opening.Clear();
        foreach (var name in Open.Keys.ToArray()) Close(name);
    }

    /// <summary>
    /// Finds a sprite by "bundle/name". A name without a bundle is searched in the bundle that asks, then in the kit. A missing
    /// sprite is logged and replaced by a pattern that is easy to notice.
    /// </summary>
    public static Sprite Sprite(string path, string from = "kit")
    {
        try
        {
            var slash = path.IndexOf('/');
            if (slash > 0)
            {
                if (Get(path[..slash]).FindSprite(path[(slash + 1)..]) is { } named) return named;
            }
            else
            {
                if (Get(from).FindSprite(path) is { } own) return own;
                if (Get("kit").FindSprite(path) is { } shared) return shared;
            }
            Log.Error($"there is no sprite \"{path}\" (asked for by \"{from}\")");
        }
        catch (AssetException error)
        {
            Log.Error(error.Message);
        }
        return StandIn.Sprite;
    }

    /// <summary>Returns a template by "bundle/Name.prefab", to be cloned.</summary>
    public static SceneObject Template(string path)
    {
        var slash = path.IndexOf('/');
        return Get(path[..slash]).Load<SceneObject>(path[(slash + 1)..]) ?? throw new AssetException($"there is no template \"{path}\"");
    }

    /// <summary>Opens the first file that isn't damaged. After a damaged download, that is the file that comes with the game.</summary>
    private static Bundle OpenFile(string name, string[] files)
    {
        for (var i = 0; i < files.Length - 1; i++)
        {
            try
            {
                return Bundle.Open(name, files[i]);
            }
            catch (AssetException error)
            {
                Log.Error(error.Message);
                // A file that is only locked by another program isn't damaged.
                if (error.InnerException is not IOException or EndOfStreamException) DownloadFailed?.Invoke();
            }
        }
        return files.Length > 0 ? Bundle.Open(name, files[^1]) : throw new AssetException($"there is no bundle \"{name}\"");
    }

    /// <summary>
    /// The existing files of a bundle, the download first. A name that contains a path has none, so that it can't lead out of the
    /// folders.
    /// </summary>
    private static string[] FilesOf(string name) =>
        [.. new[] { DownloadFolder, Host.Current.BundleFolder }.Where(f => f != null && name == Path.GetFileName(name)).Select(f => Path.Combine(f!, name))
            .Where(File.Exists)];
}
