namespace Engine;

/// <summary>A named object in the scene tree. Components give it behaviour and appearance.</summary>
public sealed partial class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private SceneObject? _parent;
    private int _childrenVersion;
    private bool _active = true;
    private bool _dead;
    private bool _held;
    private Layer? _layer;

    public SceneObject(string name, SceneObject? parent = null)
        : this(name, held: false) => SetParent(parent, keepWorld: false);

    private SceneObject(string name, bool held)
    {
        Name = name;
        _held = held;
    }

    /// <summary>
    /// Creates the root of a template, or of a copy that is still being changed. Its components don't run until SetParent puts it
    /// into the scene.
    /// </summary>
    public static SceneObject CreateHeld(string name) => new(name, held: true);

    /// <summary>Creates a root object that covers the window and holds views.</summary>
    public static SceneObject CreateCanvas(string name, Layer layer, string? tag = null) => new(name)
    {
        Layer = layer,
        Tag = tag,
        Fit = WindowFit.Covers,
    };

    public string Name { get; set; }

    public string? Tag { get; set; }

    /// <summary>Whether the object's components run: it is in the scene, and it and all its parents are active.</summary>
    public bool ActiveInHierarchy { get; private set; }

    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            LayoutChanged();
            UpdateLive();
        }
    }

    /// <summary>The layer that the object is drawn in. Children without a layer of their own use their parent's.</summary>
    public Layer Layer
    {
        get => _layer ?? _parent?.Layer ?? Layer.RoomControls;
        set => _layer = value;
    }

    /// <summary>Whether neither the object nor any of its parents has been destroyed.</summary>
    public bool IsAlive
    {
        get
        {
            for (var o = this; o != null; o = o._parent)
                if (o._dead) return false;
            return true;
        }
    }

    internal Layer? OwnLayer => _layer;

    public SceneObject? Parent => _parent;

    public IReadOnlyList<SceneObject> Children => _children;

    internal List<SceneObject> ChildList => _children;

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (!Siblings.Remove(this)) return;
            Siblings.Insert(Math.Clamp(value, 0, Siblings.Count), this);
            _parent?.ChildrenChanged();
        }
    }

    private List<SceneObject> Siblings => _parent?._children ?? Scene.RootList;

    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public void SetAsFirstSibling() => SiblingIndex = 0;

    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (_dead || (parent == _parent && (parent != null || Scene.RootList.Contains(this)))) return;
        for (var o = parent; o != null; o = o._parent)
            if (o == this) throw new InvalidOperationException($"\"{Name}\" cannot stand below itself");

        var wasDestroyed = !IsAlive;
        var world = keepWorld ? WorldPlace : default;
        Leave();
        _parent = parent;
        _held = false;
        Siblings.Add(this);
        if (parent != null) parent._childrenVersion++;
        LayoutChanged();
        TransformChanged();
        if (_anchorMin != _anchorMax) RectChanged();
        if (keepWorld) WorldPlace = world;
        UpdateLive();
        if (wasDestroyed && !ActiveInHierarchy) SleepBelow();
    }

    // ---- components

    public IReadOnlyList<Component> Components => _components;

    internal List<Component> ComponentList => _components;

    public T AddComponent<T>()
        where T : Component, new() => (T)Add(new T());

    public Component AddComponent(Type type) => Add((Component)Activator.CreateInstance(type)!);

    internal Component Add(Component component)
    {
        component.Attach(this);
        _components.Add(component);
        if (ActiveInHierarchy) component.Wake();
        return component;
    }

    internal void Remove(Component component) => _components.Remove(component);

    public T? GetComponent<T>()
        where T : class
    {
        foreach (var component in _components)
            if (component is T found) return found;
        return null;
    }

    public IEnumerable<T> GetComponents<T>()
        where T : class => _components.OfType<T>();

    public T GetOrAddComponent<T>()
        where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    /// <summary>Finds the first component of a type, on the object itself or on its parents.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (var o = this; o != null; o = o._parent)
            if (o.GetComponent<T>() is { } found) return found;
        return null;
    }

    /// <summary>Finds the first component of a type, depth first, on the object itself or below it.</summary>
    public T? GetBelow<T>(bool inactiveToo = false)
        where T : class
    {
        if (!_active && !inactiveToo) return null;
        if (GetComponent<T>() is { } own) return own;
        foreach (var child in _children)
            if (child.GetBelow<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>Finds all components of a type, depth first, on the object itself and below it.</summary>
    public List<T> GetAllBelow<T>(bool inactiveToo = false)
        where T : class
    {
        var found = new List<T>();
        Collect(found, inactiveToo);
        return found;
    }

    private void Collect<T>(List<T> found, bool inactiveToo)
        where T : class
    {
        if (!_active && !inactiveToo) return;
        foreach (var component in _components)
            if (component is T match) found.Add(match);
        foreach (var child in _children) child.Collect(found, inactiveToo);
    }

    // ---- finding objects below this one

    /// <summary>Finds a child by its path, "a/b/c", whether it is active or not.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path.AsSpan() : path.AsSpan(0, slash);
        foreach (var child in _children)
        {
            if (!name.SequenceEqual(child.Name)) continue;
            if (slash < 0) return child;
            if (child.Find(path[(slash + 1)..]) is { } found) return found;
        }
        return null;
    }

    /// <summary>Finds the first object with a name at any depth, the object itself included.</summary>
    public SceneObject? FindBelow(string name, bool inactiveToo = true)
    {
        if (!_active && !inactiveToo) return null;
        if (Name == name) return this;
        foreach (var child in _children)
            if (child.FindBelow(name, inactiveToo) is { } found) return found;
        return null;
    }

    public string Path => _parent == null ? Name : _parent.Path + "/" + Name;

    public override string ToString() => Path;

    // ---- activation and destruction

    /// <summary>Destroys the object. It counts as removed at once; OnDestroyed of its components is called at the end of the frame.</summary>
    public void Destroy()
    {
        if (Detach()) Scene.DestroyLater(this);
    }

    /// <summary>Destroys the object and calls OnDestroyed of its components before returning.</summary>
    public void DestroyNow()
    {
        if (Detach() || Scene.Forget(this)) Finish();
    }

    private bool Detach()
    {
        if (_dead) return false;
        _dead = true;
        Leave();
        _parent = null;
        SetAbsent();
        return true;
    }

    private void Leave()
    {
        Siblings.Remove(this);
        _parent?.ChildrenChanged();
    }

    private void ChildrenChanged()
    {
        _childrenVersion++;
        LayoutChanged();
    }

    /// <summary>Marks everything below as inactive at once. The components are notified at the end of the frame.</summary>
    private void SetAbsent()
    {
        ActiveInHierarchy = false;
        foreach (var child in _children) child.SetAbsent();
    }

    private void SleepBelow()
    {
        foreach (var component in _components.ToArray()) component.Sleep();
        foreach (var child in _children.ToArray()) child.SleepBelow();
    }

    /// <summary>Calls OnDestroyed of all components below. Children that a component moves to another parent meanwhile are kept.</summary>
    internal void Finish()
    {
        ActiveInHierarchy = false;
        foreach (var component in _components.ToArray()) component.Finish();
        _components.Clear();
        foreach (var child in _children.ToArray())
            if (child._parent == this) child.Finish();
    }

    private void UpdateLive()
    {
        var live = _active && !_dead && !_held && (_parent == null || _parent.ActiveInHierarchy);
        if (live == ActiveInHierarchy) return;
        ActiveInHierarchy = live;

        // The components' methods may add, move or remove components and children during this loop.
        for (var i = 0; i < _components.Count && ActiveInHierarchy == live; i++)
        {
            var component = _components[i];
            if (live) component.Wake();
            else component.Sleep();
            if (i >= _components.Count || _components[i] != component) i = -1;
        }
        for (var i = 0; i < _children.Count && ActiveInHierarchy == live; i++)
        {
            var version = _childrenVersion;
            _children[i].UpdateLive();
            if (version != _childrenVersion) i = -1;
        }
    }

    // ---- copies

    /// <summary>
    /// Copies a template or an object of the scene with everything below it. References within the tree point at the copied parts.
    /// The copy has the same name, and OnCreated of its components has been called when this returns.
    /// </summary>
    public SceneObject Clone(SceneObject? parent = null)
    {
        var copy = CloneHeld();
        copy.SetParent(parent, keepWorld: false);
        return copy;
    }

    /// <summary>Creates a copy whose components don't run yet, so that it can be changed first. <see cref="SetParent"/> starts them.</summary>
    public SceneObject CloneHeld()
    {
        var map = new CloneMap();
        var copy = CopyTree(map, held: true);
        map.Redirect();
        return copy;
    }

    private SceneObject CopyTree(CloneMap map, bool held)
    {
        var copy = new SceneObject(Name, held) { Tag = Tag, _active = _active, _layer = _layer };
        copy.CopyTransform(this);
        map.Add(this, copy);
        copy._children.Capacity = _children.Count;
        foreach (var component in _components)
        {
            var twin = component.CreateTwin();
            twin.Attach(copy);
            copy._components.Add(twin);
            map.Add(component, twin);
        }
        foreach (var child in _children)
        {
            var childCopy = child.CopyTree(map, held: false);
            childCopy._parent = copy;
            copy._children.Add(childCopy);
        }
        return copy;
    }
}
