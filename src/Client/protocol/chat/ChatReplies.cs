/*
 * Dispatches packets of the chat server to handlers that update HallDataMgr and inform views by
 * messages. OnCreated fills the table through the Add methods, and ChatModels registers Receive
 * for each main command in Mains. A packet then passes from Receive to the wrapper made by On,
 * which logs it, and usually on to Reply, which reads the record for the handler. ChatModels hears
 * each packet before Receive does, to settle open questions.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Ui;
using Protocol;
using static Protocol.CMD_GC_LOGON;
using Message = Client.Framework.Message;

namespace Client.Chat;

/// <summary>Handles packets of the chat server, by main and sub command.</summary>
public sealed partial class ChatReplies : NetBase
{
    /// <summary>
    /// Sub command under main command 1. ChatModels waits for it before it sends queued requests.
    /// </summary>
    public const int LogonSuccess = 200;

    /// <summary>
    /// Holds one handler per pair; registering a pair again replaces the earlier handler.
    /// </summary>
    private readonly Dictionary<(int Main, int Sub), Action<Packet>> _replies = [];

    /// <summary>The main commands: logon (1), friends, guild and news (3), dragon's palace (6), aquarium (8).</summary>
    public static ushort[] Mains { get; } = [1, 3, 6, 8];

    private static HallDataMgr Data => HallDataMgr.Instance;

    private static CAccountData Me => Data.m_accountData;

    private static GlobalTip? Tip => GlobalTip.Instance;

    public void Receive(Packet packet)
    {
        // Packets without a handler are dropped. Those of main commands 6 and 8 leave no trace in
        // the log.
        if (_replies.TryGetValue((packet.MainCmd, packet.SubCmd), out var reply)) reply(packet);
        else if (packet.MainCmd is 1 or 3) LogToFile.LogServer($"[S]未处理Chat消息MainID：{packet.MainCmd}\tSubID:{packet.SubCmd}");
    }

    protected override void OnCreated()
    {
        AddSession();
        AddFriends();
        AddGuild();
        AddNews();
        AddGames();
    }

    private void AddSession()
    {
        Reply<CMD_GC_LogonEcho>(echo => Data.m_LogonEchoData.data = echo);
        // Has the format of the logon answer, but ends the session and shows its text as the
        // reason.
        Reply<CMD_GC_LogonEcho>(210, echo => LogOff(echo.szDescribeString));
        Reply<CMD_GC_UserLogonAfresh>(notice => LogOff(notice.wNotifyMessage));
    }

    private static void LogOff(string reason)
    {
        SceneManager.Instance.ReturnToLogin();
        Tip?.ShowErrorTip(reason);
    }

    /// <param name="name">Name of the packet in the log; null if it isn't logged.</param>
    private void On(int main, int sub, string? name, Action<Packet> handle) => _replies[(main, sub)] = packet =>
    {
        if (name != null) LogToFile.LogServer($"[S]{name}");
        handle(packet);
    };

    private void Reply<T>(Action<T> handle)
        where T : Record, new() => Reply(PacketAttribute.Of(typeof(T)), handle);

    /// <summary>
    /// For a record type used by several commands: CMD_GC_ClubEcho, for example, is also registered
    /// for 328 and 329.
    /// </summary>
    private void Reply<T>(int sub, Action<T> handle)
        where T : Record, new() => Reply(PacketAttribute.Of(typeof(T), sub), handle);

    /// <summary>
    /// The record is read from the packet on arrival, after the log entry, so each packet yields
    /// its own record.
    /// </summary>
    private void Reply<T>(PacketAttribute command, Action<T> handle)
        where T : Record, new() => On(command.Main, command.Sub, command.Name, packet => handle(packet.Read<T>()));

    /// <summary>Sends a record as messages, unchanged.</summary>
    private void Pass<T>(params Message<T>[] messages)
        where T : Record, new() => Reply<T>(record =>
    {
        // The packet is read once, and the messages get that record in the order given.
        foreach (var message in messages) message.Send(record);
    });

    private void Pass<T>(int sub, Message<T> message)
        where T : Record, new() => Reply<T>(sub, message.Send);

    private void Post(params ReadOnlySpan<Message> messages)
    {
        foreach (var message in messages) message.Send();
    }

    private static void Fly(string text) => Tip?.ShowFlyTips(text);
}
