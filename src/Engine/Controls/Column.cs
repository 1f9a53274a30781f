using System.Numerics;

namespace Engine;

/// <summary>Arranges children from top to bottom.</summary>
public sealed class Column : Line
{
    private protected override Vector2 Direction => Vector2.UnitY;
}
