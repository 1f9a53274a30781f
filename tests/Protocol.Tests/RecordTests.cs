/*
 * Checks all concrete records of the protocol assembly by reflection, and some records with
 * special rules by hand. Known layouts come from a text file, and LayoutOf rebuilds the same line
 * from a record's behaviour, so the two are compared as strings. A second pass over all types
 * reads random bytes, writes them back and tries shortened input.
 */
using System.Reflection;

namespace Protocol.Tests;

public class RecordTests
{
    /// <summary>
    /// A lookup instead of a dictionary, since records nested in different classes may share a
    /// name. Each of them must then match the line in the file.
    /// </summary>
    private static readonly ILookup<string, Type> Records = typeof(Record).Assembly.GetTypes()
        .Where(t => t.IsSubclassOf(typeof(Record)) && !t.IsAbstract)
        .ToLookup(t => t.Name);

    /// <summary>
    /// "record-layouts.txt" lists the records that real servers use, without texts and lists of variable length: each record with its size,
    /// and each field with the offset of its first byte. Client and practice server use the same records, so no other test would
    /// notice if two fields were exchanged.
    /// </summary>
    [Fact]
    public void EveryFieldLiesWhereTheServersLookForIt()
    {
        var wrong = new List<string>();
        foreach (var line in File.ReadLines(Path.Combine(AppContext.BaseDirectory, "record-layouts.txt")))
        {
            var name = line[..line.IndexOf(' ')];
            Assert.True(Records.Contains(name), $"no record {name}");
            // Collects all differences before the assert, so that one run shows every wrong
            // record.
            wrong.AddRange(Records[name].Select(LayoutOf).Where(layout => layout != line).Select(layout => $"\n{layout}\ninstead of\n{line}"));
        }
        Assert.True(wrong.Count == 0, string.Concat(wrong));
    }

    /// <summary>Finds the offset of each field: sets one byte after the other, and checks which field changes.</summary>
    private static string LayoutOf(Type type)
    {
        var empty = New(type);
        var size = empty.ToBytes().Length;
        // Reads zeros first, so that initial values of the fields don't count as changes.
        empty.ToClass(new byte[size], 0);
        var open = type.GetFields(BindingFlags.Public | BindingFlags.Instance).ToDictionary(field => field, field => RecordText.Of(field.GetValue(empty)));
        var places = new List<string>();
        for (var i = 0; i < size && open.Count > 0; i++)
        {
            var bytes = new byte[size];
            bytes[i] = 1;
            var record = New(type);
            record.ToClass(bytes, 0);
            // Iterates over a copy, because fields are removed on the way. A field leaves at its
            // first change, so only its first byte is noted and the places come in ascending
            // order.
            foreach (var (field, before) in open.ToArray())
            {
                if (RecordText.Of(field.GetValue(record)) == before) continue;
                places.Add($"{field.Name} {i}");
                open.Remove(field);
            }
        }
        // TrimEnd matters for a record without any places, which gives "Name 0:" without a space
        // at the end.
        return $"{type.Name} {size}: {string.Join(", ", places)}".TrimEnd();
    }

    [Fact]
    public void EveryRecordReadsBackWhatItWroteAndSurvivesAnyCut()
    {
        var random = new Random(1);
        foreach (var type in Records.SelectMany(r => r))
        {
            var bytes = new byte[3000];
            random.NextBytes(bytes);
            var record = New(type);
            record.ToClass(bytes, 0);
            var written = record.ToBytes();

            // Compares two written forms, not the random input, because reading may limit counts
            // or drop bytes. What was written once must stay the same.
            var again = New(type);
            again.ToClass(written, 0);
            Assert.True(written.AsSpan().SequenceEqual(again.ToBytes()), type.Name);

            // The length ranges from 0 to the whole record. Nothing is compared; reading just must
            // not throw.
            for (var cut = 0; cut < 40; cut++) New(type).ToClass(written[..random.Next(written.Length + 1)], 0);
        }
    }

    [Fact]
    public void TheFieldsOfALogonLieAtTheirOffsets()
    {
        var logon = new CMD_GR_Login.CMD_GR_LogonMobile { dwUserID = 0x01020304 }.ToBytes();
        Assert.Equal(64, logon[66]);
        Assert.Equal(0x01020304, BitConverter.ToInt32(logon, 75));

        // The bytes at 964 and 966 together give the single value 7 in cbSeeEmailCount. The
        // address is UTF-16, so each ASCII byte goes to every second place from 2023 on, and the
        // zeros between are the high bytes.
        var success = new byte[2055];
        success[964] = 3;
        success[966] = 4;
        success[1903] = 2;
        "127.0.0.1"u8.ToArray().Select((b, i) => success[2023 + 2 * i] = b).ToArray();
        var read = Record.Read<CMD_Login.CMD_MB_LogonSuccess>(success, 0);
        Assert.Equal((7, 2, "127.0.0.1"), (read.cbSeeEmailCount, read.cbUserView, read.szChatServerAddr));
    }

    [Fact]
    public void AUserInARoomCarriesTheNicknameBehindBlocksThatMayBeUnknown()
    {
        var user = new CMD_GR_USER.tagMobileUserInfoHead { dwUserID = 7, szNickName = "小海" };
        var sent = user.ToBytes();
        // A block starts with the length of its content in bytes and its kind, 2 bytes each: two
        // characters make 4 bytes, and the nickname has kind 10.
        Assert.Equal("04000A00", Convert.ToHexString(sent, 74, 4));

        // Puts a block of the unknown kind 99 with 2 bytes of content in front of the nickname,
        // which must be skipped by its length. The single byte at the end is too short for another
        // block and must not disturb the result.
        byte[] unknown = [.. sent[..74], 2, 0, 99, 0, 1, 2, .. sent[74..], 1];
        Assert.Equal("小海", Record.Read<CMD_GR_USER.tagMobileUserInfoHead>(unknown, 0).szNickName);
        Assert.Equal("", Record.Read<CMD_GR_USER.tagMobileUserInfoHead>(sent[..74], 0).szNickName);
    }

    [Theory]
    [InlineData(3, 10, 4, "")]
    [InlineData(3, 9, 0, null)]
    public void OnlyTheRechargeTreasureEchoNamesWinners(byte notice, byte message, int winners, string? first)
    {
        var echo = new CMD_CM_SYSTEM.tagMessageEcho { cbNoticeType = notice, cbMessageType = message };
        // With type 3 and message 10 the record grows from 229 to 229 + 20 + 4 * 102 = 657 bytes.
        // A null in first stands for no winners part at all, so message 9 stays at 229.
        Assert.Equal(229 + (first == null ? 0 : 20 + winners * 102), echo.ToBytes().Length);
    }

    private static Record New(Type type) => (Record)Activator.CreateInstance(type)!;
}
