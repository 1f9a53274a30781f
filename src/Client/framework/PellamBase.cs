using Engine;

namespace Client.Framework;

/// <summary>A listener of the bus.</summary>
public abstract class PellamBase : Component
{
    public abstract void ProcessEvent(MsgBase tmpMsg);
}
