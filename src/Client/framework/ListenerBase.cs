using Engine;

namespace Client.Framework;

/// <summary>Binds a component to one manager: registers its ids, takes them back when it is destroyed, and sends.</summary>
public abstract class ListenerBase<TManager> : PellamBase
    where TManager : BaseManagerBase<TManager>
{
    /// <summary>What it handles; set when it is created.</summary>
    protected ushort[]? msgIds;

    public void RegisterSelf(PellamBase momo, params ReadOnlySpan<ushort> msgs) => BaseManagerBase<TManager>.Instance.RegistMsg(momo, msgs);

    public void UnRegisterSelf(PellamBase momo, params ReadOnlySpan<ushort> msgs) => BaseManagerBase<TManager>.Instance.UnRegistMsg(momo, msgs);

    /// <summary>Returns when every listener has handled it.</summary>
    public void SendMsg(MsgBase msg) => BaseManagerBase<TManager>.Instance.SendMsg(msg);

    public override void ProcessEvent(MsgBase tmpMsg)
    {
    }

    protected override void OnDestroyed()
    {
        if (msgIds != null) UnRegisterSelf(this, msgIds);
    }
}
