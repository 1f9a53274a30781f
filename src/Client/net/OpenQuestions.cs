using Engine;
using Protocol;

namespace Client.Net;

/// <summary>
/// What a server was asked and has not answered yet. It answers in order, and ignores some questions. So a question stays here
/// until its answer comes, or that of one that was asked later. Where this could take long, something is asked as a mark that
/// the server always answers.
/// </summary>
/// <param name="mark">Makes the record of a mark.</param>
/// <param name="send">Sends a question, or keeps it for the connection: <see cref="Question.SentAt"/> tells.</param>
internal sealed class OpenQuestions(Func<Record> mark, Action<Question> send)
{
    /// <summary>Seconds that a question keeps the player waiting.</summary>
    public const double Patience = 15;

    private readonly List<Question> _open = [];

    /// <summary>Hears of those that the server has ignored.</summary>
    public Action<Question>? Ignored { get; init; }

    public int Count => _open.Count;

    public IEnumerable<Question> All => _open;

    /// <summary>Whether a question has waited twice as long as a player does, and the server has said nothing since: the connection is dead.</summary>
    public bool IsDead(double heardAt) => _open.Exists(question => question.SentAt is { } sent && sent >= heardAt && Time.Real - sent >= 2 * Patience);

    /// <summary>Asks once: the same question, while it is open, only gets one more asker.</summary>
    public void Ask(Record record, Asker? asker)
    {
        var question = new Question(record) { AskedAt = Time.Real };
        if (!question.IsMark && _open.Find(question.IsSame) is { } same)
        {
            (same.AskedAt, same.IsOverdue, same.IsAskedAgain) = (Time.Real, false, true);
            // Tells whether the server still has it; an older mark may be lost with the question.
            if (same.SentAt != null) PutMark();
            question = same;
        }
        else
        {
            Put(question);
        }
        if (asker != null) question.Add(asker);
    }

    /// <summary>When this is answered, whatever was asked before it never will be.</summary>
    public void PutMark() => Put(new Question(mark()) { AskedAt = Time.Real });

    /// <summary>Puts a mark behind what is open, unless one stands there.</summary>
    public void Mark()
    {
        if (_open is [.., { IsMark: false }]) PutMark();
    }

    /// <summary>Once a frame: who has waited too long gets his buttons back. A late answer still counts.</summary>
    public void EndWaits()
    {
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

    /// <summary>The question that a packet answers or refuses, if any. It is over with the last packet of its answer.</summary>
    public Question? Hear(Packet packet)
    {
        if (_open.Find(question => question.IsMeant(packet)) is not { } meant) return null;
        foreach (var question in _open.TakeWhile(question => question != meant).ToArray()) GiveUp(question);
        meant.Answer.Add(packet);
        meant.IsRefused = meant.IsRefusal(packet);
        if (!meant.IsRefused && packet.SubCmd != meant.End) return meant;
        meant.IsOver = true;
        _open.Remove(meant);
        // A refusal may have been for a later one, if this one was ignored.
        if (meant.IsRefused) Mark();
        // This mark may have been lost, and have taken the answer of the one that stands behind the others: nothing would free them.
        else if (meant.IsMark && _open is [.., { IsMark: true }] && _open.Exists(static question => !question.IsMark)) PutMark();
        return meant;
    }

    /// <summary>Takes all of them out. Whoever does so tells the askers.</summary>
    public Question[] Clear()
    {
        var all = _open.ToArray();
        _open.Clear();
        return all;
    }

    private void Put(Question question)
    {
        // An older one that was ignored would take the answer.
        if (!question.IsMark && _open.Exists(older => !older.IsMark && older.End == question.End)) PutMark();
        _open.Add(question);
        send(question);
    }

    /// <summary>The server has gone on without it.</summary>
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
