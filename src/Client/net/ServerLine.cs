using Client.Boot;
using Engine;

namespace Client.Net;

/// <summary>
/// A socket id whose connection comes back by itself when it fails or is lost, each time after a longer pause. After the
/// fifth attempt in a row the owner has to decide.
/// </summary>
public sealed class ServerLine
{
    private const int MostTries = 5;

    /// <summary>Seconds after which a connection counts. One that breaks sooner was a failed attempt.</summary>
    private const double Steady = 5;

    private readonly Component _owner;
    private readonly int _socketId;
    private readonly Func<(string Ip, int Port)> _server;
    private int nConnectCount;

    /// <summary>From an attempt until it succeeds or the line is closed; also while the next one is due.</summary>
    private bool _connecting;
    private double? _openSince;
    private Action? _request;

    public ServerLine(Component owner, int socketId, Func<(string Ip, int Port)> server)
    {
        (_owner, _socketId, _server) = (owner, socketId, server);
        AppConst.Network.AddEvent(socketId, HandleNetworkStatusChangeEvent);
    }

    public event Action? Connected;

    /// <summary>An open connection broke; the first attempt to open it again follows.</summary>
    public event Action? Lost;

    public event Action? GivenUp;

    public bool IsConnected => AppConst.Network.IsConnectionVaild(_socketId);

    /// <summary>Runs at once on an open connection, and otherwise as soon as there is one. Of several requests the last one waits.</summary>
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

    /// <summary>What was sent still goes out, and what waits is forgotten. Nobody connects again before the next request.</summary>
    public void Disconnect()
    {
        Tween.Kill(this);
        _request = null;
        Forget();
        AppConst.Network.CloseConnect(_socketId);
    }

    /// <summary>Gives the socket id back when the owner goes.</summary>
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
            if (Time.Real - since >= Steady) nConnectCount = 0;
            _openSince = null;
            _connecting = true;
            Lost?.Invoke();
            // The owner may do without it.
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
