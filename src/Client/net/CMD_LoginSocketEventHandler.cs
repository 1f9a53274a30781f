using Client.Ui;

namespace Client.Net;

/// <summary>Follows the connection to the login server that is used inside a game.</summary>
public sealed class CMD_LoginSocketEventHandler() : SocketEventHandler(RequestWay.GameLogin)
{
    protected override RequestQueue Queue => CMD_Send.GameLogin;

    protected override void OnConnectFailed() => Post(15021);

    protected override void OnServerDisconnected()
    {
        GlobalTip.Instance?.HideLoadingTip();
        Post(15019);
    }
}
