using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Net;

/// <summary>
/// Sends single requests, each over a connection of its own. The code that receives the answer must close the connection; until
/// then, other requests wait. A request fails if the server can't be reached, closes the connection or doesn't answer in time.
/// </summary>
public sealed class MessageLine
{
    /// <summary>Seconds until a request must be answered, and between two packets of an answer.</summary>
    private const double Patience = 10;

    private readonly string _name;
    private readonly DataType _dataType;
    private readonly ushort _events;
    private readonly Func<(string Ip, int Port)> _server;
    private readonly bool _stays;
    private readonly Connection _connection;
    private readonly Queue<Message> _waiting = [];

    /// <summary>The request that is using the connection, until its answer is complete.</summary>
    private Message? _current;
    private double _deadline;
    private bool _connecting;

    /// <summary>Number of the message that is sent when the connection is open; 0 for none.</summary>
    private ushort _backId;

    /// <param name="name">Name of the connection in the log.</param>
    /// <param name="events">Number of the message that reports events of the connection. The next number reports received packets.</param>
    /// <param name="stays">Whether the connection stays open after the first request is answered.</param>
    public MessageLine(string name, DataType dataType, ushort events, Func<(string Ip, int Port)> server, bool stays = false)
    {
        _stays = stays;
        (_name, _dataType, _events, _server) = (name, dataType, events, server);
        // Negative, because socket IDs of other connections are positive.
        _connection = new Connection(-(int)dataType, (_, status) => OnStatus(status), checksums: true);
        _connection.Received += OnPacket;
    }

    public bool IsConnected { get; private set; }

    public void RegisterHandler(ushort main, Action<Packet> handler) => _connection.RegisterHandler(main, handler);

    public void Ask(int main, int sub, byte[]? bytes) => _waiting.Enqueue(new Message((ushort)main, (ushort)sub, bytes));

    /// <summary>Removes the first waiting request.</summary>
    public void DropFirst() => _waiting.TryDequeue(out _);

    public void Clear() => _waiting.Clear();

    /// <summary>Sends the next waiting request over the open connection. Does nothing if there is none.</summary>
    public void SendNext()
    {
        if (!IsConnected || !_waiting.TryDequeue(out var next)) return;
        _current = next;
        SendCurrent();
    }

    /// <summary>Sends a request immediately, if the connection is open.</summary>
    public void Send(int main, int sub, byte[]? bytes = null) => Send(TCP_Head.Packet(main, sub, bytes));

    public void Send(byte[] packet)
    {
        if (IsConnected) _connection.Send(packet);
    }

    public void Validate()
    {
        Send(0, 2, new TCP_Validate().ToBytes());
        LogToFile.LogServer("[C]CMD_Packet.SUB_KN_VALIDATE_SOCKET");
    }

    public void SendHeartBeat()
    {
        Send(0, 1);
        LogToFile.LogServer("[C]CMD_HeartBeat.SUB_HeartBeat");
    }

    /// <summary>Opens the connection without a request.</summary>
    public void Connect(TCPConnectMsg msg)
    {
        if (IsConnected) Report(ErrorSocket.ConnectRepeatError, "连接重复");
        else Connect(msg.m_ip, msg.m_port, msg.m_backId);
    }

    /// <summary>Closes the connection after an answer is complete, and reports it.</summary>
    public void Disconnect()
    {
        if (!IsConnected) return;
        Close();
        Report(ErrorSocket.DiConnectSuccess, "断开成功");
    }

    /// <summary>Closes the connection and ends the current request, without reporting it.</summary>
    public void Close()
    {
        _connection.Close();
        _current = null;
        IsConnected = _connecting = false;
    }

    /// <summary>Handles packets and time limits. Called once a frame.</summary>
    public void Update()
    {
        _connection.Update();
        if (_current != null && Time.Real > _deadline)
        {
            Close();
            LogToFile.Log($"MSG:{_name}连接超时");
            GlobalTip.Instance?.ShowFlyTips("连接超时");
        }
        if (IsConnected || _connecting || !_waiting.TryDequeue(out _current)) return;
        _deadline = Time.Real + Patience;
        var (ip, port) = _server();
        Connect(ip, port, backId: 0);
    }

    /// <summary>Logs an event and sends it as a message to scripts.</summary>
    public void Report(ErrorSocket what, string text)
    {
        LogToFile.Log($"MSG:{_name}{text}");
        Post(_events, what, text, []);
    }

    private void Connect(string ip, int port, ushort backId)
    {
        (_connecting, _backId) = (true, backId);
        // Some configurations mark IPv6 addresses with this text, which isn't part of the address.
        _connection.Connect(ip.Replace("&&ipv6", ""), port);
    }

    private void SendCurrent()
    {
        if (_current is not { } request) return;
        _deadline = Time.Real + Patience;
        Send(request.m_mainID, request.m_subID, request.bytes);
    }

    private void OnStatus(NetManager.Status status)
    {
        if (status == NetManager.Status.Connected)
        {
            (IsConnected, _connecting) = (true, false);
            Validate();
            if (_current != null) SendCurrent();
            else SendNext();
            Report(ErrorSocket.ConnectSuccess, "连接成功");
            if (_backId != 0) MsgCenter.Send(new MsgBase(_backId));
            return;
        }
        var (wasOpen, request) = (IsConnected, _current);
        Close();
        if (wasOpen) Report(ErrorSocket.ServerDisconnect, "服务端断开");
        else Report(ErrorSocket.ConnectUnSuccessUnKnow, "连接失败");
        if (request == null) return;
        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame == GameState.Login) LoginMessages.NoConnection.Send();
        else GlobalTip.Instance?.ShowFlyTips("连接失败");
    }

    private void OnPacket(Packet packet)
    {
        if (packet.MainCmd != 0)
        {
            _deadline = Time.Real + Patience;
            if (_stays) _current = null;
        }
        else if (packet.SubCmd == 1)
        {
            LogToFile.LogServer("[S]CMD_HeartBeat.SUB_HeartBeat");
            SendHeartBeat();
        }
        Post((ushort)(_events + 1), ErrorSocket.RecvSuccess, "", packet.Bytes);
    }

    private void Post(ushort id, ErrorSocket what, string text, byte[] packet)
    {
        if (NetManagerMsg.Instance.HasListener(id)) MsgCenter.Send(new NetMsg(id, what, text, packet, _backId, _dataType));
    }
}
