namespace Client.Boot.Scripts;

/// <summary>A script's table. The client only keeps it and hands it back.</summary>
public sealed class ScriptTable : ScriptValue
{
    internal ScriptTable(LuaRuntime runtime, int reference)
        : base(runtime, reference)
    {
    }
}
