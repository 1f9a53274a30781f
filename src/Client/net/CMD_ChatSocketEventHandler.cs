/*
 * Empties the chat queue when the connection is lost and calls Reconnect 60 seconds later, which
 * posts nothing if chat is connected again or the game is at login by then.
 */
using Client.Boot;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Net;

/// <summary>Follows the connection to the chat server, and opens it again a minute after it was lost.</summary>
public sealed class CMD_ChatSocketEventHandler() : SocketEventHandler(RequestWay.Chat)
{
    private const float ReconnectDelay = 60;

    protected override RequestQueue Queue => CMD_Send.Chat;

    protected override void OnConnectFailed()
    {
        Queue.DropFirst();
        Post(25020);
    }

    protected override void OnDisconnected()
    {
        Queue.Clear();
        // Without this, two disconnects within a minute would leave two pending calls.
        CancelCalls(Reconnect);
        CallAfter(ReconnectDelay, Reconnect);
    }

    protected override void OnServerDisconnected()
    {
        GlobalTip.Instance?.HideLoadingTip();
        OnDisconnected();
    }

    private void Reconnect()
    {
        if (AppConst.ChatDontReconRTL || Queue.Connected || State == GameState.Login) return;
        Post(15015, 15014);
    }
}
