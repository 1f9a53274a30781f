using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>An item that the player can drag. It stays where it is dropped; the callback decides what happens then.</summary>
public sealed class DragItem : Component, IPointerTarget
{
    private Vector3 sourcePos;
    private byte stonValue;
    private Vector2 _grabbed;

    /// <summary>Called after a drag with the item, its original position, its new position and its value.</summary>
    [NotCopied]
    public Action<SceneObject, Vector2, Vector2, byte>? CallBackDragEnd { get; set; }

    private Vector2 Place
    {
        get => new(Object.LocalPosition.X, Object.LocalPosition.Y);
        set => Object.LocalPosition = Object.LocalPosition with { X = value.X, Y = value.Y };
    }

    public void InitDragItem(Vector3 sourcePos, byte stonValue) => (this.sourcePos, this.stonValue) = (sourcePos, stonValue);

    public bool Takes(PointerKind kind) =>
        kind is PointerKind.Down or PointerKind.BeginDrag or PointerKind.Drag or PointerKind.EndDrag or PointerKind.Enter or PointerKind.Exit;

    public void OnPointer(PointerKind kind, PointerData data)
    {
        switch (kind)
        {
            case PointerKind.Down:
                _grabbed = Place - data.In(Object.Parent!);
                Object.SetAsLastSibling();
                break;
            case PointerKind.Drag:
                Place = data.In(Object.Parent!) + _grabbed;
                break;
            case PointerKind.EndDrag:
                CallBackDragEnd?.Invoke(Object, new Vector2(sourcePos.X, sourcePos.Y), Place, stonValue);
                break;
            case PointerKind.Enter:
                Object.LocalScale = new Vector3(0.85f, 0.85f, 1);
                break;
            case PointerKind.Exit:
                Object.LocalScale = Vector3.One;
                break;
        }
    }
}
