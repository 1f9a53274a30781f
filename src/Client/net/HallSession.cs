using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Net;

/// <summary>
/// The lasting connection to the hall, by which the client's own views ask, in the hall and at a table. No view owns it: an
/// answer always finds somebody at home, however late.
/// </summary>
public sealed class HallSession : NetBase
{
    private const int Accepted = 500;
    private const int SocketId = 20_000;

    /// <summary>Seconds between two attempts to read the purse.</summary>
    private const double Pause = 3;

    private readonly OpenQuestions _open;
    private bool _connected;
    private bool _connecting;

    /// <summary>When it last answered a question.</summary>
    private double _heardAt;

    /// <summary>The server may have done what it could not answer: purse and bag are read again, until that succeeds.</summary>
    private bool _inDoubt;
    private double _readsAt;

    public HallSession() => _open = new OpenQuestions(static () => new CMD_GP_QueryUserGold(), Send) { Ignored = question => _inDoubt |= question.IsMark };

    public static HallSession Instance { get; private set; } = null!;

    /// <summary>How much has no answer yet.</summary>
    internal int OpenCount => _open.Count;

    /// <summary>Before the logon there is no purse to read.</summary>
    private static bool IsKnown => HallDataMgr.Instance.m_loginSetting.m_bStartGame != GameState.Login;

    private static NetManager Network => AppConst.Network;

    /// <summary>Asks once. What can't be sent is forgotten.</summary>
    /// <param name="asker">Who keeps the player waiting. What nobody waits for is told on the bus.</param>
    public void Ask(Record record, Asker? asker = null)
    {
        if (asker is { Tells: true } && HeardNothingOf(record)) Lose();
        _open.Ask(record, asker);
    }

    /// <summary>A page is asked for again, and the server has not said a word since the first time: another connection may do better.</summary>
    private bool HeardNothingOf(Record record)
    {
        var again = new Question(record);
        return _open.All.Any(question => question is { IsOverdue: true, SentAt: { } sent } && sent >= _heardAt && question.IsSame(again));
    }

    /// <summary>The player goes: a late answer would end up in the next one's purse.</summary>
    public void Close()
    {
        var dropped = _open.Clear();
        _connected = _connecting = _inDoubt = false;
        _readsAt = 0;
        Network.UnRegisterHandler(SocketId, 192, Hear);
        Network.UnRegisterHandler(SocketId, 201, Hear);
        Register();
        foreach (var question in dropped) question.Fail(silent: false);
    }

    protected override void OnCreated()
    {
        Instance = this;
        Register();
    }

    protected override void OnFrame()
    {
        if (_open.IsDead(_heardAt))
        {
            Lose();
            return;
        }
        if (_inDoubt && IsKnown && Time.Real >= _readsAt && !_open.All.Any(static question => question.IsMark))
        {
            _readsAt = Time.Real + Pause;
            _open.PutMark();
        }
        _open.EndWaits();
    }

    private void Register()
    {
        Network.AddEvent(SocketId, OnStatus);
        Network.RegisterHandler(SocketId, 192, Hear);
        Network.RegisterHandler(SocketId, 201, Hear);
    }

    private void Send(Question question)
    {
        if (_connected)
        {
            question.SentAt = Time.Real;
            Network.SendToSvr(SocketId, question.Packet.Main, question.Packet.Sub, question.Bytes);
            LogToFile.LogRequest(question.Packet);
        }
        else if (!_connecting)
        {
            _connecting = true;
            Network.Connect(SocketId, AppConst.LoginAddress, AppConst.LoginPort);
        }
    }

    private void OnStatus(int socket, NetManager.Status status)
    {
        if (status != NetManager.Status.Connected)
        {
            Lose();
            return;
        }
        (_connected, _connecting) = (true, false);
        foreach (var question in _open.All) Send(question);
    }

    /// <summary>What has no answer is given up; the purse tells what the server has made of it.</summary>
    private void Lose()
    {
        var lost = _open.Clear();
        _connected = _connecting = false;
        Network.CloseConnect(SocketId);
        _inDoubt |= Array.Exists(lost, static question => question.SentAt != null || question.IsMark);
        foreach (var question in lost) question.Fail(silent: true);
    }

    internal void Hear(Packet packet)
    {
        if (_open.Hear(packet) is not { } question)
        {
            File(packet);
            return;
        }
        _heardAt = Time.Real;
        if (!question.IsOver)
        {
            File(packet);
            return;
        }
        if (question.IsMark) _inDoubt = false;
        if (question.IsRefused)
        {
            question.Fail(silent: false);
            File(packet);
            return;
        }
        if (packet.SubCmd == Accepted) UserServiceReplies.Accept(question.Record);
        Finish(question, packet);
    }

    private static void Finish(Question question, Packet last)
    {
        if (!question.Askers.Exists(static asker => asker.TakesAnswer))
        {
            question.EndWaits();
            File(last);
            return;
        }
        Award? award = null;
        try
        {
            award = UserServiceReplies.Instance.Book(last, question.Askers[0].Price);
        }
        finally
        {
            if (award == null) question.Fail(silent: false);
        }
        if (award == null) return;
        question.Askers[0].Booked?.Invoke();
        var isShown = false;
        foreach (var asker in question.Askers.ToArray()) isShown |= asker.Succeed([.. question.Answer], award);
        if (!isShown) award.Show();
    }

    private static void File(Packet packet)
    {
        if (packet.MainCmd == 201) UserServiceReplies.Instance.OnTCPNetworkMainUserService(packet);
        else AppConst.LoginNetMsg.OnTCPNetworkMainLogin(packet);
    }
}
