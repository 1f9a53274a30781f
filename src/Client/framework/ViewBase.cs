using Client.Hall;
using Engine;

namespace Client.Framework;

/// <summary>A listener that finds the objects of its view by name.</summary>
/// <param name="group">Number of its module's message group, whose manager registers the names.</param>
/// <param name="behaviour">Adds the module's <see cref="BaseBehaviour"/> to an object, or returns the existing one.</param>
public abstract partial class ViewBase(int group, Func<SceneObject, BaseBehaviour> behaviour) : ListenerBase
{
    private readonly Dictionary<string, SceneObject> _own = [];

    /// <summary>Registers all active objects of the view by their full names. Afterwards hides the objects that are hidden at first in the template.</summary>
    public void AddBehaviour()
    {
        foreach (var child in Object.Children.ToArray()) Walk(child);
        AddBehaviour(Object);
        StartHidden.HideBelow(Object);

        void Walk(SceneObject obj)
        {
            if (!obj.Active) return;
            AddBehaviour(obj);
            foreach (var child in obj.Children.ToArray()) Walk(child);
        }
    }

    /// <summary>Finds an object by its full name, first in this view, then in the whole module.</summary>
    public virtual SceneObject? GetHolon(string goName) =>
        _own.GetValueOrDefault(goName) is { IsAlive: true } own ? own : MsgCenter.ManagerOf(group).GetHolon(goName);

    public M? GetUIComponent<M>(string goName)
        where M : class => GetHolon(goName)?.GetComponent<M>();

    /// <summary>Calls <paramref name="show"/> now, and again whenever the player's data have changed.</summary>
    protected void Follow(Action show)
    {
        show();
        AccountWatch.AddFollower(this, show);
    }

    /// <summary>Calls <paramref name="show"/> now, and again when this value has changed. For content that mustn't be rebuilt at every shot.</summary>
    protected void Follow<T>(Func<T> value, Action show)
    {
        var shown = value();
        show();
        AccountWatch.AddFollower(this, () =>
        {
            var now = value();
            if (EqualityComparer<T>.Default.Equals(now, shown)) return;
            shown = now;
            show();
        });
    }

    protected void Write(string name, string text) => GetUIComponent<Text>(name)?.Value = text;

    protected void Show(string name, bool on = true) => GetHolon(name)?.Active = on;

    /// <summary>The text in an input field.</summary>
    protected string Typed(string field) => GetUIComponent<InputField>(field)!.Value;

    public void AddButtonListenser(string goName, Action action) =>
        (GetHolon(goName) is { } obj ? behaviour(obj) : null)?.AddButtonLisenter(action);

    /// <summary>Logs an error if the object is missing.</summary>
    protected static SceneObject? Found(SceneObject? obj, string goName)
    {
        if (obj == null) Log.Error($"[不是BUG]{goName}未找到");
        return obj;
    }

    protected static BaseBehaviour Handle<T>(SceneObject obj)
        where T : BaseBehaviour, new() => obj.GetOrAddComponent<T>();

    private void AddBehaviour(SceneObject obj)
    {
        if (obj.Name.EndsWith("_n", StringComparison.Ordinal)) return;
        var name = behaviour(obj).FullName;
        MsgCenter.ManagerOf(group).RegisterHolon(name, obj);
        _own[name] = obj;
    }
}
