namespace Engine;

/// <summary>A component that receives pointer events. Events that it doesn't take go to the objects above.</summary>
public interface IPointerTarget
{
    bool Takes(PointerKind kind);

    void OnPointer(PointerKind kind, PointerData data);
}
