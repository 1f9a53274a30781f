namespace Client.Tables;

/// <summary>What the bag calls an item; see <see cref="GoodsId"/>.</summary>
public enum PropertyId
{
    Gold = 1,
    Diamond = 2,
    RedPacket = 3,
    BronzeTorpedo = 100,
    NuclearTorpedo = 104,
    Freeze = 110,
    CallFish = 111,
    Lock = 112,
    Rage = 113,
    CallSuperFish = 114,
    NickNameCard = 138,
    Scatter = 145,
    CallSeaGod = 146,
}
