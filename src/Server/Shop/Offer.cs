using Protocol;

using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>Something that is sold for money. A client names it by its kind, its number and the price that it was shown.</summary>
/// <param name="Kind">The page or dialog that sells it; the delivery names it again.</param>
/// <param name="ID">0 where the price alone says what it is.</param>
/// <param name="Price">In yuan.</param>
public sealed record Offer(Sale Kind, int ID, decimal Price, params tagGoodsInfo[] Goods)
{
    public tagEquipInfo[] Equipment { get; init; } = [];

    /// <summary>Why this player cannot have it; nothing when he can.</summary>
    public Func<Player, string?> Refuses { get; init; } = _ => null;

    /// <summary>Where each player gets something else.</summary>
    public Func<Player, tagGoodsInfo[]>? GoodsOf { get; init; }

    /// <summary>What else happens when it is paid.</summary>
    public Action<Player> Paid { get; init; } = _ => { };

    /// <summary>Under which a player's last purchase of it is noted.</summary>
    public int Key => KeyOf(Kind, ID);

    public static int KeyOf(Sale kind, int id) => ((int)kind * 100_000) + id;

    public static tagGoodsInfo Item(int goods, long count) => new() { dwPropertyID = (ushort)goods, lPropertyCount = count };
}
