using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Protocol;

/// <summary>
/// The fields of one record, in wire order: little-endian numbers, one-byte booleans, UTF-16LE texts of fixed width.
/// One sequence of calls writes the record or reads it, as the instance was made.
/// </summary>
/// <remarks>
/// Data that ends early never fails: a number of several bytes reads as 0 and takes nothing, so that all that
/// follows it is 0 too, while bytes and booleans beyond the end read as 0 and still move on.
/// </remarks>
public sealed class Fields
{
    /// <summary>As a width or a count: everything up to the end of the data.</summary>
    public const int Rest = -1;

    /// <summary>No record is longer.</summary>
    public const int MaxLength = 65_535;

    /// <summary>More than any purse holds, and still a sum that can be reckoned with.</summary>
    private const double Largest = 1e18;

    private byte[] _bytes;
    private int _length;
    private int _position;

    /// <summary>Begins to write a record.</summary>
    public Fields()
    {
        _bytes = new byte[256];
        Writing = true;
    }

    /// <summary>Begins to read a record at <paramref name="position"/>.</summary>
    public Fields(byte[] bytes, int position)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(position);
        _bytes = bytes;
        _length = bytes.Length;
        _position = position;
    }

    /// <summary>Told when a text did not fit into its field and was cut.</summary>
    public static Action<string>? Log { get; set; }

    public bool Writing { get; }

    /// <summary>Bytes still to be read.</summary>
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


    // The count of a list or text that follows: written from its length, so that the two always agree.
    public void Count(ref byte count, int length) { if (Writing) count = checked((byte)length); UInt8(ref count); }
    public void Count(ref short count, int length) { if (Writing) count = checked((short)length); Int16(ref count); }
    public void Count(ref ushort count, int length) { if (Writing) count = checked((ushort)length); UInt16(ref count); }
    public void Count(ref int count, int length) { if (Writing) count = length; Int32(ref count); }
    public void Count(ref uint count, int length) { if (Writing) count = (uint)length; UInt32(ref count); }

    /// <summary>How many entries of a fixed list count; read as no more than the list holds.</summary>
    public void Used(ref int count, int most)
    {
        Int32(ref count);
        if (!Writing) count = Math.Clamp(count, 0, most);
    }

    /// <summary>Bytes without meaning: written as zeros, skipped when reading.</summary>
    public void Skip(int count)
    {
        if (Writing) Append(count);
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

    /// <summary>Numbers of a fixed count, in place. When not all of them are there, all become 0.</summary>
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
    /// As many numbers as a field before them says, or <see cref="Rest"/>.
    /// A count beyond the bytes left gives an empty array.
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

    /// <summary>A record inside this one, in place.</summary>
    public void Record(Record value) => value.Pass(this);

    /// <summary>A record that only some packets hold.</summary>
    public void Record<T>(ref T? value) where T : Record, new() => (value ??= new T()).Pass(this);

    /// <summary>Records of a fixed count, in place; <see cref="Protocol.Record.Array{T}"/> makes them.</summary>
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
    /// As many records as a field before them says, or <see cref="Rest"/>.
    /// Reading stops early when fewer bytes remain than one record needs.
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

    /// <summary>What is beyond all sense is read as <see cref="Largest"/>, and what is no number as nothing.</summary>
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
        text.CopyTo(Append(width));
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
        // Decoding replaces halves of broken surrogate pairs.
        return Encoding.Unicode.GetString(MemoryMarshal.AsBytes(text.AsSpan(0, count)));
    }

    private Span<byte> Append(int count)
    {
        var end = _length + count;
        if (end > MaxLength) throw new InvalidOperationException($"a record of {end} bytes is longer than a packet can be");
        if (end > _bytes.Length) System.Array.Resize(ref _bytes, Math.Max(end, 2 * _bytes.Length));
        var added = _bytes.AsSpan(_length, count);
        _length = end;
        return added;
    }

    private static void CheckCount(int held, long count)
    {
        if (count != Rest && count != held) throw new InvalidOperationException($"the count says {count}, the list holds {held}");
    }
}
