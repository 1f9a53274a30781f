/*
 * Feeds a million randomly damaged packets through PacketSplitter, PacketCipher and the reading of
 * records, as a connection would. The only exception accepted is InvalidDataException, after which
 * the splitter is cleared; anything else fails the test. The fixed seed makes each run repeat the
 * same damage.
 */
namespace Protocol.Tests;

public class MutationTests
{
    private const int Packets = 1_000_000;

    [Fact]
    public void AMillionDamagedPacketsCauseNoErrorAndUseUpNoMemory()
    {
        var random = new Random(4);
        var records = typeof(Record).Assembly.GetTypes()
            .Where(t => t.IsSubclassOf(typeof(Record)) && !t.IsAbstract)
            .Select(t => (Func<Record>)(() => (Record)Activator.CreateInstance(t)!))
            .ToArray();
        byte[][] sound = [.. records.Select(r => TCP_Head.Packet(201, 1, r().ToBytes())).Where(p => p.Length < 1000)];
        var splitter = new PacketSplitter(32_768);
        long read = 0;
        var before = GC.GetTotalMemory(true);

        for (var i = 0; i < Packets; i++)
        {
            var packet = sound[random.Next(sound.Length)];
            // The range copies the array, so the sound packet stays intact. About one in 20 is
            // cut, possibly to nothing, which is why the loop below checks the length.
            var spoilt = packet[..(random.Next(20) == 0 ? random.Next(packet.Length) : packet.Length)];
            for (var changes = random.Next(4); changes > 0 && spoilt.Length > 0; changes--)
                spoilt[random.Next(spoilt.Length)] = (byte)random.Next(256);
            splitter.Write(spoilt);
            try
            {
                while (splitter.TryRead(out var whole))
                {
                    // The result is ignored on purpose of the test: packets with a wrong checksum
                    // are read too, and as a random type of record, so that bad content reaches
                    // the layouts.
                    PacketCipher.Decipher(whole);
                    records[random.Next(records.Length)]().ToClass(whole);
                    read++;
                }
            }
            catch (InvalidDataException)
            {
                // A real connection would end here. The next one starts with an empty splitter.
                splitter.Clear();
            }
        }

        // At least 100,000 packets must get through, or the test would prove little about reading.
        Assert.InRange(read, Packets / 10, Packets);
        Assert.InRange(GC.GetTotalMemory(true) - before, long.MinValue, 50_000_000);
    }
}
