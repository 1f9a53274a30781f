namespace Client.Framework;

/// <summary>A message on the bus. Its id alone decides who receives it.</summary>
public class MsgBase(ushort msgID = 0)
{
    public ushort msgId = msgID;

    /// <summary>The thousand that owns the id.</summary>
    public int GetManager() => msgId / 1000 * 1000;
}
