using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Net;

/// <summary>The permanent connection to the hall, over which all views send their requests. It belongs to no view, so late answers are handled, too.</summary>
public sealed class HallSession : NetBase
{
    private const int Accepted = 500;
    private const int SocketId = 20_000;

    /// <summary>Seconds between two attempts to read the purse.</summary>
    private const double Pause = 3;

    private readonly OpenQuestions _open;
    private bool _connected;
    private bool _connecting;

    /// <summary>Whether a request was answered over the present connection.</summary>
    private bool _hasAnswered;

    /// <summary>Whether the server may have carried out a request whose answer was lost. Purse and bag are then read again until that succeeds.</summary>
    private bool _mustReadPurse;

    /// <summary>Whether one of these requests was for a change. Open pages are then loaded again, too.</summary>
    private bool _mustLoadPages;
    private double _nextReadAt;

    public HallSession() => _open = new OpenQuestions(static () => new CMD_GP_QueryUserGold(), Send);

    public static HallSession Instance { get; private set; } = null!;

    /// <summary>Number of requests without an answer.</summary>
    internal int OpenCount => _open.Count;

    /// <summary>Whether a player is logged on. Before, there is no purse to read.</summary>
    private static bool IsKnown => HallDataMgr.Instance.m_loginSetting.m_bStartGame != GameState.Login;

    private static NetManager Network => AppConst.Network;

    /// <summary>Sends a request. An open request that is sent again isn't duplicated.</summary>
    /// <param name="asker">The view that waits for the answer. Without one, the answer is sent as a message.</param>
    public void Ask(Record record, Asker? asker = null)
    {
        // A page tries again. If the server has been silent since the first time, a new connection may help.
        if (asker is { IsPage: true } && _open.IsSilentSince(record)) Lose();
        _open.Ask(record, asker);
    }

    /// <summary>Closes the connection when the player logs off. A late answer would otherwise change the next player's purse.</summary>
    public void Close()
    {
        var dropped = _open.Clear();
        _connected = _connecting = _hasAnswered = _mustReadPurse = _mustLoadPages = false;
        _nextReadAt = 0;
        Network.UnRegisterHandler(SocketId, 192, Hear);
        Network.UnRegisterHandler(SocketId, 201, Hear);
        Register();
        foreach (var question in dropped) question.Fail(refusal: "");
    }

    protected override void OnCreated()
    {
        Instance = this;
        Register();
    }

    protected override void OnFrame()
    {
        if (_open.IsDead)
        {
            Lose();
            return;
        }
        if (_mustReadPurse && IsKnown && Time.Real >= _nextReadAt && !_open.All.Any(static question => question is { IsProbe: true, IsOverdue: false }))
        {
            _nextReadAt = Time.Real + Pause;
            _open.Ask(new CMD_GP_QueryUserGold());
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

    /// <summary>
    /// Closes the connection and ends all open requests. The purse is read again, in case the server has carried out some of them.
    /// Some servers close a connection that has answered something, while the next request is on its way. What only reads is then asked again.
    /// </summary>
    private void Lose()
    {
        var all = _open.Clear();
        var again = Array.FindAll(all, question => _hasAnswered && question is { SentAt: not null, IsOverdue: false, OnlyReads: true });
        var lost = all.Except(again).ToArray();
        _connected = _connecting = _hasAnswered = false;
        Network.CloseConnect(SocketId);
        _mustReadPurse |= Array.Exists(lost, static question => question.SentAt != null || question.IsProbe);
        _mustLoadPages |= Array.Exists(lost, static question => question is { SentAt: not null, IsChange: true });
        foreach (var question in again) _open.Repeat(question);
        foreach (var question in lost) question.Fail(refusal: null);
    }

    internal void Hear(Packet packet)
    {
        var question = _open.Hear(packet);
        if (question is not { IsOver: true })
        {
            Dispatch(packet);
            // The answer to a request that was given up. What it has cost isn't known any more.
            _mustReadPurse |= question == null && packet.MainCmd == 201 && UserServiceReplies.Instance.IsChange(packet.SubCmd);
            return;
        }
        _hasAnswered = true;
        if (question.IsProbe)
        {
            if (_mustLoadPages) AccountWatch.OutdatePages();
            _mustReadPurse = _mustLoadPages = false;
        }
        if (question.IsRefused)
        {
            question.Fail(Question.ReasonIn(packet));
            // A page shows the reason itself, where a floating message would cover it. What is read in the background needs none.
            if (packet.SubCmd == 501 && (question.IsProbe || question.Askers.Exists(static asker => asker.IsPage || asker.IsAside))) HallMessages.Refused.Send();
            else Dispatch(packet);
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
            Dispatch(last);
            return;
        }
        Award? award = null;
        try
        {
            award = UserServiceReplies.Instance.Book(last, question.Askers[0].Price);
        }
        finally
        {
            if (award == null) question.Fail(Question.ReasonIn(last));
        }
        if (award == null) return;
        question.Askers[0].Booked?.Invoke();
        var isShown = false;
        foreach (var asker in question.Askers.ToArray()) isShown |= asker.Succeed([.. question.Answer], award);
        if (!isShown) award.Show();
    }

    private static void Dispatch(Packet packet)
    {
        if (packet.MainCmd == 201) UserServiceReplies.Instance.OnTCPNetworkMainUserService(packet);
        else AppConst.LoginNetMsg.OnTCPNetworkMainLogin(packet);
    }
}
