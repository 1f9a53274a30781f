using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_GR_Login;

namespace Client.Room;

/// <summary>
/// The connection to a game server: logs on, takes a seat, loads the room or the game, and passes on the game's packets. A lost
/// connection is opened again until the player leaves.
/// </summary>
public sealed partial class GameService : NetBase
{
    private const int m_nGameSocketID = 30000;

    /// <summary>Lowest status of a player with a seat.</summary>
    private const byte Seated = 2;

    /// <summary>Status of a player who is still at the table after a lost connection.</summary>
    private const byte Playing = 5;

    /// <summary>Seconds after a lost connection when a round of cards has ended, and when the seat is certainly free. The purse is then read.</summary>
    private static readonly float[] SettledAfter = [20, 65];

    private readonly Dictionary<(uint Main, ushort Sub), Action<Packet>> _replies = [];

    private ServerLine _line = null!;

    /// <summary>Logs on to the current server.</summary>
    private Action _logon = static () => { };

    private static HallDataMgr Data => HallDataMgr.Instance;

    private static CAccountData Account => Data.m_accountData;

    private static LoginSetting Session => Data.m_loginSetting;

    private static bool IsAtSea => Room is GameServerKindID.Fish or GameServerKindID.FishRedPackage or GameServerKindID.FishBoom
        or GameServerKindID.FishCash or GameServerKindID.FishCrit;

    public bool IsConnected => _line.IsConnected;

    /// <summary>Sends a request in the next frame, if the connection is open.</summary>
    public void Send(Record record) => AppConst.Network.Send(m_nGameSocketID, record);

    public void SendSocket(int main, int sub, byte[]? bytes) => AppConst.Network.SendToSvr(m_nGameSocketID, main, sub, bytes);

    /// <summary>Closes the connection after sending queued packets. It opens again only when the player enters a room.</summary>
    public void Disconnect()
    {
        _undelivered.Clear();
        CancelCalls(OnSilence);
        _line.Disconnect();
        AppConst.Network.Room.Disconnect();
    }

    /// <summary>Closes the connection as lost, so that it opens again.</summary>
    public void Lose(string reason) => AppConst.Network.GetConnect(m_nGameSocketID)?.Lose(reason);

    protected override void OnCreated()
    {
        AddRequests();
        AddReplies();
        AddUserReplies();
        AddGameReplies();
        _line = new ServerLine(this, m_nGameSocketID, static () => (Session.m_roomAddress, Session.m_roomPort));
        _line.Connected += OnConnected;
        _line.Lost += TellLoss;
        _line.GivenUp += OnGivenUp;
        foreach (var main in _replies.Keys.Select(static key => key.Main).Append(Game).Distinct())
        {
            AppConst.Network.RegisterHandler(m_nGameSocketID, main, Receive);
            AppConst.Network.Room.RegisterHandler((ushort)main, Receive);
        }
    }

    protected override void OnFrame()
    {
        SendUndelivered();
        WatchLine();
    }

    private void Receive(Packet packet)
    {
        if (IsSignOfLife(packet)) return;
        if (packet.MainCmd is 133 or 1) CancelCalls(OnSilence);
        if (packet.MainCmd == Game) PassToGame(new MsgUShortByteArray(RoomRequests.GamePacket, packet.SubCmd, packet.Bytes));
        else if (_replies.TryGetValue((packet.MainCmd, packet.SubCmd), out var reply)) reply(packet);
        else LogToFile.LogServer($"[S]{packet.MainCmd}/{packet.SubCmd}");
    }

    private void Reply<T>(Action<T> handle)
        where T : Record, new()
    {
        var command = PacketAttribute.Of(typeof(T));
        _replies[((uint)command.Main, (ushort)command.Sub)] = packet =>
        {
            LogToFile.LogReply(command);
            handle(packet.Read<T>());
        };
    }

    /// <summary>Logs on to the chosen server as soon as the connection is open.</summary>
    private void Enter(Action logon)
    {
        _logon = logon;
        if (IsConnected) LogOn();
        else _line.ConnectToServer();
    }

    private void LogOn()
    {
        _logon();
        CancelCalls(OnSilence);
        CallAfter(Patience, OnSilence);
    }

    /// <summary>Called when the server accepts connections but doesn't answer the logon.</summary>
    private void OnSilence()
    {
        if (!IsConnected) return;
        if (IsAtSea && Session.m_bStartGame == GameState.Game)
        {
            // The countdown over the sea tells the player that there are more attempts, and ends them.
            Lose("the server doesn't answer the logon");
            return;
        }
        Disconnect();
        OnGivenUp();
    }

    private void SendRoomLogin() => Send(RoomLogon());

    private void SendSmallGameLogin() => Send(SmallGameLogon());

    internal static CMD_GR_LogonMobile RoomLogon() => new()
    {
        wGameID = Account.m_dwKindID,
        dwUserID = Account.m_dwUserID,
        szDynamicPassword = Account.m_dynamicpass,
        szClientAddr = AppConst.AddressIp,
        szMachineID = Util.md5(AppConst.IDFA),
    };

    internal static CMD_PM_C_LogonByUserID SmallGameLogon() => new()
    {
        dwUserID = Account.m_dwUserID,
        szPassword = Account.m_dynamicpass,
    };

    private void OnConnected()
    {
        // The server sends the state of the table again on each connection.
        _undelivered.Clear();
        _watch = null;
        AppConst.ReLink = true;
        LogOn();
    }

    /// <summary>
    /// Shows the player that the connection is lost. Fishing rooms and whack-a-mole wait for a new one. Dragon-and-tiger is left,
    /// because its round continues without the player.
    /// </summary>
    private void TellLoss()
    {
        if (Session.m_bStartGame != GameState.Game || Account.m_cbStatus < Seated) return;
        switch (Room)
        {
            case GameServerKindID.LongHu:
                Disconnect();
                CardMessages.ServerLost.Send();
                // The bet still counts, so the purse is read after the round.
                foreach (var seconds in SettledAfter) CallAfter(seconds, AskForWallet);
                break;
            case GameServerKindID.WhacMole:
                GlobalTip.Instance?.ShowLoadingTip(-1);
                break;
            case var _ when IsAtSea:
                RoomMessages.Reconnect.Send();
                break;
        }
    }

    private void AskForWallet()
    {
        if (Session.m_bStartGame is GameState.Hall or GameState.FishRoom) HallRequests.ReadPurse.Send();
    }

    private void OnGivenUp()
    {
        // Stops the countdown of the table while the player reads the message.
        if (Session.m_bStartGame == GameState.Game) RoomMessages.ConnectionLost.Send();
        GlobalTip.Instance?.HideLoadingTip();
        GlobalTip.Instance?.ShowErrorTip("与服务器连接失败,请检查网络后重试!", LeaveGame);
        HallMessages.EntryGivenUp.Send();
    }

    private static bool IsInGame => Session.m_bStartGame is GameState.Game or GameState.GameResLoad or GameState.TabelChange;

    /// <summary>Leaves a game that has lost its server or table. A room picker stays open.</summary>
    private void LeaveGame()
    {
        if (IsInGame) ViewMessages.ExitGame.Send(SceneManager.Instance.m_waitAddGame);
    }

    /// <summary>Returns to the hall, from a game or a room picker.</summary>
    private void ReturnToHall()
    {
        if (IsInGame) LeaveGame();
        else ViewMessages.ExitRoom.Send();
    }
}
