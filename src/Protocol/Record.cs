namespace Protocol;

/// <summary>
/// Something that travels in packets. A record states its layout once, in <see cref="Layout"/>;
/// writing and reading both follow it.
/// </summary>
public abstract class Record
{
    /// <summary>Length of the packet header: where the payload of a whole packet begins.</summary>
    public const int HeaderSize = 10;

    /// <summary>The player who asks, in requests that name him.</summary>
    public virtual uint Asker { get => 0; set { } }

    /// <summary>The password that proves who asks. Requests to the bank hold another one there, the bank's.</summary>
    public virtual string? Proof { get => null; set { } }

    protected abstract void Layout(Fields f);

    /// <summary>Writes or reads this record as a part of another.</summary>
    internal void Pass(Fields f) => Layout(f);

    public byte[] ToBytes()
    {
        var fields = new Fields();
        Layout(fields);
        return fields.ToArray();
    }

    /// <summary>Reads this record from <paramref name="bytes"/>, beginning at <paramref name="index"/>.</summary>
    public void ToClass(byte[] bytes, int index = HeaderSize) => Layout(new Fields(bytes, index));

    public static T Read<T>(byte[] bytes, int index = HeaderSize) where T : Record, new()
    {
        var record = new T();
        record.ToClass(bytes, index);
        return record;
    }

    /// <summary>Reads records back to back until fewer bytes remain than one record needs.</summary>
    public static T[] ReadAll<T>(byte[] bytes, int index = HeaderSize) where T : Record, new()
    {
        T[] records = [];
        new Fields(bytes, index).Records(ref records, Fields.Rest);
        return records;
    }

    /// <summary>A fixed array of fresh records, for a field that <see cref="Fields.Records{T}(T[])"/> lays out.</summary>
    public static T[] Array<T>(int count) where T : Record, new()
    {
        var records = new T[count];
        for (var i = 0; i < count; i++) records[i] = new T();
        return records;
    }

    public static T[,] Array<T>(int rows, int columns) where T : Record, new()
    {
        var records = new T[rows, columns];
        for (var i = 0; i < rows; i++)
            for (var j = 0; j < columns; j++) records[i, j] = new T();
        return records;
    }

    /// <summary>A fixed array of empty texts.</summary>
    public static string[] Texts(int count)
    {
        var texts = new string[count];
        System.Array.Fill(texts, "");
        return texts;
    }

    /// <summary>Bytes that a fresh record takes; lists of variable length inside it count as empty.</summary>
    public static int SizeOf<T>() where T : Record, new() => Size<T>.Fresh;

    private static class Size<T> where T : Record, new()
    {
        public static readonly int Fresh = new T().ToBytes().Length;
    }
}
