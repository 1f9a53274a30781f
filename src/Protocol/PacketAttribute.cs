using System.Collections.Concurrent;
using System.Reflection;

namespace Protocol;

/// <summary>
/// The command of a record, and its name in the client's log. A record without a name isn't logged. If a record has several
/// commands, the first one is used unless another is given.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class PacketAttribute(int main, int sub, string? name = null) : Attribute
{
    private static readonly ConcurrentDictionary<Type, PacketAttribute[]> Known = [];

    public int Main => main;

    public int Sub => sub;

    /// <summary>Name in the log, with the class that contains the record: "CMD_Login.SUB_MB_LOGON_SUCCESS".</summary>
    public string? Name { get; private set; } = name;

    public static PacketAttribute Of(Type record) =>
        AllOf(record) is [var first, ..] ? first : throw new ArgumentException($"{record.Name} has no command");

    public static PacketAttribute Of(Type record, int sub) =>
        Array.Find(AllOf(record), packet => packet.Sub == sub) ?? throw new ArgumentException($"{record.Name} can't be sent as command {sub}");

    private static PacketAttribute[] AllOf(Type record) => Known.GetOrAdd(record, static record =>
    {
        PacketAttribute[] packets = [.. record.GetCustomAttributes<PacketAttribute>(inherit: false)];
        foreach (var packet in packets.Where(packet => packet.Name?.Contains('.') == false)) packet.Name = $"{record.DeclaringType!.Name}.{packet.Name}";
        return packets;
    });
}
