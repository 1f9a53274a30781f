/*
 * Finds by reflection which public members of a component class can be set, and compiles their
 * assignments into one delegate, so that copying needs no reflection for each member. Of builds
 * and caches one instance for each type; CreateCopy then creates a component and runs the delegate
 * on it. The copy is shallow: right after it, fields listed in References still point at the
 * source's objects.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace Engine;

/// <summary>The members that templates can set on a kind of component, and the code that copies them.</summary>
public sealed class ComponentType
{
    private static readonly ConcurrentDictionary<Type, ComponentType> Known = [];
    private readonly Action<Component, Component> _copy;
    private readonly Dictionary<string, MemberInfo> _members = new(StringComparer.OrdinalIgnoreCase);

    private ComponentType(Type type)
    {
        Type = type;
        var from = Expression.Parameter(typeof(Component));
        var to = Expression.Parameter(typeof(Component));
        var source = Expression.Variable(type);
        var target = Expression.Variable(type);
        var body = new List<Expression>
        {
            Expression.Assign(source, Expression.Convert(from, type)),
            Expression.Assign(target, Expression.Convert(to, type)),
        };
        foreach (var member in Members(type))
        {
            // Names ignore case and a later member replaces an earlier one, so a member that hides
            // a base member wins here, although both are copied.
            _members[member.Name] = member;
            body.Add(Expression.Assign(Expression.MakeMemberAccess(target, member), Expression.MakeMemberAccess(source, member)));
            if (IsReference(TypeOf(member))) References.Add(member);
        }
        _copy = Expression.Lambda<Action<Component, Component>>(Expression.Block([source, target], body), from, to).Compile();
    }

    public Type Type { get; }

    /// <summary>Members that point at objects or components, which a copy has to redirect to its own parts.</summary>
    internal List<MemberInfo> References { get; } = [];

    public IReadOnlyDictionary<string, MemberInfo> Settable => _members;

    /// <summary>
    /// Threads that ask for a new type together may each build it, but all get the one instance
    /// that was stored.
    /// </summary>
    public static ComponentType Of(Type type) => Known.GetOrAdd(type, static type => new ComponentType(type));

    public static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    public static object? Get(MemberInfo member, object target) =>
        member is FieldInfo field ? field.GetValue(target) : ((PropertyInfo)member).GetValue(target);

    public static void Set(MemberInfo member, object target, object? value)
    {
        if (member is FieldInfo field) field.SetValue(target, value);
        else ((PropertyInfo)member).SetValue(target, value);
    }

    internal Component CreateCopy(Component source)
    {
        // Needs a public constructor without parameters. It runs first, so the copied values
        // overwrite what it set.
        var copy = (Component)Activator.CreateInstance(Type)!;
        _copy(source, copy);
        return copy;
    }

    /// <summary>Whether a type is an object, a component, or an array of them.</summary>
    internal static bool IsReference(Type type) =>
        type.IsArray ? IsReference(type.GetElementType()!) : type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component));

    private static IEnumerable<MemberInfo> Members(Type type)
    {
        // Base members come first, because a control's picture has to be set before the members that depend on it.
        var line = new Stack<Type>();
        // For C, derived from B, derived from Component, this pushes C and then B, and the stack
        // yields B first. Component's own members are left out.
        for (var t = type; t != null && t != typeof(Component); t = t.BaseType) line.Push(t);
        const BindingFlags flags = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        foreach (var t in line)
        {
            // Within a class, fields come before properties, because a token's high byte is its
            // metadata table and the field table has the lower number.
            foreach (var member in t.GetMembers(flags).OrderBy(m => m.MetadataToken))
            {
                if (member.IsDefined(typeof(NotCopiedAttribute))) continue;
                if (member is FieldInfo { IsInitOnly: false, IsLiteral: false } field && !field.FieldType.IsAssignableTo(typeof(Delegate))) yield return field;
                // An override is skipped, because its getter's base definition is another method.
                // The property is listed once, by the class that introduced it, and the compiled
                // assignment still reaches the override.
                if (member is PropertyInfo { SetMethod.IsPublic: true, GetMethod.IsPublic: true } property
                    && property.GetIndexParameters().Length == 0
                    && property.GetMethod.GetBaseDefinition() == property.GetMethod
                    && !property.PropertyType.IsAssignableTo(typeof(Delegate))) yield return property;
            }
        }
    }
}
