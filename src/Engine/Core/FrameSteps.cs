using System.Reflection;

namespace Engine;

/// <summary>Knows which kinds of component have a frame step at all, so that the others cost nothing.</summary>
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
