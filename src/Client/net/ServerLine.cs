using Client.Boot;
using Engine;

namespace Client.Net;

/// <summary>
/// A connection that opens again by itself when it fails or is lost, after longer and longer pauses. After five failed attempts
/// in a row, the owner has to decide.
/// </summary>
public sealed class ServerLine
{
    private const int MostTries = 5;

    /// <summary>Seconds that a connection must last to count as successful.</summary>
    private const double SteadySeconds = 5;

    private readonly Component _owner;
    private readonly int _socketId;
    private readonly Func<(string Ip, int Port)> _server;
    private int nConnectCount;

    /// <summary>Whether an attempt is under way or planned.</summary>
    private bool _connecting;
    private double? _openSince;
    private Action? _request;

    public ServerLine(Component owner, int socketId, Func<(string Ip, int Port)> server)
    {
        (_owner, _socketId, _server) = (owner, socketId, server);
        AppConst.Network.AddEvent(socketId, HandleNetworkStatusChangeEvent);
    }

    public event Action? Connected;

    /// <summary>Raised when an open connection is lost, before the first attempt to open it again.</summary>
    public event Action? Lost;

    public event Action? GivenUp;

    public bool IsConnected => AppConst.Network.IsConnectionVaild(_socketId);

    /// <summary>Calls back when the connection is open, opening it if necessary. Only the last waiting request is kept.</summary>
    public void WhenConnected(Action request)
    {
        if (IsConnected)
        {
            request();
            return;
        }
        _request = request;
        if (!_connecting) ConnectToServer();
    }

    public void ConnectToServer()
    {
        Tween.Kill(this);
        _connecting = true;
        nConnectCount++;
        var (ip, port) = _server();
        AppConst.Network.Connect(_socketId, ip, port);
    }

    /// <summary>Closes the connection after sending queued packets, and drops the waiting request. Only a new request opens it again.</summary>
    public void Disconnect()
    {
        Tween.Kill(this);
        _request = null;
        Forget();
        AppConst.Network.CloseConnect(_socketId);
    }

    /// <summary>Releases the socket ID when the owner is destroyed.</summary>
    public void Erase()
    {
        if (!Scene.Quitting) AppConst.Network.EraseEvent(_socketId);
    }

    private void Forget()
    {
        (_connecting, _openSince) = (false, null);
        nConnectCount = 0;
    }

    private void HandleNetworkStatusChangeEvent(int id, NetManager.Status status)
    {
        if (status == NetManager.Status.Connected)
        {
            _connecting = false;
            _openSince = Time.Real;
            Connected?.Invoke();
            var request = _request;
            _request = null;
            request?.Invoke();
            return;
        }
        if (_openSince is { } since)
        {
            if (Time.Real - since >= SteadySeconds) nConnectCount = 0;
            _openSince = null;
            _connecting = true;
            Lost?.Invoke();
            // The owner may have closed the connection in the event.
            if (!_connecting) return;
        }
        if (nConnectCount < MostTries)
        {
            Tween.After((2 * nConnectCount) + 2, ConnectToServer, realTime: false, _owner, id: this);
        }
        else
        {
            Forget();
            GivenUp?.Invoke();
        }
    }
}
