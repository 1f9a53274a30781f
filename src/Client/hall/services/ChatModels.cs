/*
 * Keeps the socket to the chat server, logs the player on there, and routes each packet by its
 * main and sub command through a table filled in OnCreated. A bus message starts ChatLogin, which
 * connects first if it must and is called again once the status says Connected. Any other status
 * leads to a new attempt after four seconds, unless Disconnect has marked the line as closed.
 * Handlers store what arrives in HallDataMgr where it is kept, and then announce it by message id.
 */
using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_CM_SYSTEM;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>
/// The player's line to the chat server, open as long as he is logged on: friends, news, deliveries. What it brings is filed and
/// told on the bus; a table names for each reply what happens.
/// </summary>
public sealed class ChatModels : NetBase
{
    private const int SocketID = 2;

    /// <summary>
    /// Filled once in OnCreated. The key needs both numbers, since main commands 1 and 3 number
    /// their sub commands separately.
    /// </summary>
    private readonly Dictionary<(int Main, int Sub), Action<Packet>> _replies = [];
    /// <summary>
    /// True while no connection is wanted, which is also the state before the first logon. It
    /// separates a line that was closed on purpose from one that was lost and has to be dialled
    /// again.
    /// </summary>
    private bool _closed = true;

    private static HallDataMgr Data => HallDataMgr.Instance;

    private static CAccountData Me => Data.m_accountData;

    /// <summary>
    /// The id needs no check, because 15042 is the only message registered in OnCreated.
    /// </summary>
    public override void ProcessEvent(MsgBase tmpMsg) => ChatLogin();

    /// <summary>Until the next logon.</summary>
    public void Disconnect()
    {
        // Set before the connection is closed, so that a status reported by the closing does not
        // schedule a reconnect.
        _closed = true;
        AppConst.Network.CloseConnect(SocketID);
    }

    protected override void OnCreated()
    {
        RegisterSelf(this, msgIds = [15042]);
        AppConst.Network.AddEvent(SocketID, OnStatus);
        // Packets reach the table only for these two main commands; an entry under another one
        // would also need its number here.
        foreach (var main in new[] { 1, 3 }) AppConst.Network.RegisterHandler(SocketID, (uint)main, OnReply);

        _replies[(1, 200)] = packet => Data.m_LogonEchoData.data = packet.Read<CMD_GC_LogonEcho>();
        _replies[(1, 210)] = packet => LogOff(packet.Read<CMD_GC_LogonEcho>().szDescribeString);
        _replies[(1, 303)] = packet => ReceiveFriends(packet.Read<CMD_GC_UserFriendInfo>());
        _replies[(1, 306)] = packet => LogOff(packet.Read<CMD_GC_UserLogonAfresh>().wNotifyMessage);
        Post<CMD_GC_RespondUserChatNotify>(200, 26156);
        Post<CMD_GC_RespondUserChatNotify>(214, 26157);
        _replies[(3, 201)] = packet => ReceiveApply(packet.Read<CMD_GC_ApplyForNotify>());
        _replies[(3, 401)] = packet => ReceiveSystemMessage(packet.Read<CMD_CM_SystemMessage>());
        _replies[(3, 501)] = packet => Array.ForEach(packet.ReadAll<tagMessageEcho>(), echo => GlobalTip.Instance?.ProductGlobalMsg(echo));
        Post<tagActivityAnswer>(502, 26170, 32077);
        _replies[(3, 510)] = packet => ReceiveDelivery(packet.Read<CMD_GC_UserDomePayResult>());
        // The packet's content is not read: its arrival alone raises the count of mails by one,
        // and 26122 tells of it.
        _replies[(3, 511)] = _ =>
        {
            Data.m_loginSetting.m_cbSeeEmailCount++;
            SendMsg(new MsgBase(26122));
        };
    }

    /// <summary>
    /// Enters a reply on main 3 that is only passed on. The packet is read once, and each id gets
    /// the same record, so a receiver that changed it would change it for the next one too. Sub
    /// 502, for example, goes out as 26170 and then as 32077.
    /// </summary>
    private void Post<T>(int sub, params ushort[] ids)
        where T : Record, new() => _replies[(3, sub)] = packet =>
    {
        var record = packet.Read<T>();
        foreach (var id in ids) SendMsg(new Msg<T>(id, record));
    };

    /// <summary>
    /// Takes two passes when the line is down: the first only connects and returns, and the second,
    /// called by OnStatus on Connected, sends the logon. With a valid connection the logon goes out
    /// at once.
    /// </summary>
    private void ChatLogin()
    {
        _closed = false;
        if (!AppConst.Network.IsConnectionVaild(SocketID))
        {
            AppConst.Network.Connect(SocketID, AppConst.LoginAddress, AppConst.ChartPort);
            return;
        }
        LogToFile.LogServer("[C]CMD_GC_LOGON.CMD_GR_LogonFriend");
        // The resource version is sent as a number, without its leading p: "p12" becomes 12, and
        // text that is no number becomes 0.
        AppConst.Network.SendToSvr(SocketID, 1, 101, new CMD_GC_MB_LogonByUserID
        {
            dwUserID = Me.m_dwUserID,
            szPassword = Me.m_dynamicpass,
            wPlatID = AppConst.Channel,
            fAppVer = AppConst.VERSION,
            fResVer = float.TryParse(AppConst.RESVERSION.TrimStart('p'), out var version) ? version : 0,
        }.ToBytes());
    }

    private void OnStatus(int id, NetManager.Status status)
    {
        // Each status other than Connected, a failed attempt included, starts one more wait of
        // four seconds in real time, so attempts go on until one succeeds or Disconnect is called.
        if (status == NetManager.Status.Connected) ChatLogin();
        else if (!_closed) Tween.After(4, Reconnect, realTime: true, this);
    }

    private void Reconnect()
    {
        // Both conditions are checked again, as four seconds have passed: the player may have
        // left, or another attempt may have connected, and ChatLogin would then send a second
        // logon.
        if (!_closed && !AppConst.Network.IsConnectionVaild(SocketID)) ChatLogin();
    }

    private void OnReply(Packet packet)
    {
        // A packet without an entry in the table is no error; it only shows up in the log, which
        // is written after the handler has run.
        if (_replies.TryGetValue((packet.MainCmd, packet.SubCmd), out var reply)) reply(packet);
        LogToFile.LogServer($"[S]Chat {packet.MainCmd}/{packet.SubCmd}");
    }

    private static void LogOff(string reason)
    {
        SceneManager.Instance.ReturnToLogin();
        GlobalTip.Instance?.ShowErrorTip(reason);
    }

    private void ReceiveFriends(CMD_GC_UserFriendInfo friends)
    {
        // Friends are merged by user id: a known one is replaced, a new one added, and those that
        // the packet does not mention stay.
        foreach (var friend in friends.FriendInfo) Data.m_FriendInfo[friend.dwUserID] = friend;
        SendMsg(new MsgBase(26159));
    }

    private void ReceiveApply(CMD_GC_ApplyForNotify apply)
    {
        // A request id that is already filed keeps its first record, yet both messages are sent
        // again, the second with the new record.
        Data.m_ApplyFriend.TryAdd(apply.dwRequestID, apply);
        SendMsg(new MsgBase(26153));
        SendMsg(new Msg<CMD_GC_ApplyForNotify>(26154, apply));
    }

    private static void ReceiveSystemMessage(CMD_CM_SystemMessage message)
    {
        // The pattern covers all five states, so an empty text is never shown, whatever the state.
        // In a state not listed the message is dropped, not kept for later.
        if (message.szString != "" && Data.m_loginSetting.m_bStartGame is GameState.Hall or GameState.CardRoom or GameState.FishRoom or GameState.ReadpacketRoom or GameState.Game)
            GlobalTip.Instance?.ShowRollMsg(message.szString);
    }

    private void ReceiveDelivery(CMD_GC_UserDomePayResult delivery)
    {
        // These are new values that replace the old ones, not amounts to add. They are stored
        // before the messages go out, so that receivers who look at the account find them there.
        Me.m_MemberOrder = delivery.wMemberOrder;
        Me.i64CannonData = delivery.i64CannonData;
        Me.i64WingData = delivery.i64WingData;
        Me.m_PayCurrency = delivery.dMemberExp;
        SendMsg(new Msg<CMD_GC_UserDomePayResult>(32060, delivery));
        SendMsg(new Msg<CMD_GC_UserDomePayResult>(36013, delivery));
        SendMsg(new MsgBase(32058));
        SendMsg(new Msg<CMD_GC_UserDomePayResult>(26142, delivery));
        SendMsg(new MsgBase(26121));
        SendMsg(new MsgBase(27012));

        // Who hears of the delivery may still compare with the cannon that the player had.
        Me.nUserGunMul = delivery.nGunMul;
    }
}
