/*
 * Registers the replies for shop pages, red packet exchanges, kickbacks, month cards and the
 * points shop. Most are only passed on to the bus. Shop offers and exchange offers are also kept
 * in HallDataMgr, and the answers that pay something update the player's data before they announce
 * the changed wallet.
 */
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// What shops offer, and what is exchanged for points and red packets.
public sealed partial class UserServiceReplies
{
    /// <summary>The page of the shop that sells gold.</summary>
    private const int GoldPage = 1;

    /// <summary>Exchanges of red packets count gold as property 0, and money as 999.</summary>
    private const uint ForGold = 0;
    private const uint ForMoney = 999;

    private void AddShop()
    {
        Reply<CMD_GP_ExChange_RedPackage_Code_Result>(ReceiveCode);
        Post(HallMessages.RedPackets);
        Reply<CMD_GP_FilledConfigResult>(ReceivePage);
        Post(HallMessages.ScoreExchanged);
        // Offers are kept in three groups whose places have a meaning: first gold, then money,
        // then everything else. Offers for the properties 0, 999 and 5 land in one group each, and
        // a kind without offers leaves its group empty, so the places do not shift.
        Reply<CMD_GP_RedPacketExchangeConfigResult>(offers => Data.m_exchange =
        [
            [.. offers.tagExchangedInfo.Where(o => o.dwPropertyID == ForGold)],
            [.. offers.tagExchangedInfo.Where(o => o.dwPropertyID == ForMoney)],
            [.. offers.tagExchangedInfo.Where(o => o.dwPropertyID is not (ForGold or ForMoney))],
        ]);
        Reply<CMD_GP_RedPacketExchangeResult>(ReceiveExchange);
        Post(HallMessages.Kickback);
        Reply<CMD_GP_ReceiveKickbackResult>(result =>
        {
            GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
            HallMessages.KickbackPaid.Send(result);
        });
        Post(HallMessages.MonthCards);
        Reply<CMD_GP_ReceiveMonthCardResult>(ReceiveDailyAward);
        Post(HallMessages.CannonPacks);
        Post(HallMessages.OnceGifts);
        Post(HallMessages.PointsShop);
        Post(HallMessages.PointsExchanged);
        Post(HallMessages.ExchangeList);
        Post(HallMessages.ExchangeRecords);
        Post(HallMessages.CannonShop);
    }

    /// <summary>
    /// Only the gold page is stored, and it replaces the one before; each page, gold or not, is
    /// then sent on. The first payment counts as allowed as soon as one item on the gold page is
    /// marked for it.
    /// </summary>
    private void ReceivePage(CMD_GP_FilledConfigResult page)
    {
        if (page.cbScene == GoldPage)
        {
            Data.m_shopData.m_tagShopItem = page.tagFilled;
            Data.m_shopData.m_bAllowFirstPay = Array.Exists(page.tagFilled, item => item.bFirstPay);
        }
        HallMessages.ShopPage.Send(page);
    }

    /// <summary>
    /// The result is a number here, with 0 for failure. On success no balance is changed: the tip
    /// says that the code comes by mail, and the messages let others refresh.
    /// </summary>
    private void ReceiveCode(CMD_GP_ExChange_RedPackage_Code_Result result)
    {
        if (result.bSuccessed == 0)
        {
            GlobalTip.Instance?.ShowErrorTip("兑换失败");
            return;
        }
        GlobalTip.Instance?.ShowFlyTips("兑换方式已通过系统消息发送至邮箱");
        HallMessages.RedPacketExchanged.Send(result);
        foreach (var id in new ushort[] { HallMessages.WalletChanged, LevelMessages.WalletChanged, 29012 }) SendMsg(new MsgBase(id));
    }

    private void ReceiveExchange(CMD_GP_RedPacketExchangeResult result)
    {
        GlobalTip.Instance?.HideLoadingTip();
        // The balance in the answer replaces the old one, whichever branch follows.
        Data.m_accountData.m_RedPackage = result.fUserRedPacket;
        // For gold and boom items the answer gives the player's new total, which is set and shown
        // as received. For anything else no count is booked here, and the server's text is shown
        // instead.
        if (result.dwPropertyID == ForGold || BoomConfig.IsBoom((int)result.dwPropertyID)) UpdateSingleItemNumAndDispalyReceiveDialog(result.dwPropertyID, result.lUserPropertyCount, 1);
        else GlobalTip.Instance?.ShowErrorTip(result.szDescribeString);
        HallMessages.WalletChanged.Send();
    }

    /// <summary>A card that was bought brings something every day.</summary>
    private void ReceiveDailyAward(CMD_GP_ReceiveMonthCardResult award)
    {
        // The three amounts are what the card pays this time and are added to what the player has,
        // unlike the totals in ReceiveExchange.
        Data.Receive((Goods.Gold.ID, award.lProperty_Score_Repeat), (Goods.Freeze.ID, award.dwProperty_BT_Repeat), (Goods.CallFish.ID, award.dwProperty_ZH_Repeat));
        HallMessages.OpenDialog.Send((int)HallButtonClick.AwardTip);
        HallMessages.MonthCardPaid.Send(award);
        HallMessages.WalletChanged.Send();
    }
}
