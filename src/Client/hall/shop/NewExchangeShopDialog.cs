/*
 * Exchanges points and coupons for goods. Receive handles two kinds of answers: tab 0 brings the
 * list of tabs, and any other brings the goods of one tab. An exchange for points is confirmed by
 * the player first, and the new balance is taken from the server's answer instead of being
 * calculated here.
 */
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The exchange: goods for the points of catches, and prizes for coupons.</summary>
public sealed class NewExchangeShopDialog() : ExchangePanel("Empty_NewExchange_Bg", "NewExchange")
{
    private const int PointsPage = 1;

    /// <summary>
    /// Balance of points, 0 until the first answer. It is kept here and not in the account data, so
    /// each change is followed by a call of UpdateUserInfo.
    /// </summary>
    private long i64CatchFishScore;

    public void SendPExchange(ushort nChangeIndex, string Tips) => GlobalTip.Instance?.ShowMessageBoxOkCanel(Tips, () => SendPExchangeObj(nChangeIndex));

    /// <summary>Opens the exchange of red packets for money, which uses the same balance.</summary>
    public void OnClickRedPacket()
    {
        // The other dialog opens only if this one really closes.
        if (OnClickExit()) Dialogs.Open<RedPacketDialog>();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Follow(UpdateUserInfo);
        GetHolon("Button_RedPacketExchange")?.Active = !InRoom;
    }

    private void SendPExchangeObj(ushort nChangeIndex)
    {
        // The dialog may have been closed while the question was still open.
        if (IsAlive) Ask<CMD_GP_CatchFishChangeReuslt>(new CMD_GP_CatchFishShopChange { nChangeIndex = nChangeIndex }, result =>
        {
            i64CatchFishScore = result.lCatchFishScore;
            UpdateUserInfo();
        });
    }

    private void UpdateUserInfo()
    {
        Write("Text_NewExchange_Award", $"{Me.m_RedPackage:0.00}");
        Write("Text_NewExchange_Coin", $"{Me.m_UserScore}");
        Write("Text_NewExchange_Star", $"{i64CatchFishScore}");
    }

    protected override void Receive(CMD_GP_ExchangeList page)
    {
        if (page.nResutlID != 0)
        {
            GlobalTip.Instance?.ShowErrorTip("加载失败");
            return;
        }
        i64CatchFishScore = page.i64CatchFishScore;
        UpdateUserInfo();
        if (page.cbTabID == 0)
        {
            AddTabs([.. page.ExchangeTabInfo.Select(tab => (tab.cbTabID, tab.szTabName))], "ui_新商城");
            if (Array.Exists(page.ExchangeTabInfo, tab => tab.cbTabID == CardPage)) ShowTerms();
            return;
        }
        // The player may have changed the tab before the answer came. Drawing it would put goods
        // under the wrong tab.
        if (page.cbTabID != curSelectIndex) return;
        ShowPage(page);
        if (page.cbTabID == PointsPage) Array.ForEach(page.CatchFishScoreShop, AddPointsItem);
    }

    private void AddPointsItem(tagCatchFishScoreShop entry) => PointsExchange.Fill(AddItem("Empty_NewExchangeShop_Item2"), entry, tips =>
    {
        SendPExchange(entry.nChangeIndex, tips);
    });
}
