using System.Collections.Concurrent;
using System.Reflection;

namespace Protocol;

/// <summary>
/// The command under which a record travels, and how the log names it; without a name, it leaves no line there. Where a record
/// has several, the first one is meant unless another is said.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class PacketAttribute(int main, int sub, string? name = null) : Attribute
{
    private static readonly ConcurrentDictionary<Type, PacketAttribute[]> Known = [];

    public int Main => main;

    public int Sub => sub;

    /// <summary>With the class that holds the record: "CMD_Login.SUB_MB_LOGON_SUCCESS".</summary>
    public string? Name { get; private set; } = name;

    public static PacketAttribute Of(Type record) =>
        AllOf(record) is [var first, ..] ? first : throw new ArgumentException($"{record.Name} has no command of its own");

    public static PacketAttribute Of(Type record, int sub) =>
        Array.Find(AllOf(record), packet => packet.Sub == sub) ?? throw new ArgumentException($"{record.Name} does not travel as {sub}");

    private static PacketAttribute[] AllOf(Type record) => Known.GetOrAdd(record, static record =>
    {
        PacketAttribute[] packets = [.. record.GetCustomAttributes<PacketAttribute>(inherit: false)];
        foreach (var packet in packets.Where(packet => packet.Name?.Contains('.') == false)) packet.Name = $"{record.DeclaringType!.Name}.{packet.Name}";
        return packets;
    });
}
