using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Client.Boot;

/// <summary>
/// The device's ID, created once for each installation. It is a visitor's only key to the account, so it is stored twice: in a
/// file of its own, and in the settings in case that file is damaged.
/// </summary>
internal static class MachineNumber
{
    private const string Name = "machine";
    private const int Length = 32;

    private static (Settings? Settings, string Number) s_known;

    /// <exception cref="IOException">The ID exists, but another program is using its file.</exception>
    public static string Current
    {
        get
        {
            var host = Host.Current;
            if (s_known.Settings != host.Settings) s_known = (host.Settings, Find(Path.Combine(host.DataFolder, Name), host.Settings));
            return s_known.Number;
        }
    }

    private static string Find(string file, Settings settings)
    {
        var (id, copy) = ("", settings.GetText(Name));
        try
        {
            id = File.Exists(file) ? Check(HeldFile.Read(file, File.ReadAllText)) : "";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (copy == "") throw new IOException($"\"{file}\" can't be read", error);
            return copy;
        }
        var isKept = id != "";
        if (!isKept && copy == "")
        {
            if (!settings.TryRead()) throw new IOException("the settings, which may contain the device ID, can't be read");
            copy = settings.GetText(Name);
        }
        if (!isKept) id = copy != "" ? copy : Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(Length / 2));
        if (copy != id)
        {
            settings.Set(Name, id);
            settings.Save();
        }
        if (!isKept) Keep(file, id);
        return id;
    }

    private static void Keep(string file, string id)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file + ".new", $"{id} {DigestOf(id)}");
            File.Move(file + ".new", file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "the device ID was not saved");
        }
    }

    /// <summary>Returns the ID if its checksum is correct. A single wrong character would make it another player's ID.</summary>
    private static string Check(string text) => text.Split(' ') is [var id, var digest] && digest == DigestOf(id) ? id : "";

    private static string DigestOf(string id) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id)));
}
