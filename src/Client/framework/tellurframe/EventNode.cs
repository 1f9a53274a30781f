namespace Client.Framework.TellurFrame;

/// <summary>One registration of a listener. A removed one still leads on, so that a delivery under way misses nobody.</summary>
internal sealed class EventNode(PellamBase data)
{
    public PellamBase Data => data;

    public EventNode? Next { get; set; }

    public bool Removed { get; set; }
}
