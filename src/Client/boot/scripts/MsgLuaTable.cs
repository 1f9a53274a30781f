namespace Client.Boot.Scripts;

/// <summary>A message that carries a Lua table from one script to another.</summary>
public sealed record MsgLuaTable(ushort msgId, ScriptTable luatable) : MsgBase(msgId);
