using Client.Hall;
using Engine;

namespace Client.Framework;

/// <summary>A listener that finds the objects of its view by name.</summary>
/// <param name="group">The thousand of its module, whose manager knows the names.</param>
/// <param name="behaviour">The module's handle on an object.</param>
public abstract partial class ViewBase(int group, Func<SceneObject, BaseBehaviour> behaviour) : ListenerBase
{
    private readonly Dictionary<string, SceneObject> _own = [];

    /// <summary>
    /// Puts the module's behaviour on every active object of its own tree and registers them by their full names; objects
    /// that their template wants hidden are hidden after that.
    /// </summary>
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

    /// <summary>By registered name: of its own tree first, then of the whole module.</summary>
    public virtual SceneObject? GetHolon(string goName) =>
        _own.GetValueOrDefault(goName) is { IsAlive: true } own ? own : MsgCenter.ManagerOf(group).GetHolon(goName);

    public M? GetUIComponent<M>(string goName)
        where M : class => GetHolon(goName)?.GetComponent<M>();

    /// <summary>Shows something of the player now, and again whenever his data have changed.</summary>
    protected void Follow(Action show)
    {
        show();
        AccountWatch.AddFollower(this, show);
    }

    /// <summary>
    /// The same for what would disturb the player if it were shown anew with each shot: only when this value has become another one.
    /// </summary>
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

    /// <summary>What stands in an input field.</summary>
    protected string Typed(string field) => GetUIComponent<InputField>(field)!.Value;

    public void AddButtonListenser(string goName, Action action) =>
        (GetHolon(goName) is { } obj ? behaviour(obj) : null)?.AddButtonLisenter(action);

    /// <summary>The hall complains about what it does not find.</summary>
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
