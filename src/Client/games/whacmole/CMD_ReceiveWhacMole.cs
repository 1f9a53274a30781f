using Client.Framework;
using Engine;
using Protocol;

namespace Client.Games.GameWhacMole;

/// <summary>Reads and checks the packets of the whack-a-mole server, and passes them on as messages.</summary>
public sealed class CMD_ReceiveWhacMole : NetBase
{
    private readonly Dictionary<ushort, Action<byte[]>> _replies = [];

    public CMD_ReceiveWhacMole()
    {
        Give(MoleMessages.Scene);
        Give(MoleMessages.Config);
        Give(MoleMessages.Moles);
        Give(MoleMessages.BossMoles);
        Give(MoleMessages.Struck);
        // Command 103 says that the ice has melted. The client has its own countdown for that.
        _replies[103] = static _ => { };
        Give(MoleMessages.SceneEnds);
        Give(MoleMessages.BoxOpened);
        Give(MoleMessages.UserCameOrLeft);
        Give(MoleMessages.Scores);
    }

    public void ReceiveData(ushort SubID, byte[] bytes)
    {
        if (_replies.TryGetValue(SubID, out var reply)) reply(bytes);
        else Log.Info($"游戏未处理消息SubID:{SubID}");
    }

    protected override void OnCreated() => On(RoomRequests.GamePacket, packet => ReceiveData(packet.subID, packet.bytes));

    private void Give<T>(Message<T> message)
        where T : Record, new() => _replies[(ushort)PacketAttribute.Of(typeof(T)).Sub] = bytes =>
    {
        var record = Record.Read<T>(bytes);
        if (WhacMoleDoor.Admits(record)) message.Send(record);
    };
}
