/*
 * Checks tweens and sequences by playing frames of known length and comparing values and callbacks
 * with what can be worked out by hand. Callbacks made by Say put words into _events, and
 * TakeEvents reads and empties that list, so each check sees what happened since the last one.
 * Play steps the scene and lists a value after each frame. Tweens live in the static scene, so it
 * is reset before and after each test.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Motion;

public sealed class TweenTests : IDisposable
{
    private readonly List<string> _events = [];

    public TweenTests() => Scene.Reset();

    public void Dispose() => Scene.Reset();

    private string TakeEvents()
    {
        var text = string.Join(" ", _events);
        _events.Clear();
        return text;
    }

    /// <summary>
    /// Nothing is recorded until the returned action is called, so the order of words is the order
    /// of the calls.
    /// </summary>
    private Action Say(string word) => () => _events.Add(word);

    /// <summary>Plays frames of the given length and lists the value after each.</summary>
    private static string Play(double frame, int frames, Func<object> value)
    {
        var seen = new List<string>();
        for (var i = 0; i < frames; i++)
        {
            Scene.Frame(frame);
            // A value that is not a float is asked for twice, so the function must not change
            // anything.
            seen.Add(value() is float f ? MathF.Round(f, 3).ToString() : value().ToString()!);
        }
        return string.Join(" ", seen);
    }

    /// <summary>
    /// A run of 0.4 in frames of 0.1 moves 2.5 per frame. With two Restart runs the fourth frame
    /// shows 0, not 10, because the next run has already begun; the last run stays at its end.
    /// Incremental starts its second run at 10. An endless tween never reports completion.
    /// </summary>
    [Theory]
    [InlineData(1, LoopKind.Restart, "2.5 5 7.5 10 10 10 10 10 10")]
    [InlineData(2, LoopKind.Restart, "2.5 5 7.5 0 2.5 5 7.5 10 10")]
    [InlineData(2, LoopKind.YoYo, "2.5 5 7.5 10 7.5 5 2.5 0 0")]
    [InlineData(2, LoopKind.Incremental, "2.5 5 7.5 10 12.5 15 17.5 20 20")]
    [InlineData(-1, LoopKind.YoYo, "2.5 5 7.5 10 7.5 5 2.5 0 2.5")]
    public void LoopsOfATweenAndOfASequenceOfIt(int runs, LoopKind kind, string expected)
    {
        var obj = new SceneObject("a");
        obj.TweenX(10, 0.4).Ease(Ease.Linear).Loops(runs, kind).OnComplete(Say("done"));
        Assert.Equal(expected, Play(0.1, 9, () => obj.LocalPosition.X));
        Assert.Equal(runs < 0 ? "" : "done", TakeEvents());
        // The endless case is still running here and would move the object against the sequence
        // below.
        Tween.KillTarget(obj);

        obj.LocalPosition = Vector3.Zero;
        new Sequence().Append(obj.TweenX(10, 0.4).Ease(Ease.Linear)).Loops(runs, kind).OnComplete(Say("done"));
        Assert.Equal(expected, Play(0.1, 9, () => obj.LocalPosition.X));
        Assert.Equal(runs < 0 ? "" : "done", TakeEvents());
    }

    [Fact]
    public void TheDefaultEaseIsOutQuadAndWholeNumbersEndExactly()
    {
        var number = 0;
        var big = 0L;
        // OutQuad covers 0.4375, 0.75 and 0.9375 of the way, giving 6.06, 3.25 and 1.56, which
        // round to 6, 3 and 2. The long beside it must end exactly, though its largest value has
        // no exact floating-point form.
        Tween.Value(10, 1, 0.4, v => number = v);
        Tween.Value(0, long.MaxValue, 0.4, v => big = v);
        Assert.Equal("6 3 2 1", Play(0.1, 4, () => number));
        Assert.Equal(long.MaxValue, big);
    }

    [Fact]
    public void AStepReadsItsStartValueWhenItBegins()
    {
        var obj = new SceneObject("a");
        // Join runs Y beside X from time 0. The callback at 0.3 puts X at 100, and the relative
        // step begins after it, so it goes from 100 to 80 and not from 10.
        new Sequence()
            .Append(obj.TweenX(10, 0.2).Ease(Ease.Linear))
            .Join(obj.TweenY(4, 0.1).Ease(Ease.Linear))
            .Interval(0.1)
            .Callback(() => obj.LocalPosition = new Vector3(100, 0, 0))
            .Append(obj.TweenX(-20, 0.2).Ease(Ease.Linear).Relative())
            .Insert(0.4, Say("at 0.4"))
            .OnComplete(Say("done"));
        Assert.Equal("5/4 10/4 100/0 90/0", Play(0.1, 4, () => $"{obj.LocalPosition.X:0}/{obj.LocalPosition.Y:0}"));
        Assert.Equal("at 0.4", TakeEvents());
        Assert.Equal("80", Play(0.1, 1, () => obj.LocalPosition.X));
        Assert.Equal("done", TakeEvents());
    }

    [Fact]
    public void OneLongFrameRunsAllStepsInOrder()
    {
        var obj = new SceneObject("a");
        new Sequence().Callback(Say("a")).Append(obj.TweenX(1, 0.2).OnStart(Say("b")).OnComplete(Say("c"))).Callback(Say("d")).Interval(0.1).Loops(2)
            .OnComplete(Say("end"));
        // The frame is far longer than both runs of 0.3 together, yet no callback is lost. OnStart
        // speaks in the first run only, OnComplete of the step in both.
        Scene.Frame(10);
        Assert.Equal("a b c d a c d end", TakeEvents());
    }

    [Fact]
    public void ARepeatedCallCanEndItselfAndOthersWithItsId()
    {
        Tween.Every(0.1, () => Stop("a"), realTime: false, owner: null, id: 7);
        // The ids 7, (ushort)7 and 7L count as equal although their types differ, so the first
        // call also ends the second repeater before it speaks.
        Tween.Every(0.1, () => Stop("b"), realTime: false, owner: null, id: (ushort)7);
        Assert.True(Tween.IsRunning(7L));
        Scene.Frame(0.5);
        // The delayed call made inside the callback waits for the next frame, even though this
        // frame is longer than its 0.2 seconds.
        Assert.Equal("a", TakeEvents());
        Assert.False(Tween.IsRunning(7));
        Scene.Frame(0.5);
        Assert.Equal("later", TakeEvents());

        void Stop(string who)
        {
            _events.Add(who);
            Tween.Kill(7);
            Tween.After(0.2, Say("later"), realTime: true, owner: null);
        }
    }

    [Fact]
    public void AKillLeavesTheValueUnlessItIsAskedToComplete()
    {
        var obj = new SceneObject("a");
        Open("first");
        Scene.Frame(0.1);
        Tween.Kill("show");
        Scene.Frame(1);
        Assert.Equal(5, obj.LocalPosition.X);
        Assert.Equal("", TakeEvents());

        Open("second");
        Scene.Frame(0.1);
        // Completing moves the object to the end and calls OnComplete, but skips the callback
        // "between" that was still ahead.
        Tween.Kill("show", complete: true);
        Assert.Equal(10, obj.LocalPosition.X);
        Assert.Equal("second", TakeEvents());

        void Open(string name)
        {
            obj.LocalPosition = Vector3.Zero;
            new Sequence().Append(obj.TweenX(10, 0.2).Ease(Ease.Linear)).Interval(1).Callback(Say("between")).Id("show").OnComplete(Say(name));
        }
    }

    [Theory]
    [InlineData("target", "")]
    [InlineData("owner", "")]
    [InlineData("after the move", "next")]
    public void ADestroyedObjectEndsItsTweensSilently(string gone, string expected)
    {
        var obj = new SceneObject("a");
        var owner = new SceneObject("b").AddComponent<CanvasGroup>();
        switch (gone)
        {
            case "target":
                obj.TweenX(10, 0.2).OnComplete(Say("wrong"));
                new Sequence().Append(obj.TweenY(1, 0.05)).Callback(Say("wrong")).Loops(-1);
                break;
            case "owner":
                Tween.After(0.2, Say("wrong"), realTime: true, owner);
                break;
            default:
                // The move is over before its object is destroyed, so the sequence lives on and
                // calls back at 0.35.
                new Sequence().Append(obj.TweenX(10, 0.05)).Interval(0.3).Callback(Say("next"));
                break;
        }
        Scene.Frame(0.1);
        // The endless sequence has rightly called back by now; those words are dropped so that
        // only calls after the destruction count.
        TakeEvents();
        obj.Destroy();
        owner.Object.Destroy();
        Scene.Frame(0.1);
        Scene.Frame(1);
        Assert.Equal(expected, TakeEvents());
    }

    [Fact]
    public void TheLaterOfTwoOppositeTweensWinsAndTheirTargetStopsBoth()
    {
        var obj = new SceneObject("a");
        obj.TweenScale(0, 0.2);
        obj.TweenScale(3, 0.2);
        Scene.Frame(0.2);
        Assert.Equal(3, obj.LocalScale.X);

        new Sequence().Append(obj.TweenScale(9, 1)).OnComplete(Say("wrong"));
        obj.TweenX(9, 1);
        Tween.KillTarget(obj);
        Scene.Frame(2);
        // One comparison holds three checks: the scale is still 3, X is still 0 and no completion
        // was heard.
        Assert.Equal(new Vector3(3, 0, 0), new Vector3(obj.LocalScale.X, obj.LocalPosition.X, TakeEvents().Length));
    }

    /// <summary>
    /// From 350 to 10 the short way is 20 degrees up, so halfway is 360; from 10 to 350 it goes
    /// down through 0. A spin from 90 to 1440 passes 765. Halves are compared within one turn,
    /// where 360 equals 0, but ends must match exactly.
    /// </summary>
    [Theory]
    [InlineData(350, 10, false, "360", "10")]
    [InlineData(10, 350, false, "0", "350")]
    [InlineData(720, 720, true, "360", "720")]
    [InlineData(90, 1440, true, "765", "1440")]
    public void TurnsTakeTheShorterWayAndSpinsGoBeyondAFullTurn(float from, float to, bool spin, string half, string end)
    {
        var obj = new SceneObject("a") { LocalAngles = new Vector3(0, 0, from) };
        (spin ? obj.TweenSpin(to, 0.2) : obj.TweenTurn(to, 0.2)).Ease(Ease.Linear);
        Scene.Frame(0.1);
        Assert.Equal(float.Parse(half) % 360, obj.LocalAngles.Z % 360, 3);
        Scene.Frame(0.1);
        Assert.Equal(float.Parse(end), obj.LocalAngles.Z);
    }

    [Fact]
    public void JumpsShakesAndPunchesEndWhereTheyShould()
    {
        var obj = new SceneObject("a") { LocalPosition = new Vector3(5, 5, 0) };
        obj.TweenJump(new Vector3(5, 5, 0), 10, 3, 0.6).Ease(Ease.Linear);
        // Three jumps share 0.6 seconds, so frames of 0.1 land in turn on a peak at 5 + 10 and on
        // the ground.
        Assert.Equal("15 5 15 5 15 5", Play(0.1, 6, () => obj.LocalPosition.Y));

        obj.TweenShakeTurn(new Vector3(0, 0, 15), 1).Ease(Ease.InQuart);
        obj.TweenPunchScale(new Vector3(0.5f, 0.5f, 0), 0.5, 1).Ease(Ease.Linear);
        Scene.Frame(0.25);
        Assert.Equal(new Vector3(1.5f, 1.5f, 1), obj.LocalScale);
        // This brings the time to 0.8: the punch is over, while the shake must still be moving
        // until 1.
        Scene.Frame(0.55);
        Assert.NotEqual(0, obj.LocalAngles.Z);
        Scene.Frame(0.2);
        Assert.Equal((Vector3.Zero, Vector3.One), (obj.LocalAngles, obj.LocalScale));
    }

    [Fact]
    public void TheEaseOfASequenceAppliesToTheWholeAndRealTimeIgnoresTheScale()
    {
        var (a, b) = (new SceneObject("a"), new SceneObject("b"));
        new Sequence().Append(a.TweenX(10, 0.5).Ease(Ease.Linear)).Append(b.TweenX(10, 0.5).Ease(Ease.Linear)).Ease(Ease.InQuad);
        Scene.Frame(0.5);
        // InQuad turns half of the time into a quarter of the whole, 0.25 seconds, which is the
        // middle of the first step.
        Assert.Equal((5f, 0f), (a.LocalPosition.X, b.LocalPosition.X));

        Scene.Reset();
        Time.Scale = 0;
        var c = new SceneObject("c");
        c.TweenX(10, 0.1);
        c.TweenY(10, 0.1).RealTime();
        Scene.Frame(0.1);
        Assert.Equal(new Vector3(0, 10, 0), c.LocalPosition);
    }

    [Fact]
    public void AFailingCallbackOrSetterDoesNotStopOtherTweens()
    {
        Log.ToConsole = false;
        Tween.Every(0.1, () => throw new InvalidOperationException(Say("call")), realTime: false, owner: null);
        // The setter throws in its only frame, and the joined tween must still reach its end at
        // 0.2. The repeater also goes on after its first exception.
        new Sequence()
            .Append(Tween.Value(0, 1, 0.1, _ => throw new InvalidOperationException(Say("set"))))
            .Join(Tween.Value(0, 1, 0.2, _ => { }).OnComplete(() => Say("end")));
        Scene.Frame(0.1);
        Scene.Frame(0.1);
        Assert.Equal("call set call end", TakeEvents());

        string Say(string word)
        {
            _events.Add(word);
            return word;
        }
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        for (var i = 0; i < 1000; i++)
        {
            var obj = new SceneObject("a");
            obj.TweenX(10, 100);
            new Sequence().Append(obj.TweenScale(2, 0.5)).Append(obj.TweenScale(1, 0.5)).Loops(-1);
        }
        // These 3.2 seconds let lists grow and first-run work finish before measuring. The 1.6
        // seconds measured include restarts of the 1-second sequences.
        for (var i = 0; i < 200; i++) Scene.Frame(0.016);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Scene.Frame(0.016);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
