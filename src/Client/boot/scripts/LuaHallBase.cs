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

    /// <summary>From now on, and until it is destroyed, it hears these messages.</summary>
    public void Listen(params ushort[] msgs)
    {
        if (msgIds != null) UnRegisterSelf(this, msgIds);
        RegisterSelf(this, msgIds = msgs);
    }

    public override void ProcessEvent(MsgBase tmpMsg) => luaProcessEvent?.Invoke(luatable, tmpMsg);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        (luatable, luaProcessEvent) = (null, null);
    }
}
