using System.Buffers.Binary;

namespace Protocol;

/// <summary>Header of a packet: its first ten bytes.</summary>
public sealed partial class TCP_Head : Record
{
    /// <summary>Largest size of a packet, enough for 1,700 friends in one list. A larger number means that the data aren't packets.</summary>
    public const int MaxSize = 1 << 20;

    /// <summary>Bit 0: the packet is enciphered. Always sent as 1.</summary>
    public byte cbDataKind = 1;
    public byte cbCheckCode;
    /// <summary>Length of the whole packet in bytes, with this header.</summary>
    public uint wPacketSize;
    public ushort wMainCmdID;
    public ushort wSubCmdID;

    /// <summary>Reads the size of the packet at the start of <paramref name="bytes"/>. The size isn't enciphered.</summary>
    public static uint SizeIn(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadUInt32LittleEndian(bytes[2..]);

    /// <summary>Makes a packet that can be sent: header and content, enciphered and with a checksum.</summary>
    public static byte[] Packet(int main, int sub, ReadOnlySpan<byte> payload)
    {
        var packet = new byte[HeaderSize + payload.Length];
        packet[0] = 1;
        BinaryPrimitives.WriteInt32LittleEndian(packet.AsSpan(2), packet.Length);
        BinaryPrimitives.WriteUInt16LittleEndian(packet.AsSpan(6), (ushort)main);
        BinaryPrimitives.WriteUInt16LittleEndian(packet.AsSpan(8), (ushort)sub);
        payload.CopyTo(packet.AsSpan(HeaderSize));
        PacketCipher.Encipher(packet);
        return packet;
    }
}
