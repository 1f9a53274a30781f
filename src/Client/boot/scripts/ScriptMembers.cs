using System.Reflection;
using System.Runtime.CompilerServices;

namespace Client.Boot.Scripts;

/// <summary>What scripts find at a name: a field, a property, the methods of that name, or a class within a class.</summary>
internal static class ScriptMembers
{
    private static readonly Dictionary<(Type, string, BindingFlags), object?> Known = [];

    public static object Find(Type type, string name, bool ofClass)
    {
        var scope = ofClass ? BindingFlags.Static : BindingFlags.Instance;
        if (!Known.TryGetValue((type, name, scope), out var found)) Known[(type, name, scope)] = found = Search(type, name, scope);
        return found ?? throw new ScriptException($"{type.Name} has no \"{name}\"");
    }

    /// <summary>A class by its full name, with the kinds that a generic one is made for.</summary>
    public static Type FindClass(string name, Type[] kinds)
    {
        if (kinds.Length > 0) name += $"`{kinds.Length}";
        var type = ScriptAccess.Assemblies.Select(a => a.GetType(name)).FirstOrDefault(t => t != null && ScriptAccess.Allows(t))
            ?? throw new ScriptException($"there is no class \"{name}\"");
        return kinds.Length > 0 ? type.MakeGenericType(kinds) : type;
    }

    /// <summary>The methods that a class itself has. "Name(Int32, String)" is one of them, ".ctor" makes its objects.</summary>
    public static MethodBase[] Own(Type type, string name)
    {
        const BindingFlags All = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;
        var one = name.Contains('(');
        return [.. type.GetMember(one ? name[..name.IndexOf('(')] : name, MemberTypes.Method | MemberTypes.Constructor, All).Cast<MethodBase>()
            .Where(m => ScriptAccess.Allows(m) && !Copies(m) && (!one || MethodGroup.Signature(m).Replace(" ", "") == name.Replace(" ", "")))];
    }

    /// <summary>The compiler gives each record a constructor for its copies, which nobody means.</summary>
    private static bool Copies(MethodBase method) =>
        method is ConstructorInfo && method.IsDefined(typeof(CompilerGeneratedAttribute), false) && method.GetParameters() is [var one]
            && one.ParameterType == method.DeclaringType;

    /// <summary>Those of the nearest class that has any.</summary>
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

        // What an object can only do as one of its interfaces.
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
