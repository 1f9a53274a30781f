using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>Something that is sold for money. Clients order it by its kind, its id and the price that they have shown.</summary>
/// <param name="Kind">The page or dialog that sells it. The delivery contains it, too.</param>
/// <param name="ID">0 if the price alone identifies the offer.</param>
/// <param name="Price">Price in yuan.</param>
public sealed record Offer(Sale Kind, int ID, decimal Price, params tagGoodsInfo[] Goods)
{
    public tagEquipInfo[] Equipment { get; init; } = [];

    /// <summary>Returns why a player can't buy it; null if the player can.</summary>
    public Func<Player, string?> Refuses { get; init; } = _ => null;

    /// <summary>Returns an offer that takes the place of this one for a player who orders it now, or null.</summary>
    public Func<Player, Offer?> Better { get; init; } = _ => null;

    /// <summary>Returns the goods for a player, if they aren't the same for everybody.</summary>
    public Func<Player, tagGoodsInfo[]>? GoodsOf { get; init; }

    /// <summary>Called when the offer is paid, for effects besides the goods.</summary>
    public Action<Player> Paid { get; init; } = _ => { };

    /// <summary>The key for a player's last purchase of this offer.</summary>
    public int Key => KeyOf(Kind, ID);

    public static int KeyOf(Sale kind, int id) => ((int)kind * 100_000) + id;

    public static tagGoodsInfo Item(int goods, long count) => new() { dwPropertyID = (ushort)goods, lPropertyCount = count };
}
