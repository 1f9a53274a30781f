namespace Client.Boot.Scripts;

/// <summary>Carries a table from one script to another.</summary>
public sealed record MsgLuaTable(ushort msgId, ScriptTable luatable) : MsgBase(msgId);
