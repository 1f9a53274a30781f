using System.Numerics;
using Engine;

namespace Client.Boot;

/// <summary>Keeps templates by name, and objects made from them that can be used again.</summary>
public sealed class ObjectPool
{
    private static readonly Vector3 OutOfSight = new(3000, 3000, 0);
    private static readonly ObjectPool Pool = new();

    private readonly Dictionary<string, SceneObject> _templates = [];
    private readonly Dictionary<string, Stack<SceneObject>> _waiting = [];

    private ObjectPool()
    {
    }

    public static ObjectPool GetSingleton() => Pool;

    /// <summary>Adds a template. If the name is taken, the first template stays.</summary>
    public void SaveObjMode(string name, SceneObject template) => _templates.TryAdd(name, template);

    /// <summary>Adds a template from a bundle as soon as the bundle is open.</summary>
    public void Load(string bundle, string template, string name) => ResourceFactory.LoadRes(true, bundle, template + ".prefab", value =>
    {
        if (value is [SceneObject found, ..]) SaveObjMode(name, found);
    });

    /// <summary>An unused object, or a new one without a parent; null if the name has no template.</summary>
    public SceneObject? GetOut(string name)
    {
        if (_waiting.TryGetValue(name, out var waiting) && waiting.TryPop(out var obj))
        {
            if (obj.IsAlive)
            {
                obj.Active = true;
                return obj;
            }
            LogToFile.Log($"池子取出来的物体为null: {name}");
        }
        if (_templates.TryGetValue(name, out var template)) return template.Clone();
        LogToFile.Log($"没有这个对象{name}");
        return null;
    }

    /// <summary>Returns an object to the pool. It keeps its parent.</summary>
    public void RecoverObj(string name, SceneObject obj)
    {
        obj.Active = false;
        if (!_waiting.TryGetValue(name, out var waiting)) _waiting[name] = waiting = [];
        waiting.Push(obj);
        obj.LocalPosition = OutOfSight;
    }

    public int GetObjPoolCount(string name) => _waiting.TryGetValue(name, out var waiting) ? waiting.Count : 0;

    /// <summary>Forgets all templates and objects without destroying them.</summary>
    public void ResetPool()
    {
        _templates.Clear();
        _waiting.Clear();
    }
}
