/*
 * Steps a static Scene by hand, one Scene.Frame(seconds) at a time, and checks when components,
 * routines, timed calls and posted actions run, along with logging and rectangle layout. Probe
 * adds a line to the static Steps list for each of its life cycle calls and then hands the step to
 * its On callback, through which a test can act in the middle of a frame. TakeSteps returns the
 * collected lines and empties the list, so an assertion sees just what happened since the last
 * emptying. The constructor resets scene and list before each test, since both outlive the test's
 * instance.
 */
using Engine;

namespace EngineTests;

public sealed class LifeCycleTests : IDisposable
{
    private static readonly List<string> Steps = [];

    /// <summary>
    /// Steps is cleared after the reset, so lines that probes might write while the old scene goes
    /// away are dropped too.
    /// </summary>
    public LifeCycleTests()
    {
        Scene.Reset();
        Steps.Clear();
    }

    public void Dispose() => Scene.Reset();

    private class Probe : Component
    {
        /// <summary>
        /// While this is empty, the object's name is used. On an active object AddComponent runs
        /// OnCreated and OnEnabled before it returns, so an Id set on its result comes too late for
        /// those two steps.
        /// </summary>
        public string Id = "";
        public SceneObject? Target;

        [NotCopied]
        public Action<string>? On { get; set; }

        protected override void OnCreated() => Say("created");

        protected override void OnEnabled() => Say("enabled");

        protected override void OnFirstRun() => Say("first");

        protected override void OnFrame() => Say("frame");

        protected override void OnDisabled() => Say("disabled");

        protected override void OnDestroyed() => Say("destroyed");

        private void Say(string step)
        {
            // The line is stored before the callback runs, so a callback that throws or destroys
            // something doesn't lose its own step.
            Steps.Add($"{(Id == "" ? Name : Id)} {step}");
            On?.Invoke(step);
        }
    }

    private sealed class Parent : Component
    {
        protected override void OnCreated() => AddComponent<Probe>().Id = "child";

        protected override void OnFirstRun() => Steps.Add("parent first");
    }

    private static string TakeSteps()
    {
        var text = string.Join(", ", Steps);
        Steps.Clear();
        return text;
    }

    [Fact]
    public void MethodsAreCalledInTheirOrder()
    {
        var root = new SceneObject("a");
        root.AddComponent<Probe>();
        Assert.Equal("a created, a enabled", TakeSteps());
        Scene.Frame(0.1);
        Assert.Equal("a first, a frame", TakeSteps());
        // The frame spent inactive writes nothing, and waking the object repeats OnEnabled but not
        // OnFirstRun.
        root.Active = false;
        Scene.Frame(0.1);
        root.Active = true;
        Scene.Frame(0.1);
        Assert.Equal("a disabled, a enabled, a frame", TakeSteps());
        // IsAlive turns false at once, while OnDestroyed waits for the next frame, which no longer
        // calls OnFrame.
        root.Destroy();
        Assert.False(root.IsAlive);
        Scene.Frame(0.1);
        Assert.Equal("a disabled, a destroyed", TakeSteps());
    }

    [Fact]
    public void FirstRunsFollowTheOrderOfCreation()
    {
        // Parent adds its Probe from within its own OnCreated, yet it still counts as the earlier
        // of the two.
        new SceneObject("a").AddComponent<Parent>();
        Steps.Clear();
        Scene.Frame(0.1);
        Assert.Equal("parent first, child first, child frame", TakeSteps());
    }

    [Fact]
    public void ComponentsOfAnInactiveObjectWaitForItsFirstActivation()
    {
        var root = new SceneObject("a") { Active = false };
        // An inactive object holds back even OnCreated; a disabled component holds back just
        // OnEnabled, OnFirstRun and OnFrame. Waking the object therefore gives "created" alone.
        root.AddComponent<Probe>().Enabled = false;
        Scene.Frame(0.1);
        Assert.Equal("", TakeSteps());
        root.Active = true;
        Scene.Frame(0.1);
        Assert.Equal("a created", TakeSteps());
        root.GetComponent<Probe>()!.Enabled = true;
        Scene.Frame(0.1);
        Assert.Equal("a enabled, a first, a frame", TakeSteps());
    }

    [Fact]
    public void ADestroyedObjectIsGoneAtOnceAndOnDestroyedCanKeepItsChild()
    {
        var home = new SceneObject("home");
        var dying = new SceneObject("dying");
        var child = new SceneObject("child", dying);
        child.AddComponent<Probe>();
        // OnDestroyed of the dying parent runs before its children are lost, so moving the child
        // away here saves it.
        dying.AddComponent<Probe>().On = step =>
        {
            if (step == "destroyed") child.SetParent(home, keepWorld: false);
        };
        dying.Destroy();
        Assert.Null(Scene.Find("child"));
        Assert.False(child.Lives());
        Scene.Frame(0.1);
        Assert.True(child.Lives());
        Assert.Same(child, Scene.Find("home/child"));
        Steps.Clear();
        Scene.Frame(0.1);
        // The rescuing frame did not give the child its first run, so that comes one frame later.
        Assert.Equal("child first, child frame", TakeSteps());
    }

    [Fact]
    public void ACopyPointsAtItsOwnPartsAndIsCreatedWhenCloneReturns()
    {
        var template = SceneObject.CreateHeld("t");
        var inner = SceneObject.CreateHeld("inner");
        inner.SetParent(template, keepWorld: false);
        var probe = template.AddComponent<Probe>();
        probe.Target = inner;
        probe.Id = "x";
        Assert.Equal("", TakeSteps());
        // The expected "x created" shows that fields are copied before OnCreated runs; otherwise
        // the line would begin with the name "t".
        var copy = template.Clone();
        Assert.Equal("x created, x enabled", TakeSteps());
        // A reference to an object inside the template is turned to its counterpart in the copy.
        Assert.Same(copy.Children[0], copy.GetComponent<Probe>()!.Target);
        Assert.Equal("t", copy.Name);
    }

    [Fact]
    public void RoutinesRunToTheirFirstWaitAndEndWithTheirObject()
    {
        var probe = new SceneObject("a").AddComponent<Probe>();
        // A disabled component can still start and run routines. It also keeps SetActive(false)
        // below from writing "disabled".
        probe.Enabled = false;
        Steps.Clear();
        var routine = probe.StartRoutine(Count());
        Assert.Equal("0", TakeSteps());
        Scene.Frame(0.5);
        Assert.Equal("1", TakeSteps());
        // The one-second wait began in the previous frame: 0.5 is too short, 0.5 + 0.6 = 1.1 is
        // enough. The end-of-frame wait then finishes within that same frame.
        Scene.Frame(0.5);
        Scene.Frame(0.6);
        Assert.Equal("2, end of frame", TakeSteps());
        probe.SetActive(false);
        // Five seconds would be ample for the last wait, so the silence shows that deactivating
        // the object ended the routine.
        Scene.Frame(5);
        Assert.Equal("", TakeSteps());
        Assert.True(routine.Done);

        static System.Collections.IEnumerator Count()
        {
            Steps.Add("0");
            yield return null;
            Steps.Add("1");
            yield return Wait.Seconds(1);
            Steps.Add("2");
            yield return Wait.EndOfFrame;
            Steps.Add("end of frame");
            yield return Wait.Seconds(1);
            Steps.Add("never");
        }
    }

    [Fact]
    public void RepeatedCallsKeepTheirScheduleAtAnyFrameRate()
    {
        var probe = new SceneObject("a").AddComponent<Probe>();
        var calls = 0;
        void Call() => calls++;
        probe.CallEvery(0, 0.5f, Call);
        // One long frame covers the times 0, 0.5 and 1.0, so it has to make three calls, not one.
        Scene.Frame(1.2);
        Assert.Equal(3, calls);
        // Passing Call again makes a new delegate that is equal to the first but not the same
        // object, so the calls have to be found by equality.
        probe.CancelCalls(Call);
        Scene.Frame(5);
        Assert.Equal(3, calls);
    }

    [Fact]
    public void ARoutineThatYieldsNullContinuesInTheNextFrame()
    {
        var probe = new SceneObject("a").AddComponent<Probe>();
        probe.On = step =>
        {
            if (step == "first") probe.StartRoutine(Wait());
        };
        Steps.Clear();
        Scene.Frame(0.1);
        // StartRoutine runs "before" inside OnFirstRun. The rest must not follow in this frame,
        // and in the next one it comes after OnFrame.
        Assert.Equal("a first, before, a frame", TakeSteps());
        Scene.Frame(0.1);
        Assert.Equal("a frame, after", TakeSteps());

        static System.Collections.IEnumerator Wait()
        {
            Steps.Add("before");
            yield return null;
            Steps.Add("after");
        }
    }

    [Fact]
    public void ADestroyedObjectsRoutinesAndCallsEndAtOnce()
    {
        var probe = new SceneObject("a").AddComponent<Probe>();
        probe.StartRoutine(Go());
        probe.CallAfter(0.1f, () => Steps.Add("called"));
        // The callback is set after creation, so it first acts on "first" in the coming frame. The
        // routine and the call are both due in that frame and must be dropped although they were
        // already scheduled.
        new SceneObject("killer").AddComponent<Probe>().On = _ => probe.Object.Destroy();
        Steps.Clear();
        Scene.Frame(0.1);
        Assert.DoesNotContain("went", Steps);
        Assert.DoesNotContain("called", Steps);

        static System.Collections.IEnumerator Go()
        {
            yield return null;
            Steps.Add("went");
        }
    }

    [Fact]
    public void RoutinesCanShareAWaitAndAFailingOneEndsAlone()
    {
        Log.ToConsole = false;
        // One Wait object serves two routines, so the elapsed time must be kept per routine. "a"
        // starts at 0 and ends at 1.2; "b" starts at 0.6 and ends at 1.8.
        var second = Wait.Seconds(1);
        var failing = Scene.StartRoutine(Until(Wait.Until(() => throw new InvalidOperationException("bad")), "never"));
        Scene.StartRoutine(Until(second, "a"));
        Scene.Frame(0.6);
        Scene.StartRoutine(Until(second, "b"));
        Scene.Frame(0.6);
        Assert.True(failing.Done);
        Assert.Equal("a", TakeSteps());
        Scene.Frame(0.6);
        Assert.Equal("b", TakeSteps());

        static System.Collections.IEnumerator Until(Wait wait, string then)
        {
            yield return wait;
            Steps.Add(then);
        }
    }

    [Fact]
    public void OnDestroyedMayDestroyObjectsThatAreAlreadyBeingDestroyed()
    {
        var objects = Enumerable.Range(0, 4).Select(i => new SceneObject($"{i}")).ToArray();
        foreach (var obj in objects) obj.AddComponent<Probe>();
        objects[1].GetComponent<Probe>()!.On = step =>
        {
            // Covers an object already destroyed (0), the one being destroyed (1) and one still
            // waiting its turn (2). Each may report "destroyed" just once, and 3 must still
            // follow.
            if (step != "destroyed") return;
            objects[0].DestroyNow();
            objects[1].DestroyNow();
            objects[2].DestroyNow();
        };
        foreach (var obj in objects) obj.Destroy();
        Steps.Clear();
        Scene.Frame(0.1);
        Assert.Equal(["0 destroyed", "1 destroyed", "2 destroyed", "3 destroyed"], Steps.Where(s => s.EndsWith("destroyed")));
    }

    [Fact]
    public void AComponentThatRemovesItselfDoesNotStopTheNextOne()
    {
        // The object starts inactive so that the callback is in place before "created". The first
        // component then removes itself while the activation is still going through the
        // components.
        var root = new SceneObject("a") { Active = false };
        var first = root.AddComponent<Probe>();
        first.Id = "first";
        first.On = _ => first.Destroy();
        root.AddComponent<Probe>().Id = "second";
        root.Active = true;
        Assert.Contains("second enabled", Steps);
    }

    [Fact]
    public void AnActionPostedByAnotherRunsInTheNextFrame()
    {
        Scene.Post(Again);
        Scene.Frame(0.1);
        Assert.Equal("posted", TakeSteps());
        Scene.Frame(0.1);
        Assert.Equal("posted", TakeSteps());

        static void Again()
        {
            Steps.Add("posted");
            // Checked before posting again: if the new action ran in the same frame, the second
            // pass would find two lines and throw here instead of repeating without end.
            Assert.Single(Steps);
            Scene.Post(Again);
        }
    }

    [Fact]
    public void TheLogContainsTheCauseOfAnError()
    {
        Log.ToConsole = false;
        var heard = "";
        Log.Written += Listen;
        Log.Error(new InvalidOperationException("outer", new FormatException("inner")), "here");
        // The event is static, so a listener left on it would go on hearing the errors of later
        // tests.
        Log.Written -= Listen;
        Assert.Contains("inner", heard);

        void Listen(LogKind kind, string text, string stack) => heard += text + stack;
    }

    [Fact]
    public void AnErrorInOnQuitDoesNotStopOtherComponents()
    {
        Log.ToConsole = false;
        var ends = 0;
        new SceneObject("bad").AddComponent<Quitter>().On = () => throw new InvalidOperationException("bad");
        new SceneObject("good").AddComponent<Quitter>().On = () => ends++;
        Scene.Quit();
        Assert.Equal(1, ends);
    }

    private sealed class Quitter : Component
    {
        [NotCopied]
        public Action? On { get; set; }

        /// <summary>
        /// There is no null check, so each Quitter needs its On before Scene.Quit is called.
        /// </summary>
        protected override void OnQuit() => On!();
    }

    [Fact]
    public void AnErrorInOneComponentDoesNotStopOthers()
    {
        Log.ToConsole = false;
        new SceneObject("bad").AddComponent<Probe>().On = _ => throw new InvalidOperationException("bad");
        new SceneObject("good").AddComponent<Probe>();
        Steps.Clear();
        Scene.Frame(0.1);
        // Only the end is compared, because the failing probe's own lines come earlier in the
        // text.
        Assert.EndsWith("good frame", TakeSteps());
    }

    [Fact]
    public void RectanglesStretchWithTheirParentAndKeepTheirPositionInANewOne()
    {
        var root = new SceneObject("root") { SizeDelta = new(200, 100) };
        // Anchors at 0 and 1 span the whole parent and SizeDelta is added to that: 200 - 20 = 180
        // and 100 - 20 = 80. The corner sits half of this from the centre, at 90, 40.
        var stretched = new SceneObject("s", root) { AnchorMin = new(0, 0), AnchorMax = new(1, 1), SizeDelta = new(-20, -20) };
        var corner = new SceneObject("c", stretched) { AnchorMin = new(1, 1), AnchorMax = new(1, 1) };
        Assert.Equal(new(180, 80), stretched.Size);
        Assert.Equal(new(90, 40, 0), corner.WorldPosition);
        root.SizeDelta = new(400, 100);
        Assert.Equal(new(190, 40, 0), corner.WorldPosition);
        // A quarter turn takes the corner from (190, 40) to (-40, 190). Moving it under a scaled
        // and shifted parent must leave that place and turn as they are, up to rounding.
        root.LocalAngles = new(0, 0, 90);
        var other = new SceneObject("o") { LocalScale = new(2, 2, 1), LocalPosition = new(5, 5, 0) };
        corner.SetParent(other);
        Assert.Equal(-40, corner.WorldPosition.X, 3);
        Assert.Equal(190, corner.WorldPosition.Y, 3);
        Assert.Equal(90, corner.WorldTurn, 3);
    }
}
