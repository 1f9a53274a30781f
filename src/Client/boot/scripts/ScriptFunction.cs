using System.Collections;
using System.Collections.Concurrent;
using System.Linq.Expressions;

namespace Client.Boot.Scripts;

/// <summary>A Lua function that the client can call.</summary>
internal sealed class ScriptFunction(LuaRuntime runtime, int reference) : ScriptValue(runtime, reference)
{
    private static readonly ConcurrentDictionary<Type, Func<ScriptFunction, Delegate>> Makers = [];

    /// <summary>Whether a call had to be stopped. The function isn't called again then, so the client's own method runs.</summary>
    public bool IsStopped { get; set; }

    /// <summary>Calls the function and converts what it returns to the given types. Null if it fails; the error is then in the log.</summary>
    public object?[]? Call(object?[] arguments, params Type[] results) => Runtime.Call(this, arguments, results);

    /// <summary>A delegate that calls the function. If the function fails, the delegate returns the default value.</summary>
    public Delegate ToDelegate(Type kind) => Makers.GetOrAdd(kind, MakeMaker)(this);

    /// <summary>A coroutine of the engine that runs the function; what the script yields is what the engine waits for.</summary>
    public IEnumerator ToRoutine()
    {
        var step = (ScriptFunction?)Runtime.MakeSteps.Call([this], typeof(ScriptFunction))?[0];
        while (step?.Call([], typeof(bool), typeof(object)) is [true, var wait]) yield return wait;
    }

    private static Func<ScriptFunction, Delegate> MakeMaker(Type kind)
    {
        var invoke = kind.GetMethod("Invoke")!;
        var function = Expression.Parameter(typeof(ScriptFunction));
        var parameters = Array.ConvertAll(invoke.GetParameters(), p => Expression.Parameter(p.ParameterType));
        var arguments = Expression.NewArrayInit(typeof(object), parameters.Select(p => Expression.Convert(p, typeof(object))));
        Expression body = Expression.Call(function, nameof(Call), [], arguments,
            Expression.Constant(invoke.ReturnType == typeof(void) ? Type.EmptyTypes : [invoke.ReturnType]));
        if (invoke.ReturnType != typeof(void)) body = Expression.Call(typeof(ScriptFunction), nameof(First), [invoke.ReturnType], body);
        return Expression.Lambda<Func<ScriptFunction, Delegate>>(Expression.Lambda(kind, body, parameters), function).Compile();
    }

    private static T? First<T>(object?[]? results) => results is [T first] ? first : default;
}
