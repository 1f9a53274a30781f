using Client.Boot;
using Engine;
using Protocol;

namespace Client.Net;

/// <summary>A connection with a socket ID. Sends queued packets, and passes received ones to the handlers of their main command.</summary>
/// <param name="checksums">Whether packets with a wrong checksum are dropped.</param>
public sealed class Connection(int id, NetManager.NetworkStatusChangeHandler statusChanged, bool checksums = false)
{
    private static readonly TimeSpan SilenceLimit = TimeSpan.FromSeconds(30);

    private readonly NetSocket _socket = new(checksums);
    private readonly Queue<byte[]> _outgoing = [];
    private readonly Dictionary<uint, Action<Packet>?> _handlers = [];

    /// <summary>Raised for each packet, before its handlers are called.</summary>
    public event Action<Packet>? Received;

    public bool IsConnected => _socket.IsConnected;

    /// <summary>False if the connection is open but nothing was received for 30 seconds.</summary>
    public bool IsAlive => !IsConnected || _socket.Silence < SilenceLimit;

    public void RegisterHandler(uint cmd, Action<Packet> handler) => _handlers[cmd] = _handlers.GetValueOrDefault(cmd) + handler;

    public void UnRegisterHandler(uint cmd, Action<Packet> handler) => _handlers[cmd] = _handlers.GetValueOrDefault(cmd) - handler;

    public void Connect(string host, int port)
    {
        SendQueued();
        _socket.Connect(host, port);
    }

    public void SendData(int mainCmd, int subCmd, byte[]? data)
    {
        if (!IsConnected)
        {
            Log.Warn($"socket {id} is not connected: {mainCmd}/{subCmd} is dropped");
            return;
        }
        // The servers expect a body even if there is nothing to send.
        Send(TCP_Head.Packet(mainCmd, subCmd, data ?? new byte[10]));
    }

    /// <summary>Queues a complete packet for the next update.</summary>
    public void Send(byte[] packet) => _outgoing.Enqueue(packet);

    /// <summary>Sends queued packets, then handles everything that was received until now.</summary>
    public void Update()
    {
        SendQueued();
        for (var i = _socket.Waiting; i > 0 && _socket.TryTake(out var what); i--)
        {
            try
            {
                Handle(what);
            }
            catch (Exception error)
            {
                Log.Error(error, $"an event of socket {id} can't be handled");
            }
        }
    }

    /// <summary>Closes the connection and reports it to the owner as lost.</summary>
    public void Lose(string reason) => _socket.GiveUp(reason);

    /// <summary>Closes the connection after sending queued packets. Doesn't report it to the owner.</summary>
    public void Close()
    {
        SendQueued();
        _socket.Close();
    }

    private void SendQueued()
    {
        while (_outgoing.TryDequeue(out var packet))
            if (!_socket.Send(packet)) _outgoing.Clear();
    }

    private void Handle(SocketEvent what)
    {
        switch (what.Error)
        {
            case ErrorSocket.RecvSuccess:
                var packet = new Packet(what.Packet);
                LogToFile.Log($"Handle :{packet}");
                Received?.Invoke(packet);
                _handlers.GetValueOrDefault(packet.MainCmd)?.Invoke(packet);
                break;
            case ErrorSocket.ConnectSuccess:
                statusChanged(id, NetManager.Status.Connected);
                break;
            default:
                Log.Warn($"socket {id}: {what.Reason}");
                statusChanged(id, NetManager.Status.Disconnected);
                break;
        }
    }
}
