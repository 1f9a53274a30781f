using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_GC_LOGON;
using static Protocol.CMD_GC_USER;

namespace Client.Chat;

/// <summary>
/// The connection to the chat server, open while the player is logged on. Requests wait until the server has accepted the logon.
/// If it can't be reached, they are dropped and the player is told.
/// </summary>
public sealed partial class ChatModels : NetBase
{
    private const int nSocketID = 2;

    /// <summary>Seconds until a lost connection is opened again.</summary>
    private const float ReconnectDelay = 4;

    /// <summary>Seconds in which the server must accept a logon.</summary>
    private const float Patience = 10;

    private readonly List<(int Main, int Sub, byte[]? Bytes)> _waiting = [];
    private bool _connecting;
    private bool _accepted;

    /// <summary>Whether the connection was down, so that purchases may have been missed. The purse is then read again.</summary>
    private bool _missedNews;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>Whether requests are sent at once. A lost connection is opened again by itself.</summary>
    public bool IsOpen => _accepted;

    /// <summary>Closes the connection until the next logon.</summary>
    public void Disconnect()
    {
        Close();
        _missedNews = false;
        _waiting.Clear();
        CancelCalls(ConnectChatServer);
    }

    /// <summary>Sends a request of a script.</summary>
    public void SendToChatSvr(uint wMainCmd, uint wSubCmdID, int wHandleCode, byte[]? wByteBuffer) => Send((int)wMainCmd, (int)wSubCmdID, wByteBuffer);

    protected override void OnCreated()
    {
        var replies = AddComponent<ChatReplies>();
        AppConst.Network.AddEvent(nSocketID, HandleNetworkStatusChangeEvent);
        foreach (var main in ChatReplies.Mains)
        {
            AppConst.Network.RegisterHandler(nSocketID, main, OnPacket);
            AppConst.Network.RegisterHandler(nSocketID, main, replies.Receive);
        }
        AppConst.Network.RegisterHandler(nSocketID, 1, packet =>
        {
            if (packet.SubCmd == ChatReplies.LogonSuccess) OnAccepted();
        });

        AddSession();
        AddFriends();
        AddPalace();
        AddGuild();
        AddEvents();
    }

    private void AddSession()
    {
        On(HallRequests.LogOnToChat, () =>
        {
            if (AppConst.Network.IsConnectionVaild(nSocketID)) ChatLogin();
            else ConnectChatServer();
        });
        // Scripts can use this connection like one of their own.
        On(HallRequests.OpenChatLine, ConnectChatServer);
        On(HallRequests.SendOverChatLine, msg =>
        {
            PacketCipher.Decipher(msg.packet);
            var packet = new Packet(msg.packet);
            Send(packet.MainCmd, packet.SubCmd, packet.Bytes[Record.HeaderSize..]);
        });
        On(HallRequests.CloseChatLine, Disconnect);
    }

    private void AddFriends()
    {
        On(HallRequests.SuggestFriends, () => Send(3, 131));
        On(HallRequests.FindPlayer, id => SendData(new CMD_GC_SearchByGameID { dwSearchByGameID = id }));
        On(HallRequests.AskForFriendship, (id, group) => SendData(new CMD_GC_ApplyForFriend { dwFriendID = id, cbGroupID = group }));
        On(HallRequests.DropFriend, (id, group) => SendData(new CMD_GC_DeleteFriend { dwFriendUserID = id, cbGroupID = group }));
        On(HallRequests.AnswerFriend, (id, group, accepted) =>
            SendData(new CMD_GC_RespondFriend { dwRequestID = id, cbRequestGroupID = group, bAccepted = accepted }));
        On(HallRequests.WriteToFriend, SendData);
        On(HallRequests.AskFriends, () => SendData(new CMD_GC_GetListFriend()));
    }

    private void AddPalace()
    {
        On(HallRequests.AskPalace, () => Send(6, 1));
        On(HallRequests.AttackPalace, level => SendData(new CMD_CS_C_ChangeAttackPalaceDB { nEnterValue = level }));
        On(HallRequests.OpenPalaceBox, box => SendData(new CMD_CS_C_OpenTreasureBoxPalaceDB { nEnterValue = box }));
        On(HallRequests.AskPalaceRecords, () => Send(6, 4));
    }

    private void SendData(Record request)
    {
        var command = PacketAttribute.Of(request.GetType());
        LogToFile.LogRequest(command);
        Send(command.Main, command.Sub, Me.Signed(request).ToBytes());
    }

    private void Send(int main, int sub, byte[]? bytes = null)
    {
        if (_accepted && AppConst.Network.IsConnectionVaild(nSocketID))
        {
            AppConst.Network.SendToSvr(nSocketID, main, sub, bytes);
            return;
        }
        _waiting.Add((main, sub, bytes));
        ConnectChatServer();
    }

    private void ConnectChatServer()
    {
        CancelCalls(ConnectChatServer);
        if (_connecting || AppConst.Network.IsConnectionVaild(nSocketID)) return;
        (_connecting, _accepted) = (true, false);
        Log.Info($"链接聊天服务器 {AppConst.LoginAddress}  {AppConst.ChartPort}");
        AppConst.Network.Connect(nSocketID, AppConst.LoginAddress, AppConst.ChartPort);
    }

    private void ChatLogin()
    {
        _ = float.TryParse(Util.GetNumber2(AppConst.RESVERSION), out var version);
        AppConst.Network.Send(nSocketID, new CMD_GC_MB_LogonByUserID
        {
            dwUserID = Me.m_dwUserID,
            szPassword = Me.m_dynamicpass,
            wPlatID = AppConst.Channel,
            fAppVer = AppConst.VERSION,
            fResVer = version,
        });
    }

    private void OnAccepted()
    {
        _accepted = true;
        CancelCalls(OnLost);
        foreach (var (main, sub, bytes) in _waiting) AppConst.Network.SendToSvr(nSocketID, main, sub, bytes);
        _waiting.Clear();
        if (_missedNews)
        {
            HallRequests.ReadPurse.Send();
            HallRequests.AskNews.Send();
            AccountWatch.OutdatePages();
        }
        _missedNews = false;
    }

    private void HandleNetworkStatusChangeEvent(int nID, NetManager.Status wError)
    {
        if (wError != NetManager.Status.Connected)
        {
            OnLost();
            return;
        }
        _connecting = false;
        // After the logon, the server sends guild and friends again. Those from before the loss may be out of date.
        if (_missedNews)
        {
            HallDataMgr.Instance.m_guildData.Clear();
            HallDataMgr.Instance.m_FriendInfo.Clear();
        }
        ChatLogin();
        CallAfter(Patience, OnLost);
    }

    /// <summary>Called when the connection is lost or the server doesn't answer.</summary>
    private void OnLost()
    {
        var (isAwaited, isUnsent) = (_open.Count > 0, _waiting.Count > 0);
        Close(isLost: true);
        _missedNews = true;
        // Views that wait for an answer show their own message.
        if (isUnsent && !isAwaited) GlobalTip.Instance?.ShowFlyTips("连接失败");
        _waiting.Clear();
        if (!AppConst.ChatDontReconRTL) CallAfter(ReconnectDelay, ConnectChatServer);
    }

    private void Close(bool isLost = false)
    {
        CancelCalls(OnLost);
        _accepted = _connecting = false;
        AppConst.Network.CloseConnect(nSocketID);
        foreach (var question in _open.Clear()) question.Fail(isLost ? null : "");
    }
}
