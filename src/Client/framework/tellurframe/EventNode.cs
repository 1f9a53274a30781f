namespace Client.Framework.TellurFrame;

/// <summary>A registered listener in a linked list. A removed node keeps its link, so that a running delivery reaches the remaining listeners.</summary>
internal sealed class EventNode(PellamBase data)
{
    public PellamBase Data => data;

    public EventNode? Next { get; set; }

    public bool Removed { get; set; }
}
