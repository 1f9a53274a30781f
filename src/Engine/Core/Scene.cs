namespace Engine;

/// <summary>The tree of all objects, and what happens in each frame. The game has one scene, and everything in it runs on the main thread.</summary>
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

    private static int _backgroundTasks;

    /// <summary>Steps that other parts of the engine add to each frame, at fixed points.</summary>
    internal static event Action? Input, Tweens, Layout, Draw;

    /// <summary>Raised after everything has moved and was laid out. Handlers can still change what is drawn.</summary>
    public static event Action? BeforeDraw;

    public static IReadOnlyList<SceneObject> RootObjects => Roots;

    public static bool QuitRequested { get; internal set; }

    public static bool Quitting { get; private set; }

    internal static List<SceneObject> RootList => Roots;

    /// <summary>Runs one frame that lasts the given seconds. Missed seconds before it are only reported in Time.Missed.</summary>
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

    /// <summary>Destroys all objects at the end of this frame, then calls the method that builds the new scene.</summary>
    public static void Load(Action build) => _load = build;

    /// <summary>Runs an action at the start of the next frame. Can be called on any thread.</summary>
    public static void Post(Action action)
    {
        lock (Posted) Posted.Add(action);
    }

    /// <summary>Registers a background task. In a stepped game this waits for the task, so that its result always arrives in the same frame.</summary>
    public static T Background<T>(T work)
        where T : Task
    {
        if (Host.Current.IsStepped) Task.WaitAny(work);
        Interlocked.Increment(ref _backgroundTasks);
        work.ContinueWith(static _ => Interlocked.Decrement(ref _backgroundTasks), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously,
            TaskScheduler.Default);
        return work;
    }

    /// <summary>Starts a routine that belongs to no component, so it goes on when views are closed.</summary>
    public static Routine StartRoutine(System.Collections.IEnumerator steps)
    {
        var routine = new Routine(steps, null);
        Run(routine);
        return routine;
    }

    // ---- finding active objects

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

    /// <summary>Finds an object by its name, or by a path that starts at any object: "VariableDialog/Empty_Dialog".</summary>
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

    /// <summary>Destroys everything and restores the initial state, for the next test.</summary>
    public static void Reset()
    {
        // Background tasks that end later would send replies, log lines and write files during the next test.
        SpinWait.SpinUntil(static () => Volatile.Read(ref _backgroundTasks) == 0, 15_000);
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

    /// <summary>Cancels a pending destruction. Returns false if there is none.</summary>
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

    /// <summary>Runs the posted actions. Actions that they post in turn run in the next frame.</summary>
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

    /// <summary>
    /// Calls OnFirstRun of new components in the order of their creation. Components that are created meanwhile follow in the same
    /// frame.
    /// </summary>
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
        // OnDestroyed of one component may destroy others, which are then added to this list.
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
