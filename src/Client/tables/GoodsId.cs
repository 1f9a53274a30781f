namespace Client.Tables;

/// <summary>
/// What shops, rewards and records call an item. The bag counts the same things as <see cref="PropertyId"/>,
/// and the pop-up of received items as <see cref="ReceivedTag"/>: three number spaces.
/// </summary>
public enum GoodsId
{
    Gold = 1,
    Diamond = 2,
    RedPacket = 3,
    BronzeTorpedo = 4,
    NuclearTorpedo = 8,
    Freeze = 9,
    CallFish = 10,
    Lock = 11,
    Rage = 12,
    CallSuperFish = 13,
    Scatter = 45,
    CallSeaGod = 46,
}
