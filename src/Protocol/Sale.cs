namespace Protocol;

/// <summary>Kinds of purchases for money. Both the order and the delivery contain the kind.</summary>
public enum Sale
{
    /// <summary>Gold, whose amount depends on the price.</summary>
    Recharge,
    DoublePack,
    Gift,
    MonthCard,
    Tank,

    /// <summary>Gold and diamonds, by the number of the shop's offer.</summary>
    Coins,

    /// <summary>Packs of festivals and activities, for nobles and for cannons.</summary>
    Pack,
    Cannon,
    Prop,
    Wing,
    Noble,
}
