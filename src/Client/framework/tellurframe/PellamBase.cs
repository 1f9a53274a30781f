using Engine;

namespace Client.Framework.TellurFrame;

/// <summary>A listener of the bus.</summary>
public abstract class PellamBase : Component
{
    public abstract void ProcessEvent(MsgBase tmpMsg);
}
