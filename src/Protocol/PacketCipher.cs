namespace Protocol;

/// <summary>Hides packets by replacing each byte with another one, and adds a checksum.</summary>
public static class PacketCipher
{
    /// <summary>Index of the first enciphered byte. Before it stand the kind, the checksum and the size of the packet.</summary>
    private const int FirstByte = 6;

    private static readonly byte[] Send = Convert.FromHexString(WireSettings.Current.SendByteMap);
    private static readonly byte[] Receive = Invert(Send);

    /// <summary>Enciphers a whole packet in place and puts its checksum into the header.</summary>
    public static void Encipher(Span<byte> packet)
    {
        byte sum = 0;
        foreach (ref var b in packet[FirstByte..])
        {
            sum += b;
            b = Send[b];
        }
        packet[1] = (byte)-sum;
    }

    /// <summary>Deciphers a whole packet in place, and returns whether its checksum is right.</summary>
    public static bool Decipher(Span<byte> packet)
    {
        var sum = packet[1];
        foreach (ref var b in packet[FirstByte..])
        {
            b = Receive[b];
            sum += b;
        }
        return sum == 0;
    }

    private static byte[] Invert(byte[] map)
    {
        var inverse = new byte[256];
        for (var i = 0; i < map.Length; i++) inverse[map[i]] = (byte)i;
        if (map.Length != 256 || map.Distinct().Count() != 256)
            throw new InvalidDataException("the byte map must hold every value from 0 to 255 once");
        return inverse;
    }
}
