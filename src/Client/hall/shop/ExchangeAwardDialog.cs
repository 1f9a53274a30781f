/*
 * Adds three fixed tabs to the exchange panel: cards, game items and the player's own records.
 * Goods and records arrive in two ways, as answers to the page's query and as hall messages, and
 * both are checked against the open tab before they are drawn.
 */
using Client.Framework;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Exchanges coupons for prizes, and shows the prizes of other players. Its pages are fixed.</summary>
public sealed class ExchangeAwardDialog() : ExchangePanel("Empty_RT_Bg", "ExchangeAward")
{
    protected override string Coupons => "奖卷";

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.ExchangeBroadcast, news => GetUIComponent<BrocastItem>("Empty_RT_Broadcast")?.StartRollMsg(news));
        On(HallMessages.ExchangeGoods, shop =>
        {
            // The message names no tab, so its goods are wrapped in a page for the open one. The
            // item tab takes those with bPlatGoods set, the card tab the others.
            if (curSelectIndex != RecordPage)
                ShowPage(new CMD_GP_ExchangeList
                {
                    cbTabID = (byte)curSelectIndex,
                    ExchangeGoodsInfo = Array.FindAll(shop.tagExchangedInfo, goods => goods.bPlatGoods == (curSelectIndex == PropPage)),
                });
        });
        On(HallMessages.ExchangeRecords, list =>
        {
            if (curSelectIndex == RecordPage) FillRecords(list.tagExchangedInfo);
        });
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        AddTabs([(CardPage, "电子卡类"), (PropPage, "游戏道具"), (RecordPage, "我的兑换")], "ui_新商城");
        Follow(UpdateUserInfo);
        ShowTerms();
    }

    /// <summary>Requests a page, but not the list of pages, which is fixed.</summary>
    protected override void Query(int page)
    {
        if (page != 0) base.Query(page);
    }

    protected override void Receive(CMD_GP_ExchangeList page)
    {
        // Drops failed answers, and late ones for a tab that the player has already left.
        if (page.nResutlID == 0 && page.cbTabID == curSelectIndex) ShowPage(page);
    }

    private void UpdateUserInfo() => Write("Empty_RT_AwardNumber", $"{Me.m_RedPackage:0.00}");
}
