namespace Engine;

/// <summary>The living tree and its frame. One game has one scene; everything in it runs on the main thread.</summary>
public static class Scene
{
    private static readonly List<SceneObject> Roots = [];
    private static readonly PriorityQueue<Component, long> New = new();
    private static readonly List<Component> Running = [];
    private static readonly List<Routine> Routines = [];
    private static readonly List<object?> Dying = [];
    private static readonly List<Action> Posted = [];
    private static long _births;
    private static bool _sorted = true;
    private static Action? _load;

    /// <summary>How much is being done beside the frames.</summary>
    private static int _beside;

    /// <summary>Steps that other parts of the engine add to the frame, in their fixed places.</summary>
    internal static event Action? Input, Tweens, Layout, Draw;

    /// <summary>All that moves has moved and is laid out; what is seen can still be changed.</summary>
    public static event Action? BeforeDraw;

    public static IReadOnlyList<SceneObject> RootObjects => Roots;

    public static bool QuitRequested { get; internal set; }

    public static bool Quitting { get; private set; }

    internal static List<SceneObject> RootList => Roots;

    /// <summary>Plays one frame of so many seconds. Those missed before it are not played.</summary>
    public static void Frame(double seconds, double missed = 0)
    {
        Time.Advance(seconds, missed);
        RunPosted();
        Input?.Invoke();
        RunNew();
        RunFrames();
        RunRoutines(endOfFrame: false);
        Tweens?.Invoke();
        RunNew();
        Layout?.Invoke();
        try
        {
            BeforeDraw?.Invoke();
        }
        catch (Exception error)
        {
            Log.Error(error, "before drawing");
        }
        Draw?.Invoke();
        RunRoutines(endOfFrame: true);
        Host.Current.Input.EndFrame();
        RunDying();
        if (_load is { } load)
        {
            _load = null;
            foreach (var root in Roots.ToArray()) root.DestroyNow();
            load();
        }
    }

    /// <summary>At the end of this frame, destroys all objects and builds the scene anew.</summary>
    public static void Load(Action build) => _load = build;

    /// <summary>Any thread: does something at the start of the next frame.</summary>
    public static void Post(Action action)
    {
        lock (Posted) Posted.Add(action);
    }

    /// <summary>
    /// Whatever is done beside the frames goes through here. A stepped game waits for it, so that it always comes back in the
    /// same frame.
    /// </summary>
    public static T Background<T>(T work)
        where T : Task
    {
        if (Host.Current.IsStepped) Task.WaitAny(work);
        Interlocked.Increment(ref _beside);
        work.ContinueWith(static _ => Interlocked.Decrement(ref _beside), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously,
            TaskScheduler.Default);
        return work;
    }

    /// <summary>A routine that belongs to nothing and outlives every view.</summary>
    public static Routine StartRoutine(System.Collections.IEnumerator steps)
    {
        var routine = new Routine(steps, null);
        Run(routine);
        return routine;
    }

    // ---- finding, among active objects only

    public static SceneObject? FindByTag(string tag) => FirstActive(o => o.Tag == tag);

    public static List<SceneObject> FindAllByTag(string tag)
    {
        var found = new List<SceneObject>();
        foreach (var root in Roots) Walk(root);
        return found;

        void Walk(SceneObject o)
        {
            if (!o.Active) return;
            if (o.Tag == tag) found.Add(o);
            foreach (var child in o.ChildList) Walk(child);
        }
    }

    /// <summary>By name or by a path that begins at any object, "VariableDialog/Empty_Dialog".</summary>
    public static SceneObject? Find(string nameOrPath)
    {
        var slash = nameOrPath.IndexOf('/');
        if (slash < 0) return FirstActive(o => o.Name == nameOrPath);
        var first = nameOrPath[..slash];
        var rest = nameOrPath[(slash + 1)..];
        return FirstActive(o => o.Name == first && o.Find(rest) is { ActiveInHierarchy: true })?.Find(rest);
    }

    public static T? FindFirst<T>()
        where T : class => FirstActive(o => o.GetComponent<T>() != null)?.GetComponent<T>();

    private static SceneObject? FirstActive(Predicate<SceneObject> test)
    {
        foreach (var root in Roots)
            if (Walk(root) is { } found) return found;
        return null;

        SceneObject? Walk(SceneObject o)
        {
            if (!o.Active) return null;
            if (test(o)) return o;
            foreach (var child in o.ChildList)
                if (Walk(child) is { } found) return found;
            return null;
        }
    }

    // ---- the program's own events

    public static void Pause(bool paused) => Tell(c => c.Paused(paused));

    public static void Focus(bool focused) => Tell(c => c.Focused(focused));

    public static void Quit()
    {
        Quitting = true;
        Tell(c => c.Quitting());
    }

    /// <summary>Empties everything, for the next test.</summary>
    public static void Reset()
    {
        // What ends later would answer, log and write files there.
        SpinWait.SpinUntil(static () => Volatile.Read(ref _beside) == 0, 15_000);
        Quitting = true;
        foreach (var root in Roots.ToArray()) root.DestroyNow();
        RunDying();
        Roots.Clear();
        New.Clear();
        Running.Clear();
        foreach (var routine in Routines.ToArray()) routine.Stop();
        Routines.Clear();
        Dying.Clear();
        lock (Posted) Posted.Clear();
        _load = null;
        Quitting = QuitRequested = false;
        Time.Reset();
        BeforeDraw = null;
        WasReset?.Invoke();
    }

    internal static event Action? WasReset;

    // ---- bookkeeping for objects and components

    internal static long NextBirth() => ++_births;

    internal static void Enlist(Component component)
    {
        if (!component.HasRun)
        {
            if (!component.IsNew) New.Enqueue(component, component.Born);
            component.IsNew = true;
        }
        else if (FrameSteps.Has(component))
        {
            AddRunning(component);
        }
    }

    internal static void Run(Routine routine)
    {
        routine.Step();
        if (!routine.Done) Routines.Add(routine);
    }

    internal static void DestroyLater(object what) => Dying.Add(what);

    /// <summary>Takes back a destruction that is still to come; false when there is none.</summary>
    internal static bool Forget(object what)
    {
        var index = Dying.IndexOf(what);
        if (index < 0) return false;
        Dying[index] = null;
        return true;
    }

    private static void AddRunning(Component component)
    {
        if (component.IsListed) return;
        component.IsListed = true;
        if (Running.Count > 0 && Running[^1].Born > component.Born) _sorted = false;
        Running.Add(component);
    }

    /// <summary>What these actions post has its turn in the next frame.</summary>
    private static void RunPosted()
    {
        Action[] posted;
        lock (Posted)
        {
            if (Posted.Count == 0) return;
            posted = [.. Posted];
            Posted.Clear();
        }
        foreach (var action in posted)
        {
            try
            {
                action();
            }
            catch (Exception error)
            {
                Log.Error(error, "a posted action");
            }
        }
    }

    /// <summary>First runs, in the order in which the adds began; those they cause run in the same frame.</summary>
    private static void RunNew()
    {
        while (New.TryDequeue(out var component, out _))
        {
            component.IsNew = false;
            if (!component.IsRunning) continue;
            component.FirstRun();
            if (component.IsRunning && FrameSteps.Has(component)) AddRunning(component);
        }
    }

    private static void RunFrames()
    {
        if (!_sorted)
        {
            Running.Sort(static (a, b) => a.Born.CompareTo(b.Born));
            _sorted = true;
        }
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (Running[i].IsRunning) Running[i].Frame();
        Running.RemoveAll(static c => !(c.IsListed = c.IsRunning));
    }

    private static void RunRoutines(bool endOfFrame)
    {
        var count = Routines.Count;
        for (var i = 0; i < count; i++)
            if (Routines[i].AtEndOfFrame == endOfFrame) Routines[i].Step();
        Routines.RemoveAll(static r => r.Done);
    }

    private static void RunDying()
    {
        // The last step of one may destroy others, now or later.
        for (var i = 0; i < Dying.Count; i++)
        {
            var dying = Dying[i];
            Dying[i] = null;
            if (dying is SceneObject obj) obj.Finish();
            else if (dying is Component component) component.Finish();
        }
        Dying.Clear();
    }

    private static void Tell(Action<Component> what)
    {
        foreach (var root in Roots.ToArray())
            foreach (var component in root.GetAllBelow<Component>()) what(component);
    }
}
