namespace Engine;

/// <summary>Makes any object listen to the pointer.</summary>
public class PointerListener : Component, IPointerTarget
{
    private readonly Action<PointerData>?[] _actions = new Action<PointerData>?[Enum.GetValues<PointerKind>().Length];

    /// <summary>An action added twice runs twice.</summary>
    public void Add(PointerKind kind, Action<PointerData> action) => _actions[(int)kind] += action;

    public void Remove(PointerKind kind, Action<PointerData> action) => _actions[(int)kind] -= action;

    public void Clear(PointerKind kind) => _actions[(int)kind] = null;

    /// <summary>Only what something listens to, so that a list still scrolls under a row that can be clicked.</summary>
    public virtual bool Takes(PointerKind kind) => _actions[(int)kind] != null;

    public virtual void OnPointer(PointerKind kind, PointerData data) => _actions[(int)kind]?.Invoke(data);
}
