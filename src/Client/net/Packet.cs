using Protocol;

namespace Client.Net;

/// <summary>One received packet, deciphered.</summary>
public sealed class Packet(byte[] bytes)
{
    /// <summary>The whole packet; records begin behind its header, where their readers look for them.</summary>
    public byte[] Bytes => bytes;

    public ushort MainCmd { get; } = BitConverter.ToUInt16(bytes, 6);

    public ushort SubCmd { get; } = BitConverter.ToUInt16(bytes, 8);

    public int DataSize => bytes.Length - Record.HeaderSize;

    public T Read<T>()
        where T : Record, new() => Record.Read<T>(bytes);

    public T[] ReadAll<T>()
        where T : Record, new() => Record.ReadAll<T>(bytes);

    public override string ToString() => $"Packet |main:{MainCmd}|sub:{SubCmd}|size:{bytes.Length}";
}
