namespace Protocol;

/// <summary>The kinds of purchase for money. An order names its kind, and so does the delivery.</summary>
public enum Sale
{
    /// <summary>Gold, where the price alone says how much.</summary>
    Recharge,
    DoublePack,
    Gift,
    MonthCard,
    Tank,

    /// <summary>Gold and diamonds by their number in the shop.</summary>
    Coins,

    /// <summary>The packs of festivals, activities, nobles and cannons.</summary>
    Pack,
    Cannon,
    Prop,
    Wing,
    Noble,
}
