/*
 * Forwards messages to a script's handler together with the script's table; without a handler they
 * are dropped, as after destruction, when both references are cleared.
 */
using Client.Framework;
using Engine;

namespace Client.Boot.Scripts;

/// <summary>Lets a script act as a component of the hall.</summary>
public sealed class LuaHallBase : HallBase
{
    [NotCopied]
    public ScriptTable? luatable { get; set; }

    [NotCopied]
    public Action<ScriptTable?, MsgBase>? luaProcessEvent { get; set; }

    public override void ProcessEvent(MsgBase tmpMsg) => luaProcessEvent?.Invoke(luatable, tmpMsg);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        (luatable, luaProcessEvent) = (null, null);
    }
}
