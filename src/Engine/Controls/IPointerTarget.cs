namespace Engine;

/// <summary>A component that is told of the pointer. What it does not take goes to the objects above it.</summary>
public interface IPointerTarget
{
    bool Takes(PointerKind kind);

    void OnPointer(PointerKind kind, PointerData data);
}
