/*
 * Sells one card as a gift bag. The first run asks for the cards of page 1, and the first card in
 * the answer decides what is shown and whether it can be bought.
 */
using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The supreme gift bag, which can be bought once a month.</summary>
public sealed class GiftBagDialog() : ServicePanel("GBag_bg")
{
    private const int BagPage = 1;
    private const int BagCard = 1;
    private const int Price = 28;

    public void Buy() => Buy(Price, BagCard, Sale.MonthCard);

    protected override void OnFirstRun()
    {
        // The button stays disabled until an answer shows that the bag is not owned. An empty list
        // therefore leaves it disabled.
        GetUIComponent<Button>("GBag_Pay")?.Interactable = false;
        AskForCard();
    }

    private void AskForCard() => AskForPage<CMD_GP_MonthCardInfoResult>(new CMD_GP_QueryMonthCardInfo { nScene = BagPage }, list =>
    {
        if (list.MonthCardItem.FirstOrDefault() is { } bag) ReceiveConfig(bag);
    });

    private void ReceiveConfig(tagMonthCardItem bag)
    {
        // Every status except 0 counts as owned: the days left replace the tip and the coins.
        var owned = bag.dwCardStatus != 0;
        GetHolon("GBag_LeaveTime")?.Active = owned;
        GetHolon("GBag_TipTxt")?.Active = !owned;
        GetHolon("GBag_SendCoin")?.Active = !owned;
        Write("GBag_LeaveTime", $"至尊礼包剩余{bag.dwVaildDate}天");
        Write("GBag_SendCoin", $"{bag.lProperty_Score_Single}");
        GoodsRow.Fill(GetHolon("GBag_Award"), Util.GoodsStrToGoodsCount(bag.szGoods).Select(goods => (goods.Key, goods.Value)));
        GetUIComponent<Button>("GBag_Pay")?.Interactable = !owned;
    }
}
