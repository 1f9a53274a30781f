namespace Protocol;

/// <summary>
/// A packet's content, or a part of it. <see cref="Layout"/> names the fields in their order,
/// both for writing and for reading.
/// </summary>
public abstract class Record
{
    /// <summary>Length of the packet header in bytes. The content of a packet begins here.</summary>
    public const int HeaderSize = 10;

    /// <summary>User id of the player who sends the request, in requests that contain it.</summary>
    public virtual uint Asker { get => 0; set { } }

    /// <summary>Password of the player who sends the request. Requests to the bank contain the bank's password instead.</summary>
    public virtual string? Proof { get => null; set { } }

    protected abstract void Layout(Fields f);

    /// <summary>Writes or reads this record as part of another one.</summary>
    internal void Pass(Fields f) => Layout(f);

    /// <param name="filler">Value of bytes that nobody reads: unused ones, and those behind the end of a text.</param>
    public byte[] ToBytes(byte filler = 0)
    {
        var fields = new Fields { Filler = filler };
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

    /// <summary>Reads one record after the other until the remaining bytes are fewer than one record needs.</summary>
    public static T[] ReadAll<T>(byte[] bytes, int index = HeaderSize) where T : Record, new()
    {
        T[] records = [];
        new Fields(bytes, index).Records(ref records, Fields.Rest);
        return records;
    }

    /// <summary>Creates an array of new records, for fields of a fixed count.</summary>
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

    /// <summary>Creates an array of empty texts.</summary>
    public static string[] Texts(int count)
    {
        var texts = new string[count];
        System.Array.Fill(texts, "");
        return texts;
    }

    /// <summary>Size of a new record in bytes. Lists of variable length are empty in it.</summary>
    public static int SizeOf<T>() where T : Record, new() => Size<T>.Fresh;

    private static class Size<T> where T : Record, new()
    {
        public static readonly int Fresh = new T().ToBytes().Length;
    }
}
