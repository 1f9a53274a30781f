namespace Protocol;

/// <summary>The substitution of single bytes that hides a packet from its command words on, and the checksum over them.</summary>
public static class PacketCipher
{
    /// <summary>Kind byte, checksum and size stay readable.</summary>
    private const int FirstByte = 6;

    private static readonly byte[] s_send = Convert.FromHexString(WireSettings.Current.SendByteMap);
    private static readonly byte[] s_receive = Invert(s_send);

    /// <summary>Enciphers a whole packet in place and puts its checksum into the header.</summary>
    public static void Encipher(Span<byte> packet)
    {
        byte sum = 0;
        foreach (ref byte b in packet[FirstByte..])
        {
            sum += b;
            b = s_send[b];
        }
        packet[1] = (byte)-sum;
    }

    /// <summary>Deciphers a whole packet in place; true when its checksum is right.</summary>
    public static bool Decipher(Span<byte> packet)
    {
        byte sum = packet[1];
        foreach (ref byte b in packet[FirstByte..])
        {
            b = s_receive[b];
            sum += b;
        }
        return sum == 0;
    }

    private static byte[] Invert(byte[] map)
    {
        var inverse = new byte[256];
        for (int i = 0; i < map.Length; i++) inverse[map[i]] = (byte)i;
        if (map.Length != 256 || map.Distinct().Count() != 256)
            throw new InvalidDataException("the byte map must hold every value from 0 to 255 once");
        return inverse;
    }
}
