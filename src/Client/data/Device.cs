using System.Runtime.InteropServices;
using Engine;

namespace Client.Boot;

/// <summary>The machine, as servers know it.</summary>
public static class Device
{
    /// <summary>The kind of program, as web services know it.</summary>
    public const string OS = "android";

    /// <summary>Visitors log on with it, so that it must not stand in any log.</summary>
    public static string Id => MachineNumber.Current;

    /// <summary>One line for the people who help players.</summary>
    public static string Description => $"设备名称:{Environment.MachineName} 设备型号:{RuntimeInformation.OSArchitecture} 操作系统:{RuntimeInformation.OSDescription}";

    /// <summary>What else is worth knowing when the game runs badly.</summary>
    public static string Strength =>
        $"处理器:{Processor} 逻辑处理器数量:{Environment.ProcessorCount} 显卡:{Window.GraphicsCard} 内存:{GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20}MB";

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
