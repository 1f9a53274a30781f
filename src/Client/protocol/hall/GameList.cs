using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_Server_List;

namespace Client.Hall;

/// <summary>Loads the lists of games, room levels and game servers from the login server, over a connection of its own.</summary>
public sealed class GameList : NetBase
{
    private const int SocketID = 4;
    private const int MaxAttempts = 5;

    /// <summary>Size of a server entry whose name is cut off, as some servers send it.</summary>
    private const int ShortServer = 176;

    private const string Finish = "SUB_MB_LIST_FINISH";

    private Action? _waiting;
    private int _attempts;

    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>Loads the servers of some game kinds.</summary>
    public void SendRoomServerListRequest(ushort[] kinds) => Send(() =>
    {
        Data.m_dicRoom.Clear();
        return new CMD_GP_KindID { KindID = kinds };
    });

    /// <summary>Loads the servers of a level, or a single server by its ID. 65535 means any.</summary>
    public void SendRoomServerListRequestByLevel(ushort level, ushort server, byte query) => Send(() =>
    {
        Data.m_dicRoom.Clear();
        Data.m_PiranhaRoom.Clear();
        return new CMD_GP_GetServerForLevel
        {
            wServerLevel = level,
            ServerID = server,
            cbQueryType = query,
        };
    });

    /// <summary>Cancels the request, so that a late answer doesn't take the player into a room.</summary>
    public void Forget()
    {
        _waiting = null;
        _attempts = 0;
        Tween.Kill(Finish);
        AppConst.Network.CloseConnect(SocketID);
    }

    /// <summary>Handles main command 151. Also called by the login view, whose own connection receives the lists after a logon.</summary>
    public void OnServerListResp(Packet packet)
    {
        switch (packet.SubCmd)
        {
            case 100:
                Util.WaitLoadingText("种类列表");
                LogToFile.LogReply(PacketAttribute.Of(typeof(tagGameKind)));
                LoginMessages.GameList.Send(packet.Bytes);
                Util.WaitLoadingText("种类列表。");
                break;
            case 101:
                Util.WaitLoadingText("房间列表");
                Data.m_dicRoom.AddRange(Read<tagGameServer>(packet, ShortServer));
                Util.WaitLoadingText("房间列表。");
                break;
            case 103:
                foreach (var level in Read<tagGameServerLevel>(packet)) Data.m_levelRoom[level.wImgID] = level;
                break;
            case 104:
                Data.m_PiranhaRoom.AddRange(Read<tagGamePrianhaScene>(packet));
                Data.m_PiranhaRoom.Sort((a, b) => a.wSortID - b.wSortID);
                HallMessages.ServersUpdated.Send();
                break;
            case 105:
                Data.m_SmallGame.AddRange(Read<tagSmallGameServerConfig>(packet));
                break;
            case 200:
                LogToFile.LogServer($"[S]CMD_Server_List.{Finish}");
                Util.WaitLoadingText("列表完成。");
                AppConst.MDM_MB_LOGON = false;
                // Several lists can end shortly after one another. Only the last end counts.
                Tween.Kill(Finish);
                Tween.After(0.1, OnListFinish, realTime: true, this, Finish);
                break;
            default:
                LogToFile.LogServer($"[S]未处理消息MainID：{packet.MainCmd}\tSubID:{packet.SubCmd}");
                break;
        }
    }

    private static T[] Read<T>(Packet packet, int shortSize = 0)
        where T : Record, new()
    {
        LogToFile.LogReply(PacketAttribute.Of(typeof(T)));
        return packet.ReadAll<T>(shortSize);
    }

    protected override void OnCreated()
    {
        On(RoomRequests.FindServers, SendRoomServerListRequest);
        On(RoomRequests.FindServer, SendRoomServerListRequestByLevel);
        AppConst.Network.AddEvent(SocketID, OnStatus);
        AppConst.Network.RegisterHandler(SocketID, 151, OnServerListResp);
        // The server sends unrequested packets over the connection that was opened last, which may be this one.
        AppConst.Network.RegisterHandler(SocketID, 201, static packet => UserServiceReplies.Instance.OnTCPNetworkMainUserService(packet));
    }

    /// <summary>Sends a request when the connection is open. Only the last waiting request is sent.</summary>
    private void Send(Func<Record> request)
    {
        _waiting = () => AppConst.Network.Send(SocketID, Data.m_accountData.Signed(request()));
        if (AppConst.Network.IsConnectionVaild(SocketID))
        {
            SendWaiting();
            return;
        }
        _attempts++;
        Util.WaitLoadingText("正在连接服务器......");
        AppConst.Network.Connect(SocketID, AppConst.LoginAddress, AppConst.LoginPort);
    }

    private void SendWaiting()
    {
        var request = _waiting;
        _waiting = null;
        request?.Invoke();
    }

    private void OnStatus(int id, NetManager.Status status)
    {
        if (status == NetManager.Status.Connected)
        {
            _attempts = 0;
            SendWaiting();
        }
        else if (_attempts >= MaxAttempts)
        {
            _attempts = 0;
            GlobalTip.Instance?.ShowErrorTip("与服务器连接失败,请检查网络后重试!");
        }
    }

    /// <summary>Continues with the logon, or with the way into a room.</summary>
    private void OnListFinish()
    {
        if (Data.m_loginSetting.m_bStartGame == GameState.Login) LoginMessages.GameListComplete.Send();
        else HallMessages.ServersKnown.Send();
    }
}
