using Client.Framework;
using Engine;
using Protocol;

namespace Client.Games.GameWhacMole;

/// <summary>Turns what the game server reports into messages of the room; each packet is read and checked here, once.</summary>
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
        // The ice has melted; the room's own countdown has shown it.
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
