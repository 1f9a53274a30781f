using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Engine;
using Protocol;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

/// <summary>
/// The player's line to the chat server, open as long as he is logged on. It sends what concerns friends and the dragon's
/// palace; what is asked while the line is down is lost, but opens it again.
/// </summary>
public sealed class ChatModels : NetBase
{
    private const int nSocketID = 2;

    /// <summary>Seconds until a lost line is opened again.</summary>
    private const float ReconnectDelay = 4;

    private readonly Dictionary<ushort, Action<MsgBase>> _requests = [];

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public override void ProcessEvent(MsgBase tmpMsg) => _requests[tmpMsg.msgId](tmpMsg);

    /// <summary>Until the next logon.</summary>
    public void Disconnect()
    {
        CancelCalls(ConnectChatServer);
        AppConst.Network.CloseConnect(nSocketID);
    }

    /// <summary>For scripts.</summary>
    public void SendToChatSvr(uint wMainCmd, uint wSubCmdID, int wHandleCode, byte[]? wByteBuffer) =>
        AppConst.Network.SendToSvr(nSocketID, (int)wMainCmd, (int)wSubCmdID, wByteBuffer);

    protected override void OnCreated()
    {
        var replies = AddComponent<ChatReplies>();
        AppConst.Network.AddEvent(nSocketID, HandleNetworkStatusChangeEvent);
        foreach (var main in ChatReplies.Mains) AppConst.Network.RegisterHandler(nSocketID, main, replies.Receive);

        _requests[15042] = _ => ChatLogin();
        _requests[15046] = _ => SendData(6, 1);
        Ask<MsgInt>(15142, m => SendData(6, 2, new CMD_CS_C_ChangeAttackPalaceDB { nEnterValue = m.value }));
        Ask<MsgInt>(15143, m => SendData(6, 3, new CMD_CS_C_OpenTreasureBoxPalaceDB { nEnterValue = m.value }));
        _requests[15144] = _ => SendData(6, 4);
        _requests[15161] = _ => SendData(3, 131);
        Ask<MsgUInt>(15162, m => SendData(3, 103, new CMD_GC_SearchByGameID { dwSearchByGameID = m.value }, "CMD_GC_USER.SUB_GC_SEARCH_USER"));
        Ask<Msg<uint, byte>>(15163, m => SendData(3, 130, new CMD_GC_ApplyForFriend { dwUserID = Me.m_dwUserID, dwFriendID = m.value1, cbGroupID = m.value2 }, "CMD_GC_USER.SUB_GC_APPLYFOR_FRIEND"));
        Ask<Msg<uint, byte>>(15164, m => SendData(3, 106, new CMD_GC_DeleteFriend { dwUserID = Me.m_dwUserID, dwFriendUserID = m.value1, cbGroupID = m.value2 }, "CMD_GC_USER.SUB_GC_DELETE_FRIEND"));
        Ask<Msg<uint, byte, byte>>(15165, m => SendData(3, 102, new CMD_GC_RespondFriend { dwUserID = Me.m_dwUserID, dwRequestID = m.value1, cbRequestGroupID = m.value2, bAccepted = m.value3 }, "CMD_GC_USER.SUB_GC_RESPOND_FRIEND"));
        Ask<Msg<CMD_GC_UserChat>>(15166, m => SendData(3, 100, m.value));
        _requests[15167] = _ => SendData(3, 124, new CMD_GC_GetListFriend(), "CMD_GC_USER.SUB_GC_LOAD_USER_FRIEND");
        RegisterSelf(this, msgIds = [.. _requests.Keys]);
    }

    private void Ask<T>(ushort id, Action<T> send)
        where T : MsgBase => _requests[id] = m => send((T)m);

    private void ChatLogin()
    {
        _ = float.TryParse(Util.GetNumber2(AppConst.RESVERSION), out var version);
        SendData(1, 101, new CMD_GC_MB_LogonByUserID
        {
            dwUserID = Me.m_dwUserID,
            szPassword = Me.m_dynamicpass,
            wPlatID = AppConst.Channel,
            fAppVer = AppConst.VERSION,
            fResVer = version,
        }, "CMD_GC_LOGON.CMD_GR_LogonFriend");
    }

    /// <param name="name">For the log.</param>
    private void SendData(int MainID, int SubID, Record? request = null, string? name = null)
    {
        if (name != null) LogToFile.LogServer($"[C]{name}");
        if (AppConst.Network.IsConnectionVaild(nSocketID))
        {
            AppConst.Network.SendToSvr(nSocketID, MainID, SubID, request?.ToBytes());
            return;
        }
        Log.Info($"ChartModels: MainID  {MainID} SubID {SubID} 网络未连接");
        ConnectChatServer();
    }

    private void ConnectChatServer()
    {
        CancelCalls(ConnectChatServer);
        if (AppConst.Network.IsConnectionVaild(nSocketID)) return;
        Log.Info($"链接聊天服务器 {AppConst.LoginAddress}  {AppConst.ChartPort}");
        AppConst.Network.Connect(nSocketID, AppConst.LoginAddress, AppConst.ChartPort);
    }

    private void HandleNetworkStatusChangeEvent(int nID, NetManager.Status wError)
    {
        switch (wError)
        {
            case NetManager.Status.Connected: ChatLogin(); break;
            case NetManager.Status.TimeOut: Disconnect(); break;
            case NetManager.Status.Disconnected: CallAfter(ReconnectDelay, ConnectChatServer); break;
        }
    }
}
