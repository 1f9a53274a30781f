namespace Server;

/// <summary>
/// One end of a connection inside the process. What the other end writes arrives when <see cref="Deliver"/> is called, and the code that
/// is waiting for it continues at once on the same thread.
/// </summary>
internal sealed class Pipe : Stream
{
    private readonly Queue<byte> _arrived = [];
    private Pipe _other = null!;
    private TaskCompletionSource<int>? _reader;
    private Memory<byte> _wanted;
    private bool _closed;

    public override bool CanRead => true;
    public override bool CanWrite => true;
    public override bool CanSeek => false;
    public override long Length => throw new NotSupportedException();
    public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }

    /// <summary>Whether the connection is closed and everything was read.</summary>
    public bool HasEnded => _closed && _arrived.Count == 0 && _reader == null;

    public static (Pipe Client, Pipe Server) Pair()
    {
        var (client, server) = (new Pipe(), new Pipe());
        (client._other, server._other) = (server, client);
        return (client, server);
    }

    public void Deliver()
    {
        while (_reader is { } reader && (_arrived.Count > 0 || _closed))
        {
            var count = 0;
            while (count < _wanted.Length && _arrived.TryDequeue(out var next)) _wanted.Span[count++] = next;
            _reader = null;
            reader.SetResult(count);
        }
    }

    public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default)
    {
        if (HasEnded) return new(0);
        _wanted = buffer;
        _reader = new TaskCompletionSource<int>();
        return new(_reader.Task);
    }

    public override void Write(ReadOnlySpan<byte> buffer)
    {
        if (_closed) throw new IOException("the connection is closed");
        foreach (var next in buffer) _other._arrived.Enqueue(next);
    }

    public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
    {
        Write(buffer.Span);
        return ValueTask.CompletedTask;
    }

    public override int Read(byte[] buffer, int offset, int count) => throw new NotSupportedException();
    public override void Write(byte[] buffer, int offset, int count) => Write(buffer.AsSpan(offset, count));
    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
    public override void SetLength(long value) => throw new NotSupportedException();
    public override void Flush() { }

    /// <summary>Closes both directions. What was written before still arrives.</summary>
    protected override void Dispose(bool disposing) => _closed = _other._closed = true;
}
