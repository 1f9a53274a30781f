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
/// The session with one game server at a time: logs on, sits down, has the room or the game loaded, and hands the game its
/// packets. A connection that is lost comes back by itself until the player leaves.
/// </summary>
public sealed partial class GameService : NetBase
{
    private const int m_nGameSocketID = 30000;

    /// <summary>The statuses of a player: below this one he has no seat.</summary>
    private const byte Seated = 2;

    /// <summary>He was at the table when his connection was lost, and still is.</summary>
    private const byte Playing = 5;

    /// <summary>Seconds after a loss at which a round of cards is over, and at which the seat is free in any case.</summary>
    private static readonly float[] SettledAfter = [20, 65];

    /// <summary>At a sea there is always something to tell; in a quiet one, the server asks every few seconds whether everybody is there.</summary>
    private static readonly TimeSpan SeaSilence = TimeSpan.FromSeconds(10);

    /// <summary>Seconds without a word after which what comes at a lively sea comes late, and what a lively sea says in a moment.</summary>
    private const double LongSilence = 4;
    private const int ManyWords = 3;

    private readonly Dictionary<(uint Main, ushort Sub), Action<Packet>> _replies = [];

    /// <summary>When the present server last said anything.</summary>
    private double _heardAt;

    /// <summary>What it has said since its last long silence.</summary>
    private int _words;

    private ServerLine _line = null!;

    /// <summary>How the present server is greeted.</summary>
    private Action _logon = static () => { };

    private static HallDataMgr Data => HallDataMgr.Instance;

    private static CAccountData Account => Data.m_accountData;

    private static LoginSetting Session => Data.m_loginSetting;

    private static bool IsAtSea => Room is GameServerKindID.Fish or GameServerKindID.FishRedPackage or GameServerKindID.FishBoom
        or GameServerKindID.FishCash or GameServerKindID.FishCrit;

    public bool IsConnected => _line.IsConnected;

    /// <summary>Sends with the next frame; nothing while the connection is down.</summary>
    public void Send(Record record) => AppConst.Network.Send(m_nGameSocketID, record);

    public void SendSocket(int main, int sub, byte[]? bytes) => AppConst.Network.SendToSvr(m_nGameSocketID, main, sub, bytes);

    /// <summary>What was sent still goes out. Nobody connects again before the next room is entered.</summary>
    public void Disconnect()
    {
        _held.Clear();
        CancelCalls(OnSilence);
        _line.Disconnect();
        AppConst.Network.Room.Disconnect();
    }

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
        Release();
        if (Session.m_bStartGame == GameState.Game) AppConst.Network.GetConnect(m_nGameSocketID)?.LoseIfSilent(IsAtSea ? SeaSilence : Connection.SilenceLimit);
    }

    private void Receive(Packet packet)
    {
        LookAfterSilence();
        if (packet.MainCmd is 133 or 1) CancelCalls(OnSilence);
        if (packet.MainCmd == Game) Give(new MsgUShortByteArray(RoomRequests.GamePacket, packet.SubCmd, packet.Bytes));
        else if (_replies.TryGetValue((packet.MainCmd, packet.SubCmd), out var reply)) reply(packet);
        else LogToFile.LogServer($"[S]{packet.MainCmd}/{packet.SubCmd}");
    }

    /// <summary>
    /// What was announced in a long silence has swum on meanwhile: the table has to be told anew. Only a sea in which nothing happens is
    /// silent by itself, and that one has little to say afterwards, too.
    /// </summary>
    private void LookAfterSilence()
    {
        var silence = Time.Real - _heardAt;
        _heardAt = Time.Real;
        _words++;
        if (silence < LongSilence || !IsAtSea || Session.m_bStartGame != GameState.Game) return;
        _words = 0;
        Tween.After(0.3, () =>
        {
            if (_words >= ManyWords) RoomMessages.Reconnect.Send();
        }, realTime: true, this);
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

    /// <summary>Greets the chosen server, as soon as there is a connection.</summary>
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

    /// <summary>The server takes connections and answers no logon.</summary>
    private void OnSilence()
    {
        if (!IsConnected) return;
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
        // What an earlier connection had brought is told anew.
        _held.Clear();
        _heardAt = Time.Real;
        AppConst.ReLink = true;
        LogOn();
    }

    /// <summary>
    /// The fishing rooms show in their own way that they wait, and whack-a-mole behind the common sign. A round of cards does
    /// not wait: that room is left.
    /// </summary>
    private void TellLoss()
    {
        if (Session.m_bStartGame != GameState.Game || Account.m_cbStatus < Seated) return;
        switch (Room)
        {
            case GameServerKindID.LongHu:
                Disconnect();
                CardMessages.ServerLost.Send();
                // His stake plays on without him.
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
        // The table must not go on counting while the player reads.
        if (Session.m_bStartGame == GameState.Game) RoomMessages.ConnectionLost.Send();
        GlobalTip.Instance?.HideLoadingTip();
        GlobalTip.Instance?.ShowErrorTip("与服务器连接失败,请检查网络后重试!", LeaveGame);
        HallMessages.EntryGivenUp.Send();
    }

    private static bool IsInGame => Session.m_bStartGame is GameState.Game or GameState.GameResLoad or GameState.TabelChange;

    /// <summary>A game without a server or a table is left; a room picker stays.</summary>
    private void LeaveGame()
    {
        if (IsInGame) ViewMessages.ExitGame.Send(SceneManager.Instance.m_waitAddGame);
    }

    /// <summary>Back to the hall, from a game or from a room picker.</summary>
    private void ReturnToHall()
    {
        if (IsInGame) LeaveGame();
        else ViewMessages.ExitRoom.Send();
    }
}
