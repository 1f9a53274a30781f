namespace Engine;

/// <summary>The bundles that are open. A downloaded file comes before the packaged one, decided at each opening.</summary>
public static class Bundles
{
    private static readonly Dictionary<string, Bundle> Open = new(StringComparer.OrdinalIgnoreCase);
    private static readonly Dictionary<string, Task<Bundle>> Opening = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Updates lie here; set before the first bundle is opened.</summary>
    public static string? DownloadFolder { get; set; }

    /// <summary>Told, on any thread, when a downloaded file can't be opened.</summary>
    public static Action? DownloadFailed { get; set; }

    public static bool IsOpen(string name) => Open.ContainsKey(name);

    /// <summary>Whether there is a file for it, downloaded or packaged.</summary>
    public static bool Exists(string name) => FilesOf(name).Length > 0;

    /// <summary>Opens it if need be. Throws <see cref="AssetException"/> when it is missing or damaged.</summary>
    public static Bundle Get(string name)
    {
        if (Open.TryGetValue(name, out var open)) return open;
        return Open[name] = Opening.Remove(name, out var opening) ? opening.GetAwaiter().GetResult() : OpenFile(name, FilesOf(name));
    }

    /// <summary>Reads its file on another thread, so that no frame waits; <see cref="Get"/> then has it, or says why not.</summary>
    public static Task Prepare(string name)
    {
        if (Open.ContainsKey(name)) return Task.CompletedTask;
        if (Opening.TryGetValue(name, out var opening)) return opening;
        var files = FilesOf(name);
        return Opening[name] = Scene.Background(Task.Run(() => OpenFile(name, files)));
    }

    /// <summary>Forgets it, and everything that was made from it.</summary>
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
    /// A sprite by "bundle/name"; a name alone is looked up in the bundle that asks, then in the kit. A missing one is
    /// reported and shows as a visible stand-in.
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

    /// <summary>A template by "bundle/Name.prefab", ready to be cloned.</summary>
    public static SceneObject Template(string path)
    {
        var slash = path.IndexOf('/');
        return Get(path[..slash]).Load<SceneObject>(path[(slash + 1)..]) ?? throw new AssetException($"there is no template \"{path}\"");
    }

    /// <summary>A damaged download does not hide the packaged file behind it.</summary>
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
                // One that another program holds is whole.
                if (error.InnerException is not IOException or EndOfStreamException) DownloadFailed?.Invoke();
            }
        }
        return files.Length > 0 ? Bundle.Open(name, files[^1]) : throw new AssetException($"there is no bundle \"{name}\"");
    }

    /// <summary>A name that leads out of the folders has none.</summary>
    private static string[] FilesOf(string name) =>
        [.. new[] { DownloadFolder, Host.Current.BundleFolder }.Where(f => f != null && name == Path.GetFileName(name)).Select(f => Path.Combine(f!, name))
            .Where(File.Exists)];
}
