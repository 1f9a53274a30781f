namespace Client.Boot.Scripts;

/// <summary>Something that lives in the scripts' world, and is kept there as long as the client holds this.</summary>
public class ScriptValue
{
    internal ScriptValue(LuaRuntime runtime, int reference) => (Runtime, Reference) = (runtime, reference);

    ~ScriptValue() => Runtime.Release(Reference);

    internal LuaRuntime Runtime { get; }

    internal int Reference { get; }
}
