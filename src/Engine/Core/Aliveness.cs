using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Tests a reference that may point at nothing, or at something destroyed.</summary>
public static class Aliveness
{
    public static bool Lives([NotNullWhen(true)] this SceneObject? obj) => obj is { IsAlive: true };

    public static bool Lives([NotNullWhen(true)] this Component? component) => component is { IsAlive: true };
}
