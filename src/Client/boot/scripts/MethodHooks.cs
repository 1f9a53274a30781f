/*
 * Redirects calls of client methods to script functions. Set patches a method once and records the
 * function in Slots under the method and a class. When the patched method is called, a hook looks
 * up the function for the object's class and runs it; if there is none or it fails, the original
 * goes on. CallBase lets a replacement reach the implementation that an override hides.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using HarmonyLib;

namespace Client.Boot.Scripts;

/// <summary>Replaces the client's methods by script functions. The library that rewrites methods is loaded only when the first one is replaced.</summary>
internal static class MethodHooks
{
    /// <summary>
    /// Also the record of what is patched: a method counts as patched while at least one slot names
    /// it.
    /// </summary>
    private static readonly ConcurrentDictionary<(MethodBase Method, Type Class), ScriptFunction> Slots = [];

    /// <summary>Replaces a method, even an inherited one, for the objects of one class. Without a function, restores the method.</summary>
    public static void Set(MethodBase method, Type type, ScriptFunction? function)
    {
        if (function == null)
        {
            // The slot must go first, as IsPatched reads the slots. The patch stays while another
            // class still uses it.
            if (Slots.TryRemove((method, type), out _) && !IsPatched(method)) Unpatch(method);
            return;
        }
        if (!CanHook(method)) throw new ScriptException($"{MethodGroup.Signature(method)} of {method.DeclaringType!.Name} cannot be replaced");
        // Patching comes before the slot is stored, so a failed patch leaves no slot that claims
        // the method is patched.
        if (!IsPatched(method)) Patch(method);
        Slots[(method, type)] = function;
    }

    public static void Clear()
    {
        // Keys is a snapshot, so Set can remove slots during the loop.
        foreach (var (method, type) in Slots.Keys) Set(method, type, null);
    }

    /// <summary>Calls the method of the base class, although the object's class overrides it.</summary>
    public static object? CallBase(MethodInfo method, object target, object?[] arguments)
    {
        var types = Array.ConvertAll(method.GetParameters(), p => p.ParameterType);
        var root = method.GetBaseDefinition();
        MethodInfo? above = null;
        for (var type = method.DeclaringType!.BaseType; above == null && type != null; type = type.BaseType)
        {
            above = type.GetMethod(method.Name, BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, types);
            // A method with the same name and parameters can be unrelated, if the lower class
            // hides it with "new". Only one that starts from the same virtual method counts.
            if (above?.GetBaseDefinition() != root) above = null;
        }
        if (above is not { IsAbstract: false })
            throw new ScriptException($"no base class of {method.DeclaringType.Name} has a method {MethodGroup.Signature(method)}");
        var kind = Expression.GetDelegateType([.. types, method.ReturnType]);
        // Invoking the method by reflection would dispatch virtually and end up in the override
        // again. A delegate made from the function pointer calls exactly this implementation.
        var call = (Delegate)Activator.CreateInstance(kind, target, above.MethodHandle.GetFunctionPointer())!;
        return kind.GetMethod("Invoke")!.Invoke(call, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    /// <summary>
    /// Arguments and results travel as objects, and pointers and types like Span&lt;T&gt; can't be
    /// boxed. Parameters passed by ref or out are allowed, since Run writes them back.
    /// </summary>
    private static bool CanHook(MethodBase method) =>
        method.DeclaringType!.Assembly == typeof(MethodHooks).Assembly && !method.IsAbstract && !method.ContainsGenericParameters
            && !method.DeclaringType.IsGenericType
        && method is not ConstructorInfo { IsStatic: true }
        && !method.GetParameters().Any(p => p.ParameterType.IsByRefLike || p.ParameterType.IsPointer)
        && method is not MethodInfo { ReturnType: { IsByRef: true } or { IsByRefLike: true } or { IsPointer: true } };

    private static bool IsPatched(MethodBase method) => Slots.Keys.Any(slot => slot.Method == method);

    /// <summary>
    /// Searches from the object's own class upwards, so the slot of the nearest class wins. A
    /// static method has no object and starts at its declaring class.
    /// </summary>
    private static ScriptFunction? FunctionOf(MethodBase method, object? target)
    {
        for (var type = target?.GetType() ?? method.DeclaringType; type != null; type = type.BaseType)
            if (Slots.TryGetValue((method, type), out var function)) return function;
        return null;
    }

    private static void Patch(MethodBase method)
    {
        // A constructor runs first and the script function after it, on the initialized object;
        // other methods are preceded by a hook that can skip them.
        var way = method is ConstructorInfo
            ? nameof(AfterConstructor)
            : ((MethodInfo)method).ReturnType == typeof(void) ? nameof(InsteadOfVoid) : nameof(InsteadOfResult);
        var hook = new HarmonyMethod(typeof(MethodHooks).GetMethod(way, BindingFlags.Static | BindingFlags.NonPublic));
        var harmony = new Harmony(nameof(MethodHooks));
        if (method is ConstructorInfo) harmony.Patch(method, postfix: hook);
        else harmony.Patch(method, prefix: hook);
    }

    /// <summary>
    /// The name given to Harmony limits this to patches made here.
    /// </summary>
    private static void Unpatch(MethodBase method) => new Harmony(nameof(MethodHooks)).Unpatch(method, HarmonyPatchType.All, nameof(MethodHooks));

    // The names of these parameters tell the library what to pass. A result of true runs the original method, which also happens if the script function fails.

    private static bool InsteadOfVoid(MethodBase __originalMethod, object? __instance, object?[] __args) => !Run(__originalMethod, __instance, __args, out _);

    private static bool InsteadOfResult(MethodBase __originalMethod, object? __instance, object?[] __args, ref object? __result)
    {
        if (!Run(__originalMethod, __instance, __args, out var result)) return true;
        __result = result;
        return false;
    }

    /// <summary>
    /// For a base class constructor, this runs before the body of the derived constructor.
    /// </summary>
    private static void AfterConstructor(MethodBase __originalMethod, object __instance, object?[] __args)
    {
        FunctionOf(__originalMethod, __instance)?.Call([__instance, .. __args]);
    }

    /// <summary>
    /// Returns false if no function is set or its call gives null; the arguments are then
    /// unchanged.
    /// </summary>
    private static bool Run(MethodBase method, object? target, object?[] arguments, out object? result)
    {
        result = null;
        if (FunctionOf(method, target) is not { } function) return false;
        var kind = ((MethodInfo)method).ReturnType;
        var references = method.GetParameters().Where(p => p.ParameterType.IsByRef).ToArray();
        // The script returns the method's result first, if there is one, then a value for each ref
        // or out parameter. For bool Find(int key, out string text), these are a Boolean and a
        // String.
        Type[] kinds = [.. kind == typeof(void) ? Type.EmptyTypes : [kind], .. references.Select(p => p.ParameterType.GetElementType()!)];
        if (function.Call(method.IsStatic ? arguments : [target, .. arguments], kinds) is not { } results) return false;
        if (kind != typeof(void)) result = results[0];
        // The offset skips the method's own result: in the example, 2 - 1 + 0 = 1, so results[1]
        // goes to arguments[1]. Harmony passes changes in this array on to the caller's variables.
        foreach (var parameter in references)
            arguments[parameter.Position] = results[results.Length - references.Length + Array.IndexOf(references, parameter)];
        return true;
    }
}
