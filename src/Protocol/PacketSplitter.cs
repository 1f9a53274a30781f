namespace Protocol;

/// <summary>Splits the bytes that a connection receives into whole packets, which are still enciphered.</summary>
public sealed class PacketSplitter(int maxPacketSize)
{
    private byte[] _bytes = new byte[4096];
    private int _start;
    private int _end;

    public void Write(ReadOnlySpan<byte> received)
    {
        if (_end + received.Length > _bytes.Length) MakeRoom(received.Length);
        received.CopyTo(_bytes.AsSpan(_end));
        _end += received.Length;
    }

    /// <summary>Takes the next packet, if all of it has arrived.</summary>
    /// <exception cref="InvalidDataException">
    /// The size is less than a header or above the limit. The start of the next packet is unknown, so the connection can't go on.
    /// </exception>
    public bool TryRead(out byte[] packet)
    {
        packet = [];
        var held = _bytes.AsSpan(_start, _end - _start);
        if (held.Length < 6) return false;
        var size = TCP_Head.SizeIn(held);
        if (size < Record.HeaderSize || size > maxPacketSize) throw new InvalidDataException($"a packet can't have a size of {size} bytes");
        if (held.Length < size) return false;

        packet = held[..(int)size].ToArray();
        _start += (int)size;
        if (_start == _end) _start = _end = 0;
        return true;
    }

    public void Clear() => _start = _end = 0;

    private void MakeRoom(int count)
    {
        var held = _end - _start;
        var target = held + count > _bytes.Length ? new byte[Math.Max(held + count, 2 * _bytes.Length)] : _bytes;
        _bytes.AsSpan(_start, held).CopyTo(target);
        _bytes = target;
        _start = 0;
        _end = held;
    }
}
