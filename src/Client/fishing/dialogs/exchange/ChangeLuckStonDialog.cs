/*
 * Builds the table of payouts from the config, one row for each combination, while RankedDialog
 * runs the tabs, the rules and the ranking. The table does not depend on the player, so it is
 * built only once.
 */
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Shows what each combination of five lucky gems pays, and the week's ranking.</summary>
public sealed class ChangeLuckStonDialog() : RankedDialog("Empty_LuckSton_Bg", Parts)
{
    private static readonly RankedParts Parts =
        new("Empty_LuckSton_Type{0}", "Button_LuckSton_Type_{0}", "Empty_LuckSton_Mask", "Text_LuckStonType_Mask", "Empty_LuckSton_Rule",
        "Empty_LuckSton_MyScore", "Empty_LuckStonType1_Content", "Empty_LuckStonType1_Item", 3, "奖励规则", "幸运夺榜");

    /// <summary>
    /// Indexed by cbTypeID, like ButtonManager.LuckStonCards. A type with a name there needs a text
    /// here too, or the lookup fails.
    /// </summary>
    private static readonly string[] Details =
        ["", "无序无对无同色", "一对同色加三个其他", "两对同色", "三个同色加两个其他", "不同形状五个连续数", "五个同种形状", "三个同色加一对", "四个同色", "同形状五个连续数"];

    /// <summary>Fills the list, best combination first.</summary>
    protected override void RefreshPanelData()
    {
        // Only an empty list is filled, so coming back to the page adds no second set of rows. If
        // the config was missing, the next refresh tries again.
        if (Config is not { } config || GetHolon("Empty_LuckStonType0_Content") is not { Children.Count: 0 } list) return;
        foreach (var pays in config.LuckGemstons.Reverse())
        {
            // Types without a name get no row.
            if (ButtonManager.LuckStonCards.ElementAtOrDefault(pays.cbTypeID) is not { Length: > 0 } name) continue;
            var row = Bundles.Template("hall_prefab/Empty_LuckStonType0_Item.prefab").Clone(list);
            row.Name = $"Item_{pays.cbTypeID}";
            row.Find("Image_LuckSton_Color")!.GetComponent<Image>()!.Sprite = PictureOf($"stontype_{pays.cbTypeID}");
            Say(row, "Text_LuckSton_TypeName0", name);
            Say(row, "Text_LuckSton_TypeName1", Details[pays.cbTypeID]);
            Say(row, "AwardMoney/Coin_Number", Range(pays.nMinGold, pays.nMaxGold));
            Say(row, "RewardScore/Score_Number", Range(pays.nMinLuckScore, pays.nMaxLuckScore));
        }
    }
}
