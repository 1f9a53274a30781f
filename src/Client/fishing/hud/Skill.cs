using Protocol;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A skill of the room: the item that it uses, and the names of its controls.</summary>
/// <param name="Price">Index in the price list. The price is shown when the bag has none of the item.</param>
internal sealed record Skill(int Item, string Button, string Count, string PriceText, int Price, string Mask)
{
    public static readonly Skill Freeze = new(Goods.Freeze.Item, "Button_110", "Text_110", "Price_Ice", 8, "Mask_110");
    public static readonly Skill CallFish = new(Goods.CallFish.Item, "Button_111", "Text_111", "Price_CallFish", 9, "Mask_CallFish");
    public static readonly Skill Lock = new(Goods.LockFish.Item, "Button_FouceShoot", "Text_Lock", "Price_Lock", 10, "Mask_FouceShoot");
    public static readonly Skill Rage = new(Goods.Rage.Item, "Button_Violent", "Text_Rage", "Price_Violent", 11, "Mask_Violent");
    public static readonly Skill CallPiranha =
        new(Goods.CallSuperFish.Item, "Button_CallPiranha", "Text_CallPrianha", "Price_CallPrianha", 12, "Mask_CallPrianha");
    public static readonly Skill Scatter = new(Goods.Scatter.Item, "Button_Scatterloa", "Text_Scatterloa", "Price_Scatterloa", 44, "Mask_Scatterloa");

    public static readonly Skill[] All = [Rage, Lock, CallFish, Freeze, CallPiranha, Scatter];

    public string PriceIcon => PriceText + "_Icon";
}
