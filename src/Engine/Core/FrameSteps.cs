using System.Reflection;

namespace Engine;

/// <summary>Remembers which kinds of component override OnFrame, so that the others are never called.</summary>
internal static class FrameSteps
{
    private static readonly Dictionary<Type, bool> Known = [];

    public static bool Has(Component component)
    {
        var type = component.GetType();
        if (Known.TryGetValue(type, out var has)) return has;
        var step = type.GetMethod("OnFrame", BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, Type.EmptyTypes);
        return Known[type] = step?.DeclaringType != typeof(Component);
    }
}
