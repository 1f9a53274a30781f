using Client.Boot;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using static Protocol.CMD_Login;
using static Protocol.CMD_User_Service;

namespace Client.Net;

/// <summary>
/// The lasting connection to the hall, by which the client's own views ask, in the hall and at a table. No view owns it: an
/// answer always finds somebody at home, however late.
/// </summary>
/// <remarks>
/// The server answers in order, and ignores some questions. So a question stays in the line until its answer comes, or that
/// of one that was asked later. Where this could take long, the wallet is asked as a mark.
/// </remarks>
public sealed class HallSession : NetBase
{
    internal const int Refused = 501;
    internal const int Accepted = 500;
    internal const int RefusedRedPacket = 502;
    internal const int RefusedByBank = 167;
    internal const int RefusedFunction = 902;

    private const int SocketId = 20_000;

    /// <summary>Seconds that a question keeps the player waiting. After twice that time without a word, the connection is dead.</summary>
    private const double Patience = 15;

    /// <summary>Seconds between two attempts to read the purse.</summary>
    private const double Pause = 3;

    private readonly List<Question> _open = [];
    private bool _connected;
    private bool _connecting;

    /// <summary>When it last answered a question.</summary>
    private double _heardAt;

    /// <summary>The server may have done what it could not answer: purse and bag are read again, until that succeeds.</summary>
    private bool _inDoubt;
    private double _readsAt;

    public static HallSession Instance { get; private set; } = null!;

    /// <summary>How much has no answer yet.</summary>
    internal int OpenQuestions => _open.Count;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>Before the logon there is no purse to read.</summary>
    private static bool IsKnown => HallDataMgr.Instance.m_loginSetting.m_bStartGame != GameState.Login;

    private static NetManager Network => AppConst.Network;

    /// <summary>Asks once: the same question, while it is open, only gets one more asker. What can't be sent is forgotten.</summary>
    /// <param name="asker">Who keeps the player waiting. What nobody waits for is told on the bus.</param>
    public void Ask(Record record, Asker? asker = null)
    {
        var question = new Question(record) { AskedAt = Time.Real };
        if (!question.IsMark && _open.Find(question.IsSame) is { } same)
        {
            (same.AskedAt, same.IsOverdue, same.IsAskedAgain) = (Time.Real, false, true);
            // Tells whether the server still has it; an older mark may be lost with the question.
            if (same.SentAt != null) Put(Wallet());
            question = same;
        }
        else
        {
            Put(question);
        }
        if (asker != null) question.Add(asker);
    }

    /// <summary>The player goes: a late answer would end up in the next one's purse.</summary>
    public void Close()
    {
        var dropped = _open.ToArray();
        _open.Clear();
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
        if (_open.Exists(question => question.SentAt is { } sent && sent >= _heardAt && Time.Real - sent >= 2 * Patience))
        {
            Lose();
            return;
        }
        if (_inDoubt && IsKnown && Time.Real >= _readsAt && !_open.Exists(static question => question.IsMark))
        {
            _readsAt = Time.Real + Pause;
            Put(Wallet());
        }
        var late = _open.FindAll(static question => !question.IsOverdue && Time.Real - question.AskedAt >= Patience);
        if (late.Count == 0) return;
        foreach (var question in late)
        {
            question.IsOverdue = true;
            // Nothing is sent later behind the player's back.
            if (question.SentAt == null) _open.Remove(question);
            question.Fail(silent: true);
        }
        Mark();
    }

    private void Register()
    {
        Network.AddEvent(SocketId, OnStatus);
        Network.RegisterHandler(SocketId, 192, Hear);
        Network.RegisterHandler(SocketId, 201, Hear);
    }

    /// <summary>Reads the wallet behind what is open; when that is answered, the rest never will be.</summary>
    private void Mark()
    {
        if (_open is [.., { IsMark: false }]) Put(Wallet());
    }

    private static Question Wallet() => new(new CMD_GP_QueryUserGold()) { AskedAt = Time.Real };

    private void Put(Question question)
    {
        // An older one that was ignored would take the answer.
        if (!question.IsMark && _open.Exists(older => !older.IsMark && older.End == question.End)) Put(Wallet());
        _open.Add(question);
        if (_connected) Send(question);
        else if (!_connecting)
        {
            _connecting = true;
            Network.Connect(SocketId, AppConst.LoginAddress, AppConst.LoginPort);
        }
    }

    private static void Send(Question question)
    {
        question.SentAt = Time.Real;
        Network.SendToSvr(SocketId, question.Packet.Main, question.Packet.Sub, question.Bytes);
        LogToFile.LogRequest(question.Packet);
    }

    private void OnStatus(int socket, NetManager.Status status)
    {
        if (status != NetManager.Status.Connected)
        {
            Lose();
            return;
        }
        (_connected, _connecting) = (true, false);
        foreach (var question in _open) Send(question);
    }

    /// <summary>What has no answer is given up; the purse tells what the server has made of it.</summary>
    private void Lose()
    {
        var lost = _open.ToArray();
        _open.Clear();
        _connected = _connecting = false;
        Network.CloseConnect(SocketId);
        _inDoubt |= Array.Exists(lost, static question => question.SentAt != null || question.IsMark);
        foreach (var question in lost) question.Fail(silent: true);
    }

    internal void Hear(Packet packet)
    {
        if (_open.Find(question => question.IsMeant(packet)) is not { } meant)
        {
            File(packet);
            return;
        }
        _heardAt = Time.Real;
        GiveUp([.. _open.TakeWhile(question => question != meant)]);
        if (packet.SubCmd is Refused or RefusedRedPacket or RefusedByBank or RefusedFunction)
        {
            _open.Remove(meant);
            // It may have been meant for a later one, if this one was ignored.
            Mark();
            meant.Fail(silent: false);
            File(packet);
            return;
        }
        meant.Answer.Add(packet);
        if (packet.SubCmd != meant.End)
        {
            File(packet);
            return;
        }
        _open.Remove(meant);
        if (meant.IsMark) _inDoubt = false;
        if (packet.SubCmd == Accepted) UserServiceReplies.Accept(meant.Record);
        Finish(meant, packet);
    }

    /// <summary>The server has gone on without them.</summary>
    private void GiveUp(Question[] ignored)
    {
        foreach (var question in ignored)
        {
            _open.Remove(question);
            _inDoubt |= question.IsMark;
            if (question is { IsAskedAgain: true, IsOverdue: false })
            {
                question.IsAskedAgain = false;
                question.Answer.Clear();
                Put(question);
            }
            else
            {
                question.Fail(silent: false);
            }
        }
    }

    private static void Finish(Question question, Packet last)
    {
        if (!question.Askers.Exists(static asker => asker.TakesAnswer))
        {
            foreach (var asker in question.Askers) asker.EndWait();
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
        else if (packet.SubCmd == 103) VersionService.FileVersions(packet.Read<CMD_MB_PlatFormGameConfig>());
    }
}
