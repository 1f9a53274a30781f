using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Checks whether a reference points at an object or component that exists and isn't destroyed.</summary>
public static class Aliveness
{
    public static bool Lives([NotNullWhen(true)] this SceneObject? obj) => obj is { IsAlive: true };

    public static bool Lives([NotNullWhen(true)] this Component? component) => component is { IsAlive: true };
}
