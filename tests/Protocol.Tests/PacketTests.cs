/*
 * Checks the way of a packet from TCP_Head.Packet through PacketSplitter to PacketCipher. Packet
 * builds a 10-byte head and the content and enciphers all behind the first 6 bytes, which stay
 * readable so that the splitter can find the size. The splitter returns whole packets still
 * enciphered, and Decipher then works in place and reports whether the checksum is right.
 */
namespace Protocol.Tests;

public class PacketTests
{
    [Fact]
    public void PacketsAreEncipheredBehindTheirSizeAndCanBeDeciphered()
    {
        var empty = TCP_Head.Packet(0, 1, []);
        Assert.Equal("01FF0A000000", Convert.ToHexString(empty, 0, 6));

        var packet = TCP_Head.Packet(0x0102, 0x0304, [5, 6, 7]);
        Assert.Equal(Convert.FromHexString(WireSettings.Current.SendByteMap)[5], packet[10]);
        Assert.True(PacketCipher.Decipher(packet));
        // The checksum E4 completes the plain bytes behind the size to a multiple of 256: 2 + 1 +
        // 4 + 3 + 5 + 6 + 7 = 28 = 0x1C, and 0x1C + 0xE4 = 0x100.
        Assert.Equal("01E40D000000020104030506 07".Replace(" ", ""), Convert.ToHexString(packet));

        var head = Record.Read<TCP_Head>(packet, 0);
        Assert.Equal((13u, 0x0102, 0x0304), (head.wPacketSize, head.wMainCmdID, head.wSubCmdID));
    }

    [Fact]
    public void AChangeOfAnyByteBehindTheSizeBreaksTheChecksum()
    {
        for (var i = 6; i < 20; i++)
        {
            // Built anew for each position, since Decipher changes the array.
            var packet = TCP_Head.Packet(192, 2, new byte[10]);
            packet[i] ^= 0x10;
            Assert.False(PacketCipher.Decipher(packet));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(10_000)]
    public void PacketsArriveWholeAndInOrderInPiecesOfAnySize(int piece)
    {
        byte[][] sent = [TCP_Head.Packet(1, 1, []), TCP_Head.Packet(1, 2, new byte[5000]), TCP_Head.Packet(1, 3, [1])];
        var splitter = new PacketSplitter(32_768);
        var read = new List<byte[]>();
        foreach (var bytes in sent.SelectMany(p => p).Chunk(piece))
        {
            // One piece may complete several packets, as with 10,000, where all 5031 bytes arrive
            // at once. Hence the inner loop.
            splitter.Write(bytes);
            while (splitter.TryRead(out var packet)) read.Add(packet);
        }
        Assert.Equal(sent, read);
    }

    /// <summary>
    /// 9 is less than the head itself, and 32,769 is one more than the splitter allows. Only 6
    /// bytes are written, so the error must come before the rest arrives.
    /// </summary>
    [Theory]
    [InlineData(9)]
    [InlineData(32_769)]
    [InlineData(uint.MaxValue)]
    public void AnImpossibleSizeIsAnErrorAtOnce(uint size)
    {
        var splitter = new PacketSplitter(32_768);
        splitter.Write([1, 0, .. BitConverter.GetBytes(size)]);
        Assert.Throws<InvalidDataException>(() => splitter.TryRead(out _));
    }

    [Fact]
    public void ClearingDropsAPacketThatArrivedInPart()
    {
        var splitter = new PacketSplitter(32_768);
        var packet = TCP_Head.Packet(1, 1, [1, 2, 3]);
        // Without Clear, these 8 bytes and the first 5 of the next packet would be returned as one
        // packet of 13.
        splitter.Write(packet.AsSpan(0, 8));
        splitter.Clear();
        splitter.Write(packet);
        Assert.True(splitter.TryRead(out var read));
        Assert.Equal(packet, read);
    }
}
