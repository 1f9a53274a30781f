namespace Client.Framework.TellurFrame;

/// <summary>A message on the bus. Its id alone decides who receives it.</summary>
public record MsgBase(ushort msgId = 0)
{
    public ushort msgId { get; set; } = msgId;

    /// <summary>The thousand that owns the id.</summary>
    public int GetManager() => msgId / 1000 * 1000;
}
