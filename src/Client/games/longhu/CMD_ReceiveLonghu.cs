/*
 * Decodes the room's packets by their sub number and sends them on as typed messages, most of
 * which GameplayManager handles. The bytes of a scene go on undecoded, because their layout
 * depends on the state of the table, which the receiver looks up. Bets and round ends must pass
 * Admits first, since handlers use their areas as indexes and their cards in picture names.
 */
using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_LonghuServer;

namespace Client.Games.LongHu;

/// <summary>Reads and checks the packets of the dragon-and-tiger server, and passes them on as messages.</summary>
public sealed class CMD_ReceiveLonghu : NetBase
{
    protected override void OnCreated()
    {
        On(RoomRequests.GamePacket, packet => ReceiveData(packet.subID, packet.bytes));
        On(RoomRequests.Scene, CardMessages.Scene.Send);
        On(RoomRequests.UserLeft, CardMessages.UserLeft.Send);
    }

    private void ReceiveData(ushort sub, byte[] bytes)
    {
        switch (sub)
        {
            case 99: Post(CardMessages.BetsOpenSoon, bytes); break;
            case 100: Post(CardMessages.BetsOpen, bytes); break;
            case 101: Post(CardMessages.BetPlaced, bytes); break;
            case 102: Post(CardMessages.RoundEnds, bytes); break;
            case 106: CardMessages.Rounds.Send(Record.Read<CMD_S_GameRecords>(bytes).Rounds); break;
            default:
                Log.Info($"游戏未处理消息SubID:{sub}");
                if (sub > 1000) Log.Info($"c辅助ID大于1000 SubID:{sub}");
                break;
        }
    }

    private void Post<T>(Message<T> message, byte[] bytes)
        where T : Record, new()
    {
        var record = Record.Read<T>(bytes);
        // A record that fails is dropped whole, so no handler runs for it.
        if (Admits(record)) message.Send(record);
        else Log.Warn($"{typeof(T).Name} contains an area or a card that doesn't exist");
    }

    /// <summary>
    /// An area equal to Areas would already be past the end of tableAmounts. A record without a
    /// case here passes.
    /// </summary>
    private static bool Admits(Record record) => record switch
    {
        CMD_S_PlaceBet bet => bet.cbBetArea < Areas && bet.lBetScore > 0,
        CMD_S_GameEnd end => IsCard(end.cbTableCardArray[0, 0]) && IsCard(end.cbTableCardArray[1, 0]),
        _ => true,
    };
}
