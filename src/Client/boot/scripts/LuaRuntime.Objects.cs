/*
 * Lets scripts use .NET objects as userdata, whose metatable events read and write members, call
 * methods and create objects. PushHost collects these events and some helper functions in a table,
 * and AddFunction wraps them so that exceptions come back as values. Access by name goes through
 * Member, which finds a field, property or method group. Calls end in Invoke, which lets Bind
 * match the arguments on the Lua stack to each overload and runs the cheapest fit. What a handler
 * leaves above its arguments is its result.
 */
using System.Collections;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using KeraLua;
using LuaState = KeraLua.Lua;

namespace Client.Boot.Scripts;

// Gives scripts access to the client's objects and classes. A class is a value, too: it has the static members, and calling it creates an object.
public sealed partial class LuaRuntime
{
    /// <summary>Pushes the table of functions that prelude.lua receives.</summary>
    private void PushHost()
    {
        // Each SetField pops the value above this table, so the next entry finds the table at -2
        // again and it alone is left at the end.
        _lua.NewTable();
        _lua.RawGetInteger(LuaRegistry.Index, _objectTable);
        _lua.SetField(-2, "object");
        AddFunctions("events", new()
        {
            ["__index"] = Index,
            ["__newindex"] = SetIndex,
            ["__call"] = CallObject,
            ["__tostring"] = (l, _) => Push(l, Convert.ToString(ObjectOf(l, 1))),
            ["__eq"] = (l, _) => l.PushBoolean(ObjectOf(l, 1).Equals(ObjectOf(l, 2))),
            ["__gc"] = Forget,
        });
        AddFunctions("functions", new()
        {
            ["class"] = (l, arguments) => Push(l, ScriptMembers.FindClass(Text(l, 1), [.. Enumerable.Range(2, arguments - 1).Select(i => Class(l, i))])),
            ["hook"] = Hook,
            ["base"] = CallBase,
        });
        AddFunction("load", Load);
        AddFunction("log", (l, _) => LogToFile.Log(Text(l, 1)));
    }

    private void AddFunctions(string table, Dictionary<string, Action<LuaState, int>> functions)
    {
        _lua.NewTable();
        foreach (var (name, function) in functions) AddFunction(name, function);
        _lua.SetField(-2, table);
    }

    /// <summary>Adds a function that scripts can call. It returns errors as values, because a Lua error would jump over the client's stack frames.</summary>
    private void AddFunction(string name, Action<LuaState, int> function)
    {
        LuaFunction callback = state =>
        {
            var l = LuaState.FromIntPtr(state);
            var before = _running;
            var arguments = l.GetTop();
            // A coroutine has a Lua state of its own, so the calling state is noted here. The
            // finally block puts the earlier one back, as calls can nest.
            _running = l;
            try
            {
                function(l, arguments);
                // A leading true marks success. With 2 arguments and 1 result, true goes in at
                // slot 3, ahead of the result, and 4 - 2 = 2 values are returned.
                l.PushBoolean(true);
                l.Insert(arguments + 1);
                return l.GetTop() - arguments;
            }
            catch (Exception error)
            {
                // Drops results that were already pushed, so that the script gets just false and
                // the message.
                l.SetTop(arguments);
                l.PushBoolean(false);
                Push(l, error is ScriptException ? error.Message : $"{error.GetType().Name}: {error.Message}");
                return 2;
            }
            finally
            {
                _running = before;
            }
        };
        // Lua holds only a native pointer, so this reference keeps the delegate from being garbage
        // collected while scripts can still call it.
        _callbacks.Add(callback);
        _lua.PushCFunction(callback);
        _lua.SetField(-2, name);
    }

    private void Load(LuaState l, int arguments)
    {
        // Leaves a compiled chunk or, for an unknown name, a text that says so; a script that
        // doesn't compile is an error. Mode "t" refuses precompiled chunks.
        var name = Text(l, 1);
        if (_loader(name) is not { } script) Push(l, $"\n\tthere is no script \"{name}\"");
        else if (l.LoadBuffer(script, $"={name}.lua", "t") != LuaStatus.OK) throw new ScriptException(l.ToString(-1, false)!);
    }

    private void Index(LuaState l, int arguments)
    {
        var target = ObjectOf(l, 1);
        if (l.Type(2) == LuaType.Number)
        {
            // Numbers are passed on unshifted, so lists start at 0 here, not at 1 as Lua tables
            // do. Other targets go through get_Item, with the target in slot 1 and the key in slot
            // 2.
            if (target is IList list && ScriptAccess.Allows(target.GetType())) Push(l, list[(int)l.ToInteger(2)]);
            else Invoke(l, Member<MethodGroup>(target, "get_Item"), 1, 2);
            return;
        }
        switch (Member<object>(target, Text(l, 2)))
        {
            case FieldInfo field: Push(l, field.GetValue(target)); break;
            // DoNotWrapExceptions lets the getter's own exception through, so the script reads its
            // type and message instead of those of a TargetInvocationException.
            case PropertyInfo property: Push(l, property.GetValue(target, BindingFlags.DoNotWrapExceptions, null, null, null)); break;
            case var member: Push(l, member); break;
        }
    }

    private void SetIndex(LuaState l, int arguments)
    {
        var target = ObjectOf(l, 1);
        if (l.Type(2) == LuaType.Number)
        {
            // The value is converted to the element type before it is stored. Other targets get
            // set_Item, with target, key and value in slots 1 to 3.
            if (target is Array array) array.SetValue(Read(l, 3, array.GetType().GetElementType()!), l.ToInteger(2));
            else Invoke(l, Member<MethodGroup>(target, "set_Item"), 1, 3);
            return;
        }
        var name = Text(l, 2);
        switch (Member<object>(target, name))
        {
            // Constants, properties without a setter and methods fall through to the error.
            case FieldInfo { IsLiteral: false } field: field.SetValue(target, Read(l, 3, field.FieldType)); break;
            case PropertyInfo { CanWrite: true } property:
                property.SetValue(target, Read(l, 3, property.PropertyType), BindingFlags.DoNotWrapExceptions, null, null, null);
                break;
            default: throw new ScriptException($"\"{name}\" cannot be set");
        }
    }

    private void CallObject(LuaState l, int arguments)
    {
        // Slot 1 holds the called value. For obj:Move(5), slot 2 is obj and slot 3 is 5, so
        // binding starts at 2. A delegate starts at 1, because it is itself the target of its
        // Invoke method.
        switch (ObjectOf(l, 1))
        {
            case MethodGroup methods: Invoke(l, methods, 2, arguments); break;
            case Type type when ScriptAccess.Allows(type):
                Invoke(l, new MethodGroup(NameOf(type), [.. type.GetConstructors().Where(ScriptAccess.Allows)]), 2, arguments);
                break;
            case Delegate callback: Invoke(l, new MethodGroup("the callback", [callback.GetType().GetMethod("Invoke")!]), 1, arguments); break;
            case var other: throw new ScriptException($"{NameOf(other.GetType())} cannot be called");
        }
    }

    /// <summary>hook(class, method, function): replaces a method by a script function. Without a function, restores the method.</summary>
    private void Hook(LuaState l, int arguments)
    {
        var (type, name) = (Class(l, 1), Text(l, 2));
        // A hook needs exactly one method; if several match, the error lists their signatures.
        var method = ScriptMembers.Inherited(type, name) switch
        {
            [var single] => single,
            [] => throw new ScriptException($"{NameOf(type)} has no method \"{name}\""),
            var several => throw new ScriptException($"choose one of the overloads {string.Join(", ", several.Select(MethodGroup.Signature))}"),
        };
        MethodHooks.Set(method, type, (ScriptFunction?)Read(l, 3, typeof(ScriptFunction)));
    }

    /// <summary>base(class, method, object, ...): calls the method of the base class.</summary>
    private void CallBase(LuaState l, int arguments)
    {
        var (type, name) = (Class(l, 1), Text(l, 2));
        // Slot 3 is the object. Plain reflection would dispatch virtually and could land in the
        // override again, so the call is made by MethodHooks.CallBase.
        Invoke(l, new MethodGroup(name, [.. ScriptMembers.Own(type, name).Where(m => m.IsVirtual)]), 3, arguments, MethodHooks.CallBase);
    }

    /// <summary>Calls the method whose parameters fit the arguments best. Values of by-reference parameters are returned after the result.</summary>
    private void Invoke(LuaState l, MethodGroup group, int first, int last, Func<MethodInfo, object, object?[], object?>? way = null)
    {
        Binding? best = null;
        // The comparison is strict, so the first of equally cheap overloads wins.
        foreach (var method in group.Methods)
            if (Bind(l, method, first, last) is { } fit && (best == null || fit.Cost < best.Cost)) best = fit;
        if (best == null)
        {
            var given = string.Join(", ", Enumerable.Range(first, Math.Max(0, last - first + 1)).Select(i => Describe(l, i)));
            throw new ScriptException($"{group.Name} cannot be called with ({given}); there is {string.Join(", ", group.Methods.Select(MethodGroup.Signature))}");
        }
        var result = (best.Method, way) switch
        {
            (ConstructorInfo constructor, _) => constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, best.Arguments, null),
            (MethodInfo method, { } other) => other(method, best.Target!, best.Arguments),
            var (method, _) when method.GetParameters().Any(p => IsSpan(p.ParameterType)) => CallWithSpans((MethodInfo)method, best.Target, best.Arguments),
            var (method, _) => method.Invoke(best.Target, BindingFlags.DoNotWrapExceptions, null, best.Arguments, null),
        };
        // A void method pushes no result, while a constructor pushes the new object. For bool
        // TryGet(string key, out int value), the script receives the bool and then value, which
        // the call has written back into the arguments.
        if (best.Method is not MethodInfo { ReturnType: var kind } || kind != typeof(void)) Push(l, result);
        foreach (var parameter in best.Method.GetParameters())
            if (parameter.ParameterType.IsByRef) Push(l, best.Arguments[parameter.Position]);
    }

    /// <summary>
    /// Tries one overload on the slots from at to last, moving at forward with each slot used. Null
    /// means that it doesn't fit, and Invoke goes on with the next.
    /// </summary>
    private Binding? Bind(LuaState l, MethodBase method, int at, int last)
    {
        object? target = null;
        if (method is MethodInfo { IsStatic: false })
        {
            if (at > last || l.Type(at) != LuaType.UserData || !method.DeclaringType!.IsInstanceOfType(target = ObjectOf(l, at++))) return null;
        }
        if (method.IsGenericMethodDefinition)
        {
            var kinds = new Type[method.GetGenericArguments().Length];
            for (var i = 0; i < kinds.Length; i++)
            {
                // Type arguments are passed as classes before the ordinary arguments: an instance
                // method with one type parameter expects the object, then the class.
                if (at > last || l.Type(at) != LuaType.UserData || ObjectOf(l, at++) is not Type kind) return null;
                kinds[i] = kind;
            }
            method = ((MethodInfo)method).MakeGenericMethod(kinds);
        }
        var parameters = method.GetParameters();
        var arguments = new object?[parameters.Length];
        var total = 0;
        foreach (var parameter in parameters)
        {
            var kind = parameter.ParameterType.IsByRef ? parameter.ParameterType.GetElementType()! : parameter.ParameterType;
            // A span parameter is read as an array, which CallWithSpans converts later. Other
            // by-ref-like types and pointers can't be stored in the object array, so they rule the
            // method out.
            if (IsSpan(kind)) kind = kind.GenericTypeArguments[0].MakeArrayType();
            if (kind.IsByRefLike || kind.IsPointer) return null;
            // An out parameter uses up no slot; its entry stays null until the call fills it.
            if (parameter.IsOut) continue;
            var i = parameter.Position;
            if (at <= last && TryRead(l, at, kind, out arguments[i], out var cost))
            {
                total += cost;
                at++;
            }
            else if ((parameter.IsDefined(typeof(ParamArrayAttribute)) || parameter.IsDefined(typeof(ParamCollectionAttribute)))
                && ReadRest(kind.GetElementType()!) is { } rest)
            {
                (arguments[i], at) = (rest, last + 1);
                // With slots 3 and 4 left, the array gets 4 - 3 + 1 = 2 elements; with none left,
                // it is empty. The flat cost favours overloads that take the arguments singly.
                total += 5;
            }
            else if (at > last && parameter.HasDefaultValue)
            {
                // Defaults apply only once the arguments have run out. Each costs 1, so an
                // overload that needs none wins if all else is equal.
                arguments[i] = parameter.DefaultValue;
                total++;
            }
            else
            {
                return null;
            }
        }
        // Arguments left over mean that the overload has too few parameters.
        return at > last ? new Binding(method, target, arguments, total) : null;

        Array? ReadRest(Type kind)
        {
            var rest = Array.CreateInstance(kind, last - at + 1);
            for (var i = 0; i < rest.Length; i++)
            {
                if (!TryRead(l, at + i, kind, out var value, out _)) return null;
                rest.SetValue(value, i);
            }
            return rest;
        }
    }

    private static bool IsSpan(Type kind) => kind.IsGenericType && kind.GetGenericTypeDefinition() == typeof(ReadOnlySpan<>);

    /// <summary>Calls a method that takes spans, which reflection can't pass: a compiled expression converts arrays to spans.</summary>
    private static object? CallWithSpans(MethodInfo method, object? target, object?[] arguments)
    {
        // Expression.Convert applies the conversion operator from array to span. The result is
        // boxed, and a void method yields null, so that one delegate type serves both.
        var given = method.GetParameters().Select(p => Expression.Convert(Expression.Constant(arguments[p.Position]), p.ParameterType));
        var call = Expression.Call(target == null ? null : Expression.Constant(target), method, given);
        Expression result = method.ReturnType == typeof(void) ? Expression.Block(call, Expression.Constant(null)) : Expression.Convert(call, typeof(object));
        return Expression.Lambda<Func<object?>>(result).Compile()();
    }

    private T Member<T>(object target, string name)
        where T : class
    {
        var type = target as Type;
        // A class is searched for its own members, another object for those of its type. If T is
        // MethodGroup, a field or property of that name ends in the error, too.
        return ScriptMembers.Find(type ?? target.GetType(), name, ofClass: type != null) as T ?? throw new ScriptException($"\"{name}\" isn't a method");
    }

    private object? Read(LuaState l, int index, Type kind) =>
        TryRead(l, index, kind, out var value, out _) ? value : throw new ScriptException($"{Describe(l, index)} is no {NameOf(kind)}");

    private string Text(LuaState l, int index) => (string?)Read(l, index, typeof(string)) ?? throw new ScriptException("a name is missing");

    private Type Class(LuaState l, int index) => (Type?)Read(l, index, typeof(Type)) ?? throw new ScriptException("there is no such class");

    /// <summary>
    /// Method is ready to call, with type arguments filled in; Cost adds up how far the arguments
    /// were from a direct fit.
    /// </summary>
    private sealed record Binding(MethodBase Method, object? Target, object?[] Arguments, int Cost);
}
