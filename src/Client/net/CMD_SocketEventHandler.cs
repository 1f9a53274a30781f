using Client.Boot;
using Client.Hall;
using Client.Tables;

namespace Client.Net;

/// <summary>Follows the connection to the hall.</summary>
public sealed class CMD_SocketEventHandler() : SocketEventHandler(RequestWay.Hall)
{
    protected override RequestQueue Queue => CMD_Send.Hall;

    // The request that asked for the connection is given up, and the login view says so.
    protected override void OnConnectFailed() => Post(15024, 25020);

    protected override void OnServerDisconnected()
    {
        Post(15025);
        if (State == GameState.Login) Post(25020);
    }

    protected override void OnNetworkLost()
    {
        switch (SceneManager.Instance.m_waitAddRoom)
        {
            case GameServerKindID.LongHu:
                Post(35012);
                break;
            case GameServerKindID.WhacMole:
                Post(36036);
                break;
            case GameServerKindID.Fish or GameServerKindID.FishRedPackage or GameServerKindID.FishBoom or GameServerKindID.FishCash or GameServerKindID.FishCrit:
                Post(32080);
                break;
        }
        base.OnNetworkLost();
        ReturnToLogin();
    }
}
