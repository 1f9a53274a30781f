using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Client.Boot;

/// <summary>
/// Made once for each installation; visitors have no other key. It lies in a file of its own, and a copy in the settings takes
/// its place if that is damaged.
/// </summary>
internal static class MachineNumber
{
    private const string Name = "machine";
    private const int Length = 32;

    private static (Settings? Settings, string Number) s_known;

    /// <exception cref="IOException">There is one, but another program holds it.</exception>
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
            if (copy == "") throw new IOException($"\"{file}\" cannot be read", error);
            return copy;
        }
        var isKept = id != "";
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
            Log.Error(error, "the machine's number was not saved");
        }
    }

    /// <summary>A single wrong letter would be another player.</summary>
    private static string Check(string text) => text.Split(' ') is [var id, var digest] && digest == DigestOf(id) ? id : "";

    private static string DigestOf(string id) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(id)));
}
