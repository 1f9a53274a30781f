/*
 * Moves values between C# and the Lua stack. Push writes a client value to the stack, and TryRead
 * reads one as a wanted type, helped by TryReadNumber and ReadList. An object without a Lua
 * counterpart becomes a userdata that holds only a number, the object's key in _objects; the
 * object stays referenced there until Forget or Close removes it. In the other direction, Keep
 * stores tables and functions in Lua's registry, and the client holds the registry number.
 */
using System.Collections;
using System.Runtime.InteropServices;
using System.Text;
using KeraLua;
using LuaState = KeraLua.Lua;

namespace Client.Boot.Scripts;

// Converts values between scripts and client. Plain values are copied; of everything else, the other side gets a reference.
public sealed partial class LuaRuntime
{
    private readonly Dictionary<long, object> _objects = [];
    /// <summary>
    /// Finds the number of an object that was pushed before. Objects are compared by reference, so
    /// two equal records keep separate userdata.
    /// </summary>
    private readonly Dictionary<object, long> _ids = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// Registry number of the table that PushObject sets as the metatable of its userdata.
    /// </summary>
    private readonly int _objectTable;
    /// <summary>
    /// Registry number of the table that leads from object numbers to userdata. Its values are
    /// weak, so an entry doesn't keep a userdata alive.
    /// </summary>
    private readonly int _knownTable;
    private long _lastId;

    /// <summary>Number of the client's objects that scripts refer to.</summary>
    internal int Held => _objects.Count;

    private object ObjectOf(LuaState l, int index) => _objects[Marshal.ReadInt64(l.ToUserData(index))];

    private void Push(LuaState l, object? value)
    {
        switch (value)
        {
            case null: l.PushNil(); break;
            case bool flag: l.PushBoolean(flag); break;
            case string text: l.PushBuffer(Encoding.UTF8.GetBytes(text)); break;
            case char letter: l.PushString(letter.ToString()); break;
            // Convert.ToInt64 would throw above long.MaxValue. The cast keeps the bits instead:
            // ulong.MaxValue arrives as -1.
            case ulong large: l.PushInteger((long)large); break;
            case float or double or decimal: l.PushNumber(Convert.ToDouble(value)); break;
            case Enum or sbyte or byte or short or ushort or int or uint or long: l.PushInteger(Convert.ToInt64(value)); break;
            // A registry number means something only in its own runtime, so a value of another
            // runtime is pushed as an ordinary object.
            case ScriptValue own when own.Runtime == this: l.RawGetInteger(LuaRegistry.Index, own.Reference); break;
            default: PushObject(l, value); break;
        }
    }

    /// <summary>Pushes a reference to an object. The same object always gives the same Lua value, so that it can be a table key.</summary>
    private void PushObject(LuaState l, object value)
    {
        l.RawGetInteger(LuaRegistry.Index, _knownTable);
        if (_ids.TryGetValue(value, out var id))
        {
            // Nil means that Lua has collected the userdata, although Forget may still be due for
            // it. The object then gets a new number, so that a late Forget of the old one leaves
            // the new entry alone.
            if (l.RawGetInteger(-1, id) != LuaType.Nil)
            {
                l.Remove(-2);
                return;
            }
            l.Pop(1);
        }
        id = ++_lastId;
        _objects[id] = value;
        // Boxing creates a new object each time, so finding structs by reference would be of
        // little use. Each push of one makes a new userdata.
        if (!value.GetType().IsValueType) _ids[value] = id;
        Marshal.WriteInt64(l.NewUserData(sizeof(long)), id);
        l.RawGetInteger(LuaRegistry.Index, _objectTable);
        l.SetMetaTable(-2);
        // The stack now ends with the known table and the userdata. Storing pops the copy, and
        // removing the table leaves exactly one new value, as in the early return above.
        l.PushCopy(-1);
        l.RawSetInteger(-3, id);
        l.Remove(-2);
    }

    private void Forget(LuaState l, int arguments)
    {
        var id = Marshal.ReadInt64(l.ToUserData(1));
        // The entry in _ids may already belong to a newer userdata of the same object, so it goes
        // only if the numbers match. Structs have no entry and give 0, which no object has, as
        // numbers start at 1.
        if (_objects.Remove(id, out var value) && _ids.GetValueOrDefault(value) == id) _ids.Remove(value);
    }

    /// <summary>Converts a Lua value to a type. The cost is higher the less the type fits; among overloads, the cheapest is called.</summary>
    private bool TryRead(LuaState l, int index, Type kind, out object? value, out int cost)
    {
        (value, cost) = (null, 0);
        // An int? is read as an int; the difference matters only for nil, which fits reference
        // types and nullable ones.
        var plain = Nullable.GetUnderlyingType(kind) ?? kind;
        switch (l.Type(index))
        {
            case LuaType.None or LuaType.Nil:
                return !kind.IsValueType || plain != kind;
            case LuaType.Boolean:
                value = l.ToBoolean(index);
                break;
            case LuaType.Number:
                return TryReadNumber(l, index, plain, out value, out cost);
            case LuaType.String:
                value = plain == typeof(byte[]) ? l.ToBuffer(index, false) : l.ToString(index, false);
                // Only a text of one UTF-16 unit becomes a char. A longer one stays a string and
                // fails the type test at the end.
                if (plain == typeof(char) && value is string { Length: 1 } letter) value = letter[0];
                break;
            case LuaType.UserData:
                value = ObjectOf(l, index);
                break;
            case LuaType.Table:
                // A parameter of type object or ScriptTable gets the live table; other types get a
                // copy of its elements.
                value = plain.IsAssignableFrom(typeof(ScriptTable)) ? new ScriptTable(this, Keep(l, index)) : ReadList(l, index, plain);
                break;
            case LuaType.Function when plain.IsAssignableFrom(typeof(ScriptFunction)):
                value = new ScriptFunction(this, Keep(l, index));
                break;
            case LuaType.Function when plain == typeof(IEnumerator):
                value = new ScriptFunction(this, Keep(l, index)).ToRoutine();
                break;
            case LuaType.Function when plain.IsSubclassOf(typeof(MulticastDelegate)):
                value = new ScriptFunction(this, Keep(l, index)).ToDelegate(plain);
                break;
        }
        cost = value?.GetType() == plain ? 0 : plain == typeof(object) ? 9 : 1;
        // If no case applied or a list didn't fit, the value is still null and is refused here.
        return plain.IsInstanceOfType(value);
    }

    /// <summary>
    /// Ranks the number types for the choice of overloads. The integer 5 costs 0 as int, 1 as long,
    /// 2 as short, 4 as double, 5 as float, 6 as an enum and 9 as object. 2.5 costs 0 as double and
    /// doesn't fit an int, while 3.0 does, at cost 3.
    /// </summary>
    private static bool TryReadNumber(LuaState l, int index, Type kind, out object? value, out int cost)
    {
        var number = l.ToNumber(index);
        var whole = l.ToIntegerX(index);
        (value, cost) = (null, 0);
        if (kind == typeof(object))
        {
            // Without the cast to object, both branches would share the type long?, and a small
            // number would never arrive as an int.
            value = !l.IsInteger(index) ? number : whole is >= int.MinValue and <= int.MaxValue ? (object)(int)whole : whole;
            cost = 9;
            return true;
        }
        if (kind.IsEnum && whole != null)
        {
            value = Enum.ToObject(kind, whole.Value);
            cost = 6;
            return true;
        }
        var code = Type.GetTypeCode(kind);
        // An enum has the type code of its underlying number, so one that gets a fraction must be
        // refused here explicitly.
        if (kind.IsEnum || code is < TypeCode.SByte or > TypeCode.Decimal) return false;
        var real = code >= TypeCode.Single;
        if (!real && whole == null) return false;
        cost = l.IsInteger(index)
            ? code switch { TypeCode.Int32 => 0, TypeCode.Int64 => 1, TypeCode.Double => 4, _ => real ? 5 : 2 }
            : code switch { TypeCode.Double => 0, _ => real ? 1 : 3 };
        try
        {
            value = real ? Convert.ChangeType(number, kind) : Convert.ChangeType(whole, kind);
            return true;
        }
        catch (OverflowException)
        {
            // The number is outside the range of the type, such as 300 for a byte or -1 for a
            // uint.
            return false;
        }
    }

    /// <summary>Converts a Lua list to an array or collection; null if an element doesn't fit.</summary>
    private object? ReadList(LuaState l, int index, Type kind)
    {
        var element = kind.IsArray ? kind.GetElementType()! : kind.GenericTypeArguments is [var single] ? single : null;
        if (element == null || element.IsByRefLike) return null;
        var items = Array.CreateInstance(element, l.RawLen(index));
        // Each element is pushed on top of the stack, so a relative index such as -1 would then
        // point to the element instead of the list.
        index = l.AbsIndex(index);
        for (var i = 0; i < items.Length; i++)
        {
            l.RawGetInteger(index, i + 1);
            var read = TryRead(l, -1, element, out var item, out _);
            l.Pop(1);
            if (!read) return null;
            items.SetValue(item, i);
        }
        // The array itself serves for T[] and interfaces such as IEnumerable<T>. A List<T> or
        // HashSet<T> is built by its constructor that takes a sequence; a type without one gives
        // null.
        return kind.IsInstanceOfType(items) ? items : kind.GetConstructor([typeof(IEnumerable<>).MakeGenericType(element)])?.Invoke([items]);
    }

    /// <summary>
    /// Ref pops what it stores, so a copy is pushed first and the caller's stack stays as it was.
    /// The value lives until Tick frees a number queued by Release.
    /// </summary>
    private static int Keep(LuaState l, int index)
    {
        l.PushCopy(index);
        return l.Ref(LuaRegistry.Index);
    }

    /// <summary>Describes a value for error messages.</summary>
    private string Describe(LuaState l, int index) => l.Type(index) switch
    {
        LuaType.UserData => ObjectOf(l, index) is Type type ? $"class {NameOf(type)}" : NameOf(ObjectOf(l, index).GetType()),
        LuaType.Nil or LuaType.None => "nothing",
        LuaType.String or LuaType.Number => $"{l.TypeName(index)} {l.ToString(index, false)}",
        _ => l.TypeName(index),
    };

    /// <summary>
    /// The name of a generic type ends in a backtick and a count, which is cut off: a list of int
    /// becomes "List&lt;Int32&gt;".
    /// </summary>
    private static string NameOf(Type type) =>
        type.IsGenericType ? $"{type.Name.Split('`')[0]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>" : type.Name;
}
