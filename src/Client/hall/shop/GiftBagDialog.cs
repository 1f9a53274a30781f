using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The supreme gift bag, which can be bought once a month.</summary>
public sealed class GiftBagDialog() : HallPanel("GBag_bg")
{
    private const int BagPage = 1;
    private const int BagCard = 1;
    private const int Price = 28;

    public override void ProcessEvent(MsgBase tmpMsg)
    {
        if (tmpMsg is not Msg<CMD_GP_MonthCardInfoResult> list) AskForCard();
        else if (Array.Find(list.value.MonthCardItem, card => card.dwCardID == BagCard) is { } bag) ReceiveConfig(bag);
    }

    public void Buy()
    {
        Click();
        Payment.Show(Price, BagCard, Sale.MonthCard);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        RegisterSelf(this, msgIds = [26112, 26111, 26142]);
    }

    protected override void OnFirstRun()
    {
        GetUIComponent<Button>("GBag_Pay")?.Interactable = false;
        AskForCard();
    }

    private void AskForCard() => SendMsg(new Msg<int, bool>(15130, BagPage, InRoom));

    private void ReceiveConfig(tagMonthCardItem bag)
    {
        var owned = bag.dwCardStatus != 0;
        GetHolon("GBag_LeaveTime")?.Active = owned;
        GetHolon("GBag_TipTxt")?.Active = !owned;
        GetHolon("GBag_SendCoin")?.Active = !owned;
        SetText("GBag_LeaveTime", $"至尊礼包剩余{bag.dwVaildDate}天");
        SetText("GBag_SendCoin", $"{bag.lProperty_Score_Single}");
        GoodsRow.Fill(GetHolon("GBag_Award"), Util.GoodsStrToGoodsCount(bag.szGoods).Select(goods => (goods.Key, goods.Value)));
        GetUIComponent<Button>("GBag_Pay")?.Interactable = !owned;
    }
}
