using System.Reflection;

namespace Engine;

/// <summary>The components that templates can use. The client adds those of its own assembly.</summary>
public static class ComponentNames
{
    private static readonly Dictionary<string, Type?> ByName = new(StringComparer.OrdinalIgnoreCase);
    private static readonly HashSet<string> Methods = [];
    private static readonly HashSet<Assembly> Read = [];

    static ComponentNames() => Add(typeof(Component).Assembly);

    public static void Add(Assembly assembly)
    {
        if (!Read.Add(assembly)) return;
        foreach (var type in assembly.GetTypes())
        {
            if (!type.IsAssignableTo(typeof(Component))) continue;
            foreach (var method in type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)) Methods.Add(method.Name);
            if (type.IsAbstract) continue;

            // If two components have the same name, templates have to add the last part of the namespace: "fish3d.FishItem".
            if (!ByName.TryAdd(type.Name, type)) ByName[type.Name] = null;
            ByName[$"{type.Namespace?[(type.Namespace.LastIndexOf('.') + 1)..]}.{type.Name}"] = type;
        }
    }

    public static Type? Find(string name) => ByName.GetValueOrDefault(name);

    public static bool HasMethod(string name) => Methods.Contains(name);
}
