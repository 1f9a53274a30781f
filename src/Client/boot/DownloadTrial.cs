using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Client.Boot;

/// <summary>
/// Downloaded bundles are on trial until the login view is shown. A start that finds an unfinished trial uses the packaged
/// bundles and checks for updates from there.
/// </summary>
public static class DownloadTrial
{
    private const string Program = "program";

    /// <summary>
    /// The setting that says how the trial stands since the downloads last worked. They get two attempts, because something else, such as a
    /// server that didn't answer, may have ended the first. After the second, all starts use the packaged bundles until an update comes.
    /// </summary>
    private const string Starts = "downloadstarts";
    private const int FailedOnce = 1, SecondAttempt = 2, Failed = 3;

    /// <summary>Identifies this version of the program and of the bundles packaged with it.</summary>
    private static readonly string ThisProgram = MarkOfProgram();

    /// <summary>Whether this start prefers downloaded bundles to packaged ones.</summary>
    public static bool IsRunning => Bundles.DownloadFolder != null;

    /// <summary>Whether the downloads have failed twice, so that this start does without them.</summary>
    public static bool HaveFailed => !IsRunning && Host.Current.Settings.GetInt(Starts) == Failed;

    private static bool s_hasErrors;

    /// <summary>Decides which bundles this start uses. Call it before the first bundle is opened.</summary>
    public static void Begin()
    {
        var settings = Host.Current.Settings;
        Bundles.DownloadFolder = null;
        s_hasErrors = false;
        Log.Written -= NoteErrors;
        Log.Written += NoteErrors;
        // Bundles downloaded for another version of the program would hide the packaged ones of this version.
        if (settings.GetText(Program) != ThisProgram)
        {
            if (!BundleStore.Clear()) return;
            settings.Set(Program, ThisProgram);
            settings.Remove(Starts);
            settings.Save();
        }
        var hasFiles = BundleStore.HasFiles;
        var starts = hasFiles ? settings.GetInt(Starts) : 0;
        if (starts is FailedOnce or Failed)
        {
            Log.Error("an earlier start with the downloaded files didn't reach the login view; this start uses the packaged ones");
            return;
        }
        Bundles.DownloadFolder = AssetBundleManager.pathStorage;
        if (!hasFiles) return;
        settings.Set(Starts, starts + 1);
        settings.Save();
    }

    /// <summary>
    /// Called when the server answers and lists the files that are stored. True if they may have their second attempt, for which the client
    /// has to restart.
    /// </summary>
    public static bool TryAgain()
    {
        var settings = Host.Current.Settings;
        if (IsRunning || settings.GetInt(Starts) != FailedOnce || !BundleStore.HasFiles) return false;
        settings.Set(Starts, SecondAttempt);
        settings.Save();
        return true;
    }

    /// <summary>Accepts the downloads. Called when the login view is shown.</summary>
    public static void Pass()
    {
        if (IsRunning) Renew();
    }

    /// <summary>Called when the player closes the game. Without errors in the log, an early exit says nothing against the downloads.</summary>
    public static void End()
    {
        if (!s_hasErrors) Pass();
    }

    /// <summary>Resets the trial after the downloaded files have changed, so that the next start tries them.</summary>
    public static void Renew()
    {
        if (!Host.Current.Settings.Has(Starts)) return;
        Host.Current.Settings.Remove(Starts);
        Host.Current.Settings.Save();
    }

    /// <summary>Rejects the downloads because the start can't continue with them. False if there are none that could be the reason.</summary>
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
