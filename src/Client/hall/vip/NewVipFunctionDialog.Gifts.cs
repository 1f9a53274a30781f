/*
 * Builds and updates two lists: monthly packs for sale and one gift per noble level. The Init
 * methods clone a row for each entry and name it Item_ plus its position; the Show methods find
 * rows by that name and set only what depends on the player's level and progress. Payments come
 * back through RefreshGiftItems and claimed gifts through ResetVipLevelData, which both change the
 * stored data first and then redraw from it.
 */
using Client.Framework;
using Client.Tables;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Monthly packs for nobles, which are bought one after the other, and a gift for each level.
public sealed partial class NewVipFunctionDialog
{
    private const int EquipmentSlot = 5;

    /// <summary>
    /// Receives the pack's wGiftID, not its position in the list, which is what Obstacle compares.
    /// </summary>
    public void OnClickBuyGift(int gift_index, float price)
    {
        Log.Info($"gid={gift_index}倍超值，price={price}元");
        Buy(price, gift_index, Sale.Pack);
    }

    /// <summary>Reason why a pack can't be bought now, or null if it can.</summary>
    internal static string? Obstacle(int pack, int next, int level, int needed) =>
        level < needed ? $"贵族等级未达到{needed}" : pack < next ? "已购买" : pack > next ? "购买上一档解锁" : null;

    private void InitGiftItems(tagVipFuntion data)
    {
        Util.ClearChild(GetHolon("Empty_VipGift_Content"));
        var template = Bundles.Template("hall_prefab/Empty_VipFunction_Item.prefab");
        foreach (var (i, pack) in data.WalfareGift.Index())
        {
            var item = template.Clone(GetHolon("Empty_VipGift_Content"));
            item.Name = $"Item_{i}";
            Write(item, "Text_Tip", $"{pack.wMemberOrder}级贵族礼包(购买条件贵族等级>={pack.wMemberOrder})");
            GoodsRow.Fill(item.Find("VG_Awards"), pack.GoodsInfo.Take(pack.wItemCount));
            Write(item, "Text_price", $"{pack.nPayPrice}元");
            Write(item, "Text_SysPrice", $"原价:{pack.nSysPrice}元");
            Bind(item.Find("Button_VG_Buy"), () => OnClickBuyGift(pack.wGiftID, pack.nPayPrice));
        }
        ShowPacks(data);
    }

    /// <summary>Updates the dialog after a payment, which contains the number of the next pack.</summary>
    private void RefreshGiftItems(byte next)
    {
        if (VipFuntion is not { } data) return;
        data.cbVipWelfareIndex = next;
        ShowPacks(data);
        // The locks of the draw, the level gifts and the level page all compare with the player's
        // level, which a payment can raise, so they are redrawn along with the packs.
        RefreshRewardsInfo(data);
        ShowLevelGifts(data);
        RefreshItemsDetail(CurIndex);
    }

    private void ShowPacks(tagVipFuntion data)
    {
        foreach (var (i, pack) in data.WalfareGift.Index())
        {
            if (GetHolon("Empty_VipGift_Content")?.Find($"Item_{i}") is not { } item) continue;
            var obstacle = Obstacle(i, data.cbVipWelfareIndex, Me.m_MemberOrder, pack.wMemberOrder);
            item.Find("Button_VG_Buy")!.Active = obstacle == null;
            // The space at the end belongs to the name that is looked up, here and in the Write
            // below.
            item.Find("Text_NotUnlocked ")!.Active = obstacle != null;
            Write(item, "Text_NotUnlocked ", obstacle ?? "");
        }
    }

    // ---- gifts for levels

    /// <param name="optionId">Number of the level's gift in the list, from 1.</param>
    public void VipLevelGetReward(ushort optionId) => ClaimInHall(LevelGiftFunction, optionId);

    private void InitLevelGiftItems(tagVipFuntion data)
    {
        Util.ClearChild(GetHolon("Empty_VipLevel_Content"));
        var template = Bundles.Template("hall_prefab/Empty_VipFunction_VipLevelItem.prefab");
        foreach (var (i, gift) in data.VipLevelGift.Index())
        {
            var item = template.Clone(GetHolon("Empty_VipLevel_Content"));
            item.Name = $"Item_{i}";
            Write(item, "Text_LevelTip", $"{gift.wVipLevel}");
            FillLevelGift(item.Find("VL_Awards")!, gift);
            // The server counts gifts from 1: the third row has i = 2 and sends 3, and OnClaimed
            // subtracts 1 again before it calls ResetVipLevelData.
            Bind(item.Find("Button_VL_Get"), () => VipLevelGetReward((ushort)(i + 1)));
        }
        ShowLevelGifts(data);
    }

    /// <summary>Shows up to five goods, and a cannon, a pair of wings or a rune in the last cell.</summary>
    private static void FillLevelGift(SceneObject row, tagVipLevelGift gift)
    {
        GoodsRow.Fill(row, gift.GoodsInfo.Take(Math.Min(gift.wGoodsCount, (ushort)EquipmentSlot)));
        // The row needs at least six children: goods take up to five, and the child at index 5 is
        // kept for equipment. It is hidden when EquipmentOf yields nothing above 0.
        var slot = row.Children[EquipmentSlot];
        var picture = Define.EquipmentOf(gift.cbEquipType, gift.i64EquipValue) is > 0 and var wear ? BagItem.PictureOf(wear) : null;
        slot.Active = picture != null;
        slot.Find("Image")!.GetComponent<Image>()!.Sprite = picture;
        slot.Find("Text")!.GetComponent<Text>()!.Value = gift.wValidCount > 0 ? $"{gift.wValidCount}天" : "永久";
    }

    private void ResetVipLevelData(int index)
    {
        // An index outside the list, such as -1 from a record number of 0, finds no gift and
        // changes nothing.
        if (VipFuntion is not { } data || data.VipLevelGift.ElementAtOrDefault(index) is not { } gift) return;
        gift.cbGiveStatus = 1;
        ShowLevelGifts(data);
    }

    private void ShowLevelGifts(tagVipFuntion data)
    {
        foreach (var (i, gift) in data.VipLevelGift.Index())
        {
            if (GetHolon("Empty_VipLevel_Content")?.Find($"Item_{i}/Button_VL_Get") is not { } button) continue;
            // Reached and taken are independent: the button works only for a gift that is reached
            // and not yet taken, and each mark follows its own condition.
            var (reached, taken) = (Me.m_MemberOrder >= gift.wVipLevel, gift.cbGiveStatus == 1);
            button.GetComponent<Button>()!.Interactable = reached && !taken;
            button.Find("VL_GetUnLock")!.Active = !reached;
            button.Find("VL_GetFinish")!.Active = taken;
        }
    }
}
