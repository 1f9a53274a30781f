using Engine;
using Protocol;

namespace Client.Net;

/// <summary>
/// The requests that a server hasn't answered yet. The server answers in order, but ignores some requests: when a later request
/// is answered, the earlier ones count as ignored. To notice that soon, a marker is sent, a request that the server always
/// answers.
/// </summary>
/// <param name="mark">Creates the request that is used as a marker.</param>
/// <param name="send">Sends a request, or keeps it until the connection is open; <see cref="Question.SentAt"/> tells which.</param>
internal sealed class OpenQuestions(Func<Record> mark, Action<Question> send)
{
    /// <summary>Seconds for which a request blocks the player's input.</summary>
    public const double Patience = 15;

    private readonly List<Question> _open = [];

    /// <summary>Called for each request that the server has ignored.</summary>
    public Action<Question>? Ignored { get; init; }

    public int Count => _open.Count;

    public IEnumerable<Question> All => _open;

    /// <summary>Whether the connection is dead: a request has been open for twice the waiting time, and nothing was answered since.</summary>
    public bool IsDead(double heardAt) => _open.Exists(question => question.SentAt is { } sent && sent >= heardAt && Time.Real - sent >= 2 * Patience);

    /// <summary>Sends a request. If the same request is already open, only adds the view to it.</summary>
    public void Ask(Record record, Asker? asker)
    {
        var question = new Question(record) { AskedAt = Time.Real };
        if (!question.IsMark && _open.Find(question.IsSame) is { } same)
        {
            (same.AskedAt, same.IsOverdue, same.IsAskedAgain) = (Time.Real, false, true);
            // The marker shows whether the server still has the request. An older marker may be lost, too.
            if (same.SentAt != null) PutMark();
            question = same;
        }
        else
        {
            Put(question);
        }
        if (asker != null) question.Add(asker);
    }

    /// <summary>Sends a marker. Requests before it that aren't answered by then have been ignored.</summary>
    public void PutMark() => Put(new Question(mark()) { AskedAt = Time.Real });

    /// <summary>Sends a marker after the open requests, unless one is there already.</summary>
    public void Mark()
    {
        if (_open is [.., { IsMark: false }]) PutMark();
    }

    /// <summary>Called once a frame: ends the waiting time of requests that take too long. Their late answers still count.</summary>
    public void EndWaits()
    {
        var late = _open.FindAll(static question => !question.IsOverdue && Time.Real - question.AskedAt >= Patience);
        if (late.Count == 0) return;
        foreach (var question in late)
        {
            question.IsOverdue = true;
            // A request that couldn't be sent yet is dropped, so that it isn't sent unexpectedly later.
            if (question.SentAt == null) _open.Remove(question);
            question.Fail(silent: true);
        }
        Mark();
    }

    /// <summary>Finds the request that a packet answers or refuses; null if there is none. The last packet of an answer closes the request.</summary>
    public Question? Hear(Packet packet)
    {
        if (_open.Find(question => question.IsMeant(packet)) is not { } meant) return null;
        foreach (var question in _open.TakeWhile(question => question != meant).ToArray()) GiveUp(question);
        meant.Answer.Add(packet);
        meant.IsRefused = meant.IsRefusal(packet);
        if (!meant.IsRefused && packet.SubCmd != meant.End) return meant;
        meant.IsOver = true;
        _open.Remove(meant);
        // If this request was ignored, the refusal may have been for a later one.
        if (meant.IsRefused) Mark();
        // This marker may have been lost and have received the answer of the last one. Another marker is needed for the requests between them.
        else if (meant.IsMark && _open is [.., { IsMark: true }] && _open.Exists(static question => !question.IsMark)) PutMark();
        return meant;
    }

    /// <summary>Removes and returns all requests. The caller must inform their views.</summary>
    public Question[] Clear()
    {
        var all = _open.ToArray();
        _open.Clear();
        return all;
    }

    private void Put(Question question)
    {
        // An ignored request of the same kind would otherwise take the answer.
        if (!question.IsMark && _open.Exists(older => !older.IsMark && older.End == question.End)) PutMark();
        _open.Add(question);
        send(question);
    }

    /// <summary>Ends a request that the server has ignored, or sends it again if the player has repeated it.</summary>
    private void GiveUp(Question question)
    {
        _open.Remove(question);
        Ignored?.Invoke(question);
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
