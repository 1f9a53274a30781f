using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Protocol;

/// <summary>
/// Writes or reads the fields of one record, in their order: little-endian numbers, one-byte booleans, UTF-16LE texts of fixed width.
/// The same sequence of calls does both. The constructor decides whether it writes or reads.
/// </summary>
/// <remarks>
/// Data that ends early never causes an error. A number of several bytes reads as 0 without moving the position, so all that
/// follows is 0 too. Single bytes and booleans beyond the end read as 0 and move the position.
/// </remarks>
public sealed class Fields
{
    /// <summary>Width or count that means everything up to the end of the data.</summary>
    public const int Rest = -1;

    /// <summary>Limit for amounts: more than any player owns, but small enough to calculate with.</summary>
    private const double Largest = 1e18;

    private byte[] _bytes;
    private int _length;
    private int _position;

    /// <summary>Starts writing a record.</summary>
    public Fields()
    {
        _bytes = new byte[256];
        Writing = true;
    }

    /// <summary>Starts reading a record at <paramref name="position"/>.</summary>
    public Fields(byte[] bytes, int position)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(position);
        _bytes = bytes;
        _length = bytes.Length;
        _position = position;
    }

    /// <summary>Called when a text was cut because it is longer than its field.</summary>
    public static Action<string>? Log { get; set; }

    public bool Writing { get; }

    /// <summary>Value of unused bytes when writing.</summary>
    internal byte Filler { get; init; }

    /// <summary>Bytes that are still unread; 0 while writing.</summary>
    public int Left => Writing ? 0 : Math.Max(0, _length - _position);

    public byte[] ToArray() => _bytes.AsSpan(0, _length).ToArray();

    public void Int8(ref sbyte value) => value = (sbyte)Byte((byte)value);
    public void UInt8(ref byte value) => value = Byte(value);
    public void Bool(ref bool value) => value = Byte(value ? (byte)1 : (byte)0) != 0;
    public void Int16(ref short value) => Number(ref value);
    public void UInt16(ref ushort value) => Number(ref value);
    public void Int32(ref int value) => Number(ref value);
    public void UInt32(ref uint value) => Number(ref value);
    public void Int64(ref long value) => Number(ref value);
    public void UInt64(ref ulong value) => Number(ref value);
    public void Float(ref float value) => Amount(ref value);
    public void Double(ref double value) => Amount(ref value);


    // Count of the list or text that follows. It is written from the actual length, so that both always agree.
    public void Count(ref byte count, int length) { if (Writing) count = checked((byte)length); UInt8(ref count); }
    public void Count(ref short count, int length) { if (Writing) count = checked((short)length); Int16(ref count); }
    public void Count(ref ushort count, int length) { if (Writing) count = checked((ushort)length); UInt16(ref count); }
    public void Count(ref int count, int length) { if (Writing) count = length; Int32(ref count); }
    public void Count(ref uint count, int length) { if (Writing) count = (uint)length; UInt32(ref count); }

    /// <summary>Number of used entries in a list of fixed length. A larger number is read as the length of the list.</summary>
    public void Used(ref int count, int most)
    {
        Int32(ref count);
        if (!Writing) count = Math.Clamp(count, 0, most);
    }

    /// <summary>Unused bytes: written as zeros, skipped when reading.</summary>
    public void Skip(int count)
    {
        if (Writing) Append(count).Fill(Filler);
        else _position += count;
    }

    /// <summary>A text of exactly <paramref name="units"/> UTF-16 units, padded with zeros; it ends at the first zero unit.</summary>
    public void Text(ref string value, int units)
    {
        if (Writing) WriteText(value, units);
        else value = ReadText(units);
    }

    /// <summary>Texts of a fixed count, each of <paramref name="units"/> UTF-16 units.</summary>
    public void Texts(string[] values, int units)
    {
        foreach (ref var value in values.AsSpan()) Text(ref value, units);
    }

    public void Bools(bool[] values)
    {
        foreach (ref var value in values.AsSpan()) Bool(ref value);
    }

    /// <summary>Numbers of a fixed count, read into the given list. If some are missing in the data, all become 0.</summary>
    public void Numbers<T>(Span<T> values) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(values);
        if (Writing)
        {
            bytes.CopyTo(Append(bytes.Length));
        }
        else if (bytes.Length > Left)
        {
            bytes.Clear();
        }
        else if (bytes.Length > 0)
        {
            _bytes.AsSpan(_position, bytes.Length).CopyTo(bytes);
            _position += bytes.Length;
        }
    }

    /// <summary>A table of numbers, row after row.</summary>
    public void Numbers<T>(T[,] values) where T : unmanaged
    {
        if (values.Length > 0) Numbers(MemoryMarshal.CreateSpan(ref values[0, 0], values.Length));
    }

    /// <summary>
    /// Numbers whose count was sent in a field before them, or all up to the end with <see cref="Rest"/>.
    /// If the data is shorter than the count says, the result is empty.
    /// </summary>
    public void Numbers<T>(ref T[] values, long count) where T : unmanaged
    {
        if (Writing)
        {
            CheckCount(values.Length, count);
        }
        else
        {
            var fitting = Left / Unsafe.SizeOf<T>();
            if (count == Rest) count = fitting;
            values = count > 0 && count <= fitting ? new T[count] : [];
        }
        Numbers(values.AsSpan());
    }

    /// <summary>A record that is part of this one.</summary>
    public void Record(Record value) => value.Pass(this);

    /// <summary>A part that only some packets have. It is created when it is read.</summary>
    public void Record<T>(ref T? value) where T : Record, new() => (value ??= new T()).Pass(this);

    /// <summary>Records of a fixed count, read into the given list; <see cref="Protocol.Record.Array{T}"/> creates it.</summary>
    public void Records<T>(T[] values) where T : Record
    {
        foreach (var value in values) value.Pass(this);
    }

    /// <summary>A table of records, row after row.</summary>
    public void Records<T>(T[,] values) where T : Record
    {
        foreach (var value in values) value.Pass(this);
    }

    /// <summary>
    /// Records whose count was sent in a field before them, or all up to the end with <see cref="Rest"/>.
    /// Reading stops when the remaining bytes are fewer than one record needs.
    /// </summary>
    public void Records<T>(ref T[] values, long count) where T : Record, new()
    {
        if (Writing)
        {
            CheckCount(values.Length, count);
            Records(values);
            return;
        }
        var size = Protocol.Record.SizeOf<T>();
        ArgumentOutOfRangeException.ThrowIfZero(size);
        var read = new List<T>();
        while ((count == Rest || read.Count < count) && Left >= size)
        {
            var value = new T();
            value.Pass(this);
            read.Add(value);
        }
        values = [.. read];
    }

    private void Number<T>(ref T value) where T : unmanaged => Numbers(MemoryMarshal.CreateSpan(ref value, 1));

    /// <summary>Limits amounts from the network to <see cref="Largest"/>, and reads NaN as 0.</summary>
    private void Amount<T>(ref T value) where T : unmanaged, IFloatingPointIeee754<T>
    {
        Number(ref value);
        if (!Writing) value = T.IsNaN(value) ? T.Zero : T.Clamp(value, T.CreateChecked(-Largest), T.CreateChecked(Largest));
    }

    private byte Byte(byte value)
    {
        if (Writing) return Append(1)[0] = value;
        var at = _position++;
        return At(at);
    }

    private byte At(int index) => index < _length ? _bytes[index] : (byte)0;

    private void WriteText(string value, int units)
    {
        var text = MemoryMarshal.AsBytes(value.AsSpan());
        if (units == Rest)
        {
            text.CopyTo(Append(text.Length));
            return;
        }
        var width = 2 * units;
        if (text.Length > width)
        {
            Log?.Invoke($"字符串长度超出: {value.Length} > {units}");
            text = text[..width];
        }
        var field = Append(width);
        if (text.Length + 2 < width) field[(text.Length + 2)..].Fill(Filler);
        text.CopyTo(field);
    }

    private string ReadText(int units)
    {
        if (_position >= _length) return "";
        var start = _position;
        var width = units < 0 ? _length - start : 2 * units;
        var end = Math.Min(_length, start + width) & ~1;
        _position += width;

        var text = new char[Math.Max(0, (end - start + 1) / 2)];
        var count = 0;
        for (var i = start; i < end; i += 2)
        {
            var unit = (char)(At(i) | At(i + 1) << 8);
            if (unit == 0) break;
            text[count++] = unit;
        }
        // Decoding replaces unpaired surrogates, which other code couldn't handle.
        return Encoding.Unicode.GetString(MemoryMarshal.AsBytes(text.AsSpan(0, count)));
    }

    private Span<byte> Append(int count)
    {
        var end = _length + count;
        if (end > TCP_Head.MaxSize - TCP_Head.HeaderSize) throw new InvalidOperationException($"a record of {end} bytes is too long for a packet");
        if (end > _bytes.Length) System.Array.Resize(ref _bytes, Math.Max(end, 2 * _bytes.Length));
        var added = _bytes.AsSpan(_length, count);
        _length = end;
        return added;
    }

    private static void CheckCount(int held, long count)
    {
        if (count != Rest && count != held) throw new InvalidOperationException($"the count is {count}, but the list has {held} entries");
    }
}
