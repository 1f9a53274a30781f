using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Client.Boot;

/// <summary>The machine, as servers know it.</summary>
public static class Device
{
    /// <summary>The kind of program, as web services know it.</summary>
    public const string OS = "android";

    private const string Copy = "machine";
    private const int IdLength = 32;

    private static (Settings? Settings, string Id) s_known;

    /// <summary>
    /// Made once for each installation. Visitors log on with it and have no other key, so that it must not stand in any log.
    /// It lies in a file of its own; a copy in the settings takes its place if that is damaged.
    /// </summary>
    /// <exception cref="IOException">There is a key, but another program holds it.</exception>
    public static string Id
    {
        get
        {
            var host = Host.Current;
            if (s_known.Settings != host.Settings) s_known = (host.Settings, FindId(Path.Combine(host.DataFolder, "machine"), host.Settings));
            return s_known.Id;
        }
    }

    /// <summary>One line for the people who help players.</summary>
    public static string Description => $"设备名称:{Environment.MachineName} 设备型号:{RuntimeInformation.OSArchitecture} 操作系统:{RuntimeInformation.OSDescription}";

    /// <summary>What else is worth knowing when the game runs badly.</summary>
    public static string Strength =>
        $"处理器:{Processor} 逻辑处理器数量:{Environment.ProcessorCount} 显卡:{Window.GraphicsCard} 内存:{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20}MB";

    private static string FindId(string file, Settings settings)
    {
        var (id, copy) = ("", settings.GetText(Copy));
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
        if (!isKept) id = copy != "" ? copy : Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(IdLength / 2));
        if (copy != id)
        {
            settings.Set(Copy, id);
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

    private static string Processor
    {
        get
        {
            const string Linux = "/proc/cpuinfo";
            var line = File.Exists(Linux) ? File.ReadLines(Linux).FirstOrDefault(static l => l.StartsWith("model name", StringComparison.Ordinal)) : null;
            return line?.Split(':')[^1].Trim() ?? Environment.GetEnvironmentVariable("PROCESSOR_IDENTIFIER") ?? $"{RuntimeInformation.ProcessArchitecture}";
        }
    }
}
