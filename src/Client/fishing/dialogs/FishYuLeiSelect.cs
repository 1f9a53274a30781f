/*
 * Offers 1, 10 or 50 torpedoes of one grade, each with its highest total winnings and a button
 * that needs that many in the bag. PopDialogManager opens it and calls RefreshIcon. OnClickItem
 * then leaves the count in AppConst.boomUseCount for the step that ButtonManager starts.
 */
using Client.Boot;
using Client.Hall;
using Engine;
using Protocol;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Asks how many torpedoes to fire together.</summary>
public sealed class FishYuLeiSelect() : RoomDialog("YuLeiSelect_Panel")
{
    /// <summary>Highest winnings of a single torpedo, by grade.</summary>
    private static readonly int[] yuLeisScore = [1_000_000, 1_500_000, 2_500_000, 5_000_000, 10_000_000];

    private static readonly int[] Counts = [1, 10, 50];

    public void RefreshIcon(int torpedo)
    {
        // Relies on torpedo ids that follow BronzeTorpedo in the order of yuLeisScore: bronze
        // itself gives grade 0, "ico_daodan1" and 1,000,000.
        var grade = torpedo - Goods.BronzeTorpedo.Item;
        var icon = Bundles.Get("fish_image4").Load<SpriteAtlas>("ui_fish4_atlas.spriteatlas")?.Get($"ico_daodan{grade + 1}");
        foreach (var (i, count) in Counts.Index())
        {
            var item = GetHolon($"Item{i + 1}")!;
            item.Find("icon")!.GetComponent<Image>()!.OverrideSprite = icon;
            item.Find("count3")!.GetComponent<Text>()!.Value = $"{SeatItem.InCoins((long)yuLeisScore[grade] * count)}";
            item.GetComponent<Button>()!.Interactable = HallDataMgr.Instance.m_bag.GetValueOrDefault(torpedo) >= count;
        }
    }

    public void OnClickItem(int count)
    {
        // A close that is refused leaves the old count in place.
        if (!OnClickClose()) return;
        AppConst.boomUseCount = count;
        ButtonManager.Instance?.SendUseYuleiTip();
    }
}
