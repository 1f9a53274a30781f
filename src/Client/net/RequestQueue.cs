using Client.Boot;
using Client.Framework;
using Engine;
using Protocol;

namespace Client.Net;

/// <summary>One way to a server: the requests that wait for it, and whether its connection is opening or open.</summary>
public sealed class RequestQueue(RequestWay way)
{
    /// <summary>How long a connection may serve the requests that wait for it.</summary>
    private const double OutTime = 10;

    private readonly List<Message> _waiting = [];
    private double _connectedAt;

    public bool Connected { get; set; }

    public bool Connecting { get; set; }

    public IReadOnlyList<Message> Waiting => _waiting;

    /// <summary>Queues a request that gets a connection to itself.</summary>
    public void SendShortConnect(int main, int sub, byte[]? bytes)
    {
        Add(main, sub, bytes);
        if (!Connecting && !Connected)
        {
            Connect();
        }
        else if (Time.Real - _connectedAt > OutTime)
        {
            LogToFile.Log("上个连接已超时");
            MsgCenter.Send(new TCPDisconnect(way.Disconnect));
            Reset();
        }
        else
        {
            LogToFile.Log($"{(Connecting ? "连接正在开启" : "连接已开启")}，消息缓存，mainID {main} ,subID {sub}");
        }
    }

    /// <summary>Sends the first of those that wait, or connects for it.</summary>
    public void SendNext()
    {
        if (_waiting.Count == 0 || Connecting) return;
        if (!Connected)
        {
            Connect();
            return;
        }
        var first = _waiting[0];
        _waiting.RemoveAt(0);
        Send(first.m_mainID, first.m_subID, first.bytes);
    }

    /// <summary>Sends at once; without a connection there is nobody to hear it.</summary>
    public void Send(int main, int sub, byte[]? bytes)
    {
        if (!Connected) return;
        Log.Info($"发送消息MainID：{main}       SubID:{sub}      长度：{bytes?.Length}");
        MsgCenter.Send(new TCPMsg(way.Send, TCP_Head.Packet(main, sub, bytes), way.DataType));
    }

    public void Connect()
    {
        Connecting = true;
        _connectedAt = Time.Real;
        var (ip, port) = way.Server();
        MsgCenter.Send(new TCPConnectMsg(way.Connect, 25004, ip, port, way.DataType));
    }

    public void Add(int main, int sub, byte[]? bytes) => _waiting.Add(new Message((ushort)main, (ushort)sub, bytes));

    /// <summary>Puts a request before all others; there is only one of its kind.</summary>
    public void PutFirst(Message first)
    {
        _waiting.RemoveAll(m => (m.m_mainID, m.m_subID) == (first.m_mainID, first.m_subID));
        _waiting.Insert(0, first);
    }

    public void DropFirst()
    {
        if (_waiting.Count > 0) _waiting.RemoveAt(0);
    }

    public void Clear() => _waiting.Clear();

    private void Reset()
    {
        Connected = Connecting = false;
        Clear();
    }
}
