using System.Runtime.InteropServices;
using Engine;

namespace Client.Boot;

/// <summary>Describes this device for servers and logs.</summary>
public static class Device
{
    /// <summary>The platform name that web services expect.</summary>
    public const string OS = "android";

    /// <summary>The device's ID. Visitors log on with it, so it must never be logged.</summary>
    public static string Id => MachineNumber.Current;

    /// <summary>Device and operating system, for the customer service.</summary>
    public static string Description => $"设备名称:{Environment.MachineName} 设备型号:{RuntimeInformation.OSArchitecture} 操作系统:{RuntimeInformation.OSDescription}";

    /// <summary>Hardware details that help to explain a slow game.</summary>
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
