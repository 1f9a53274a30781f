using System.Numerics;

namespace Engine;

/// <summary>An invisible area that covers the whole screen and keeps the pointer from everything behind it.</summary>
internal sealed class TouchShield : TouchArea
{
    public override bool Contains(Vector2 point) => true;
}
