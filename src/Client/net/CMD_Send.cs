using Client.Boot;
using Client.Framework;
using Client.Hall;
using Protocol;

namespace Client.Net;

/// <summary>Turns messages into requests to the hall and chat servers: a table from message id to what it sends.</summary>
public sealed partial class CMD_Send : NetBase
{
    private readonly Dictionary<ushort, Action<MsgBase>> _requests = [];

    /// <summary>One request a connection: opened for it, closed when the reply has come.</summary>
    public static RequestQueue Hall { get; private set; } = new(RequestWay.Hall);

    /// <summary>The same from inside a game.</summary>
    public static RequestQueue GameLogin { get; private set; } = new(RequestWay.GameLogin);

    /// <summary>One connection that stays, and begins with a logon.</summary>
    public static RequestQueue Chat { get; private set; } = new(RequestWay.Chat);

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public override void ProcessEvent(MsgBase tmpMsg) => _requests[tmpMsg.msgId](tmpMsg);

    protected override void OnCreated()
    {
        Hall = new RequestQueue(RequestWay.Hall);
        GameLogin = new RequestQueue(RequestWay.GameLogin);
        Chat = new RequestQueue(RequestWay.Chat);

        AddQueue();
        AddLogons();
        AddHall();
        AddChat();
        RegisterSelf(this, msgIds = [.. _requests.Keys]);
    }

    private void AddQueue()
    {
        On(15010, Hall.SendNext);
        On(15014, Chat.SendNext);
        On(15019, GameLogin.SendNext);
        On(15024, Hall.DropFirst);
        On(15021, GameLogin.DropFirst);
        On(15025, Hall.Clear);
        On(15035, () => Validate(Hall));
        On(15041, () => Validate(Chat));
        On(15043, () => Validate(GameLogin));
        On(15023, () => SendHeartBeat(Hall));
        On(15022, () => SendHeartBeat(GameLogin));
        On(15015, ResatChatQueueMessage);
        On(15013, SendChatMessages);
    }

    private void On(ushort id, Action action) => _requests[id] = _ => action();

    /// <summary>What a message of another type asks for cannot be known; it sends nothing.</summary>
    private void On<T>(ushort id, Action<T> action)
        where T : MsgBase => _requests[id] = m =>
    {
        if (m is T msg) action(msg);
    };

    private static void Validate(RequestQueue to) => to.Send(0, 2, new TCP_Validate().ToBytes());

    private static void SendHeartBeat(RequestQueue to) => to.Send(0, 1, null);

    private static void LogRequest(string? name)
    {
        if (name != null) LogToFile.LogServer($"[C]{name}");
    }}
