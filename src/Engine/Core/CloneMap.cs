/*
 * Pairs each original with its copy through Add, then Redirect replaces the originals that the
 * copies' members still refer to. Redirect has to run after the last Add, because a reference
 * whose target isn't recorded yet is left unchanged.
 */
namespace Engine;

/// <summary>Remembers the copy of each object and component of a tree, so that references between them can point at the copies.</summary>
internal sealed class CloneMap
{
    /// <summary>
    /// Compared by identity, so two originals that count as equal still keep separate copies.
    /// </summary>
    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<Component> _pointing = [];

    public void Add(SceneObject from, SceneObject to) => _copies[from] = to;

    public void Add(Component from, Component to)
    {
        _copies[from] = to;
        if (ComponentType.Of(to.GetType()).References.Count > 0) _pointing.Add(to);
    }

    public void Redirect()
    {
        foreach (var component in _pointing)
        {
            foreach (var member in ComponentType.Of(component.GetType()).References)
            {
                var value = ComponentType.Get(member, component);
                if (value is Array array)
                {
                    // Changing the items in place would also change them for any other holder of
                    // this array, such as the original component.
                    var own = (Array)array.Clone();
                    // Null items and items outside the copied tree stay as they are.
                    for (var i = 0; i < own.Length; i++)
                        if (own.GetValue(i) is { } item && _copies.TryGetValue(item, out var itemCopy)) own.SetValue(itemCopy, i);
                    ComponentType.Set(member, component, own);
                }
                else if (value != null && _copies.TryGetValue(value, out var copy))
                {
                    ComponentType.Set(member, component, copy);
                }
            }
        }
    }
}
