using Client.Framework;
using Engine;

namespace Client.Net;

/// <summary>A connection that is driven by messages, and answers with messages of one id.</summary>
public sealed class NetworkToServer(ushort eventId)
{
    private const int MaxPacketSize = 65_535;

    private readonly NetSocket _socket = new(MaxPacketSize, checksums: true);
    private readonly Queue<(ErrorSocket Error, string Text)> _own = [];
    private Reachability _reachability = Host.Current.Reachability;
    private ushort _backId;

    public bool IsConnected => _socket.IsConnected;

    public void Connect(TCPConnectMsg msg)
    {
        _backId = msg.m_backId;
        if (IsConnected)
        {
            _own.Enqueue((ErrorSocket.ConnectRepeatError, "connect repeat"));
            return;
        }
        // A disconnect that nobody has heard of yet belongs to the connection before.
        _own.Clear();
        _socket.Connect(msg.m_ip, msg.m_port);
    }

    public void Send(byte[] packet)
    {
        if (!_socket.Send(packet)) Log.Warn("没有连接");
    }

    /// <summary>Closes an open connection, and reports it with the next step.</summary>
    public void DisConnect()
    {
        if (!IsConnected) return;
        _socket.Close();
        _own.Enqueue((ErrorSocket.DiConnectSuccess, ""));
    }

    /// <summary>Ends whatever is under way, and reports nothing.</summary>
    public void Close() => _socket.Close();

    /// <summary>Once a frame: reports what has happened.</summary>
    public void Update()
    {
        for (int i = _socket.Waiting; i > 0 && _socket.TryTake(out var what); i--)
        {
            switch (what.Kind)
            {
                case SocketEventKind.Packet: Report(ErrorSocket.RecvSuccess, packet: what.Packet); break;
                case SocketEventKind.Connected: Report(ErrorSocket.ConnectSuccess); break;
                case SocketEventKind.ConnectFailed: Report(ErrorSocket.ConnectUnSuccessUnKnow, what.Reason); break;
                case SocketEventKind.Lost: Report(ErrorSocket.ServerDisconnect, what.Reason); break;
            }
        }
        for (int i = _own.Count; i > 0 && _own.TryDequeue(out var own); i--) Report(own.Error, own.Text);

        if (Host.Current.Reachability is var now && now != _reachability)
        {
            _reachability = now;
            Report(ErrorSocket.InternetReachabilityChanged);
        }
    }

    private void Report(ErrorSocket error, string text = "", byte[]? packet = null) =>
        MsgCenter.Send(new NetMsg(eventId, error, text, packet ?? [], _backId));
}
