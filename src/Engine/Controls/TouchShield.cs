using System.Numerics;

namespace Engine;

/// <summary>Keeps the pointer from everything behind it, wherever it is.</summary>
internal sealed class TouchShield : TouchArea
{
    public override bool Contains(Vector2 point) => true;
}
