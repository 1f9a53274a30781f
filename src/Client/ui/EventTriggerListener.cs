/*
 * Routes each pointer event of an object to the callbacks that other code has put in the fields.
 * SlotsOf maps an event kind to its callbacks, and both Takes and OnPointer rely on it, so the
 * kinds accepted and the kinds delivered agree. The movement callback onDrag has its own
 * signature, so both methods handle it beside that table.
 */
using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>Passes pointer events of an object to callbacks. Each kind of event has one callback.</summary>
public sealed class EventTriggerListener : Component, IPointerTarget
{
    [NotCopied]
    public Action<SceneObject>? onBeginDrag, onCancel, onDeselect, onDrop, onEndDrag, onInitializePotentialDrag, onMove, onClick, onDown,
        onEnter, onExit, onUp, onSelect, onUpdateSelect;

    /// <summary>Called during a drag, with the movement since the last event.</summary>
    [NotCopied]
    public Action<SceneObject, Vector2>? onDrag;

    [NotCopied]
    public Action<SceneObject, PointerData>? onEndDragEventData, onDownEventData, onDragEventData;

    public static EventTriggerListener Get(SceneObject go) => go.GetOrAddComponent<EventTriggerListener>();

    /// <summary>
    /// The answer follows the callbacks set at the moment of the call: with only onClick set, Click
    /// gives true and Down gives false. onDrag needs its own test because SlotsOf leaves it out.
    /// </summary>
    public bool Takes(PointerKind kind) => SlotsOf(kind) is not (null, null) || (kind == PointerKind.Drag && onDrag != null);

    public void OnPointer(PointerKind kind, PointerData data)
    {
        // Both callbacks are read before either runs, so if the first replaces the second, that
        // takes effect from the next event.
        var (plain, detailed) = SlotsOf(kind);
        plain?.Invoke(Object);
        if (kind == PointerKind.Drag) onDrag?.Invoke(Object, data.Movement);
        detailed?.Invoke(Object, data);
    }

    private (Action<SceneObject>? Plain, Action<SceneObject, PointerData>? Detailed) SlotsOf(PointerKind kind) => kind switch
    {
        PointerKind.Enter => (onEnter, null),
        PointerKind.Exit => (onExit, null),
        PointerKind.PrepareDrag => (onInitializePotentialDrag, null),
        PointerKind.Down => (onDown, onDownEventData),
        PointerKind.Up => (onUp, null),
        PointerKind.Click => (onClick, null),
        PointerKind.BeginDrag => (onBeginDrag, null),
        PointerKind.Drag => (null, onDragEventData),
        PointerKind.EndDrag => (onEndDrag, onEndDragEventData),
        PointerKind.Drop => (onDrop, null),
        PointerKind.Select => (onSelect, null),
        PointerKind.UpdateSelected => (onUpdateSelect, null),
        PointerKind.Deselect => (onDeselect, null),
        PointerKind.Move => (onMove, null),
        PointerKind.Cancel => (onCancel, null),
        _ => (null, null),
    };
}
