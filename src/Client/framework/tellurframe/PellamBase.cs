using Engine;

namespace Client.Framework.TellurFrame;

/// <summary>A component that can receive messages.</summary>
public abstract class PellamBase : Component
{
    public abstract void ProcessEvent(MsgBase tmpMsg);
}
