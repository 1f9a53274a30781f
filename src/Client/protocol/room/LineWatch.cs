using Engine;

namespace Client.Room;

/// <summary>
/// Tells a quiet server from a lost one. Nothing may happen at a table for minutes, so a server that says nothing is asked something.
/// </summary>
/// <param name="quiet">Seconds of silence after which the server is asked.</param>
/// <param name="patience">Seconds without an answer after which the line is lost.</param>
/// <param name="ask">Sends a question that the server always answers.</param>
/// <param name="delay">Seconds that the last answer took, if one is known.</param>
internal sealed class LineWatch(double quiet, double patience, Action ask, double delay = 0)
{
    /// <summary>If an answer takes so many seconds longer than the one before, the line has hung.</summary>
    private const double Hang = 1.5;

    private double _heardAt = Time.Real;
    private double? _askedAt;
    private double _usualDelay = delay;

    /// <summary>Set after a long wait: the next answer tells whether the line is always that slow.</summary>
    private bool _isUnsure;

    public bool IsLost => Waited >= patience;

    /// <summary>Seconds in which nothing has arrived although a question is open.</summary>
    private double Waited => Time.Real - Math.Max(_askedAt ?? Time.Real, _heardAt);

    /// <summary>Notes that a packet has arrived. Returns whether the line has hung until now.</summary>
    /// <param name="isAnswer">False if the packet can't be the answer. A busy server may answer late, and tell everything else in time.</param>
    public bool Hear(bool isAnswer = true)
    {
        var hasHung = !_isUnsure && Waited > _usualDelay + Hang;
        _isUnsure |= hasHung;
        _heardAt = Math.Max(_heardAt, Time.Real);
        if (isAnswer && _askedAt is { } asked) (_usualDelay, _askedAt) = (Time.Real - asked, null);
        return hasHung;
    }

    /// <summary>The server has announced when it will speak again. Silence until then means nothing.</summary>
    public void Expect(double seconds) => _heardAt = Time.Real + seconds;

    /// <summary>Asks the server if it has been silent for long. Called in each frame.</summary>
    public void Update()
    {
        if (_askedAt != null || (Time.Real - _heardAt < quiet && !_isUnsure)) return;
        (_askedAt, _isUnsure) = (Time.Real, false);
        ask();
    }
}
