using Client.Boot;

namespace Client.Net;

/// <summary>The messages by which one way to a server is used, and where it leads.</summary>
/// <param name="Event">What its connection reports.</param>
/// <param name="Packet">A received packet, on the way to its handler.</param>
/// <param name="Validate">Sends the packet that opens every connection.</param>
/// <param name="Next">Sends the next request.</param>
public sealed record RequestWay(
    string Name, DataType DataType, Func<(string Ip, int Port)> Server,
    ushort Connect, ushort Send, ushort Disconnect, ushort Event, ushort Packet, ushort Validate, ushort Next)
{
    public static RequestWay Hall { get; } = new(
        "", DataType.Data_Login, LoginServer, 15001, 15002, 15003, 15008, 15009, 15035, 15010);

    public static RequestWay GameLogin { get; } = new(
        "游戏内登陆", DataType.Data_GameLogin, LoginServer, 15001, 15002, 15003, 15016, 15017, 15043, 15019);

    public static RequestWay Chat { get; } = new(
        "聊天服务器", DataType.Data_Login, ChatServer, 15004, 15005, 15006, 15011, 15012, 15041, 15014);

    private static (string, int) LoginServer() => (AppConst.LoginAddress, AppConst.LoginPort);

    private static (string, int) ChatServer() => (AppConst.ChatAddress, AppConst.ChartPort);
}
