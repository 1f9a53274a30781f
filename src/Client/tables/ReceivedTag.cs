namespace Client.Tables;

/// <summary>What the pop-up of received items calls an item; above these it counts like <see cref="PropertyId"/>.</summary>
public enum ReceivedTag : uint
{
    Gold = 0,
    RedPacket = 2,
}
