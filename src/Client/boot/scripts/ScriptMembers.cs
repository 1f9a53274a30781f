using System.Reflection;
using System.Runtime.CompilerServices;

namespace Client.Boot.Scripts;

/// <summary>Looks up members by name: a field, a property, all methods of that name, or a nested class.</summary>
internal static class ScriptMembers
{
    private static readonly Dictionary<(Type, string, BindingFlags), object?> Known = [];

    public static object Find(Type type, string name, bool ofClass)
    {
        var scope = ofClass ? BindingFlags.Static : BindingFlags.Instance;
        if (!Known.TryGetValue((type, name, scope), out var found)) Known[(type, name, scope)] = found = Search(type, name, scope);
        return found ?? throw new ScriptException($"{type.Name} has no \"{name}\"");
    }

    /// <summary>Finds a class by its full name. <paramref name="kinds"/> are the type arguments of a generic class.</summary>
    public static Type FindClass(string name, Type[] kinds)
    {
        if (kinds.Length > 0) name += $"`{kinds.Length}";
        var type = ScriptAccess.Assemblies.Select(a => a.GetType(name)).FirstOrDefault(t => t != null && ScriptAccess.Allows(t))
            ?? throw new ScriptException($"there is no class \"{name}\"");
        return kinds.Length > 0 ? type.MakeGenericType(kinds) : type;
    }

    /// <summary>The methods that a class itself declares. "Name(Int32, String)" selects one overload, ".ctor" the constructors.</summary>
    public static MethodBase[] Own(Type type, string name)
    {
        const BindingFlags All = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;
        var one = name.Contains('(');
        return [.. type.GetMember(one ? name[..name.IndexOf('(')] : name, MemberTypes.Method | MemberTypes.Constructor, All).Cast<MethodBase>()
            .Where(m => ScriptAccess.Allows(m) && !Copies(m) && (!one || MethodGroup.Signature(m).Replace(" ", "") == name.Replace(" ", "")))];
    }

    /// <summary>Whether a method is the copy constructor that the compiler adds to each record; scripts never mean it.</summary>
    private static bool Copies(MethodBase method) =>
        method is ConstructorInfo && method.IsDefined(typeof(CompilerGeneratedAttribute), false) && method.GetParameters() is [var one]
            && one.ParameterType == method.DeclaringType;

    /// <summary>The methods of that name in the nearest base class that declares any.</summary>
    public static MethodBase[] Inherited(Type type, string name)
    {
        for (var above = type; above != null; above = above.BaseType)
            if (Own(above, name) is [_, ..] methods) return methods;
        return [];
    }

    private static object? Search(Type type, string name, BindingFlags scope)
    {
        var methods = new List<MethodBase>();
        for (var t = type; t != null; t = t.BaseType)
        {
            foreach (var member in Declared(t))
            {
                if (member is not MethodBase method) return methods.Count == 0 ? member : new MethodGroup(name, [.. methods]);
                methods.Add(method);
            }
        }

        // Explicitly implemented members are found only through the interfaces.
        if (methods.Count == 0 && scope == BindingFlags.Instance)
        {
            foreach (var member in type.GetInterfaces().SelectMany(Declared))
            {
                if (member is not MethodBase method) return member;
                methods.Add(method);
            }
        }
        return methods.Count > 0 ? new MethodGroup(name, [.. methods]) : null;

        IEnumerable<MemberInfo> Declared(Type t) =>
            t.GetMember(name, scope | BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic).Where(ScriptAccess.Allows);
    }
}
