using Protocol;

namespace Client.Net;

/// <summary>A received packet, decrypted.</summary>
public sealed class Packet(byte[] bytes)
{
    /// <summary>The complete packet. Its records begin after the header.</summary>
    public byte[] Bytes => bytes;

    public ushort MainCmd { get; } = BitConverter.ToUInt16(bytes, 6);

    public ushort SubCmd { get; } = BitConverter.ToUInt16(bytes, 8);

    public int DataSize => bytes.Length - Record.HeaderSize;

    public T Read<T>()
        where T : Record, new() => Record.Read<T>(bytes);

    /// <param name="shortSize">Size of each record if the server leaves out its last fields, which are then 0.</param>
    public T[] ReadAll<T>(int shortSize = 0)
        where T : Record, new() =>
        shortSize == 0 || DataSize % shortSize != 0 || DataSize % Record.SizeOf<T>() == 0
            ? Record.ReadAll<T>(bytes)
            : [.. bytes.Skip(Record.HeaderSize).Chunk(shortSize).Select(static one => Record.Read<T>(one, index: 0))];

    public override string ToString() => $"Packet |main:{MainCmd}|sub:{SubCmd}|size:{bytes.Length}";
}
