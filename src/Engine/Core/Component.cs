using System.Collections;

namespace Engine;

/// <summary>
/// Behaviour or looks of a scene object. The steps come in this order: created (inside AddComponent on an active
/// object), enabled, first run (before its first frame step), then one frame step a frame.
/// Public fields and settable properties are what a template may set and what a copy takes over.
/// </summary>
public abstract class Component
{
    private bool _enabled = true;
    private bool _dead;
    private bool _created;
    private bool _awake;
    private List<Routine>? _routines;

    public SceneObject Object { get; private set; } = null!;

    /// <summary>Without it there are no first run and no frame steps; messages, calls and tweens go on.</summary>
    [NotCopied]
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            Settle();
        }
    }

    public bool IsAlive => !_dead && Object is { IsAlive: true };

    /// <summary>Whether it runs now: alive, enabled and on an active object.</summary>
    public bool IsRunning => _awake && Object.ActiveInHierarchy;

    public string Name => Object.Name;

    internal long Born { get; private set; }

    internal bool HasRun { get; private set; }

    /// <summary>Whether it waits for its first run.</summary>
    internal bool IsNew { get; set; }

    /// <summary>Whether the scene's list of frame steps holds it.</summary>
    internal bool IsListed { get; set; }

    protected virtual void OnCreated()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    protected virtual void OnFirstRun()
    {
    }

    protected virtual void OnFrame()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    protected virtual void OnDestroyed()
    {
    }

    protected virtual void OnPause(bool paused)
    {
    }

    protected virtual void OnFocus(bool focused)
    {
    }

    protected virtual void OnQuit()
    {
    }

    // ---- shortcuts to the object

    public T AddComponent<T>()
        where T : Component, new() => Object.AddComponent<T>();

    public T? GetComponent<T>()
        where T : class => Object.GetComponent<T>();

    public SceneObject? Find(string path) => Object.Find(path);

    public void SetActive(bool active) => Object.Active = active;

    /// <summary>Removes this component alone; it counts as absent at once.</summary>
    public void Destroy()
    {
        if (_dead) return;
        _dead = true;
        Object.Remove(this);
        Scene.DestroyLater(this);
    }

    public void DestroyNow()
    {
        if (!_dead) Object.Remove(this);
        else if (!Scene.Forget(this)) return;
        _dead = true;
        Finish();
    }

    // ---- routines

    /// <summary>Runs up to its first wait before this returns. Ends with the component or when its object is deactivated.</summary>
    public Routine StartRoutine(IEnumerator steps)
    {
        var routine = new Routine(steps, this);
        if (!IsAlive || !Object.ActiveInHierarchy)
        {
            Log.Warn($"a routine of \"{Object.Path}\" was not started: the object is not active");
            routine.Stop();
            return routine;
        }
        (_routines ??= []).Add(routine);
        Scene.Run(routine);
        return routine;
    }

    public void StopRoutines()
    {
        while (_routines is [.., var last]) last.Stop();
    }

    internal void Forget(Routine routine) => _routines?.Remove(routine);

    // ---- calls that end with the component; they go on while the object is inactive

    /// <summary>Calls one of its methods once, after some seconds of game time.</summary>
    public void CallAfter(float seconds, Action method) => Tween.After(seconds, method, realTime: false, this, id: method);

    /// <summary>Calls one of its methods again and again; the schedule does not drift with the frames.</summary>
    public void CallEvery(float first, float interval, Action method) =>
        Tween.Every(interval, method, realTime: false, this, id: method).Delay(first);

    /// <summary>Takes back the calls of a method.</summary>
    public void CancelCalls(Action method) => Tween.Kill(method);

    public bool HasCall(Action method) => Tween.IsRunning(method);

    // ---- life, driven by the object and the scene

    internal void Attach(SceneObject obj)
    {
        Object = obj;
        Born = Scene.NextBirth();
    }

    internal void Wake()
    {
        if (_dead) return;
        if (!_created)
        {
            _created = true;
            Run(static c => c.OnCreated());
        }
        Settle();
    }

    internal void Sleep()
    {
        StopRoutines();
        Settle();
    }

    internal void Finish()
    {
        if (_created)
        {
            _dead = true;
            StopRoutines();
            Settle();
            Run(static c => c.OnDestroyed());
        }
        _dead = true;
    }

    private void Settle()
    {
        var awake = _enabled && !_dead && _created && Object.ActiveInHierarchy;
        if (awake) Scene.Enlist(this);
        if (awake == _awake) return;
        _awake = awake;
        Run(awake ? static c => c.OnEnabled() : static c => c.OnDisabled());
    }

    internal void FirstRun()
    {
        HasRun = true;
        Run(static c => c.OnFirstRun());
    }

    internal void Frame() => Run(static c => c.OnFrame());

    internal void Paused(bool paused) => Run(c => c.OnPause(paused));

    internal void Focused(bool focused) => Run(c => c.OnFocus(focused));

    internal void Quitting() => Run(static c => c.OnQuit());

    /// <summary>An error in one component is reported and stops no other.</summary>
    private void Run(Action<Component> step)
    {
        try
        {
            step(this);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{GetType().Name} of \"{Object.Path}\"");
        }
    }

    // ---- copies

    internal Component CreateTwin()
    {
        var twin = ComponentType.Of(GetType()).CreateCopy(this);
        twin._enabled = _enabled;
        return twin;
    }
}
