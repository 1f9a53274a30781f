using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Client.Boot;

/// <summary>
/// Downloaded bundles are on trial until the login view is shown. A start that finds an unfinished trial uses the packaged
/// ones, and asks for updates from there.
/// </summary>
public static class DownloadTrial
{
    private const string Program = "program";

    /// <summary>
    /// The setting that counts starts since the downloads were last good. The first and the third use them: something else may
    /// have ended the first. After that they wait for an update.
    /// </summary>
    private const string Starts = "downloadstarts";
    private const int Failed = 3;

    /// <summary>Another text for each version of the program and of the bundles that come with it.</summary>
    private static readonly string ThisProgram = MarkOfProgram();

    /// <summary>Whether this start takes downloads before packaged bundles.</summary>
    public static bool IsRunning => Bundles.DownloadFolder != null;

    private static bool s_hasErrors;

    /// <summary>Decides for the start that begins now, before the first bundle is opened.</summary>
    public static void Begin()
    {
        var settings = Host.Current.Settings;
        Bundles.DownloadFolder = null;
        s_hasErrors = false;
        Log.Written -= NoteErrors;
        Log.Written += NoteErrors;
        // What was fetched for another program would hide the files that this one brings.
        if (settings.GetText(Program) != ThisProgram)
        {
            if (!BundleStore.Clear()) return;
            settings.Set(Program, ThisProgram);
            settings.Remove(Starts);
            settings.Save();
        }
        var hasFiles = BundleStore.HasFiles;
        var starts = hasFiles ? settings.GetInt(Starts) : 0;
        if (starts % 2 == 0) Bundles.DownloadFolder = AssetBundleManager.pathStorage;
        else Log.Error("an earlier start did not come to the login view with the downloaded files; this one does without them");
        if (starts >= Failed || !hasFiles) return;
        settings.Set(Starts, starts + 1);
        settings.Save();
    }

    /// <summary>The login view is there: the downloads are good.</summary>
    public static void Pass()
    {
        if (IsRunning) Renew();
    }

    /// <summary>The player closes the game. Where nothing had gone wrong, an early end says nothing about the downloads.</summary>
    public static void End()
    {
        if (!s_hasErrors) Pass();
    }

    /// <summary>There are other files than before: they are tried at the next start.</summary>
    public static void Renew()
    {
        if (!Host.Current.Settings.Has(Starts)) return;
        Host.Current.Settings.Remove(Starts);
        Host.Current.Settings.Save();
    }

    /// <summary>The start can't go on with the downloads. False when there are none that could be the reason.</summary>
    public static bool Fail()
    {
        if (!IsRunning || !BundleStore.HasFiles) return false;
        Host.Current.Settings.Set(Starts, Failed);
        Host.Current.Settings.Save();
        return true;
    }

    private static void NoteErrors(LogKind kind, string text, string stack) => s_hasErrors |= kind == LogKind.Error;

    private static string MarkOfProgram()
    {
        var parts = new StringBuilder($"{typeof(ClientAssembly).Module.ModuleVersionId} {typeof(Scene).Module.ModuleVersionId}");
        var folder = new DirectoryInfo(Host.Current.BundleFolder);
        FileInfo[] files = folder.Exists ? folder.GetFiles() : [];
        foreach (var file in files.OrderBy(static file => file.Name, StringComparer.Ordinal))
            parts.Append($" {file.Name} {file.Length} {file.LastWriteTimeUtc.Ticks}");
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(parts.ToString())));
    }
}
