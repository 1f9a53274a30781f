namespace Client.Framework.TellurFrame;

/// <summary>A message on the bus. Its number alone decides who receives it.</summary>
public record MsgBase(ushort msgId = 0)
{
    public ushort msgId { get; set; } = msgId;

    /// <summary>The group of this message: its number, rounded down to a multiple of 1000.</summary>
    public int GetManager() => msgId / 1000 * 1000;
}
