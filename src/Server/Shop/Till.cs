using System.Globalization;
using System.Security.Cryptography;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Server;

/// <summary>Takes orders for all offers, and delivers them when they are paid. Orders with a wrong price are refused.</summary>
public sealed class Till(PracticeServer server)
{
    private const int MostOpenOrders = 1_000;

    private readonly Dictionary<(Sale Kind, int ID, decimal Price), Offer> _offers = [];
    private readonly OrderedDictionary<string, (Player Player, Offer Offer)> _orders = [];

    /// <summary>Returns what a player gets in addition for a payment of some yuan.</summary>
    public Func<Player, decimal, IEnumerable<tagGoodsInfo>> Gifts { get; set; } = static (_, _) => [];

    public void Sell(params IEnumerable<Offer> offers)
    {
        foreach (var offer in offers) _offers.Add((offer.Kind, offer.ID, offer.Price), offer);
    }

    /// <summary>Creates an order. Returns its number, or why it was refused.</summary>
    /// <param name="kind">The kind of offer. Like the id, it is null if the price alone identifies the offer.</param>
    public (string OrderID, string Refusal) Order(Player? player, string? kind, string? id, string amount)
    {
        if (player is not { DynamicPassword: not "" }) return ("", "登录已失效，请重新登录！");
        if (!int.TryParse(kind ?? "0", out var ofKind) || !int.TryParse(id ?? "0", out var number)
            || !decimal.TryParse(amount, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var price)
            || !_offers.TryGetValue(((Sale)ofKind, number, price), out var offer)) return ("", "商品已下架或价格已变动，请重新打开商城！");
        server.TurnPages();
        offer = offer.Better(player) ?? offer;
        if (offer.Refuses(player) is { } reason) return ("", reason);
        if (_orders.Count == MostOpenOrders) _orders.RemoveAt(0);
        var order = $"{server.Now:yyyyMMddHHmmss}{RandomNumberGenerator.GetInt32(1_000_000):000000}";
        _orders.Add(order, (player, offer));
        return (order, "");
    }

    /// <summary>Pays an order and delivers it, once. Returns the offer, or why it can't be paid.</summary>
    /// <param name="tells">Whether to report the delivery to the client. Older clients add the goods themselves.</param>
    public (Offer? Paid, string Refusal) Pay(string orderID, bool tells = true)
    {
        if (!_orders.Remove(orderID, out var order)) return (null, "订单不存在或已支付");
        server.TurnPages();
        var (player, offer) = order;
        if (offer.Refuses(player) is { } reason) return (null, reason);
        if (offer.GoodsOf is { } own) offer = offer with { Goods = own(player) };
        server.CountPayment(player, player.Paid + (long)Math.Ceiling(offer.Price));
        player.Diary.Note(Deed.Payments, (long)Math.Ceiling(offer.Price));
        player.Bought[offer.Key] = server.Now;
        offer.Paid(player);
        tagGoodsInfo[] gifts = [.. Gifts(player, offer.Price)];
        if (tells) server.Deliver(player, offer with { Goods = [.. offer.Goods, .. gifts] });
        else
        {
            server.Deliver(player, offer, tells: false);
            server.Deliver(player, new Offer(0, 0, 0, gifts));
        }
        return (offer, "");
    }

    /// <summary>Console command: pays all open orders.</summary>
    public int PayAll() => _orders.Keys.ToArray().Count(order => Pay(order).Paid != null);
}
