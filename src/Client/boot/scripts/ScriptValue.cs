namespace Client.Boot.Scripts;

/// <summary>A Lua value that the client refers to. Lua keeps it for as long as this object exists.</summary>
public class ScriptValue
{
    internal ScriptValue(LuaRuntime runtime, int reference) => (Runtime, Reference) = (runtime, reference);

    ~ScriptValue() => Runtime.Release(Reference);

    internal LuaRuntime Runtime { get; }

    internal int Reference { get; }
}
