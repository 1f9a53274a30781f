/*
 * Turns the events of one connection into the state of its request queue and into further
 * messages. Each event reaches ProcessEvent as a NetMsg; if it changes the connection, the queue's
 * flags are set before any id is posted or any hook runs, so that what follows sees the new state.
 * Subclasses supply the queue and decide what a failed or dropped connection leads to.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Net;

/// <summary>Follows the connection of one way: keeps its requests moving, and hands its packets to the receiver.</summary>
public abstract class SocketEventHandler(RequestWay way) : NetBase
{
    protected abstract RequestQueue Queue { get; }

    protected static GameState State => HallDataMgr.Instance.m_loginSetting.m_bStartGame;

    public override void ProcessEvent(MsgBase tmpMsg)
    {
        if (tmpMsg is not NetMsg msg) return;
        switch (msg.error)
        {
            case ErrorSocket.RecvSuccess:
                // The same object goes out again under the packet id. OnCreated registers just the
                // event id, so it doesn't come back here.
                msg.msgId = way.Packet;
                SendMsg(msg);
                break;

            case ErrorSocket.ConnectSuccess:
                Tell("连接成功");
                (Queue.Connected, Queue.Connecting) = (true, false);
                // The order matters: the packet that opens a connection must precede the first
                // waiting request.
                Post(way.Validate, way.Next, msg.ubackID);
                break;

            case ErrorSocket.ConnectUnSuccessUnKnow:
                Tell($"连接失败 {msg.exception}");
                (Queue.Connected, Queue.Connecting) = (false, false);
                OnConnectFailed();
                break;

            case ErrorSocket.ConnectRepeatError:
                Tell("连接重复");
                // Connected stays as it is, because the socket reports this when it already has a
                // connection, which it keeps.
                Queue.Connecting = false;
                break;

            case ErrorSocket.DiConnectSuccess:
                Tell("断开成功");
                (Queue.Connected, Queue.Connecting) = (false, false);
                OnDisconnected();
                break;

            case ErrorSocket.ServerDisconnect:
                Tell($"服务端断开 {msg.exception}");
                (Queue.Connected, Queue.Connecting) = (false, false);
                OnServerDisconnected();
                break;

            case ErrorSocket.InternetReachabilityChanged:
                Tell($"网络环境发生改变 {Host.Current.Reachability}");
                // A change from one network to another is only logged.
                if (Host.Current.Reachability == Reachability.None) OnNetworkLost();
                break;
        }
    }

    protected override void OnCreated() => RegisterSelf(this, msgIds = [way.Event]);

    protected abstract void OnConnectFailed();

    /// <summary>
    /// With the flags cleared, RequestQueue.SendNext opens a new connection if a request still
    /// waits.
    /// </summary>
    protected virtual void OnDisconnected() => Post(way.Next);

    protected abstract void OnServerDisconnected();

    protected virtual void OnNetworkLost() => Post(way.Disconnect);

    protected void Post(params ReadOnlySpan<ushort> ids)
    {
        foreach (var id in ids) SendMsg(new MsgBase(id));
    }

    /// <summary>Without a network there is nothing to do but to log on again.</summary>
    protected static void ReturnToLogin()
    {
        if (State == GameState.Login) return;
        // The next logon must not look for the game that was lost.
        var me = HallDataMgr.Instance.m_accountData;
        (me.m_dwKindID, me.m_dwServer) = (0, 0);
        GlobalTip.Instance?.ShowErrorTip("当前无网络，请联网后重新登录。");
        SceneManager.Instance.ReturnToLogin();
    }

    private void Tell(string what) => LogToFile.Log($"MSG:{way.Name}{what}");
}
