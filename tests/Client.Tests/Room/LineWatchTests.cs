/*
 * Feeds a LineWatch with simulated packets and checks when it counts the line as hung or lost.
 * Listen advances the clock in small steps, and Send puts packets in _arrivals with the time they
 * are due. Tests shape the line through _delay and _thinks before they call Listen, and read its
 * result and _hangs afterwards.
 */
using Client.Room;
using Engine;

namespace ClientTests.Room;

/// <summary>Servers of all rhythms, and what may happen to the line after 100 seconds.</summary>
public sealed class LineWatchTests : IDisposable
{
    private const double Trouble = 100;
    private const double Step = 0.05;

    /// <summary>
    /// Packets on their way, in the order of sending, each with the time when it arrives.
    /// </summary>
    private readonly List<(double At, bool IsAnswer)> _arrivals = [];

    /// <summary>Delay of the line in both directions together.</summary>
    private Func<double, double> _delay = static _ => 0.1;

    /// <summary>Time that the server itself needs for an answer.</summary>
    private double _thinks;
    /// <summary>
    /// Listen adds to this and doesn't clear it, so a test that listens repeatedly must reset it
    /// itself.
    /// </summary>
    private int _hangs;

    public LineWatchTests() => Scene.Reset();

    public void Dispose() => Scene.Reset();

    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(15)]
    [InlineData(30)]
    [InlineData(255)]
    public void AQuietServerIsLeftInPeace(double beat)
    {
        Assert.Null(Listen(beat, quiet: 2.5, patience: 7.5));
        Assert.Equal(0, _hangs);
        Assert.Null(Listen(beat, quiet: 15, patience: 15));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(15)]
    [InlineData(30)]
    [InlineData(255)]
    public void ADeadLineIsNoticed(double beat)
    {
        // A packet sent after the trouble begins gets an infinite arrival time and stays in the
        // list for good.
        _delay = static now => now < Trouble ? 0.1 : double.PositiveInfinity;
        // Quiet and patience add up to 10 seconds here and to 30 in the next line, which sets the
        // upper ends of the ranges. A line that isn't lost gives null, turned into 0, and fails.
        Assert.InRange(Listen(beat, quiet: 2.5, patience: 7.5) ?? 0, Trouble + 7, Trouble + 11);
        Assert.InRange(Listen(beat, quiet: 15, patience: 15) ?? 0, Trouble + 14, Trouble + 31);
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(15)]
    [InlineData(30)]
    public void ALineThatHasHungIsNoticedEachTime(double beat)
    {
        for (var phase = 0.0; phase < 3; phase += 0.4)
        {
            _hangs = 0;
            // Packets sent during a hang all arrive together at its end: with phase 0, one sent at
            // 100 takes 5.1 seconds and one at 102 takes 3.1, so both come at 105.1. The condition
            // now > 50 leaves out the start, and hangs near 100, 200 and 300 remain.
            _delay = now => (now - phase) % Trouble < 5 && now > 50 ? 5.1 - ((now - phase) % Trouble) : 0.1;
            Assert.Null(Listen(beat, quiet: 2.5, patience: 7.5));
            Assert.Equal(3, _hangs);
        }
    }

    /// <summary>A slow line has hung once at most.</summary>
    [Fact]
    public void ALineMayBecomeSlow()
    {
        _delay = static now => now < Trouble ? 0.1 : 3;
        Assert.Null(Listen(30, quiet: 2.5, patience: 7.5));
        Assert.Equal(1, _hangs);
    }

    /// <summary>A busy server answers late, but tells everything else in time.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(6)]
    [InlineData(20)]
    public void AServerMayAnswerLate(double beat)
    {
        // Only answers wait for this; the regular packets still come in time.
        _thinks = 5;
        Assert.Null(Listen(beat, quiet: 2.5, patience: 7.5));
        Assert.InRange(_hangs, 0, 1);
    }

    [Fact]
    public void AnAnnouncedSilenceIsNoSign()
    {
        var asked = 0;
        var watch = new LineWatch(15, 15, () => asked++);
        watch.Expect(255);
        // The announced 255 seconds and the quiet 15 make 270. After 269 frames nothing may be
        // asked, and two more must bring exactly one question.
        for (var seconds = 0; seconds < 269; seconds++) Frame();
        Assert.Equal(0, asked);
        Frame();
        Frame();
        Assert.Equal(1, asked);

        void Frame()
        {
            Scene.Frame(1);
            if (Time.Real < 100) watch.Hear();
            watch.Update();
        }
    }

    /// <summary>Plays 350 seconds with a server that sends something every <paramref name="beat"/> seconds. Returns when the line counts as lost.</summary>
    private double? Listen(double beat, double quiet, double patience)
    {
        Scene.Reset();
        _arrivals.Clear();
        var watch = new LineWatch(quiet, patience, () => Send(isAnswer: true));
        for (var next = beat; Time.Real < 350;)
        {
            Scene.Frame(Step);
            // Catches up on each beat that is due, even if several fall into one step.
            for (; next <= Time.Real; next += beat) Send(isAnswer: false);
            // Delivers what is due before Update judges the silence, so a packet of this very step
            // still counts.
            while (_arrivals.FindIndex(static packet => packet.At <= Time.Real) is >= 0 and var first)
            {
                var isAnswer = _arrivals[first].IsAnswer;
                _arrivals.RemoveAt(first);
                if (watch.Hear(isAnswer)) _hangs++;
            }
            watch.Update();
            if (watch.IsLost) return Time.Real;
        }
        return null;
    }

    private void Send(bool isAnswer) => _arrivals.Add((Time.Real + (isAnswer ? _thinks : 0) + _delay(Time.Real), isAnswer));
}
