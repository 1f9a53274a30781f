namespace Client.Framework;

/// <summary>A message with a value that has no message type of its own, usually a packet of a server.</summary>
public record Msg<T>(ushort msgId, T value) : MsgBase(msgId)
{
    public T value { get; set; } = value;
}

public sealed record Msg<T1, T2>(ushort msgId, T1 value1, T2 value2) : MsgBase(msgId);

public sealed record Msg<T1, T2, T3>(ushort msgId, T1 value1, T2 value2, T3 value3) : MsgBase(msgId);

public sealed record Msg<T1, T2, T3, T4>(ushort msgId, T1 value1, T2 value2, T3 value3, T4 value4) : MsgBase(msgId);

public sealed record MsgArr<T>(ushort msgId, T[] value) : Msg<T[]>(msgId, value);
