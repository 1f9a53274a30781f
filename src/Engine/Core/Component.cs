using System.Collections;

namespace Engine;

/// <summary>
/// Behaviour or appearance of a scene object. Its methods are called in this order: OnCreated (inside AddComponent if the object is
/// active), OnEnabled, OnFirstRun (before its first frame), then OnFrame in each frame. Templates can set its public fields and
/// settable properties, and copies take them over.
/// </summary>
public abstract class Component
{
    private bool _enabled = true;
    private bool _dead;
    private bool _created;
    private bool _awake;
    private List<Routine>? _routines;

    public SceneObject Object { get; private set; } = null!;

    /// <summary>A disabled component gets no OnFirstRun and no OnFrame. Its messages, delayed calls and tweens go on.</summary>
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

    /// <summary>Whether the component is alive, enabled and on an active object.</summary>
    public bool IsRunning => _awake && Object.ActiveInHierarchy;

    public string Name => Object.Name;

    internal long Born { get; private set; }

    internal bool HasRun { get; private set; }

    /// <summary>Whether OnFirstRun is still to come.</summary>
    internal bool IsNew { get; set; }

    /// <summary>Whether the component is in the scene's list of components with OnFrame.</summary>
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

    /// <summary>Removes only this component from its object, right away. OnDestroyed is called at the end of the frame.</summary>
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

    /// <summary>Starts a routine and runs it up to its first wait. The routine ends with the component, or when its object is deactivated.</summary>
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

    // ---- delayed calls: they end with the component, and go on while its object is inactive

    /// <summary>Calls a method once, after some seconds of game time.</summary>
    public void CallAfter(float seconds, Action method) => Tween.After(seconds, method, realTime: false, this, id: method);

    /// <summary>Calls a method repeatedly. The time between calls doesn't depend on the frame rate.</summary>
    public void CallEvery(float first, float interval, Action method) =>
        Tween.Every(interval, method, realTime: false, this, id: method).Delay(first);

    public void CancelCalls(Action method) => Tween.Kill(method);

    public bool HasCall(Action method) => Tween.IsRunning(method);

    // ---- life cycle, called by the object and the scene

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

    /// <summary>Calls a method of the component. An exception is logged, so that other components go on.</summary>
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
