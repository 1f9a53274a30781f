using System.Collections;
using System.Collections.Concurrent;
using System.Linq.Expressions;

namespace Client.Boot.Scripts;

/// <summary>A script's function, as the client calls it.</summary>
internal sealed class ScriptFunction(LuaRuntime runtime, int reference) : ScriptValue(runtime, reference)
{
    private static readonly ConcurrentDictionary<Type, Func<ScriptFunction, Delegate>> Makers = [];

    /// <summary>What it returned, as the kinds that are wanted; nothing when it failed, which is then in the log.</summary>
    public object?[]? Call(object?[] arguments, params Type[] results) => Runtime.Call(this, arguments, results);

    /// <summary>A delegate of any kind that calls it. When it fails, the caller gets the kind's empty value.</summary>
    public Delegate ToDelegate(Type kind) => Makers.GetOrAdd(kind, MakeMaker)(this);

    /// <summary>A routine in which every wait of the script is a wait of the client.</summary>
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
