using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Client.Framework;
using Client.Login;
using Client.Net;
using Engine;
using Protocol;

namespace Client.Boot.Scripts;

/// <summary>
/// Decides which classes and members scripts can use: those of the client, the engine and the protocol, and plain values.
/// Everything that leads to files, other programs, other code or secrets is closed. Scripts can pass on objects of other classes,
/// but not use their members.
/// </summary>
internal static class ScriptAccess
{
    private static readonly Assembly Client = typeof(ScriptAccess).Assembly;

    private static readonly HashSet<Type> Closed =
    [
        typeof(Host), typeof(Settings), typeof(Bundle), typeof(Bundles), typeof(ComponentNames), typeof(ComponentType), typeof(CodeAhead),
        typeof(WireSettings), typeof(ClientSettings), typeof(BundleStore), typeof(DownloadTrial), typeof(HeldFile), typeof(MachineNumber),
        typeof(AccountCipher), typeof(AccountRecord), typeof(Wechat),
    ];

    private static readonly HashSet<(Type, string)> ClosedMembers =
    [
        (typeof(Util), nameof(Util.md5file)), (typeof(Util), nameof(Util.GetFileText)), (typeof(Util), nameof(Util.GetObjectEventList)),
        (typeof(HttpWeb), nameof(HttpWeb.DownloadFile)), (typeof(Window), nameof(Window.Shoot)),
    ];

    /// <summary>The classes of this namespace that scripts can use.</summary>
    private static readonly HashSet<Type> Open = [typeof(LuaHallBase), typeof(ScrivUtilHelp), typeof(MsgLuaTable)];

    private static readonly HashSet<Type> Plain =
    [
        typeof(string), typeof(decimal), typeof(DateTime), typeof(TimeSpan), typeof(Array), typeof(IEnumerable), typeof(IEnumerator), typeof(IList),
        typeof(ICollection),
    ];

    private static readonly Assembly[] Own = [Client, typeof(Host).Assembly, typeof(WireSettings).Assembly];

    /// <summary>The assemblies in which scripts can look up classes by name.</summary>
    public static IEnumerable<Assembly> Assemblies => [.. Own, typeof(object).Assembly];

    public static bool Allows(Type type)
    {
        if (type.IsGenericType) type = type.GetGenericTypeDefinition();
        if (type.DeclaringType is { } outer && !Allows(outer)) return false;
        if (!Own.Contains(type.Assembly))
            return type.IsPrimitive || Plain.Contains(type) || type.Namespace is "System.Numerics" or "System.Collections.Generic"
                || type.IsAssignableTo(typeof(ITuple));
        if (Closed.Contains(type) || IsMadeByCompiler(type)) return false;
        return type.Namespace != typeof(ScriptAccess).Namespace || Open.Contains(type);
    }

    /// <summary>
    /// Whether scripts can use a member. In the client's classes this includes private ones: a script that replaces a method
    /// needs what the method used.
    /// </summary>
    public static bool Allows(MemberInfo member) =>
        member.DeclaringType is { } type && Allows(type) && !ClosedMembers.Contains((type, member.Name)) && !IsMadeByCompiler(member)
            && (type.Assembly == Client || IsPublic(member));

    private static bool IsMadeByCompiler(MemberInfo member) => member.Name.Contains('<');

    private static bool IsPublic(MemberInfo member) => member switch
    {
        MethodBase method => method.IsPublic || method.IsFamily || method.IsFamilyOrAssembly,
        FieldInfo field => field.IsPublic,
        PropertyInfo property => property.GetAccessors().Length > 0,
        Type type => type.IsNestedPublic,
        _ => false,
    };
}
