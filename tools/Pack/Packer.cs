/*
 * Turns each folder directly under the content folder into one zip file of the same name. Run
 * compares a hash of the folder's inputs, made by Stamp, with the one saved after the last
 * successful pack, and calls Make only where they differ or the bundle is missing. Make converts
 * the files, has the pictures laid out on atlas pages, and writes the index and the entries in a
 * fixed order. Folders and their files are handled in parallel, so counters change through
 * Interlocked and lists under a lock. The templates are checked at the end, and only if no folder
 * failed.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Client.Boot;
using Client.Boot.Scripts;
using Engine;
using Pack.Sound;

namespace Pack;

/// <summary>Packs each folder of the content into a bundle, if anything in it has changed.</summary>
internal sealed class Packer(string content, string bundles)
{
    private readonly string _stamps = Path.Combine(bundles, ".stamps");
    /// <summary>
    /// Part of each stamp, so a rebuilt tool with different code packs everything again.
    /// </summary>
    private readonly string _tool = Hash(File.ReadAllBytes(typeof(Packer).Assembly.Location));

    public bool Run()
    {
        Directory.CreateDirectory(_stamps);
        var folders = Directory.GetDirectories(content).Order(StringComparer.Ordinal).ToArray();
        // All sounds use these files, so a change to them affects every bundle.
        var shared = Hash([.. Directory.GetFiles(Path.Combine(content, "kit", "sounds")).Order(StringComparer.Ordinal).SelectMany(File.ReadAllBytes)]);
        var (made, failed) = (0, 0);
        Parallel.ForEach(folders, folder =>
        {
            var name = Path.GetFileName(folder);
            var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToArray();
            var stamp = Stamp(folder, files, shared);
            var stampFile = Path.Combine(_stamps, name);
            var bundle = Path.Combine(bundles, name);
            if (File.Exists(bundle) && File.Exists(stampFile) && File.ReadAllText(stampFile) == stamp) return;
            // Deleted before packing starts, so an interrupted or failed run leaves no stamp
            // behind and the next run tries the folder again.
            File.Delete(stampFile);
            // A folder with errors still gets a bundle from its other files, but no stamp.
            if (Make(folder, files, bundle, shared)) File.WriteAllText(stampFile, stamp);
            else Interlocked.Increment(ref failed);
            Interlocked.Increment(ref made);
        });
        // Removes bundles and stamps whose content folder is gone. GetFiles doesn't list
        // directories, so .stamps and .cache stay.
        foreach (var file in Directory.GetFiles(bundles).Concat(Directory.GetFiles(_stamps)))
            if (!folders.Any(f => Path.GetFileName(f) == Path.GetFileName(file))) File.Delete(file);
        if (made > 0) Console.WriteLine($"packed {made} of {folders.Length} bundles");
        return failed == 0 && new TemplateCheck(content, bundles, _stamps).Run();
    }

    private string Stamp(string folder, string[] files, string shared)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(_tool + shared));
        foreach (var file in files)
        {
            // With the path in the hash, renaming a file changes the stamp even if its content
            // stays the same. The files have to come in sorted order, or equal content would give
            // different stamps.
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(folder, file)));
            hash.AppendData(File.ReadAllBytes(file));
            // The key and vector are settings and not part of any content file, so a change to
            // them has to be added here to repack the scripts.
            if (Path.GetExtension(file) == ".lua")
                hash.AppendData(Encoding.UTF8.GetBytes(ClientSettings.Current.ScriptKey + ClientSettings.Current.ScriptVector));
            if (Path.GetExtension(file) != ".svg") continue;
            // A drawing can show others from outside its folder. A missing one is skipped here;
            // Pictures.Draw then fails to read it, and Make reports that as an error.
            foreach (var shown in Pictures.Shown(file).Where(File.Exists)) hash.AppendData(File.ReadAllBytes(shown));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    /// <summary>Packs one bundle. Returns false if a file has an error.</summary>
    private bool Make(string folder, string[] files, string bundle, string shared)
    {
        var cache = new Cache(Path.Combine(bundles, ".cache", Path.GetFileName(folder)));
        var errors = 0;
        var pictures = new List<Picture>();
        var entries = new List<(string Name, byte[] Data)>();
        // Guards both lists above, which the parallel loop fills.
        var gate = new object();
        Parallel.ForEach(files, file =>
        {
            var path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            try
            {
                switch (Path.GetExtension(file))
                {
                    case ".svg":
                        var drawn = Pictures.Draw(file, Path.GetDirectoryName(path)!, cache);
                        lock (gate) pictures.AddRange(drawn);
                        break;
                    case ".sound":
                        var sound = cache.Get($"{SoundMaker.Version} {shared} {Hash(File.ReadAllBytes(file))}", "sound", () => SoundMaker.Make(file));
                        lock (gate) entries.Add((path, sound));
                        break;
                    case ".lua":
                        var script = ScriptPackage.Encipher(file);
                        lock (gate) entries.Add((path + ".bytes", script));
                        break;
                    case ".kit":
                    case ".md":
                        break;
                    default:
                        lock (gate) entries.Add((path, File.ReadAllBytes(file)));
                        break;
                }
            }
            catch (Exception error)
            {
                // The loop goes on after an error, so one run reports the broken files of the
                // folder together.
                Interlocked.Increment(ref errors);
                Console.Error.WriteLine($"{Path.GetRelativePath(Path.GetDirectoryName(content)!, file)}: error: {error.Message}");
            }
        });

        var index = new BundleIndex();
        foreach (var (name, data) in AtlasPages.Lay(pictures, index)) entries.Add((name, data));
        // Written under another name and moved at the end, so the old bundle stays whole until the
        // new one is complete. The archive has to be closed before the move, because closing it
        // writes the zip directory.
        using (var stream = File.Create(bundle + ".new"))
        using (var archive = new ZipArchive(stream, ZipArchiveMode.Create))
        {
            using (var to = Add(BundleIndex.FileName, CompressionLevel.Fastest)) index.Write(to);
            // Parallel work adds the entries in a changing order, so they are sorted. Each entry's
            // stream is closed before the next one opens, since a zip archive being created allows
            // only one at a time.
            foreach (var (name, data) in entries.OrderBy(e => e.Name, StringComparer.Ordinal))
            {
                using var to = Add(name, name.EndsWith(".sound") ? CompressionLevel.NoCompression : CompressionLevel.Fastest);
                to.Write(data);
            }

            // Players download every bundle that has changed, so equal content has to give an equal file.
            Stream Add(string name, CompressionLevel level)
            {
                var entry = archive.CreateEntry(name, level);
                // Without this, the entry would carry the current time. Zip can't store an earlier
                // year than 1980.
                entry.LastWriteTime = new DateTime(1980, 1, 1);
                return entry.Open();
            }
        }
        File.Move(bundle + ".new", bundle, overwrite: true);
        cache.DropUnused();
        return errors == 0;
    }

    private static string Hash(byte[] data) => Convert.ToHexString(SHA256.HashData(data));
}
