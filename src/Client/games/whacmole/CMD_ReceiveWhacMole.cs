using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

/// <summary>Turns what the game server reports into messages of the room; each packet is read and checked here, once.</summary>
public sealed class CMD_ReceiveWhacMole : NetBase
{
    private readonly Dictionary<ushort, Action<byte[]>> _replies = [];

    public CMD_ReceiveWhacMole()
    {
        Give<CMD_PM_S_SendMoleScene>(98, 36001);
        Give<CMD_PM_S_ServerConfigFour>(99, 36002);
        Give<CMD_PM_S_SendMole>(100, 36004);
        Give<CMD_PM_S_SendBossMole>(101, 36005);
        Give<CMD_PM_S_AttackResult>(102, 36006);
        // The ice has melted; the room's own countdown has shown it.
        _replies[103] = static _ => { };
        Give<CMD_PM_S_SceneEnd>(104, 36007);
        Give<CMD_PM_S_OpenBox>(105, 36008);
        Give<CMD_PM_S_UserAction>(106, 36009);
        Give<CMD_PM_S_UpdateScore>(107, 36010);
    }

    public void ReceiveData(ushort SubID, byte[] bytes)
    {
        if (_replies.TryGetValue(SubID, out var reply)) reply(bytes);
        else Log.Info($"游戏未处理消息SubID:{SubID}");
    }

    protected override void OnCreated() => On<MsgUShortByteArray>(15027, packet => ReceiveData(packet.subID, packet.bytes));

    private void Give<T>(ushort sub, ushort id)
        where T : Record, new() => _replies[sub] = bytes =>
    {
        var record = Record.Read<T>(bytes);
        if (WhacMoleDoor.Admits(record)) SendMsg(new Msg<T>(id, record));
    };
}
