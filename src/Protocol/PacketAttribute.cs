using System.Collections.Concurrent;
using System.Reflection;

namespace Protocol;

/// <summary>
/// The command under which a record travels, and how the log names it. Some records have several. Requests and replies
/// without a name are too frequent for the log.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class PacketAttribute(int main, int sub, string? name = null) : Attribute
{
    private static readonly ConcurrentDictionary<Type, PacketAttribute[]> Known = [];

    public int Main => main;

    public int Sub => sub;

    /// <summary>With the class that holds the record: "CMD_Login.SUB_MB_LOGON_SUCCESS".</summary>
    public string? Name { get; private set; } = name;

    /// <summary>The one command of a record.</summary>
    public static PacketAttribute Of(Type record) => AllOf(record) is [var only] ? only
        : throw new InvalidOperationException($"{record.Name} has no command of its own, or several: say which");

    /// <summary>One of the commands of a record.</summary>
    public static PacketAttribute Of(Type record, int sub) => Array.Find(AllOf(record), packet => packet.Sub == sub)
        ?? throw new InvalidOperationException($"{record.Name} does not travel as {sub}");

    private static PacketAttribute[] AllOf(Type record) => Known.GetOrAdd(record, static record =>
    {
        PacketAttribute[] packets = [.. record.GetCustomAttributes<PacketAttribute>(inherit: false)];
        foreach (var packet in packets.Where(packet => packet.Name?.Contains('.') == false)) packet.Name = $"{record.DeclaringType!.Name}.{packet.Name}";
        return packets;
    });
}
