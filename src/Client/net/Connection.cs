using Client.Boot;
using Engine;
using Protocol;

namespace Client.Net;

/// <summary>The connection of one socket id: sends what was queued, and hands received packets to the handlers of their main command.</summary>
/// <param name="checksums">Whether packets with a wrong checksum are dropped.</param>
public sealed class Connection(int id, NetManager.NetworkStatusChangeHandler statusChanged, int maxPacketSize = 32_768, bool checksums = false)
{
    public static readonly TimeSpan SilenceLimit = TimeSpan.FromSeconds(30);

    private readonly NetSocket _socket = new(maxPacketSize, checksums);
    private readonly Queue<byte[]> _outgoing = [];
    private readonly Dictionary<uint, Action<Packet>?> _handlers = [];

    /// <summary>Each packet, before its handlers hear of it.</summary>
    public event Action<Packet>? Received;

    public bool IsConnected => _socket.IsConnected;

    /// <summary>False when an open connection has been silent for half a minute.</summary>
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
        // The servers expect a body even where there is nothing to say.
        Send(TCP_Head.Packet(mainCmd, subCmd, data ?? new byte[10]));
    }

    /// <summary>Sends a whole packet with the next step.</summary>
    public void Send(byte[] packet) => _outgoing.Enqueue(packet);

    /// <summary>Sends what is queued, then tells what has happened until now.</summary>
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
                Log.Error(error, $"socket {id}");
            }
        }
    }

    /// <summary>For where somebody always has something to say: a connection that is silent there is lost, though nobody closed it.</summary>
    public void LoseIfSilent(TimeSpan limit)
    {
        if (IsConnected && _socket.Silence >= limit) _socket.GiveUp($"nothing was heard for {limit.TotalSeconds} s");
    }

    /// <summary>What is queued still goes out; the owner is told nothing.</summary>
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
