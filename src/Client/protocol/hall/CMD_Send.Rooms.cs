/*
 * Offers scripts one method for each request to a room. Most build a record, often with
 * GameService's help, and pass it to AskRoom, which takes the command numbers from the record's
 * type and sends it over the room connection. A few take another way: the ranking of small games
 * uses the game login connection, server lists go through GameList, and leaving is a message
 * instead of a packet.
 */
using Client.Boot;
using Client.Fishing.GameFish;
using Client.Framework;
using Client.Room;
using Protocol;
using static Protocol.CMD_GF_FRAME;
using static Protocol.CMD_GR_STATUS;
using static Protocol.CMD_GR_USER;

namespace Client.Net;

// Requests of scripts to a room. Their answers are handled by <see cref="Room.GameService"/>.
public sealed partial class CMD_Send
{
    public void SendSmallLogin() => AskRoom(GameService.SmallGameLogon());

    public void SendRoomLogin() => AskRoom(GameService.RoomLogon());

    public void SendUserSitDown() => AskRoom(GameService.AnySeat());

    /// <summary>
    /// The three MatchSeat requests differ in the argument they pass: a password, a table number or
    /// the rules of a new table.
    /// </summary>
    public void SendUserSitDownCard(MsgString password) => AskRoom(GameService.MatchSeat(password: password.item));

    public void SendUserSitDownMATCH(MsgUShort table) => AskRoom(GameService.MatchSeat(table.value));

    public void SendUserSitDownNewRoomMATCH(Msg<tagMobileMatchRules> rules) => AskRoom(GameService.MatchSeat(rules: rules.value));

    /// <summary>
    /// This request has no content and no record type, so its command numbers are given directly.
    /// It therefore bypasses the overload that logs requests.
    /// </summary>
    public void SendTableChange() => AskRoom(164, 10, null);

    /// <summary>
    /// Names the game's data type, which the method Of resolves to the room connection.
    /// </summary>
    public void SendLeaveGame() => SendMsg(new TCPDisconnect(15003, DataType.Data_Game));

    public void SendGameOption() => AskRoom(new CMD_GF_GameOption());

    public void SendFRAMEModifyIDCARD(Msg<string, string> proof) =>
        AskRoom(new CMD_GF_Certification { szUserNickName = proof.value1, szUserIDCard = proof.value2 });

    /// <summary>Sends the settings of a private table.</summary>
    public void SendGameConfig() => AskRoom(GameKind.Instance.Settings());

    /// <summary>
    /// Repeats the steps of AskRoom for a record, because this request goes over Net.GameLogin.
    /// </summary>
    public void SendRequestRewardMoneyTop(MsgByte game)
    {
        var request = new CMD_GR_C_LoadSmallGameTop { cbTopType = game.value };
        var command = PacketAttribute.Of(request.GetType());
        Net.GameLogin.Ask(command.Main, command.Sub, request.ToBytes());
    }

    /// <summary>
    /// GameList empties the known rooms when it sends this, and keeps only the last request while
    /// its connection is still opening.
    /// </summary>
    public void SendRoomServerListRequest(MsgArr<ushort> kinds) => AppConst.gameList.SendRoomServerListRequest(kinds.value);

    public void SendRoomServerListRequestByLevel(Msg<ushort, ushort, byte> level) =>
        AppConst.gameList.SendRoomServerListRequestByLevel(level.value1, level.value2, level.value3);

    /// <summary>
    /// The record's type must have a PacketAttribute, as both command numbers are taken from it.
    /// </summary>
    private static void AskRoom(Record request)
    {
        var command = PacketAttribute.Of(request.GetType());
        AskRoom(command.Main, command.Sub, request.ToBytes());
        LogToFile.LogRequest(command);
    }

    /// <summary>Sends a request. The first one opens the connection, which then stays open.</summary>
    private static void AskRoom(int main, int sub, byte[]? bytes)
    {
        // Checked for each request, so after a lost connection the next request goes through Ask
        // again.
        if (Net.Room.IsConnected) Net.Room.Send(main, sub, bytes);
        else Net.Room.Ask(main, sub, bytes);
    }
}
