using Client.Boot;
using Client.Framework;
using Engine;

namespace Client.Net;

/// <summary>
/// Hands the packets of the message-driven connections to whoever registered for their main command.
/// The handlers are of the same kind as those of a socket id, so that one can serve both.
/// </summary>
public sealed class CMD_Receive : NetBase
{
    private readonly Dictionary<(ushort Way, ushort Main), Action<Packet>> _handlers = [];

    public static CMD_Receive Instance { get; private set; } = null!;

    public void RegisterHandler(RequestWay way, ushort cmd, Action<Packet> handler) => _handlers[(way.Packet, cmd)] = handler;

    public override void ProcessEvent(MsgBase tmpMsg)
    {
        var packet = new Packet(((NetMsg)tmpMsg).byteMessage);
        Log.Info($"返回消息MainID：{packet.MainCmd}       SubID:{packet.SubCmd}      长度：{packet.Bytes.Length}");
        if (_handlers.TryGetValue((tmpMsg.msgId, packet.MainCmd), out var handler)) handler(packet);
        else Log.Info($"未处理消息MainID：{packet.MainCmd}       SubID:{packet.SubCmd}");
    }

    protected override void OnCreated()
    {
        Instance = this;
        RegisterSelf(this, msgIds = [RequestWay.Hall.Packet, RequestWay.Chat.Packet, RequestWay.GameLogin.Packet]);
        RegisterHandler(RequestWay.Hall, 0, packet => OnHeartBeat(packet, 15023));
        RegisterHandler(RequestWay.GameLogin, 0, packet => OnHeartBeat(packet, 15022));
    }

    private void OnHeartBeat(Packet packet, ushort answer)
    {
        if (packet.SubCmd != 1) return;
        SendMsg(new MsgBase(answer));
        LogToFile.LogServer("[S]CMD_HeartBeat.SUB_HeartBeat");
    }
}
