using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_LonghuServer;

namespace Client.Games.LongHu;

/// <summary>Turns what the game server reports into messages of the room. Each record is read and checked here, once.</summary>
public sealed class CMD_ReceiveLonghu : NetBase
{
    protected override void OnCreated()
    {
        On<MsgUShortByteArray>(15027, packet => ReceiveData(packet.subID, packet.bytes));
        On<MsgByteArray>(15032, scene => SendMsg(new MsgByteArray(35003, scene.value)));
        On<MsgUInt>(15031, user => SendMsg(new MsgUInt(35004, user.value)));
    }

    private void ReceiveData(ushort sub, byte[] bytes)
    {
        switch (sub)
        {
            case 99: Post<CMD_S_GameFree>(35006, bytes); break;
            case 100: Post<CMD_S_GameStart>(35007, bytes); break;
            case 101: Post<CMD_S_PlaceBet>(35010, bytes); break;
            case 102: Post<CMD_S_GameEnd>(35008, bytes); break;
            case 106: SendMsg(new MsgArr<tagServerGameRecord>(35009, Record.Read<CMD_S_GameRecords>(bytes).Rounds)); break;
            default:
                Log.Info($"游戏未处理消息SubID:{sub}");
                if (sub > 1000) Log.Info($"c辅助ID大于1000 SubID:{sub}");
                break;
        }
    }

    private void Post<T>(ushort id, byte[] bytes)
        where T : Record, new()
    {
        var record = Record.Read<T>(bytes);
        if (Admits(record)) SendMsg(new Msg<T>(id, record));
        else Log.Warn($"{typeof(T).Name} names an area or a card that does not exist");
    }

    private static bool Admits(Record record) => record switch
    {
        CMD_S_PlaceBet bet => bet.cbBetArea < Areas && bet.lBetScore > 0,
        CMD_S_GameEnd end => IsCard(end.cbTableCardArray[0, 0]) && IsCard(end.cbTableCardArray[1, 0]),
        _ => true,
    };
}
