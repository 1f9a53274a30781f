using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Net;

/// <summary>
/// The requests that a server hasn't answered yet. It may answer in any order, so no answer ends the waiting time of another
/// request.
/// </summary>
/// <param name="probe">Creates a request that the server always answers. It is sent when another answer is missing.</param>
/// <param name="send">Sends a request, or keeps it until the connection is open; <see cref="Question.SentAt"/> tells which.</param>
internal sealed class OpenQuestions(Func<Record> probe, Action<Question> send)
{
    /// <summary>Seconds for which a request blocks the player's input.</summary>
    public const double Patience = 15;

    private readonly List<Question> _open = [];

    /// <summary>Time at which the newest of the answered requests was sent. What is older and overdue has been lost.</summary>
    private double _answeredUntil;

    /// <summary>Time at which the last probe was answered.</summary>
    private double _probedAt = double.NegativeInfinity;

    /// <summary>Number of requests whose answer is still needed.</summary>
    public int Count => _open.Count(question => !IsOutdated(question));

    public IEnumerable<Question> All => _open;

    /// <summary>Whether the connection is dead: a request has been open for twice the waiting time, and no later one was answered.</summary>
    public bool IsDead => _open.Exists(question => question.SentAt >= _answeredUntil && IsOld(question) && !IsOutdated(question));

    /// <summary>Whether a request is overdue, and no later one was answered.</summary>
    public bool IsSilentSince(Record record) => _open.Find(new Question(record).IsSame) is { IsOverdue: true } same && same.SentAt >= _answeredUntil;

    /// <summary>
    /// Sends a request. If the same request is already open, only adds the view to it. But a page doesn't rely on a request whose
    /// views are closed: its answer may be lost, and asking twice for something to look at does no harm.
    /// A change waits until it is known what has become of an overdue one whose answer looks alike. The late answer would be taken for its own.
    /// </summary>
    public void Ask(Record record, Asker? asker = null)
    {
        var question = new Question(record);
        var onlyReads = asker is { IsPage: true } or { IsAside: true };
        // What a probe asks for may have changed since the last one.
        if (!question.IsProbe && _open.Find(older => older.IsSame(question) && (!onlyReads || older.SentAt == null || older.HasView)) is { } same)
        {
            question = same;
            if (same.IsOverdue)
            {
                same.IsRepeated = true;
                Ask(probe());
            }
        }
        else if (!onlyReads && _open.Exists(older => IsMissed(older) && older.IsAnsweredLike(question)))
        {
            _open.Add(question);
            question.IsHeldBack = true;
            Ask(probe());
        }
        else
        {
            Put(question);
        }
        (question.AskedAt, question.IsOverdue) = (Time.Real, false);
        if (asker == null) return;
        // A view that opens another page no longer waits for the last one.
        if (asker.IsPage) _open.ForEach(older => older.Drop(one => one.IsPage && one.View == asker.View));
        question.Add(asker);
    }

    /// <summary>
    /// Called once a frame: ends the waiting time of requests that take too long. Their late answers still count, until the server
    /// answers a later request instead. What the player has repeated meanwhile is then sent again.
    /// </summary>
    public void EndWaits()
    {
        foreach (var lost in _open.FindAll(question => !question.IsProbe && (question.IsOverdue || question.IsRepeated) && question.SentAt < _answeredUntil))
        {
            _open.Remove(lost);
            if (lost.IsChange) AccountWatch.OutdatePages();
            if (lost.IsOverdue)
            {
                // The server may have made the change. In the hall, the probe has already asked for the purse.
                if (lost.IsChange && probe() is not CMD_GP_QueryUserGold) HallRequests.ReadPurse.Send();
                continue;
            }
            // The purse isn't read meanwhile: another line would tell it, perhaps with what this request costs, which would then be taken twice.
            lost.IsRepeated = false;
            Repeat(lost);
        }
        foreach (var next in _open.FindAll(question => question.IsHeldBack && !_open.Exists(older => IsMissed(older) && older.IsAnsweredLike(question))))
        {
            next.IsHeldBack = false;
            send(next);
        }
        _open.RemoveAll(question => IsOld(question) && IsOutdated(question));
        var late = _open.FindAll(static question => !question.IsOverdue && Time.Real - question.AskedAt >= Patience);
        foreach (var question in late)
        {
            question.IsOverdue = true;
            // A request that couldn't be sent yet is dropped, so that it isn't sent unexpectedly later.
            if (question.SentAt == null) _open.Remove(question);
            question.Fail(refusal: null);
        }
        if (late.Exists(question => question.SentAt != null && !IsOutdated(question))) Ask(probe());
    }

    /// <summary>
    /// Finds the request that a packet answers or refuses; null if there is none. Of several, it is the oldest that isn't overdue. A
    /// refusal is rather for one that the player waits for. The last packet of an answer closes the request.
    /// Of several probes, the oldest is always meant: if a slow server's answer counted for a newer one, requests sent between them would
    /// seem lost, and what the player has repeated would be sent and paid for twice.
    /// </summary>
    public Question? Hear(Packet packet)
    {
        var all = _open.Where(question => question.IsMeant(packet));
        if (all.MinBy(question => (question is { IsOverdue: true, IsProbe: false }, question.IsRefusal(packet) && !question.IsAwaited)) is not { } meant) return null;
        _answeredUntil = Math.Max(_answeredUntil, meant.SentAt!.Value);
        // Of equal requests, the newest is the one that a view waits for, even if the answer is the oldest one's.
        if (!meant.IsProbe && meant.Answer.Count == 0) meant = _open.FindLast(question => question.SentAt != null && question.IsSame(meant))!;
        meant.Answer.Add(packet);
        meant.IsRefused = meant.IsRefusal(packet);
        meant.IsOver = meant.IsRefused || meant.IsLast(packet);
        if (meant.IsOver) _open.Remove(meant);
        if (meant is { IsOver: true, IsProbe: true })
        {
            _probedAt = Time.Real;
            // The answer may have been for a later probe, if earlier ones are lost. Then a further answer tells what else is lost.
            if (_open.Exists(static question => question.IsProbe) && _open.Exists(IsMissed)) Ask(probe());
        }
        return meant;
    }

    /// <summary>Sends a request once more that was removed.</summary>
    public void Repeat(Question question)
    {
        question.SentAt = null;
        question.Answer.Clear();
        Put(question);
    }

    /// <summary>Removes and returns all requests. The caller must inform their views.</summary>
    public Question[] Clear()
    {
        var all = _open.ToArray();
        _open.Clear();
        return all;
    }

    private static bool IsOld(Question question) => Time.Real - question.SentAt >= 2 * Patience;

    /// <summary>Whether this is a probe, and one was answered after it was sent.</summary>
    private bool IsOutdated(Question question) => question.IsProbe && question.SentAt < _probedAt;

    /// <summary>Whether it isn't known yet if the server has lost an overdue request.</summary>
    private bool IsMissed(Question question) => !question.IsProbe && (question.IsOverdue || question.IsRepeated) && question.SentAt >= _answeredUntil;

    private void Put(Question question)
    {
        _open.Add(question);
        send(question);
    }
}
