using System.Numerics;
using Engine;

namespace Client.Boot;

/// <summary>Templates by name, and the objects made of them that wait to be used again.</summary>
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

    /// <summary>The first template of a name stays.</summary>
    public void SaveObjMode(string name, SceneObject template) => _templates.TryAdd(name, template);

    /// <summary>Takes a template from a bundle as soon as that is open.</summary>
    public void Load(string bundle, string template, string name) => ResourceFactory.LoadRes(true, bundle, template + ".prefab", value =>
    {
        if (value is [SceneObject found, ..]) SaveObjMode(name, found);
    });

    /// <summary>One that waits, or a new one without a parent; nothing for a name without a template.</summary>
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

    /// <summary>Takes it back; it keeps its parent.</summary>
    public void RecoverObj(string name, SceneObject obj)
    {
        obj.Active = false;
        if (!_waiting.TryGetValue(name, out var waiting)) _waiting[name] = waiting = [];
        waiting.Push(obj);
        obj.LocalPosition = OutOfSight;
    }

    public int GetObjPoolCount(string name) => _waiting.TryGetValue(name, out var waiting) ? waiting.Count : 0;

    /// <summary>Forgets all templates and objects, and destroys none.</summary>
    public void ResetPool()
    {
        _templates.Clear();
        _waiting.Clear();
    }
}
