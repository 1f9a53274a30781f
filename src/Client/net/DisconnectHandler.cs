/*
 * Closes the chat connection on 15006, and the hall and game login connections on 15003, through
 * the NetManager component, without which either message throws.
 */
using Client.Framework;

namespace Client.Net;

/// <summary>Closes the message-driven connections when an exchange is over.</summary>
public sealed class DisconnectHandler : NetBase
{
    protected override void OnCreated() => RegisterSelf(this, msgIds = [15003, 15006]);

    public override void ProcessEvent(MsgBase tmpMsg)
    {
        var net = GetComponent<NetManager>()!;
        if (tmpMsg.msgId == 15006)
        {
            net.Chat.DisConnect();
            return;
        }
        net.Hall.DisConnect();
        net.GameLogin.DisConnect();
    }
}
