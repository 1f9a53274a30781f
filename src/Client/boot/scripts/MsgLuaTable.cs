using Client.Framework;

namespace Client.Boot.Scripts;

/// <summary>Carries a table from one script to another.</summary>
public sealed class MsgLuaTable(ushort msgID, ScriptTable luatable) : MsgBase(msgID)
{
    public ScriptTable luatable = luatable;
}
