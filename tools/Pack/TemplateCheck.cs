/*
 * Loads the templates below the content folder and prints what fails as build errors. Run first
 * hashes its inputs and returns true at once if the hash equals the one saved by the last success.
 * Otherwise it collects messages from the log and from exceptions, and saves the new hash only if
 * there are none.
 */
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Client;
using Engine;

namespace Pack;

/// <summary>Loads all templates in the same way as the game, so that the build reports misspelled looks, sprites and methods.</summary>
internal sealed partial class TemplateCheck(string content, string bundles, string stamps)
{
    public bool Run()
    {
        var client = typeof(ClientAssembly).Assembly;
        // Sorted, so that the same files give the same hash. `.xml` files count for the hash, but
        // are not loaded below.
        var files = Directory.GetFiles(content, "*.*", SearchOption.AllDirectories)
            .Where(f => Path.GetExtension(f) is ".prefab" or ".anim" or ".model" or ".mat" or ".xml").Order(StringComparer.Ordinal).ToArray();
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        // A change of code can break a template that is itself unchanged, so both assemblies
        // count.
        foreach (var file in files.Append(client.Location).Append(typeof(Bundle).Assembly.Location)) hash.AppendData(File.ReadAllBytes(file));
        foreach (var stamped in Directory.GetFiles(stamps).Order(StringComparer.Ordinal)) hash.AppendData(File.ReadAllBytes(stamped));
        var stamp = Convert.ToHexString(hash.GetHashAndReset());
        var stampFile = Path.Combine(bundles, ".cache", "templates");
        if (File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp) return true;

        Host.Current.BundleFolder = bundles;
        ComponentNames.Add(client);
        Log.ToConsole = false;
        // An error that several templates cause is printed once.
        var errors = new SortedSet<string>(StringComparer.Ordinal);
        Log.Written += (kind, text, _) =>
        {
            if (kind == LogKind.Error) errors.Add(text);
        };
        foreach (var file in files)
        {
            var path = Path.GetRelativePath(content, file).Replace('\\', '/');
            var slash = path.IndexOf('/');
            // `ui/shop/a.prefab` is loaded as `shop/a.prefab` from bundle `ui`. A file directly in
            // the content folder belongs to no bundle.
            if (slash < 0) continue;
            try
            {
                if (Path.GetExtension(file) != ".xml") Bundles.Get(path[..slash]).Load(path[(slash + 1)..]);
            }
            catch (Exception error)
            {
                errors.Add(error is AssetException ? error.Message : $"{path}: {error}");
            }
        }
        // `ui/a.prefab(3): text` becomes `content/ui/a.prefab(3): error PACK: text`. A message
        // without a line number only gets the folder.
        foreach (var error in errors) Console.Error.WriteLine(Place().Replace($"content/{error}", "$1: error PACK: ", 1));
        if (errors.Count == 0) File.WriteAllText(stampFile, stamp);
        return errors.Count == 0;
    }

    /// <summary>Matches "file(line): " at the start of a message. The build shows messages of this form as its own errors.</summary>
    [GeneratedRegex(@"^(\S+\(\d+\)): ")]
    private static partial Regex Place();
}
