using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Compiles methods on another thread, so that no frame has to wait for a method that runs for the first time.</summary>
public static class CodeAhead
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, bool> Compiled = [];

    /// <summary>Compiles all methods of some assemblies, and the generic types that they use. Not needed in a stepped game, which can wait.</summary>
    public static void Compile(params Assembly[] programs)
    {
        if (!Window.HasScreen || Host.Current.IsStepped) return;
        var work = new Thread(() =>
        {
            try
            {
                foreach (var program in programs) Compile(program);
            }
            catch (Exception error)
            {
                Log.Error(error, "compiling ahead failed; the other methods are compiled when they first run");
            }
        });
        (work.IsBackground, work.Priority) = (true, ThreadPriority.Lowest);
        work.Start();
    }

    private static void Compile(Assembly program)
    {
        foreach (var type in program.GetTypes()) Compile(type);
        foreach (var type in GenericTypes(program)) Compile(type);
        foreach (var method in GenericMethods(program)) Compile(method);
    }

    private static void Compile(Type type)
    {
        if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate)) || !Compiled.TryAdd(type, true)) return;
        if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract) ComponentType.Of(type);
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own))) Compile(method);

        // Generic types can contain others: a sorted dictionary, for example, contains a tree.
        if (!type.IsGenericType) return;
        foreach (var part in type.GetFields(Own).Select(static field => field.FieldType).Append(type.BaseType).Where(HasOwnCode)) Compile(part!);
    }

    private static void Compile(MethodBase method)
    {
        // Functions of native libraries are left out: those of other systems can't be found here.
        if (method.IsAbstract || method.ContainsGenericParameters || method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)) return;
        Type[] arguments = [.. method.DeclaringType?.GetGenericArguments() ?? [], .. method.IsGenericMethod ? method.GetGenericArguments() : []];
        RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. arguments.Select(static type => type.TypeHandle)]);
    }

    /// <summary>Generic types with value types as arguments, which are compiled separately for each. All others share their code.</summary>
    private static IEnumerable<Type> GenericTypes(Assembly program) =>
        Rows(program, TableIndex.TypeSpec, static (module, token) => module.ResolveType(token)).Where(HasOwnCode);

    private static bool HasOwnCode(Type? type) => type is { IsGenericType: true } && type.GetGenericArguments().Any(static of => of.IsValueType);

    private static IEnumerable<MethodBase> GenericMethods(Assembly program) =>
        Rows(program, TableIndex.MethodSpec, static (module, token) => module.ResolveMethod(token)!);

    private static unsafe IEnumerable<T> Rows<T>(Assembly program, TableIndex table, Func<Module, int, T> resolve)
    {
        var found = new List<T>();
        if (!program.TryGetRawMetadata(out var start, out var length)) return found;
        var count = new MetadataReader(start, length).GetTableRowCount(table);
        for (var row = 1; row <= count; row++)
        {
            try
            {
                found.Add(resolve(program.ManifestModule, ((int)table << 24) | row));
            }
            catch (ArgumentException)
            {
                // The type belongs to a generic method and can't be resolved outside.
            }
        }
        return found;
    }
}
