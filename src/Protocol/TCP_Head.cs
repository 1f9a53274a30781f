using System.Buffers.Binary;

namespace Protocol;

/// <summary>The first ten bytes of every packet.</summary>
public sealed partial class TCP_Head : Record
{
    /// <summary>Bit 0: the packet is enciphered. Always sent as 1.</summary>
    public byte cbDataKind = 1;
    public byte cbCheckCode;
    /// <summary>Length of the whole packet, this header included.</summary>
    public uint wPacketSize;
    public ushort wMainCmdID;
    public ushort wSubCmdID;

    /// <summary>The size field of the packet that <paramref name="bytes"/> begin with; it is readable before deciphering.</summary>
    public static uint SizeIn(ReadOnlySpan<byte> bytes) => BinaryPrimitives.ReadUInt32LittleEndian(bytes[2..]);

    /// <summary>The wire bytes of a packet: header and payload, enciphered and with its checksum.</summary>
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
