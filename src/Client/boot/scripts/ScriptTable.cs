namespace Client.Boot.Scripts;

/// <summary>A Lua table that the client keeps and passes back to scripts.</summary>
public sealed class ScriptTable : ScriptValue
{
    internal ScriptTable(LuaRuntime runtime, int reference)
        : base(runtime, reference)
    {
    }
}
