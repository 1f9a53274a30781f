/*
 * Checks how Fields turns records into bytes and back, through two sample records and through
 * direct calls. A record names its fields once, in Layout, and the same calls by ref serve both
 * directions: new Fields() collects output, while new Fields(bytes, start) reads from the given
 * position. The order of calls in Layout is therefore the order on the wire. The tests compare
 * exact little-endian bytes, then cover short input, text widths and list counts.
 */
namespace Protocol.Tests;

public class FieldsTests
{
    /// <summary>
    /// Takes 6 bytes on the wire, 2 for wID and 4 for lCount. The expected list lengths further
    /// down depend on that size.
    /// </summary>
    private sealed class Item : Record
    {
        public ushort wID;
        public int lCount;

        protected override void Layout(Fields f)
        {
            f.UInt16(ref wID);
            f.Int32(ref lCount);
        }
    }

    private sealed class Everything : Record
    {
        public sbyte cbSmall;
        public byte cbByte;
        public bool bFlag;
        public short nShort;
        public ushort wWord;
        public int nInt;
        public uint dwInt;
        public long lLong;
        public ulong ulLong;
        public float fFloat;
        public double dDouble;
        public string szName = "";
        public int[] nFixed = new int[2];
        public short[,] nTable = new short[2, 2];
        public Item head = new();
        public Item[] pair = Array<Item>(2);
        public byte cbCount;
        public ushort[] wList = [];
        public Item[] items = [];
        public string szRest = "";

        protected override void Layout(Fields f)
        {
            f.Int8(ref cbSmall);
            f.UInt8(ref cbByte);
            f.Bool(ref bFlag);
            f.Int16(ref nShort);
            f.UInt16(ref wWord);
            f.Int32(ref nInt);
            f.UInt32(ref dwInt);
            f.Int64(ref lLong);
            f.UInt64(ref ulLong);
            f.Float(ref fFloat);
            f.Double(ref dDouble);
            f.Text(ref szName, 4);
            f.Skip(1);
            f.Numbers<int>(nFixed);
            f.Numbers(nTable);
            f.Record(head);
            f.Records(pair);
            // The count has to come before both lists, because reading them needs their length.
            // When writing, Records throws if the count differs from the length of its list.
            f.UInt8(ref cbCount);
            f.Numbers(ref wList, cbCount);
            f.Records(ref items, cbCount);
            // Fields.Rest takes all bytes that remain, so no field can follow this one.
            f.Text(ref szRest, Fields.Rest);
        }
    }

    [Fact]
    public void LayoutWritesAndReadsEveryKindOfField()
    {
        var sent = new Everything
        {
            cbSmall = -2, cbByte = 0xFE, bFlag = true, nShort = -2, wWord = 0x1234, nInt = -2, dwInt = 0x01020304,
            lLong = -3, ulLong = 5, fFloat = 1f, dDouble = 1, szName = "abc", nFixed = [1, 2], nTable = new short[,] { { 1, 2 }, { 3, 4 } },
            head = new() { wID = 7, lCount = 8 }, pair = [new() { wID = 9 }, new() { lCount = 10 }],
            cbCount = 1, wList = [11], items = [new() { wID = 12, lCount = 13 }], szRest = "鱼",
        };
        // The single 00 behind the 8 bytes of szName is the skipped byte. nTable goes out row by
        // row, and 鱼 (U+9C7C) ends the record as 7C9C, without a zero unit behind it.
        const string Wire =
            "FE FE 01 FEFF 3412 FEFFFFFF 04030201 FDFFFFFFFFFFFFFF 0500000000000000 0000803F 000000000000F03F " +
            "6100620063000000 00 01000000 02000000 0100 0200 0300 0400 0700 08000000 0900 00000000 0000 0A000000 " +
            "01 0B00 0C00 0D000000 7C9C";

        var bytes = sent.ToBytes();
        Assert.Equal(Wire.Replace(" ", ""), Convert.ToHexString(bytes));

        var read = Record.Read<Everything>(bytes, 0);
        Assert.Equal(bytes, read.ToBytes());
        Assert.Equal(("abc", "鱼", 4, 13), (read.szName, read.szRest, read.nTable[1, 1], read.items[0].lCount));
    }

    [Fact]
    public void IncompleteNumbersReadAs0WithoutMovingThePosition()
    {
        // Only the byte 3 lies at or behind position 2. UInt16 needs two bytes, so it gives 0 and
        // stays there, and the first UInt8 still gets 3. The old values 9, 1 and 2 show that a
        // failed read overwrites its target with 0.
        var f = new Fields([1, 2, 3], 2);
        ushort word = 9;
        f.UInt16(ref word);
        byte third = 0, beyond = 9;
        f.UInt8(ref third);
        f.UInt8(ref beyond);
        int[] list = [1, 2];
        f.Numbers<int>(list);

        Assert.Equal((0, 3, 0), (word, third, beyond));
        Assert.Equal([0, 0], list);
    }

    /// <summary>
    /// In the first row the text ends at the zero unit, yet all 4 units are consumed and nothing is
    /// left. A width of 10 over 3 units takes what is there, a width of 2 over 4 units leaves 4
    /// bytes, and the lone surrogate D800 becomes U+FFFD.
    /// </summary>
    [Theory]
    [InlineData("6100 0000 6200 6300", 0, 4, "a", 0)]
    [InlineData("6100 6200 63", 0, Fields.Rest, "ab", 0)]
    [InlineData("FF 6100 6200 63", 1, Fields.Rest, "abc", 0)]
    [InlineData("6100 6200 6300", 0, 10, "abc", 0)]
    [InlineData("6100 6200 6300", 6, 10, "", 0)]
    [InlineData("6100 6200 6300 6400", 0, 2, "ab", 4)]
    [InlineData("00D8 6100", 0, 2, "\uFFFDa", 0)]
    public void TextsEndAtTheFirstZeroUnitAndTakeTheirWholeWidth(string hex, int start, int units, string text, int left)
    {
        var f = new Fields(Convert.FromHexString(hex.Replace(" ", "")), start);
        var read = "";
        f.Text(ref read, units);
        Assert.Equal((text, left), (read, f.Left));
    }

    [Fact]
    public void ATextTooLongForItsFieldIsCutAndItsContentNotLogged()
    {
        var lines = new List<string>();
        // Log is static, so it is set back to null before the asserts. A failing assert then can't
        // leave this list attached for other tests.
        Fields.Log = lines.Add;
        var f = new Fields();
        var secret = "abcd";
        f.Text(ref secret, 2);
        Fields.Log = null;

        Assert.Equal("61006200", Convert.ToHexString(f.ToArray()));
        // The line gives only the two lengths in units, 4 and 2, so the text itself stays out of
        // the log.
        Assert.Equal(["字符串长度超出: 4 > 2"], lines);
    }

    /// <summary>
    /// An Item takes 6 bytes, so 13 bytes hold 13 / 6 = 2 of them, whatever larger count is given.
    /// A negative count gives an empty list.
    /// </summary>
    [Theory]
    [InlineData(Fields.Rest, 13, 2)]
    [InlineData(int.MaxValue, 13, 2)]
    [InlineData(1, 13, 1)]
    [InlineData(-5, 13, 0)]
    [InlineData(3, 0, 0)]
    public void ListsHoldNoMoreRecordsThanTheBytesLeft(int count, int length, int expected)
    {
        Item[] items = [];
        new Fields(new byte[length], 0).Records(ref items, count);
        Assert.Equal(expected, items.Length);

        // A list of numbers that does not fit is expected to be empty, not shortened: 13 bytes
        // could hold three ints, but none is kept.
        int[] numbers = [1];
        new Fields(new byte[length], 0).Numbers(ref numbers, int.MaxValue);
        Assert.Empty(numbers);
    }

    [Fact]
    public void ACountThatDoesNotMatchItsListIsNotSent()
    {
        Item[] items = [new()];
        Assert.Throws<InvalidOperationException>(() => new Fields().Records(ref items, 2));
    }
}
