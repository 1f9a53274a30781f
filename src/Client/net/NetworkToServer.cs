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

    /// <summary>As far as has been reported.</summary>
    private bool _open;

    public void Connect(TCPConnectMsg msg)
    {
        _backId = msg.m_backId;
        if (_socket.IsConnected)
        {
            _own.Enqueue((ErrorSocket.ConnectRepeatError, "connect repeat"));
            return;
        }
        // A disconnect that nobody has heard of yet belongs to the connection before.
        _own.Clear();
        _open = false;
        // Some configurations mark addresses of the new kind; a socket tells them apart by itself.
        _socket.Connect(msg.m_ip.Replace("&&ipv6", ""), msg.m_port);
    }

    public void Send(byte[] packet)
    {
        if (!_socket.Send(packet)) Log.Warn("没有连接");
    }

    /// <summary>
    /// Closes an open connection, and reports it with the next step. If the server was faster, nobody needs to hear of that.
    /// </summary>
    public void DisConnect()
    {
        if (!_open) return;
        _open = false;
        _socket.Close();
        _own.Enqueue((ErrorSocket.DiConnectSuccess, ""));
    }

    /// <summary>Ends whatever is under way, and reports nothing.</summary>
    public void Close() => _socket.Close();

    /// <summary>Once a frame: reports what has happened.</summary>
    public void Update()
    {
        for (var i = _socket.Waiting; i > 0 && _socket.TryTake(out var what); i--) Report(what.Error, what.Reason, what.Packet);
        for (var i = _own.Count; i > 0 && _own.TryDequeue(out var own); i--) Report(own.Error, own.Text);

        if (Host.Current.Reachability is var now && now != _reachability)
        {
            _reachability = now;
            Report(ErrorSocket.InternetReachabilityChanged);
        }
    }

    private void Report(ErrorSocket error, string text = "", byte[]? packet = null)
    {
        if (error == ErrorSocket.ConnectSuccess) _open = true;
        if (error == ErrorSocket.ServerDisconnect) _open = false;
        MsgCenter.Send(new NetMsg(eventId, error, text, packet ?? [], _backId));
    }
}
