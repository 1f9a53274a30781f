namespace Engine;

/// <summary>Calls actions on pointer events of its object.</summary>
public class PointerListener : Component, IPointerTarget
{
    private readonly Action<PointerData>?[] _actions = new Action<PointerData>?[Enum.GetValues<PointerKind>().Length];

    /// <summary>Adds an action for an event. An action that is added twice runs twice.</summary>
    public void Add(PointerKind kind, Action<PointerData> action) => _actions[(int)kind] += action;

    public void Remove(PointerKind kind, Action<PointerData> action) => _actions[(int)kind] -= action;

    public void Clear(PointerKind kind) => _actions[(int)kind] = null;

    /// <summary>Takes only events that have an action. Others go to the parents, so that a list scrolls even if its rows can be clicked.</summary>
    public virtual bool Takes(PointerKind kind) => _actions[(int)kind] != null;

    public virtual void OnPointer(PointerKind kind, PointerData data) => _actions[(int)kind]?.Invoke(data);
}
