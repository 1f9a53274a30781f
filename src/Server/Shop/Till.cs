using System.Globalization;
using System.Security.Cryptography;
using Protocol;

namespace Server;

/// <summary>Takes orders for what is offered here, and delivers them when their payment page is opened. Prices are its own.</summary>
public sealed class Till(PracticeServer server)
{
    private const int MostOpenOrders = 1_000;

    private readonly Dictionary<(Sale Kind, int ID, decimal Price), Offer> _offers = [];
    private readonly OrderedDictionary<string, (Player Player, Offer Offer)> _orders = [];

    /// <summary>Somebody has paid so many yuan.</summary>
    public event Action<Player, decimal>? Paid;

    public void Sell(params IEnumerable<Offer> offers)
    {
        foreach (var offer in offers) _offers.Add((offer.Kind, offer.ID, offer.Price), offer);
    }

    /// <summary>The number of the new order, or why there is none.</summary>
    /// <param name="kind">Like the id, nothing where the price alone says what is bought.</param>
    public (string OrderID, string Refusal) Order(Player? player, string? kind, string? id, string amount)
    {
        if (player is not { DynamicPassword: not "" }) return ("", "登录已失效，请重新登录！");
        if (!int.TryParse(kind ?? "0", out var ofKind) || !int.TryParse(id ?? "0", out var number)
            || !decimal.TryParse(amount, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var price)
            || !_offers.TryGetValue(((Sale)ofKind, number, price), out var offer)) return ("", "商品已下架或价格已变动，请重新打开商城！");
        server.TurnPages();
        if (offer.Refuses(player) is { } reason) return ("", reason);
        if (_orders.Count == MostOpenOrders) _orders.RemoveAt(0);
        var order = $"{server.Now:yyyyMMddHHmmss}{RandomNumberGenerator.GetInt32(1_000_000):000000}";
        _orders.Add(order, (player, offer));
        return (order, "");
    }

    /// <summary>Delivers an order once, and says why it can't when that is so.</summary>
    /// <param name="tells">Without it, the client counts by itself what comes.</param>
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
        server.Deliver(player, offer, tells);
        Paid?.Invoke(player, offer.Price);
        return (offer, "");
    }

    /// <summary>As if all payment pages that wait had been opened.</summary>
    public int PayAll() => _orders.Keys.ToArray().Count(order => Pay(order).Paid != null);
}
